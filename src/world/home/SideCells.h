#pragma once
// Cells and buttons of side screens. Whoever shows a cell says what a tap does.
#include "engine/Controls.h"
#include "engine/Use.h"

struct EnemyModel;

class SideCell : public Component {
 public:
  void ButtonItemClick() { CallCopy(itemClickCb); }
  std::function<void()> itemClickCb;

  DESCRIBED_CLASS(SideCell, Component, ButtonItemClick)
};

struct ItemCellFamilyData : Record {
  std::string nameClan;
  std::int32_t levelClan = 0, levelAbove = 0;
  std::string power, perMember;
};

// A clan.
class ItemCellFamily : public SideCell {
 public:
  void SetData(const ItemCellFamilyData& data);
  DESCRIBED_CLASS(ItemCellFamily, SideCell, m_ImgFlag, m_TextNameClan, m_TextLevelClan,
                  m_TextDescLevelClan, m_TextPower, m_TextPerMem)

 private:
  Ref<Image> m_ImgFlag;
  Ref<Text> m_TextNameClan, m_TextLevelClan, m_TextDescLevelClan, m_TextPower, m_TextPerMem;
};

struct ItemCellMissionData : Record {
  std::string title, desc, starValue, textSlider;
  float slider = 0;
};

class ItemCellMission : public SideCell {
 public:
  void SetData(const ItemCellMissionData& data);
  DESCRIBED_CLASS(ItemCellMission, SideCell, m_TextTitle, m_TextDesc, m_TextSlider, m_TextStarValue,
                  m_Slider)

 private:
  Ref<Text> m_TextTitle, m_TextDesc, m_TextSlider, m_TextStarValue;
  Ref<Slider> m_Slider;
};

struct ItemCellUpdateData : Record {
  std::string title, desc;
};

// What an update has brought.
class ItemCellUpdate : public SideCell {
 public:
  void SetData(const ItemCellUpdateData& data);
  DESCRIBED_CLASS(ItemCellUpdate, SideCell, m_TextTitle, m_TextContent)

 private:
  Ref<Text> m_TextTitle, m_TextContent;
};

// A pet of others; it only shows what its template has.
class ItemCellPet : public Component {
 public:
  void SetData(const EnemyModel&) {}
  void ButtonItemClick() {}
  DESCRIBED_CLASS(ItemCellPet, Component, m_ImgPet, m_TextName, ButtonItemClick)

 private:
  Ref<Image> m_ImgPet;
  Ref<Text> m_TextName;
};

// The buttons beside a player that one may befriend; none of them leads anywhere.
class PanelAddFriend : public Component {
 public:
  void ButtonInfoClick() {}
  void ButtonChatClick() {}
  void ButtonFollowClick() {}
  void ButtonInviteClick() {}
  void ButtonDeleteClick() {}
  DESCRIBED_CLASS(PanelAddFriend, Component, ButtonInfoClick, ButtonChatClick, ButtonFollowClick,
                  ButtonInviteClick, ButtonDeleteClick)
};
