#pragma once
#include "ui/map/Place.h"

struct TeleportDataModel;

// A pad that sends the player to another map.
class TeleportController : public Place {
 public:
  void OnCreate() override;
  void Arrive() override;
  void SetData(const TeleportDataModel& data);
  void ActiveGoType(int type);  // shows this look alone, from 1
  void DisableAllType();

  DESCRIBED_CLASS(TeleportController, Place, goType, teleportId)

 private:
  bool MayGo() const;

  List<Ref<GameObject>> goType;
  TeleportMap teleportId = TeleportMap::VILLAGE_TAVIK;
  Vector2 pos;           // of the pad, in the teleport table
  bool hasSend = false;  // ready to send
};
