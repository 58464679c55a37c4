/*
 * Shows the consumables in the bag, and beside the grid the chosen pet and the potions of the
 * quick slots. A tap leads to ShowInfo, which picks the actions of the popup by item type. Replies
 * to requests come in through ProcessKEvent, which stores a changed pet or slot in the user's data
 * before redrawing from it. The pet and the potions are not cells of the grid, so SetPet and
 * SetRegisterItem redraw them separately.
 */
#include "heroes/bag/PanelItem.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "heroes/bag/PanelHeroResonance.h"
#include "heroes/bag/PopupSelectPet.h"
#include "model/BattleConfig.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/ResultTicketData.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/PopupRegisterItem.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace {

constexpr int kMini = 0;  // of the lottery's modes

// Two numbers to a slot, the item key second: in {50, 7, 30, 9}, slot 1 has key 9, at index 2 * 1
// + 1 = 3.
const List<std::int64_t>& PotionSlots() { return GameContext::Instance().mUserSetting->slotItem; }

}  // namespace

void PanelItem::OnCreate() {
  BagPanel::OnCreate();
  m_Grid->howToUseCellData<ItemConsumableUI, ItemConsumable>(
      [this](ItemConsumableUI& cell, const Ptr<ItemConsumable>& item) {
        cell.SetItemForBag(item);
        cell.SetClickCallback([this](const auto& tapped) { ShowInfo(tapped); });
      });
}

PanelItem::Items PanelItem::Held() const {
  return Utils::GenListObject(PlayerInventory::Instance().GetListItemConsumCanShowBag());
}

void PanelItem::SetData(int slots) {
  BagPanel::SetData(slots);
  SetPet();
  SetRegisterItem();
}

void PanelItem::SetPet() {
  const auto pet = PanelHeroResonance::ChosenPet();
  itemPetUI->SetActive(static_cast<bool>(pet));
  if (pet) itemPetUI->SetData(pet);
}

void PanelItem::SetRegisterItem() {
  for (int slot = 0; slot < Size(itemAutoUse); ++slot) {
    const auto key = Int32(Utils::GetListValue(PotionSlots(), 2 * slot + 1));
    const auto potion =
        key > 0 ? PlayerInventory::Instance().GetItemConsumModelByKey(key) : nullptr;
    // The slot shows empty both without a key and when the inventory returns no item for it; the
    // remove button comes and goes with the potion.
    itemAutoUse[slot]->SetActive(static_cast<bool>(potion));
    btnRemoveItemUse[slot]->SetActive(static_cast<bool>(potion));
    if (potion) itemAutoUse[slot]->SetItem(potion);
  }
}

void PanelItem::OnClickSelectPet() {
  const int type = static_cast<int>(PetType::ANIMAL);
  // With no pet of this type there would be nothing to choose, so a message comes instead of the
  // popup.
  if (PlayerInventory::Instance().GetListPetModelByType(type).empty())
    Toast::Tell("MSG_DONT_OWN_PET");
  else
    PopupSelectPet::ShowUp(*GameContext::Instance().mUser->petInfo);
}

void PanelItem::ClickRegisterItem(int slot) {
  m_PopupRegisterItem =
      PopupRegisterItem::ShowUp(slot, Int32(Utils::GetListValue(PotionSlots(), 2 * slot)));
  // Lets go of the popup when it closes, so that the member does not keep pointing at a closed
  // one.
  if (m_PopupRegisterItem)
    m_PopupRegisterItem->closeDoneCB = WhileAlive(this, [this] { m_PopupRegisterItem = nullptr; });
}

void PanelItem::ShowInfo(const Ptr<ItemConsumable>& item) {
  // Kept for ShowTickets, in case the item cannot be found when the reply comes.
  m_ItemTypeHasSelect = item->m_ItemType;
  const auto popup = PopupItemInfo::ShowUp(item);
  if (!popup) return;
  popup->SetButtonDiscardClick(
      WhileAlive(this, [this, item] { m_DataSender->ItemRemove(item->m_ItemKey); }));
  // Capturing by reference will do here, since offer is called just within this method. The
  // actions passed to it run later and so copy the item.
  const auto offer = [&](std::string_view title, std::string_view button, auto action) {
    popup->SetAction(title, Label(button), WhileAlive(this, action));
  };
  switch (item->m_ItemType) {
    case ItemType::ITEM_OPEN:
      offer(item->m_NameItem, "LBL_USE", [this, item] { Open(item); });
      popup->SetActionPreview(Size(item->m_Preview) > 0, [item] {
        const auto contents = SharedUtils::ConvertListIntToLong(*item->m_Preview);
        PopupShowBonusItem2::ShowUp(Label("LBL_PREVIEW"), BonusModel::ParseBonusPreview(contents),
                                    false, nullptr);
      });
      break;
    // Unlike ITEM_OPEN, this type has its preview switched off.
    case ItemType::ITEM_OPEN_STATIC:
      offer(item->m_NameItem, "LBL_USE", [this, item] { Open(item); });
      popup->SetActionPreview(false, nullptr);
      break;
    case ItemType::ITEM_USE:
    case ItemType::ITEM_USE_X1:
      offer(item->m_NameItem, "LBL_USE",
            [this, item] { m_DataSender->UseItem(item->m_ItemKey, 1); });
      break;
    case ItemType::QUEST_B:
      offer(Label("LBL_QUEST_B"), "LBL_VIEW", [this, item] {
        if (const auto quests = Screens::PopupQuestB(item->m_ItemKey))
          quests->closeDoneCB = WhileAlive<BagPanel>(this, &BagPanel::ReloadPool);
      });
      break;
    case ItemType::LOTTE_MINI:
      offer(item->m_NameItem, "LBL_USE", [this, item] { PlayLottery(item); });
      break;
    case ItemType::LOTTE_NORMAL:
    case ItemType::LOTTE_SPECIAL:
      // The tickets themselves open later, from ShowTickets, when the reply brings their numbers.
      offer(item->m_NameItem, "LBL_VIEW",
            [this, item] { m_DataSender->ItemInfo(item->m_ItemKey); });
      break;
    default:
      break;
  }
}

