/*
 * Asks for the clan's contribution ranking once the panel is created and turns the reply into rows
 * of a pooled list. Places come from the order of the users in the reply; nothing is sorted here.
 * The cell binder is set before the request goes out, so it is ready when the rows arrive.
 */
#include "social/clan/PanelClanContributeTop.h"

#include "proto/UserMessages.h"
#include "shell/Utils.h"
#include "social/clan/ClanCells.h"
#include "social/clan/ClanMemberInfo.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace {

ClanRole RoleOf(const PbUser& user) {
  constexpr int kPosition = 1;
  // The position is the second number of clanInfo. A user without clan info, or with fewer than
  // two numbers, counts as NONE instead of being read past the end.
  if (!user.clanInfo || Size(user.clanInfo->aLong) <= kPosition) return ClanRole::NONE;
  return Utils::GetGuildRoleFromServerPosition(Int32(user.clanInfo->aLong[kPosition]));
}

}  // namespace

DataCellClanContributeTop::DataCellClanContributeTop(int place, const PbUser& user)
    : top(place),
      level(user.level),
      name(user.name),
      avatars(user.avatar),
      role(RoleOf(user)),
      numContribute(user.pointRank) {}

void CellClanContributeTop::SetData(const DataCellClanContributeTop& member) {
  m_Place->SetPlace(member.top);
  m_Avatar->SetData(member.avatars, member.level);
  m_TextName->SetText(member.name);
  // Relies on the order of the ClanRole values: roles below CO_LEADER get no role text.
  m_TextRole->SetActive(member.role >= ClanRole::CO_LEADER);
  m_TextRole->SetText(ClanMemberInfo::GetClanRoleText(member.role));
  m_TextRole->SetColor(Color::Parse(member.role == ClanRole::LEADER ? "#FFEB04" : "#FF00FF"));
  m_TextContribute->SetText(Utils::FormatA(member.numContribute));
}

void PanelClanContributeTop::OnCreate() {
  MonoEventHandler::OnCreate();
  m_ListTop->howToUseCellData<CellClanContributeTop, DataCellClanContributeTop>(
      [](CellClanContributeTop& cell, const Ptr<DataCellClanContributeTop>& member) {
        cell.SetData(*member);
      });
  m_DataSender->ClanContributeTop();
}

void PanelClanContributeTop::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::CLAN_CONTRIBUTE_TOP) return;
  List<Ptr<Record>> rows;
  // Size(rows) is read before the row is added, so the first user gets place 1 and the second 2.
  for (const PbUser& user : Parse<PbListUser>(data).aUser)
    rows.push_back(Make<DataCellClanContributeTop>(Size(rows) + 1, user));
  m_ListTop->setAdapter(rows);
}

DESCRIBE_CLASS(CellClanContributeTop)
DESCRIBE_CLASS(PanelClanContributeTop)
