#pragma once
#include "engine/Physics.h"
#include "model/EnumType.h"
#include "shell/MonoEventHandler.h"

struct TeleportDataModel;

// A pad that sends the player to another map.
class TeleportController : public MonoEventHandler, public ContactHandler {
 public:
  void OnCreate() override;
  void OnTriggerEnter(const Contact& contact) override;
  void SetData(const TeleportDataModel& data);
  void ActiveGoType(int type);  // shows this look alone, from 1
  void DisableAllType();

  DESCRIBED_CLASS(TeleportController, MonoEventHandler, goType, teleportId)

 private:
  bool MayGo() const;

  List<Ref<GameObject>> goType;
  TeleportMap teleportId = TeleportMap::VILLAGE_TAVIK;
  Vector2 pos;           // of the pad, in the teleport table
  bool hasSend = false;  // ready to send
};

// Whether this is the character of the player on this device.
bool IsOwnCharacter(const GameObject& object);
