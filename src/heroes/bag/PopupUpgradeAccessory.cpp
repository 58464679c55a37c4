/*
 * Shows the tree of artifacts, a seed and three branches, and marks what the held piece can do in
 * it. SetData builds the nodes from the database, ReloadItem marks them by the held piece, and
 * ClickNode opens the popup that suits a node's type. An answer to a choice or an upgrade goes
 * through Grow, which changes the piece, redraws the tree and asks for the new stats; when those
 * arrive, m_CbUpgrade is told.
 */
#include "heroes/bag/PopupUpgradeAccessory.h"

#include "config/DbManager.h"
#include "heroes/bag/PopupInfoAccessory.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/ItemLooks.h"
#include "ui/popups/PopupHelp.h"

namespace {

// The seed comes first and the branches follow without gaps, so kLast is still a valid key. With
// branches of 5, the keys would run from kSeed + 1 to kSeed + 15.
constexpr int kSeed = Rules::kFirstArtifact, kLength = Rules::kArtifactsOfABranch,
              kLast = kSeed + 3 * kLength;

// Rules counts branches from 1; the rows and line lists here are indexed from 0.
int BranchOf(int key) { return Rules::BranchOfArtifact(key) - 1; }
// True for kSeed + 1 and then every kLength keys further on.
bool IsFirst(int key) { return (key - kSeed - 1) % kLength == 0; }

}  // namespace

void ItemAccessory::SetData(const Ptr<ItemEquipmentModel>& node) {
  itemEquipment->SetItemForAccessory(node);
  // m_Cb is looked up at the tap, so it may be set after SetData, as CloneItemUI does.
  itemEquipment->SetClickCallback([this](const auto& clicked) { CallCopy(m_Cb, clicked); });
}

Ref<PopupUpgradeAccessory> PopupUpgradeAccessory::ShowUp(const Ptr<ItemEquipmentModel>& held) {
  const auto popup = OpenPopup<PopupUpgradeAccessory>("Bag/Prefabs/PopupUpgradeAccessory");
  if (popup) popup->SetData(held);
  return popup;
}

void PopupUpgradeAccessory::SetData(const Ptr<ItemEquipmentModel>& held) {
  mainItem = held;
  for (const auto& row : DbManager::GetInstance()->m_ListItemEquipment) {
    const int key = row->m_ItemKey;
    if (key < kSeed || key > kLast) continue;
    // A copy, because types and levels are written into the nodes and the database rows must not
    // change.
    const auto node = CloneOf(row);
    // The seed has its own cell outside the rows. It is not put into aItem, so ReloadItem leaves
    // it alone.
    if (key == kSeed) {
      node->typeAccessory = AccessoryType::TYPE_VIEW;
      itemMainUI->SetItemForAccessory(node);
      itemMainUI->SetClickCallback([this](const auto& seed) { ClickNode(seed); });
      continue;
    }
    // A branch can be begun just while the piece is still the seed.
    if (IsFirst(key) && held->m_ItemKey == kSeed) node->typeAccessory = AccessoryType::TYPE_SELECT;
    CloneItemUI(node);
  }
  ReloadItem();
}

void PopupUpgradeAccessory::CloneItemUI(const Ptr<ItemEquipmentModel>& node) {
  const Ref<GameObject> rows[] = {ItemArr1, ItemArr2, ItemArr3};
  auto* cell = Instantiate(goItemAccessory, rows[BranchOf(node->m_ItemKey)].Get());
  cell->SetActive(true);
  cell->SetData(node);
  cell->m_Cb = [this](const auto& clicked) { ClickNode(clicked); };
  aItem.push_back(cell->GetItemEquipUI());
}

void PopupUpgradeAccessory::ReloadItem() {
  for (const auto* marks : {&lstLineOn, &listLineArrSelected})
    for (const auto& mark : *marks) mark->SetActive(false);
  const int held = mainItem->m_ItemKey;
  // A seed has no branch yet: the marks stay off and the nodes keep the types from SetData.
  if (held <= kSeed || held > kLast) return;
  const int branch = BranchOf(held);
  lstLineOn[branch]->SetActive(true);
  listLineArrSelected[branch]->SetActive(true);
  for (const auto& cell : aItem) {
    const auto node = cell->GetItemModel();
    // Having one branch closes the other two, whose nodes can then just be looked at.
    if (BranchOf(node->m_ItemKey) != branch) {
      node->typeAccessory = AccessoryType::TYPE_VIEW_BLOCK;
    } else if (node->m_ItemKey <= held) {
      const bool isHeld = node->m_ItemKey == held;
      // Nodes before the held one count as full. If the second node is held at level 3 of 10, the
      // first shows its highest level and can be viewed, while the second can be upgraded. Later
      // nodes keep their type.
      node->m_Level = isHeld ? mainItem->m_Level : node->m_MaxLevel;
      node->typeAccessory =
          node->m_Level < node->m_MaxLevel ? AccessoryType::TYPE_UPGRADE : AccessoryType::TYPE_VIEW;
    }
    cell->SetItemForAccessory(node);
  }
}

