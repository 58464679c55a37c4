/*
 * Runs a grid of equipment and gives the works built on it their common steps. A subclass hands
 * its pieces to ShowPieces, which keeps them in lstItemFill and gives the grid a sorted copy with
 * free places added. The choice lives in m_Selected on the models themselves, so whoever changes
 * it must call Redraw for the cells to follow.
 */
#include "heroes/smithy/EquipmentWork.h"

#include "base/GameContext.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/SlotMaterial.h"
#include "heroes/smithy/SmithyGrid.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/SkeletonObject.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/motion/PointFly.h"
#include "ui/popups/PopupItemEquipmentInfo.h"

namespace {

void TellAbout(const Ptr<ItemEquipmentModel>& piece) { PopupItemEquipmentInfo::ShowUp(piece); }

// Turns triples of idRes, stat and hundredths into pairs of stat and whole value. {7, 3, 1250}
// gives {3, 12}: the id is dropped and the division cuts off the rest. An incomplete triple at the
// end is skipped.
List<std::int64_t> WholeStats(const List<std::int64_t>& lines) {
  List<std::int64_t> stats;
  for (int i = 0; i + 2 < Size(lines); i += 3)
    stats.insert(stats.end(), {lines[i + 1], lines[i + 2] / 100});
  return stats;
}

}  // namespace

const List<EquipmentWork::Piece>& EquipmentWork::Held() {
  return PlayerInventory::Instance().GetListItemEquipment();
}

void EquipmentWork::OnCreate() {
  GuidedPopup::OnCreate();
  m_GridPool->howToUseCellData<ItemEquipmentUI, ItemEquipmentModel>(
      [this](ItemEquipmentUI& cell, const Piece& piece) {
        cell.SetItemForSmithy(piece, true, true);
        cell.SetSelected(piece && piece->m_Selected == 1);
        cell.SetGoMark(piece && IsMarked(*piece));
        cell.SetClickCallback([this](const Piece& clicked) { Choose(clicked); });
        cell.SetClickLongCallback(TellAbout);
      });
}

void EquipmentWork::ShowPieces(List<Piece> pieces) {
  lstItemFill = std::move(pieces);
  m_GridPool->setAdapter(Cells());
}

List<Ptr<Record>> EquipmentWork::Cells() const {
  // Sorts a copy, so lstItemFill keeps the order in which the pieces were handed over.
  auto pieces = lstItemFill;
  Sort(pieces);
  return WithFreePlaces(pieces);
}

void EquipmentWork::Redraw() const { m_GridPool->reloadDataToVisibleCell(); }

void EquipmentWork::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  if (service == IAction::ITEM_EQUIPMENT_INFOR) TakeDetails();
  if (service == IAction::ITEM_EQUIPMENT_UN_EQUIP) Fill();
}

// The stats of what is new come late, with new objects in the bag.
void EquipmentWork::TakeDetails() {
  // The loop variable is a reference, so the assignment below replaces the entry in lstItemFill
  // itself. The choice is carried over first, or the new object would lose the highlight. Pieces
  // no longer in the bag keep their old object.
  for (Piece& piece : lstItemFill)
    if (const Piece held = PlayerInventory::Instance().GetItemEquipmentById(piece->m_Id)) {
      held->m_Selected = piece->m_Selected;
      piece = held;
    }
  m_GridPool->forceReloadList(Cells());
}

int EquipmentForging::AskedId() const { return Int32(m_DataSender->Asked()->aLong[0]); }

void EquipmentForging::ShowResult(const Piece& piece) const {
  itemEquipMain->SetActive(true);
  itemEquipMain->SetItemForSmithy(piece, true, true);
  itemEquipMain->SetClickCallback(TellAbout);
}

void EquipmentForging::LetGoOfOthers(const Piece& piece) const {
  // Compares ids rather than pointers, since TakeDetails may have put a new object in place of the
  // same piece.
  for (const Piece& other : lstItemFill)
    if (other->m_Id != piece->m_Id) other->m_Selected = 0;
  Redraw();
}

void EquipmentForging::FlyGains(const List<std::int64_t>& before,
                                const List<std::int64_t>& after) const {
  Utils::ShowPointFlyUpLocal(Utils::GetDescPoint(WholeStats(before), WholeStats(after)).gains,
                             prefabPointFly, *tfStartPoint);
}

DESCRIBE_CLASS(EquipmentWork)
DESCRIBE_CLASS(EquipmentForging)
