/*
 * Lets the player pick pieces to break down, previews the stones and gold they give, and sends
 * their ids to the server once confirmed. A pick is recorded twice, as m_Selected on the piece and
 * as an entry in m_ListItemModelSendServer, and both must change together. ShowChosen has to run
 * before ShowYield, because it empties the box that the yield cells are added to. The server's
 * answer takes the pieces out of the bag and refills the list, which drops the remaining picks.
 */
#include "heroes/smithy/PopupDecayEquipment.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupItemEquipmentInfo.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;

namespace {

constexpr int ID_STONE = static_cast<int>(ItemKey::STONE),
              ID_STONE_VIP = static_cast<int>(ItemKey::STONE_VIP),
              ID_ITEM_GOLD = static_cast<int>(ItemKey::GOLD);

}  // namespace

Ref<PopupDecayEquipment> PopupDecayEquipment::ShowUp() {
  const auto popup = OpenPopup<PopupDecayEquipment>("Smithy/Prefabs/PopupDecayEquipment");
  if (popup) popup->Fill();
  return popup;
}

void PopupDecayEquipment::OnCreate() {
  EquipmentWork::OnCreate();
  m_GridChosen->howToUseCellData<ItemEquipmentUI, ItemEquipmentModel>(
      [](ItemEquipmentUI& cell, const Piece& piece) {
        cell.SetItem(piece, true, true);
        cell.SetClickCallback([](const Piece& shown) { PopupItemEquipmentInfo::ShowUp(shown); });
      });
}

void PopupDecayEquipment::Fill() {
  ShowPieces(PiecesWhere(IsWearable));
  LetGoOfAll();
}

// Compares rank first and level second, lowest first: rank 1 at level 9 comes before rank 2 at
// level 0. The stable sort leaves pieces equal in both in the order they came.
void PopupDecayEquipment::Sort(List<Piece>& pieces) const {
  std::ranges::stable_sort(
      pieces, {}, [](const Piece& piece) { return std::pair(piece->m_Rank, piece->m_Level); });
}

// Resets both records of the picks. ShowYield is not needed afterwards, since ShowChosen has
// already emptied the yield box.
void PopupDecayEquipment::LetGoOfAll() {
  for (const Piece& piece : lstItemFill) piece->m_Selected = 0;
  m_ListItemModelSendServer.clear();
  OfferAll(true);
  ShowChosen();
}

void PopupDecayEquipment::OfferAll(bool isOffered) {
  goAutoSelect->SetActive(isOffered);
  goUnAutoSelect->SetActive(!isOffered);
}

bool PopupDecayEquipment::IsMarked(const ItemEquipmentModel& piece) const {
  return piece.m_IsLockDestroy || piece.m_IsEquip;
}

void PopupDecayEquipment::Choose(const Piece& piece) {
  if (piece->m_IsEquip) return OfferToTakeOff(piece);
  auto& chosen = m_ListItemModelSendServer;
  // m_Selected decides between removing and adding, so it is read here before being flipped below.
  // Removal goes by id, not by pointer.
  if (piece->m_Selected != 0)
    std::erase_if(chosen, [&](const Piece& one) { return one->m_Id == piece->m_Id; });
  else
    chosen.push_back(piece);
  piece->m_Selected = piece->m_Selected != 0 ? 0 : 1;
  // Dropping the last pick goes back to the starting state, which brings the auto-select button
  // back and leaves the yield box empty instead of showing three zeros.
  if (chosen.empty()) return LetGoOfAll();
  ShowChosen();
  ShowYield();
}

void PopupDecayEquipment::OfferToTakeOff(const Piece& piece) const {
  PopupMessage::ShowUp(
      "", Label("MSG_EQUIP_USING_NEED_UN_EQUIP"), Label("LBL_DISMANTLE"),
      [session = m_DataSender, id = piece->m_Id] {
        PlayerInventory::Instance().TakeOffItemEquipment(id);
        session->EquipmentUnEquip(id);
      },
      Label("LBL_BACK"));
}

