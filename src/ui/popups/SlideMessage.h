#pragma once
#include <deque>

#include "engine/Graphics.h"
#include "engine/Use.h"

// Announcements of the server, running over every screen one behind the other.
class SlideMessage : public Component {
 public:
  void OnCreate() override;
  void OnPhysics() override;
  void TurnOn(const List<std::string>& texts);
  bool isActive = false;  // from the opening to the end of the closing

  DESCRIBED_CLASS(SlideMessage, Component, m_Mask, m_TxtSlide, m_GoContent)

 private:
  void TurnOff();
  void Fill();
  void Move(float offset);
  bool HasLeft(Text& slot) const;

  Ref<GameObject> m_Mask, m_GoContent;
  List<Ref<Text>> m_TxtSlide;  // two; an empty one is free
  std::deque<std::string> lstMsg;
  float speed = 0;  // units a second
};
