/*
 * Plays the throw of a chosen weapon at a dummy enemy and shows what it causes. Setting up loads
 * the weapon table, then the selector and the templates, and ends by choosing the first weapon. An
 * attack runs as a routine that puts the weapon into mWeaponMove, where OnFrame moves it until the
 * routine takes it out and lets it hit. The hit then shows either an effect on a body or one in
 * the scene.
 */
#include "dev/battle/BattleSkillTestController.h"

#include <algorithm>

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "battle/hud/Weapon.h"
#include "config/DbManager.h"
#include "dev/PlayAnimation.h"
#include "dev/battle/EnemySkillTestController.h"
#include "model/WeaponModel.h"

namespace {

// Ids 1 to 30 are offered, so the weapon table needs at least as many rows, in the order of their
// ids.
constexpr int kWeapons = 30;

// What a weapon does to a body.
struct BodyEffect {
  std::int32_t weapon;
  // Picks playerEffs when true and enemyEffs when false.
  bool onHero;
  EffectTestType type;
  float seconds;
};
// A weapon listed here never gets to ShowEffect, so an id belongs in this table or in kEffects,
// not in both. Weapons in neither, such as 1 and 2, show only the hit of their faction.
constexpr BodyEffect kBodyEffects[] = {
    {3, false, EffectTestType::poison, 4},     {4, false, EffectTestType::slow, 3},
    {7, false, EffectTestType::stun, 2},       {9, false, EffectTestType::broken, 3},
    {13, true, EffectTestType::reHpBasic, 2},  {15, true, EffectTestType::shieldFire, 6},
    {17, false, EffectTestType::toxic, 4},     {19, true, EffectTestType::deco, 1},
    {21, true, EffectTestType::runa, 7},       {23, false, EffectTestType::dotFire, 5},
    {24, false, EffectTestType::burned, 4.5f}, {25, false, EffectTestType::reHpBasic, 4},
    {26, true, EffectTestType::bersek, 8},     {28, false, EffectTestType::broken, 3}};

}  // namespace

// What breaks out in the scene.
struct BattleSkillTestController::SceneEffect {
  std::int32_t weapon;
  // A pointer to the member and not the template itself, as the table is constant while the
  // templates are loaded at run time.
  Ptr<Template> BattleSkillTestController::*source;
  float seconds;
};

void BattleSkillTestController::OnCreate() {
  DbManager::GetInstance()->LoadOnlyDBWeapon();
  List<std::string> weaponIds;
  for (int id = 1; id <= kWeapons; ++id) weaponIds.push_back(Decimal(id));
  mSelectId->SetOptions(weaponIds);
  mSelectId->onValueChanged.Add([this](int option) { ChooseWeapon(option); });
  LoadTemplates();
  // Sets the model, icon and description for the option selected at the start, without waiting for
  // a change.
  ChooseWeapon(mSelectId->Value());
}

void BattleSkillTestController::LoadTemplates() {
  mGoWeapon = ResourceHelper::LoadPrefab("Prefabs/Battle/Weapon/basic");
  // Faction n lands at index n - 1, which is how Hit finds it.
  for (int faction = 1; faction <= 5; ++faction)
    hitFaction.push_back(
        ResourceHelper::LoadPrefab("_Pack/BattleEffect/HitFaction/" + Decimal(faction)));
  // The number belongs to the prefab's name and is not a weapon's id: bomb is Effect16 but goes
  // with weapon 30.
  for (const auto& [effect, number] : {std::pair{&explode, 1},
                                       {&inf, 6},
                                       {&smoke, 10},
                                       {&sandStom, 11},
                                       {&bomb, 16},
                                       {&blizzard, 22}})
    *effect = ResourceHelper::LoadPrefab("Prefabs/Battle/Effect/Effect" + Decimal(number));
}

// Options count from 0 and ids from 1: option 4 takes row 4 of the table and the icon of weapon 5.
void BattleSkillTestController::ChooseWeapon(int option) {
  model = DbManager::GetInstance()->m_ListWeapon[option];
  iconWeapon->SetSprite(ResourceHelper::LoadSpriteBundle(
      AssetBundleManager::BUNDLE_ITEM_WEAPON, "_QVEX/_Pack/Weapon/" + Decimal(option + 1)));
  mDesc->SetText(model->desc);
}

