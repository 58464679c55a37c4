// The ways to the game's features.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "engine/World.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/BasePopup.h"
#include "shell/BaseScene.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/Toast.h"

namespace {

using enum GoToFunction;
using enum TutorialManager::Key;

// Features that lie at home: a guide walks the player there.
const std::map<GoToFunction, int> kGuides = {{CAMPAIGN, TUT_QUEST_CAMPAIGN},
                                             {SUMMON, TUT_QUEST_SUMMON},
                                             {SUMMON_SPECIAl, TUT_QUEST_SUMMON},
                                             {SHOP, TUT_QUEST_SHOP},
                                             {GUILD, TUT_QUEST_GUILD},
                                             {CLAN_NPC_SKILL, TUT_QUEST_GUILD},
                                             {CLAN_NPC_INFO, TUT_QUEST_GUILD},
                                             {CHECKIN_CLAN, TUT_QUEST_GUILD},
                                             {LUCKY_SPIN, TUT_QUEST_LUCKY_SPIN},
                                             {LOTTERY, TUT_QUEST_LOTTERY},
                                             {TOWER, TUT_QUEST_TOWER},
                                             {ARENA, TUT_QUEST_ARENA},
                                             {BOSS_THUY, TUT_QUEST_BOSS_THUY},
                                             {BOSS_THO, TUT_QUEST_BOSS_THO},
                                             {BOSS_HOA, TUT_QUEST_BOSS_HOA},
                                             {BOSS_KIM, TUT_QUEST_BOSS_KIM},
                                             {FARM, TUT_QUEST_FARM},
                                             {FARM_QUEST, TUT_QUEST_FARM_ORDER},
                                             {FARM_PET_MONSTER_CARE, TUT_QUEST_FARM_PET_MONSTER},
                                             {BULLETIN_INFO, TUT_QUEST_BULLETIN},
                                             {PET_HUNT, TUT_QUEST_HUNT_PET},
                                             {SMITHY, TUT_QUEST_SMITHY}};

// Guides within the room that the player is in.
const std::map<GoToFunction, int> kGuidesHere = {{CLAN_HALL_GOTO, TUT_QUEST_CLAN_HALL},
                                                 {CLAN_SKILL_GOTO, TUT_QUEST_CLAN_SKILL},
                                                 {CLAN_MAMAGER_GOTO, TUT_QUEST_CLAN_MANAGER}};

// OpenScreen calls through the pointer without a null check, so each entry must name a route.
struct ScreenWay {
  const Route<>* way;
  bool opensAtId = false;  // at the tab or entry of the id
};
// Ids may share a screen: SKILL_1 and SKILL_2 both open PopupStats and differ only by the id that
// OpenScreen stores beforehand. An entry without the flag opens its screen without storing its id.
const std::map<GoToFunction, ScreenWay> kScreens = {
    {SKILL_1, {&Screens::PopupStats, true}},
    {SKILL_2, {&Screens::PopupStats, true}},
    {FRIEND, {&Screens::PopupFriend}},
    {WEAPON, {&Screens::PopupWeapon}},
    {MAIL, {&Screens::PopupMail}},
    {QUEST_D, {&Screens::PopupHomeQuest, true}},
    {QUEST_C, {&Screens::PopupHomeQuest, true}},
    {ACHIVEMENT_1, {&Screens::PopupAchievementMain, true}},
    {ACHIVEMENT_2, {&Screens::PopupAchievementMain, true}},
    {ACHIVEMENT_3, {&Screens::PopupAchievementMain, true}},
    {ACHIVEMENT_4, {&Screens::PopupAchievementMain, true}},
    {ACHIVEMENT_5, {&Screens::PopupAchievementMain, true}},
    {ACHIEVEMENT, {&Screens::PopupAchievementMain}},
    {AFK, {&Screens::PopupEventAFK}},
    {BUY_GOLD, {&Screens::PopupBuyGold}},
    {BAG_ITEM_CONSUM, {&Screens::PopupBag, true}},
    {BAG_ITEM_EQUIP, {&Screens::PopupBag, true}},
    {BAG_ITEM_SHARD, {&Screens::PopupBag, true}},
    {IAP_PRODUCT, {&Screens::PopupIAPProduct}},
    {EVENT_14_DAY, {&Screens::PopupEvent14Days}},
    {SMITHY_WEAPON_CREATE, {&Screens::PopupWeaponPractice}},
    {SMITHY_WEAPON_UPGRADE, {&Screens::PopupWeaponUpgrade}},
    {SMITHY_WEAPON_COMPOSE, {&Screens::PopupWeaponCompose}},
    {SMITHY_EQUIPMENT_UPGRADE, {&Screens::PopupUpgradeEquipment}},
    {SMITHY_EQUIPMENT_UP_RANK, {&Screens::PopupCreateEquipment}},
    {SMITHY_EQUIPMENT_DECAY, {&Screens::PopupDecayEquipment}}};

// Three ids lead to the CHECKIN tab, so the general EVENT_WELFARE opens there as well.
const std::map<GoToFunction, WelfareEventType> kWelfareTabs = {
    {CHECKIN, WelfareEventType::CHECKIN},
    {EVENT_WELFARE, WelfareEventType::CHECKIN},
    {EVENT_WELFARE_CHECKIN, WelfareEventType::CHECKIN},
    {EVENT_WELFARE_VIP, WelfareEventType::VIP},
    {EVENT_WELFARE_SUPPORT_FARM, WelfareEventType::SUPPORT_FARM},
    {EVENT_WELFARE_DAILY_SPECIAL_PACKAGE, WelfareEventType::UU_DAI_NGAY},
    {EVENT_WELFARE_DAC_QUYEN_CARD, WelfareEventType::DAC_QUYEN_CARD},
    {EVENT_WELFARE_RECHARGE_REWARD, WelfareEventType::RECHARGE_REWARD},
    {EVENT_WELFARE_LIMITED_REWARD, WelfareEventType::LIMITED_REWARD},
    {EVENT_WELFARE_CHANGE_DIAMON, WelfareEventType::CHANGE_DIAMON},
    {EVENT_WELFARE_ONLINE_1_HOUR, WelfareEventType::ONLINE_1_HOUR}};

// The mode goes to the database as a plain number, and the id picks one market among those of that
// mode.
struct Market {
  ModeBotButton mode;
  int id = 0;  // 0: the first one
};
// The five entries of NPC_HOME_MARKET_1 name their market by id. The last three leave the id at 0
// and take whatever row the database lists first for their mode.
const std::map<GoToFunction, Market> kMarkets = {
    {SHOP_SUPPORT, {ModeBotButton::NPC_HOME_MARKET_1, 5}},
    {SHOP_MATERIAL, {ModeBotButton::NPC_HOME_MARKET_1, 4}},
    {SHOP_CHARACTER, {ModeBotButton::NPC_HOME_MARKET_1, 3}},
    {SHOP_EFFECT_DAME, {ModeBotButton::NPC_HOME_MARKET_1, 2}},
    {SHOP_ENERGY, {ModeBotButton::NPC_HOME_MARKET_1, 1}},
    {SHOP_GUILD, {ModeBotButton::GUILD_SHOP}},
    {SHOP_ARENA, {ModeBotButton::ARENA}},
    {SHOP_LOTTERY, {ModeBotButton::LOTTERY_HOME}}};

// Null means that the table lacks the id, which lets Go try one table after another. The pointer
// leads into the table itself, so it holds only for tables that outlive its use, as the constant
// ones here do.
template <class Value>
const Value* Find(const std::map<GoToFunction, Value>& table, GoToFunction id) {
  const auto found = table.find(id);
  return found == table.end() ? nullptr : &found->second;
}

bool IsIn(SceneName scene) { return Game::Instance().CheckCurrScene(scene); }

// Test accounts have a home of their own.
bool IsAtHome() { return IsIn(SceneName::HomeScene) || World::SceneName() == "HomeScene2"; }

// Whether the guide can start in the current scene. The farm counts only for its own three ids:
// FARM_QUEST asked for in FarmScene starts there, while SHOP asked for in the same place goes home
// first.
bool RunsHere(GoToFunction id) {
  const bool isFarm = id == FARM || id == FARM_QUEST || id == FARM_PET_MONSTER_CARE;
  return IsAtHome() || (isFarm && IsIn(SceneName::FarmScene));
}
// The guild is told by its guide, because several ids share TUT_QUEST_GUILD. The campaign is told
// by its id, because CAMPAIGN_SWEEP_CARD may carry TUT_QUEST_CAMPAIGN too and must still start
// when the player is in BaseCampScene.
bool IsAlreadyThere(GoToFunction id, int guide) {
  return (id == CAMPAIGN && IsIn(SceneName::BaseCampScene)) ||
         (guide == TUT_QUEST_GUILD && IsIn(SceneName::GuildScene));
}

// The home scene goes on with the guide when the player arrives there. Who is there already gets
// none: it would wait unfinished and keep other features closed.
void StartGuide(GoToFunction id, int guide) {
  if (IsAlreadyThere(id, guide)) {
    Toast::Tell("MSG_ALREADY_ON_THIS_MAP");
    return;
  }
  // Set before either branch below: LoadCurrentTutorial takes no argument, so the guide has to be
  // in place by then, and a teleport leaves this scene altogether.
  TutorialManager::Instance().SetCurrentTutorial(guide);
  // The id stays behind in shared state for what opens at the end of the way. CAMPAIGN_SWEEP_CARD
  // leaves the former value standing.
  if (id != CAMPAIGN_SWEEP_CARD) StaticData::m_DropPositionTypePopup = id;
  if (RunsHere(id))
    BridgeEvent::LoadCurrentTutorial();
  else
    Game::Instance().session->TeleportHome();
}

// SHOP_ENERGY asks for the row of NPC_HOME_MARKET_1 with id 1, while SHOP_GUILD has id 0 and takes
// the first row of GUILD_SHOP. When the database has no such row, nothing opens and the player is
// told nothing.
void OpenMarket(const Market& market) {
  const auto database = DbManager::GetInstance();
  const int mode = static_cast<int>(market.mode);
  Ptr<MarketTypeData> row;
  if (market.id > 0)
    row = database->GetMarketTypeData(mode, market.id);
  else if (const auto rows = database->GetListMarketTypeDataByNpc(mode); !rows.empty())
    row = rows[0];
  if (row) Screens::PopupMarketBase(row);
}

// The id must be stored before the call, since the route takes no arguments and the screen can
// learn the id only from the shared state.
void OpenScreen(GoToFunction id, const ScreenWay& screen) {
  if (screen.opensAtId) StaticData::m_DropPositionTypePopup = id;
  (*screen.way)();
}

void OpenWelfare(WelfareEventType tab) { Screens::PopupWelfare(tab); }

// In the clan's yard the ways to its doors begin there.
GoToFunction WithinYard(GoToFunction id) {
  // Elsewhere both clan ids stay as they are, and Go finds the guild's guide for them. Within the
  // yard that guide would end in the toast about being there already, so CLAN_NPC_INFO turns into
  // CLAN_HALL_GOTO, which has a guide in kGuidesHere.
  if (!IsIn(SceneName::GuildScene)) return id;
  return id == CLAN_NPC_INFO ? CLAN_HALL_GOTO : id == CLAN_NPC_SKILL ? CLAN_SKILL_GOTO : id;
}

// The first table that holds the id ends the search. No id is listed twice, neither in two tables
// nor in a table and the switch, so a new id should go into one place only. An id found nowhere
// does nothing, though GoTo has closed the popups by then.
void Go(GoToFunction id) {
  id = WithinYard(id);
  if (const int* guide = Find(kGuides, id)) return StartGuide(id, *guide);
  if (const ScreenWay* screen = Find(kScreens, id)) return OpenScreen(id, *screen);
  if (const auto* tab = Find(kWelfareTabs, id)) return OpenWelfare(*tab);
  if (const Market* market = Find(kMarkets, id)) return OpenMarket(*market);
  // These guides start in place, with no teleport and no check of which scene it is. Without a
  // current scene the guide remains set but is not started here.
  if (const int* guide = Find(kGuidesHere, id)) {
    TutorialManager::Instance().SetCurrentTutorial(*guide);
    if (Game::Instance().m_CurrentScene) BridgeEvent::LoadCurrentTutorial();
    return;
  }
  switch (id) {
    case POPUP_RANK:
      return Utils::AskForRanking(RankingKeyMap::HOME);
    case DAILY_EVENT:
      Screens::PopupEventPanel(PanelEventType::NONE);
      return;
    case EVENT_FIRST_PURCHASE:
      return Game::Instance().session->GetEventFirstPurchaseStatus();
    // The guide depends on the bag, which is why this id has no entry in kGuides: with 3 cards the
    // player is led to use one, with 0 to the campaign.
    case CAMPAIGN_SWEEP_CARD: {
      const auto cards = PlayerInventory::Instance().GetNumberItemConsum(
          static_cast<int>(ItemKey::CAMPAIGN_SMART_CARD));
      return StartGuide(id, cards > 0 ? TUT_QUEST_CAMP_USE_SWEEP_CARD : TUT_QUEST_CAMPAIGN);
    }
    default:
      return;
  }
}

}  // namespace

