/*
 * Turns item records into sprites and answers two questions about items: whether one is an empty
 * placeholder, and how many the player holds. ItemPicture tests the record against the known
 * models one after another and asks for a sprite by the id or key of the first that fits; small
 * helpers do the same for ranks, factions and avatars. Nothing is cached here, so each call asks
 * the loaders again.
 */
#include "ui/items/ItemPictures.h"

#include "base/AssetBundleManager.h"
#include "base/GameContext.h"
#include "base/ResourceHelper.h"
#include "model/Cosmetics.h"
#include "model/HeroModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemConsumable.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemFarmModel.h"
#include "model/ItemShardModel.h"
#include "model/ItemVipExp.h"
#include "model/ItemWeapon.h"
#include "model/PetModel.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/Utils.h"

namespace {

using Bundles = AssetBundleManager;

// A weapon with the id 12 is looked for at _QVEX/_Pack/Weapon/12.
Ptr<Sprite> Load(Bundles::Id bundle, std::string_view path, int number) {
  return ResourceHelper::LoadSpriteBundle(bundle,
                                          "_QVEX/_Pack/" + std::string(path) + Decimal(number));
}
Ptr<Sprite> PetHead(int id) { return Load(Bundles::BUNDLE_PET_HEAD, "PetHead/", id); }
Ptr<Sprite> MonsterHead(int id) { return Load(Bundles::BUNDLE_MONSTER_HEAD, "MonsterHead/", id); }

// Only pets and monsters have heads here; other types fall through to their own picture even when
// HEAD is asked for. Type 3 with key 7 gives ItemShard/3_7.
Ptr<Sprite> ShardSprite(const ItemShardModel& shard, ShardPicture picture) {
  if (picture == ShardPicture::HEAD && shard.m_ItemType == ShardType::PET_SHARD)
    return PetHead(shard.m_ItemKey);
  if (picture == ShardPicture::HEAD && shard.m_ItemType == ShardType::MONSTER_SHARD)
    return MonsterHead(shard.m_ItemKey);
  return Load(Bundles::BUNDLE_ITEM_SHARD,
              Format("ItemShard/{0}_", static_cast<int>(shard.m_ItemType)), shard.m_ItemKey);
}

// Null stands for no special material, so the same call can turn the grey on and off.
Ptr<Material> Grey(bool isGrey) {
  return isGrey ? Resources::Load<Material>(GameContext::PATH_ACT_MATE_GRAY) : nullptr;
}

}  // namespace

// The first model that fits decides, so a class derived from another one in this list would have
// to be tested before it. A new kind needs its own branch, or it gets no picture.
Ptr<Sprite> ItemPicture(const Ptr<Record>& item, ShardPicture shards) {
  if (const auto weapon = item.As<ItemWeapon>())
    return Load(Bundles::BUNDLE_ITEM_WEAPON, "Weapon/", weapon->m_Id);
  if (const auto farm = item.As<ItemFarmModel>())
    return ResourceHelper::LoadItemFarm(farm->m_ItemKey, static_cast<int>(farm->m_TypeFarm));
  if (const auto shard = item.As<ItemShardModel>()) return ShardSprite(*shard, shards);
  if (const auto consumable = item.As<ItemConsumable>())
    return ConsumablePicture(consumable->m_ItemKey);
  if (const auto equipment = item.As<ItemEquipmentModel>())
    return Load(Bundles::BUNDLE_ITEM_EQUIPMENT, "ItemEquipment/", equipment->m_ItemKey);
  // Frames are split off here because AvatarPicture knows heroes and specials alone and gives null
  // for the rest.
  if (const auto avatar = item.As<ItemAvatar>())
    return avatar->m_AvatarType == AvatarType::FRAME
               ? AvatarFramePicture(avatar->m_Id)
               : AvatarPicture(avatar->m_AvatarType, avatar->m_Id);
  if (const auto hero = item.As<HeroModel>())
    return AvatarPicture(AvatarType::HERO, hero->m_HeroId);
  if (item.As<ItemVipExp>()) return Utils::LoadSpriteFromAtlas("IconCurrency", "icon_exp_vip");
  if (const auto skin = item.As<ItemDameSkinModel>())
    return Load(Bundles::BUNDLE_DAME_SKIN_ICON, "IconDameSkin/", skin->m_Id);
  if (const auto frame = item.As<ItemChatFrameModel>())
    return Load(Bundles::BUNDLE_ITEM_CHAT_SPRITE, "ItemChat/chat_icon_", frame->m_Id);
  if (const auto trail = item.As<ItemTrailModel>())
    return Load(Bundles::BUNDLE_ITEM_TRAIL, "ItemTrail/trail_icon_", trail->m_Id);
  if (const auto pet = item.As<PetModel>())
    return pet->m_PetType == PetType::ANIMAL ? PetHead(pet->m_Id) : MonsterHead(pet->m_Id);
  return nullptr;
}

