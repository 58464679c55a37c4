#pragma once
#include "engine/Input.h"
#include "engine/Use.h"

// An element that the player moves about, or taps. Derived classes say what follows.
class DragDropBehavior : public Component, public PointerHandler {
 public:
  void MoveToPosition(Vector2 position);  // on the screen's canvas, with a short motion
  void SetCbMoveDone(std::function<void()> done) { m_CbMoveDone = std::move(done); }

  bool TakesPress() const override { return true; }
  bool TakesDrag() const override { return m_EnableDragDrop; }
  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPressLost(const PointerEvent&) override { m_IsClick = false; }
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  DESCRIBED_CLASS(DragDropBehavior, Component, m_EnableDragDrop)

 protected:
  virtual void OnItemClick() {}  // then OnItemPointUp; neither after a longer way
  virtual void OnItemDrop(Vector2) {}
  virtual void OnItemPointUp() {}
  virtual void OnItemPointDown() {}

  bool m_EnableDragDrop = false;

 private:
  bool m_IsClick = false;
  Vector2 m_PointDown, m_PointBeginDrag, m_PosContentBeginDrag;
  std::function<void()> m_CbMoveDone;
};
