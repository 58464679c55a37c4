/*
 * Shows a monthly pass as a page with progress, price and a list of levels, each with its own
 * rewards. The owner gives the page its data and two callbacks: one for the purchase, one for
 * receiving, which the page passes on to its cells. DESCRIBED_CLASS lists fields and click
 * handlers by name, so a renamed member has to be changed there as well.
 */
#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class GameItem;
class GameItemImage;
class TextCountdown;
struct PbCellPanelEventMonth;
struct PbEventBuyMonth;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Event {

// A level of the pass: a reward for everybody, and two for who has bought it.
class CellEventPackMonth : public Component {
 public:
  void SetData(const Ptr<PbCellPanelEventMonth>& level);
  void SetClickCbReceive(std::function<void(int)> callback) {
    m_ActCbReceive = std::move(callback);
  }
  void OnClickReceive();

  DESCRIBED_CLASS(CellEventPackMonth, Component, m_TextLevel, m_ItemNormal, m_LstItemVip,
                  m_GoButtonReceive, m_GoButtonReceiveVip, OnClickReceive)

 private:
  Ref<Text> m_TextLevel;
  List<Ref<GameItem>> m_ItemNormal, m_LstItemVip;
  Ref<GameObject> m_GoButtonReceive, m_GoButtonReceiveVip;
  // Kept so that a click knows its level. It is empty until SetData, which must therefore come
  // before any click.
  Ptr<PbCellPanelEventMonth> m_CellDataMain;
  std::function<void(int)> m_ActCbReceive;
};

// The page of a monthly pass.
class PanelEventPackMonth : public Component {
 public:
  void OnCreate() override;
  void SetData(const PbEventBuyMonth& page);
  // Gets the level.
  void SetClickCbReceive(std::function<void(int)> callback) {
    m_ActCbReceive = std::move(callback);
  }
  void SetClickBuyVipCb(std::function<void()> callback) { m_CbBuyVip = std::move(callback); }
  void OnClickHelp();
  void OnClickGoto();
  void OnClickBuyVip() { CallCopy(m_CbBuyVip); }

  DESCRIBED_CLASS(PanelEventPackMonth, Component, m_TextName, m_TextLevel, m_TextPoint,
                  m_SliderLevel, m_PriceVip, m_GoHelp, m_GoButtonAdd, m_GoButtonBuy,
                  m_TextCountdown, m_VerPool, OnClickHelp, OnClickGoto, OnClickBuyVip)

 private:
  Ref<Text> m_TextName, m_TextLevel, m_TextPoint;
  Ref<Slider> m_SliderLevel;
  Ref<GameItemImage> m_PriceVip;
  Ref<GameObject> m_GoHelp, m_GoButtonAdd, m_GoButtonBuy;
  Ref<TextCountdown> m_TextCountdown;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
  // An empty key hides the help button.
  std::string helpKey_;
  GoToFunction way_ = GoToFunction::NONE;  // to more points
  std::function<void(int)> m_ActCbReceive;
  // Takes no argument, as the pass is bought as a whole and not by level.
  std::function<void()> m_CbBuyVip;
};

}  // namespace Kaivern::Event
