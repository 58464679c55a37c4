/*
 * Declares the panel on which mini tickets are filled in and their winnings revealed, with one
 * cell type for a ticket being edited, one for a ticket with its result and one for a single
 * number. The owning popup hands over the reload callback first and then calls SetData with the
 * ticket count. Server answers come in through ProcessKEvent, and the reveal is a routine,
 * separate from the handler.
 */
#pragma once
#include "shell/MonoEventHandler.h"
#include "shop/market/PopupLotteryRandomNormalAndSpecial.h"
#include "ui/motion/SliderRunner.h"

class GameItem;
// Forward declarations are enough even for Reveal, which takes its message by value, because only
// the definition and the calls need the full type.
struct PbListMiniLotte;
struct PbMiniLotte;

namespace Kaivern::Lottery {

// A mini ticket being filled in: the first of its five numbers count.
class CellMiniTicketInfor : public Component {
 public:
  void OnStart() override;
  void OnClickRandomNumber();
  void ShowItemNumberByType(int count);
  List<std::int32_t> GetListNumber() const;

  DESCRIBED_CLASS(CellMiniTicketInfor, Component, listItemNumberTicket, OnClickRandomNumber)

 private:
  void SetNumbers(const List<int>& numbers);

  // The same input type serves the normal lottery for single digits. Here a box holds a whole
  // number, and its upper limit is the m_Most set on that box.
  List<Ref<ItemNumberTicketInput>> listItemNumberTicket;
  std::int32_t m_CurrTypeSelect = 1;
};

// A number that was drawn or chosen.
class ItemNumberTicket : public Component {
 public:
  void SetNumber(int number) { textNumber->SetText(Decimal(number)); }
  void ShowHit(bool isHit);

  DESCRIBED_CLASS(ItemNumberTicket, Component, textNumber, imgItem)

 private:
  Ref<Text> textNumber;
  Ref<Image> imgItem;
};

// What a mini ticket has won.
class CellMiniTicketInforResult : public Component {
 public:
  void SetData(const PbMiniLotte& ticket, const List<std::int32_t>& luckyNumbers);

  DESCRIBED_CLASS(CellMiniTicketInforResult, Component, listItemNumber, listItemBonus, textType,
                  textPrize, goWon, goNotWon, goBoxReward, goBoxPrize)

 private:
  List<Ref<ItemNumberTicket>> listItemNumber;
  List<Ref<GameItem>> listItemBonus;
  Ref<Text> textType, textPrize;
  Ref<GameObject> goWon, goNotWon, goBoxReward, goBoxPrize;
};

// Fills in mini tickets, and reveals what they win at once.
class PanelLotteryMiniTicket : public MonoEventHandler {
 public:
  void SetData(int count);
  void SetActionCbReloadBonus(std::function<void()> callback) {
    // Replaces an earlier callback. It may be empty, since a std::function also accepts nullptr.
    m_CbReloadBonus = std::move(callback);
  }
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnPhysics() override;

  void OnClickSetType(int type);  // how many numbers a ticket has
  void OnClickShowPanelSelectType() {
    // The object's own active state decides, so no separate flag has to be kept in step with it.
    goPanelSelectType->SetActive(!goPanelSelectType->IsActive());
  }
  void OnClickUse();

  DESCRIBED_CLASS(PanelLotteryMiniTicket, MonoEventHandler, slider1, slider2, lstImgTabType,
                  textType, listItemNumTicketResult, goButtonUse, goPanelResult, goPanelSelectType,
                  tfContainer, prefabTicket, prefabResult, OnClickSetType,
                  OnClickShowPanelSelectType, OnClickUse)

 private:
  // Takes the result by value because a routine can go on after its caller has returned, when a
  // reference to a parsed message would dangle.
  Routine Reveal(PbListMiniLotte result);

  Ref<Slider> slider1, slider2;  // curtains before the numbers drawn
  Ptr<SliderRunner> runner1_, runner2_;
  List<Ref<Image>> lstImgTabType;
  Ref<Text> textType;
  List<Ref<ItemNumberTicket>> listItemNumTicketResult;
  Ref<GameObject> goButtonUse, goPanelResult, goPanelSelectType, tfContainer;
  Ref<CellMiniTicketInfor> prefabTicket;
  Ref<CellMiniTicketInforResult> prefabResult;
  List<Ref<CellMiniTicketInfor>> lstCell;
  bool m_IsHasResult = false;
  std::function<void()> m_CbReloadBonus;
};

}  // namespace Kaivern::Lottery
