/*
 * Shows the achievements of one category and lets the player collect their points. SetData asks
 * for the list; TakeList joins the answer to the table rows, sorts and shows it, and stores it in
 * StaticData by category. A tap on a cell runs through Receive to the server, and only the answer,
 * in TakeStatus, changes the stored status and the list. The points in the bar come from
 * PopupAchievementMain, which also handles the answer to a chest. The stored lists decide whether
 * a category's dot may go.
 */
#include "shop/quests/PopupAchievementQuest.h"

#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "base/SoundManager.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "model/TutorialManager.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextAnimCount.h"
#include "shell/Utils.h"
#include "shop/quests/PopupAchievementMain.h"
#include "ui/NotifyManager.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/StarFlight.h"

namespace Kaivern::Achievement {

NotifyOfType PopupAchievementQuest::DotOf(int category) {
  // The dots' ids must follow each other in category order: category 1 gives ID_ACHIEVEMENT_1
  // itself and category 3 the id two above it.
  return NotifyOfType{static_cast<int>(NotifyOfType::ID_ACHIEVEMENT_1) + category - 1};
}

Ref<PopupAchievementQuest> PopupAchievementQuest::ShowUp(int category, int points) {
  const auto popup = OpenPopup<PopupAchievementQuest>("Achievement/Prefabs/PopupAchievementQuest");
  if (popup) popup->SetData(category, points);
  return popup;
}

void PopupAchievementQuest::OnCreate() {
  BasePopup::OnCreate();
  // The list fills a cell through this function, so each filling sets the achievement and the
  // callback together.
  verPool->howToUseCellData<CellAchievementQuest, AchievementData>(
      [this](CellAchievementQuest& cell, const Ptr<AchievementData>& achievement) {
        cell.SetData(achievement);
        cell.SetClickReceiveCallback(
            [this](const auto& done, const auto& star) { Receive(*done, star); });
      });
}

void PopupAchievementQuest::SetData(int category, int points) {
  m_CurrType = category;
  // The caller already knows the points, so the bar is right at once, while the list waits for the
  // answer to the request below.
  SetDataSlider(points);
  imgIconTypeAchievement->SetSprite(Utils::LoadSpriteFromAtlas("Achievement", Decimal(category)));
  textTitle->SetText(GetTitleName(category));
  m_DataSender->AchievementInfo(category);
}

void PopupAchievementQuest::SetDataSlider(int points) {
  // One maximum holds for all five categories; the main popup measures the total against another
  // one.
  const int maximum = DbManager::GetInstance()->m_DataConfigAchievement->maxPoint;
  ChestBar{sliderStar, textValueStar, {imgTreasure, imgBorderTreasure}, goNoti}.Show(
      points, maximum, SharedUtils::FormatA(maximum));
}

std::string PopupAchievementQuest::GetTitleName(int category) {
  // The order must match the TYPE constants, since category - 1 is the index. A number outside 1
  // to 5 gives an empty title.
  constexpr const char* kTitles[] = {"LBL_FIGHT", "LBL_COLLECTION", "LBL_INDEX", "LBL_UPGRADE",
                                     "LBL_RICH"};
  return category >= TYPE_BATTLE && category <= TYPE_RICH ? Label(kTitles[category - 1]) : "";
}

// What can be collected stands first, what is done last.
void PopupAchievementQuest::SortListAchive(Achievements& list) {
  // The key is the rank and then the table id, so equal ranks keep the table's order. Id 7 ready
  // to collect, id 4 in progress and id 2 done have the keys (1, 7), (5, 4) and (10, 2) and stand
  // in that order. A status not named here keeps rank 0 and comes before them all.
  std::ranges::sort(list, {}, [](const Ptr<AchievementData>& achievement) {
    int rank = 0;
    if (achievement->m_Status == StatusType::CAN_COLLECT) rank = 1;
    if (achievement->m_Status == StatusType::LOCK ||
        achievement->m_Status == StatusType::INPROGRESS)
      rank = 5;
    if (achievement->m_Status == StatusType::DONE) rank = 10;
    return std::pair(rank, achievement->m_DataFromDb->m_Id);
  });
}

void PopupAchievementQuest::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::ACHIEVEMENT_INFO)
    TakeList(Parse<CommonVector>(data).aLong);
  else if (service == IAction::ACHIEVEMENT_RECEIVE)
    TakeStatus(Parse<ListCommonVector>(data).aVector[1].aLong);
}

// Pairs of progress and status, in the order of the table; the answer does not name the category.
void PopupAchievementQuest::TakeList(const List<std::int64_t>& pairs) {
  const auto asked = m_DataSender->Asked();
  // As the answer names no category, the request has to tell. One for another category is dropped,
  // or its numbers would be joined to the wrong rows.
  if (asked && asked->aLong[0] != m_CurrType) return;
  const auto rows = DbManager::GetInstance()->GetListAchievementDataFromDbByType(m_CurrType);
  if (!rows) return;
  Achievements list;
  // The shorter side sets the limit. Seven numbers make three pairs, the last of them read from
  // indexes 4 and 5, and the odd number at the end is ignored.
  for (int i = 0; i < std::min(Size(*rows), Size(pairs) / 2); ++i) {
    const auto achievement = list.emplace_back(Make<AchievementData>());
    achievement->m_DataFromDb = (*rows)[i];
    achievement->m_CurrValue = pairs[2 * i];
    achievement->m_Status = StatusType{Int32(pairs[2 * i + 1])};
    // This is the place in the table and stays the same when the list is sorted below.
    achievement->m_Index = i;
  }
  SortListAchive(list);
  verPool->setAdapter(Utils::GenListObject(list));
  // The list is moved away only after the adapter has been filled from it; the other way round the
  // adapter would get an empty list.
  StaticData::m_DictArchivementData[m_CurrType] = std::move(list);
}

