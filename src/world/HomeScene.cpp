/*
 * Runs the home town and the tutorial steps that take place in it. A main quest enters through
 * LoadCurrentQuest, which resumes a running step, puts the quest off, starts a script or offers a
 * popup. Steps arrive in ReceiveTutorial, which looks for them in a table of places and a table of
 * bar buttons before it turns to its switch. A step stays current until DoneTutorialAction is
 * called, here or by what it led to. OnFrame loads a bar step again when the player reaches or
 * leaves the bar it needs.
 */
#include "world/HomeScene.h"

#include <algorithm>

#include "base/Constants.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "boot/ScriptBindings.h"
#include "engine/Input.h"
#include "engine/Lua.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/HttpSender.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/UIController.h"
#include "ui/map/GridFill.h"
#include "ui/map/MainCameraController.h"
#include "ui/map/PathFindingManager.h"
#include "ui/map/Place.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/tutorial/NewFeature.h"
#include "world/PanelTutorialQuest.h"

namespace {

using enum TutorialAction::Id;
using enum TutorialManager::Key;

constexpr int kLastTutorialQuest = QuestTutorialData::kLastTutorialQuest;
// HidesJoystick tests both values before it compares with a script's key, so neither is looked up
// as a script.
constexpr int kNever = -1, kInTutorialQuests = -2;  // when a hint hides the joystick

// Guides from another map that go on at once; the others go on when the main quest comes.
constexpr GoToFunction kGuidesOnArrival[] = {
    GoToFunction::CAMPAIGN,       GoToFunction::SUMMON,     GoToFunction::SHOP,
    GoToFunction::GUILD,          GoToFunction::LUCKY_SPIN, GoToFunction::LOTTERY,
    GoToFunction::TOWER,          GoToFunction::ARENA,      GoToFunction::BOSS_THUY,
    GoToFunction::BOSS_THO,       GoToFunction::BOSS_HOA,   GoToFunction::BOSS_KIM,
    GoToFunction::FARM,           GoToFunction::FARM_QUEST, GoToFunction::FARM_PET_MONSTER_CARE,
    GoToFunction::SUMMON_SPECIAl, GoToFunction::PET_HUNT};

// The steps that the town does, besides those that lead to a place or point at the bar. It waits
// with those of the gods, too.
constexpr int kOtherSteps[] = {ACT_CHANGE_BASIC_MODE_BUTTON,
                               ACT_COLLECT_QUEST,
                               ACT_STORY_RECEIVE_FIVE_SHURIKEN_FIRSH,
                               ACT_CAM_TELE_TO_BOSS,
                               ACT_UP_WEAPON_RECEIVE_QUEST,
                               ACT_CREATE_WEAPON_MOVE_TO_TARGET,
                               ACT_CREATE_WEAPON_RECEIVE_QUEST,
                               ACT_BOSS_GOD_CLICK_ATTACK,
                               ACT_BOSS_GOD_CLICK_RECEIVE_MAIN_QUEST,
                               ACT_BOSS_GOD_CLOSE_POPUP_BOSS,
                               ACT_UP_ITEM_RECEIVE_MAIN_QUEST,
                               ACT_SHOW_FIRST_PURCHASE,
                               ACT_SUGGEST_COLLECT_QUEST};

TutorialManager& Tutorial() { return TutorialManager::Instance(); }

}  // namespace

// Where a step of the tutorial leads: a place, and the arrow over it.
struct HomeScene::Hint {
  int step;
  // Pointers to members let one static table serve the scene; they are read with this->* on the
  // running instance.
  Ref<GameObject> HomeScene::*place;
  Ref<GameObject> HomeScene::*arrow;
  int joystickHiddenIn;  // a script, or one of the first quests, or never
};

