/*
 * Declares a popup that is complete once ShowUp returns, as its filling is private.
 */
#pragma once
#include "shell/BasePopup.h"

class ItemPetUI;
struct PetModel;

// A monster of a map, with its base stats.
class PopupMonsterInfo : public BasePopup {
 public:
  static Ref<PopupMonsterInfo> ShowUp(const Ptr<PetModel>& pet);

  DESCRIBED_CLASS(PopupMonsterInfo, BasePopup, m_ItemPetUI, m_TextName, m_TfPoint,
                  m_GoPrefabCellText)

 private:
  void SetData(const Ptr<PetModel>& pet);

  Ref<ItemPetUI> m_ItemPetUI;
  Ref<Text> m_TextName;
  // m_GoPrefabCellText is the template, and m_TfPoint the parent of its copies.
  Ref<GameObject> m_TfPoint, m_GoPrefabCellText;
};
