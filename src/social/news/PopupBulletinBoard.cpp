/*
 * Fills the bulletin board: one tab button for each BulletinTab, and a pooled list of cards for
 * the chosen one. SetData keeps the tabs, teaches the pool how to fill a cell and then shows the
 * first tab; later choices arrive through OnTabActive. A tap on a card goes from the cell's
 * callback to OpenURL, which waits before it leaves for the address.
 */
#include "social/news/PopupBulletinBoard.h"

#include "base/AssetBundleManager.h"
#include "engine/Stores.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::BulletInBoard {

void CellBulletinTab::SetData(const BulletinTabData& card) {
  m_ImgCell->SetSprite(
      ResourceHelper::LoadSpriteBundle(AssetBundleManager::BUNDLE_EVENT_BULLETIN_EX,
                                       "_QVEX/_Pack/_EventBulletin/" + card.m_PathImage));
  m_TextDesc->SetText(card.m_Desc);
  m_TextTime->SetText(card.m_Time);
  // Kept for OnClickCell, so a cell used again for another card opens that card's address.
  m_Url = card.m_Url;
}

Ref<PopupBulletinBoard> PopupBulletinBoard::ShowUp(const List<Ptr<BulletinTab>>& tabs) {
  const auto popup = OpenPopup<PopupBulletinBoard>("BulletinBoard/Prefabs/PopupBulletinBoard");
  if (popup) popup->SetData(tabs);
  return popup;
}

void PopupBulletinBoard::SetData(const List<Ptr<BulletinTab>>& tabs) {
  m_ListBulletinTab = tabs;
  // The pool has to know how to fill a cell before OnTabActive gives it any cards, so this stays
  // ahead of the first setAdapter.
  m_VerPool->howToUseCellData<CellBulletinTab, BulletinTabData>(
      [this](CellBulletinTab& cell, const Ptr<BulletinTabData>& card) {
        cell.SetData(*card);
        cell.SetClickCb([this](const std::string& url) { OpenURL(url); });
      });
  m_TabManager->m_Listener = this;
  for (int i = Size(tabs); i < Size(m_TabManager->GetListButtonTab()); ++i)
    m_TabManager->HideTabButton({i});
  // Without tabs there is no first entry for OnTabActive to read.
  if (tabs.empty()) return;
  m_TabManager->SetTabActive(1);
  OnTabActive(0, 1);
}

void PopupBulletinBoard::OnTabActive(int, int buttonTabId) {
  // Button ids start at 1 and the list at 0: button 1 shows m_ListBulletinTab[0], button 3 shows
  // entry 2. An id of 0 would read before the list.
  m_VerPool->setAdapter(
      Utils::GenListObject(m_ListBulletinTab[buttonTabId - 1]->m_ListBulletinTabData));
}

// The card's motion ends first.
void PopupBulletinBoard::OpenURL(const std::string& url) {
  constexpr float kSeconds = 1;
  // The address is captured by value, because the reference is not sure to live until the delayed
  // call.
  CallDelayed(kSeconds, [url] { Device::OpenAddress(url); });
}

DESCRIBE_CLASS(CellBulletinTab)
DESCRIBE_CLASS(PopupBulletinBoard)
const bool isPopupBulletinBoardKnown =
    Screens::PopupBulletinBoard.LeadsTo(&PopupBulletinBoard::ShowUp);

}  // namespace Kaivern::BulletInBoard
