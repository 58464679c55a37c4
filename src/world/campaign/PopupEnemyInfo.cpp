/*
 * Shows the numbers of an enemy in a popup, and fills the list cell that leads there. The cell
 * looks up a map's enemy ids in the config tables and keeps the results by position, so the index
 * of a pressed name also finds its enemy. The popup writes the model into its texts and keeps no
 * reference to it.
 */
#include "world/campaign/PopupEnemyInfo.h"

#include "config/DbManager.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"

Ref<PopupEnemyInfo> PopupEnemyInfo::ShowUp(const Ptr<EnemyModel>& enemy) {
  const auto popup = OpenPopup<PopupEnemyInfo>("Popup/Prefabs/PopupEnemyInfo");
  // The caller must pass an enemy; ButtonItemEnemyClick drops its empty places before it comes
  // here.
  if (popup) popup->SetData(*enemy);
  return popup;
}

void PopupEnemyInfo::SetData(const EnemyModel& enemy) {
  // All values widen to 64 bits, so that one loop can write them.
  const std::pair<Ref<Text>, std::int64_t> stats[] = {{m_TextHP, enemy.hp},
                                                      {m_TextHPRegen, enemy.hp_regen},
                                                      {m_TextAtk, enemy.attack},
                                                      {m_TextMagAtk, enemy.magic_attack},
                                                      {m_TextDef, enemy.defense},
                                                      {m_TextMagResist, enemy.magic_resist},
                                                      {m_TextCrit, enemy.crit},
                                                      {m_TextCritDame, enemy.crit_damage},
                                                      {m_TextImmunity, enemy.immunity},
                                                      {m_TextAgility, enemy.agility},
                                                      {m_TextMultiShow, enemy.multi_shot}};
  for (const auto& [text, value] : stats) text->SetText(Decimal(value));
  m_TextName->SetText(enemy.name);
  m_TextExp->SetText("EXP (" + Decimal(enemy.exp) + ")");
  m_TextPetExp->SetText("PET EXP (" + Decimal(enemy.pet_exp) + ")");
  m_TextGold->SetText(Decimal(enemy.min_gold) + " ~ " + Decimal(enemy.max_gold));
  m_TextBoxReward->SetText(ToBoxString(enemy.box_id));
}

std::string PopupEnemyInfo::ToBoxString(const List<std::int32_t>& levels) {
  std::string boxes;
  // One line for each entry, the last one ended by a line break too. Equal levels are repeated,
  // and an empty list gives an empty text.
  for (const int level : levels) boxes += Utils::ToLevelString(level) + " Weapon Box \n";
  return boxes;
}

void ItemCellPopupEnemy::SetData(const Ptr<MapModel>& map) {
  mapdata = map;
  m_TextTitle->SetText(map->name);
  enemies.clear();
  // The cell may have shown a longer list before, whose last names would otherwise remain.
  for (const auto& name : names) name->SetText("");
  const bool isList = map->id == 0;
  m_PanelTitle->SetActive(!isList);
  m_PanelEnemy->SetActive(isList);
  if (!isList || !map->listEnemy) return;
  for (const int id : *map->listEnemy) {
    const auto enemy = DbManager::GetInstance()->GetEnemyById(id);
    // An unknown enemy still takes its place, as null, so that both lists keep the same positions:
    // if the second of three is unknown, names[1] stays blank and the third goes to names[2].
    // Enemies beyond the last name are kept but not shown.
    if (enemy && Size(enemies) < Size(names)) names[Size(enemies)]->SetText(enemy->name);
    enemies.push_back(enemy);
  }
}

void ItemCellPopupEnemy::ButtonItemEnemyClick(int slot) {
  // Places past the end of the list, and those of unknown enemies, open nothing.
  if (slot < Size(enemies) && enemies[slot]) PopupEnemyInfo::ShowUp(enemies[slot]);
}
void ItemCellPopupEnemy::ButtonItemClick() { CallCopy(itemClickCB, mapdata->id); }

DESCRIBE_CLASS(PopupEnemyInfo)
DESCRIBE_CLASS(ItemCellPopupEnemy)