Ptr<Sprite> ConsumablePicture(int itemKey) {
  return Load(Bundles::BUNDLE_ITEM_CONSUMABLE, "ItemConsumable/", itemKey);
}
Ptr<Sprite> RankPicture(int rank) {
  return Load(Bundles::BUNDLE_BGR_RANK_EQUIP, "BgrRankEquip/", rank);
}
Ptr<Sprite> FactionPicture(int faction) {
  return Utils::LoadSpriteFromAtlas("ItemInfo", "faction_" + Decimal(faction));
}
void ShowFaction(Image& image, Faction faction) {
  const int number = static_cast<int>(faction);
  // A number of 0 or less means no badge. The image is switched on again for the others, as an
  // earlier call may have hidden it.
  image.SetActive(number > 0);
  if (number > 0) image.SetSprite(FactionPicture(number));
}
void SetGrey(Image& image, bool isGrey) { image.SetMaterial(Grey(isGrey)); }
// Goes through the graphics of the button and those under it, so they turn grey together.
// Switching back clears the material of each, including one it had before.
void SetOff(const Component& button, bool isOff) {
  for (Graphic* part : button.gameObject().GetComponentsInChildren<Graphic>(true))
    part->SetMaterial(Grey(isOff));
}
Ptr<Sprite> AvatarPicture(AvatarType type, int id) {
  switch (type) {
    case AvatarType::HERO:
      return Load(Bundles::BUNDLE_AVATAR_HERO, "Avatar/AvtHero/", id);
    case AvatarType::SPECIAL:
      return Load(Bundles::BUNDLE_AVATAR_SPECIAL, "Avatar/Special/", id);
    default:
      return nullptr;
  }
}
Ptr<Sprite> AvatarFramePicture(int id) {
  return Load(Bundles::BUNDLE_AVATAR_FRAME, "Avatar/Frame/", id);
}

// Both have to be -1; an item with the id -1 and the key 5 is a real one.
bool IsEmptyItem(const ItemsModel& item) { return item.m_Id == -1 && item.m_ItemKey == -1; }

// Farm items and shards are counted by type and key together. The rest goes by the key alone,
// whatever its class: gold, gem and ruby are balances of the user, and other keys are looked up in
// the inventory as consumables.
std::int64_t HeldNumber(const Ptr<ItemsModel>& item) {
  const auto& inventory = PlayerInventory::Instance();
  if (const auto farm = item.As<ItemFarmModel>())
    return inventory.GetNumberItemFarmInvenByKeyAndType(static_cast<int>(farm->m_TypeFarm),
                                                        farm->m_ItemKey);
  if (const auto shard = item.As<ItemShardModel>())
    return inventory.GetNumberItemShardByTypeAndKey(static_cast<int>(shard->m_ItemType),
                                                    shard->m_ItemKey);
  const auto& user = GameContext::Instance().mUser;
  switch (ItemKey{item->m_ItemKey}) {
    case ItemKey::GOLD:
      return user->gold;
    case ItemKey::GEM:
      return user->gem;
    case ItemKey::RUBY:
      return user->ruby;
    default:
      return inventory.GetNumberItemConsum(item->m_ItemKey);
  }
}
