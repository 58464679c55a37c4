#include "social/clan/PopupClanMember.h"

#include <algorithm>

#include "base/GameContext.h"
#include "model/ClanModel.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "social/clan/ClanCells.h"
#include "social/clan/ClanMemberInfo.h"
#include "ui/NotifyManager.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupBlock.h"

namespace {

constexpr auto kApplication = NotifyOfType::ID_NOTIFY_GUILD_APPLY;

std::int32_t MyPosition() { return GameContext::Instance().mUser->clanPosition; }

}  // namespace

Ref<PopupClanMember> PopupClanMember::ShowUp() {
  return OpenPopup<PopupClanMember>("Clan/Prefabs/PopupClanMember");
}

void PopupClanMember::OnCreate() {
  BasePopup::OnCreate();
  m_ListMember->howToUseCellData<CellClanMember, ClanMemberInfo>(
      [](CellClanMember& cell, const Ptr<ClanMemberInfo>& member) { cell.SetData(member); });
  m_ListApplication->howToUseCellData<CellClanApplication, ClanApplicationInfo>(
      [this](CellClanApplication& cell, const Ptr<ClanApplicationInfo>& applicant) {
        const auto& user = *applicant->m_UserModel;
        cell.SetData(*applicant);
        if (user.clanId > 0 && refused_.insert(user.id).second) cell.OnClickRefuse();
      });
  m_TabManager->m_Listener = this;
  ShowTab(TAB_MEMBER);
  ShowApplicationTab();
}

void PopupClanMember::ShowTab(int tab) {
  m_TabManager->SetTabActive(tab);
  OnTabActive(0, tab);
}

void PopupClanMember::OnTabActive(int, int buttonTabId) {
  m_ListMember->SetActive(buttonTabId == TAB_MEMBER);
  m_ListApplication->SetActive(buttonTabId == TAB_APPLICATION);
  if (buttonTabId == TAB_MEMBER)
    m_DataSender->ClanMemberList(GameContext::Instance().mClan->id);
  else
    m_DataSender->ClanApplicationList();
}

// Not to plain members.
void PopupClanMember::ShowApplicationTab() {
  m_TabManager->GetListButtonTab()[1]->SetActive(MyPosition() !=
                                                 static_cast<int>(ClanRole::MEMBER));
  m_GoNotifyApplication->SetActive(NotifyManager::Instance().ContainsNotifyId(kApplication));
}

void PopupClanMember::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CLAN_MEMBER_LIST:
      return SetMembers(Parse<PbClan>(data));
    case IAction::CLAN_APPLICATION_LIST:
      return SetApplications(Parse<PbListUser>(data));
    case IAction::CLAN_RESPONE_APPLICATION:
      PopupBlock::ShowUp(0.3f);  // the next one comes under the finger
      return m_DataSender->ClanApplicationList();
    case IAction::CLAN_KICK_MEMBER:
      return m_DataSender->ClanMemberList(GameContext::Instance().mClan->id);
    case IAction::ADD_NOTIFY:
      if (std::ranges::count(Parse<CommonVector>(data).aLong, static_cast<int>(kApplication)) == 0)
        return;
      ShowApplicationTab();
      if (m_ListApplication->IsActive()) m_DataSender->ClanApplicationList();
      return;
    case IAction::CLAN_LEAVE:  // by himself, or expelled
      return ClosePopup();
  }
}

// Leaders first, then by level.
void PopupClanMember::SetMembers(const PbClan& clan) {
  List<Ptr<ClanMemberInfo>> members;
  for (const ClanMember& member : clan.member) members.push_back(Make<ClanMemberInfo>(member));
  std::ranges::stable_sort(members, std::greater(), [](const auto& member) {
    return std::pair(std::max(member->m_Role, ClanRole::MEMBER), member->m_Level);
  });
  for (int i = 0; i < Size(members); ++i) {
    members[i]->m_Rank = i + 1;
    members[i]->CalculateActionAllow(MyPosition());
  }
  m_ListMember->setAdapter({members.begin(), members.end()});
  ShowApplicationTab();
}

void PopupClanMember::SetApplications(const PbListUser& applicants) {
  List<Ptr<Record>> rows;
  for (const PbUser& user : applicants.aUser)
    rows.push_back(Make<ClanApplicationInfo>(Make<UserModel>(user)));
  auto& dots = NotifyManager::Instance();
  if (rows.empty())
    dots.RemoveNotifyId(kApplication);
  else
    dots.EnableNotifyId(kApplication);
  m_ListApplication->setAdapter(rows);
  ShowApplicationTab();
}

DESCRIBE_CLASS(PopupClanMember)
const bool isPopupClanMemberKnown = Screens::PopupClanMember.LeadsTo(&PopupClanMember::ShowUp);
