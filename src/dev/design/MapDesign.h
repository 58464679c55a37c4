#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"

// A map's corners, and what lies between them; exports them as the game reads them.
class MapDesign : public Component {
 public:
  void OnFrame() override;  // draws the edge
  void GenData();           // to the log and the clipboard

  static float Round2(float value);  // to one decimal, halves to the even one

  Ref<GameObject> botLeft, topRight;

  DESCRIBED_CLASS(MapDesign, Component, playerCollider, botLeft, topRight, GeoFather, TeleFather,
                  GenData)

 private:
  PlayerCollider playerCollider = PlayerCollider::TINY;
  Ref<GameObject> GeoFather, TeleFather;  // parents of the shapes and of the teleports
};

// Keeps the corners of the map design beside it.
class MapSize : public Component {
 public:
  void GenData1();  // moves the corners to the kept places
  void GenData2();  // keeps their present places

  DESCRIBED_CLASS(MapSize, Component, m_BotLeft, m_TopRight, GenData1, GenData2)

 private:
  Vector2 m_BotLeft, m_TopRight;
};

// Draws the rectangle of the map beside it on which pets wander.
class MapInfoEdge : public Component {
 public:
  void OnStart() override;
  DESCRIBED_CLASS(MapInfoEdge, Component)
};
