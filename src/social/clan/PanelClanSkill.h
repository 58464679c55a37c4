/*
 * Declares the panel that feeds levels to the skill cells and remembers whether a reset is free.
 */
#pragma once
#include "shell/MonoEventHandler.h"
#include "social/clan/ClanSkillCellItemSkill.h"

// The tree of skills.
class PanelClanSkill : public MonoEventHandler {
 public:
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickReset();

  DESCRIBED_CLASS(PanelClanSkill, MonoEventHandler, m_LstCellSkill, OnClickReset)

 private:
  void ShowSkills(const List<std::int64_t>& levels);

  List<Ref<ClanSkillCellItemSkill>> m_LstCellSkill;
  // Taken as not free until the status reply arrives.
  bool m_IsResetFree = false;
};
