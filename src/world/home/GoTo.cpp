/*
 * Lets the places of the scene act when the player arrives. Arrive looks the feature up in the
 * config: a locked one only gives a notice, the shop and the lottery put buttons into the bar, and
 * others open their screen through kHalls. Places without a feature entry go to ArriveAtOpenPlace,
 * where the clan places depend on having a clan. Tutorial steps that lead to a place are finished
 * on the way. Apart from that, houses change their opacity on contact with the player, and scripts
 * can ask FrontOf where to stand.
 */
#include "world/home/GoTo.h"

#include "base/Constants.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "boot/ScriptBindings.h"
#include "config/DbManager.h"
#include "engine/Lua.h"
#include "engine/Skeleton.h"
#include "model/TutorialManager.h"
#include "net/HttpSender.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/UIController.h"
#include "ui/popups/Toast.h"
#include "world/TeleportController.h"
#include "world/home/FeatureButton.h"
#include "world/home/MarketBar.h"
#include "world/home/NPCController.h"

namespace {

using enum GoToFunction;
using enum TutorialAction::Id;

// What opens behind a door.
struct Hall {
  // Tells whether the screen is open, which the opener beside it cannot do.
  const AnyRoute* screen;
  std::function<Ref<BasePopup>()> open;
};

// Holds a reference and no copy: the route must outlive the Hall.
Hall HallOf(const Route<>& screen) { return {&screen, std::cref(screen)}; }
Hall HallOfGod(int map) {
  return {
      &Screens::PopupWorldBossInfo, [map] {
        // Looked up when the door opens. kHalls is built during static initialisation, too early
        // to rely on the config tables.
        return Screens::PopupWorldBossInfo(DbManager::GetInstance()->mapInfo.dicMapBoss.Find(map));
      }};
}

const std::map<GoToFunction, Hall> kHalls = {
    {CAMPAIGN, HallOf(Screens::PopupWorldCampaign)},
    {SUMMON, HallOf(Screens::PopupSummon)},
    {LUCKY_SPIN, HallOf(Screens::PopupLuckySpin)},
    {TOWER, HallOf(Screens::PopupTower)},
    {PET_HUNT, HallOf(Screens::PopupPetHunt)},
    {ARENA, {&Screens::PopupWorldArena, [] { return Screens::PopupWorldArena(true); }}},
    {BOSS_THUY, HallOfGod(10)},
    {BOSS_THO, HallOfGod(12)},
    {BOSS_HOA, HallOfGod(11)},
    {BOSS_KIM, HallOfGod(9)}};

// On its step, unless the scene names another place.
Vector2 FrontOfHouse(const GameObject& house) {
  constexpr Vector2 kStep{0, 0.2f};
  const auto* front = FindObject(house.Name() + "_front");
  // Without such an object the place is 0.2 below the house: a house at (3, 5) gives (3, 4.8).
  return front ? front->Position() : house.Position() - kStep;
}

// Where to stand before the person, or else before the house, whose picture is there. A pad is gone
// to itself.
std::optional<Vector2> FrontOf(Vector2 place) {
  constexpr float kFingertip = 0.15f;
  constexpr Vector2 kTalk{0, 0.5f};
  std::optional<Vector2> front;
  // A person or a pad ends the search at once, whichever is hit first. A house is only remembered,
  // because one of them may still follow; a pad then discards it. Of several houses the last one
  // counts, and if nothing is hit there is no place to give.
  for (GameObject* object : Physics::OverlapCircle(place, kFingertip, "")) {
    if (object->Layer() == "Person" || object->GetComponent<NPCController>())
      return object->Position() - kTalk;
    if (object->GetComponent<TeleportController>()) return std::nullopt;
    if (const auto* house = object->GetComponentInParents<HouseController>())
      front = FrontOfHouse(house->gameObject());
  }
  return front;
}

void SendToElder() { Toast::Tell("MSG_GOTO_MANAGE_CLAN"); }

}  // namespace

void GoTo::OnCreate() {
  Place::OnCreate();
  Ref(m_Sign->GetComponent<Image>())->SetSprite(FeatureButton::SignOf(m_GoTo));
}

bool GoTo::IsPopupShowing(GoToFunction place) {
  // A place without a hall counts as not showing.
  const auto hall = kHalls.find(place);
  return hall != kHalls.end() && hall->second.screen->IsOpen();
}
Ref<BasePopup> GoTo::OpenHall(GoToFunction place) {
  const auto hall = kHalls.find(place);
  // Null for a place that has no hall; Arrive then remembers no popup.
  return hall == kHalls.end() ? nullptr : hall->second.open();
}

