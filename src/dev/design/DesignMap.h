/*
 * Passes each button press on to one of two tools, which make their objects from templates. It
 * keeps no state of its own besides the two references.
 */
#pragma once
#include "dev/design/Shapes.h"
#include "dev/design/Teleports.h"

// The scene's buttons for the tools that empty their own objects, where none can lie.
class DesignMap : public Component {
 public:
  void CreateTeleport() { teleports->CreateTeleport(); }
  // Empties the tool's whole object, so children placed there by hand go too.
  void ClearTeleports() { teleports->ClearData(); }
  void CreateTamGiac() { shapes->CreateTamGiac(); }
  void CreateHinhTron() { shapes->CreateHinhTron(); }
  void CreateHinhTuGiac() { shapes->CreateHinhTuGiac(); }
  void CreateHinhVuong() { shapes->CreateHinhVuong(); }
  void CreateHinhChuNhat() { shapes->CreateHinhChuNhat(); }
  void CreateHinhThoi() { shapes->CreateHinhThoi(); }
  void ClearShapes() { shapes->ClearData(); }

  DESCRIBED_CLASS(DesignMap, Component, teleports, shapes, CreateTeleport, ClearTeleports,
                  CreateTamGiac, CreateHinhTron, CreateHinhTuGiac, CreateHinhVuong,
                  CreateHinhChuNhat, CreateHinhThoi, ClearShapes)

 private:
  // Both tools have to be set in the scene, since every button calls through one of them.
  Ref<TeleportDesign> teleports;
  Ref<GeoDesign> shapes;
};
