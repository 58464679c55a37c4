/*
 * Lets a script react to physics contacts without handling them itself. It hands in one function
 * for each kind of contact, and the matching override passes that function to Tell, which calls it
 * with the other object. Collisions and triggers are kept apart, and so are their beginning,
 * lasting and end.
 */
#pragma once
#include "engine/Physics.h"
#include "engine/Use.h"

// Tells a script of the contacts of its object, each with the other party.
class Collider2DHolder : public Component, public ContactHandler {
 public:
  using Function = std::function<void(GameObject*)>;

  // The holder owns the function it is given, with all that it captures, until the same setter is
  // called again or the component goes.
  void SetCollisionEnter(Function function) { onCollisionEnter = std::move(function); }
  void SetCollisionStay(Function function) { onCollisionStay = std::move(function); }
  void SetCollisionExit(Function function) { onCollisionExit = std::move(function); }
  void SetTriggerEnter(Function function) { onTriggerEnter = std::move(function); }
  void SetTriggerStay(Function function) { onTriggerStay = std::move(function); }
  void SetTriggerExit(Function function) { onTriggerExit = std::move(function); }
  void setGameCore(std::function<void()> function) { gameCore = std::move(function); }

  void OnCollisionEnter(const Contact& contact) override { Tell(onCollisionEnter, contact); }
  void OnCollisionStay(const Contact& contact) override { Tell(onCollisionStay, contact); }
  void OnCollisionExit(const Contact& contact) override { Tell(onCollisionExit, contact); }
  void OnTriggerEnter(const Contact& contact) override { Tell(onTriggerEnter, contact); }
  void OnTriggerStay(const Contact& contact) override { Tell(onTriggerStay, contact); }
  void OnTriggerExit(const Contact& contact) override { Tell(onTriggerExit, contact); }

  DESCRIBED_CLASS(Collider2DHolder, Component, SetCollisionEnter, SetCollisionStay,
                  SetCollisionExit, SetTriggerEnter, SetTriggerStay, SetTriggerExit, setGameCore)

 private:
  // Only the other object is handed on; a script that needs more of the contact has to get it
  // elsewhere.
  static void Tell(const Function& function, const Contact& contact) {
    CallCopy(function, contact.other);
  }
  Function onCollisionEnter, onCollisionStay, onCollisionExit;
  Function onTriggerEnter, onTriggerStay, onTriggerExit;
  std::function<void()> gameCore;  // kept for the script that sets it
};
