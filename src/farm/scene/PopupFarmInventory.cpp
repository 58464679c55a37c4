/*
 * Shows the farm store one tab at a time and hands the items over to PanelPoolItemFarm. A tab
 * change stores its id and reloads, and so do bonus toasts and the closing of the sale popup, so
 * the list follows the inventory.
 */
#include "farm/scene/PopupFarmInventory.h"

#include "farm/scene/PanelPoolItemFarm.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"

Ref<PopupFarmInventory> PopupFarmInventory::ShowUp() {
  const auto popup = OpenPopup<PopupFarmInventory>("Farm/Prefabs/PopupFarmInventory");
  if (popup)
    popup->openDoneCB = [popup] {
      popup->tabManager->SetTabActive(TAB_SEED);
      // Loads the first list once the popup has opened. Until then the id is -1 and ReloadTab does
      // nothing.
      popup->OnTabActive(0, TAB_SEED);
    };
  return popup;
}

void PopupFarmInventory::OnCreate() {
  BasePopup::OnCreate();
  tabManager->m_Listener = this;
}

void PopupFarmInventory::OnTabActive(int, int buttonTabId) {
  m_CurrentButtonId = buttonTabId;
  ReloadTab();
}

void PopupFarmInventory::ReloadTab() {
  if (m_CurrentButtonId >= 0)
    panelItems->SetData(PanelFarmInvenType::INVENTORY, goPanelNone, CurrentType());
}

void PopupFarmInventory::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::BONUS_TOAST_1 || service == IAction::BONUS_TOAST_2) ReloadTab();
}

void PopupFarmInventory::OnClickSellItem() {
  if (m_CurrentButtonId < 0) return;
  // WhileAlive guards against this popup closing before the sale popup does.
  if (const auto popup = Screens::PopupFarmSellItems(CurrentType()))
    popup->closeDoneCB = WhileAlive(this, &PopupFarmInventory::ReloadTab);
}

DESCRIBE_CLASS(PopupFarmInventory)
