/*
 * Gives an NPC his buttons when the player arrives, and refreshes what he shows when an event
 * concerns him. Arrival picks the buttons by the kind of NPC and may finish a step of a tutorial.
 * The offer of a clan and the state of the farm hand can change while the player stands there, so
 * events run the same methods again that arrival or creation ran before.
 */
#include "world/home/NPCController.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "model/PlayerInventory.h"
#include "model/TutorialAction.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/UIController.h"

namespace {

using enum TutorialAction::Id;

constexpr int kFarmServicePack = static_cast<int>(IAPTypeID::FARM_SERVICE);

}  // namespace

void NPCController::OnCreate() {
  Place::OnCreate();
  if (m_NpcType == NpcType::FARM_SERVICE) ShowHire();
}

// The player may hire him, or enter a clan, while he stands there.
void NPCController::ProcessKEvent(int service, const Bytes* data) {
  Place::ProcessKEvent(service, data);
  if (service == IAction::EVENT_LIST_PACK && m_NpcType == NpcType::FARM_SERVICE) ShowHire();
  const auto& bar = GameContext::Instance().uIController;
  // The bar may be missing or may belong to another place by now. Without these checks, news of
  // the clan would replace whatever buttons stand there.
  if (service == IAction::CLAN_INFO && m_NpcType == NpcType::CLAN_NPC_ACTION && bar &&
      bar->GetModeButton() == ModeBotButton::NPC_CLAN_CREATE)
    OfferClan();
}

void NPCController::ShowHire() {
  // No pack means that he isn't hired: the label then invites the player to hire him, and the
  // countdown gets 0.
  const auto pack = PlayerInventory::Instance().GetItemIAPById(kFarmServicePack);
  m_TextName->SetText(Label(pack ? "MSG_HARD_WORKING" : "MSG_HIRE_ME"));
  m_TextTimeRemain->SetCountDownToZeroCallback([this] { m_TextTimeRemain->SetText(""); });
  // The pack holds the moment of expiry, but the countdown wants the seconds left: expiry 1000 at
  // time 940 gives 60.
  m_TextTimeRemain->SetCountdownTime(
      pack ? pack->m_TimeExpire - TimeUtils::CurrentTimeSeconds() : 0, "",
      Label("LBL_TIME_REMAIN") + ": ");
}

void NPCController::Arrive() {
  switch (m_NpcType) {
    case NpcType::CLAN_NPC_ACTION:
      return OfferClan();
    case NpcType::SMITHY_WEAPON:
      TakeBar(ModeBotButton::NPC_SMITHY_WEAPON, {{0, std::cref(Screens::PopupWeaponPractice)},
                                                 {1, std::cref(Screens::PopupWeaponUpgrade)},
                                                 {2, std::cref(Screens::PopupWeaponCompose)}});
      // The second step is tried where the first was not finished, so one visit finishes at most
      // one of them.
      if (!FinishStep(ACT_MOVE_HOME_TO_SMITHY_WEAPON)) FinishStep(ACT_CREATE_WEAPON_MOVE_TO_TARGET);
      return;
    case NpcType::SMITHY_EQUIPMENT:
      TakeBar(ModeBotButton::NPC_SMITHY_EQUIPMENT, {{0, std::cref(Screens::PopupUpgradeEquipment)},
                                                    {1, std::cref(Screens::PopupCreateEquipment)},
                                                    {2, std::cref(Screens::PopupDecayEquipment)}});
      if (!FinishStep(ACT_MOVE_HOME_TO_SMIHTY)) FinishStep(ACT_MOVE_HOME_TO_SMITHY_EQUIP);
      return;
    case NpcType::FARM_SERVICE:
      TakeBar(ModeBotButton::NPC_FARM_SHOP);  // nothing to press while the player stands there
      return;
  }
}

// A locked clan shows no buttons, but the player has found its elder.
void NPCController::OfferClan() {
  // The slots differ by state: 1, 3 and 4 for a member, 0 and 2 for a player without a clan.
  constexpr auto kMode = ModeBotButton::NPC_CLAN_CREATE;
  const auto feature =
      DbManager::GetInstance()->GetFeatureById(static_cast<int>(GoToFunction::GUILD));
  // A feature that the tables don't know counts as locked. It must be tested first, because the
  // lock is read from it.
  if (!feature || Utils::IsFeatureLocked(*feature))
    TakeBar(kMode);
  else if (GameContext::Instance().mClan)
    TakeBar(kMode, {{1, [] { Utils::AskForRanking(RankingKeyMap::CLAN); }},
                    {3, std::cref(Screens::PopupClanQuest)},
                    {4, std::cref(Screens::PopupClanDynamic)}});
  else
    TakeBar(kMode, {{0, std::cref(Screens::PopupCreateClan)},
                    {2, std::cref(Screens::PopupSearchListClan)}});
  if (feature) FinishStep(ACT_MOVE_GUILD_TO_NPC);
}

void NPCController::OnClickBody() {
  if (m_NpcType == NpcType::FARM_SERVICE) Screens::PopupFarmServiceAction();
}
void NPCController::ButtonClickFarmServiceAfterBought() { Screens::PopupFarmServiceAction(); }

void NpcChatObject::On(std::string_view message) {
  SetActive(true);
  chat->SetText(message);
}

DESCRIBE_CLASS(NPCController)
DESCRIBE_CLASS(NpcChatObject)