// HintOf takes the first row that matches, so a step belongs here once. HideAllPointTf goes
// through the same rows, so a new arrow is hidden along with the rest. The row for the arena, for
// example, leads to m_PosArena, shows m_GoArrowArena and hides the joystick only during
// TUT_UNLOCK_ARENA.
const HomeScene::Hint HomeScene::kHints[] = {
    {ACT_MOVE_HOME_TO_CAMPAIGN, &HomeScene::m_PosCampaign, &HomeScene::m_GoArrowTargetCampaign,
     kInTutorialQuests},
    {ACT_MOVE_HOME_TO_SUMMON, &HomeScene::m_PosSummon, &HomeScene::m_GoArrowSummon,
     kInTutorialQuests},
    {ACT_MOVE_HOME_TO_SMITHY_WEAPON, &HomeScene::m_PosUpWeapon, &HomeScene::m_GoArrowUpWeapon,
     kInTutorialQuests},
    {ACT_MOVE_HOME_TO_SMITHY_EQUIP, &HomeScene::m_PosUpEquip, &HomeScene::m_GoArrowUpEquip,
     kInTutorialQuests},
    {ACT_MOVE_HOME_TO_BOSS_KIM, &HomeScene::m_PosBossGod, &HomeScene::m_GoArrowBossGod,
     kInTutorialQuests},
    {ACT_MOVE_HOME_TO_PET_HUNT, &HomeScene::m_PosPetHunt, &HomeScene::m_GoArrowPetHunt,
     TUT_UNLOCK_PET_HUNT},
    {ACT_MOVE_HOME_TO_GUILD, &HomeScene::m_PosGuild, &HomeScene::m_GoArrowGuild, TUT_UNLOCK_GUILD},
    {ACT_MOVE_HOME_TO_LUCKY_SPIN, &HomeScene::m_PosLuckySpin, &HomeScene::m_GoArrowLuckySpin,
     TUT_UNLOCK_LUCKY_SPIN},
    {ACT_MOVE_HOME_TO_LOTTERY, &HomeScene::m_PosLottery, &HomeScene::m_GoArrowLottery, kNever},
    {ACT_MOVE_HOME_TO_ARENA, &HomeScene::m_PosArena, &HomeScene::m_GoArrowArena, TUT_UNLOCK_ARENA},
    {ACT_MOVE_HOME_TO_TOWER, &HomeScene::m_PosTower, &HomeScene::m_GoArrowTower, TUT_UNLOCK_TOWER},
    {ACT_MOVE_HOME_TO_SHOP, &HomeScene::m_PosShop, &HomeScene::m_GoArrowShop, TUT_UNLOCK_SHOP},
    {ACT_MOVE_HOME_TO_FARM, &HomeScene::m_PosFarm, &HomeScene::m_GoArrowFarm, kNever},
    {ACT_MOVE_HOME_TO_BOSS_HOA, &HomeScene::m_PosBossHoa, &HomeScene::m_GoArrowBossHoa, kNever},
    {ACT_MOVE_HOME_TO_BOSS_THUY, &HomeScene::m_PosBossThuy, &HomeScene::m_GoArrowBossThuy, kNever},
    {ACT_MOVE_HOME_TO_BOSS_THO, &HomeScene::m_PosBossTho, &HomeScene::m_GoArrowBossTho, kNever},
    {ACT_MOVE_HOME_TO_BULLETIN, &HomeScene::m_PosBulletin, &HomeScene::m_GoArrowBulletin, kNever},
    {ACT_MOVE_HOME_TO_SMIHTY, &HomeScene::m_PosSmithy, &HomeScene::m_GoArrowSmithy, kNever}};

// A step of the tutorial that points at a button of the bar. Where that belongs to a place, the way
// there is shown first.
struct HomeScene::BarStep {
  // The button is given by its number in the bar, counted within the mode that the step needs.
  int step, button;
  float scale;
  ModeBotButton bar = ModeBotButton::BASIC;
  // A step for any bar but BASIC needs a way that has a row in kHints, because PointAt uses that
  // row without a check. BASIC steps do without one, as PointAt switches to that bar itself.
  int way = ACT_NONE;
};

