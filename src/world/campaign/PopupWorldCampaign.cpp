/*
 * Pages through the world maps and opens the areas of one that is not locked. Creating the popup
 * asks the server for the progress; the answer goes to the area panel, which is then asked what is
 * locked. Outside of a tutorial the popup moves on to the map fought on last and opens its areas.
 * Later answers bring paid rewards and the results of a sweep. A change of page sets curMapIndex
 * and then calls GenMap, which redraws what depends on it. Tutorial steps point a hand at a
 * button, and several simply end where that button is missing.
 */
#include "world/campaign/PopupWorldCampaign.h"

#include "base/CacheManager.h"
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/tutorial/HandTutorial.h"
#include "world/campaign/PanelMapInfo.h"

namespace {

using enum TutorialAction::Id;

const MapData& Maps() { return DbManager::GetInstance()->mapInfo; }

void PointAt(const Ref<Button>& button, std::function<void()> done) {
  HandTutorial::LoadHandWithAction(button, 0, 0.5f, std::move(done), true);
}
void Finish() { BridgeEvent::DoneTutorialAction(); }

// What is not on the screen cannot be pressed: the step is over.
void PointAtOrFinish(const Ref<Button>& button) {
  if (button && button->IsActive())
    PointAt(button, Finish);
  else
    Finish();
}

}  // namespace

Ref<PopupWorldCampaign> PopupWorldCampaign::ShowUp() {
  const auto popup = OpenPopup<PopupWorldCampaign>("World/Prefabs/Campaign/PopupWorldCampaign");
  if (popup) popup->SetData();
  return popup;
}

void PopupWorldCampaign::OnCreate() {
  BasePopup::OnCreate();
  // Pages run from 1 to this count, so the keys of the table must do so too, without gaps.
  maxMap = Size(Maps().dicMapCampaignInfo);
  // The answer comes back as CAMPAIGN_DATA, and TakeProgress then draws the page.
  m_DataSender->GetCampaignData();
}

// The areas cover the map's large picture: drawing it would hold up their opening.
void PopupWorldCampaign::OnFrame() { _iconMap->SetActive(!_panelInfo->IsActive()); }

void PopupWorldCampaign::SetData() {
  auto& tutorial = TutorialManager::Instance();
  if (tutorial.IsAt(ACT_CAM_CLICK_CAMPAIGN_MAP1))
    SendTutorialAction(*tutorial.GetCurrentTutorialAction());
  else if (tutorial.IsAt(ACT_MOVE_HOME_TO_CAMPAIGN))
    DoneTutorialAction();
}

void PopupWorldCampaign::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CAMPAIGN_DATA:
      return TakeProgress(Parse<ListCommonVector>(data));
    case IAction::CAMPAIGN_REWARD: {
      PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
      // The area is read from the request, since the player may have selected another one before
      // the answer came. Without a request at hand the selected area is taken.
      const auto asked = m_DataSender->Asked();
      _panelInfo->TakeReward(asked ? Int32(asked->aLong[0]) : _panelInfo->GetSelected()->id);
      return;
    }
    case IAction::CAMPAIGN_SMART:
      return ShowSweep(Parse<CommonVector>(data).aLong);
  }
}

// Outside of scripts the areas open where the player fought last.
void PopupWorldCampaign::TakeProgress(const ListCommonVector& answer) {
  // The answer holds the rewards at 0 and the progress at 1, while SetListData wants the progress
  // first. It must be stored before anything below, because IsOpenMap asks the panel, whose locks
  // depend on it.
  _panelInfo->SetListData(Utils::ConvertListLongToInt(answer.aVector[1].aLong),
                          Utils::ConvertListLongToInt(answer.aVector[0].aLong));
  if (TutorialManager::Instance().IsNotTutRunning()) {
    lastMapIndex = CacheManager::LoadUserPrefInt(CacheDataKey::KEY_CAMPAIGN_MAP);
    // A stored page that the tables do not know falls back to the first, and the correction is
    // saved.
    if (!Maps().dicMapCampaignInfo.Find(lastMapIndex)) {
      lastMapIndex = 1;
      CacheManager::SetUserPrefInt(CacheDataKey::KEY_CAMPAIGN_MAP, lastMapIndex);
    }
    curMapIndex = lastMapIndex;
    // Both the page and this position must be set before ButtonMapClick, which selects the area by
    // them.
    curMiniMap = CacheManager::LoadUserPrefInt(CacheDataKey::KEY_CAMPAIGN_SUB_MAP);
    ButtonMapClick();
  }
  // Also needed during a tutorial, when the page stays where it was but has not been drawn with
  // this progress.
  GenMap();
}

