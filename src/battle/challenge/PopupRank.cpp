/*
 * Shows rankings under tabs and keeps each one that has arrived for as long as the popup lives.
 * Choosing a tab sets m_CurrRankingData, then either shows the stored ranking or clears the view
 * and asks the server. The answer is turned into rows, stored under the tab it was asked for, and
 * shown if that tab is still the chosen one.
 */
#include "battle/challenge/PopupRank.h"

#include "base/LanguagesHelper.h"
#include "battle/challenge/ItemCellRank.h"
#include "proto/ClanMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/lists/StoredLists.h"

Ref<PopupRank> PopupRank::ShowUp(const List<RankingTab>& tabs) {
  const auto popup = OpenPopup<PopupRank>("UserRank/Prefabs/PopupRank");
  if (popup) popup->SetData(tabs);
  return popup;
}

void PopupRank::SetData(const List<RankingTab>& tabs) {
  scriptTableListRankData =
      ResourceHelper::LoadScriptTableObject<ListRankingData>("ListRankingData");
  // Runs whenever a cell is filled and reads m_CurrRankingData then, so the current tab has to be
  // set before rows are handed to the list.
  verPoolRankNormal->howToUseCellData<ItemCellRank, ItemRank>(
      [this](ItemCellRank& cell, const Ptr<ItemRank>& row) {
        cell.SetData(row, *m_CurrRankingData, false);
        cell.itemClickCb = [](const Ptr<ItemRank>& tapped) {
          // Clan rows have no user model, so tapping them does nothing.
          if (tapped->m_UserModel)
            Screens::PopupProfileUser(tapped->m_UserModel, ProfileMode::MODE_VIEW_INFOR);
        };
      });
  List<Ref<TabButton>> buttons;
  // Tabs without a record in the table are left out, and a single remaining tab needs no tab
  // strip.
  for (const auto tab : tabs)
    if (const auto row = scriptTableListRankData->GetRankingDataByTab(tab))
      buttons.push_back(AddTab(*row));
  goScrollTab->SetActive(Size(buttons) > 1);
  if (buttons.empty()) return;
  tabManager->SetListButtonTab(buttons);
  tabManager->m_Listener = this;
  tabManager->SetTabActive(buttons[0]->GetButtonId());
  // Loads the first ranking directly; the first argument is ignored by OnTabActive.
  OnTabActive(0, buttons[0]->GetButtonId());
}

Ref<TabButton> PopupRank::AddTab(const RankingData& tab) {
  const Ref button = Instantiate(goTabButton, &tabManager->gameObject());
  button->SetActive(true);
  button->SetTextButton(Label(tab.m_NameTab));
  button->SetButtonId(static_cast<int>(tab.m_Tab));
  button->SetSpriteIcon(tab.m_ImgIconTabOn, tab.m_ImgIconTabOff);
  return button;
}

void PopupRank::OnTabActive(int, int buttonTabId) {
  const RankingTab tab{buttonTabId};
  m_CurrRankingData = scriptTableListRankData->GetRankingDataByTab(tab);
  if (const auto known = rankings_.find(tab); known != rankings_.end()) return Show(known->second);
  // Until the answer comes, the rows of the tab just left must not stand under the new one.
  cellMyRank->SetActive(false);
  verPoolRankNormal->setAdapter({});
  m_DataSender->RankingStatus(buttonTabId);
}

PopupRank::Ranking PopupRank::Read(RankingTabType type, const Bytes* data) const {
  Ranking ranking;
  // Serves both message types, as ItemRank has a constructor for each. A missing own entry leaves
  // ranking.own null, which the own row shows as not ranked.
  const auto take = [&](const auto& rows, const auto& own) {
    for (const auto& row : rows) ranking.rows.push_back(Make<ItemRank>(row));
    if (own) ranking.own = Make<ItemRank>(*own);
  };
  if (type == RankingTabType::PB_LIST_CLAN) {
    const auto clans = Parse<PbListClan>(data);
    take(clans.clan, clans.myClan);
  } else {
    const auto users = Parse<PbListUser>(data);
    take(users.aUser, users.myInfo);
  }
  return ranking;
}

void PopupRank::Show(const Ranking& ranking) {
  cellMyRank->SetActive(true);
  cellMyRank->SetData(ranking.own, *m_CurrRankingData, true);
  verPoolRankNormal->setAdapter(Utils::GenListObject(ranking.rows));
}

// The answer does not name its tab, and the player may have gone on to another one.
void PopupRank::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::RANKING_STATUS || !m_CurrRankingData) return;
  // The first number of the request is the tab id that OnTabActive sent. Without a request at
  // hand, the current tab is assumed.
  const auto asked = m_DataSender->Asked();
  const auto tab =
      asked ? scriptTableListRankData->GetRankingDataByTab(RankingTab{Int32(asked->aLong[0])})
            : m_CurrRankingData;
  if (!tab) return;
  // If the tab was asked for twice before an answer came, the first ranking stored stays and the
  // second is dropped.
  const auto& ranking = rankings_.try_emplace(tab->m_Tab, Read(tab->m_RankTabType, data)).first;
  // An answer for a tab the player has left is kept for his return but not drawn.
  if (tab == m_CurrRankingData) Show(ranking->second);
}

DESCRIBE_CLASS(PopupRank)
const bool isPopupRankKnown = Screens::PopupRank.LeadsTo(&PopupRank::ShowUp);
