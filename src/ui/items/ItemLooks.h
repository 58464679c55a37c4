#pragma once
// How each kind of item looks in a cell. Every part of a look but its icon is optional.
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "engine/Use.h"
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

class ListSprite;
class SkeletonObject;

// The parts that several looks have.
class ItemLook : public Component {
 public:
  void SetScale(float scale) { gameObject().SetLocalScale(scale); }
  void SetSelected(bool value);
  void SetLock(bool value);
  bool IsLock() const;
  bool IsSelected() const;
  void SetGoMark(bool value);
  void ShowNumber(bool value);  // the amount with its box
  void SetFontSizeNumber(int size);

  DESCRIBED_CLASS(ItemLook, Component, m_ImgItem, m_ImgBgr, m_ImgFaction, m_TextNumber,
                  m_GoItemNull, m_GoSelected, m_GoSlot, m_GoHightLight, m_GoMark, m_GoLock)

 protected:
  void HideAll();
  void HideParts();  // all but the ground
  void ShowPicture(const Ptr<Sprite>& icon, int rank);
  void ShowFaction(Faction faction);
  void ShowAmount(std::int64_t number);  // with its box from 2 on
  void ShowHaveNeed(std::int64_t have, std::int64_t need, std::string_view needText,
                    const Color& enough, const Color& lacking);
  void ShowPrice(const Ptr<ItemsModel>& item);
  // Rare things have a moving frame; its colour tells the rank.
  void ShowHighlight(int rank, bool isTrail = false);

  Ref<Image> m_ImgItem, m_ImgBgr, m_ImgFaction;
  Ref<Text> m_TextNumber;
  Ref<GameObject> m_GoItemNull, m_GoSelected, m_GoSlot, m_GoMark, m_GoLock;
  Ref<SkeletonObject> m_GoHightLight;
};

// Tells its owner of taps, with the item it shows; some looks do so while they show none, too.
template <class Model, bool kTakesTapsEmpty = false>
class ItemLookOf : public ItemLook {
 public:
  using Callback = std::function<void(const Ptr<Model>&)>;
  void SetClickCallback(Callback callback) { m_ClickCallback = std::move(callback); }
  void SetClickLongCallback(Callback callback) { m_ClickLongCallback = std::move(callback); }
  void OnItemClick() {
    if (item || kTakesTapsEmpty) CallCopy(m_ClickCallback, item);
  }
  void OnLongClickItem() {
    if (item) CallCopy(m_ClickLongCallback, item);
  }
  const Ptr<Model>& GetItemModel() const { return item; }

 protected:
  Ptr<Model> item;

 private:
  Callback m_ClickCallback, m_ClickLongCallback;
};

class ItemConsumableUI : public ItemLookOf<ItemConsumable> {
 public:
  void SetItem(const Ptr<ItemConsumable>& model);
  // None shows a free place.
  void SetItemForBag(const Ptr<ItemConsumable>& model);
  void SetItemForSmithy(const Ptr<ItemConsumable>& model) { SetItemForBag(model); }
  void SetColorForPriceItem() { ShowPrice(item); }
  void SetActiveNumber(bool isShow, int number);
  void SetDark(bool value);
  void SetNull();
  bool HasItem() const { return static_cast<bool>(item); }

  DESCRIBED_CLASS(ItemConsumableUI, ItemLook, m_GoDark, OnItemClick)

 private:
  void Show();
  Ref<GameObject> m_GoDark;
};

class ItemFarmUI : public ItemLookOf<ItemFarmModel> {
 public:
  void SetItem(const Ptr<ItemFarmModel>& model);
  void SetItemPer(const Ptr<ItemFarmModel>& model);  // how many are held of those needed
  void SetColorForPriceItem() { ShowPrice(item); }

  DESCRIBED_CLASS(ItemFarmUI, ItemLook, OnItemClick)

 private:
  bool Take(const Ptr<ItemFarmModel>& model);
};

class ItemShardUI : public ItemLookOf<ItemShardModel> {
 public:
  void SetItem(const Ptr<ItemShardModel>& model);  // none shows a free place
  void SetItemForBag(const Ptr<ItemShardModel>& model) { SetItem(model); }
  void SetItemForSmithy(const Ptr<ItemShardModel>& model);  // also an amount of 0
  void SetColorForPriceItem() { ShowPrice(item); }
  void SetNotify(bool value);
  void SetGoMask(bool value);
  void SetTextNum(int number);

  DESCRIBED_CLASS(ItemShardUI, ItemLook, m_GoMask, m_GoNotify, OnItemClick)

 private:
  Ref<GameObject> m_GoMask, m_GoNotify;
};

// The level of an equipment in stars: up to 5 of them, then a badge with a number.
class ItemStarManager : public Component {
 public:
  void SetData(int levelItem, int maxLevel);

