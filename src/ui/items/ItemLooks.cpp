/*
 * Fills item cells. A typical setter hides what an earlier item left on, stores the model and
 * switches on the parts the new one needs; ItemLook holds the shared steps, and the looks for
 * single kinds add badges, stars or particles. The hiding has to come first, because several show
 * steps only turn things on and would leave an old frame in place. The stored item is also what
 * taps report and what the price methods read, so those need a setter call before them.
 */
#include "ui/items/ItemLooks.h"

#include "base/SharedUtils.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/SkeletonObject.h"
#include "ui/lists/StoredLists.h"

namespace {

const Color kNormal, kWarning{1, 0.29803923f, 0.25882354f}, kRed{1, 0, 0}, kGreen{0, 1, 0};
constexpr int kFirstHighlighted = 4, kFirstGlowing = 6;  // ranks

void Show(const Ref<Image>& image, const Ptr<Sprite>& picture) {
  if (!image) return;
  image->SetActive(picture != nullptr);
  image->SetSprite(picture);
}

}  // namespace

void ItemLook::SetSelected(bool value) { Activate(m_GoSelected, value); }
void ItemLook::SetLock(bool value) { Activate(m_GoLock, value); }
bool ItemLook::IsLock() const { return m_GoLock && m_GoLock->IsActive(); }
bool ItemLook::IsSelected() const { return m_GoSelected && m_GoSelected->IsActive(); }
void ItemLook::SetGoMark(bool value) { Activate(m_GoMark, value); }
void ItemLook::ShowNumber(bool value) {
  // The parent is switched, not the text, so the box around the amount goes with it.
  if (m_TextNumber) Ref(m_TextNumber->gameObject().Parent())->SetActive(value);
}
void ItemLook::SetFontSizeNumber(int size) {
  if (m_TextNumber) m_TextNumber->SetFontSize(size);
}

void ItemLook::HideAll() {
  HideParts();
  Activate(m_ImgBgr, false);
}

// The lock and the mark are not touched here, so a look whose lock or mark must not outlast its
// item has to reset it itself. The frame is hidden here because ShowHighlight never hides it.
void ItemLook::HideParts() {
  ShowNumber(false);
  for (const auto& part : {m_GoItemNull, m_GoSelected, m_GoSlot}) Activate(part, false);
  for (const auto& image : {m_ImgItem, m_ImgFaction}) Activate(image, false);
  if (m_GoHightLight) m_GoHightLight->HideObject();
}

void ItemLook::ShowPicture(const Ptr<Sprite>& icon, int rank) {
  Show(m_ImgBgr, RankPicture(rank));
  Show(m_ImgItem, icon);
}

void ItemLook::ShowFaction(Faction faction) {
  if (m_ImgFaction) ::ShowFaction(*m_ImgFaction, faction);
}

void ItemLook::ShowAmount(std::int64_t number) {
  if (!m_TextNumber) return;
  // 1 is written but kept hidden, so a later ShowNumber(true) can show it; 0 keeps the former
  // text, hidden too.
  if (number > 0) m_TextNumber->SetText(SharedUtils::FormatA(number));
  Utils::SetColorOnAny(*m_TextNumber, kNormal);  // it may have told a price before
  ShowNumber(number > 1);
}

// The colour turns on `have` being below `need`, so 10/10 takes `enough` and 9/10 takes `lacking`.
// The need also comes as text because callers format it differently.
void ItemLook::ShowHaveNeed(std::int64_t have, std::int64_t need, std::string_view needText,
                            const Color& enough, const Color& lacking) {
  if (!m_TextNumber) return;
  ShowNumber(true);
  m_TextNumber->SetText(SharedUtils::FormatA(have) + "/" + std::string(needText));
  Utils::SetColorOnAny(*m_TextNumber, have < need ? lacking : enough);
}

void ItemLook::ShowPrice(const Ptr<ItemsModel>& item) {
  ShowHaveNeed(HeldNumber(item), item->m_Number, SharedUtils::FormatA(item->m_Number), kNormal,
               kWarning);
}

void ItemLook::ShowHighlight(int rank, bool isTrail) {
  constexpr std::array kAnimations = {"Tim", "Vang", "Cam", "Do"};
  constexpr std::array kOfTrails = {"Vang", "Tim", "Cam", "Do"};
  // Ranks 4 to 7 become places 0 to 3. Rank 3 gives -1, which wraps to a huge unsigned number, so
  // the one comparison below rejects low ranks as well as 8 and above.
  const auto place = static_cast<std::size_t>(rank - kFirstHighlighted);
  if (m_GoHightLight && place < kAnimations.size())
    m_GoHightLight->PlayAnimationLoop((isTrail ? kOfTrails : kAnimations)[place]);
}

