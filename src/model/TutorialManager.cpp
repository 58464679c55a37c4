/*
 * Keeps a fixed table of tutorial scripts and runs one of them at a time. LoadTutorialData turns
 * the table into action objects, and until it has run SetCurrentTutorial finds no script. Starting
 * a script copies its list of steps; the first element of that copy is the present step, and the
 * queries look there or at the script's key. A lesson that is let go is remembered together with
 * its main quest, which decides whether it may start by itself or has to be taken up.
 */
#include "model/TutorialManager.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "model/QuestTutorialData.h"

namespace {

using enum TutorialAction::Id;
using enum TutorialManager::Key;

// What the girl says, by the keys of its texts.
struct Say : List<std::string_view> {
  using List::List;
};
// Wraps the key of a script. A bare number in a script already means an action id, so the type is
// what tells the two apart.
struct Next {
  std::int32_t key;
};

// One entry of a script. The constructors are implicit so that a script can mix action ids, Say
// and Next in one list. None of them makes the action; each stores a function that does so later.
struct Step {
  Step(std::int32_t id) : action([id] { return Make<TutorialAction>(id); }) {}
  Step(Next next)
      : action([next]() -> Ptr<TutorialAction> { return Make<TutorialNext>(next.key); }) {}
  // The texts are looked up when the action is made, not when the table is built, which happens
  // during static initialization. So each load picks up the labels of that moment. The captured
  // keys are views without text of their own: they have to point at string literals or something
  // else that outlives the table.
  Step(const Say& keys)
      : action([keys]() -> Ptr<TutorialAction> {
          List<std::string> texts;
          for (const auto key : keys) texts.push_back(Label(key));
          return Make<TutorialActionNPCSay>(TutorialActionNPCSay::GIRL, texts);
        }) {}
  // Makes a new action at each call, so two loads share no objects.
  std::function<Ptr<TutorialAction>()> action;
};

// The order of the entries is the order of the steps. A Say with several keys is still one step:
// TUT_CAMPAIGN has ten steps, four of which speak six texts between them. If a key stood here
// twice, the map would keep its first script and drop the other.
const std::map<std::int32_t, List<Step>> kScripts = {
    {TUT_WELCOME,
     {Say{"TUT_WELCOME_1"}, ACT_STORY_RECEIVE_FIVE_SHURIKEN_FIRSH, Next{TUT_CAMPAIGN}}},
    {TUT_CAMPAIGN,
     {Say{"TUT_CAMPAIGN_1", "TUT_CAMPAIGN_2"}, ACT_MOVE_HOME_TO_CAMPAIGN,
      ACT_CAM_CLICK_CAMPAIGN_MAP1, ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP, Say{"TUT_CAMPAIGN_3"},
      ACT_CAM_CLICK_AUTO_1, Say{"TUT_CAMPAIGN_4", "TUT_CAMPAIGN_5"}, ACT_CAM_CLICK_AUTO_2,
      Say{"TUT_CAMPAIGN_6"}, ACT_CAM_WAIT_TO_CLEAR_10_ENEMY}},
    {TUT_UP_SKILL,
     {Say{"TUT_UP_SKILL_1"}, ACT_HOME_TO_STATS, Say{"TUT_UP_SKILL_2", "TUT_UP_SKILL_3"},
      ACT_UP_SKILL_CLICK_UP_PHYSIC_1, ACT_UP_SKILL_CLICK_UP_MAGIC_1, ACT_UP_SKILL_CLICK_UP_HP_1,
      ACT_UP_SKILL_CHANGE_TAB_SKILL_2, Say{"TUT_UP_SKILL_4", "TUT_UP_SKILL_5"},
      ACT_UP_SKILL_CLICK_UP_PHYSIC_2, ACT_UP_SKILL_CLICK_UP_MAGIC_2, ACT_UP_SKILL_CLICK_UP_HP_2,
      ACT_UP_SKILL_CHANGE_TAB_INFO, Say{"TUT_UP_SKILL_6"}, ACT_CLOSE_POPUP}},
    {TUT_USE_HP,
     {Say{"TUT_USE_HP_1"}, ACT_HOME_TO_BAG, ACT_USE_HP_CLICK_EQUIP_HP, ACT_USE_HP_PICK_HP,
      ACT_USE_HP_SETTING_50_PERCENT_SET_VALUE, ACT_USE_HP_SETTING_50_PERCENT_SAVE,
      ACT_CLOSE_POPUP_BAG}},
    {TUT_CAMPAIGN_BOSS,
     {Say{"TUT_CAMPAIGN_BOSS_1"}, ACT_CAM_TELE_TO_BOSS, ACT_CAM_BOSS_MOVE_TO_TARGET,
      ACT_CAM_BOSS_WAIT_TO_KILL_BOSS, ACT_COLLECT_QUEST, Say{"TUT_CAMPAIGN_BOSS_2"},
      ACT_CAM_BOSS_TELE_TO_HOME}},
    {TUT_SUMMON,
     {Say{"TUT_SUMMON_1"}, ACT_MOVE_HOME_TO_SUMMON, ACT_SUMMON_X10_STONE, ACT_CLOSE_POPUP,
      ACT_SUMMON_CLOSE_POPUP}},
    {TUT_UP_WEAPON,
     {Say{"TUT_UP_WEAPON_1"}, ACT_MOVE_HOME_TO_SMITHY_WEAPON, ACT_UP_WEAPON_CLICK_BUTTON_UP_WEAPON,
      ACT_UP_WEAPON_CLICK_WEAPON, ACT_UP_WEAPON_UP_WEAPON, ACT_UP_WEAPON_CLOSE_POPUP}},
    {TUT_CREATE_WEAPON,
     {Say{"TUT_CREATE_WEAPON_1"}, ACT_CREATE_WEAPON_MOVE_TO_TARGET,
      ACT_CREATE_WEAPON_CLICK_BUTTON_CREATE_WEAPON, ACT_CREATE_WEAPON_PICK_ITEM,
      ACT_CREATE_WEAPON_CLICK_CREATE_WEAPON, ACT_CREATE_WEAPON_CLOSE_POPUP}},
    {TUT_EQUIP_WEAPON,
     {Say{"TUT_EQUIP_WEAPON_1"}, ACT_CHANGE_BASIC_MODE_BUTTON, ACT_HOME_TO_WEAPON,
      ACT_USE_WEAPON_PICK_ITEM_WEAPON, ACT_USE_WEAPON_CLICK_EQUIP, Say{"TUT_EQUIP_WEAPON_2"},
      ACT_USE_WEAPON_CHANGE_SLOT, ACT_USE_WEAPON_CLICK_CHANGE_EQUIP, ACT_USE_WEAPON_CLOSE_POPUP}},
    {TUT_BOSS_GOD,
     {Say{"TUT_BOSS_GOD_1", "TUT_BOSS_GOD_2"}, ACT_MOVE_HOME_TO_BOSS_KIM, ACT_BOSS_GOD_CLICK_ATTACK,
      ACT_BOSS_GOD_CLOSE_POPUP_BOSS}},
    {TUT_UPGRADE_ITEM_EQUIP,
     {Say{"TUT_UPGRADE_ITEM_EQUIP_1"}, ACT_MOVE_HOME_TO_SMITHY_EQUIP,
      ACT_UP_ITEM_CLICK_UPGRADE_BUTTON_HOME, ACT_UP_ITEM_PICK_GEAR, ACT_UP_ITEM_CLICK_UPGRADE_ITEM,
      ACT_UP_ITEM_CLOSE_POPUP}},
    {TUT_EQUIP_ITEM_EQUIP,
     {Say{"TUT_EQUIP_ITEM_EQUIP_1"}, ACT_CHANGE_BASIC_MODE_BUTTON, ACT_HOME_TO_BAG,
      ACT_USE_EQUIP_CLICK_TAB_EQUIP, ACT_USE_EQUIP_PICK_ITEM_GEAR, ACT_USE_EQUIP_CLICK_EQUIP,
      ACT_CLOSE_POPUP_BAG_NO_CALL_QUEST_SERVER}},
    {TUT_END,
     {ACT_MOVE_HOME_TO_CAMPAIGN, ACT_CAM_CLICK_CAMPAIGN_MAP1, ACT_CAM_CLICK_MAP1_STATE_2,
      ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP}},
    {TUT_COMBINE_SHARD_MONSTER,
     {Say{"TUT_COMBINE_SHARD_MONSTER_1", "TUT_COMBINE_SHARD_MONSTER_2",
          "TUT_COMBINE_SHARD_MONSTER_3"},
      ACT_HOME_TO_BAG, ACT_COMBINE_SHARD_BAG_CLICK_TAB_SHARD,
      ACT_COMBINE_SHARD_BAG_CLICK_TRUNK_SHARD, ACT_COMBINE_SHARD_BAG_CLICK_COMBINE,
      Say{"TUT_COMBINE_SHARD_MONSTER_4", "TUT_COMBINE_SHARD_MONSTER_5"}}},
    {TUT_COLLECT_QUEST, {Say{"TUT_COLLECT_QUEST_1"}, ACT_COLLECT_QUEST}},
    {TUT_UNLOCK_GUILD,
     {ACT_MOVE_HOME_TO_GUILD, Say{"TUT_UNLOCK_GUILD_1", "TUT_UNLOCK_GUILD_2"},
      ACT_MOVE_GUILD_TO_NPC}},
    {TUT_UNLOCK_LUCKY_SPIN, {ACT_MOVE_HOME_TO_LUCKY_SPIN, ACT_UNLOCK_LUCKYSPIN_X1}},
    {TUT_UNLOCK_FARM,
     {ACT_MOVE_HOME_TO_FARM, ACT_UNLOCK_FARM_BUY_FIRST_LAND, ACT_UNLOCK_FARM_CLICK_SHOW_SELECT_SEED,
      Say{"TUT_UNLOCK_FARM_1"}}},
    {TUT_UNLOCK_TOWER,
     {ACT_MOVE_HOME_TO_TOWER, Say{"TUT_UNLOCK_TOWER_1"}, ACT_UNLOCK_TOWER_ATTACK_CLICK}},
    {TUT_UNLOCK_ARENA,
     {ACT_MOVE_HOME_TO_ARENA, Say{"TUT_UNLOCK_ARENA_1", "TUT_UNLOCK_ARENA_2"},
      ACT_UNLOCK_ARENA_SHOW_FORMATION_SELECT, ACT_UNLOCK_ARENA_PICK_HERO,
      ACT_UNLOCK_ARENA_PICK_WEAPON_1, ACT_UNLOCK_ARENA_PICK_WEAPON_2,
      ACT_UNLOCK_ARENA_PICK_WEAPON_3, ACT_UNLOCK_ARENA_CLICK_SAVE_FORMATION_SELECT,
      ACT_UNLOCK_ARENA_SHOW_SELECT_PET, ACT_UNLOCK_ARENA_PICK_PET,
      ACT_UNLOCK_ARENA_CLOSE_SELECT_PET, ACT_UNLOCK_ARENA_SHOW_SELECT_MONSTER,
      ACT_UNLOCK_ARENA_PICK_MONSTER, ACT_UNLOCK_ARENA_CLOSE_SELECT_MONSTER,
      ACT_UNLOCK_ARENA_SAVE_TEAM, Say{"TUT_UNLOCK_ARENA_3"}, ACT_UNLOCK_ARENA_CLICK_ATTACK}},
    {TUT_UNLOCK_SHOP,
     {ACT_MOVE_HOME_TO_SHOP, ACT_CLICK_SHOP_SUPPORT, ACT_CLICK_SHOP_SUPPORT_BUY_FIRST_ITEM,
      Say{"TUT_UNLOCK_SHOP_1", "TUT_UNLOCK_SHOP_2"}}},
    {TUT_UNLOCK_PET_HUNT,
     {ACT_MOVE_HOME_TO_PET_HUNT, Say{"TUT_UNLOCK_PET_HUNT_1", "TUT_UNLOCK_PET_HUNT_2"},
      ACT_UNLOCK_PET_HUNT_CLICK_SCOPE, Say{"TUT_UNLOCK_PET_HUNT_3"},
      ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL, Say{"TUT_UNLOCK_PET_HUNT_4", "TUT_UNLOCK_PET_HUNT_5"},
      ACT_UNLOCK_PET_HUNT_CLICK_CHANGE_BALL}},
    {TUT_QUEST_CAMPAIGN, {ACT_MOVE_HOME_TO_CAMPAIGN}},
    {TUT_QUEST_FARM, {ACT_MOVE_HOME_TO_FARM}},
    {TUT_QUEST_FARM_ORDER, {ACT_MOVE_HOME_TO_FARM, ACT_FARM_SCROLL_TO_ORDER, ACT_FARM_CLICK_ORDER}},
    {TUT_QUEST_FARM_PET_MONSTER,
     {ACT_MOVE_HOME_TO_FARM, ACT_FARM_SCROLL_TO_PET_MONSTER, ACT_FARM_CLICK_PET_MONSTER}},
    {TUT_QUEST_TOWER, {ACT_MOVE_HOME_TO_TOWER}},
    {TUT_QUEST_LUCKY_SPIN, {ACT_MOVE_HOME_TO_LUCKY_SPIN}},
    {TUT_QUEST_ARENA, {ACT_MOVE_HOME_TO_ARENA}},
    {TUT_QUEST_SHOP, {ACT_MOVE_HOME_TO_SHOP}},
    {TUT_QUEST_GUILD, {ACT_MOVE_HOME_TO_GUILD}},
    {TUT_QUEST_SUMMON, {ACT_MOVE_HOME_TO_SUMMON}},
    {TUT_QUEST_HUNT_PET, {ACT_MOVE_HOME_TO_PET_HUNT}},
    {TUT_QUEST_LOTTERY, {ACT_MOVE_HOME_TO_LOTTERY}},
    {TUT_QUEST_BOSS_KIM, {ACT_MOVE_HOME_TO_BOSS_KIM}},
    {TUT_QUEST_BOSS_HOA, {ACT_MOVE_HOME_TO_BOSS_HOA}},
    {TUT_QUEST_BOSS_THO, {ACT_MOVE_HOME_TO_BOSS_THO}},
    {TUT_QUEST_BOSS_THUY, {ACT_MOVE_HOME_TO_BOSS_THUY}},
    {TUT_QUEST_CAMP_USE_SWEEP_CARD,
     {Say{"TUT_QUEST_CAMP_USE_SWEEP_CARD_1"}, ACT_MOVE_HOME_TO_CAMPAIGN,
      ACT_CAM_CLICK_CAMPAIGN_MAP1, ACT_QUEST_CAMP_USE_SWEEP_CARD_CLICK_CELL,
      ACT_QUEST_CAMP_USE_SWEEP_CARD_CLICK_SWEEP, ACT_QUEST_CAMP_USE_SWEEP_CARD_CLICK_OK}},
    {TUT_QUEST_BULLETIN, {ACT_MOVE_HOME_TO_BULLETIN}},
    {TUT_QUEST_SMITHY, {ACT_MOVE_HOME_TO_SMIHTY}},
    {TUT_QUEST_CLAN_HALL, {ACT_MOVE_GUILD_TO_HALL}},
    {TUT_QUEST_CLAN_SKILL, {ACT_MOVE_GUILD_TO_SKILL}},
    {TUT_QUEST_CLAN_MANAGER, {ACT_MOVE_GUILD_TO_NPC}},
    {TUT_CAM_GOTO_TELEPORT, {ACT_MOVE_CAM_TO_TELEPORT}}};

// The value for no main quest, -1, compares like any other id: a lesson let go without a quest
// counts as let go until there is one.
std::int32_t MainQuest() {
  const auto& quest = StaticData::m_CurMainQuest;
  return quest ? quest->m_Id : -1;
}

}  // namespace

