/*
 * Declares the popup that sells gold for gems, the cell for one exchange and the record they
 * share. The popup builds the records from the server's status and hands each to the cell at the
 * same position; the cell keeps it for the click.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "shell/BasePopup.h"

class TextCountdown;

namespace Kaivern::Event {

// One of the day's exchanges.
struct CellItemBuyGoldData : Record {
  std::int32_t m_Index = -1;
  // 0 or less makes the step free.
  std::int32_t m_GemPrice = -1;
  std::int32_t m_Status = -1;  // 1: taken
  std::int32_t m_GoldPreview = -1;

  bool IsTaken() const { return m_Status == 1; }
};

class EventBuyGoldCellItem : public Component {
 public:
  void SetData(const Ptr<CellItemBuyGoldData>& step);
  void OnClickBuy();

  DESCRIBED_CLASS(EventBuyGoldCellItem, Component, m_IconItem, m_TextNumItemPreview, m_TextPrice,
                  m_IconKc, m_ButtonBuy, m_ButtonBought, OnClickBuy)

 private:
  static constexpr std::string_view pathItemGoldBuy = "_QVEX/_Event/EventBuyGold/Images/";

  Ref<Image> m_IconItem;
  Ref<Text> m_TextNumItemPreview, m_TextPrice;
  Ref<GameObject> m_IconKc, m_ButtonBuy, m_ButtonBought;
  // Set by SetData, which has to run before a click can be handled, as OnClickBuy reads it without
  // a test.
  Ptr<CellItemBuyGoldData> m_MainData;
};

// Gold for gems, a few times a day.
class PopupBuyGold : public BasePopup {
 public:
  static Ref<PopupBuyGold> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupBuyGold, BasePopup, m_TimeCountdown, m_LstCellPrefab)

 private:
  void CallServer();
  void SetData(const List<std::int64_t>& status, std::int64_t secondsLeft);

  Ref<TextCountdown> m_TimeCountdown;
  List<Ref<EventBuyGoldCellItem>> m_LstCellPrefab;
  List<Ptr<CellItemBuyGoldData>> m_ListCellItemBuyGoldData;
};

}  // namespace Kaivern::Event
