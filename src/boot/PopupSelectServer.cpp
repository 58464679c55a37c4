/*
 * Lets the player pick a server from a list split into numbered tabs, with a separate tab for the
 * recent one. PopupSelectServer::SetData builds the tabs and wires the callbacks, then opens the
 * recent tab. A click on a tab swaps the two boxes and fills the one shown; a click on a server
 * runs through the box's m_CallbackAction to OnClickServeItem, which tells m_ServerSelectedCb and
 * closes the popup. Which numbered tab is lit is kept in ButtonTabData, not in the buttons.
 */
#include "boot/PopupSelectServer.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Login {

namespace {

using ZURAZevo::UIPool::VerticalPoolGroup;

// `chosen` is looked up at each click: the owner may set it later.
void ShowServers(VerticalPoolGroup& list, const List<Ptr<ServerModel>>& servers,
                 const ItemServer::Callback& chosen) {
  // Both lambdas refer to the owner's callback itself, not to a copy, so the owner must outlive
  // the rows of its list.
  list.howToUseCellData<ItemServer, ServerModel>([&chosen](ItemServer& row,
                                                           const Ptr<ServerModel>& server) {
    row.SetServerInfo(server);
    row.SetClickCallback([&chosen](const Ptr<ServerModel>& clicked) { CallCopy(chosen, clicked); });
  });
  list.setAdapter(Utils::GenListObject(servers));
}

// The last tab holds the rest, which may be nothing.
List<Ptr<ButtonTabData>> MakeTabs(const List<Ptr<ServerModel>>& servers) {
  constexpr int kPerTab = PopupSelectServer::NUM_SERVER_MAX_PER_TAB;
  List<Ptr<ButtonTabData>> tabs;
  // With 250 servers start runs through 0, 100 and 200, and the tabs hold 100, 100 and 50. The <=
  // adds an empty tab after 200 servers, and gives one empty tab when there are none.
  for (int start = 0; start <= Size(servers); start += kPerTab) {
    auto tab = Make<ButtonTabData>();
    tab->m_ServeName = Format("S.{0} - S.{1}", std::max(start, 1), start + kPerTab);
    const int end = std::min(start + kPerTab, Size(servers));
    tab->m_ListServeModel = {servers.begin() + start, servers.begin() + end};
    tabs.push_back(tab);
  }
  return tabs;
}

}  // namespace

void ButtonTabSelectServe::SetData(const Ptr<ButtonTabData>& data) {
  m_BtnTabData = data;
  m_TxtNameServerOn->SetText(data->m_ServeName);
  m_TxtNameServerOff->SetText(data->m_ServeName);
}

void ButtonTabSelectServe::SetOnOff(int selected) {
  // ON is 2 and OFF is -1, so a value such as 0 or 1 counts as off.
  const bool isOn = selected >= ButtonTabData::ON;
  m_GoImgOn->SetActive(isOn);
  m_TxtNameServerOn->SetActive(isOn);
  m_TxtNameServerOff->SetActive(!isOn);
}

void ButtonTabSelectServe::OnClickButton() { CallCopy(m_Cb, m_BtnTabData); }

void BoxListServe::SetData(const List<Ptr<ServerModel>>& servers) {
  ShowServers(*m_VerPool, servers, m_CallbackAction);
}

void BoxRecommendServe::SetData(const List<Ptr<ServerModel>>& recent,
                                const List<Ptr<ServerModel>>& recommended) {
  ShowServers(*m_VerPoolRecomment, recommended, m_CallbackAction);
  // Exactly one of these two boxes shows. Of several recent servers the first in the list is used.
  m_BoxNone->SetActive(recent.empty());
  m_BoxItemRecent->SetActive(!recent.empty());
  if (recent.empty()) return;
  m_ItemRecentServe->SetServerInfo(recent[0]);
  m_ItemRecentServe->SetClickCallback(
      [this](const Ptr<ServerModel>& server) { CallCopy(m_CallbackAction, server); });
}

