#pragma once
// Marks that make a grid or a way visible.
#include "engine/Graphics.h"
#include "engine/Use.h"

// Gives its object a collider in the shape of a cell.
class GenHexagon : public Component {
 public:
  void OnStart() override;
  DESCRIBED_CLASS(GenHexagon, Component)
};

class CellFillPath : public Component {
 public:
  void SetData(std::string_view text) { m_TextCell->SetText(text); }
  void SetDirection(Vector2 current, Vector2 next);

  DESCRIBED_CLASS(CellFillPath, Component, m_TextCell)

 private:
  Ref<Text> m_TextCell;
};