// All checks come before the first change, so a refused way leaves the open popups alone. A locked
// feature is answered with a toast; the other refusals are silent.
void Utils::GoTo(GoToFunction id) {
  const int number = static_cast<int>(id);
  const auto database = DbManager::GetInstance();
  // IsFeatureLocked reads the user's level without a check of its own, so this has to stand before
  // it.
  if (!GameContext::Instance().mUser || !StaticData::m_CurMainQuest) return;
  // A number without a feature row counts as unlocked and goes on to the next check.
  if (const auto feature = database->GetFeatureById(number); feature && IsFeatureLocked(*feature))
    return RequireToUnlockToast(*feature);
  const auto way = database->GetGoToConfigById(number);
  if (!way || !way->isDoGoto) return;
  // Closing must come before the way opens, or the new popup would be closed along with the old
  // ones.
  CloseAllPopupActive();
  Go(id);
}

// The first number of require is the kind and the second the bound, which itself is enough: with a
// bound of 10, level 9 is locked and level 10 is not. Neither position is checked, so require must
// hold both for the two kinds below.
bool Utils::IsFeatureLocked(const FeatureUnlockInfo& feature) {
  switch (TypeUnlockFeature{feature.require[0]}) {
    case TypeUnlockFeature::PLAYER_LEVEL:
      return GameContext::Instance().mUser->level < feature.require[1];
    case TypeUnlockFeature::QUEST_ID: {
      // Without a main quest -1 is compared, so any bound from 0 up keeps the feature locked.
      const auto& quest = StaticData::m_CurMainQuest;
      return (quest ? quest->m_Id : -1) < feature.require[1];
    }
    default:
      return false;
  }
}

