/*
 * Shows one boss, lets the player pick a level from 1 to 5, and starts a fight or a sweep. SetData
 * fills what is fixed for the boss, then passes the saved level to UpdateLevel, the one place that
 * sets m_Level and redraws the rewards and buttons that depend on it. A fight goes straight to the
 * session, while a sweep first asks for a count in PopupTowerSmash and its rewards come back
 * through ProcessKEvent.
 */
#include "battle/challenge/PopupWorldBossInfo.h"

#include <algorithm>
#include <array>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "base/SharedUtils.h"
#include "battle/challenge/PopupTowerSmash.h"
#include "config/TableRecords.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

// The order is the order of the levels, and the length sets the highest one, so a new name at the
// end adds a level.
constexpr auto kLevels =
    std::to_array<std::string_view>({"LBL_LEVEL_VERRY_EASY", "LBL_LEVEL_EASY", "LBL_LEVEL_NORMAL",
                                     "LBL_LEVEL_HARD", "LBL_LEVEL_NIGHTMARE"});
constexpr int kHighest = kLevels.size();

// By the boss's map. Those of the last two have each other's name; players' choices hang on it.
std::string_view PreferenceOf(int map) {
  switch (map) {
    case 9:
      return "Thunder God Raijin";
    case 10:
      return "Sand God Suhijini";
    case 11:
      return "Flame God Kagutsuchi";
    case 12:
      return "Polluted Water God Ogama";
    default:
      return "";
  }
}

// Levels count from 1 and the array from 0, so level 3 gives LBL_LEVEL_NORMAL. A level outside 1
// to 5 makes at() throw.
std::string NameOfLevel(int level) {
  return Label(kLevels.at(static_cast<std::size_t>(level - 1)));
}

struct Figure {
  Faction faction;
  std::string_view path;
  float scale, below;
  int guide;  // the step of the tutorial that leads here
};
constexpr Figure kFigures[] = {{Faction::KIM, "_QVEX/_Pack/Monster/Boss/1/1_SkeletonData", 1, 0,
                                TutorialAction::ACT_MOVE_HOME_TO_BOSS_KIM},
                               {Faction::NUOC, "_QVEX/_Pack/Monster/Boss/2/2_SkeletonData", 1, 0,
                                TutorialAction::ACT_MOVE_HOME_TO_BOSS_THUY},
                               {Faction::LUA, "_QVEX/_Pack/Monster/Boss/3/3_SkeletonData", 0.9f, 20,
                                TutorialAction::ACT_MOVE_HOME_TO_BOSS_HOA},
                               {Faction::DAT, "_QVEX/_Pack/Monster/Boss/4/4_SkeletonData", 0.85f,
                                75, TutorialAction::ACT_MOVE_HOME_TO_BOSS_THO}};

}  // namespace

Ref<PopupWorldBossInfo> PopupWorldBossInfo::ShowUp(const Ptr<MapModel>& boss) {
  const auto popup = OpenPopup<PopupWorldBossInfo>("World/Prefabs/Boss/PopupWorldBossInfor");
  if (popup) popup->SetData(boss);
  return popup;
}

void PopupWorldBossInfo::SetData(const Ptr<MapModel>& boss) {
  map = boss;
  textName->SetText(map->name);
  textDesc->SetText(map->descBoss);
  textRule->SetText(map->ruleBoss);
  buttonSmartOff->SetActive(GameContext::Instance().mUser->levelVip < Rules::kVipToSweep);
  imgFrame->SetSprite(
      Utils::LoadSpriteFromAtlas("Boss", "frame_" + Decimal(static_cast<int>(map->bossFaction))));
  ShowFigure();
  // The key must be set before the next line reads the level with it, and ButtonPlayClick later
  // saves under the same key.
  m_Key = PreferenceOf(map->id);
  UpdateLevel(SettingManager::GetInteger(m_Key));
}

void PopupWorldBossInfo::ShowFigure() {
  const auto* figure = std::ranges::find(kFigures, map->bossFaction, &Figure::faction);
  // A faction without an entry leaves the figure as the prefab has it and ends no step of the
  // tutorial.
  if (figure == std::end(kFigures)) return;
  skeletonObject->LoadSkeletonBoss(figure->path);
  skeletonObject->SetScale(figure->scale);
  GameObject& place = skeletonObject->gameObject();
  // The offset is taken from the current place, not from a fixed one, so each further call on the
  // same popup would lower the figure again.
  place.SetLocalPosition(place.LocalPosition() - Vector2{0, figure->below});
  skeletonObject->PlayAnimationLoop("idle");
  if (TutorialManager::Instance().IsAt(figure->guide)) DoneTutorialAction();
}