// ACT_UP_WEAPON_CLICK_BUTTON_UP_WEAPON, for example, points at button 1 at scale 0.5 once the bar
// is NPC_SMITHY_WEAPON; until then it leads to m_PosUpWeapon.
const HomeScene::BarStep HomeScene::kBarSteps[] = {
    {ACT_HOME_TO_BAG, 2, 0.6f},
    {ACT_HOME_TO_WEAPON, 1, 0.6f},
    {ACT_HOME_TO_STATS, 0, 0.6f},
    {ACT_UP_WEAPON_CLICK_BUTTON_UP_WEAPON, 1, 0.5f, ModeBotButton::NPC_SMITHY_WEAPON,
     ACT_MOVE_HOME_TO_SMITHY_WEAPON},
    {ACT_CREATE_WEAPON_CLICK_BUTTON_CREATE_WEAPON, 0, 0.5f, ModeBotButton::NPC_SMITHY_WEAPON,
     ACT_MOVE_HOME_TO_SMITHY_WEAPON},
    {ACT_UP_ITEM_CLICK_UPGRADE_BUTTON_HOME, 0, 0.5f, ModeBotButton::NPC_SMITHY_EQUIPMENT,
     ACT_MOVE_HOME_TO_SMITHY_EQUIP},
    {ACT_CLICK_SHOP_SUPPORT, 4, 0.5f, ModeBotButton::NPC_HOME_MARKET_1, ACT_MOVE_HOME_TO_SHOP}};

void HomeScene::OnStart() {
  BaseScene::OnStart();
  Instance = this;
  // A guide that already runs when the scene starts was begun elsewhere, so it counts as a trip.
  // One begun later in town does not.
  isOnTrip_ = Tutorial().IsGuide();
  m_HexaGridFill->SetGrid();
  HideAllPointTf();
  // Only members ask for the clan's chat, and the clan itself is requested only if it is not
  // loaded yet.
  if (const auto& context = GameContext::Instance(); context.mUser->clanId > 0) {
    m_DataSender->ChatClanList();
    if (!context.mClan) m_DataSender->ClanRequestInfo(context.mUser->clanId);
  }
  m_HttpSender->CheckIPLocal();
  CallDelayed(1, MainCameraController::RestoreZoom);
  StaticData::m_LstCurrEnemyDied.clear();
  for (const auto& notice : {go18Vie, go18Cam}) notice->SetActive(false);
  if (Constants::IsDeveloperDevice())
    MakeFromPrefab<Component>("Dev/Prefabs/TownPanels", FindObject("Canvas"));
}

void HomeScene::OnFrame() {
  const int script = Tutorial().GetCurrentTutorialKey();
  // The beginning is the welcome or campaign script, unless the tutorial is skipped.
  const bool isBeginning =
      !Tutorial().GetSkipMode() && (script == TUT_WELCOME || script == TUT_CAMPAIGN);
  // With cpTest set, the objects are left as they are during the beginning; after it they are
  // shown in either case.
  if (!isBeginning || !GameContext::Instance().cpTest)
    for (const auto& object : m_ListObjectOffWhenTutRun) object->SetActive(!isBeginning);
  if (!isBeginning) {
    const auto& quest = StaticData::m_CurMainQuest;
    // No quest at all counts as over. At kLastTutorialQuest itself the objects are still hidden;
    // the next higher id shows them.
    const bool isOver = !quest || quest->m_Id > kLastTutorialQuest;
    for (const auto& object : m_LstObjectOffAfterTutOpenFeatureRun) object->SetActive(isOver);
  }
  // True when the player has come to the bar that the step needs, or has left it. The step is then
  // loaded again, so that a hand turns into a way or a way into a hand. Clearing bar_ first makes
  // this happen once for each change, as ReceiveTutorial sets it anew.
  if (bar_ && isAtBar_ != (bar_ == GameContext::Instance().uIController->GetModeButton())) {
    bar_.reset();
    LoadCurrentTutorial();
  }
  if (Input::WasPressed(Key::B) && Constants::IsDeveloperDevice()) SetTutorial(TUT_UNLOCK_FARM);
}

void HomeScene::SetTutorial(int id) {
  // This only chooses the script; its step shows through the load that follows.
  Tutorial().SetCurrentTutorial(id);
  LoadCurrentTutorial();
}

