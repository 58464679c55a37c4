#pragma once
#include "engine/Controls.h"
#include "shop/welfare/PanelWelfare.h"
#include "ui/lists/TabManager.h"

// The state of a VIP level, on its tab.
class CellTabVipPreview : public Component {
 public:
  void SetData(StatusType reward, bool isLocked, std::string_view level);

  DESCRIBED_CLASS(CellTabVipPreview, Component, m_GoLock, m_GoNotify, m_GoOldVip, m_TextLevelVip)

 private:
  Ref<Text> m_TextLevelVip;  // below the word for one's own level
  Ref<GameObject> m_GoLock, m_GoNotify, m_GoOldVip;
};

// What each VIP level gives, and how far the next one is.
class PanelPlayerVipPreview : public Kaivern::Welfare::PanelWelfare, public ITabListener {
 public:
  void SetData(const Ptr<Kaivern::Welfare::WelfareEventChildData>& page) override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void OnClickReceiveReward();
  void OnClickButtonGrey();

  DESCRIBED_CLASS(PanelPlayerVipPreview, PanelWelfare, m_TabManager, m_TfBonus, m_PrefabCellTab,
                  m_TfTab, m_SliderVip, m_TextCurrVip, m_TextCurrVipNeedUp, m_TextValueSlider,
                  m_TextDacQuyenVipLevel, m_PrefabCellTextDesc, m_TfDesc,
                  m_GoButtonChangeRewardGreen, m_GoButtonChangeRewardGrey, OnClickReceiveReward,
                  OnClickButtonGrey)

 private:
  void ShowProgress();
  void ShowTabs();
  StatusType StatusOf(int level) const;

  Ref<TabManager> m_TabManager;
  Ref<TabButton> m_PrefabCellTab;
  Ref<Slider> m_SliderVip;
  Ref<Text> m_TextCurrVip, m_TextCurrVipNeedUp, m_TextValueSlider, m_TextDacQuyenVipLevel;
  Ref<GameObject> m_TfBonus, m_TfTab, m_TfDesc, m_PrefabCellTextDesc;
  Ref<GameObject> m_GoButtonChangeRewardGreen, m_GoButtonChangeRewardGrey;
  std::int32_t m_CurrVipLevelPreview = -1;   // the level shown
  std::int32_t m_CurrentTabVipPreview = -1;  // the one last asked for: the next page opens it
};
