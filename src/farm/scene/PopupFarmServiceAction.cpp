/*
 * Offers services for the whole farm, each open only to players who own its pack. kServices ties a
 * service to its button and to the item it takes. OnClickAction looks the service up there, lets
 * the player choose an item where one is needed, and Serve sends the order and closes the popup.
 */
#include "farm/scene/PopupFarmServiceAction.h"

#include <algorithm>
#include <array>

#include "farm/scene/HeldFarmItems.h"
#include "farm/scene/PopupSelectItemFarm.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/Toast.h"

namespace {

// The defaults stand for a service that takes no item, such as HARVEST.
struct Service {
  FarmActionType type;
  ItemFarmType item = ItemFarmType::NONE;  // what it takes
  ItemFarmToolType tool = ItemFarmToolType::NONE;
};
// As their buttons stand.
constexpr auto kServices = std::to_array<Service>(
    {{FarmActionType::PLANT, ItemFarmType::SEED},
     {FarmActionType::HARVEST},
     {FarmActionType::PLUCK},
     {FarmActionType::FERTILIZE, ItemFarmType::TOOL, ItemFarmToolType::ITEM_UP_QUANTITY},
     {FarmActionType::FER_TIME, ItemFarmType::TOOL, ItemFarmToolType::ITEM_DOWN_TIME_ADULT},
     {FarmActionType::VIP_PLUCK}});

bool IsHired(const Service& service) {
  return std::ranges::count(PlayerInventory::Instance().GetListItemIAPId(),
                            static_cast<int>(Rules::PackFor(service.type))) > 0;
}

}  // namespace

Ref<PopupFarmServiceAction> PopupFarmServiceAction::ShowUp() {
  return OpenPopup<PopupFarmServiceAction>("Farm/Prefabs/PopupFarmServiceAction");
}

void PopupFarmServiceAction::OnCreate() {
  BasePopup::OnCreate();
  for (int i = 0; i < Size(m_LstButton); ++i)
    SetOff(*m_LstButton[i], !IsHired(kServices.at(static_cast<std::size_t>(i))));
}

void PopupFarmServiceAction::OnClickAction(int id) {
  const auto* service = std::ranges::find(kServices, FarmActionType{id}, &Service::type);
  // An id without a row in kServices is ignored, and the pack is checked again here and not just
  // by the look of the button.
  if (service == std::end(kServices) || !IsHired(*service)) return;
  const auto& [type, item, tool] = *service;
  // Both -1 stand in for the key and number when there is no item to use up.
  if (item == ItemFarmType::NONE) return Serve(type, -1, -1);
  // Tells the player at once, where the selection popup would open with an empty list.
  if (HeldFarmItems(item, tool).empty()) {
    Toast::Tell("MSG_NOT_HAVE_ITEM");
    return;
  }
  PopupSelectItemFarm::ShowUp(item, tool, ModeSelectItemFarm::MODE_QUICK)
      ->SetClickCbSelectItem([popup = Ref(this), type](const Ptr<ItemFarmModel>& chosen) {
        // MODE_QUICK asks for a number, so m_Number is what the player chose and not all that is
        // held.
        if (popup) popup->Serve(type, chosen->m_ItemKey, chosen->m_Number);
      });
}

void PopupFarmServiceAction::Serve(FarmActionType service, std::int64_t itemKey,
                                   std::int64_t number) {
  m_DataSender->FarmQuickCare(service, itemKey, number);
  ClosePopup();
}

DESCRIBE_CLASS(PopupFarmServiceAction)
const bool isPopupFarmServiceActionKnown =
    Screens::PopupFarmServiceAction.LeadsTo(&PopupFarmServiceAction::ShowUp);
