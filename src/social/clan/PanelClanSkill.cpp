/*
 * Shows the clan's skill tree from the list of levels the server sends. Cells stay hidden until
 * the first status arrives; upgrades and resets then bring new levels that redraw the tree.
 */
#include "social/clan/PanelClanSkill.h"

#include "social/clan/PopupClanResetSkill.h"
#include "ui/popups/Toast.h"

void PanelClanSkill::OnStart() {
  for (const auto& cell : m_LstCellSkill) cell->SetActive(false);  // until their levels are known
  m_DataSender->ClanSkillStatus();
}

void PanelClanSkill::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::CLAN_SKILL_STATUS) {
    const auto rows = Parse<ListCommonVector>(data).aVector;
    // A 0 in the second row means the next reset is free.
    m_IsResetFree = rows[1].aLong[0] == 0;
    ShowSkills(rows[0].aLong);
  }
  // In these replies the levels are in row 1, unlike the status, where they are in row 0.
  if (service == IAction::CLAN_SKILL_UPGRADE || service == IAction::CLAN_SKILL_RESET)
    ShowSkills(Parse<ListCommonVector>(data).aVector[1].aLong);
  if (service == IAction::CLAN_SKILL_RESET) {
    m_IsResetFree = false;
    Toast::Tell("MSG_CLAN_SKILL_RESET_SUCCESS");
  }
}

// The last tree, should there be several.
void PanelClanSkill::ShowSkills(const List<std::int64_t>& levels) {
  constexpr int kGroup = ClanSkillCellSkillModel::GROUP;
  // With 20 levels the tree starts at 10; with fewer than 10 the result is negative and the cells
  // are left alone.
  const int first = (Size(levels) / kGroup - 1) * kGroup;
  if (first < 0) return;
  for (int i = 0; i < Size(m_LstCellSkill); ++i) {
    m_LstCellSkill[i]->SetActive(true);
    m_LstCellSkill[i]->SetData(Make<ClanSkillCellSkillModel>(levels, first + i));
  }
}

void PanelClanSkill::OnClickReset() { PopupClanResetSkill::ShowUp(m_IsResetFree); }

DESCRIBE_CLASS(PanelClanSkill)
