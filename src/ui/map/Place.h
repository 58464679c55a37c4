#pragma once
#include <map>

#include "engine/Physics.h"
#include "model/EnumType.h"
#include "shell/MonoEventHandler.h"

class BasePopup;
class UIController;

// Something in the world that acts when the player comes up to it: a door, a character, a pad.
class Place : public MonoEventHandler, public ContactHandler {
 public:
  void OnTriggerEnter(const Contact& contact) override;
  void OnTriggerStay(const Contact& contact) override;
  void OnTriggerExit(const Contact& contact) override;
  virtual void Arrive() = 0;

  // When the player stands at the place there, that acts as if he had just come.
  static bool ArriveAgain(Vector2 there);

  Ref<BasePopup> m_CurPopupOpenByCollider;  // closes when the player leaves

  DESCRIBED_CLASS(Place, MonoEventHandler)

 protected:
  // The bar, cleared for the buttons of this place. They stay until the player leaves, or comes to
  // another place that takes the bar.
  UIController& TakeBar(ModeBotButton mode);
  using Buttons = std::map<int, std::function<void()>>;
  void TakeBar(ModeBotButton mode, const Buttons& buttons);  // by their number in the mode's set
  // Whether the tutorial waited with it.
  static bool FinishStep(int step);

 private:
  void Welcome();
  bool IsPassedBy() const;
  void Leave();

  bool hasArrived_ = false;  // the player, and is still here
  static inline List<Ref<Place>> touched_;
  static inline Ref<Place> barOwner_;
};

// Whether this is the character of the player on this device.
bool IsOwnCharacter(const GameObject& object);