// ---- Consumables

void ItemConsumableUI::SetItem(const Ptr<ItemConsumable>& model) {
  HideAll();
  Activate(m_GoDark, false);
  if (!model) return;
  item = model;
  Show();
}

void ItemConsumableUI::SetItemForBag(const Ptr<ItemConsumable>& model) {
  // SetItem returns early on none and keeps the former item; without this a tap on the free place
  // would still report it.
  item = nullptr;
  SetItem(model);
  if (!model) Activate(m_GoSlot, true);
  // Show gives even an empty item the ground of its rank; in the bag that ground is hidden.
  if (model && IsEmptyItem(*model)) Activate(m_ImgBgr, false);
}

void ItemConsumableUI::Show() {
  const bool isEmpty = IsEmptyItem(*item);
  const int rank = static_cast<int>(item->m_Rank);
  ShowPicture(isEmpty ? nullptr : ItemPicture(item), rank);
  Activate(m_GoItemNull, isEmpty);
  if (isEmpty) return;
  ShowAmount(item->m_Number);
  ShowHighlight(rank);
}

void ItemConsumableUI::SetActiveNumber(bool isShow, int number) {
  if (!m_TextNumber) return;
  ShowNumber(isShow);
  m_TextNumber->SetText(Decimal(number));
}
void ItemConsumableUI::SetDark(bool value) { Activate(m_GoDark, value); }
void ItemConsumableUI::SetNull() {
  // The ground and the amount stay as they are; the picture goes, and taps are no longer reported.
  Activate(m_GoItemNull, true);
  Activate(m_ImgItem, false);
  item = nullptr;
}

// ---- Farm items

// Whether there is something to show.
bool ItemFarmUI::Take(const Ptr<ItemFarmModel>& model) {
  HideAll();
  // Stored before the check, so a tap on an empty item still reports it. The model must not be
  // none, as it is read at once.
  item = model;
  if (IsEmptyItem(*item)) {
    Activate(m_GoItemNull, true);
    return false;
  }
  ShowPicture(item->GetImage(), static_cast<int>(item->m_Rank));
  ShowHighlight(static_cast<int>(item->m_Rank));
  return true;
}

void ItemFarmUI::SetItem(const Ptr<ItemFarmModel>& model) {
  if (Take(model)) ShowAmount(item->m_Number);
}

void ItemFarmUI::SetItemPer(const Ptr<ItemFarmModel>& model) {
  if (!Take(model)) return;
  ShowHaveNeed(HeldNumber(item), item->m_Number, SharedUtils::FormatM(item->m_Number), kGreen,
               kRed);
}

// ---- Pieces

void ItemShardUI::SetItem(const Ptr<ItemShardModel>& model) {
  HideAll();
  for (const auto& part : {m_GoMask, m_GoNotify}) Activate(part, false);
  item = model;
  // There are two kinds of nothing: no model is a free place, while a model that IsEmptyItem
  // accepts has a sign of its own. Both leave with the ground hidden.
  if (!item || IsEmptyItem(*item)) return Activate(item ? m_GoItemNull : m_GoSlot, true);
  ShowPicture(ItemPicture(item), static_cast<int>(item->m_ItemRank));
  ShowAmount(item->m_Number);
  ShowHighlight(static_cast<int>(item->m_ItemRank));
}

void ItemShardUI::SetItemForSmithy(const Ptr<ItemShardModel>& model) {
  SetItemForBag(model);
  // ShowAmount writes no text for 0, so the text is written again here; whether its box is seen is
  // still up to ShowAmount.
  if (model && !IsEmptyItem(*model) && m_TextNumber)
    m_TextNumber->SetText(SharedUtils::FormatA(model->m_Number));
}

void ItemShardUI::SetNotify(bool value) { Activate(m_GoNotify, value); }
void ItemShardUI::SetGoMask(bool value) { Activate(m_GoMask, value); }
void ItemShardUI::SetTextNum(int number) {
  if (m_TextNumber) m_TextNumber->SetText(SharedUtils::FormatA(number));
}

// ---- Equipment

