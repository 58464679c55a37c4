/*
 * Fills the popups that describe one artifact of the tree and sends what the player decides there.
 * The ShowUp methods go through Open, which creates the popup and gives it the player's piece and
 * the tapped node. SetItemMain then draws the node, with the fee added in the upgrade popup, and
 * the buttons send the id of the player's piece with the key of the node.
 */
#include "heroes/bag/PopupInfoAccessory.h"

#include <algorithm>

#include "base/SharedUtils.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/Toast.h"

namespace {

template <class T>
Ref<T> Open(std::string_view path, const Ptr<ItemEquipmentModel>& held,
            const Ptr<ItemEquipmentModel>& node) {
  // There may be no popup, so the data is set just if there is one, and the caller gets the null.
  const auto popup = OpenPopup<T>(path);
  if (popup) popup->SetData(held, node);
  return popup;
}

}  // namespace

void PopupInfoAccessoryBase::SetData(const Ptr<ItemEquipmentModel>& held,
                                     const Ptr<ItemEquipmentModel>& node) {
  // Must be set before SetItemMain, which compares the node with it. That call is virtual, so the
  // upgrade popup also works out its fee here.
  itemBase = held;
  SetItemMain(node);
}

void PopupInfoAccessoryBase::SetItemMain(const Ptr<ItemEquipmentModel>& node) {
  item = node;
  itemMain->SetItemForAccessory(node);
  textName->SetText(node->m_NameItem);
  List<std::int64_t> stats = *node->aPointAccessory;  // the row's own list stays as it is
  // What grows on keeps its level.
  const int key = node->m_ItemKey, held = itemBase->m_ItemKey;
  const bool growsOn = key > held && Rules::BranchOfArtifact(key) == Rules::BranchOfArtifact(held);
  // At least 1, so that a node without a level does not show zeros. A later node of the held
  // branch is shown at the held piece's level if that is higher than its own.
  const int level = std::max({1, node->m_Level, growsOn ? itemBase->m_Level : 1});
  // Just the odd places are scaled, by level percent. At level 40 the list 5, 250 becomes 5, 100:
  // 250 * 40 / 100, with any fraction cut off.
  for (int i = 1; i < Size(stats); i += 2)
    stats[i] = Truncate(static_cast<float>(stats[i] * level) / 100);
  textPoint->SetText(SharedUtils::GetDescPoint(stats));
}

Ref<PopupInfoAccessoryInfo> PopupInfoAccessoryInfo::ShowUp(const Ptr<ItemEquipmentModel>& held,
                                                           const Ptr<ItemEquipmentModel>& node) {
  return Open<PopupInfoAccessoryInfo>("Bag/Prefabs/PopupInfoAccessoryInfo", held, node);
}

Ref<PopupInfoAccessorySelect> PopupInfoAccessorySelect::ShowUp(
    const Ptr<ItemEquipmentModel>& held, const Ptr<ItemEquipmentModel>& node) {
  return Open<PopupInfoAccessorySelect>("Bag/Prefabs/PopupInfoAccessorySelect", held, node);
}

void PopupInfoAccessorySelect::ButtonSelectClick() {
  // Closes at once; the answer is handled by PopupUpgradeAccessory.
  m_DataSender->AccessorySelect(itemBase->m_Id, item->m_ItemKey);
  ClosePopup();
}

Ref<PopupInfoAccessoryUpgrade> PopupInfoAccessoryUpgrade::ShowUp(
    const Ptr<ItemEquipmentModel>& held, const Ptr<ItemEquipmentModel>& node) {
  return Open<PopupInfoAccessoryUpgrade>("Bag/Prefabs/PopupInfoAccessoryUpgrade", held, node);
}

void PopupInfoAccessoryUpgrade::SetItemMain(const Ptr<ItemEquipmentModel>& node) {
  PopupInfoAccessoryBase::SetItemMain(node);
  // Takes the first entry of the fee as the whole price, so the list must not be empty.
  const auto fee =
      BonusModel::ParseBonusPreview(*node->feeUpAccessory)->ToListItemsModelObject(false)[0];
  itemFee->SetItem(fee);
  const auto held = HeldNumber(fee);
  // Kept for the button, which does not count again. Holding exactly the fee is enough.
  hasFee = held >= fee->m_Number;
  textNumber->SetText(Decimal(held) + "/" + Decimal(fee->m_Number));
}

// Leaves the popup open after sending, so that the answer can refresh it for the next level.
void PopupInfoAccessoryUpgrade::ButtonUpgradeClick() {
  if (hasFee)
    m_DataSender->AccessoryUpgrade(itemBase->m_Id, item->m_ItemKey);
  else
    Toast::Tell("LBL_NOT_ENOUGH_MATERIAL");
}

DESCRIBE_CLASS(PopupInfoAccessoryBase)
DESCRIBE_CLASS(PopupInfoAccessoryInfo)
DESCRIBE_CLASS(PopupInfoAccessorySelect)
DESCRIBE_CLASS(PopupInfoAccessoryUpgrade)
