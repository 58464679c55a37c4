/*
 * Lists the equipment that is not worn and opens an info popup from which a piece can be put on,
 * locked or unlocked. Those actions send requests through m_DataSender, and the replies reach
 * ProcessKEvent, which shows the gain of a piece put on and tells the owner through the callbacks.
 */
#include "heroes/bag/PanelEquipment.h"

#include "base/GameContext.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/motion/PointFly.h"
#include "ui/popups/PopupItemEquipmentInfo.h"

void PanelEquipment::OnCreate() {
  BagPanel::OnCreate();
  m_Grid->howToUseCellData<ItemEquipmentUI, ItemEquipmentModel>(
      [this](ItemEquipmentUI& cell, const Ptr<ItemEquipmentModel>& item) {
        cell.SetItemForBag(item, true, true);
        cell.SetClickCallback([this](const auto& tapped) { ShowInfo(tapped); });
        cell.SetClickLongCallback([this](const auto& held) { ShowInfo(held); });
      });
}

PanelEquipment::Items PanelEquipment::Held() const {
  return Utils::GenListObject(PlayerInventory::Instance().GetListItemEquipmentUnEquip());
}

void PanelEquipment::ShowInfo(const Ptr<ItemEquipmentModel>& item) {
  const auto popup = PopupItemEquipmentInfo::ShowUp(item);
  if (!popup) return;
  // Holds the id, not the piece, and reads the hero in use when the action runs, not when the
  // popup opens.
  popup->SetAction(WhileAlive(this, [this, id = item->m_Id] {
    m_DataSender->EquipmentEquip(GameContext::Instance().mUser->heroIdUsing, id);
  }));
  popup->m_CbCountdownToZero = WhileAlive<BagPanel>(this, &BagPanel::Rebuild);
  // Needs the session but not the panel, so it captures no pointer to the panel. A locked piece
  // sends 0 to unlock it, an unlocked one 1.
  popup->SetActionLockDestroyCb([session = m_DataSender](const auto& piece) {
    session->EquipmentLockDestroy(piece->m_Id, piece->m_IsLockDestroy ? 0 : 1);
  });
  popup->m_CbUpAccess = [panel = Ref(this)](const auto&) {
    if (panel) panel->Rebuild();
  };
}

void PanelEquipment::ShowGain(const ItemEquipmentModel& item) {
  if (IsActive())
    Utils::ShowPointFlyUpLocal(item.GetDescPoint(true), m_PrefabPointUp, *m_GoPointFlyStart);
}

void PanelEquipment::ProcessKEvent(int service, const Bytes* data) {
  BagPanel::ProcessKEvent(service, data);
  if (service == IAction::ITEM_EQUIPMENT_EQUIP) {
    // The piece is taken from the request, whose second number is the id that EquipmentEquip was
    // given after the hero. Without a request or a piece no gain shows, but the callback still
    // runs.
    const auto asked = m_DataSender->Asked();
    if (const auto item =
            asked ? PlayerInventory::Instance().GetItemEquipmentById(Int32(asked->aLong[1]))
                  : nullptr)
      ShowGain(*item);
    CallCopy(m_CbItemSlot);
  } else if (service == IAction::ITEM_EQUIPMENT_LOCK_DESTROY) {
    CallCopy(m_CbActionLockDestroy);
  }
}

DESCRIBE_CLASS(PanelEquipment)
