#pragma once
#include "heroes/summon/SummonPanel.h"

class TextCountdown;

// Weapon pieces, for a stone of their own; now and then for an ad.
class PanelSummonSpecial : public SummonPanel {
 public:
  PanelSummonSpecial();
  void SetData(const List<std::int64_t>& status, std::int64_t secondsToAd);
  void ButtonSummonSpecial(int number) { Draw({number, SummonDraw::PIECE, number}); }
  void ButtonSummonAds() { DrawForAd(); }

  DESCRIBED_CLASS(PanelSummonSpecial, SummonPanel, m_ButtonFreeAds, m_TextCountdown,
                  ButtonSummonSpecial, ButtonSummonAds)

 protected:
  void ShowButtons() override;

 private:
  Ref<Button> m_ButtonFreeAds;
  Ref<TextCountdown> m_TextCountdown;
};
