/*
 * Runs the bag: tabs over the inventory, the hero in use with the worn equipment, and the tutorial
 * steps that take place here. The numbers of places lie in StaticData, outside the popup, so a bag
 * opened later can use them at once; while they are unknown, the bag asks for them and fills no
 * tab. Taps open panels or send requests, and the answers come back through ProcessKEvent, which
 * stores what is new and then redraws the parts that show it.
 */
#include "heroes/bag/PopupBag.h"

#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "heroes/bag/PanelBuySlot.h"
#include "heroes/bag/PanelChangeHero.h"
#include "heroes/bag/PanelEquipment.h"
#include "heroes/bag/PanelHeroResonance.h"
#include "heroes/bag/PanelItem.h"
#include "heroes/bag/PanelItemShard.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/PlayerUI.h"
#include "ui/items/SlotItemUI.h"
#include "ui/motion/PointFly.h"
#include "ui/popups/PopupItemEquipmentInfo.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/PopupRegisterItem.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

using enum TutorialAction::Id;

namespace {

// Gives a reference, so that the answers can write the number through it. Whatever is not the item
// or equipment tab ends at the shards, even the -1 of a tab not yet chosen.
int& SlotsOf(int tab) {
  return tab == PopupBag::TAB_ITEM        ? StaticData::m_NumBagSlotItem
         : tab == PopupBag::TAB_EQUIPMENT ? StaticData::m_NumBagSlotEquip
                                          : StaticData::m_NumBagSlotShard;
}

// Stricter than AreSlotsKnown: three zeros count as known there, but here they make a new bag ask
// again.
bool HasSlots() {
  return SlotsOf(PopupBag::TAB_ITEM) > 0 || SlotsOf(PopupBag::TAB_EQUIPMENT) > 0 ||
         SlotsOf(PopupBag::TAB_SHARD) > 0;
}
// A negative number means not known yet. The items can speak for the other tabs because BAG_STATUS
// writes the three numbers together.
bool AreSlotsKnown() { return SlotsOf(PopupBag::TAB_ITEM) >= 0; }

// Equipment that a hero wears takes up no place: just the unequipped pieces are counted.
int UsedSlotsOf(int tab) {
  const auto& inventory = PlayerInventory::Instance();
  return tab == PopupBag::TAB_ITEM        ? inventory.GetCountItemConsumCanShowBag()
         : tab == PopupBag::TAB_EQUIPMENT ? Size(inventory.GetListItemEquipmentUnEquip())
                                          : Size(inventory.GetListItemShard());
}

Ptr<HeroModel> HeroInUse() {
  return PlayerInventory::Instance().GetHeroModel(GameContext::Instance().mUser->heroIdUsing);
}

// The first active popup of the wanted type, or null, which TargetOf takes to mean that there is
// no button to point at.
template <class T>
Ref<T> OpenedPopup() {
  for (const auto& popup : Game::Instance().popupActive)
    if (const auto found = popup.As<T>()) return found;
  return nullptr;
}

// The pieces that a lesson combines.
bool IsTaught(const ItemShardModel& shard) {
  return shard.m_ItemType == ShardType::MONSTER_SHARD && shard.m_ItemKey == 1;
}

Ref<Button> ButtonOf(const Ref<GameObject>& cell) {
  return cell ? cell->GetComponent<Button>() : nullptr;
}

}  // namespace

Ref<PopupBag> PopupBag::ShowUp() { return OpenPopup<PopupBag>("Bag/Prefabs/PopupBag"); }

void PopupBag::OnCreate() {
  GuidedPopup::OnCreate();
  // From now on all tabs hear the answers to what an earlier bag has asked for.
  for (const int tab : {TAB_ITEM, TAB_EQUIPMENT, TAB_SHARD}) PanelOf(tab)->SetActive(true);
  // The panels were switched on just to get them started, so they are hidden again before a tab is
  // chosen.
  DeActivePanel();
  m_TabManager->m_Listener = this;
  // With known numbers the first tab is filled right now. Otherwise this waits for BAG_STATUS,
  // whose answer calls SetFirstData.
  if (HasSlots())
    SetFirstData();
  else
    m_DataSender->BagStatus();
}