void PanelItem::Open(const Ptr<ItemConsumable>& item) {
  // A single one needs no question about how many to open.
  if (item->m_Number < 2) return m_DataSender->UseItem(item->m_ItemKey, 1);
  const auto picker = PopupInputNumItem::ShowUp(item);
  if (!picker) return;
  picker->SetLimitOpenPerTurn(BattleConfig::m_LimitUseItem);
  picker->SetTextBtnSelect(Label("LBL_OPEN"));
  // Copies the session instead of capturing the panel, so sending does not depend on the panel
  // still being there.
  picker->SetActionSelectCb([session = m_DataSender](const auto& box, int number) {
    session->UseItem(box->m_ItemKey, number);
  });
}

void PanelItem::PlayLottery(const Ptr<ItemConsumable>& item) {
  const auto picker = PopupInputNumItem::ShowUp(item);
  if (!picker) return;
  picker->SetLimitOpenPerTurn(BattleConfig::m_LimitUseItem);
  picker->SetTextBtnSelect(Label("LBL_USE"));
  const auto reload = WhileAlive<BagPanel>(this, &BagPanel::ReloadPool);
  // No request is sent here; the number goes to the ticket screen. When that closes, reload brings
  // the grid in line with what was used up or won.
  picker->SetActionSelectCb([reload](const auto&, int number) {
    if (const auto tickets = Screens::PopupLotteryTicket(kMini, number, reload))
      tickets->closeDoneCB = reload;
  });
}

void PanelItem::ShowTickets(const List<std::int64_t>& numbers) {
  const auto asked = m_DataSender->Asked();
  const auto item =
      asked ? PlayerInventory::Instance().GetItemConsumModelByKey(Int32(asked->aLong[0])) : nullptr;
  // The reply has just the numbers, so the type comes from the item that the request named, or
  // else from the one tapped last.
  const auto type = item ? item->m_ItemType : m_ItemTypeHasSelect;
  if (type != ItemType::LOTTE_NORMAL && type != ItemType::LOTTE_SPECIAL) return;
  List<Ptr<Kaivern::Lottery::ResultTicketData>> tickets;
  for (const auto number : numbers) {
    tickets.push_back(Make<Kaivern::Lottery::ResultTicketData>());
    tickets.back()->m_NumberChoose = Int32(number);
  }
  Screens::PopupLotteryViewInventory(static_cast<int>(type), tickets);
}

void PanelItem::ProcessKEvent(int service, const Bytes* data) {
  BagPanel::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CHANGE_ITEM_SLOT:
      GameContext::Instance().mUserSetting->slotItem = Parse<CommonVector>(data).aLong;
      SetRegisterItem();
      break;
    case IAction::PET_SELECT: {
      const auto id = Int32(Parse<CommonVector>(data).aLong[0]);
      const auto pet = id > 0 ? PlayerInventory::Instance().GetPetModelByIdAndType(
                                    id, static_cast<int>(PetType::ANIMAL))
                              : nullptr;
      // An id of 0, or one that the inventory does not find, clears the choice with 0 and 0. This
      // must come before SetPet, which reads the chosen pet from the user again.
      GameContext::Instance().mUser->SetPetInfo(pet ? id : 0, pet ? pet->m_NumStar : 0);
      SetPet();
      CallCopy(m_CbPetSelect);
      break;
    }
    case IAction::ITEM_REMOVE:
      Toast::Tell(Parse<CommonVector>(data).aLong[0] == 1 ? "MSG_DELETE_SUCCESS"
                                                          : "MSG_DELETE_FAILED");
      break;
    case IAction::ITEM_USE:
      PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
      // An opened item can bring new ones, so the grid may need more cells and not just new
      // numbers.
      ReloadPool();
      SetRegisterItem();  // there may have been potions in it
      break;
    case IAction::ITEM_INFO:
      ShowTickets(Parse<CommonVector>(data).aLong);
      break;
  }
}

DESCRIBE_CLASS(PanelItem)