Ref<PopupSelectServer> PopupSelectServer::ShowUp(const List<Ptr<ServerModel>>& servers) {
  const auto popup = OpenPopup<PopupSelectServer>("Login/Prefabs/PopupSelectServer");
  if (popup) popup->SetData(servers);
  return popup;
}

void PopupSelectServer::SetData(const List<Ptr<ServerModel>>& servers) {
  m_ListBtnTab = MakeTabs(servers);
  m_VerPoolTab->howToUseCellData<ButtonTabSelectServe, ButtonTabData>(
      [this](ButtonTabSelectServe& button, const Ptr<ButtonTabData>& tab) {
        button.SetData(tab);
        button.SetOnOff(tab->m_Selected);
        button.SetCallback(WhileAlive(this, &PopupSelectServer::OnClickButtonTab));
      });
  m_VerPoolTab->setAdapter(Utils::GenListObject(m_ListBtnTab));

  // The recommended list is the whole server list, highest id first; servers with equal ids keep
  // their order.
  _lstRecommendServer = servers;
  std::ranges::stable_sort(_lstRecommendServer, std::greater(),
                           [](const Ptr<ServerModel>& server) { return server->id; });

  auto recent = Make<ButtonTabData>();
  recent->m_Selected = ButtonTabData::ON;
  recent->m_ServeName = Label("LBL_RECENTLY");
  std::ranges::copy_if(servers, std::back_inserter(recent->m_ListServeModel),
                       [](const Ptr<ServerModel>& server) { return server->recentLogin; });
  m_GoButtonCurrSever->SetData(recent);
  m_GoButtonCurrSever->SetCallback(WhileAlive(this, &PopupSelectServer::OnClickRecentTab));

  const auto choose = WhileAlive(this, &PopupSelectServer::OnClickServeItem);
  m_BoxListServe->SetDataCallbackBoxListServe(choose);
  m_BoxRecommendServe->SetDataCallbackBoxListServe(choose);
  // This comes last because it shows _lstRecommendServer and goes through m_ListBtnTab, both
  // filled above.
  OnClickRecentTab(recent);
}

void PopupSelectServer::OnClickButtonTab(const Ptr<ButtonTabData>& tab) {
  m_BoxListServe->SetActive(true);
  m_BoxRecommendServe->SetActive(false);
  m_GoButtonCurrSever->SetOnOff(ButtonTabData::OFF);
  SwitchOn(tab);
  m_BoxListServe->SetData(tab->m_ListServeModel);
}

void PopupSelectServer::OnClickRecentTab(const Ptr<ButtonTabData>& tab) {
  m_BoxListServe->SetActive(false);
  m_BoxRecommendServe->SetActive(true);
  m_GoButtonCurrSever->SetOnOff(ButtonTabData::ON);
  // The recent tab is not in m_ListBtnTab, so null puts out the numbered tabs.
  SwitchOn(nullptr);
  m_BoxRecommendServe->SetData(tab->m_ListServeModel, _lstRecommendServer);
}

void PopupSelectServer::SwitchOn(const Ptr<ButtonTabData>& tab) {
  // The mark goes into the data first; the reload then lets the cell recipe from SetData pass it
  // to SetOnOff.
  for (const auto& other : m_ListBtnTab)
    other->m_Selected = other == tab ? ButtonTabData::ON : ButtonTabData::OFF;
  m_VerPoolTab->reloadDataToVisibleCell();
}

void PopupSelectServer::OnClickServeItem(const Ptr<ServerModel>& server) {
  CallCopy(m_ServerSelectedCb, server);
  ClosePopup();
}

DESCRIBE_CLASS(ButtonTabSelectServe)
DESCRIBE_CLASS(BoxListServe)
DESCRIBE_CLASS(BoxRecommendServe)
DESCRIBE_CLASS(PopupSelectServer)

}  // namespace Kaivern::Login