void PopupBag::OnStart() {
  GuidedPopup::OnStart();
  // One handler serves both events, since either can change the worn slots as well as the list and
  // its count.
  m_PaneEquipment->m_CbItemSlot = m_PaneEquipment->m_CbActionLockDestroy =
      WhileAlive(this, &PopupBag::ShowEquipmentAnew);
  m_PanelItem->m_CbPetSelect = WhileAlive(this, &PopupBag::SetDataResonance);
  SetDataResonance();
  ShowHero();
  // If the tutorial waits for the player to come here, opening the bag completes that step.
  if (TutorialManager::Instance().IsAt(ACT_HOME_TO_BAG)) DoneTutorialAction();
}

Ref<BagPanel> PopupBag::PanelOf(int tab) const {
  if (tab == TAB_ITEM) return m_PanelItem;
  if (tab == TAB_EQUIPMENT) return m_PaneEquipment;
  return m_PanelItemShard;
}

void PopupBag::DeActivePanel() {
  m_GoPanelBuy->SetActive(false);
  m_BoxItemConsumEquip->SetActive(false);
  for (const int tab : {TAB_ITEM, TAB_EQUIPMENT, TAB_SHARD}) PanelOf(tab)->SetActive(false);
}

// Runs at the opening and again after every BAG_STATUS. The tab is chosen just while m_CurTab is
// negative, so an answer after a reconnect refreshes the tab the player is on instead of jumping
// back to the first.
void PopupBag::SetFirstData() {
  if (m_CurTab < 0)
    m_CurTab = m_DropPositionType == GoToFunction::BAG_ITEM_SHARD   ? TAB_SHARD
               : m_DropPositionType == GoToFunction::BAG_ITEM_EQUIP ? TAB_EQUIPMENT
                                                                    : TAB_ITEM;
  m_TabManager->SetTabActive(m_CurTab);
  OnTabActive(0, m_CurTab);
  SetDataSlot();
}

void PopupBag::OnTabActive(int, int buttonTabId) {
  // Noted before the check below: a tab tapped while the numbers are unknown is the one that
  // SetFirstData opens once they arrive.
  m_CurTab = buttonTabId;
  if (!AreSlotsKnown()) return;
  // Hides the buying panel too, so a change of tab also ends an open purchase.
  DeActivePanel();
  m_BoxItemConsumEquip->SetActive(m_CurTab == TAB_ITEM);
  PanelOf(m_CurTab)->SetData(SlotsOf(m_CurTab));
  SetTextPerSlot();
}

void PopupBag::SetTextPerSlot() {
  if (m_CurTab < 0 || !AreSlotsKnown()) return;
  const int used = UsedSlotsOf(m_CurTab), slots = SlotsOf(m_CurTab);
  m_TextPerSlot->SetText(Decimal(used) + "/" + Decimal(slots));
  Utils::SetColorOnDark(*m_TextPerSlot, slots == used + 2 ? Color{1, 0, 0} : Color());
  // The mark points to the shard tab, so it is hidden while that tab is open, even if a monster
  // can be combined.
  m_GoNotiShardMonster->SetActive(m_CurTab != TAB_SHARD && PanelItemShard::HasMonsterToCombine());
}

void PopupBag::SetDataResonance() {
  const auto hero = HeroInUse();
  // Without a hero the pictures stay as they were.
  if (!hero) return;
  imgResonance[1]->SetSprite(FactionPicture(static_cast<int>(hero->m_Faction)));
  // Grey applies to the whole list, the faction's picture at index 1 included, as long as there is
  // no resonance.
  for (const auto& image : imgResonance) SetGrey(*image, !PanelHeroResonance::IsResonant());
}

void PopupBag::OnClickShowResonance() {
  panelHeroResonance->SetActive(true);
  panelHeroResonance->SetData();
}

void PopupBag::ShowHero() {
  if (const auto hero = HeroInUse()) m_PlayerUI->SetDataMe(hero, "idle", "", false);
}

// Draws the hero again and hands the full list of worn pieces to every slot. Repeated calls do no
// harm, since m_CbUnEquip is replaced and not added to.
void PopupBag::SetDataSlot() {
  ShowHero();
  const auto hero = HeroInUse();
  if (!hero) return;
  const auto worn = PlayerInventory::Instance().GetListItemEquipmentEquipedByHero(*hero);
  for (const auto& slot : lstSlotEquipUI) {
    slot->SetData(worn, true);
    slot->m_CbUnEquip = [this](const auto& item) {
      Utils::ShowPointFlyDownLocal(item->GetDescPoint(false), m_PrefabPointDown, *m_GoPointFlyDown);
    };
  }
}