void ItemStarManager::SetData(int levelItem, int maxLevel) {
  // Levels 1 to 5 light that many stars, 6 to 10 show the goEStar badge, and 11 and up the goSStar
  // one.
  constexpr int kMostStars = 5, kFirstOfSecondBadge = 11;
  for (const auto& part : {start5, goEStar, goSStar, maxE, maxS}) Activate(part, false);
  const bool isAtMax = levelItem == maxLevel && maxLevel > 0;
  if (levelItem <= kMostStars) {
    Activate(start5, true);
    for (int i = 0; i < start5->ChildCount(); ++i) {
      GameObject* star = start5->Child(i);
      // Level 3 turns on children 0 to 2. The first child of a star is its sign for the top level.
      star->SetActive(i < levelItem);
      if (star->ChildCount() > 0) star->Child(0)->SetActive(isAtMax);
    }
    return;
  }
  const bool isSecond = levelItem >= kFirstOfSecondBadge;
  Activate(isSecond ? goSStar : goEStar, true);
  Activate(isSecond ? maxS : maxE, isAtMax);
  // Both badges share one list of sprites: level 6 takes index 0, level 10 index 4 and level 11
  // index 5.
  Show(isSecond ? numS : numE, spriteES->GetSprite(levelItem - kMostStars - 1));
}

void ItemEquipmentUI::Hide() {
  HideParts();
  for (const auto& part :
       {m_NoHas, m_GoBoxExpired, m_GoIconItemTime, m_GoIconLockDestroy, m_GoMark})
    Activate(part, false);
  Activate(m_ItemStar, false);
}

void ItemEquipmentUI::SetItem(const Ptr<ItemEquipmentModel>& model, bool isShowBgr,
                              bool isShowLevel) {
  Hide();
  item = model;
  if (!item || IsEmptyItem(*item)) return Activate(item ? m_GoItemNull : m_GoSlot, true);
  ShowPicture(ItemPicture(item), item->m_Rank);
  // ShowPicture switches the ground by whether it has a picture, so the caller's wish has to be
  // applied after it.
  Activate(m_ImgBgr, isShowBgr);
  ShowStars(isShowLevel);
  ShowFaction(item->m_Faction);
  Activate(m_GoIconItemTime, item->m_TimeExpire > 0);
  Activate(m_GoBoxExpired, item->m_IsExpired);
  Activate(m_GoIconLockDestroy, item->m_IsLockDestroy);
  Activate(m_NoHas, !item->m_IsHasItem);
  ShowHighlight(item->m_Rank);
}

void ItemEquipmentUI::SetItemForBag(const Ptr<ItemEquipmentModel>& model, bool isShowBgr,
                                    bool isShowLevel) {
  SetItem(model, isShowBgr, isShowLevel);
  if (!model || IsEmptyItem(*model)) Activate(m_ImgBgr, false);
}

void ItemEquipmentUI::ShowStars(bool isShowLevel) {
  if (!m_ItemStar) return;
  m_ItemStar->SetActive(isShowLevel && item->m_Level > 0);
  if (isShowLevel) m_ItemStar->SetData(item->m_Level, item->m_MaxLevel);
}

// There is no case for a free place: the model is read right away and must be there.
void ItemEquipmentUI::SetItemForAccessory(const Ptr<ItemEquipmentModel>& model) {
  Hide();
  item = model;
  ShowPicture(ItemPicture(item), item->m_Rank);
  SetGoMark(item->typeAccessory == AccessoryType::TYPE_VIEW_BLOCK);
  ShowStars(true);
  ShowHighlight(item->m_Rank);
}

// ---- Weapons

void ItemWeaponUI::SetItem(const Ptr<ItemWeapon>& model) {
  item = model;
  Show(item->m_IsHasItem);
}

void ItemWeaponUI::SetItemForSmithy(const Ptr<ItemWeapon>& model) {
  item = model;
  for (const auto& part : {m_GoMark, m_GoLock}) Activate(part, false);
  if (item) return Show(true);
  HideAll();
  for (const auto& part : {m_GoMaskEff, m_GoLevel, m_GoIconNotHas}) Activate(part, false);
  Activate(m_GoSlot, true);
}

// `isOwned` decides tint, level and faction, but the glow asks the item itself: in the smithy an
// unowned weapon of rank 6 is drawn as owned, yet without particles.
void ItemWeaponUI::Show(bool isOwned) {
  HideAll();
  ShowPicture(ItemPicture(item), static_cast<int>(item->m_Rank));
  if (m_ImgItem) m_ImgItem->SetColor(isOwned ? Color() : Color{0, 0, 0});
  if (m_TextLevel) m_TextLevel->SetText(isOwned ? "Lv." + Decimal(item->m_Level) : "");
  Activate(m_GoLevel, isOwned);
  ShowFaction(isOwned ? item->m_Faction : Faction::UNKNOWN);
  Activate(m_GoIconNotHas, !isOwned);
  const bool glows = item->m_IsHasItem && static_cast<int>(item->m_Rank) >= kFirstGlowing;
  Activate(m_GoMaskEff, glows);
  // Particles of an earlier call go first, since each Instantiate adds another child.
  CanvasHelper::ClearChild(m_TfEff.Get());
  if (glows && m_GoParticle) Instantiate(m_GoParticle, m_TfEff.Get());
}