void PopupWorldCampaign::ShowSweep(const List<std::int64_t>& reward) {
  const auto items = BonusModel::ParseBonusReceived(reward, true)->ToListItemsModelObject(false);
  PopupShowBonus::ShowUp(Utils::GenListObject(Utils::MergeListItem(items)), true);
}

void PopupWorldCampaign::GenMap() {
  const bool isOpen = IsOpenMap();
  // With 5 maps, page 1 has only the way forward, page 5 only the way back, and those between have
  // both.
  _goBtnPre->SetActive(curMapIndex > 1);
  _goBtnNext->SetActive(curMapIndex < maxMap);
  _goBtnAttack->SetActive(isOpen);
  _goLockMap->SetActive(!isOpen);
  _nameMap->SetText(CurrentMap()->name);
  for (const auto& image : {_iconMap, _iconMapLock})
    image->SetSprite(PanelMapInfo::PictureOf(curMapIndex));
  // Comes last, as it looks at whether the attack button was made active above.
  PointAtEnter();
}

Ptr<MapModel> PopupWorldCampaign::CurrentMap() const {
  // The callers expect a map here, so curMapIndex must stay a key of the table. The limits in the
  // two paging handlers and the fallback in TakeProgress see to that.
  return Maps().dicMapCampaignInfo.Find(curMapIndex);
}

bool PopupWorldCampaign::IsOpenMap() const {
  const auto& areas = CurrentMap()->listMap;
  // A map is open as soon as its first area is. One without areas counts as closed, and must be
  // ruled out before the first is read.
  return areas && !areas->empty() && !_panelInfo->ShowLock((*areas)[0]);
}

void PopupWorldCampaign::ButtonNextClick() {
  // The limit holds here too, and does not rely on GenMap having hidden the button.
  if (curMapIndex >= maxMap) return;
  ++curMapIndex;
  GenMap();
}
void PopupWorldCampaign::ButtonBackClick() {
  if (curMapIndex <= 1) return;
  --curMapIndex;
  GenMap();
}

void PopupWorldCampaign::ButtonMapClick() {
  if (!IsOpenMap()) return;
  const auto map = CurrentMap();
  List<Ptr<MapModel>> areas;
  // Keeps the order of listMap, because curMiniMap is a position in this list and not an id.
  for (const int id : *map->listMap) areas.push_back(Maps().dicMapCampaign.Find(id));
  // The stored position counts only on its own map and within the list: with 10 areas, 9 is used,
  // while 10 or -1 selects the first area, as any other map does.
  const bool isThere = curMapIndex == lastMapIndex && curMiniMap >= 0 && curMiniMap < Size(areas);
  _panelInfo->ShowUp(map, std::move(areas), isThere ? curMiniMap : 0);
}

void PopupWorldCampaign::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BasePopup::ReceiveTutorial(step);
  switch (step->m_ActionID) {
    case ACT_CAM_CLICK_CAMPAIGN_MAP1:
      return PointAtEnter();
    case ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP:
      // No callback is given, so the press does not finish the step from here.
      return PointAt(_panelInfo->GetButtonAttack(), nullptr);
    case ACT_CAM_CLICK_MAP1_STATE_2:
      return PointAtOrFinish(_panelInfo->GetCellStat(1));
    case ACT_QUEST_CAMP_USE_SWEEP_CARD_CLICK_CELL:
      return PointAtOrFinish(_panelInfo->GetCellStat(0));
    case ACT_QUEST_CAMP_USE_SWEEP_CARD_CLICK_SWEEP:
      return PointAtOrFinish(_panelInfo->GetButtonSmart());
    case ACT_QUEST_CAMP_USE_SWEEP_CARD_CLICK_OK:
      // The wait gives the number picker time to open. If it is still not there, the step ends
      // instead of waiting for a button that cannot be pressed.
      CallDelayed(0.2f, [] {
        const auto* picker = FindComponent<PopupInputNumItem>();
        PointAtOrFinish(picker ? picker->GetButtonOk() : nullptr);
      });
      return;
  }
}

// The button comes with the first answer, which may be later than the step.
void PopupWorldCampaign::PointAtEnter() {
  // Called both when the step begins and when a page is drawn: whichever comes last finds both
  // conditions met.
  if (TutorialManager::Instance().IsAt(ACT_CAM_CLICK_CAMPAIGN_MAP1) && _goBtnAttack->IsActive())
    PointAt(_goBtnAttack, Finish);
}

DESCRIBE_CLASS(PopupWorldCampaign)
const bool isPopupWorldCampaignKnown =
    Screens::PopupWorldCampaign.LeadsTo(&PopupWorldCampaign::ShowUp);
