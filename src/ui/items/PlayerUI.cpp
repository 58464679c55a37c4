/*
 * Shows a hero's figure with its animation and, in PlayerUIEff, the light of its equipment.
 * SetData reads the equipment keys from a user's list, SetDataMe finds them through the player's
 * inventory. Both hand them to CheckEff, which sets the three kinds of light, and then start the
 * figure.
 */
#include "ui/items/PlayerUI.h"

#include "config/DbManager.h"
#include "model/HeroModel.h"
#include "model/ItemEquipmentModel.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "ui/items/SkeletonObject.h"

namespace {

constexpr int kSlots = 6;  // whose ranks make the light

void ShowHero(SkeletonObject& figure, int heroId, std::string_view anim1, std::string_view anim2,
              bool isPlayOne) {
  figure.LoadHeroSkeletonGraphicUI(heroId);
  // isPlayOne wins and ignores anim2. Otherwise an empty anim1 plays nothing, even when anim2 is
  // given.
  if (isPlayOne)
    figure.PlayAnimationOnce(anim1);
  else if (!anim1.empty() && !anim2.empty())
    figure.PlayAnimationOnce(anim1, anim2);
  else if (!anim1.empty())
    figure.PlayAnimationLoop(anim1);
}

}  // namespace

void PlayerUI::SetData(int avatarId, std::string_view anim1, std::string_view anim2,
                       bool isPlayOne) {
  ShowHero(*m_SkeletonObject, avatarId, anim1, anim2, isPlayOne);
}

void PlayerUIEff::SetData(const Ptr<UserModel>& user, std::string_view anim1,
                          std::string_view anim2, bool isPlayOne) {
  List<int> keys;
  // The keys stand at 1, 4, 7 and so on: a list of nine entries gives three keys.
  for (int i = 1; i < Size(user->itemEquiped); i += 3) keys.push_back(user->itemEquiped[i]);
  CheckEff(keys);
  PlayerAnim(user->heroIdUsing, anim1, anim2, isPlayOne);
}

void PlayerUIEff::SetDataMe(const Ptr<HeroModel>& hero, std::string_view anim1,
                            std::string_view anim2, bool isPlayOne) {
  List<int> keys;
  // Ids of 0 or less and ids the inventory doesn't hold are left out.
  for (const int id : hero->m_ListItemEquipedId)
    if (const auto held = id > 0 ? PlayerInventory::Instance().GetItemEquipmentById(id) : nullptr)
      keys.push_back(held->m_ItemKey);
  CheckEff(keys);
  PlayerAnim(hero->m_HeroId, anim1, anim2, isPlayOne);
}

void PlayerUIEff::PlayerAnim(int heroId, std::string_view anim1, std::string_view anim2,
                             bool isPlayOne) {
  ShowHero(*m_SkeletonPlayer, heroId, anim1, anim2, isPlayOne);
}

void PlayerUIEff::CheckEff(const List<int>& equipmentKeys) {
  int ranks = 0;
  bool hasWeapon = false;
  Ptr<ItemEquipmentModel> treasure;
  for (const int key : equipmentKeys) {
    const auto item = key > 0 ? DbManager::GetInstance()->GetItemEquipModelById(key) : nullptr;
    if (!item) continue;
    switch (item->m_TypeEquip) {
      case SlotEquipType::HAT:
      case SlotEquipType::GLOVER:
      case SlotEquipType::SHIRT:
      case SlotEquipType::SHOES:
      case SlotEquipType::RING:
      case SlotEquipType::NECK:
        ranks += item->m_Rank;
        break;
      case SlotEquipType::TREASURE:
        // Of several treasures the last one decides the light.
        treasure = item;
        break;
      case SlotEquipType::WEAPON:
        hasWeapon = true;
        break;
      default:
        break;
    }
  }
  // The average rank over six slots, rounded down; an empty slot counts as 0. Ranks that add up to
  // 17 give 17 / 6 = 2 and play animation "2", while a sum below 6 hides the light.
  if (const int level = ranks / kSlots; level >= 1)
    m_SkeletonEffEquip->PlayAnimationLoop(Decimal(level));
  else
    m_SkeletonEffEquip->HideObject();
  // All go dark first, or the light of an earlier treasure would stay on beside the new one.
  HideAllEffArtifact();
  // Faction 1 lights entry 0. No treasure gives -1, which the range check drops, as it does a
  // faction beyond the list.
  const int light = treasure ? static_cast<int>(treasure->m_Faction) - 1 : -1;
  if (light >= 0 && light < Size(m_LstEffParticle)) m_LstEffParticle[light]->SetActive(true);
  m_GoEffWeapon->SetActive(hasWeapon);
}

void PlayerUIEff::HideAllEffArtifact() {
  for (const auto& light : m_LstEffParticle) light->SetActive(false);
}

DESCRIBE_CLASS(PlayerUI)
DESCRIBE_CLASS(PlayerUIEff)