// Can be called again, for instance for another language. A script that is already running keeps
// its own list and the old texts until it is started anew.
void TutorialManager::LoadTutorialData() {
  // The loop below appends, so without this a second load would double the steps of each script.
  ClearTutData();
  letGoOf_ = kNoScript;
  for (const auto& [key, script] : kScripts)
    for (const Step& step : script) _mDicTutData[key].push_back(step.action());
}

void TutorialManager::SetCurrentTutorial(std::int32_t key) {
  const auto found = _mDicTutData.find(key);
  // This also catches kNoScript, which TakeUp passes on when no lesson was let go.
  if (found == _mDicTutData.end()) return;
  // Suppose script 2 was let go for want under quest 7. A start of 2 is then refused while the
  // quest is still 7, and allowed once it is 8. TakeUp clears letGoOf_ before it calls, so its
  // start doesn't enter this branch and goes through even under quest 7. Starting some other
  // script leaves the memory as it is.
  if (key == letGoOf_) {
    if (isWanting_ && HasLetGo()) return;
    letGoOf_ = kNoScript;
  }
  _mCurrentTutorialKey = key;
  // A copy of the list, so that steps taken off the running script stay in the stored one and a
  // new start begins at the first step. The actions themselves are shared: a change to one would
  // show in later runs, too.
  _mCurrentTutorial = Make<Steps>(found->second);
  // IsForOtherQuest and LetGo compare or keep this id, so it has to be taken at the start and not
  // when they are asked.
  questId_ = MainQuest();
}

