/*
 * Draws an item as an icon with an optional amount. The setters that take a record go through
 * ShowIcon, which sets the picture, switches the amount text on or off and gives back the item
 * only if its kind has an amount; the setter then words that amount. SetTextNumber and
 * SetTextValue write the text directly and can be called by themselves.
 */
#include "ui/items/GameItemImage.h"

#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "model/ItemConsumable.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemFarmModel.h"
#include "model/ItemShardModel.h"
#include "model/ItemWeapon.h"
#include "shell/CanvasHelper.h"
#include "ui/items/ItemPictures.h"

namespace {

bool HasAmount(const Ptr<ItemsModel>& item) {
  return item.As<ItemWeapon>() || item.As<ItemFarmModel>() || item.As<ItemShardModel>() ||
         item.As<ItemConsumable>() || item.As<ItemEquipmentModel>();
}

}  // namespace

// The item when its amount is to be shown.
Ptr<ItemsModel> GameItemImage::ShowIcon(const Ptr<Record>& model, bool shardsHaveHeads) {
  const auto item = model.As<ItemsModel>();
  if (!item) return nullptr;
  const auto picture = ItemPicture(item, shardsHaveHeads ? ShardPicture::HEAD : ShardPicture::OWN);
  m_IconItem->SetActive(picture != nullptr);
  m_IconItem->SetSprite(picture);
  const bool hasAmount = HasAmount(item);
  Activate(m_TextValue, hasAmount);
  return hasAmount ? item : nullptr;
}

void GameItemImage::SetItemBase(const Ptr<Record>& model) {
  if (const auto item = ShowIcon(model, true))
    m_TextValue->SetText(SharedUtils::FormatA(item->m_Number));
}

void GameItemImage::SetItem(const Ptr<Record>& model, bool isAddSubString) {
  const auto item = ShowIcon(model, false);
  if (!item) return;
  // With the plus asked for, 5 reads as "+5", while a negative number gets no plus.
  const auto number = item->m_Number;
  m_TextValue->SetText(number == 0 ? Label("LBL_FREE")
                                   : (isAddSubString && number > 0 ? "+" : "") +
                                         SharedUtils::FormatA(number));
}

void GameItemImage::SetItemNeedInvenNumber(const Ptr<Record>& model) {
  // HasAmount accepts these three kinds too, so ShowIcon gives back an item that can be read below
  // without a check.
  if (!model.As<ItemFarmModel>() && !model.As<ItemShardModel>() && !model.As<ItemConsumable>())
    return;
  const auto item = ShowIcon(model, true);
  SetTextNumber(item->m_Number, HeldNumber(item));
}

void GameItemImage::SetTextNumber(std::int64_t numberNeed, std::int64_t numberInven) {
  if (numberInven == -1) return SetTextValue(numberNeed);
  m_TextValue->SetText(SharedUtils::FormatA(numberInven) + "/" + SharedUtils::FormatA(numberNeed));
  // Holding exactly the need is enough: 10 of 10 is green, 9 of 10 red.
  m_TextValue->SetColor(numberInven < numberNeed ? Color{1, 0, 0} : Color{0, 1, 0});
}

void GameItemImage::SetTextValue(std::int64_t value) { m_TextValue->SetText(Decimal(value)); }

void GameItemImage::SetMaterialForIcon(std::string_view path) {
  // A null material takes off one that an earlier call put on.
  m_IconItem->SetMaterial(path.empty() ? nullptr : Resources::Load<Material>(path));
}

DESCRIBE_CLASS(GameItemImage)
DESCRIBE_CLASS(TfCellBonusItem)