// Category, achievement and its new status.
void PopupAchievementQuest::TakeStatus(const List<std::int64_t>& change) {
  // The category is taken from the answer, so one that belongs to another category still updates
  // that stored list. Without a stored list there is nothing to change.
  const auto stored = StaticData::m_DictArchivementData.find(Int32(change[0]));
  if (stored == StaticData::m_DictArchivementData.end()) return;
  for (const auto& achievement : stored->second)
    if (achievement->m_DataFromDb->m_Id == change[1])
      achievement->m_Status = StatusType{Int32(change[2])};
  SortListAchive(stored->second);
  // The other category's list is now up to date, but it must not replace the one on screen.
  if (stored->first != m_CurrType) return;
  verPool->setAdapter(Utils::GenListObject(stored->second), false);
  // OnClosePopup looked at the dot before this answer came, when the achievement still counted as
  // waiting. Looking again lets the dot go if that was the last one.
  if (IsClosing()) HideDot();
}

void PopupAchievementQuest::Receive(const AchievementData& achievement,
                                    const Ref<GameObject>& star) {
  m_DataSender->AchievementReceive(m_CurrType, achievement.m_DataFromDb->m_Id);
  // The star flies at once without waiting for the answer, from the star of the tapped cell to
  // goPointEnd.
  FlyStars(*this, {.star = goPrefabFieldStar,
                   .parent = tfParentFly,
                   .target = goPointEnd,
                   .from = star->Position()});
}

// No case for the reply stands in this class: PopupAchievementMain shows the bonus and passes the
// new points back through SetDataSlider.
void PopupAchievementQuest::OnClickReceiveReward() { m_DataSender->AchievementReward(m_CurrType); }

void PopupAchievementQuest::OnClosePopup() {
  ClosePopup();
  HideDot();
}

// It stays while something waits, and when nobody knows yet.
void PopupAchievementQuest::HideDot() const {
  const auto stored = StaticData::m_DictArchivementData.find(m_CurrType);
  if (stored == StaticData::m_DictArchivementData.end()) return;
  const bool isWaiting = std::ranges::any_of(stored->second, [](const auto& achievement) {
    return achievement->m_Status == StatusType::CAN_COLLECT;
  });
  if (isWaiting) return;
  // The category's dot has to go first, because PopupAchievementMain::HideDot keeps the common dot
  // while any category still has one.
  NotifyManager::Instance().RemoveNotifyId(DotOf(m_CurrType));
  // An open main popup does this itself when it is hidden.
  if (!Screens::PopupAchievementMain.IsOpen()) PopupAchievementMain::HideDot();
}

void CellAchievementQuest::SetData(const Ptr<AchievementData>& achievement) {
  m_AchievementData = achievement;
  const auto& row = *achievement->m_DataFromDb;
  // This is a copy, so filling in the number leaves the table's text as it was. Only the first %s
  // is replaced, and a text without one is shown as it is.
  std::string text = row.m_Desc;
  if (const auto place = text.find("%s"); place != std::string::npos)
    text.replace(place, 2, Decimal(row.m_MaxValueRequire));
  textDesc->SetText(text);
  valueQuestSlider->SetText(SharedUtils::FormatA(achievement->m_CurrValue) + "/" +
                            SharedUtils::FormatA(row.m_MaxValueRequire));
  // A value of 5 with 20 required gives 0.25; the cast keeps the fraction, and a requirement of 0
  // leaves the bar empty.
  questSlider->SetValue(row.m_MaxValueRequire > 0
                            ? static_cast<float>(achievement->m_CurrValue) / row.m_MaxValueRequire
                            : 0);
  valueStar->SetText(Decimal(row.m_Point));
  const auto status = achievement->m_Status;
  // Four statuses light something up here. With any other, such as NONE, both buttons and the done
  // mark stay hidden.
  goButtonDoing->SetActive(status == StatusType::LOCK || status == StatusType::INPROGRESS);
  goButtonReceive->SetActive(status == StatusType::CAN_COLLECT);
  goBgrCanCollect->SetActive(status == StatusType::CAN_COLLECT);
  goDone->SetActive(status == StatusType::DONE);
}

void CellAchievementQuest::OnClickReceive() {
  if (m_AchievementData->m_Status != StatusType::CAN_COLLECT) return;
  SoundManager::GetInstance().PlaySound("click_receive");
  Utils::ButtonPlayBounds(goButtonReceive.Get());
  CallCopy(m_CbReceive, m_AchievementData, goIconStar);
}

void CellAchievementQuest::OnClickDoing() {
  const int place = m_AchievementData->m_DataFromDb->m_IdGoto;
  // A place of 0 or less means that the achievement leads nowhere, and during a lesson the button
  // does nothing, so the player stays on course.
  if (place > 0 && !TutorialManager::Instance().IsLesson()) Utils::GoTo(GoToFunction{place});
}

DESCRIBE_CLASS(PopupAchievementQuest)
DESCRIBE_CLASS(CellAchievementQuest)

}  // namespace Kaivern::Achievement
