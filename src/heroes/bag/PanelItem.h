#pragma once
#include "heroes/bag/BagPanel.h"

class GameItem;
class ItemPetUI;
class PopupRegisterItem;
struct ItemConsumable;

// The things to use and open, the pet that goes with the hero, and the two potions that are used by
// themselves.
class PanelItem : public BagPanel {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetData(int slots) override;

  void OnClickSelectPet();
  // Slot 0 is for health, 1 for mana.
  void ClickRegisterItem(int slot);
  void ClickRemoveItemUse(int slot) { m_DataSender->ChangeItemSlot(slot, 0); }
  const Ref<PopupRegisterItem>& GetPopupRegisterItem() const { return m_PopupRegisterItem; }

  std::function<void()> m_CbPetSelect;  // another pet, or none, goes with the hero

  DESCRIBED_CLASS(PanelItem, BagPanel, itemAutoUse, btnRemoveItemUse, itemPetUI, OnClickSelectPet,
                  ClickRegisterItem, ClickRemoveItemUse)

 protected:
  Items Held() const override;

 private:
  void SetRegisterItem();
  void SetPet();
  void ShowInfo(const Ptr<ItemConsumable>& item);
  void Open(const Ptr<ItemConsumable>& item);
  void PlayLottery(const Ptr<ItemConsumable>& item);
  void ShowTickets(const List<std::int64_t>& numbers);

  List<Ref<GameItem>> itemAutoUse;
  List<Ref<GameObject>> btnRemoveItemUse;  // beside each
  Ref<ItemPetUI> itemPetUI;
  Ref<PopupRegisterItem> m_PopupRegisterItem;     // while it is open
  ItemType m_ItemTypeHasSelect = ItemType::NONE;  // opened last
};
