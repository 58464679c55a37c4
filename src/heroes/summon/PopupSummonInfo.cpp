/*
 * Shows the chances of each summon level in a pooled list. ShowUp opens the popup and gives it the
 * kind of summon and the player's level; the pool then fills an ItemCellInfoSummon for each level,
 * which makes one CellSummonInfoItemRank for each rank in the config.
 */
#include "heroes/summon/PopupSummonInfo.h"

#include "base/AssetBundleManager.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "config/DbManager.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"

void CellSummonInfoItemRank::SetData(int typeSummon, const CellSummonData& chance) {
  const auto rank = Decimal(chance.id);
  // Stone pictures are named by path alone, while those of the pieces are loaded from the shard
  // bundle.
  if (typeSummon == PopupSummonInfo::STONE)
    m_IconItem->SetSprite("_QVEX/Summon/Images/" + rank);
  else
    m_IconItem->SetSprite(ResourceHelper::LoadSpriteBundle(AssetBundleManager::BUNDLE_ITEM_SHARD,
                                                           "_QVEX/_Pack/ItemShard/1_" + rank));
  m_TextValue->SetText(chance.per);
  m_TextValue->SetColor(chance.textColor);
  m_TextQuality->SetText(chance.name);
  m_TextQuality->SetColor(chance.textColor);
}

void ItemCellInfoSummon::SetData(int typeSummon, int level, int currentLevel) {
  constexpr Color kCurrent{0, 1, 1};
  // The pool uses cells again for other levels, so the rows of the level shown before must go
  // first.
  m_TfCell->ClearChildren();
  if (level <= 0) return;
  const bool isCurrent = level == currentLevel;
  const auto what = typeSummon == PopupSummonInfo::STONE ? "LBL_STONE_UPGRADE" : "LBL_WEAPON_PIECE";
  textTitle->SetText(Label("LBL_SUMMON") + " " + Label(what) + " " + Label("LBL_LEVEL") + " " +
                     Decimal(level));
  // Colour and mark are set for other levels too, or a reused cell would keep the look of the
  // current one.
  textTitle->SetColor(isCurrent ? kCurrent : Color());
  m_GoCurrent->SetActive(isCurrent);
  for (const auto& chance :
       DbManager::GetInstance()->GetListCellSummonDataByLevel(typeSummon, level)) {
    CellSummonInfoItemRank* row = Instantiate(goCellInfor, m_TfCell.Get());
    // The copy takes over the active state of its template, so it is switched on whatever that
    // was.
    row->SetActive(true);
    row->SetData(typeSummon, *chance);
  }
}

Ref<PopupSummonInfo> PopupSummonInfo::ShowUp(int typeSummon, int level) {
  const auto popup = OpenPopup<PopupSummonInfo>("Summon/Prefabs/PopupSummonInfo");
  // Opening can fail, and then the caller gets null.
  if (popup) popup->SetData(typeSummon, level);
  return popup;
}

void PopupSummonInfo::SetData(int typeSummon, int level) {
  const auto& settings = DbManager::GetInstance()->GetSummonData();
  // Type and level are copied into the handler, as the pool calls it long after this method has
  // returned.
  m_VerPool->howToUseCellData<ItemCellInfoSummon, SummonLevel>(
      [typeSummon, level](ItemCellInfoSummon& cell, const Ptr<SummonLevel>& row) {
        cell.SetData(typeSummon, row->level, level);
      });
  m_VerPool->setAdapter(
      Utils::GenListObject(typeSummon == STONE ? settings->summonLevel : settings->summonPiece));
  // Levels count from 1 and places from 0, so level 3 scrolls to place 2. At level 0 the list
  // stays at its top.
  if (level > 0) m_VerPool->scrollTo(level - 1, 0);
}

DESCRIBE_CLASS(CellSummonInfoItemRank)
DESCRIBE_CLASS(ItemCellInfoSummon)
DESCRIBE_CLASS(PopupSummonInfo)
