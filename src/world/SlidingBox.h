#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class NotifyController;

// A box of buttons that slides away behind its own handle. Its red dot shows while it is away.
class SlidingBox : public Component {
 public:
  void OnStart() override;
  void OnClickToggle();
  void OnClickGoTo(GoToFunction feature);

  DESCRIBED_CLASS(SlidingBox, Component, m_GoBoxButton, m_GoButtonAction, m_GoArrow, m_NotiAllEvent,
                  goesUp, OnClickToggle, OnClickGoTo)

 private:
  void ShowState();

  Ref<GameObject> m_GoBoxButton, m_GoButtonAction;
  Ref<GameObject> m_GoArrow;  // on the handle: which way the box would go
  Ref<NotifyController> m_NotiAllEvent;
  bool goesUp = true;
  bool isExpanded = true;
  Vector2 open_;  // where the box lies while it is open
};
