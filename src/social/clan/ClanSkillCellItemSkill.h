#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

struct ClanSkillModel;

// A skill in the tree.
struct ClanSkillCellSkillModel : Record {
  static constexpr int GROUP = 10;  // a root, and three branches of three

  // Of the levels of all skills, that at a position.
  ClanSkillCellSkillModel(const List<std::int64_t>& levels, int position);

  bool IsLocked() const { return m_Level < 0; }
  float Progress() const;
  std::string LevelText() const;
  Ptr<Sprite> Icon() const;

  std::int32_t m_SkillId;  // from 1
  bool m_IsRoot, m_IsLastRow;
  std::int32_t m_Level;
  // Arrows to the skill below; the root has three.
  bool m_CanOpenNextLevel, m_CanOpenNextLevel2 = false, m_CanOpenNextLevel3 = false;
  Ptr<ClanSkillModel> m_SkillModel;
};

class ClanSkillCellItemSkill : public Component {
 public:
  void SetData(const Ptr<ClanSkillCellSkillModel>& skill);
  void OnClick();

  DESCRIBED_CLASS(ClanSkillCellItemSkill, Component, m_GoArrowLeft, m_GoArrowMid, m_GoArrowRight,
                  m_ImgIcon, m_GoLock, m_GoActive, m_GoBorderMax, m_TextLevel, m_ImgFill, OnClick)

 private:
  Ref<GameObject> m_GoArrowLeft, m_GoArrowMid, m_GoArrowRight;  // only the middle one but for roots
  Ref<Image> m_ImgIcon;
  Ref<GameObject> m_GoLock, m_GoActive, m_GoBorderMax;
  Ref<Text> m_TextLevel;
  Ref<Image> m_ImgFill;
  Ptr<ClanSkillCellSkillModel> m_Data;
};