// ---- People, pets and what they own

void ItemAvatarUI::SetItemAvatar(const Ptr<ItemAvatar>& model, bool isOffImgNoHas) {
  item = model;
  if (!item) return;
  if (const auto picture = ItemPicture(item)) m_ImgItem->SetSprite(picture);
  Activate(m_ImageFrameUsing, item->m_IsUsing);
  Activate(m_ImageFrame, !item->m_IsUsing);
  Activate(m_ImgNoHas, !isOffImgNoHas && !item->m_IsHasItem);
  // Past this point avatars that the player lacks turn grey; `isOffImgNoHas` leaves the materials
  // untouched.
  if (isOffImgNoHas) return;
  SetGrey(*m_ImgItem, !item->m_IsHasItem);
  if (m_ImageFrame) SetGrey(*m_ImageFrame, !item->m_IsHasItem);
}

void ItemHeroUI::SetItemHero(const Ptr<HeroModel>& hero) {
  item = hero;
  if (item) m_ImgItem->SetSprite(ItemPicture(item));
}

void ItemPetUI::SetData(const Ptr<PetModel>& pet) {
  item = pet;
  const bool isThere = item && item->m_Id > 0;
  Activate(m_GoItemNull, !isThere);
  // HideParts is not called here, so the frame of a former pet is put out by hand; ShowHighlight
  // starts none below rank 4 to replace it.
  if (m_GoHightLight) m_GoHightLight->HideObject();
  if (!isThere) return;
  const int rank = static_cast<int>(item->m_PetRank);
  ShowPicture(ItemPicture(item), rank);
  ShowFaction(item->m_PetFaction);
  for (int i = 0; i < Size(m_LstStarOn); ++i) m_LstStarOn[i]->SetActive(i < item->m_NumStar);
  ShowHighlight(rank);
}

// Works on the pet that SetData stored, so that call must come first, with a pet that is there.
void ItemPetUI::ShowWhole(bool hasRoom) {
  HideParts();
  m_ImgBgr->SetAlpha(0);  // still takes the taps
  for (const auto& star : m_LstStarOn) star->SetActive(false);
  m_Figure->LoadSkeletonMonsterAndPet(item->m_Id, static_cast<int>(item->m_PetType));
  m_Figure->PlayAnimationLoop("idle");
  if (!hasRoom) return;
  m_Figure->SetScale(1.6f);
  m_TextName->SetActive(true);
  m_TextName->SetText(item->m_NameItem);
}

void ItemVipExpUI::SetData(const Ptr<ItemVipExp>& model) {
  m_TextNumberVipExp->SetText(Decimal(model->m_ExpValue));
}

template <class Model>
void CosmeticLook<Model>::SetItem(const Ptr<Model>& model) {
  constexpr bool isTrail = std::is_same_v<Model, ItemTrailModel>;
  this->HideAll();
  // HideAll leaves the lock as it was. SetLock() without an argument sets it from the stored item,
  // so it has to be called after this method.
  ItemLook::SetLock(false);
  this->item = model;
  const int rank = static_cast<int>(model->m_Rank);
  // Only a trail can be bare: it keeps the ground and frame of its rank but has no picture. A skin
  // or chat frame with an id of 0 still asks for one.
  const bool isBare = isTrail && model->m_Id <= 0;  // runs without a trail
  this->ShowPicture(isBare ? nullptr : ItemPicture(model), rank);
  Activate(this->m_GoItemNull, isBare);
  this->ShowHighlight(rank, isTrail);
}
// The body of SetItem is in this source file, so other sources can link only the looks
// instantiated here; a new kind needs a line of its own.
template class CosmeticLook<ItemDameSkinModel>;
template class CosmeticLook<ItemChatFrameModel>;
template class CosmeticLook<ItemTrailModel>;

DESCRIBE_CLASS(ItemLook)
DESCRIBE_CLASS(ItemConsumableUI)
DESCRIBE_CLASS(ItemFarmUI)
DESCRIBE_CLASS(ItemShardUI)
DESCRIBE_CLASS(ItemStarManager)
DESCRIBE_CLASS(ItemEquipmentUI)
DESCRIBE_CLASS(ItemWeaponUI)
DESCRIBE_CLASS(ItemAvatarUI)
DESCRIBE_CLASS(ItemHeroUI)
DESCRIBE_CLASS(ItemPetUI)
DESCRIBE_CLASS(ItemVipExpUI)
DESCRIBE_CLASS(ItemDameSkinUI)
DESCRIBE_CLASS(ItemChatFrameUI)
DESCRIBE_CLASS(ItemTrailUI)