  DESCRIBED_CLASS(ItemStarManager, Component, start5, goEStar, goSStar, maxE, maxS, numE, numS,
                  spriteES)

 private:
  Ref<GameObject> start5, goEStar, goSStar, maxE, maxS;
  Ref<Image> numE, numS;
  Ptr<ListSprite> spriteES;
};

class ItemEquipmentUI : public ItemLookOf<ItemEquipmentModel> {
 public:
  // None shows a free place; its ground stays as it was.
  void SetItem(const Ptr<ItemEquipmentModel>& model, bool isShowBgr, bool isShowLevel);
  // These hide the ground of a free place.
  void SetItemForBag(const Ptr<ItemEquipmentModel>& model, bool isShowBgr, bool isShowLevel);
  void SetItemForSmithy(const Ptr<ItemEquipmentModel>& model, bool isShowLevel, bool isShowBgr) {
    SetItemForBag(model, isShowBgr, isShowLevel);
  }
  void SetItemForAccessory(const Ptr<ItemEquipmentModel>& model);

  DESCRIBED_CLASS(ItemEquipmentUI, ItemLook, m_NoHas, m_ItemStar, m_GoBoxExpired, m_GoIconItemTime,
                  m_GoIconLockDestroy, OnItemClick, OnLongClickItem)

 private:
  void Hide();
  void ShowStars(bool isShowLevel);

  Ref<GameObject> m_NoHas, m_GoBoxExpired, m_GoIconItemTime, m_GoIconLockDestroy;
  Ref<ItemStarManager> m_ItemStar;
};

class ItemWeaponUI : public ItemLookOf<ItemWeapon> {
 public:
  void SetItem(const Ptr<ItemWeapon>& model);
  void SetItemForSmithy(const Ptr<ItemWeapon>& model);  // as if it were owned

  DESCRIBED_CLASS(ItemWeaponUI, ItemLook, m_GoLevel, m_TextLevel, m_GoParticle, m_GoMaskEff,
                  m_GoIconNotHas, m_TfEff, OnItemClick, OnLongClickItem)

 private:
  void Show(bool isOwned);

  Ref<GameObject> m_GoLevel, m_GoMaskEff, m_GoIconNotHas, m_TfEff;
  Ref<Text> m_TextLevel;
  Ptr<Template> m_GoParticle;  // around the best ones
};

class ItemAvatarUI : public ItemLookOf<ItemAvatar, true> {
 public:
  // Avatars that the player lacks are grey unless told otherwise.
  void SetItemAvatar(const Ptr<ItemAvatar>& model, bool isOffImgNoHas);

  DESCRIBED_CLASS(ItemAvatarUI, ItemLook, m_ImageFrame, m_ImageFrameUsing, m_ImgNoHas, OnItemClick)

 private:
  Ref<Image> m_ImageFrame, m_ImageFrameUsing, m_ImgNoHas;
};

class ItemHeroUI : public ItemLookOf<HeroModel, true> {
 public:
  void SetItemHero(const Ptr<HeroModel>& hero);

  DESCRIBED_CLASS(ItemHeroUI, ItemLook, OnItemClick)
};

class ItemPetUI : public ItemLookOf<PetModel> {
 public:
  void SetData(const Ptr<PetModel>& pet);
  // Itself in place of its picture. With room around the cell it is bigger, and tells its name.
  void ShowWhole(bool hasRoom);

  DESCRIBED_CLASS(ItemPetUI, ItemLook, m_LstStarOn, m_Figure, m_TextName, OnItemClick,
                  OnLongClickItem)

 private:
  List<Ref<GameObject>> m_LstStarOn;
  Ref<SkeletonObject> m_Figure;
  Ref<Text> m_TextName;
};

class ItemVipExpUI : public Component {
 public:
  void SetData(const Ptr<ItemVipExp>& model);

  DESCRIBED_CLASS(ItemVipExpUI, Component, m_TextNumberVipExp)

 private:
  Ref<Text> m_TextNumberVipExp;
};

// Damage skins, chat frames and trails: ticked when chosen, locked while the player lacks them.
template <class Model>
class CosmeticLook : public ItemLookOf<Model> {
 public:
  void SetItem(const Ptr<Model>& model);
  using ItemLook::SetLock;
  void SetLock() { ItemLook::SetLock(!this->item->IsHasItem()); }
};

class ItemDameSkinUI : public CosmeticLook<ItemDameSkinModel> {
 public:
  DESCRIBED_CLASS(ItemDameSkinUI, ItemLook, OnItemClick)
};
class ItemChatFrameUI : public CosmeticLook<ItemChatFrameModel> {
 public:
  DESCRIBED_CLASS(ItemChatFrameUI, ItemLook, OnItemClick)
};
class ItemTrailUI : public CosmeticLook<ItemTrailModel> {
 public:
  DESCRIBED_CLASS(ItemTrailUI, ItemLook, OnItemClick)
};
