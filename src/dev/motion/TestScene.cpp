/*
 * Toggles a mode between 0 and 1 and signals it to subscribers, with the label kept in step.
 * Separately, it shows the time in a toast on a click and logs parsed sample lists at the start.
 */
#include "dev/motion/TestScene.h"

#include "base/TimeUtils.h"
#include "shell/Utils.h"
#include "ui/popups/Toast.h"

void TestScene::OnCreate() {
  m_TypeCb.Invoke(typeAuto);
  m_ButtonAuto->onClick.Add([this] { ChangeMode(); });
}

void TestScene::ChangeMode() {
  typeAuto = 1 - typeAuto;
  m_TextAuto->SetText(typeAuto == 1 ? "Find Attack" : "Normal");
  m_TypeCb.Invoke(typeAuto);
}

void TestScene::ButtonTestClick() {
  // lastToast starts at 0, so the first click passes; clicks within 5 s of a toast are dropped.
  if (!TimeUtils::AfterTime(lastToast, 5)) return;
  lastToast = TimeUtils::CurrentTimeMillis();
  Toast::ShowUp("time = " + Decimal(lastToast));
}

// Reads lists of lists in both ways.
void TestScene::OnStart() {
  constexpr std::string_view kLists = "[[1,2,3],[3,4,5]]";
  Log::Info(Utils::ConvertListToString(Utils::To2ListInt(kLists)[0]));
  const Json lists = Json::Parse(kLists);
  Log::Info("jsonArr = " + lists.Text());
  for (int i = 0; i < lists.Size(); ++i) Log::Info("value = " + lists[i][0].Text());
}

DESCRIBE_CLASS(TestScene)
