#pragma once
#include "shell/BasePopup.h"

// The player has fallen: get up with a heart, or go home. Who does not choose in time goes home.
class PopupDead : public BasePopup {
 public:
  static Ref<PopupDead> ShowUp();
  void ButtonReviveClick() { Leave(true); }
  void ButtoBaseCampClick() { Leave(false); }

  DESCRIBED_CLASS(PopupDead, BasePopup, m_TextTime, m_GoButtonOff, m_ButtonBackHome,
                  ButtonReviveClick, ButtoBaseCampClick)

 private:
  void SetData();
  Routine CountDown();
  void Leave(bool isRevived);

  Ref<Text> m_TextTime;
  Ref<GameObject> m_GoButtonOff;  // covers the button of who has no heart
  Ref<Button> m_ButtonBackHome;
  Routine countdown;
};
