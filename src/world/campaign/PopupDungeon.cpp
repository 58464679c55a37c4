/*
 * Fills a popup that has two rows of tabs and a pooled list of dungeons. OnCreate teaches the list
 * how to fill a cell, OnStart picks the first tabs and begins to listen, and later changes of tab
 * arrive in OnTabActive.
 */
#include "world/campaign/PopupDungeon.h"

#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/Toast.h"

void ItemCellDungeon::SetData(const Ptr<ItemCellDungeonData>& row) {
  data = row;
  m_TextName->SetText(row->name);
  m_TextDesc->SetText(row->desc);
  m_TextDescLock->SetText(row->descLock);
  m_GoLock->SetActive(row->isLock);
}

void ItemCellDungeon::ButtonItemClickCallBack() {
  data->isLock ? ButtonLockClick() : CallCopy(itemClickCb);
}
void ItemCellDungeon::ButtonLockClick() { Toast::ShowUp(data->descLock); }

Ref<PopupDungeon> PopupDungeon::ShowUp() {
  return OpenPopup<PopupDungeon>("Popup/Prefabs/PopupDungeon");
}

void PopupDungeon::OnCreate() {
  BasePopup::OnCreate();
  m_VerPool->howToUseCellData<ItemCellDungeon, ItemCellDungeonData>(
      [](ItemCellDungeon& cell, const Ptr<ItemCellDungeonData>& row) {
        cell.SetData(row);
        cell.itemClickCb = [] { Toast::ShowUp("item click call back can xu ly"); };
      });
}

void PopupDungeon::OnStart() {
  BasePopup::OnStart();
  for (const auto& [tabs, first] :
       {std::pair{m_TabRoom, int{TAB_ONI}}, std::pair{m_TabInDungeon, int{TAB_4GOD}}}) {
    // Either row may be absent.
    if (!tabs) continue;
    // The first tab is chosen before this popup begins to listen; the state that goes with it is
    // set by hand after the loop.
    tabs->SetTabActive(first);
    tabs->m_Listener = this;
  }
  m_GoTabButton->SetActive(false);
}

void PopupDungeon::OnTabActive(int tabId, int buttonTabId) {
  // Only row 0 decides this: its button 2 shows the dungeon tabs, and 1, 3 or 4 hide them.
  if (tabId == 0) m_GoTabButton->SetActive(buttonTabId == TAB_DUNGEON);
}

DESCRIBE_CLASS(ItemCellDungeon)
DESCRIBE_CLASS(PopupDungeon)
const bool isPopupDungeonKnown = Screens::PopupDungeon.LeadsTo(&PopupDungeon::ShowUp);