// Does nothing while toastRequireUnlockFunc holds a toast, so repeated taps do not pile them up.
void Utils::RequireToUnlockToast(const FeatureUnlockInfo& feature) {
  if (toastRequireUnlockFunc) return;
  std::string text;
  const TypeUnlockFeature kind{feature.require[0]};
  if (kind == TypeUnlockFeature::PLAYER_LEVEL)
    text = Label("MSG_NEED_TO_REACH_LEVEL_TO_UNLOCK_FUNC") + " ";
  if (kind == TypeUnlockFeature::QUEST_ID)
    text = Label("MSG_NEED_TO_REACH_QUEST_TO_UNLOCK_FUNC") + " ";
  text += feature.name;
  // Only one value is passed to Format, so a text with places for more is logged. The toast is
  // shown all the same.
  if (NamesMoreThan(text, 1)) Log::Info("a value is missing for " + text);
  toastRequireUnlockFunc = Toast::ShowUp(Format(text, feature.require[1]));
}

// The block and the flag are set before the request leaves, so both are in place whenever the
// answer arrives.
void Utils::AskForRanking(RankingKeyMap map) {
  PopupBlock::ShowUp(2);
  StaticData::m_IsCallPopupRank = true;
  Game::Instance().session->RankingInfo(map);
}

// Those that close at once leave the list, and what opens meanwhile closes, too.
void Utils::CloseAllPopupActive() {
  // This is the live list and no copy. ClosePopup may shorten it during the loop, so the size is
  // read anew at every step.
  const auto& open = Game::Instance().popupActive;
  for (int i = 0; i < Size(open);) {
    const Ref<BasePopup> popup = open[i];
    if (popup && !popup->IsCover()) popup->ClosePopup();
    // The index moves on only if the same entry is still there. With A and B open and A leaving at
    // once, B slides to place 0 and is looked at next. A cover, a null entry or a popup that
    // closes later keeps its place and is stepped over.
    if (i < Size(open) && open[i] == popup) ++i;
  }
}