void BattleSkillTestController::OnStart() {
  // Brings a figure back to idle once the named animation has ended. The view in `after` outlives
  // this call because both names are literals.
  const auto rest = [](SkeletonRenderer& figure, std::string_view after) {
    figure.player.onCompleted.Add([&figure, after](const std::string& name) {
      if (name == after) PlayAnimation(figure, "idle", true);
    });
  };
  rest(*hero, "attack");
  rest(*enemy, "hit");
  PlayAnimation(*hero, "idle", true);
}

void BattleSkillTestController::OnFrame() {
  // The step is the same however long the frame is: at 60 frames a second, the 0.35 seconds of
  // flight make about 21 steps, or 0.735 units.
  constexpr Vector2 kStep{0.035f, 0};  // a frame
  for (const auto& weapon : mWeaponMove)
    weapon->gameObject().SetPosition(weapon->gameObject().Position() + kStep);
}

// Holds its own pointer to the weapon, so choosing another one during the waits doesn't change the
// throw under way.
Routine BattleSkillTestController::Attack(Ptr<WeaponModel> thrown) {
  PlayAnimation(*hero, "attack", false);
  co_await Seconds(0.3f);
  Ref<Weapon> weapon = Instantiate(mGoWeapon, posIntance.Get())->GetComponent<Weapon>();
  weapon->SetData(thrown->id, static_cast<std::int32_t>(thrown->faction));
  mWeaponMove.push_back(weapon);
  co_await Seconds(0.35f);
  // Out of the list before it is destroyed, or OnFrame would go on moving it. Hit comes before
  // Destroy because it reads the weapon's place, faction and rotation.
  std::erase(mWeaponMove, weapon);
  Hit(*weapon, thrown->id);
  Destroy(&weapon->gameObject());
}

void BattleSkillTestController::Hit(Weapon& weapon, std::int32_t id) {
  // Needs a faction from 1 to 5, the range that LoadTemplates has filled.
  Show(hitFaction[weapon.GetFaction() - 1], weapon.gameObject().Position(), 0.2f);
  PlayAnimation(*enemy, "hit", false);
  if (const auto effect = std::ranges::find(kBodyEffects, id, &BodyEffect::weapon);
      effect != std::end(kBodyEffects))
    (effect->onHero ? playerEffs : enemyEffs)->PlayEffectBody(effect->type, effect->seconds);
  else
    ShowEffect(weapon.gameObject(), id);
}

void BattleSkillTestController::ShowEffect(const GameObject& weapon, std::int32_t id) {
  using Self = BattleSkillTestController;
  static constexpr SceneEffect kEffects[] = {{5, &Self::explode, 0.4f}, {12, &Self::inf, 2},
                                             {20, &Self::smoke, 6},     {22, &Self::sandStom, 3},
                                             {27, &Self::blizzard, 5},  {30, &Self::bomb, 5}};
  const auto effect = std::ranges::find(kEffects, id, &SceneEffect::weapon);
  if (effect == std::end(kEffects)) return;
  // Smoke starts where weapons are thrown from, the others where the weapon struck. All but inf
  // take on the weapon's rotation.
  const bool isSmoke = effect->source == &Self::smoke, isInf = effect->source == &Self::inf;
  GameObject* shown = Show(this->*effect->source,
                           isSmoke ? posIntance->Position() : weapon.Position(), effect->seconds);
  if (!isInf) shown->SetLocalRotation(weapon.LocalRotation());
}

// The object removes itself after the given seconds, so a caller may use the returned pointer at
// once but must not keep it.
GameObject* BattleSkillTestController::Show(const Ptr<Template>& source, Vector2 place,
                                            float seconds) {
  GameObject* made = Instantiate(source, posIntance.Get());
  made->SetPosition(place);
  CallDelayed(seconds, [made = Ref<GameObject>(made)] { Destroy(made); });
  return made;
}

DESCRIBE_CLASS(BattleSkillTestController)
