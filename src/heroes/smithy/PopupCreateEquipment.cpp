/*
 * Raises a piece of equipment that has reached its highest level to the next rank. A tab selects
 * the slot type, a tap goes through Choose to ShowPiece, which previews the result and lists the
 * materials, and ButtonCreateClick sends the request. The answer comes back through ProcessKEvent
 * to OnCreated, which updates the bag before the animation starts. m_ItemMain and m_NumberXu hold
 * the current choice, and Clear resets both.
 */
#include "heroes/smithy/PopupCreateEquipment.h"

#include <algorithm>

#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/SlotMaterial.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/ItemLooks.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace {

constexpr int kHighestRank = 7;
// The order must match the tabs and lstTabNotify, since all of them are reached by the tab's
// distance from TAB_HAT.
constexpr SlotEquipType kSlots[] = {SlotEquipType::HAT,   SlotEquipType::GLOVER,
                                    SlotEquipType::SHIRT, SlotEquipType::SHOES,
                                    SlotEquipType::NECK,  SlotEquipType::RING};  // by tab

// What the piece becomes; none at the end of its line.
Ptr<ItemEquipmentModel> NextOf(const ItemEquipmentModel& piece) {
  if (piece.m_TargetRank == 0) return nullptr;
  const auto row = DbManager::GetInstance()->GetItemEquipmentByKeyAndType(
      piece.m_TargetRank, static_cast<int>(piece.m_TypeEquip));
  if (!row) Log::Error("No equipment " + Decimal(piece.m_TargetRank) + " of its kind");
  // ShowPiece overwrites level, rank and stats of the result, so it gets a copy and the settings
  // row stays untouched.
  return CloneOf(row);
}

Ptr<SmithyCreateData> TermsOf(const ItemEquipmentModel& piece) {
  const auto row = DbManager::GetInstance()->GetSmithyCreateDataByRank(piece.m_Rank);
  if (!row) Log::Error("Nothing tells what equipment takes at rank " + Decimal(piece.m_Rank));
  return row;
}

}  // namespace

Ref<PopupCreateEquipment> PopupCreateEquipment::ShowUp() {
  const auto popup = OpenPopup<PopupCreateEquipment>("Smithy/Prefabs/PopupCreateEquipment");
  // The popup fills itself only once it has finished opening.
  if (popup) popup->openDoneCB = WhileAlive(popup.Get(), &PopupCreateEquipment::Open);
  return popup;
}

void PopupCreateEquipment::Open() {
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_HAT);
  ShowDots();
  OpenTab(TAB_HAT);
}

void PopupCreateEquipment::ShowDots() {
  // A dot means that the slot has a piece ready for the next rank. Worn and locked pieces count
  // too, although IsMarked darkens them in the grid.
  for (int i = 0; i < Size(lstTabNotify); ++i)
    lstTabNotify[i]->SetActive(std::ranges::any_of(
        PlayerInventory::Instance().GetListItemEquipment(), [slot = kSlots[i]](const Piece& piece) {
          return piece->m_TypeEquip == slot && !piece->m_IsExpired &&
                 piece->m_Level == piece->m_MaxLevel && piece->m_Rank < kHighestRank;
        }));
}

void PopupCreateEquipment::OnTabActive(int, int buttonTabId) { OpenTab(buttonTabId); }

void PopupCreateEquipment::OpenTab(int tab) {
  if (tab < TAB_HAT || tab > TAB_RING) return;  // it still opens
  m_CurrBtnId = tab;
  // Opening a tab puts its dot out, and it stays out until Open runs ShowDots again.
  lstTabNotify[tab - TAB_HAT]->SetActive(false);
  Clear();
  ShowPieces(PiecesWhere([slot = kSlots[tab - TAB_HAT]](const ItemEquipmentModel& piece) {
    return piece.m_TypeEquip == slot;
  }));
}

// Empties the slots and the stored choice but leaves m_Selected on the pieces alone; PiecesWhere
// and Choose take care of that.
void PopupCreateEquipment::Clear() {
  for (const auto& slot : lstItemMaterial) slot->ClearData();
  slotItemXu->ClearData();
  itemEquipMain->SetActive(false);
  m_ItemMain = nullptr;
  m_NumberXu = 0;
  ShowReady(skeletonReady, false);
}

bool PopupCreateEquipment::IsMarked(const ItemEquipmentModel& piece) const {
  return piece.m_IsLockDestroy || piece.m_IsEquip || piece.m_Level < piece.m_MaxLevel ||
         piece.m_TargetRank == 0;
}