void HomeScene::HideAllPointTf() {
  for (const Hint& hint : kHints) (this->*hint.arrow)->SetActive(false);
}

// The quest must not be null. The order of the branches matters: a running step comes before a new
// script, and the popup for time away gets its turn only when nothing else does.
void HomeScene::LoadCurrentQuest(const Ptr<QuestTutorialData>& quest) {
  HideAllPointTf();
  m_CurrentMainQuest = quest;
  StaticData::m_IsFirstToHomeScene = false;
  // Comes before the tutorial's state is read below, so that the choices rest on what it leaves.
  DropLostTutorial(*quest);
  const bool isBeginner = quest->m_Id <= kLastTutorialQuest && !GameContext::Instance().cpTest;
  // A beginner's lesson takes the place of a walk that he began here before it. Whatever else a
  // quest brings waits until he has been where he wanted to go.
  const bool isWalking = Tutorial().IsGuide();
  // A trip ends with the first quest that finds no guide running, and does not begin again while
  // the scene lasts.
  isOnTrip_ = isOnTrip_ && isWalking;
  if (isWalking) isQuestPutOff_ = true;
  // For a beginner whose walk began in town this is true, so the running step is passed over and
  // the quest's script can replace it. On a trip from another scene it is false, and the step is
  // loaded again instead.
  const bool isOnWalk = isWalking && isBeginner && !isOnTrip_;
  if (const auto step = Tutorial().GetCurrentTutorialAction(); step && !isOnWalk) {
    // The arrival of a quest ends this step; nothing in ReceiveTutorial does.
    if (step->m_ActionID == ACT_BOSS_GOD_CLICK_ATTACK)
      DoneTutorialAction();
    else
      LoadCurrentTutorial();  // its hand or hint shows again
  } else if (PutsQuestOff()) {
    return;
  } else if (isBeginner) {
    StartQuestScript(*quest);
  } else if (quest->m_Status != StatusType::INPROGRESS) {
    // A quest that is not in progress, such as one ready to collect, has nothing to announce.
    LoadEventAfk();
  } else if (quest->m_QuestType == QuestTutorialData::TYPE_COMBINE_MONSTER &&
             quest->m_GotoId == -1) {
    SetTutorial(TUT_COMBINE_SHARD_MONSTER);
  } else if (!PopupUnlockFeature::Announce(*quest)) {
    // Announce returned false, so no popup of its own stands in the way.
    LoadEventAfk();
  }
}

// The first quests have a script each, under their own number.
void HomeScene::StartQuestScript(const QuestTutorialData& quest) {
  // A reward that waits is collected before any script for the quest itself. With a status other
  // than these two, no script is chosen and only the current one is loaded.
  if (quest.m_Status == StatusType::CAN_COLLECT) {
    Tutorial().SetCurrentTutorial(TUT_COLLECT_QUEST);
  } else if (quest.m_Status == StatusType::INPROGRESS) {
    const bool isNew = GameContext::Instance().mUserData->currTutorialId == 0;
    // A player with currTutorialId 0 gets the welcome whatever the quest; otherwise quest 3 starts
    // script 3. The cast gives both sides of the choice the same type.
    Tutorial().SetCurrentTutorial(isNew ? std::int32_t{TUT_WELCOME} : quest.m_Id);
    if (isNew) m_DataSender->TutorialStatus(1);
  }
  // A lesson cancels the place the player was being guided to, so CheckGotoTut and LoadEventAfk no
  // longer find it.
  if (Tutorial().IsLesson()) StaticData::m_DropPositionTypePopup = GoToFunction::NONE;
  LoadCurrentTutorial();
}

// What was earned while away, once a login.
void HomeScene::LoadEventAfk() {
  // Each of these reasons leaves the flag set, so the popup is only delayed until a later quest
  // calls this again.
  if (Tutorial().GetCurrentTutorialAction() || !StaticData::m_IsShowPopupAfk ||
      StaticData::m_DropPositionTypePopup != GoToFunction::NONE ||
      !Game::Instance().popupActive.empty())
    return;
  // Cleared before the next test, so with cpTest set the one chance is used up without a popup.
  StaticData::m_IsShowPopupAfk = false;
  if (!GameContext::Instance().cpTest) Screens::PopupEventAFK();
}

