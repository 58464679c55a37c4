#pragma once
#include "shell/BasePopup.h"

namespace Kaivern::Lottery {

enum class LotteryMode : std::int32_t {
  LOTTERY_MINI = 0,
  LOTTREY_NORMAL = 7,
  LOTTERY_SPECIAL = 9,
  NONE = 999
};

// One digit of a ticket's number, or a number of a mini ticket.
class ItemNumberTicketInput : public Component {
 public:
  void OnCreate() override;
  void OnChanged(const std::string& text);
  void SetNumber(int number);
  const std::string& GetText() const { return m_Input->GetText(); }

  DESCRIBED_CLASS(ItemNumberTicketInput, Component, m_Input, m_Least, m_Most, OnChanged)

 private:
  Ref<InputField> m_Input;
  std::int32_t m_Least = 0;  // what a box that is left empty shows
  std::int32_t m_Most = 9;
};

// A ticket whose number the player writes, or has drawn.
class CellNormalAndSpecialChooseNumber : public Component {
 public:
  void SetMode(LotteryMode mode);
  void OnClickRandom();
  void OnSpecialChanged(const std::string& text);
  std::int32_t GetNumber() const;

  DESCRIBED_CLASS(CellNormalAndSpecialChooseNumber, Component, listItemNumberTicket,
                  inputNumSpecial, m_GoNormal, m_GoSpecial, OnClickRandom, OnSpecialChanged)

 private:
  LotteryMode m_ModeLotte = LotteryMode::NONE;
  List<Ref<ItemNumberTicketInput>> listItemNumberTicket;
  Ref<InputField> inputNumSpecial;
  Ref<GameObject> m_GoNormal, m_GoSpecial;
};

// Asks for the numbers of the tickets that are being bought.
class PopupLotteryRandomNormalAndSpecial : public BasePopup {
 public:
  using Callback = std::function<void(const List<std::int32_t>& numbers)>;

  static Ref<PopupLotteryRandomNormalAndSpecial> ShowUp(LotteryMode mode, int count);
  void SetClickBuyCb(Callback callback) { m_ActLstNumChoose = std::move(callback); }
  void OnClickBuy();

  DESCRIBED_CLASS(PopupLotteryRandomNormalAndSpecial, BasePopup, m_TextTitle, m_PrefabCell,
                  m_TfContainer, OnClickBuy)

 private:
  void SetData(LotteryMode mode, int count);

  Ref<Text> m_TextTitle;
  Ref<CellNormalAndSpecialChooseNumber> m_PrefabCell;
  Ref<GameObject> m_TfContainer;
  List<Ref<CellNormalAndSpecialChooseNumber>> lstCell;
  Callback m_ActLstNumChoose;
};

}  // namespace Kaivern::Lottery