void GoTo::Arrive() {
  // Touching the place again must not open a second popup over the first. One that is already
  // closing no longer stands in the way.
  if (m_CurPopupOpenByCollider && !m_CurPopupOpenByCollider->IsClosing()) return;
  const auto feature = DbManager::GetInstance()->GetFeatureById(static_cast<int>(m_GoTo));
  // Without an entry there is no lock to check.
  if (!feature) return ArriveAtOpenPlace();
  if (Utils::IsFeatureLocked(*feature)) return Utils::RequireToUnlockToast(*feature);
  if (m_GoTo == SHOP) {
    ShowMarketButtons(TakeBar(ModeBotButton::NPC_HOME_MARKET_1));
    if (FinishStep(ACT_MOVE_HOME_TO_SHOP)) StaticData::m_DropPositionTypePopup = NONE;
  } else if (m_GoTo == LOTTERY) {
    ShowLotteryButtons(TakeBar(ModeBotButton::LOTTERY_HOME));
    if (FinishStep(ACT_MOVE_HOME_TO_LOTTERY)) StaticData::m_DropPositionTypePopup = NONE;
  } else if (!IsPopupShowing(m_GoTo)) {
    // Skipped when the screen is already open, even if it was opened by other means, which
    // m_CurPopupOpenByCollider does not know about.
    m_CurPopupOpenByCollider = OpenHall(m_GoTo);
  }
  // The screen that would do it opens only for who has no team.
  if (m_GoTo == ARENA &&
      TutorialManager::Instance().GetCurrentTutorialKey() == TutorialManager::TUT_QUEST_ARENA)
    FinishStep(ACT_MOVE_HOME_TO_ARENA);
}

void GoTo::ArriveAtOpenPlace() {
  const bool hasClan = GameContext::Instance().mClan != nullptr;
  switch (m_GoTo) {
    case BULLETIN_INFO:
      m_HttpSender->RequestGameBulletinInfo();
      FinishStep(ACT_MOVE_HOME_TO_BULLETIN);  // there may be no news to open
      return;
    case CLAN_NPC_INFO:
      if (hasClan)
        TakeBarForClan();
      else
        SendToElder();
      // Finished with or without a clan, so that a player who is only sent to the elder does not
      // get stuck in the step.
      FinishStep(ACT_MOVE_GUILD_TO_HALL);
      return;
    case CLAN_NPC_SKILL:
      if (!hasClan) {
        SendToElder();
        // No screen opens without a clan, so the step has to end here. With a clan it is left
        // running when the skill screen opens.
        FinishStep(ACT_MOVE_GUILD_TO_SKILL);
        return;
      }
      GameContext::Instance().uIController->ActiveBasic();
      m_CurPopupOpenByCollider = Screens::PopupClanSkill();
      return;
    default:
      return;
  }
}

void GoTo::TakeBarForClan() {
  TakeBar(ModeBotButton::NPC_CLAN_INFO,
          {{0,
            [] {
              const auto shops = DbManager::GetInstance()->GetListMarketTypeDataByNpc(
                  static_cast<int>(ModeBotButton::GUILD_SHOP));
              // The shops are fetched at the press and the first one is opened, so the tables must
              // hold at least one for this person.
              Screens::PopupMarketBase(shops[0]);
            }},
           {1, std::cref(Screens::PopupClanHall)},
           {2, std::cref(Screens::PopupClanMember)}});
}

void GoTo::OnClickToFunction() {
  // The callback takes a copy of the place and not this object, so it does not depend on the
  // object still being there.
  Utils::ButtonPlayBounds(m_Sign.Get(), [place = m_GoTo] {
    // During a lesson the sign bounces but leads nowhere.
    if (!TutorialManager::Instance().IsLesson()) Utils::GoTo(place);
  });
}

void HouseController::Show(const Contact& contact, float alpha) {
  if (contact.other->Tag() != Constants::PLAYER) return;
  // The house gets the default colour with the new alpha, while each skeleton part keeps its own
  // colour and changes only in alpha.
  house->SetColor(Color().WithAlpha(alpha));
  for (auto* part : gameObject().GetComponentsInChildren<SkeletonRenderer>())
    part->SetColor(part->color.WithAlpha(alpha));
}

DESCRIBE_CLASS(GoTo)
DESCRIBE_CLASS(HouseController)

const bool areHousesKnown =
    ZURAZevo::AddBindings([](Lua& lua) { lua.BindFunction<&FrontOf>("PathFinding", "FrontOf"); });
