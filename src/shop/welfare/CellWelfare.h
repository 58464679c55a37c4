#pragma once
#include "engine/Controls.h"
#include "shop/welfare/PanelWelfare.h"

class GameItem;
class GameItemImage;

namespace Kaivern::Welfare {

// An offer or a reward: its name, what it gives, its price, and the one button that its status
// calls for. What a template lacks is not shown.
class CellWelfare : public Component {
 public:
  virtual void SetData(const Ptr<WelfareEventChildCellEvent>& cell);
  virtual void OnClickBuy() { Press(m_GoInProgress, WelfareAction::BUY); }
  virtual void OnClickCollect() { Press(m_GoButtonCollect, WelfareAction::COLLECT); }

  ActCb m_ActCb;  // the panel's

  DESCRIBED_CLASS(CellWelfare, Component, m_TextName, m_TextLimit, m_TfBonus, m_BonusScale, m_Price,
                  m_GoEff, m_GoInProgress, m_GoButtonCollect, m_GoButtonCollected, OnClickBuy,
                  OnClickCollect)

 protected:
  virtual std::string Title() const { return m_MainData->m_CellName; }
  std::string Taken() const;  // 1/3
  void Report(WelfareAction action) { CallCopy(m_ActCb, action, m_MainData->m_CellId); }
  void Press(const Ref<GameObject>& button, WelfareAction action);  // the same behind a bounce

  Ptr<WelfareEventChildCellEvent> m_MainData;
  Ref<GameObject> m_GoInProgress;  // mostly a button, too
  Ref<GameObject> m_GoButtonCollect, m_GoButtonCollected;

 private:
  Ref<Text> m_TextName, m_TextLimit;
  Ref<GameObject> m_TfBonus, m_GoEff;
  float m_BonusScale = 1;
  Ref<GameItemImage> m_Price;
};

}  // namespace Kaivern::Welfare