// A step handled by the switch in ReceiveTutorial also needs its id in kOtherSteps, or this says
// that it is not the town's. Rows of the two tables count by themselves.
bool HomeScene::IsStepOfTown(int id) {
  return HintOf(id) || std::ranges::count(kBarSteps, id, &BarStep::step) > 0 ||
         std::ranges::count(kOtherSteps, id) > 0;
}
bool HomeScene::OwnsStep(const TutorialAction& step) const {
  return BaseScene::OwnsStep(step) || IsStepOfTown(step.m_ActionID);
}

void HomeScene::CheckGotoTut() {
  // For a target outside the list nothing happens here; the same value still holds back
  // LoadEventAfk.
  if (std::ranges::count(kGuidesOnArrival, StaticData::m_DropPositionTypePopup) > 0)
    LoadCurrentTutorial();
}

void HomeScene::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BaseScene::ReceiveTutorial(step);
  const int id = step->m_ActionID;
  // Cleared before the new step is looked up. A value left from the step before would make OnFrame
  // load the tutorial again over a step that has no bar.
  bar_.reset();
  isLeading_ = false;
  HideAllPointTf();  // that of the step before
  if (Tutorial().HasLetGo()) m_GoJoyStick->SetActive(true);
  if (HintOf(id)) return ShowWay(id);
  const auto pointing = std::ranges::find(kBarSteps, id, &BarStep::step);
  if (pointing != std::end(kBarSteps)) return PointAt(*pointing);
  // A step with no case here does nothing more in town and stays current.
  switch (id) {
    case ACT_CHANGE_BASIC_MODE_BUTTON:
      GameContext::Instance().uIController->ActiveBasic();
      return DoneTutorialAction();
    case ACT_COLLECT_QUEST:
      // No callback is given, so this step is not ended from here, unlike the quest steps below.
      return PointAtQuest(nullptr);
    case ACT_STORY_RECEIVE_FIVE_SHURIKEN_FIRSH:
      return ShowFirstWeapons();
    case ACT_CAM_TELE_TO_BOSS:
      // The step is not marked done here, since the teleport is only a request to the server.
      return m_DataSender->Teleport(RoomType::CAMPAIGN, 1, 11.3f, 2.5f);
    case ACT_UP_WEAPON_RECEIVE_QUEST:
    case ACT_CREATE_WEAPON_RECEIVE_QUEST:
    case ACT_BOSS_GOD_CLICK_RECEIVE_MAIN_QUEST:
    case ACT_UP_ITEM_RECEIVE_MAIN_QUEST:
      return PointAtQuest([] { DoneTutorialAction(); });
    case ACT_CREATE_WEAPON_MOVE_TO_TARGET:
      // Without a relog the step is done at once; after one, the way to the smithy has to be shown
      // again.
      if (!Tutorial()._mIsTutRunFromRelog) return DoneTutorialAction();
      return ShowWay(ACT_MOVE_HOME_TO_SMITHY_WEAPON);
    case ACT_BOSS_GOD_CLOSE_POPUP_BOSS:
      // While the god's screen is open the step stays current and waits.
      if (Screens::PopupWorldBossInfo.IsOpen()) return;
      // The fight has led here, and the god's screen is gone.
      DoneTutorialAction();
      // Asked after the step is done, so that the quest's answer does not meet a step that is
      // already over.
      return m_DataSender->TutorialQuestStatus();
    case ACT_SHOW_FIRST_PURCHASE:
      m_DataSender->GetEventFirstPurchaseStatus();
      return DoneTutorialAction();
    case ACT_SUGGEST_COLLECT_QUEST:
      panelTutorialQuest->Suggest();
      return DoneTutorialAction();
  }
}

