/*
 * Lets the player pick how many coins to add and shows the bonus they bring. Each button changes
 * numItemSelect within the coins held, the coin limit and the bonus limit, then redraws through
 * ShowNumber. The number reaches the caller only through OnButtonSelect.
 */
#include "heroes/smithy/PopupAddItem.h"

#include <algorithm>
#include <cmath>

#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/popups/Toast.h"

namespace {

constexpr std::int64_t kMostCoins = Rules::kMostCoins;
constexpr int kMostBonus = 25'000;  // in thousandths of a per cent

}  // namespace

Ref<PopupAddItem> PopupAddItem::ShowUp(const Ptr<ItemsModel>& coin, float perXu,
                                       std::int64_t number) {
  const auto popup = OpenPopup<PopupAddItem>("Smithy/Prefabs/PopupAddItemXu");
  if (!popup) return nullptr;
  // Both values must be in place before SetData, which already draws the number and its bonus.
  popup->perXu = perXu;
  popup->numItemSelect = number;
  popup->SetData(coin);
  return popup;
}

void PopupAddItem::SetData(const Ptr<ItemsModel>& coin) {
  const auto held = PlayerInventory::Instance().GetItemConsumModelByKey(coin->m_ItemKey);
  numItemInven = held ? held->m_Number : 0;
  gameItem->SetItem(held ? held.As<ItemsModel>() : coin);
  ShowNumber(1, 1);
}

// The bonus to so many digits, while it is above 0 to that many.
void PopupAddItem::ShowNumber(int digits, int least) {
  textNum->SetText(Decimal(numItemSelect));
  const float bonus = Bonus(numItemSelect);
  textPercent->SetActive(RoundEven(bonus, least) > 0);
  textPercent->SetText(Decimal(RoundEven(bonus, digits)) + "%");
}

// A bonus of 24.6 gives 98.4 quarters, rounded up to 99, so the aim is 24.75.
double PopupAddItem::Aim(std::int64_t number) const { return std::ceil(Bonus(number) * 4) * 0.25; }

// Rounds down: at 0.3 per cent a coin, 25000 / 300 gives 83 coins.
std::int64_t PopupAddItem::CoinsForAll() const { return Truncate(kMostBonus / (perXu * 1000)); }

void PopupAddItem::OnButtonMin() {
  numItemSelect = 0;
  ShowNumber(0, 2);
}

void PopupAddItem::OnButtonMax() {
  numItemSelect = std::min(CoinsForAll(), kMostCoins);
  // 83 coins at 0.3 bring 24.9 and aim at 25, so the loop goes on to 84, which bring 25.2. Only
  // afterwards is the number cut to the coin limit and to what the player holds.
  const double aim = Aim(numItemSelect);
  while (RoundEven(Bonus(numItemSelect), 2) < aim) ++numItemSelect;
  numItemSelect = std::min({numItemSelect, kMostCoins, numItemInven});
  ShowNumber(0, 2);
}

void PopupAddItem::OnButtonMinus() {
  if (numItemSelect > 0 && numItemSelect <= numItemInven) --numItemSelect;
  ShowNumber(0, 2);
}

void PopupAddItem::OnButtonPlus() {
  if (numItemSelect < 0 || numItemSelect >= numItemInven) return;
  if (double{Bonus(numItemSelect)} * 1000 >= kMostBonus) {
    Toast::Tell("MSG_NOT_MORE_THAN_25_PERCENT");
    return;
  }
  // One more coin is allowed while the bonus is short of the same aim as in OnButtonMax, so at 0.3
  // a coin both buttons stop at 84.
  if (RoundEven(Bonus(numItemSelect), 2) < Aim(CoinsForAll())) ++numItemSelect;
  if (numItemSelect > kMostCoins) {
    numItemSelect = kMostCoins;
    Toast::Tell("MSG_NOT_USING_MORE_THAN_100_COIN");
  }
  ShowNumber(0, 2);
}

void PopupAddItem::OnButtonSelect() {
  CallCopy(m_ActSelectNumItemCb, numItemSelect);
  ClosePopup();
}

DESCRIBE_CLASS(PopupAddItem)
