#pragma once
#include "engine/Graphics.h"
#include "model/EnumType.h"
#include "shell/MonoEventHandler.h"

class ItemEquipmentUI;
struct ItemEquipmentModel;

// A place on the hero's body and what is worn there: as a cell that can be tapped, or as a small
// picture with a level.
class SlotItemUI : public MonoEventHandler {
 public:
  using Items = List<Ptr<ItemEquipmentModel>>;

  SlotEquipType GetSlotTypeEquip() const { return m_TypeEquip; }
  const Ptr<ItemEquipmentModel>& GetItemEquipedInSlot() const { return m_ItemEquipModel; }

  // Of all that the hero wears, the first that belongs here.
  void SetData(const Items& lstItemEquiped, bool isClickItem);
  // As a picture; of several, the last one shows.
  void SetDataOnlyImg(const Items& lstItem);
  void SetItemEquip(const Ptr<ItemEquipmentModel>& model, bool isClickItem);
  void HideTextAndImgItemEquip();
  void UnEquipItem(const Ptr<ItemEquipmentModel>& model,
                   bool isHaveTime);  // whose time has run out

  // After the player has taken it off; the owner then shows its slots anew.
  std::function<void(const Ptr<ItemEquipmentModel>&)> m_CbUnEquip;

  DESCRIBED_CLASS(SlotItemUI, MonoEventHandler, m_TypeEquip, m_ImageItemEquip, m_TextLevelItemEquip,
                  m_ItemEquipUI)

 private:
  void ShowInfo(const Ptr<ItemEquipmentModel>& model);
  bool Takes(const ItemEquipmentModel& model) const;

  SlotEquipType m_TypeEquip = SlotEquipType::NONE;
  Ref<Image> m_ImageItemEquip;
  Ref<Text> m_TextLevelItemEquip;
  Ref<ItemEquipmentUI> m_ItemEquipUI;
  Ptr<ItemEquipmentModel> m_ItemEquipModel;
};
