/*
 * Makes the client's classes and functions known to Lua scripts. BindClientClasses binds the
 * described types first, then two global objects, then functions, and last runs what features have
 * added through AddBindings. The functions before it adapt the client's singletons to what scripts
 * can deal with: a path of nodes becomes a list of places, and a result that is absent becomes an
 * empty optional or null.
 */
#include "boot/ScriptBindings.h"

#include "base/AssetBundleManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/ResourceHelper.h"
#include "base/SoundManager.h"
#include "base/StaticData.h"
#include "boot/Collider2DHolder.h"
#include "boot/LuaAssetBundleHelper.h"
#include "engine/Graphics.h"
#include "engine/Input.h"
#include "engine/Lua.h"
#include "engine/Skeleton.h"
#include "engine/Time.h"
#include "model/BattleModel.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/Requests.h"
#include "proto/ArenaMessages.h"
#include "shell/BridgeEvent.h"
#include "shell/NetworkController.h"
#include "ui/items/PlayerEffects.h"
#include "ui/map/MainCameraController.h"
#include "ui/map/PathFindingManager.h"
#include "ui/map/Place.h"
#include "ui/tutorial/HandTutorial.h"

namespace ZURAZevo {

namespace {

List<Bindings>& BindingsOfFeatures() {
  // A static inside the function is made at the first call, so AddBindings works even from the
  // initialiser of a static in another file, whichever file comes first.
  static List<Bindings> all;
  return all;
}

// The numbers by which scripts and screens know each other.
struct ActionLua {
  std::int32_t BattleUICB = 1;  // the battle's buttons
  DESCRIBE(ActionLua, void, BattleUICB)
};

// The part of the session that rooms deal with.
const Type& RoomContext() {
  // Scripts reach the fields described here through this type; a further field needs a line of its
  // own. Being static, it also gives Bind and SetGlobal the same Type object.
  static const Type type = NewType<GameContext, void>(
      "GameContext",
      {Describe<&GameContext::mUser>("mUser"), Describe<&GameContext::mUserData>("mUserData"),
       Describe<&GameContext::mUserSetting>("mUserSetting"),
       Describe<&GameContext::mBattle>("mBattle"), Describe<&GameContext::roomType>("roomType"),
       Describe<&GameContext::m_SubId>("m_SubId"), Describe<&GameContext::m_Channel>("m_Channel"),
       Describe<&GameContext::cacheArena>("cacheArena"),
       Describe<&GameContext::curPlayer>("curPlayer"),
       Describe<&GameContext::curDirectionX>("curDirectionX")});
  return type;
}

// ---- Functions

// The asset of a bundle, of whatever kind it is.
void LoadAssetObject(Archive& arguments, Archive& result) {
  std::int32_t bundleId = 0;
  std::string name;
  Visit(arguments, bundleId);
  Visit(arguments, name);
  // The kinds are tried in this order and the first hit wins, so a sprite hides a sound of the
  // same name in that bundle. A new kind of asset has to be added here to be found.
  for (const Type* kind :
       {&Sprite::StaticType(), &AudioClip::StaticType(), &SkeletonData::StaticType(),
        &TextAsset::StaticType(), &Template::StaticType()})
    if (auto asset = AssetBundleManager::GetInstance().LoadAny(*kind, bundleId, name))
      return result.Shared(*kind, asset);
  result.Present(false);
}

Component* GetComponentOf(GameObject* object, std::string className) {
  // A null object gives null, so a script can pass on what FindObject gave it without a check.
  return object ? object->GetComponent(className) : nullptr;
}
void PlaySound(std::string id) { SoundManager::GetInstance().PlaySound(id); }
void SetScale(GameObject* object, float scale) { Ref(object)->SetLocalScale(scale); }
Ptr<Template> LoadPrefab(std::string path) { return ResourceHelper::LoadPrefab(path); }
GameObject* InstantiatePrefab(Ptr<Template> prefab, GameObject* parent) {
  return Instantiate(prefab, parent);
}
void DestroyObject(GameObject* object) {
  if (object) Destroy(object);
}

// The place in the world under the pointer, when it has just been pressed there.
std::optional<Vector2> PressedPlace() {
  const Camera* camera = Camera::Main();
  // Without a main camera a press gives no place, since nothing can turn the screen position into
  // one.
  if (!camera || !Input::WasWorldPressed()) return std::nullopt;
  return camera->ScreenToWorld(Input::PointerPosition());
}

// Whether the player has something else to look at than the world.
bool IsScreenCovered() {
  return !Game::Instance().popupActive.empty() || PanelTutorialKeyHole::IsDark();
}

// Whether the room is there and hears the server.
bool IsRoomOpen() { return NetworkController::Instance()->IsDelivering(); }

void LoadHero(SkeletonRenderer* figure, int heroId) {
  // Hero 12, for example, loads _QVEX/BaseHero/12/12_SkeletonData.
  ResourceHelper::LoadSkeletonAnimation(*Ref(figure), 300,
                                        Format("_QVEX/BaseHero/{0}/{0}_SkeletonData", heroId));
}

List<Vector2> PlacesOf(const PathFindingManager::Path& path) {
  List<Vector2> places;
  for (const auto& node : path) places.push_back(node->worldPosition);
  return places;
}
// None where no way leads; without places for who is there already.
std::optional<List<Vector2>> FindPath(Vector2 from, Vector2 to) {
  auto& map = PathFindingManager::Instance();
  const auto path = map.FindPath(from, to);
  // An empty path alone cannot tell the two cases apart, so the nodes are compared: the same node
  // for both points means there is no way to go.
  if (path.empty() && map.GetNodeFromWorldPoint(from) != map.GetNodeFromWorldPoint(to))
    return std::nullopt;
  return PlacesOf(path);
}
// Tells the places of a way that the game wants the player to go.
void SetPathHintReceiver(std::function<void(List<Vector2>)> receiver) {
  // The lambda keeps a copy of the receiver. There is one slot, so a new receiver replaces the one
  // before.
  StaticData::m_FindingPathCb = [receiver](const auto& path) {
    CallCopy(receiver, PlacesOf(path));
  };
}
void SetWayEnd(std::optional<Vector2> place) { PathFindingManager::Instance().wayEnd = place; }
// The map's edges: top, bottom, left, right.
List<Ref<GameObject>> MapEdges() { return PathFindingManager::Instance().GetListMapSize(); }

}  // namespace

bool AddBindings(Bindings bindings) {
  // This has to run before BindClientClasses to have an effect there. The true it returns lets a
  // call stand as the initialiser of a static.
  BindingsOfFeatures().push_back(bindings);
  return true;
}

void BindClientClasses(Lua& lua) {
  for (const Type* type : {&GameObject::StaticType(),
                           &Component::StaticType(),
                           &Body::StaticType(),
                           &Text::StaticType(),
                           &CanvasGroup::StaticType(),
                           &SpriteRenderer::StaticType(),
                           &SkeletonRenderer::StaticType(),
                           &HitCharacter::StaticType(),
                           &PlayerTrail::StaticType(),
                           &Collider2DHolder::StaticType(),
                           &MainCameraController::StaticType(),
                           &Requests::StaticType(),
                           &UserModel::StaticType(),
                           &UserDataModel::StaticType(),
                           &UserSettingsModel::StaticType(),
                           &Point::StaticType(),
                           &BattleModel::StaticType(),
                           &RoomModel::StaticType(),
                           &LuaAssetBundleHelper::StaticType(),
                           &RoomContext(),
                           &ActionLua::StaticType()})
    lua.Bind(*type);
  // The context is a singleton that scripts must not free, hence the deleter that does nothing.
  lua.SetGlobal("GameContext", {&GameContext::Instance(), [](void*) {}}, RoomContext());
  // No C++ code here keeps this object, so the shared pointer handed over is what keeps it alive.
  lua.SetGlobal("ActionLua", std::make_shared<ActionLua>(), ActionLua::StaticType());

  // LoadAssetObject reads its arguments and writes its result by hand, because the type of the
  // result is not known until run time; the functions below are bound by their signatures.
  lua.BindFunction("LuaAssetBundleHelper", "LoadAssetObject", &LoadAssetObject);
  // Names in _G are called bare in a script; the others go through their table, as in
  // Time.DeltaTime.
  lua.BindFunction<&FindObject>("_G", "FindObject");
  lua.BindFunction<&GetComponentOf>("_G", "GetComponent");
  lua.BindFunction<&PlaySound>("SoundManager", "PlaySound");
  lua.BindFunction<&SetScale>("_G", "SetScale");
  lua.BindFunction<&LoadPrefab>("_G", "LoadPrefab");
  lua.BindFunction<&InstantiatePrefab>("_G", "Instantiate");
  lua.BindFunction<&DestroyObject>("_G", "Destroy");
  lua.BindFunction<&IsScreenCovered>("_G", "IsScreenCovered");
  lua.BindFunction<&IsRoomOpen>("_G", "IsRoomOpen");
  lua.BindFunction<&LoadHero>("_G", "LoadHero");
  lua.BindFunction<&Time::DeltaTime>("Time", "DeltaTime");
  lua.BindFunction<&Input::Axis>("Input", "Axis");
  lua.BindFunction<&PressedPlace>("Input", "PressedPlace");
  lua.BindFunction<&FindPath>("PathFinding", "FindPath");
  lua.BindFunction<&SetPathHintReceiver>("PathFinding", "SetHintReceiver");
  lua.BindFunction<&SetWayEnd>("PathFinding", "SetWayEnd");
  lua.BindFunction<&Place::ArriveAgain>("PathFinding", "ArriveAgain");
  lua.BindFunction<&BridgeEvent::LeaveGuide>("PathFinding", "LeaveGuide");
  lua.BindFunction<&MapEdges>("PathFinding", "MapEdges");
  // Last, so a feature finds the classes and functions above already bound. A binding must not
  // call AddBindings, which would grow the list during this loop.
  for (const Bindings bindings : BindingsOfFeatures()) bindings(lua);
}

}  // namespace ZURAZevo
