/*
 * Works out from the list of levels how one clan skill stands in its tree, and draws it with its
 * arrows, lock and bar. The model reads its neighbours once, when it is made, so changed levels
 * need a new model.
 */
#include "social/clan/ClanSkillCellItemSkill.h"

#include "config/DbManager.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "social/clan/PopupClanSkillUpgrade.h"
#include "ui/motion/SliderBarInfo.h"

ClanSkillCellSkillModel::ClanSkillCellSkillModel(const List<std::int64_t>& levels, int position)
    : m_SkillId(position + 1),
      m_IsRoot(position % GROUP == 0),
      m_IsLastRow(position % GROUP > 6),
      m_Level(Int32(levels[position])),
      m_SkillModel(DbManager::GetInstance()->GetClanSkillModelById(m_SkillId)) {
  // A position past the end counts as -1, which opens no arrow.
  const auto below = [&](int step) {
    return position + step < Size(levels) ? levels[position + step] : -1;
  };
  if (m_IsRoot) {
    // A root leads to the next three positions, any other skill to the one three further on: 0
    // leads to 1, 2 and 3, and 1 leads to 4.
    m_CanOpenNextLevel = below(1) > 0;
    m_CanOpenNextLevel2 = below(2) > 0;
    m_CanOpenNextLevel3 = below(3) > 0;
  } else {
    m_CanOpenNextLevel = !m_IsLastRow && below(3) >= 0;
  }
}

float ClanSkillCellSkillModel::Progress() const {
  return IsLocked() ? 0 : PartOf(m_Level, m_SkillModel->m_MaxLevel);
}

std::string ClanSkillCellSkillModel::LevelText() const {
  // A negative level is shown as 0.
  return Format("{0}/{1}", std::max(m_Level, 0), m_SkillModel->m_MaxLevel);
}

Ptr<Sprite> ClanSkillCellSkillModel::Icon() const {
  // Icon numbers run one ahead of the ids: position 0 has id 1 and uses icon_guild_skill2.
  return Utils::LoadSpriteFromAtlas("ClanSkill", "icon_guild_skill" + Decimal(m_SkillId + 1));
}

void ClanSkillCellItemSkill::SetData(const Ptr<ClanSkillCellSkillModel>& skill) {
  m_Data = skill;
  Activate(m_GoArrowLeft, skill->m_IsRoot && skill->m_CanOpenNextLevel);
  // Skills below the root have a single way on and use only the middle arrow.
  Activate(m_GoArrowMid, skill->m_IsRoot ? skill->m_CanOpenNextLevel2 : skill->m_CanOpenNextLevel);
  Activate(m_GoArrowRight, skill->m_IsRoot && skill->m_CanOpenNextLevel3);
  m_ImgIcon->SetSprite(skill->Icon());
  m_GoLock->SetActive(skill->IsLocked());
  m_GoActive->SetActive(!skill->IsLocked());
  m_GoBorderMax->SetActive(skill->m_Level >= skill->m_SkillModel->m_MaxLevel);
  m_TextLevel->SetText(skill->LevelText());
  m_ImgFill->SetFillAmount(skill->Progress());
}

void ClanSkillCellItemSkill::OnClick() {
  if (const auto popup = PopupClanSkillUpgrade::ShowUp()) popup->SetData(m_Data);
}

DESCRIBE_CLASS(ClanSkillCellItemSkill)
