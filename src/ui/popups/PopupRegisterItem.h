#pragma once
#include "shell/BasePopup.h"

class GameItem;
class ItemConsumableUI;
struct ItemConsumable;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// Chooses the potion of a quick slot, and the share of health or mana below which it is used by
// itself.
class PopupRegisterItem : public BasePopup {
 public:
  // Slot 0 is for health, 1 for mana.
  static Ref<PopupRegisterItem> ShowUp(std::int32_t slot, std::int32_t threshold);
  void ProcessKEvent(int service, const Bytes* data) override;

  void OnClickRemove();
  void OnSliderValueChanged();
  void OnClickTutorialButtonSetSlider();
  void OnClickSetData();

  // What wherever a threshold is changed has in common: what it says, and what is kept of the
  // answer.
  static std::string DescribeThreshold(std::int32_t slot, std::int32_t percent);
  static void TakeThreshold(const List<std::int64_t>& answer);

  // What the tutorial points at.
  Button* GetCellFirst() const;  // of the first potion, or none
  Button* GetButtonTutorial() const { return m_ButtonClickTutorial.Get(); }
  Button* GetButtonSave() const { return m_ButtonClickSave.Get(); }
  Slider* GetSlider() const { return m_Slider.Get(); }

  DESCRIBED_CLASS(PopupRegisterItem, BasePopup, m_ItemPreview, m_TextDesc, m_GridPool, m_TextInfo,
                  m_TextTrigger, m_Slider, m_ButtonClickTutorial, m_ButtonClickSave, OnClickRemove,
                  OnSliderValueChanged, OnClickTutorialButtonSetSlider, OnClickSetData)

 private:
  void SetData(std::int32_t slot, std::int32_t threshold);
  void ClickItem(const Ptr<ItemConsumable>& item);
  void Choose(const Ptr<ItemConsumable>& item);  // or none
  bool IsOwnAnswer() const;

  Ref<ItemConsumableUI> m_ItemPreview;
  Ref<Text> m_TextDesc, m_TextInfo, m_TextTrigger;
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_GridPool;
  Ref<Slider> m_Slider;
  Ref<Button> m_ButtonClickTutorial, m_ButtonClickSave;
  std::int32_t slotId = 0;
  std::int32_t trigger = 0;             // the threshold, per cent
  std::int32_t currItemKeyInSlot = -1;  // -1: it was empty; 0: to be emptied
  List<Ptr<ItemConsumable>> items;      // copies of what is held, as they bear marks
  Ptr<ItemConsumable> m_ItemSelected;
};

// A potion with its description; a tap names it.
class ItemCellRegister : public Component {
 public:
  void SetData(const Ptr<ItemConsumable>& item);
  void OnItemClick() { CallCopy(itemClickCB, data); }

  std::function<void(const Ptr<ItemConsumable>&)> itemClickCB;

  DESCRIBED_CLASS(ItemCellRegister, Component, gameItem, m_TextDesc, OnItemClick)

 private:
  Ref<GameItem> gameItem;
  Ref<Text> m_TextDesc;
  Ptr<ItemConsumable> data;
};