// Both tests are needed: the list is null after Reset, but empty before the first script and when
// no step is left.
Ptr<TutorialAction> TutorialManager::GetCurrentTutorialAction() const {
  return _mCurrentTutorial && !_mCurrentTutorial->empty() ? (*_mCurrentTutorial)[0] : nullptr;
}

// Looks past the leading speech without removing it. At the start of TUT_UP_SKILL the present step
// is a Say, and this answers ACT_HOME_TO_STATS. If the present step is a deed already, that one is
// returned.
Ptr<TutorialAction> TutorialManager::GetNextDeed() const {
  if (!_mCurrentTutorial) return nullptr;
  const auto isDeed = [](const auto& step) { return step->m_ActionID != ACT_NPC_SAY; };
  const auto deed = std::ranges::find_if(*_mCurrentTutorial, isDeed);
  return deed == _mCurrentTutorial->end() ? nullptr : *deed;
}

bool TutorialManager::IsAt(std::int32_t actionId) const {
  const auto step = GetCurrentTutorialAction();
  return step && step->m_ActionID == actionId;
}

// Goes by the key and not by the steps, so the lock holds from the start of the script until the
// key changes or is reset.
bool TutorialManager::IsLockTeleport() const {
  switch (_mCurrentTutorialKey) {
    case TUT_WELCOME:
    case TUT_CAMPAIGN:
    case TUT_CAMPAIGN_BOSS:
    case TUT_BOSS_GOD:
      return true;
    default:
      return false;
  }
}

