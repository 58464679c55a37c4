/*
 * Shows an item of whatever class in one cell. SetItem and SetItemPrice go through Begin, which
 * hides what was shown and handles a missing item; then the class of the model picks a look, which
 * Show makes from its prefab at first use and keeps for later items. So a cell collects looks,
 * with the others hidden. The calls for taps, numbers and font sizes reach only looks that exist
 * already, so they belong after the item has been set.
 */
#include "ui/items/GameItem.h"

#include "engine/Log.h"
#include "shell/BasePopup.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/SkeletonObject.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupItemInfo.h"

namespace {

constexpr int kPerLevel = 4;  // pieces that the bar counts for a level

void LogInvalid() { Log::Error("---- Invalid object set to GameItem"); }

}  // namespace

GameItem::GameItem() = default;

// Visits the looks made so far and skips the rest. A new kind must be added to the list here, or
// HideAll would leave its look standing beside the next one.
template <class F>
void GameItem::ForEachLook(F call) {
  const auto visit = [&](auto&... kinds) { ((kinds.look ? call(*kinds.look) : void()), ...); };
  visit(m_ItemWeapon, m_ItemFarm, m_ItemShard, m_ItemConsumable, m_ItemEquip, m_ItemAvatar,
        m_ItemHero, m_ItemVipExp, m_ItemDameSkinUI, m_ItemChatFrameUI, m_ItemTrailUI, m_ItemPetUI);
}

template <class Look>
Look& GameItem::Show(Kind<Look>& kind) {
  // The default tap is given only here, when the look is made, so a callback that a screen has put
  // in its place outlasts later items.
  if (!kind.look) {
    kind.look =
        MakeFromPrefab<Look>("_Shared/Prefabs/" + std::string(kind.prefab), m_TfContainer.Get());
    // Weapons are asked about first: they take a click callback too, but their tap leads to the
    // upgrade screen and not to the item's description.
    if constexpr (std::is_same_v<Look, ItemWeaponUI>) {
      if (!m_IsCleaCb) kind.look->SetClickCallback(WhileAlive(this, &GameItem::OpenWeapon));
    } else if constexpr (requires { kind.look->SetClickCallback(nullptr); }) {
      // Looks that have no SetClickCallback get no tap at all.
      if (!m_IsCleaCb)
        kind.look->SetClickCallback(
            [](const auto& item) { PopupItemInfo::ShowUp(item, true, false); });
    }
  }
  kind.look->SetActive(true);
  return *kind.look;
}

// Works only for weapons whose m_BonusType is BONUS_WEAPON. modeWeapon and closeCB are read at the
// tap, so a screen may set them after the item.
void GameItem::OpenWeapon(const Ptr<ItemWeapon>& weapon) {
  if (weapon->m_BonusType != BonusType::BONUS_WEAPON) return;
  if (const auto popup = Screens::PopupUpgradeWeapon(weapon, modeWeapon))
    popup->closeDoneCB = closeCB;
}

void GameItem::HideAll() {
  ForEachLook([](auto& look) { look.SetActive(false); });
  for (const auto& part : {isCheck, m_GoItemNull, m_GoItemSlot, m_GoLock}) Activate(part, false);
  Activate(textDesc, false);
  if (m_SkeletonHighlight) m_SkeletonHighlight->HideObject();
}

void GameItem::ShowHighlight() {
  if (!m_SkeletonHighlight) return;
  // The skeleton is loaded once, for the first item that needs it; afterwards only the animation
  // is started again.
  if (!std::exchange(m_LoadSkeletonHighlight, true)) {
    m_SkeletonHighlight->LoadSkeleton("_QVEX/_Common/Skeleton/HighLight/Effect_boder");
    // The highlight must not catch the taps meant for the item.
    m_SkeletonHighlight->SetRaycastTarget(false);
  }
  m_SkeletonHighlight->PlayAnimationLoop("Do");
}

// Whether there is an item to show.
bool GameItem::Begin(const Ptr<Record>& model, bool isBag) {
  HideAll();
  if (model) {
    m_GameItem = model;
    return true;
  }
  // A missing item is an error in a bag and gets logged; elsewhere the empty look is a normal
  // state.
  if (isBag) {
    Activate(m_GoItemSlot, true);
    m_GameItem = nullptr;
    LogInvalid();
  } else {
    Activate(m_GoItemNull, true);
  }
  Activate(m_SliderInfo, false);
  return false;
}

