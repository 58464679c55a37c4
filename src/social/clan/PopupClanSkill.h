#pragma once
#include "shell/BasePopup.h"
#include "social/clan/ClanSkillCellItemSkill.h"
#include "ui/lists/TabManager.h"

struct ClanWelfare;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// The tree of skills.
class PanelClanSkill : public MonoEventHandler {
 public:
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickReset();

  DESCRIBED_CLASS(PanelClanSkill, MonoEventHandler, m_LstCellSkill, OnClickReset)

 private:
  void ShowSkills(const List<std::int64_t>& levels);

  List<Ref<ClanSkillCellItemSkill>> m_LstCellSkill;
  bool m_IsResetFree = false;
};

// Something that the clan's level gives its members.
class CellClanPhucLoi : public Component {
 public:
  void SetData(const ClanWelfare& benefit);

  DESCRIBED_CLASS(CellClanPhucLoi, Component, m_TextLevel, m_TextDesc, m_ImgIcon, m_GoLock,
                  m_GoArrow)

 private:
  Ref<Text> m_TextLevel, m_TextDesc;
  Ref<Image> m_ImgIcon;
  Ref<GameObject> m_GoLock, m_GoArrow;
};

class PanelClanPhucLoi : public Component {
 public:
  void OnStart() override;
  DESCRIBED_CLASS(PanelClanPhucLoi, Component, m_ListBenefit)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListBenefit;
};

// What a clan's members learn there, and what its level gives them.
class PopupClanSkill : public BasePopup, public ITabListener {
 public:
  static constexpr int TAB_SKILL = 1, TAB_BENEFIT = 2;

  static Ref<PopupClanSkill> ShowUp();
  void OnCreate() override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupClanSkill, BasePopup, m_TabManager, m_TextTitle, m_PanelSkill,
                  m_PanelBenefit)

 private:
  Ref<TabManager> m_TabManager;
  Ref<Text> m_TextTitle;
  Ref<GameObject> m_PanelSkill, m_PanelBenefit;
};
