#pragma once
#include "heroes/smithy/EquipmentWork.h"

class SuccessRate;
struct PointModel;

// A line of a piece's stats.
class CellTextPointEquipUp : public Component {
 public:
  void SetData(const PointModel& stat);
  void SetTextColor(float r, float g, float b, float a) { textx->SetColor({r, g, b, a}); }

  DESCRIBED_CLASS(CellTextPointEquipUp, Component, goIcon, icon, textx)

 private:
  Ref<GameObject> goIcon;
  Ref<Image> icon;
  Ref<Text> textx;
};

// Raises a piece by a level, if it succeeds. Each failure fills the lucky meter; a full one means
// success.
class PopupUpgradeEquipment : public EquipmentForging {
 public:
  static Ref<PopupUpgradeEquipment> ShowUp();
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnStart() override;
  void ButtonUpgradeClick();

  DESCRIBED_CLASS(PopupUpgradeEquipment, EquipmentForging, contentInfo, prefabCellText, txtCostGold,
                  slotItemStone, btnUpgrade, btnClose, successRate, ButtonUpgradeClick)

 protected:
  void Fill() override;
  void Choose(const Piece& piece) override;
  bool IsMarked(const ItemEquipmentModel& piece) const override;
  Ref<Button> TargetOf(int step) override;
  bool Lacks(int step) const override;
  void OnTargetClicked(int step) override;

 private:
  // What a rise from the present level costs, and how likely it succeeds.
  struct Terms {
    int rate;     // per cent
    float perXu;  // per cent for each coin
    int gold;
    Ptr<ItemsModel> stone;
    int stones;
  };
  static std::optional<Terms> TermsOf(const ItemEquipmentModel& piece);

  void Clear();
  void ShowPiece(const Piece& piece, const Terms& terms);
  void ShowStats(const ItemEquipmentModel& piece);
  void AddLine(const PointModel& stat, const Color& color);
  void ShowCosts(const Terms& terms);
  void ShowRate(const Terms& terms);
  void OnUpgraded(const List<CommonVector>& rows);
  void ShowAgain(int id);
  Piece FirstToRise() const;  // or none

  Ref<GameObject> contentInfo;
  Ref<CellTextPointEquipUp> prefabCellText;
  Ref<Text> txtCostGold;
  Ref<SlotMaterial> slotItemStone;
  Ref<Button> btnUpgrade, btnClose;
  Ref<SuccessRate> successRate;
};