void GameItem::SetItem(const Ptr<Record>& model, bool isShowBar, bool isBag,
                       bool isOffAvatarImgNoHas) {
  // Begin has already shown the right empty look, so nothing is left to do.
  if (!Begin(model, isBag)) return;
  // The first class that fits decides. A model of none of these classes is logged and leaves the
  // cell without a look, since Begin has hidden them all.
  if (const auto weapon = model.As<ItemWeapon>()) {
    Show(m_ItemWeapon).SetItem(weapon);
    // Comes after Begin, which switches the check mark off for every item.
    SetDone(weapon->m_ShowCheck);
  } else if (const auto farm = model.As<ItemFarmModel>()) {
    Show(m_ItemFarm).SetItem(farm);
    Remember(*farm);
  } else if (const auto shard = model.As<ItemShardModel>()) {
    Show(m_ItemShard).SetItem(shard);
    Remember(*shard);
  } else if (const auto consumable = model.As<ItemConsumable>()) {
    ShowConsumable(consumable, isShowBar);
  } else if (const auto equipment = model.As<ItemEquipmentModel>()) {
    Show(m_ItemEquip).SetItem(equipment, true, true);
    ShowBar(*equipment, equipment->m_Level, isShowBar);
  } else if (const auto avatar = model.As<ItemAvatar>()) {
    Show(m_ItemAvatar).SetItemAvatar(avatar, isOffAvatarImgNoHas);
  } else if (const auto hero = model.As<HeroModel>()) {
    Show(m_ItemHero).SetItemHero(hero);
    // Heroes alone get the highlight; HideAll takes it away again before the next item.
    ShowHighlight();
  } else if (const auto exp = model.As<ItemVipExp>()) {
    Show(m_ItemVipExp).SetData(exp);
  } else if (const auto skin = model.As<ItemDameSkinModel>()) {
    Show(m_ItemDameSkinUI).SetItem(skin);
  } else if (const auto frame = model.As<ItemChatFrameModel>()) {
    Show(m_ItemChatFrameUI).SetItem(frame);
  } else if (const auto trail = model.As<ItemTrailModel>()) {
    Show(m_ItemTrailUI).SetItem(trail);
  } else if (const auto pet = model.As<PetModel>()) {
    Show(m_ItemPetUI).SetData(pet);
  } else {
    LogInvalid();
  }
}

// Takes only farm items, shards and consumables as a price; another class is logged and shows
// nothing.
void GameItem::SetItemPrice(const Ptr<Record>& model, bool isShowBar, bool isBag) {
  if (!Begin(model, isBag)) return;
  if (const auto farm = model.As<ItemFarmModel>()) {
    Show(m_ItemFarm).SetItem(farm);
    m_ItemFarm.look->SetColorForPriceItem();
    Remember(*farm);
  } else if (const auto shard = model.As<ItemShardModel>()) {
    Show(m_ItemShard).SetItem(shard);
    m_ItemShard.look->SetColorForPriceItem();
    Remember(*shard);
  } else if (const auto consumable = model.As<ItemConsumable>()) {
    // When ShowConsumable returns false it has shown no look, and there may be none to colour.
    if (ShowConsumable(consumable, isShowBar)) m_ItemConsumable.look->SetColorForPriceItem();
  } else {
    LogInvalid();
  }
}

// Currencies have no level. Whether it is shown at all.
bool GameItem::ShowConsumable(const Ptr<ItemConsumable>& item, bool isShowBar) {
  // Done before the type is checked, so key and name change even for an item that is then refused.
  Remember(*item);
  switch (item->m_BonusType) {
    case BonusType::BONUS_GOLD:
    case BonusType::BONUS_GEM:
    case BonusType::BONUS_EXP:
      // Clears the level in the caller's own item, not in a copy, and before the look reads it.
      item->m_Level = 0;
      Show(m_ItemConsumable).SetItem(item);
      return true;
    case BonusType::BONUS_ITEMCONSUMABLE:
      Show(m_ItemConsumable).SetItem(item);
      ShowBar(*item, item->m_Level, isShowBar);
      return true;
    default:
      Log::Info("---- Invalid object set to GameItem");
      return false;
  }
}

// Changes neither m_GameItem nor the key and name, so HasItem and the getters don't tell about
// this shard. A model of another class leaves the cell blank.
void GameItem::SetItemShardForBag(const Ptr<Record>& model) {
  HideAll();
  if (!model)
    Activate(m_GoItemSlot, true);
  else if (const auto shard = model.As<ItemShardModel>())
    Show(m_ItemShard).SetItem(shard);
}

