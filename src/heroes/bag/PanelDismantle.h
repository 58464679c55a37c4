/*
 * Shows a given list of equipment in a grid until it is closed; SetData takes the whole list and
 * also makes the panel visible.
 */
#pragma once
#include "engine/Component.h"
#include "engine/Use.h"

struct ItemEquipmentModel;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// Pieces of equipment to look at.
class PanelDismantle : public Component {
 public:
  void OnCreate() override;
  void SetData(const List<Ptr<ItemEquipmentModel>>& pieces);
  void ButtonCloseClick() { SetActive(false); }

  DESCRIBED_CLASS(PanelDismantle, Component, m_Grid, ButtonCloseClick)

 private:
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_Grid;
};
