/*
 * Searches clans and lets the player ask one for admission. OnCreate sets up the rows and sends a
 * first search; each CLAN_SEARCH answer replaces the whole list. A tap on a row's button hands the
 * clan's id to the popup, which sends the request, and the server's verdict comes back as a toast.
 */
#include "social/clan/PopupSearchListClan.h"

#include "model/ClanModel.h"
#include "proto/ClanMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/ClanFlag.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/Toast.h"

void CellClan::SetData(const ClanModel& clan) {
  m_Id = clan.id;
  m_ClanFlag->SetData(clan.avatar);
  m_TextName->SetText(clan.name);
  m_TextLevel->SetText(Decimal(clan.level));
  m_TextMember->SetText(Format("{0}/{1}", clan.numberMember, clan.maxMember));
}

Ref<PopupSearchListClan> PopupSearchListClan::ShowUp() {
  return OpenPopup<PopupSearchListClan>("Clan/Prefabs/PopupSearchListCLan");
}

void PopupSearchListClan::OnCreate() {
  BasePopup::OnCreate();
  // The row setup has to precede the first setAdapter, so it is registered before the search is
  // sent.
  m_ListClan->howToUseCellData<CellClan, ClanModel>(
      [this](CellClan& cell, const Ptr<ClanModel>& clan) {
        cell.SetData(*clan);
        cell.SetApplyCb([this](std::int64_t id) { m_DataSender->ClanRequestApply(id); });
      });
  m_DataSender->ClanSearch("");
}

void PopupSearchListClan::OnClickSearch() {
  m_DataSender->ClanSearch(Trim(m_InputSearch->GetText()));
}

void PopupSearchListClan::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::CLAN_SEARCH) {
    List<Ptr<Record>> rows;
    for (const PbClan& clan : Parse<PbListClan>(data).clan) rows.push_back(Make<ClanModel>(clan));
    m_ListClan->setAdapter(rows);
  }
  if (service == IAction::CLAN_REQUEST_APPLY) {
    // The first number is 1 when the request was filed; any other value shows the refusal.
    const bool isFiled = Parse<CommonVector>(data).aLong[0] == 1;
    Toast::Tell(isFiled ? "MSG_REQUEST_JOIN_CLAN_SUCCESS" : "MSG_CANNOT_REQUEST_JOIN_CLAN");
  }
}

DESCRIBE_CLASS(CellClan)
DESCRIBE_CLASS(PopupSearchListClan)
const bool isPopupSearchListClanKnown =
    Screens::PopupSearchListClan.LeadsTo(&PopupSearchListClan::ShowUp);
