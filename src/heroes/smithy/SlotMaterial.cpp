/*
 * Shows one material in a slot, either as held against needed or as coins that the player adds for
 * a better chance. ShowNeed clears the slot, looks up the item and has SetItem count it, which
 * decides whether the slot is released. OfferCoins instead stores a tap callback that opens a
 * popup for the number, and the answer goes to the slot first and then to its owner.
 */
#include "heroes/smithy/SlotMaterial.h"

#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/smithy/PopupAddItem.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupItemEquipmentInfo.h"

namespace {

constexpr Color kLacking{1, 0, 0}, kEnough{0, 1, 0};

}  // namespace

// Works on a clone, as ShowHeld writes the held number into the item. Equipment is never counted,
// whatever the need; it gets a callback that opens its details instead.
void SlotMaterial::SetItem(const Ptr<ItemsModel>& item, std::int64_t need) {
  if (!item) return ClearData();
  m_MainItem = CloneOf(item);
  const bool isEquipment = static_cast<bool>(m_MainItem.As<ItemEquipmentModel>());
  const bool isCounted = need != 0 && !isEquipment;
  SetActiveGameItem(true);
  textRequire->SetActive(isCounted);
  if (isCounted) ShowHeld(need);
  gameItem->SetItem(m_MainItem);
  if (isCounted) gameItem->ShowNumber(false);
  if (isEquipment)
    gameItem->SetItemEquipmentCB([](const auto& shown) { PopupItemEquipmentInfo::ShowUp(shown); });
}

// Clearing first matters because ShowHeld only ever sets the release. After 8 held of 5 needed, a
// new need of 10 would otherwise still count as met.
void SlotMaterial::ShowNeed(int itemKey, std::int64_t need) {
  ClearData();
  SetItem(DbManager::GetInstance()->GetItemConsumableCopy(itemKey), need);
}

void SlotMaterial::ShowHeld(std::int64_t need) {
  const auto held = m_MainItem->m_Number = HeldNumber(m_MainItem);
  textRequire->SetText(SharedUtils::FormatA(held) + "/" + SharedUtils::FormatA(need));
  Utils::SetColorOnAny(*textRequire, held < need ? kLacking : kEnough);
  if (held >= need) m_IsRelease = true;
}

void SlotMaterial::ClearData() {
  m_MainItem = nullptr;
  m_IsRelease = false;
  // Dropping the callback also makes OfferCoins ignore a number that arrives after this.
  m_ClickItemXuCallback = nullptr;
  if (choosing_) choosing_->ClosePopup();
  gameItem->SetItem(nullptr);
  SetActiveGameItem(false);
}

void SlotMaterial::SetItemXu(const Ptr<ItemsModel>& coins) {
  m_MainItem = coins;
  gameItem->SetItem(coins);
  gameItem->ClearItemClickCallback(true);  // the slot takes the tap
}

void SlotMaterial::SetTextPerXu(std::string_view bonus) {
  textRequire->SetActive(true);
  textRequire->SetText("+" + std::string(bonus) + "/25%");
}

void SlotMaterial::SetActiveGameItem(bool isShown) {
  Activate(goSkeletonLoop, isShown);
  gameItem->SetActive(isShown);
  textRequire->SetActive(isShown);
}

void SlotMaterial::OfferCoins(float perXu, CoinsChosen chosen, int digits) {
  const auto coin =
      DbManager::GetInstance()->GetItemConsumableCopy(static_cast<int>(ItemKey::ITEM_XU_SMITHY));
  if (!coin) return;
  if (perXu <= 0) return Log::Error("Coins add nothing here: " + Decimal(perXu));
  // Everything is captured by value, as the tap comes long after this call has returned.
  SetClickItemXuCallback([this, coin, perXu, chosen = std::move(chosen), digits] {
    choosing_ = PopupAddItem::ShowUp(coin, perXu, 0);
    if (choosing_)
      choosing_->SetClickCb([slot = Ref(this), perXu, chosen, digits](std::int64_t number) {
        if (!slot || !slot->m_ClickItemXuCallback) return;  // for something else by now
        // The slot shows the coins before the owner hears of them: 10 coins at 0.5 read "+5/25%".
        slot->ShowCoins(number, RoundEven(perXu * static_cast<float>(number), digits));
        chosen(number);
      });
  });
}

void SlotMaterial::ShowCoins(std::int64_t number, double bonus) {
  const auto coins =
      DbManager::GetInstance()->GetItemConsumableCopy(static_cast<int>(ItemKey::ITEM_XU_SMITHY));
  coins->m_Number = number;
  SetItemXu(coins);
  SetActiveGameItem(number > 0);
  // Has to come after SetActiveGameItem, which hides the text along with the item when the number
  // is 0; the bonus stays readable even then.
  SetTextPerXu(Decimal(bonus));
  // Without coins the slot counts as empty for HasItem.
  if (number <= 0) m_MainItem = nullptr;
}

DESCRIBE_CLASS(SlotMaterial)
