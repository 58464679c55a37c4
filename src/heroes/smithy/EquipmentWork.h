#pragma once
#include "model/ItemEquipmentModel.h"
#include "ui/tutorial/GuidedPopup.h"

class Forging;
class ItemEquipmentUI;
class PointFly;
class SkeletonObject;
class SlotMaterial;
struct ListCommonVector;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// A work of the smith on pieces of equipment, which lie in a grid: a tap chooses one, a long press
// tells about it. When one was taken off, whoever asked for it, all starts anew.
class EquipmentWork : public GuidedPopup {
 public:
  using Piece = Ptr<ItemEquipmentModel>;

  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(EquipmentWork, GuidedPopup, m_GridPool)

 protected:
  virtual void Fill() = 0;  // shows what there is now, nothing chosen
  virtual void Choose(const Piece& piece) = 0;
  virtual bool IsMarked(const ItemEquipmentModel& piece) const = 0;  // dark: not to be worked on
  virtual void Sort(List<Piece>&) const {}                           // as they lie in the grid
  Ref<Button> TargetOf(int) override { return nullptr; }

  // Those that have not run out, none of them chosen.
  template <class F>
  static List<Piece> PiecesWhere(F test) {
    List<Piece> pieces;
    for (const Piece& piece : Held())
      if (!piece->m_IsExpired && test(*piece)) pieces.push_back(piece);
    for (const Piece& piece : pieces) piece->m_Selected = 0;
    return pieces;
  }
  static bool IsWearable(const ItemEquipmentModel& piece) {
    return piece.m_TypeEquip != SlotEquipType::WEAPON;  // that of the artifacts
  }
  void ShowPieces(List<Piece> pieces);
  void Redraw() const;

  Ref<ZURAZevo::UIPool::GridPoolGroup> m_GridPool;
  List<Piece> lstItemFill;

 private:
  static const List<Piece>& Held();
  List<Ptr<Record>> Cells() const;
  void TakeDetails();
};

// Works on one piece, which cost materials and take coins.
class EquipmentForging : public EquipmentWork {
 public:
  DESCRIBED_CLASS(EquipmentForging, EquipmentWork, itemEquipMain, slotItemXu, skeletonReady,
                  forging, tfStartPoint, prefabPointFly)

 protected:
  int AskedId() const;  // of the piece that the present answer is about
  void ShowResult(const Piece& piece) const;
  void LetGoOfOthers(const Piece& piece) const;  // and draws the grid
  // Stats as the answers have them: idRes, stat, value in hundredths.
  void FlyGains(const List<std::int64_t>& before, const List<std::int64_t>& after) const;

  Ref<ItemEquipmentUI> itemEquipMain;
  Ref<SlotMaterial> slotItemXu;
  Ref<SkeletonObject> skeletonReady;
  Ref<Forging> forging;
  Ref<GameObject> tfStartPoint;
  Ref<PointFly> prefabPointFly;
  Piece m_ItemMain;  // the chosen one, or none
  std::int64_t m_NumberXu = 0;
};