// The worn slots are redrawn whichever tab is open. The list is rebuilt just when it is in view;
// otherwise OnTabActive fills it when the player goes there.
void PopupBag::ShowEquipmentAnew() {
  SetDataSlot();
  if (m_CurTab == TAB_EQUIPMENT && AreSlotsKnown()) m_PaneEquipment->Rebuild();
  SetTextPerSlot();
}

Ref<SlotItemUI> PopupBag::GetSlotEquipment(SlotEquipType type) const {
  for (const auto& slot : lstSlotEquipUI)
    if (slot->GetSlotTypeEquip() == type) return slot;
  return nullptr;
}

// Offers places for the tab that is open, up to the limit that PanelBuySlot sets for it. The
// number changes later, when BAG_BUY_SLOT is answered and TakeSlots stores it.
void PopupBag::ButtonAddSlotClick() {
  if (!AreSlotsKnown()) return;
  if (SlotsOf(m_CurTab) < PanelBuySlot::MostSlots(m_CurTab))
    m_GoPanelBuy->SetData(m_CurTab, SlotsOf(m_CurTab));
  else
    Toast::Tell("LBL_CANNOT_BUY_MORE");
}

void PopupBag::ButtonSkinClick() {
  // Worn pieces and resonance both depend on the hero in use, so both are redrawn after a change.
  // No popup means nothing to hook up.
  if (const auto popup = PanelChangeHero::ShowUp())
    popup->m_CbChangeHero = WhileAlive(this, [this] {
      SetDataSlot();
      SetDataResonance();
    });
}

// ---- Answers

void PopupBag::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::BAG_STATUS: {
      // Tabs count from 1 and the answer from 0: slots[0] belongs to the items and slots[2] to the
      // shards. The three are stored before SetFirstData, which reads them. The answer must hold
      // at least three numbers.
      const auto slots = Parse<CommonVector>(data).aLong;
      for (const int tab : {TAB_ITEM, TAB_EQUIPMENT, TAB_SHARD})
        SlotsOf(tab) = Int32(slots[tab - 1]);
      SetFirstData();
      break;
    }
    case IAction::LOGIN_GAME:  // after a lost connection, which may have taken answers along
      m_DataSender->BagStatus();
      break;
    case IAction::BAG_BUY_SLOT:
      TakeSlots(Parse<CommonVector>(data).aLong);
      break;
    case IAction::PIECE_MONSTER_CRAFT:
      ShowCombined(Parse<CommonVector>(data).aLong);
      break;
    case IAction::ITEM_USE:
    case IAction::LOTTERY_MINI_USE:
    case IAction::QUEST_B_RECEIVE_QUEST:
      // Just the count and the mark on the shard tab are redone here; the cells are not touched.
      SetTextPerSlot();
      break;
    case IAction::ITEM_EQUIPMENT_UN_EQUIP:
    case IAction::ITEM_EQUIPMENT_INFOR:  // the inventory has new objects now
      ShowEquipmentAnew();
      break;
  }
}

// Kind and number of the places, then what was paid.
void PopupBag::TakeSlots(const List<std::int64_t>& answer) {
  // The answer needs at least two numbers, because the price is cut out from the third on. For
  // example, 2, 60 and then a price sets the equipment tab to 60 places and passes the rest to
  // BonusModel.
  const int kind = Int32(answer[0]);
  if (kind >= TAB_ITEM && kind <= TAB_SHARD) SlotsOf(kind) = Int32(answer[1]);
  const List<std::int64_t> paid(answer.begin() + 2, answer.end());
  BonusModel::ParseBonusReceived(paid, true);
  // An answer of exactly two numbers leaves the price empty: no toast appears, but the new number
  // is still stored and shown.
  if (!paid.empty()) Toast::Tell("LBL_PURCHASE_SUCCESSFUL");
  // Goes to the tab the places were bought for, even if the player has moved on meanwhile.
  // OnTabActive also hides the buying panel.
  m_TabManager->SetTabActive(kind);
  OnTabActive(0, kind);
}

void PopupBag::ShowCombined(const List<std::int64_t>& reward) {
  // The combining step ends when the reward popup closes, and just if it is still the current step
  // then. OnTargetClicked leaves it open for this.
  if (const auto popup = PopupShowBonus::ShowUp(reward, true, true))
    popup->closeDoneCB = [] {
      const auto step = TutorialManager::Instance().GetCurrentTutorialAction();
      if (step && step->m_ActionID == ACT_COMBINE_SHARD_BAG_CLICK_COMBINE) DoneTutorialAction();
    };
  // Combining has changed the shards, so the list and the count are redone behind the reward popup
  // without waiting for it to close.
  m_PanelItemShard->ReloadPool();
  SetTextPerSlot();
}

