/*
 * Runs the weapon piece tab, where SetData hands the status to the base class and ShowButtons
 * shows either the ad button or the time left until the next ad draw.
 */
#include "heroes/summon/PanelSummonSpecial.h"

#include "boot/AdUnitConfig.h"
#include "heroes/summon/PopupSummonInfo.h"
#include "shell/TextCountdown.h"

PanelSummonSpecial::PanelSummonSpecial()
    : SummonPanel({PopupSummonInfo::PIECE, AdType::Interstitial, IAction::GACHA_SUM_PIECE,
                   IAction::GACHA_SUM_PIECE_ADS, IAction::GACHA_REWARD_PIECE,
                   &Requests::SummonGachaPieceAds, &Requests::GetBonusGachaPiece}) {}

void PanelSummonSpecial::SetData(const List<std::int64_t>& status, std::int64_t secondsToAd) {
  Fill(status, 0, secondsToAd);
}

void PanelSummonSpecial::ShowButtons() {
  const auto seconds = SecondsToAd();
  // Zero seconds already counts as ready, so exactly one of button and countdown shows.
  m_ButtonFreeAds->SetActive(seconds <= 0);
  m_TextCountdown->SetActive(seconds > 0);
  m_TextCountdown->SetCountdownTime(seconds);
  // At zero the two are swapped here without asking for a new status. WhileAlive is needed because
  // the callback touches members and the panel may be gone by then.
  m_TextCountdown->SetCountDownToZeroCallback(WhileAlive(this, [this] {
    m_ButtonFreeAds->SetActive(true);
    m_TextCountdown->SetActive(false);
  }));
}

DESCRIBE_CLASS(PanelSummonSpecial)