// The first test matters because kNoScript is -1 and would pass as a key below 200. Script 5
// started under quest 7 is for another quest when asked about 8; script 207 never is.
bool TutorialManager::IsForOtherQuest(std::int32_t questId) const {
  return !IsNotTutRunning() && _mCurrentTutorialKey < TUT_QUEST_CAMPAIGN && questId != questId_;
}

Ptr<TutorialData> TutorialManager::GetCurrentTutorialData() const {
  return First(_mLstTutData, &TutorialData::m_TutorialId, 0);
}

// Remembers the lesson before Reset wipes its key. A guide, or a script without steps left, is
// dropped without being remembered, and what was let go earlier stays on record.
void TutorialManager::LetGo() {
  if (IsLesson()) {
    letGoOf_ = _mCurrentTutorialKey;
    letGoQuest_ = questId_;
    isWanting_ = false;
  }
  Reset();
}

void TutorialManager::LetGoForWant() {
  // This comes first, since letting go of a lesson clears the flag that is set next.
  LetGo();
  isWanting_ = true;
}

bool TutorialManager::HasLetGo() const {
  // A new main quest makes this false by itself, though letGoOf_ still holds the old key.
  return letGoOf_ != kNoScript && letGoQuest_ == MainQuest();
}

// List and key go together, as IsTutorialCompleted asks the one and IsNotTutRunning the other. The
// memory of a lesson let go survives, which is what lets TakeUp work afterwards.
void TutorialManager::Reset() {
  _mCurrentTutorial = nullptr;
  ResetCurTutorialKey();
}
