/*
 * Declares a shared base that shows one node of the artifact tree next to the piece the player
 * holds, and three popups built on it: one just informs, one chooses a branch, one pays for a
 * level. Each is opened through its own ShowUp, which passes both pieces to SetData; from there
 * the virtual SetItemMain does the drawing.
 */
#pragma once
// What a kind of artifact in the tree is, and what the player can do with it.
#include "shell/BasePopup.h"

class GameItem;
class ItemEquipmentUI;
struct ItemEquipmentModel;

class PopupInfoAccessoryBase : public BasePopup {
 public:
  // Has to come before any button is used, since the requests read both pieces.
  void SetData(const Ptr<ItemEquipmentModel>& held, const Ptr<ItemEquipmentModel>& node);

  DESCRIBED_CLASS(PopupInfoAccessoryBase, BasePopup, itemMain, textName, textPoint)

 protected:
  // An override calls the base first, which stores the node and draws its name and stats.
  virtual void SetItemMain(const Ptr<ItemEquipmentModel>& node);

  Ref<ItemEquipmentUI> itemMain;
  Ref<Text> textName, textPoint;
  Ptr<ItemEquipmentModel> itemBase;  // the player's
  Ptr<ItemEquipmentModel> item;      // of the tree
};

class PopupInfoAccessoryInfo : public PopupInfoAccessoryBase {
 public:
  static Ref<PopupInfoAccessoryInfo> ShowUp(const Ptr<ItemEquipmentModel>& held,
                                            const Ptr<ItemEquipmentModel>& node);
  void ButtonCloseClick() { ClosePopup(); }

  DESCRIBED_CLASS(PopupInfoAccessoryInfo, PopupInfoAccessoryBase, ButtonCloseClick)
};

// Begins a branch.
class PopupInfoAccessorySelect : public PopupInfoAccessoryBase {
 public:
  static Ref<PopupInfoAccessorySelect> ShowUp(const Ptr<ItemEquipmentModel>& held,
                                              const Ptr<ItemEquipmentModel>& node);
  void ButtonSelectClick();

  DESCRIBED_CLASS(PopupInfoAccessorySelect, PopupInfoAccessoryBase, ButtonSelectClick)
};

// Adds a level for a fee.
class PopupInfoAccessoryUpgrade : public PopupInfoAccessoryBase {
 public:
  static Ref<PopupInfoAccessoryUpgrade> ShowUp(const Ptr<ItemEquipmentModel>& held,
                                               const Ptr<ItemEquipmentModel>& node);
  // Lets the tree redraw an open popup after an upgrade. The held piece stays the object that
  // SetData was given.
  void UpdateItemMain(const Ptr<ItemEquipmentModel>& node) { SetItemMain(node); }
  void ButtonUpgradeClick();

  DESCRIBED_CLASS(PopupInfoAccessoryUpgrade, PopupInfoAccessoryBase, textNumber, itemFee,
                  ButtonUpgradeClick)

 protected:
  void SetItemMain(const Ptr<ItemEquipmentModel>& node) override;

 private:
  Ref<Text> textNumber;
  Ref<GameItem> itemFee;
  // Worked out with each drawing and read by the upgrade button.
  bool hasFee = false;
};
