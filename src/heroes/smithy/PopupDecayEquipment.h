/*
 * Declares the popup for dismantling pieces, where the grid of picks, the yield preview and the
 * decay button all follow from one list of chosen pieces.
 */
#pragma once
#include "heroes/smithy/EquipmentWork.h"

class ItemConsumableUI;

// Breaks pieces down into stones and gold.
class PopupDecayEquipment : public EquipmentWork {
 public:
  static Ref<PopupDecayEquipment> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonAutoSelectClick();
  void ButtonUnAutoSelectClick();
  void ButtonDecayClick();

  DESCRIBED_CLASS(PopupDecayEquipment, EquipmentWork, m_GridChosen, contentText, gameItem,
                  goAutoSelect, goUnAutoSelect, goButtonDecay, ButtonAutoSelectClick,
                  ButtonUnAutoSelectClick, ButtonDecayClick)

 protected:
  void Fill() override;
  void Choose(const Piece& piece) override;
  bool IsMarked(const ItemEquipmentModel& piece) const override;
  void Sort(List<Piece>& pieces) const override;

 private:
  void OfferToTakeOff(const Piece& piece) const;
  void LetGoOfAll();
  void ShowChosen();
  // Only adds cells, so contentText must have been emptied by ShowChosen first.
  void ShowYield();
  void AddYield(int itemKey, int number);
  void OfferAll(bool isOffered);

  Ref<ZURAZevo::UIPool::GridPoolGroup> m_GridChosen;
  Ref<GameObject> contentText, goAutoSelect, goUnAutoSelect, goButtonDecay;
  Ref<ItemConsumableUI> gameItem;
  // Code that adds or removes a piece here must set its m_Selected as well, because Choose looks
  // at that flag and not at this list.
  List<Piece> m_ListItemModelSendServer;  // in the order of choosing
};