// ---- Lessons

bool PopupBag::Lacks(int step) const {
  // Tells whether the player has nothing to do the step with. For combining, owning the taught
  // shard is not enough: there must be enough pieces and the monster must still be missing. Steps
  // not named here lack nothing.
  const auto& bag = PlayerInventory::Instance();
  switch (step) {
    case ACT_USE_HP_PICK_HP:
      return bag.GetListItemConsumBuff().empty();
    case ACT_USE_EQUIP_PICK_ITEM_GEAR:
      return bag.GetListItemEquipmentUnEquip().empty();
    case ACT_COMBINE_SHARD_BAG_CLICK_TRUNK_SHARD:
      return std::ranges::none_of(bag.GetListItemShard(), [](const auto& shard) {
        return IsTaught(*shard) && PanelItemShard::MakesNewMonster(*shard);
      });
    default:
      return false;
  }
}

// Finds the button that a step points at. Null means there is none at the moment, for instance
// because the popup that holds it is not open.
Ref<Button> PopupBag::TargetOf(int step) {
  const auto tab = [this](int id) {
    // Tab ids begin at 1 and the list of buttons at 0, so TAB_SHARD, which is 3, takes index 2.
    return ButtonOf(&m_TabManager->GetListButtonTab()[id - 1]->gameObject());
  };
  const auto& potions = m_PanelItem->GetPopupRegisterItem();
  switch (step) {
    case ACT_CLOSE_POPUP_BAG:
    case ACT_CLOSE_POPUP_BAG_NO_CALL_QUEST_SERVER:
      return btnClose;
    case ACT_USE_HP_CLICK_TAB_ITEM:
      return tab(TAB_ITEM);
    case ACT_USE_EQUIP_CLICK_TAB_EQUIP:
      return tab(TAB_EQUIPMENT);
    case ACT_COMBINE_SHARD_BAG_CLICK_TAB_SHARD:
      return tab(TAB_SHARD);
    case ACT_USE_EQUIP_PICK_ITEM_GEAR:
      return ButtonOf(
          m_PaneEquipment->CellOf<ItemEquipmentModel>([](const auto&) { return true; }));
    case ACT_USE_EQUIP_CLICK_EQUIP:
      if (const auto popup = OpenedPopup<PopupItemEquipmentInfo>()) return popup->GetButtonEquip();
      return nullptr;
    case ACT_USE_HP_CLICK_EQUIP_HP:
      return btnRegisterItem1;
    case ACT_USE_HP_PICK_HP:
      return potions ? potions->GetCellFirst() : nullptr;
    case ACT_USE_HP_SETTING_50_PERCENT_SET_VALUE:
      return potions ? potions->GetButtonTutorial() : nullptr;
    case ACT_USE_HP_SETTING_50_PERCENT_SAVE:
      return potions ? potions->GetButtonSave() : nullptr;
    case ACT_COMBINE_SHARD_BAG_CLICK_TRUNK_SHARD:
      return ButtonOf(m_PanelItemShard->CellOf<ItemShardModel>(&IsTaught));
    case ACT_COMBINE_SHARD_BAG_CLICK_COMBINE:
      if (const auto popup = OpenedPopup<PopupItemInfo>()) return popup->GetButtonAction1();
      return nullptr;
    default:
      return nullptr;
  }
}

void PopupBag::OnTargetClicked(int step) {
  switch (step) {
    case ACT_CLOSE_POPUP_BAG:
    case ACT_CLOSE_POPUP_BAG_NO_CALL_QUEST_SERVER:
      // Returns, so that DoneTutorialAction below is not called as well: this step counts as
      // finished with the closing and not with the tap.
      return FinishStepWhenClosed();
    case ACT_COMBINE_SHARD_BAG_CLICK_COMBINE:  // done when the creature has been shown
      return;
    case ACT_USE_EQUIP_PICK_ITEM_GEAR:  // these cells tell short taps from long ones
      Ref(TargetOf(step)->GetComponent<ItemEquipmentUI>())->OnItemClick();
      break;
  }
  // Reached by the steps that broke out above and by those the switch does not name: for them the
  // tap itself is the end.
  DoneTutorialAction();
}

DESCRIBE_CLASS(PopupBag)

const bool isPopupBagKnown = Screens::PopupBag.LeadsTo(&PopupBag::ShowUp);
