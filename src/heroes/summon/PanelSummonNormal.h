/*
 * Declares the stone tab of the altar on top of SummonPanel, which supplies the drawing itself.
 * SetData has to come before a gem button is used, since the click methods take the price it has
 * stored.
 */
#pragma once
#include "heroes/summon/SummonPanel.h"

class TextCountdown;

// Upgrade stones, for gems or summon stones; now and then one for an ad.
class PanelSummonNormal : public SummonPanel {
 public:
  PanelSummonNormal();
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetData(const List<std::int64_t>& status, std::int64_t secondsToFree);
  void ButtonSummon1Click(int type);  // a SummonDraw::Type
  void ButtonSummon10Click(int type);
  void ButtonSummonFreeClick() { DrawForAd(); }
  Ref<Button> GetButtonSummonX10() const;  // the one that shows

  DESCRIBED_CLASS(PanelSummonNormal, SummonPanel, m_GoButtonX1Gem, m_GoButtonX10Gem,
                  m_GoButtonX1Item, m_GoButtonX10Item, goButtonNotiFree, m_TextCountdownX1Item,
                  m_TextCountdownX1Gem, m_TextNumBt1Gem, m_TextNumBt10Gem, ButtonSummon1Click,
                  ButtonSummon10Click, ButtonSummonFreeClick)

 protected:
  // Has to run again when the stones held or the wait for the free draw change.
  void ShowButtons() override;

 private:
  void ShowCountdown(TextCountdown& text);

  // Of the gem and the item button for one count, at most one shows at a time.
  Ref<Button> m_GoButtonX1Gem, m_GoButtonX10Gem, m_GoButtonX1Item, m_GoButtonX10Item,
      goButtonNotiFree;
  Ref<TextCountdown> m_TextCountdownX1Item, m_TextCountdownX1Gem;
  Ref<Text> m_TextNumBt1Gem, m_TextNumBt10Gem;
  // Both are -1 until the first status has come.
  std::int64_t m_Price1Gem = -1, m_Price10Gem = -1;
};