void PopupCreateEquipment::Choose(const Piece& piece) {
  if (piece->m_Level < piece->m_MaxLevel) {
    Toast::Tell("MSG_EQUIP_NOT_AT_HGHEST_LEVEL");
    return;
  }
  const Piece next = NextOf(*piece);
  // Both the next piece and the terms for the present rank must be found, or the piece counts as
  // finished.
  const auto terms = next ? TermsOf(*piece) : nullptr;
  if (!terms) {
    Toast::Tell("MSG_EQUIP_REACHED_HIGHEST_LEVEL");
  } else {
    Clear();
    // A second tap on the chosen piece lets go of it, and the Clear above has then already emptied
    // the slots.
    piece->m_Selected = piece->m_Selected == 1 ? 0 : 1;
    if (piece->m_Selected == 1) ShowPiece(piece, next, *terms);
  }
  LetGoOfOthers(piece);
}

void PopupCreateEquipment::ShowPiece(const Piece& piece, const Piece& next,
                                     const SmithyCreateData& terms) {
  m_ItemMain = piece;
  // The preview starts at level 0 and one rank higher. The points are copied into new lists, so
  // the preview shares none with the piece it comes from.
  next->m_Level = 0;
  next->m_Rank = piece->m_Rank + 1;
  next->m_ListMainPoint = List<PointModel>(*piece->m_ListMainPoint);
  next->m_ListSubPoint = List<PointModel>(*piece->m_ListSubPoint);
  next->m_Selected = 0;
  next->m_IsHasItem = next->m_IsLock = true;
  ShowResult(next);
  lstItemMaterial[0]->SetItem(piece, 0);
  ShowMaterials(terms);
  slotItemXu->OfferCoins(terms.perXu, [this](std::int64_t number) {
    m_NumberXu = number;
    // With no coins chosen the slot hides its item again.
    if (number == 0) slotItemXu->SetActiveGameItem(false);
  });
}

void PopupCreateEquipment::ShowMaterials(const SmithyCreateData& terms) {
  const auto& db = DbManager::GetInstance();
  // Gold comes first, followed by pairs of key and number. Gold 300 with items {12, 5, 14, 2}
  // makes three materials: 300 gold, 5 of 12 and 2 of 14.
  List<std::pair<int, int>> materials{{static_cast<int>(ItemKey::GOLD), terms.gold}};
  for (int i = 0; i + 1 < Size(terms.item); i += 2)
    materials.emplace_back(terms.item[i], terms.item[i + 1]);
  int satisfied = 0;
  // Slot 0 holds the piece itself, so material i goes to slot i + 1, and the loop ends when the
  // slots run out.
  for (int i = 0; i < Size(materials) && i + 1 < Size(lstItemMaterial); ++i) {
    const auto& slot = lstItemMaterial[i + 1];
    slot->SetItem(db->GetItemConsumableCopy(materials[i].first), materials[i].second);
    satisfied += slot->GetSLotIsRelease();
  }
  // Compared with all materials, not just those shown: with four materials and four slots only
  // three get a place, so at most three are satisfied and the light stays off.
  if (satisfied >= Size(materials)) ShowReady(skeletonReady, true);
}

void PopupCreateEquipment::ButtonCreateClick() {
  if (!m_ItemMain) {
    Toast::Tell("MSG_LETS_SELECT_EQUIP");
    return;
  }
  PopupBlock::ShowUp(0.2f);
  m_DataSender->SmithyCreate(m_ItemMain->m_Id, m_NumberXu);
}

void PopupCreateEquipment::ProcessKEvent(int service, const Bytes* data) {
  EquipmentForging::ProcessKEvent(service, data);
  if (service == IAction::SMITHY_CREATE) OnCreated(Parse<ListCommonVector>(data).aVector);
}

void PopupCreateEquipment::OnCreated(const List<CommonVector>& rows) {
  if (!m_DataSender->Asked()) return;  // it has come twice
  auto& bag = PlayerInventory::Instance();
  // Looked up by the id that was sent, because m_ItemMain may have changed or been cleared since
  // the request.
  const Piece old = bag.GetItemEquipmentById(AskedId());
  const auto reward = BonusModel::ParseBonusReceived(rows[0].aLong, true);
  bag.TakeOffItemEquipment(old->m_Id);
  // The new piece is built from the old one and the second row. `old` is still read below, after
  // it has left the bag.
  bag.UpdateItemEquipment(Make<ItemEquipmentModel>(*old, rows[1].aLong));
  // The reward popup shows the made piece under the old id, with the key of the next rank.
  auto& made = reward->m_LstBonusItemEquipment.emplace_back();
  made.m_ItemId = old->m_Id;
  made.m_ItemKey = old->m_TargetRank;
  made.m_TimeExpire = -1;
  // Play may run both callbacks at once when the screen is hidden, so the bag and the reward must
  // be complete by now. Rows and reward are captured by value because the callbacks can also
  // outlive this call. The third row has the stats before, the second those after.
  forging->Play(
      true, [this, rows] { FlyGains(rows[2].aLong, rows[1].aLong); }, 1,
      [this, reward] {
        PopupShowBonus::ShowUp(reward, true);
        Fill();
      });
}

DESCRIBE_CLASS(PopupCreateEquipment)
const bool isPopupCreateEquipmentKnown =
    Screens::PopupCreateEquipment.LeadsTo(&PopupCreateEquipment::ShowUp);
