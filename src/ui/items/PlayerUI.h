#pragma once
#include "engine/Use.h"

struct HeroModel;
struct UserModel;
class SkeletonObject;

// A hero's figure. Without `isPlayOne` the first animation leads over to the second, which loops;
// without a second it loops itself.
class PlayerUI : public Component {
 public:
  void SetData(int avatarId, std::string_view anim1, std::string_view anim2, bool isPlayOne);

  DESCRIBED_CLASS(PlayerUI, Component, m_SkeletonObject)

 private:
  Ref<SkeletonObject> m_SkeletonObject;
};

// A player's hero in the light of what it wears.
class PlayerUIEff : public Component {
 public:
  void SetData(const Ptr<UserModel>& user, std::string_view anim1, std::string_view anim2,
               bool isPlayOne);
  // One of the player's own heroes.
  void SetDataMe(const Ptr<HeroModel>& hero, std::string_view anim1, std::string_view anim2,
                 bool isPlayOne);
  void CheckEff(const List<int>& equipmentKeys);
  void PlayerAnim(int heroId, std::string_view anim1, std::string_view anim2, bool isPlayOne);
  void HideAllEffArtifact();

  DESCRIBED_CLASS(PlayerUIEff, Component, m_SkeletonPlayer, m_SkeletonEffEquip, m_LstEffParticle,
                  m_GoEffWeapon)

 private:
  Ref<SkeletonObject> m_SkeletonPlayer, m_SkeletonEffEquip;
  List<Ref<GameObject>> m_LstEffParticle;  // of a treasure, by its faction
  Ref<GameObject> m_GoEffWeapon;
};
