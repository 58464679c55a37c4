/*
 * Fills one row of the stat list and passes on a tap on its upgrade button. SetData keeps the row,
 * which ShowPrice, ShowBonus and the click read later, so it has to run before them. A cell can be
 * given another stat at any time, which is why it remembers the id it showed last.
 */
#include "heroes/stats/ItemCellStat.h"

#include "base/GameContext.h"
#include "shell/TextAnimCount.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"

// A change of the same stat counts up, another stat shows at once.
void ItemCellStat::SetData(const Ptr<ItemCellStatData>& row) {
  data = row;
  m_TextTitle->SetText(row->title + (row->donvi.empty() ? "" : " (" + row->donvi + ")"));
  m_ImgeIconSkill->SetSprite(Utils::LoadSpriteFromAtlas("IconStats", Decimal(row->iconId)));
  m_TextTextLevel->SetText(Decimal(row->level));
  m_GoBoxMax->SetActive(row->IsMax());
  m_GoBoxNotMax->SetActive(!row->IsMax());
  m_BtnUpgrade->SetActive(!row->isLock);
  m_BtnDeActive->SetActive(!row->isActiveBtn);
  if (!row->IsMax()) ShowPrice();
  // The exchange stores the new id and yields the old one in a single step.
  ShowBonus(std::exchange(shownId_, row->indexCell) == row->indexCell ? 1 : 0);
}

void ItemCellStat::ShowBonus(float seconds) {
  m_TextLevel->SetData(Truncate(data->Bonus(data->level)), "", seconds);
  // Fractions are cut off: 2.5 points per level at level 15 show as 37.
  m_TextLevelUp->SetData(Truncate(data->Bonus(data->levelUp)), "", seconds);
}

void ItemCellStat::ShowPrice() {
  constexpr Color kAffordable{35 / 255.0f, 91 / 255.0f, 146 / 255.0f},
      kTooDear{86 / 255.0f, 86 / 255.0f, 87 / 255.0f};
  m_TextGold->SetText(data->fee);
  m_TextGold->SetColor(data->isActiveBtn ? kAffordable : kTooDear);
  m_ImgeIconCost->SetSprite(m_SpriteCost);
  SetGrey(*m_ImgeIconCost, !data->isActiveBtn);
}

void ItemCellStat::ButtonUpgradeClick() {
  if (data->IsMax()) return;
  // The row is captured now, so a cell that gets another stat during the bounce still reports the
  // one that was tapped.
  Utils::ButtonPlayBounds(m_BtnUpgrade.Get(), WhileAlive(this, [this, row = data] {
                            if (row->isActiveBtn)
                              CallCopy(cb_ItemUpClick, row, std::cref(*goPointStartFly));
                          }));
}

DESCRIBE_CLASS(ItemCellStat)
