#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// An item that jumps out of a place in the world, lands and goes.
class ItemDrop : public Component {
 public:
  void SetData(const Ptr<Record>& item, float posX, float posY);  // the item may be none

  DESCRIBED_CLASS(ItemDrop, Component, m_SpriteIcon, jumpDuration, rotationSpeed, randomDistance,
                  minEndY, maxEndY, minControlPointYOffset, maxControlPointYOffset, m_GoShadow)

 private:
  Ref<SpriteRenderer> m_SpriteIcon;
  float jumpDuration = 0.5f, rotationSpeed = 360;
  float randomDistance = 1;           // sideways, to either side
  float minEndY = 0, maxEndY = 0.1f;  // where it lands, above the start
  float minControlPointYOffset = 0.3f, maxControlPointYOffset = 0.8f;  // the top of the jump
  Ref<GameObject> m_GoShadow;
};