// Called for farm items, shards and consumables only; the getters for key and name tell about the
// last of these.
void GameItem::Remember(const ItemsModel& item) {
  m_ItemKey = item.m_ItemKey;
  m_Name = item.m_NameItem;
}

void GameItem::ShowBar(const ItemsModel& item, int level, bool isShowBar) {
  Activate(m_SliderInfo, isShowBar);
  // A cell without a slider simply shows no bar.
  if (!isShowBar || !m_SliderInfo) return;
  // At level 3 the bar is full with 4 * 3 = 12 pieces; with 5 held, it reads "5/12".
  const int full = kPerLevel * level;
  m_SliderInfo->SetData(PartOf(item.m_Number, full), Decimal(item.m_Number) + "/" + Decimal(full));
}

void GameItem::SetNull() {
  Activate(m_GoItemNull, true);
  m_GameItem = nullptr;
}
void GameItem::SetLock(bool value) { Activate(m_GoLock, value); }

// SetColorForPriceItem serves as the sign that a look has a number. A look that gains this method
// must therefore offer ShowNumber and SetFontSizeNumber too.
void GameItem::ShowNumber(bool value) {
  ForEachLook([value](auto& look) {
    if constexpr (requires { look.SetColorForPriceItem(); }) look.ShowNumber(value);
  });
}
void GameItem::SetFontSizeNumber(int size) {
  ForEachLook([size](auto& look) {
    if constexpr (requires { look.SetColorForPriceItem(); }) look.SetFontSizeNumber(size);
  });
}
void GameItem::Shrink(float scale) {
  constexpr float kReadable = 18, kUsual = 22;  // font sizes
  constexpr float kSmallest = 0.5f;             // what is smaller is going to grow
  SetScale(scale);
  // Dividing by the scale cancels the shrinking: at 0.75 the font becomes 24 and looks like 18. At
  // 0.9 the result would be 20, below the usual 22, so the font is left alone. Below 0.5 it is
  // left alone as well.
  if (scale >= kSmallest && kReadable / scale > kUsual)
    SetFontSizeNumber(Truncate(kReadable / scale));
}
void GameItem::SetTextNumberItemShard(int number) {
  if (m_ItemShard.look) m_ItemShard.look->SetTextNum(number);
}

// Looks made already lose their tap with false as well; false only lets looks made later have the
// default tap again.
void GameItem::ClearItemClickCallback(bool value) {
  m_IsCleaCb = value;
  ForEachLook([](auto& look) {
    if constexpr (requires { look.SetClickCallback(nullptr); }) look.SetClickCallback(nullptr);
  });
}

// Like the setters below, this replaces the callback of the one look; it stays when the cell gets
// another item of that class.
void GameItem::SetItemWeaponCB(ItemWeaponUI::Callback callback) {
  if (m_ItemWeapon.look) m_ItemWeapon.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemConsuCB(ItemConsumableUI::Callback callback) {
  if (m_ItemConsumable.look) m_ItemConsumable.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemEquipmentCB(ItemEquipmentUI::Callback callback) {
  if (m_ItemEquip.look) m_ItemEquip.look->SetClickCallback(std::move(callback));
}
// Set apart from the tap; ClearItemClickCallback resets only the click callback.
void GameItem::SetClickLongItemEquipmentCB(ItemEquipmentUI::Callback callback) {
  if (m_ItemEquip.look) m_ItemEquip.look->SetClickLongCallback(std::move(callback));
}
void GameItem::SetItemShardCb(ItemShardUI::Callback callback) {
  if (m_ItemShard.look) m_ItemShard.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemPetCb(ItemPetUI::Callback callback) {
  if (m_ItemPetUI.look) m_ItemPetUI.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemAvatarCb(ItemAvatarUI::Callback callback) {
  if (m_ItemAvatar.look) m_ItemAvatar.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemDameSkinCb(ItemDameSkinUI::Callback callback) {
  if (m_ItemDameSkinUI.look) m_ItemDameSkinUI.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemChatFrameCb(ItemChatFrameUI::Callback callback) {
  if (m_ItemChatFrameUI.look) m_ItemChatFrameUI.look->SetClickCallback(std::move(callback));
}
void GameItem::SetItemTrailCb(ItemTrailUI::Callback callback) {
  if (m_ItemTrailUI.look) m_ItemTrailUI.look->SetClickCallback(std::move(callback));
}

DESCRIBE_CLASS(GameItem)