void HomeScene::PointAt(const BarStep& step) {
  // The market is there and waits for its goods: a hand above it would open another one.
  if (step.step == ACT_CLICK_SHOP_SUPPORT && Screens::PopupMarketBase.IsOpen()) return;
  auto& bar = *GameContext::Instance().uIController;
  // Must come before the mode is read below, or the basic bar would not yet be the current one.
  if (step.bar == ModeBotButton::BASIC) bar.ActiveBasic();
  bar_ = step.bar;
  // OnFrame compares this with the bar's later modes to notice that the player came or went.
  isAtBar_ = bar.GetModeButton() == step.bar;
  if (isAtBar_) return bar.PointAt(step.button, step.scale);
  const Hint& hint = *HintOf(step.way);
  // The result of ShowWay is not used: without a path the step stays current and waits for the bar
  // to change. The overload that takes a step's id would end it.
  if (!Place::ArriveAgain((this->*hint.place)->Position())) ShowWay(hint);
}
void HomeScene::PointAtQuest(std::function<void()> done) {
  panelTutorialQuest->PointAt(std::move(done));
}

void HomeScene::ShowFirstWeapons() {
  List<Ptr<Record>> weapons;
  // The bonus shows the weapons with ids 1 to 5, one each, and the step ends when the popup is
  // closed.
  for (int id = 1; id <= 5; ++id) weapons.push_back(PlayerInventory::Instance().GetItemWeapon(id));
  if (const auto popup = PopupShowBonus::ShowUp(weapons, true))
    popup->closeDoneCB = [] { DoneTutorialAction(); };
}

// Null means that the step leads to no place. The result points into the static table, so nobody
// has to free it.
const HomeScene::Hint* HomeScene::HintOf(int step) {
  const auto hint = std::ranges::find(kHints, step, &Hint::step);
  return hint == std::end(kHints) ? nullptr : hint;
}

// The place, or what opens there, ends the step. Who stands there already arrives at once, and
// where no way leads the script goes on.
void HomeScene::ShowWay(int step) {
  // Only for steps with a row in kHints; the result of HintOf is used without a check.
  const Hint& hint = *HintOf(step);
  if (!Place::ArriveAgain((this->*hint.place)->Position()) && !ShowWay(hint)) DoneTutorialAction();
}

// A joystick that was hidden stays so until the scene loads anew, or the lesson lets go.
bool HomeScene::ShowWay(const Hint& hint) {
  const auto& player = GameContext::Instance().curPlayer;
  // Without a player there is no start for a path, and the caller decides what that means for the
  // step.
  if (!player) return false;
  const auto way =
      PathFindingManager::Instance().FindPath(player->Position(), (this->*hint.place)->Position());
  // Left before the arrow is shown, so a failed search leaves no arrow over a place that cannot be
  // reached.
  if (way.empty()) return false;
  (this->*hint.arrow)->SetActive(true);
  isLeading_ = HidesJoystick(hint);
  // Only hides, never shows: a hint that allows the joystick does not bring back one hidden
  // earlier.
  if (isLeading_) m_GoJoyStick->SetActive(false);
  CallCopy(StaticData::m_FindingPathCb, way);
  return true;
}

// Outside a lesson nothing hides it, so a guide to the shop leaves the joystick while the lesson
// TUT_UNLOCK_SHOP takes it away by the same row. Rows for the first quests need a known quest up
// to kLastTutorialQuest.
bool HomeScene::HidesJoystick(const Hint& hint) const {
  if (!Tutorial().IsLesson()) return false;
  if (hint.joystickHiddenIn == kInTutorialQuests)
    return m_CurrentMainQuest && m_CurrentMainQuest->m_Id <= kLastTutorialQuest;
  return hint.joystickHiddenIn != kNever &&
         hint.joystickHiddenIn == Tutorial().GetCurrentTutorialKey();
}

// Instance is tested first because scripts may ask while no town is loaded. The lesson is tested
// again because it can end after isLeading_ was set.
bool HomeScene::IsLeading() { return Instance && Instance->isLeading_ && Tutorial().IsLesson(); }

DESCRIBE_CLASS(HomeScene)

const bool isTownKnownToScripts = ZURAZevo::AddBindings(
    [](Lua& lua) { lua.BindFunction<&HomeScene::IsLeading>("PathFinding", "IsLesson"); });
