// What an item model shows.
#include "model/BonusModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemConsumable.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemFarmModel.h"
#include "model/ItemShardModel.h"
#include "model/ItemWeapon.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"

namespace {

// As one of the six kinds that lists of rewards hold; none for others.
Ptr<ItemsModel> ListedItem(const Ptr<Record>& item) {
  // A kind that is missing here gets no picture, no name and a count of -1 from the loaders below,
  // so a new kind of reward has to be added.
  const bool isListed = item.As<ItemWeapon>() || item.As<ItemFarmModel>() ||
                        item.As<ItemShardModel>() || item.As<ItemConsumable>() ||
                        item.As<ItemEquipmentModel>() || item.As<ItemAvatar>();
  return isListed ? item.As<ItemsModel>() : nullptr;
}

// Whether two models count together. Weapons and avatars have no key, only an id; what has neither
// stands for itself.
bool IsSameItem(const ItemsModel& a, const ItemsModel& b) {
  constexpr int kNoKey = -1;
  // The exact classes are compared first, which is what allows the unchecked cast of b to a shard
  // further down.
  if (typeid(a) != typeid(b) || a.m_ItemKey != b.m_ItemKey || IsEmptyItem(a)) return false;
  // Two weapons with key -1 and id 7 count together; ids 7 and 8 do not.
  if (a.m_ItemKey == kNoKey) return a.m_Id == b.m_Id;
  const auto* shard = dynamic_cast<const ItemShardModel*>(&a);
  return !shard || shard->m_ItemType == static_cast<const ItemShardModel&>(b).m_ItemType;
}

}  // namespace

// Frames give null just like unlisted items, so a caller has to draw them by other means.
Ptr<Sprite> Utils::LoadSpriteItem(const Ptr<Record>& item) {
  const auto avatar = item.As<ItemAvatar>();
  const bool isFrame = avatar && avatar->m_AvatarType == AvatarType::FRAME;
  return ListedItem(item) && !isFrame ? ItemPicture(item, ShardPicture::OWN) : nullptr;
}

// -1 tells an unlisted item from a real count of 0. An avatar counts as 1, whatever its m_Number
// says.
std::int64_t Utils::LoadNumberItem(const Ptr<Record>& item) {
  const auto listed = ListedItem(item);
  return !listed ? -1 : item.As<ItemAvatar>() ? 1 : listed->m_Number;
}

std::string Utils::LoadNameItem(const Ptr<Record>& item) {
  const auto listed = ListedItem(item);
  return listed ? listed->m_NameItem : "";
}

// A count of 5 and the name Gold give "5 Gold". The check keeps the -1 of unlisted items out of
// the text.
std::string Utils::LoadStringNumberItem(const Ptr<Record>& item) {
  return ListedItem(item) ? Decimal(LoadNumberItem(item)) + " " + LoadNameItem(item) : "";
}

// Clones are summed, so the models passed in keep their numbers. Entries stay in the order of
// their first appearance: gold 3, gem 1, gold 2 become gold 5, gem 1. No entry may be null.
List<Ptr<ItemsModel>> Utils::MergeListItem(const List<Ptr<ItemsModel>>& items) {
  List<Ptr<ItemsModel>> merged;
  for (const auto& item : items) {
    if (const auto same =
            First(merged, [&](const ItemsModel& other) { return IsSameItem(other, *item); }))
      same->m_Number += item->m_Number;
    else
      merged.push_back(item->Clone());
  }
  return merged;
}

// The first number is the kind, and BONUS_ITEM needs a second one, the item's id. Any other kind
// is returned unchanged as the id. An empty entry is not allowed.
int Utils::ConverBonusToItemId(const List<std::int64_t>& entry) {
  switch (const int kind = Int32(entry[0])) {
    case BonusModel::BONUS_GOLD:
      return static_cast<int>(ItemKey::GOLD);
    case BonusModel::BONUS_GEM:
      return static_cast<int>(ItemKey::GEM);
    case BonusModel::BONUS_ITEM:
      return Int32(entry[1]);
    default:
      return kind;
  }
}
