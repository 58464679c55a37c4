#pragma once
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/Use.h"

class EnemySkillTestController;
class Weapon;
struct WeaponModel;

// Throws any weapon at an enemy and shows what it does there.
class BattleSkillTestController : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void ButtonAttackClick() { Attack(model); }

  DESCRIBED_CLASS(BattleSkillTestController, Component, iconWeapon, mDesc, mSelectId, posIntance,
                  enemyEffs, playerEffs, hero, enemy, ButtonAttackClick)

 private:
  struct SceneEffect;
  void LoadTemplates();
  void ChooseWeapon(int option);
  Routine Attack(Ptr<WeaponModel> thrown);
  void Hit(Weapon& weapon, std::int32_t id);
  void ShowEffect(const GameObject& weapon, std::int32_t id);
  GameObject* Show(const Ptr<Template>& source, Vector2 place, float seconds);

  Ref<Image> iconWeapon;
  Ref<Text> mDesc;
  Ref<Dropdown> mSelectId;
  Ref<GameObject> posIntance;  // where things begin, and what they lie in
  Ref<EnemySkillTestController> enemyEffs, playerEffs;
  Ref<SkeletonRenderer> hero, enemy;
  Ptr<WeaponModel> model;  // the chosen one
  Ptr<Template> mGoWeapon, explode, inf, smoke, sandStom, bomb, blizzard;
  List<Ptr<Template>> hitFaction;  // of the elements 1 to 5
  List<Ref<Weapon>> mWeaponMove;   // in flight
};
