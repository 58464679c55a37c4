/*
 * Shows the total of achievement points with its chest, and opens the popup of a category. The
 * server's status answer fills the points, and later answers to collecting or to a chest refresh
 * them through the same SetPoints, which also updates the category popup if it is on show. A
 * category asked for from elsewhere opens only after both the opening animation and the first
 * points are there, so each of the two events calls OpenAskedFor.
 */
#include "shop/quests/PopupAchievementMain.h"

#include "base/GameContext.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "engine/Graphics.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextAnimCount.h"
#include "shell/Utils.h"
#include "shop/quests/PopupAchievementQuest.h"
#include "ui/NotifyManager.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::Achievement {

void ChestBar::Show(int points, int maximum, std::string_view shownMaximum) const {
  constexpr float kCounting = 1;
  // The maximum comes as text of its own, so that a caller can shorten it while the slider still
  // uses the exact number: 30 points of 40 put it at 0.75.
  count->SetData(points, "/" + std::string(shownMaximum), kCounting);
  slider->SetValue(maximum > 0 ? static_cast<float>(points) / maximum : 0);
  const bool isFull = points >= maximum;
  dot->SetActive(isFull);
  for (const auto& image : chest) SetGrey(*image, !isFull);
}

Ref<PopupAchievementMain> PopupAchievementMain::ShowUp() {
  return OpenPopup<PopupAchievementMain>("Achievement/Prefabs/PopupAchievementMain");
}

void PopupAchievementMain::OnCreate() {
  BasePopup::OnCreate();
  openDoneCB = [this] {
    // The flag must be set before the call, since OpenAskedFor does nothing without it.
    hasOpened_ = true;
    OpenAskedFor();
  };
  m_DataSender->AchievementStatus();
}

void PopupAchievementMain::OnHidden() {
  BasePopup::OnHidden();
  HideDot();
}

// What was collected last may still be on its way.
void PopupAchievementMain::OnDestroy() {
  BasePopup::OnDestroy();
  // PopupAchievementQuest fills this shared map. Once it is empty, that popup finds no entry for a
  // category and leaves both its list and its dot alone.
  StaticData::m_DictArchivementData.clear();
}

void PopupAchievementMain::HideDot() {
  auto& dots = NotifyManager::Instance();
  for (int category = 1; category <= PopupAchievementQuest::TYPE_RICH; ++category)
    if (dots.ContainsNotifyId(PopupAchievementQuest::DotOf(category))) return;
  dots.RemoveNotifyId(NotifyOfType::ID_ACHIEVEMENT);
}

void PopupAchievementMain::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::ACHIEVEMENT_STATUS:
      SetPoints(Parse<CommonVector>(data).aLong);
      return OpenAskedFor();
    case IAction::ACHIEVEMENT_RECEIVE:
      // The first vector holds the new points. The second one, with the changed status, is read by
      // PopupAchievementQuest from the same message.
      return SetPoints(Parse<ListCommonVector>(data).aVector[0].aLong);
    case IAction::ACHIEVEMENT_REWARD: {
      const auto answer = Parse<ListCommonVector>(data);
      PopupShowBonus::ShowUp(answer.aVector[0].aLong, true, true);
      return SetPoints(answer.aVector[1].aLong);
    }
  }
}

// All in all, then of each category.
void PopupAchievementMain::SetPoints(const List<std::int64_t>& points) {
  // The input needs six numbers, the total and then categories 1 to 5, while the stored list
  // starts at 0. Category 3 is therefore read from points[3] and kept at index 2, which is why
  // readers subtract 1.
  m_LstCurrPointTab.clear();
  for (int category = 1; category <= PopupAchievementQuest::TYPE_RICH; ++category)
    m_LstCurrPointTab.push_back(Int32(points[category]));
  SetDataSliderValue(Int32(points[0]),
                     DbManager::GetInstance()->m_DataConfigAchievement->maxAllPoint);
  if (IsShown(m_PopupQuest)) m_PopupQuest->SetDataSlider(m_LstCurrPointTab[m_CurrTabId - 1]);
}

void PopupAchievementMain::SetDataSliderValue(int points, int maximum) {
  ChestBar{sliderStar, textValueStar, {imgTreasure, imgBorderTreasure}, goNoti}.Show(
      points, maximum, Decimal(maximum));
}

// Once the points are there and the screen has opened, whichever comes last.
void PopupAchievementMain::OpenAskedFor() {
  // This test comes before the exchange below, so a request that arrives too early is kept for the
  // second call and not used up.
  if (!hasOpened_ || m_LstCurrPointTab.empty()) return;
  // ACHIVEMENT_1 gives category 1 and the next value 2. Setting the request to NONE makes it work
  // once, so a later status answer does not open the category again.
  const int category = static_cast<int>(std::exchange(m_DropPositionType, GoToFunction::NONE)) -
                       static_cast<int>(GoToFunction::ACHIVEMENT_1) + 1;
  if (category >= 1 && category <= PopupAchievementQuest::TYPE_RICH) OpenCategory(category);
}

void PopupAchievementMain::OnClickShowAchievementQuest(int category) {
  // OpenCategory indexes this list, so taps do nothing until the first points have come.
  if (m_LstCurrPointTab.empty()) return;
  Utils::ButtonPlayBounds(lstButtonTab[category - 1].Get());
  OpenCategory(category);
}

void PopupAchievementMain::OpenCategory(int category) {
  // A second tap while a category is on show must not open another popup over it.
  if (IsShown(m_PopupQuest)) return;
  // SetPoints uses this number as an index whenever the category popup is shown, so it is set
  // before the popup opens.
  m_CurrTabId = category;
  m_PopupQuest = PopupAchievementQuest::ShowUp(category, m_LstCurrPointTab[category - 1]);
}

void PopupAchievementMain::OnClickReceiveReward() {
  // Zero asks for the chest of the total; a category's own popup sends its number, 1 to 5.
  constexpr int kOfAll = 0;
  m_DataSender->AchievementReward(kOfAll);
}

DESCRIBE_CLASS(PopupAchievementMain)
const bool isPopupAchievementMainKnown =
    Screens::PopupAchievementMain.LeadsTo(&PopupAchievementMain::ShowUp);

}  // namespace Kaivern::Achievement
