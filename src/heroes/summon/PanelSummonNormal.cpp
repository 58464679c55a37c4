/*
 * Runs the stone tab of the summon popup. SetData takes the gem prices from the status and passes
 * the rest to Fill of the base class; ShowButtons then decides by the stones held and the wait for
 * the free draw which buttons can be seen. A click stores the draw with its price in last_ and
 * hands it to Draw.
 */
#include "heroes/summon/PanelSummonNormal.h"

#include "boot/AdUnitConfig.h"
#include "heroes/summon/PopupSummonInfo.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "shell/TextCountdown.h"
#include "ui/NotifyManager.h"

PanelSummonNormal::PanelSummonNormal()
    : SummonPanel({PopupSummonInfo::STONE, AdType::Rewarded, IAction::GACHA_SUM_STONE,
                   IAction::GACHA_SUM_STONE_ADS, IAction::GACHA_REWARD_STONE,
                   &Requests::SummonGachaStoneAds, &Requests::GetBonusGachaStone}) {}

void PanelSummonNormal::ProcessKEvent(int service, const Bytes* data) {
  SummonPanel::ProcessKEvent(service, data);
  // Either kind of draw clears the notice of a free summon, even when the draw was paid for.
  if (service == IAction::GACHA_SUM_STONE || service == IAction::GACHA_SUM_STONE_ADS)
    NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_SUMMON_FREE);
}

void PanelSummonNormal::SetData(const List<std::int64_t>& status, std::int64_t secondsToFree) {
  m_Price1Gem = status[1];
  m_Price10Gem = status[2];
  m_TextNumBt1Gem->SetText(Decimal(m_Price1Gem));
  m_TextNumBt10Gem->SetText(Decimal(m_Price10Gem));
  Fill(status, 4, secondsToFree);
}

// While a free draw is ready, both paid single buttons are hidden; the tenfold pair goes by the
// stones alone. With 9 stones and no free draw, the single button takes a stone and the tenfold
// one takes gems.
void PanelSummonNormal::ShowButtons() {
  const auto held = PlayerInventory::Instance().GetNumberItemConsum(SummonDraw::KEY_SUMMON_ITEM);
  const bool isFree = SecondsToAd() <= 0;
  // In a lesson the free button stays hidden even when the draw is ready, which leaves only a
  // tenfold button to press.
  goButtonNotiFree->SetActive(isFree && !TutorialManager::Instance().IsLesson());
  m_GoButtonX1Item->SetActive(!isFree && held > 0);
  m_GoButtonX1Gem->SetActive(!isFree && held <= 0);
  m_GoButtonX10Item->SetActive(held >= 10);
  m_GoButtonX10Gem->SetActive(held < 10);
  ShowCountdown(*m_TextCountdownX1Item);
  ShowCountdown(*m_TextCountdownX1Gem);
}

void PanelSummonNormal::ShowCountdown(TextCountdown& text) {
  text.SetCountdownTime(SecondsToAd());
  // Holds the session and not the panel, so it needs no living panel when the time is up; it just
  // asks for a new status.
  text.SetCountDownToZeroCallback([session = m_DataSender] { session->GetStatuGacha(); });
}

void PanelSummonNormal::ButtonSummon1Click(int type) {
  // Gem prices come from the status, while paying with summon stones costs one for each draw.
  last_ = {1, type, type == SummonDraw::STONE_FOR_GEM ? m_Price1Gem : 1};
  Draw(last_);
}

void PanelSummonNormal::ButtonSummon10Click(int type) {
  last_ = {10, type, type == SummonDraw::STONE_FOR_GEM ? m_Price10Gem : 10};
  Draw(last_);
}

// Relies on ShowButtons, which shows exactly one of the two.
Ref<Button> PanelSummonNormal::GetButtonSummonX10() const {
  return m_GoButtonX10Item->IsActive() ? m_GoButtonX10Item : m_GoButtonX10Gem;
}

DESCRIBE_CLASS(PanelSummonNormal)