void PopupWorldBossInfo::UpdateLevel(std::int32_t level) {
  // The clamp lets callers pass a level that doesn't exist: a saved 0 becomes 1, and a step up
  // from 5 stays at 5.
  m_Level = std::clamp(level, 1, kHighest);
  auto name = NameOfLevel(m_Level);
  std::ranges::replace(name, '_', ' ');
  textMode->SetText(name);
  ShowRewards();
  // bossGod has one entry for each faction, counted from 0 while factions count from 1. A negative
  // entry counts as nothing beaten.
  const auto beaten =
      std::max(0, SharedUtils::GetListValue(GameContext::Instance().mUserData->bossGod,
                                            static_cast<int>(map->bossFaction) - 1));
  // With 2 levels beaten, levels 1 and 2 can be swept, level 3 can be fought, and levels 4 and 5
  // show the button that only explains what is needed.
  buttonSmart->SetActive(beaten >= m_Level);
  buttonAttackOff->SetActive(beaten + 1 < m_Level);
  mButtonNext->SetActive(m_Level < kHighest);
  mButtonBack->SetActive(m_Level > 1);
}

void PopupWorldBossInfo::ShowRewards() {
  // This runs at each change of level, so the old rewards must go first or they would pile up.
  tfRewardPreview->ClearChildren();
  const auto reward = BonusModel::ParseBonusPreview(map->aBonus[m_Level - 1]);
  for (const auto& item : reward->ToListModelObject(false))
    Ref(Instantiate(itemReward, tfRewardPreview.Get())->GetComponent<GameItem>())->SetItem(item);
}

void PopupWorldBossInfo::ButtonPlayClick() {
  const auto& tutorial = TutorialManager::Instance();
  // During a lesson only the boss of KIM can be fought, and only at the step that asks for the
  // attack; at other steps the tap does nothing.
  if (tutorial.IsLesson()) {
    if (map->bossFaction != Faction::KIM) return Toast::Tell("MSG_LETS_FIGHT_THE_BOSS");
    if (!tutorial.IsAt(TutorialAction::ACT_BOSS_GOD_CLICK_ATTACK)) return;
  }
  // The level is saved only when a fight is started, so paging through the levels doesn't change
  // what opens next time.
  SettingManager::SaveInteger(m_Key, m_Level);
  m_DataSender->InitBoss(RoomType{map->id}, m_Level);
}

void PopupWorldBossInfo::ButtonAttackOffClick() {
  // Names the level just below, which has to be beaten first. UpdateLevel shows this button from
  // level 2 up at the earliest, so the name exists.
  Toast::ShowUp(Format(Label("MSG_NEED_OVER_LEVEL"), NameOfLevel(m_Level - 1)));
}

void PopupWorldBossInfo::ButtonSmartOffClick() { Toast::Tell("MSG_NEED_VIP_2"); }

void PopupWorldBossInfo::ButtonSmartClick() {
  constexpr int kMost = 10;
  if (GameContext::Instance().mUser->levelVip < Rules::kVipToSweep) return ButtonSmartOffClick();
  // The callback copies the session, map and level instead of holding this popup, so the sweep
  // runs for the level chosen here whatever happens to the popup meanwhile.
  PopupTowerSmash::ShowUp(
      static_cast<int>(ItemKey::VE_HAM_NGUC),
      [session = m_DataSender, boss = map->id, level = m_Level](std::int32_t count) {
        session->SmartBoss(RoomType{boss}, level, count);
      },
      kMost);
}

void PopupWorldBossInfo::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::SMART_BOSS)
    PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true));
}

// After the fight the town ends the step of its hand: ended at the tap, the button would refuse.
void PopupWorldBossInfo::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BasePopup::ReceiveTutorial(step);
  constexpr float kSmall = 0.5f;
  if (step->m_ActionID == TutorialAction::ACT_BOSS_GOD_CLICK_ATTACK)
    HandTutorial::LoadHandWithAction(btnAttack, 0, kSmall, nullptr, true);
  // This callback too holds the session and not the popup, since it belongs to the button that
  // closes it.
  if (step->m_ActionID == TutorialAction::ACT_BOSS_GOD_CLOSE_POPUP_BOSS)
    HandTutorial::LoadHandWithAction(
        btnClose, 0, kSmall,
        [session = m_DataSender] {
          DoneTutorialAction();
          session->TutorialQuestStatus();
        },
        true);
}

DESCRIBE_CLASS(PopupWorldBossInfo)
const bool isPopupWorldBossInfoKnown =
    Screens::PopupWorldBossInfo.LeadsTo(&PopupWorldBossInfo::ShowUp);
