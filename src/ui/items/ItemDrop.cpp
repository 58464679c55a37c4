/*
 * Throws an item's icon up from a point, lets it land nearby and then removes the object. SetData
 * starts three tweens of equal length at once, for path, size and turn; the end of the turn brings
 * up the shadow and, after a delay of 1, destroys the object.
 */
#include "ui/items/ItemDrop.h"

#include <algorithm>

#include "engine/Time.h"
#include "engine/Tween.h"
#include "model/HeroModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemVipExp.h"
#include "model/PetModel.h"
#include "ui/items/ItemPictures.h"

void ItemDrop::SetData(const Ptr<Record>& item, float posX, float posY) {
  m_GoShadow->SetActive(false);
  gameObject().SetPosition({posX, posY});
  gameObject().SetLocalScale(0);
  const bool hasIcon = item && !item.As<HeroModel>() && !item.As<ItemAvatar>() &&
                       !item.As<ItemVipExp>() && !item.As<PetModel>();
  if (hasIcon) m_SpriteIcon->SetSprite(ItemPicture(item));

  const Vector2 end{posX + Random::Float(-randomDistance, randomDistance),
                    posY + Random::Float(minEndY, maxEndY)};
  const float top = posY + Random::Float(minControlPointYOffset, maxControlPointYOffset);
  // The end may lie to the left of the start, so the bounds are sorted: from 0 to -0.6 the range
  // is -0.6 to 0.
  const Vector2 middle{Random::Float(std::min(posX, end.x), std::max(posX, end.x)), top};
  MoveAlong(&gameObject(), {middle, end}, jumpDuration).SetEase(Ease::LINEAR);
  ScaleTo(&gameObject(), {1, 1}, jumpDuration);
  RotateBy(&gameObject(), rotationSpeed, jumpDuration)
      .SetEase(Ease::LINEAR)
      .OnDone(WhileAlive(this, [this] {
        m_GoShadow->SetActive(true);
        CallDelayed(1, [this] { Destroy(&gameObject()); });
      }));
}

DESCRIBE_CLASS(ItemDrop)