void PopupDecayEquipment::ShowChosen() {
  Redraw();
  contentText->ClearChildren();
  goButtonDecay->SetActive(!m_ListItemModelSendServer.empty());
  m_GridChosen->setAdapter(Utils::GenListObject(m_ListItemModelSendServer));
}

// Adds up the config row of each pick's rank. Two pieces whose row gives 3 stones and 100 gold
// show 6 stones and 200 gold. A rank without a row is logged and adds nothing, while the other
// picks still count.
void PopupDecayEquipment::ShowYield() {
  int stones = 0, stonesVip = 0, gold = 0;
  for (const Piece& piece : m_ListItemModelSendServer) {
    const auto row = DbManager::GetInstance()->GetSmithyDecayDataByRank(piece->m_Rank);
    if (!row) {
      Log::Error("Nothing tells what equipment yields at rank " + Decimal(piece->m_Rank));
      continue;
    }
    stones += row->stone;
    stonesVip += row->stoneVip;
    gold += row->gold;
  }
  AddYield(ID_STONE, stones);
  AddYield(ID_STONE_VIP, stonesVip);
  AddYield(ID_ITEM_GOLD, gold);
}

void PopupDecayEquipment::AddYield(int itemKey, int number) {
  const auto item = DbManager::GetInstance()->GetItemConsumableCopy(itemKey);
  if (!item) return;
  item->m_Number = number;
  ItemConsumableUI* cell = Instantiate(gameItem, contentText.Get());
  cell->SetActive(true);
  cell->SetItem(item);
  cell->SetActiveNumber(true, number);  // also 0 and 1
}

// Not those of a higher rank: they are worth a thought.
void PopupDecayEquipment::ButtonAutoSelectClick() {
  if (lstItemFill.empty()) {
    Toast::Tell("MSG_YOU_DONT_OWNED_ANY_EQUIP");
    return;
  }
  // Starting from no picks keeps a piece chosen by hand from entering the list a second time.
  LetGoOfAll();
  OfferAll(false);
  for (const Piece& piece : lstItemFill) {
    if (piece->m_IsEquip || piece->m_Rank != 1) continue;
    piece->m_Selected = 1;
    m_ListItemModelSendServer.push_back(piece);
  }
  ShowChosen();
  ShowYield();
}

void PopupDecayEquipment::ButtonUnAutoSelectClick() { LetGoOfAll(); }

void PopupDecayEquipment::ButtonDecayClick() {
  // The ids are gathered before the question is shown, so what is sent is exactly what was chosen
  // when the button was pressed.
  List<std::int64_t> ids;
  for (const Piece& piece : m_ListItemModelSendServer) ids.push_back(piece->m_Id);
  PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"), Label("MSG_DECAY_WARNING"), Label("LBL_ACCEPT"),
      [session = m_DataSender, ids] {
        PopupBlock::ShowUp(0.4f);
        session->SmithyDecay(ids);
      },
      Label("LBL_REJECT"));
}

void PopupDecayEquipment::ProcessKEvent(int service, const Bytes* data) {
  EquipmentWork::ProcessKEvent(service, data);
  if (service != IAction::SMITHY_DECAY) return;
  SoundManager::GetInstance().PlaySound("phanra");
  // The first row is the reward, the second the ids of the pieces that are gone. They leave the
  // bag before Fill, which would otherwise list them again.
  const auto rows = Parse<ListCommonVector>(data).aVector;
  for (const auto id : rows[1].aLong) PlayerInventory::Instance().RemoveItemEquipment(Int32(id));
  Fill();
  PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived(rows[0].aLong, true));
}

DESCRIBE_CLASS(PopupDecayEquipment)
const bool isPopupDecayEquipmentKnown =
    Screens::PopupDecayEquipment.LeadsTo(&PopupDecayEquipment::ShowUp);
