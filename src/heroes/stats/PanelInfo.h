#pragma once
#include "engine/Controls.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/lists/TabManager.h"

struct PointInfoModel;

// One attribute of the player's character.
struct ItemCellInfoData : Record {
  ItemCellInfoData(const PointInfoModel& stat, std::string value, std::string explanation);

  std::int32_t iconId;
  std::string itemName, itemValue;
  std::string info;  // how the value is made up
};

class ItemCellInfo : public Component {
 public:
  void SetData(const Ptr<ItemCellInfoData>& row);
  void ButtonInfoClick();

  DESCRIBED_CLASS(ItemCellInfo, Component, mTextName, mTextValue, n_ImgIcon, m_ButonInfo,
                  ButtonInfoClick)

 private:
  Ref<Text> mTextName, mTextValue;
  Ref<Image> n_ImgIcon;
  Ref<GameObject> m_ButonInfo;
  Ptr<ItemCellInfoData> data;
};

// The emblem of the elements, which fades and turns.
class PanelFaction : public Component {
 public:
  void OnShown() override;

  DESCRIBED_CLASS(PanelFaction, Component, imgFaction, textInfo)

 private:
  Routine Play();

  Ref<Image> imgFaction;
  Ref<Text> textInfo;
};

// What the character is like now: a sheet of attributes, and the elements.
class PanelInfo : public Component, public ITabListener {
 public:
  static constexpr std::int32_t TAB_NORMAL = 1, TAB_HARD = 2;

  void SetData();
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PanelInfo, Component, tabMng, mVerPool, panelScroll, panelFaction)

 private:
  Ref<TabManager> tabMng;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> mVerPool;
  Ref<GameObject> panelScroll, panelFaction;
};
