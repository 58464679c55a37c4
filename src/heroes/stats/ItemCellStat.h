#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

class TextAnimCount;

// A stat that can be raised, and what so many levels of it bring and cost.
struct ItemCellStatData : Record {
  std::int32_t indexCell = 0;  // the stat's id
  std::string title;
  std::string donvi;  // the unit
  std::int32_t iconId = 0;
  std::int32_t level = 0, maxLevel = 0, levelUp = 0;
  float pointPerLevel = 0;
  std::string fee;
  bool isActiveBtn = false;  // a level is left and can be paid
  bool isLock = false;

  bool IsMax() const { return level >= maxLevel; }
  float Bonus(int atLevel) const { return pointPerLevel * static_cast<float>(atLevel); }
};

class ItemCellStat : public Component {
 public:
  using ItemUpClick = std::function<void(const Ptr<ItemCellStatData>&, const GameObject& start)>;

  void SetData(const Ptr<ItemCellStatData>& row);
  void ButtonUpgradeClick();
  void ScrollChange() { ShowBonus(0); }  // nothing counts while the player scrolls
  const Ref<Button>& GetButtonUpgrade() const { return m_BtnUpgrade; }
  const Ptr<ItemCellStatData>& GetData() const { return data; }

  ItemUpClick cb_ItemUpClick;

  DESCRIBED_CLASS(ItemCellStat, Component, m_TextTitle, m_TextGold, m_TextTextLevel, m_TextLevel,
                  m_TextLevelUp, m_ImgeIconCost, m_ImgeIconSkill, m_SpriteCost, m_GoBoxNotMax,
                  m_GoBoxMax, m_BtnUpgrade, m_BtnDeActive, goPointStartFly, ButtonUpgradeClick)

 private:
  void ShowPrice();
  void ShowBonus(float seconds);

  Ref<Text> m_TextTitle, m_TextGold, m_TextTextLevel;
  Ref<TextAnimCount> m_TextLevel, m_TextLevelUp;  // the bonus now, and after the next levels
  Ref<Image> m_ImgeIconCost, m_ImgeIconSkill;
  Ptr<Sprite> m_SpriteCost;
  Ref<GameObject> m_GoBoxNotMax, m_GoBoxMax, m_BtnDeActive, goPointStartFly;
  Ref<Button> m_BtnUpgrade;
  Ptr<ItemCellStatData> data;
  std::int32_t shownId_ = -1;
};
