#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

struct DropType : Record {
  explicit DropType(GoToFunction type) : m_DropType(type) {}
  GoToFunction m_DropType;
};

// Opens any feature of the game without the way there.
class TestGoto : public Component {
 public:
  void OnCreate() override;
  void OnGoto();  // shows and hides the panel

  DESCRIBED_CLASS(TestGoto, Component, m_GoPanel, m_List, OnGoto)

 private:
  void ShowCell(GameObject& cell, const DropType& entry);
  void GoTo(GoToFunction id);

  Ref<GameObject> m_GoPanel;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_List;
  List<Ptr<DropType>> dropTypeList;
  bool isShowGoToPanel = true;  // what the next press does
};
