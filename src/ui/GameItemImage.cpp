/*
 * Shows an item's picture together with an amount, a price or a held/needed pair. The setters go
 * through ShowIcon, which sets the sprite and returns the item only if a number belongs beside it;
 * a null result tells SetItemBase and SetItem to leave the text alone.
 */
#include "ui/GameItemImage.h"

#include "model/Cosmetics.h"
#include "model/HeroModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemConsumable.h"
#include "model/ItemFarmModel.h"
#include "model/ItemShardModel.h"
#include "model/ItemVipExp.h"
#include "model/PetModel.h"
#include "shell/LanguagesHelper.h"
#include "shell/SharedUtils.h"
#include "ui/ItemPictures.h"

namespace {

// These four kinds are shown by picture only.
bool HasAmount(const Ptr<ItemsModel>& item) {
  return !item.As<ItemDameSkinModel>() && !item.As<ItemChatFrameModel>() &&
         !item.As<ItemTrailModel>() && !item.As<PetModel>();
}

}  // namespace

// The item when its amount is to be shown.
Ptr<ItemsModel> GameItemImage::ShowIcon(const Ptr<Record>& model, bool shardsHaveHeads) {
  // These kinds are turned away before anything is touched, so the icon keeps its earlier picture.
  if (!model || model.As<ItemAvatar>() || model.As<HeroModel>() || model.As<ItemVipExp>())
    return nullptr;
  const auto picture = ItemPicture(model, shardsHaveHeads ? ShardPicture::HEAD : ShardPicture::OWN);
  const auto item = model.As<ItemsModel>();
  if (!picture || !item) return nullptr;
  m_IconItem->SetSprite(picture);
  if (HasAmount(item)) return item;
  // The picture is already set here; only the number is hidden.
  if (m_TextValue) m_TextValue->SetActive(false);
  return nullptr;
}

void GameItemImage::SetItemBase(const Ptr<Record>& model) {
  if (const auto item = ShowIcon(model, true))
    m_TextValue->SetText(SharedUtils::FormatA(item->m_Number));
}

void GameItemImage::SetItem(const Ptr<Record>& model, bool isAddSubString) {
  const auto item = ShowIcon(model, false);
  if (!item) return;
  // Zero reads as the free label. With isAddSubString a positive number gets a plus sign, while a
  // negative one is left to FormatA.
  const auto number = item->m_Number;
  m_TextValue->SetText(number == 0 ? Label("LBL_FREE")
                                   : (isAddSubString && number > 0 ? "+" : "") +
                                         SharedUtils::FormatA(number));
}

void GameItemImage::SetItemNeedInvenNumber(const Ptr<Record>& model) {
  if (!model.As<ItemFarmModel>() && !model.As<ItemShardModel>() && !model.As<ItemConsumable>())
    return;
  const auto item = ShowIcon(model, true);
  // The item's own number is the amount needed; HeldNumber gives what the player has.
  SetTextNumber(item->m_Number, HeldNumber(item));
}

void GameItemImage::SetTextNumber(std::int64_t numberNeed, std::int64_t numberInven) {
  // -1 means that there is no held amount to compare, so only the need is written and the colour
  // stays as it was.
  if (numberInven == -1) return SetTextValue(numberNeed);
  m_TextValue->SetText(SharedUtils::FormatA(numberInven) + "/" + SharedUtils::FormatA(numberNeed));
  // Red when too few are held, green otherwise: 7 held of 10 needed is red, 10 of 10 is green.
  m_TextValue->SetColor(numberInven < numberNeed ? Color{1, 0, 0} : Color{0, 1, 0});
}

void GameItemImage::SetTextValue(std::int64_t value) { m_TextValue->SetText(Decimal(value)); }

void GameItemImage::SetMaterialForIcon(std::string_view path) {
  m_IconItem->SetMaterial(Resources::Load<Material>(path));
}

DESCRIBE_CLASS(GameItemImage)
DESCRIBE_CLASS(TfCellBonusItem)
