#pragma once
#include "engine/Template.h"
#include "engine/Use.h"
#include "model/EnumType.h"

// A teleport of the map under design.
class TeleportDataDesign : public Component {
 public:
  void Create();  // its row of the server's table, to the log and the clipboard

  std::int32_t id = 0;

  DESCRIBED_CLASS(TeleportDataDesign, Component, action, type, curRoom, toRoom, gotoId, id, Create)

 private:
  ActionDesign action = ActionDesign::CREATE;
  TeleportType type = TeleportType::BLUE;
  RoomType curRoom = RoomType::NULL_, toRoom = RoomType::NULL_;
  std::int32_t gotoId = 0;
};

// Makes teleports under its own object.
class TeleportDesign : public Component {
 public:
  void CreateTeleport() { Instantiate(teleport, &gameObject()); }
  void ClearData() { gameObject().ClearChildren(); }

  DESCRIBED_CLASS(TeleportDesign, Component, teleport, CreateTeleport, ClearData)

 private:
  Ptr<Template> teleport;
};
