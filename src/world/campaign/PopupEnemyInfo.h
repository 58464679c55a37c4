#pragma once
// The enemies of a map, and what is known of each.
#include "shell/BasePopup.h"

struct EnemyModel;
struct MapModel;

class PopupEnemyInfo : public BasePopup {
 public:
  static Ref<PopupEnemyInfo> ShowUp(const Ptr<EnemyModel>& enemy);
  void SetData(const EnemyModel& enemy);
  static std::string ToBoxString(const List<std::int32_t>& levels);  // of weapon boxes

  DESCRIBED_CLASS(PopupEnemyInfo, BasePopup, m_TextName, m_TextHP, m_TextHPRegen, m_TextAtk,
                  m_TextMagAtk, m_TextDef, m_TextMagResist, m_TextCrit, m_TextCritDame,
                  m_TextImmunity, m_TextAgility, m_TextMultiShow, m_TextExp, m_TextPetExp,
                  m_TextGold, m_TextBoxReward)

 private:
  Ref<Text> m_TextName, m_TextHP, m_TextHPRegen, m_TextAtk, m_TextMagAtk, m_TextDef,
      m_TextMagResist, m_TextCrit, m_TextCritDame, m_TextImmunity, m_TextAgility, m_TextMultiShow,
      m_TextExp, m_TextPetExp, m_TextGold, m_TextBoxReward;
};

// A map in a list: its title, or without an id the names of its enemies.
class ItemCellPopupEnemy : public Component {
 public:
  void SetData(const Ptr<MapModel>& map);
  void ButtonItemEnemyClick(int slot);
  void ButtonItemClick();

  std::function<void(int)> itemClickCB;  // with the map's id

  DESCRIBED_CLASS(ItemCellPopupEnemy, Component, m_TextTitle, m_PanelTitle, m_PanelEnemy, names,
                  ButtonItemEnemyClick, ButtonItemClick)

 private:
  Ref<Text> m_TextTitle;
  Ref<GameObject> m_PanelTitle, m_PanelEnemy;
  List<Ref<Text>> names;          // one for each place
  List<Ptr<EnemyModel>> enemies;  // none where the tables know no such enemy
  Ptr<MapModel> mapdata;
};
