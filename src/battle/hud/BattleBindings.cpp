// What the scripts of battles use.
#include "base/AssetBundleManager.h"
#include "base/Game.h"
#include "base/ResourceHelper.h"
#include "battle/hud/BattleButtons.h"
#include "battle/hud/BattleUI.h"
#include "battle/hud/HealthBars.h"
#include "battle/hud/HitTexts.h"
#include "battle/hud/Weapon.h"
#include "boot/ScriptBindings.h"
#include "engine/Lua.h"
#include "engine/Skeleton.h"
#include "proto/PbMethodSerializer.h"
#include "proto/RoomMessages.h"
#include "ui/motion/SliderBarInfo.h"

namespace {

// The number fills both places of the path: monster 12 loads
// _QVEX/_Pack/Monster/12/12_SkeletonData.
void LoadMonster(SkeletonRenderer* figure, int monster) {
  ResourceHelper::LoadSkeletonAnimation(
      *Ref(figure), AssetBundleManager::BUNDLE_MONSTER_SKELETON,
      Format("_QVEX/_Pack/Monster/{0}/{0}_SkeletonData", monster));
}

// Works as LoadMonster does, but with the folder and the bundle of pets.
void LoadPet(SkeletonRenderer* figure, int pet) {
  ResourceHelper::LoadSkeletonAnimation(*Ref(figure), AssetBundleManager::BUNDLE_PET_SKELETON,
                                        Format("_QVEX/_Pack/Pet/{0}/{0}_SkeletonData", pet));
}

// Turns the raw bytes of a message into an object that scripts can hold; PbState is among the
// types bound below.
Ptr<PbState> ReadState(Bytes frame) {
  return Make<PbState>(PbMethodSerializer::Deserialize<PbState>(frame));
}

// Where a place of the world shows on the canvas.
Vector2 CanvasPlace(Vector2 world) {
  // The place goes from world to screen by the main camera and from there to the canvas. It holds
  // for the camera as it stands at the call, so it must be asked for again once the camera moves.
  return Screen::ToCanvas(Ref(Camera::Main())->WorldToScreen(world));
}

// The text is for whatever the pool hands out: the element of a mark.
GameObject* GetPooledObject(DisplayObjectPool* pool, std::string text) {
  // The pool takes its argument as a CommonVector, so the text travels as its only string beside
  // an empty list of numbers.
  return Ref(pool)->GetPooledObject(
      Make<CommonVector>(List<std::int64_t>(), List<std::string>{text}));
}
void ReturnObjectToPool(DisplayObjectPool* pool, GameObject* object) {
  // Nothing happens when either is null, so a script needn't check before it gives an object back.
  if (pool && object) pool->ReturnObjectToPool(object);
}

void ShowTowerKills(int killed, int required) {
  CallCopy(Game::Instance().numTowerKill, killed, required);
}

// The constant is there for its initialiser, which registers the lambda; nothing here reads its
// value.
const bool areBattleClassesKnown = ZURAZevo::AddBindings([](Lua& lua) {
  for (const Type* type :
       {&BattleSliderAnim::StaticType(), &BattleUI::StaticType(), &BulletController::StaticType(),
        &DisplayObjectPool::StaticType(), &EffectBase::StaticType(), &EffectUI::StaticType(),
        &HealthBar::StaticType(), &HealthBarEff::StaticType(), &HitFaction::StaticType(),
        &ItemHitData::StaticType(), &ItemSlotUI::StaticType(), &ItemTextHit::StaticType(),
        &PbPos::StaticType(), &PbState::StaticType(), &Slider::StaticType(), &TextHit::StaticType(),
        &TextReHp::StaticType(), &Weapon::StaticType(), &WeaponUI::StaticType()})
    lua.Bind(*type);
  // _G is Lua's table of globals, so scripts call these functions by their bare names.
  lua.BindFunction<&LoadMonster>("_G", "LoadMonster");
  lua.BindFunction<&LoadPet>("_G", "LoadPet");
  lua.BindFunction<&ReadState>("_G", "ReadState");
  lua.BindFunction<&CanvasPlace>("_G", "CanvasPlace");
  lua.BindFunction<&GetPooledObject>("_G", "GetPooledObject");
  lua.BindFunction<&ReturnObjectToPool>("_G", "ReturnObjectToPool");
  // This one goes into the table Game instead, under the name of the callback it calls rather than
  // that of the C++ function.
  lua.BindFunction<&ShowTowerKills>("Game", "numTowerKill");
});

}  // namespace
