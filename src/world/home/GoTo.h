#pragma once
#include "engine/Controls.h"
#include "ui/map/Place.h"

// A door to a feature. Who comes to it gets in; who taps its sign is led there.
class GoTo : public Place {
 public:
  void OnCreate() override;
  void Arrive() override;
  void OnClickToFunction();
  static bool IsPopupShowing(GoToFunction place);
  static Ref<BasePopup> OpenHall(GoToFunction place);  // none where no screen lies behind the door

  DESCRIBED_CLASS(GoTo, Place, m_GoTo, m_Sign, OnClickToFunction)

 private:
  void ArriveAtOpenPlace();  // that no feature locks
  void TakeBarForClan();

  GoToFunction m_GoTo = GoToFunction::NONE;
  Ref<Button> m_Sign;
};

// Lets the player be seen behind a house.
class HouseController : public Component, public ContactHandler {
 public:
  void OnTriggerEnter(const Contact& contact) override { Show(contact, 0.5f); }
  void OnTriggerExit(const Contact& contact) override { Show(contact, 1); }

  DESCRIBED_CLASS(HouseController, Component, house)

 private:
  void Show(const Contact& contact, float alpha);
  Ref<SpriteRenderer> house;
};
