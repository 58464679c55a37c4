#include "social/clan/PopupClanSkill.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/ClanModel.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "social/clan/PopupClanResetSkill.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/Toast.h"

void PanelClanSkill::OnStart() { m_DataSender->ClanSkillStatus(); }

void PanelClanSkill::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::CLAN_SKILL_STATUS) {
    const auto rows = Parse<ListCommonVector>(data).aVector;
    m_IsResetFree = rows[1].aLong[0] == 0;
    ShowSkills(rows[0].aLong);
  }
  if (service == IAction::CLAN_SKILL_UPGRADE || service == IAction::CLAN_SKILL_RESET) {
    const auto rows = Parse<ListCommonVector>(data).aVector;
    BonusModel::ParseBonusReceived(rows[0].aLong, true);
    ShowSkills(rows[1].aLong);
  }
  if (service == IAction::CLAN_SKILL_RESET) {
    m_IsResetFree = false;
    Toast::ShowUp(Label("MSG_CLAN_SKILL_RESET_SUCCESS"), TypeToastText::TOAST_DEFAULT);
  }
}

// The last tree, should there be several.
void PanelClanSkill::ShowSkills(const List<std::int64_t>& levels) {
  constexpr int kGroup = ClanSkillCellSkillModel::GROUP;
  const int first = (Size(levels) / kGroup - 1) * kGroup;
  if (first < 0) return;
  for (int i = 0; i < Size(m_LstCellSkill); ++i)
    m_LstCellSkill[i]->SetData(Make<ClanSkillCellSkillModel>(levels, first + i));
}

void PanelClanSkill::OnClickReset() { PopupClanResetSkill::ShowUp(m_IsResetFree); }

void CellClanPhucLoi::SetData(const ClanWelfare& benefit) {
  const bool isOpen = GameContext::Instance().mClan->level >= benefit.level;
  m_TextLevel->SetText("LV" + Decimal(benefit.level));
  m_TextDesc->SetText(Format(benefit.desc, benefit.point > 0 ? benefit.num / 100 : benefit.num));
  for (const auto& text : {m_TextLevel, m_TextDesc}) {
    text->SetColor(Color::Parse(isOpen ? "#1E8A12" : "#F5EFB3"));
    text->SetOutline(isOpen ? Color{0, 0, 0, 0} : Color::Parse("#3A1A10"));
  }
  m_GoLock->SetActive(!isOpen);
  m_GoArrow->SetActive(isOpen);
  const auto stat =
      benefit.point > 0 ? DbManager::GetInstance()->pointInfos.Find(benefit.point) : nullptr;
  m_ImgIcon->SetActive(stat != nullptr);
  if (stat) m_ImgIcon->SetSprite(Utils::LoadSpriteFromAtlas("IconStats", Decimal(stat->iconId)));
}

void PanelClanPhucLoi::OnStart() {
  m_ListBenefit->howToUseCellData<CellClanPhucLoi, ClanWelfare>(
      [](CellClanPhucLoi& cell, const Ptr<ClanWelfare>& benefit) { cell.SetData(*benefit); });
  m_ListBenefit->setAdapter(
      Utils::GenListObject(DbManager::GetInstance()->GetDataClanConfig()->clanWelfare));
}

Ref<PopupClanSkill> PopupClanSkill::ShowUp() {
  return OpenPopup<PopupClanSkill>("Clan/Prefabs/ClanSkill/PopupClanSkill");
}

void PopupClanSkill::OnCreate() {
  BasePopup::OnCreate();
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_SKILL);
  OnTabActive(0, TAB_SKILL);
  if (TutorialManager::Instance().IsAt(TutorialAction::ACT_MOVE_GUILD_TO_SKILL))
    DoneTutorialAction();
}

void PopupClanSkill::OnTabActive(int, int buttonTabId) {
  const bool isSkill = buttonTabId == TAB_SKILL;
  m_PanelSkill->SetActive(isSkill);
  m_PanelBenefit->SetActive(!isSkill);
  m_TextTitle->SetText(Label(isSkill ? "LBL_CLAN_SKILL" : "LBL_CLAN_BENEFITS"));
}

DESCRIBE_CLASS(PanelClanSkill)
DESCRIBE_CLASS(CellClanPhucLoi)
DESCRIBE_CLASS(PanelClanPhucLoi)
DESCRIBE_CLASS(PopupClanSkill)
const bool isPopupClanSkillKnown = Screens::PopupClanSkill.LeadsTo(&PopupClanSkill::ShowUp);
