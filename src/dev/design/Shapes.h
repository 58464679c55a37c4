#pragma once
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "engine/Use.h"

// Makes shapes under its own object.
class GeoDesign : public Component {
 public:
  void CreateTamGiac() { Create(tamGiac); }
  void CreateHinhTron() { Create(hinhTron); }
  void CreateHinhTuGiac() { Create(hinhTuGiac); }
  void CreateHinhVuong() { Create(hinhVuong); }
  void CreateHinhChuNhat() { Create(hinhChuNhat); }
  void CreateHinhThoi() { Create(hinhThoi); }
  void ClearData() { gameObject().ClearChildren(); }

  DESCRIBED_CLASS(GeoDesign, Component, tamGiac, hinhTron, hinhTuGiac, hinhVuong, hinhChuNhat,
                  hinhThoi, CreateTamGiac, CreateHinhTron, CreateHinhTuGiac, CreateHinhVuong,
                  CreateHinhChuNhat, CreateHinhThoi, ClearData)

 private:
  void Create(const Ptr<Template>& shape) { Instantiate(shape, &gameObject()); }

  // A triangle, circle, quadrilateral, square, rectangle and rhombus.
  Ptr<Template> tamGiac, hinhTron, hinhTuGiac, hinhVuong, hinhChuNhat, hinhThoi;
};

// A shape; its line tells whether players walk inside it or keep out.
class Geometry : public Component {
 public:
  void OnStart() override;
  Color GetColor() const;
  static float Round2(float value);

  DESCRIBED_CLASS(Geometry, Component, isIn)

 private:
  bool isIn = false;
};

// Turns clockwise.
class BlockRotate : public Component {
 public:
  void OnFrame() override;

  DESCRIBED_CLASS(BlockRotate, Component, turnSpeed)

 private:
  std::int32_t turnSpeed = 30;  // in 20 degrees a second
};
