/*
 * Pairs a cell for one level benefit with the panel whose pooled list shows them, both plain
 * components without server events.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

struct ClanWelfare;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// Something that the clan's level gives its members.
class CellClanPhucLoi : public Component {
 public:
  // Reads the clan's level at the time of the call; bind again after it changes.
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
