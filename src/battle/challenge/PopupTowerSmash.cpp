/*
 * Lets the player choose a count and hands it to a stored callback. Both ways of opening end in
 * SetData, which keeps the amount held and the upper limit; the step buttons then move the count
 * through ShowNumber, and confirming passes it on and closes the popup.
 */
#include "battle/challenge/PopupTowerSmash.h"

#include <algorithm>

#include "model/PlayerInventory.h"
#include "shell/OpenPopup.h"
#include "ui/items/ItemPictures.h"

Ref<PopupTowerSmash> PopupTowerSmash::ShowUp(std::int32_t keys, std::int32_t most) {
  const auto popup = OpenPopup<PopupTowerSmash>("Tower/Prefabs/PopupTowerSmash");
  if (popup) popup->SetData(keys, most, keys);
  return popup;
}

Ref<PopupTowerSmash> PopupTowerSmash::ShowUp(std::int32_t itemKey, Smash callback,
                                             std::int32_t most) {
  const auto popup = OpenPopup<PopupTowerSmash>("Tower/Prefabs/PopupTowerSmash");
  if (!popup) return nullptr;
  popup->m_ImgItem->SetSprite(ConsumablePicture(itemKey));
  popup->m_CbSmash = std::move(callback);
  popup->SetData(PlayerInventory::Instance().GetNumberItemConsum(itemKey), most, 1);
  return popup;
}

void PopupTowerSmash::SetData(std::int64_t held, std::int32_t most, std::int64_t count) {
  m_CurrentKey = held;
  maxNum = most;
  ShowNumber(count);
}

void PopupTowerSmash::ShowNumber(std::int64_t count) {
  m_NumInput = count;
  // A count above what is held moves to the other text: with 0 held and a count of 1,
  // m_TextNumInput is emptied and textNumNo shows 1.
  const bool isHeld = m_CurrentKey >= count;
  m_TextNumInput->SetText(isHeld ? Decimal(count) : "");
  textNumNo->SetText(isHeld ? "" : Decimal(count));
  textNumPrice->SetText(Decimal(count));
}

void PopupTowerSmash::OnClickMinus(std::int32_t step) {
  ShowNumber(std::max<std::int64_t>(m_NumInput - step, 1));
}
void PopupTowerSmash::OnClickPlus(std::int32_t step) {
  // The floor of 1 comes last, so it wins over the limits: with 0 held, the inner minimum is 0 and
  // the count stays 1.
  ShowNumber(std::max<std::int64_t>(std::min({m_NumInput + step, m_CurrentKey, maxNum}), 1));
}

void PopupTowerSmash::OnClickSmash() {
  CallCopy(m_CbSmash, Int32(m_NumInput));
  ClosePopup();
}

DESCRIBE_CLASS(PopupTowerSmash)