void PopupUpgradeAccessory::ClickNode(const Ptr<ItemEquipmentModel>& node) {
  itemViewInfo = node;
  if (node->typeAccessory == AccessoryType::TYPE_SELECT) {
    PopupInfoAccessorySelect::ShowUp(mainItem, node);
  } else if (node->typeAccessory == AccessoryType::TYPE_UPGRADE) {
    m_PopupUpgradeCache = PopupInfoAccessoryUpgrade::ShowUp(mainItem, node);
    // Forgets the popup when it closes, so that Grow does not refresh one that is gone.
    if (m_PopupUpgradeCache)
      m_PopupUpgradeCache->closeDoneCB =
          WhileAlive(this, [this] { m_PopupUpgradeCache = nullptr; });
  } else {
    PopupInfoAccessoryInfo::ShowUp(mainItem, node);
  }
}

void PopupUpgradeAccessory::OnClickHelp() { PopupHelp::ShowUp(HelpKey::HELP_UPGRADE_ACCESSORY); }

// The answer names no piece: it may be one that was shown before. Its stats follow.
void PopupUpgradeAccessory::Grow(int key, int level) {
  // The request that was sent tells which piece is meant, by its first number; without it the
  // shown piece is assumed.
  const auto asked = m_DataSender->Asked();
  const int id = asked ? Int32(asked->aLong[0]) : mainItem->m_Id;
  const auto held = PlayerInventory::Instance().GetItemEquipmentById(id);
  // The inventory's object comes first, since the one held here may have been replaced. If neither
  // is the piece asked about, nothing is changed.
  const auto piece = held ? held : mainItem;
  if (piece->m_Id != id) return;
  piece->m_ItemKey = key;
  piece->m_Level = level;
  piece->LoadItemWithDb();
  m_DataSender->GetItemEquipmentInfo(id);
  // A piece shown earlier has been brought up to date by now, but the tree belongs to another one.
  if (mainItem->m_Id != id) return;
  mainItem = piece;
  // Must come before the type is tested below, because it is what sets the types anew.
  ReloadItem();
  if (!IsShown(m_PopupUpgradeCache)) return;
  if (itemViewInfo->typeAccessory == AccessoryType::TYPE_UPGRADE)
    m_PopupUpgradeCache->UpdateItemMain(itemViewInfo);
  else  // it has its highest level
    std::exchange(m_PopupUpgradeCache, nullptr)->ClosePopup();
}

void PopupUpgradeAccessory::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY) {
    // Both answers give the key and then the level. For a choice they are the list itself, for an
    // upgrade the second of several lists.
    const auto now = Parse<CommonVector>(data).aLong;
    Grow(Int32(now[0]), Int32(now[1]));
  } else if (service == IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY) {
    const auto now = Parse<ListCommonVector>(data).aVector[1].aLong;
    Grow(Int32(now[0]), Int32(now[1]));
  } else if (service == IAction::ITEM_EQUIPMENT_INFOR) {
    for (const auto& record : Parse<PbListItemEquipment>(data).itemEquip) {
      if (record.id != mainItem->m_Id) continue;
      // By now the inventory has a new object for it.
      if (const auto held = PlayerInventory::Instance().GetItemEquipmentById(mainItem->m_Id))
        mainItem = held;
      // The opener hears of the change here and not in Grow, so it gets the piece once its stats
      // have come.
      CallCopy(m_CbUpgrade, mainItem);
    }
  }
}

DESCRIBE_CLASS(ItemAccessory)
DESCRIBE_CLASS(PopupUpgradeAccessory)

const bool isPopupUpgradeAccessoryKnown =
    Screens::PopupUpgradeAccessory.LeadsTo([](const auto& held, const auto& upgraded) {
      const auto popup = PopupUpgradeAccessory::ShowUp(held);
      if (popup) popup->m_CbUpgrade = upgraded;
      return popup;
    });
