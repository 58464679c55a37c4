/*
 * Combines stones of one kind into the next kind, a chosen number of times in one request. Taking
 * a stone stores what a single combination costs, and the costs shown are that times the wanted
 * number. Plus and minus change the number, and the button checks stones and gold before sending.
 * After the answer, a callback of the animation shows the stone again together with the reward.
 */
#include "heroes/smithy/PopupWeaponCompose.h"

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/SlotMaterial.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"

Ref<PopupWeaponCompose> PopupWeaponCompose::ShowUp() {
  const auto popup = OpenPopup<PopupWeaponCompose>("Smithy/Prefabs/PopupWeaponCompose");
  if (popup) popup->Fill();
  return popup;
}

// A kind that is new gets its cell at the next opening.
List<Ptr<ItemConsumable>> PopupWeaponCompose::Offered() {
  // The first call gathers the kinds from the bag. Later calls keep the same kinds in the same
  // order and only fetch their present state, so a used-up kind stays in its place with number 0.
  List<Ptr<ItemConsumable>> stones = Things();
  if (!stones.empty()) {
    for (auto& stone : stones) stone = Held(stone->m_ItemKey);
    return stones;
  }
  const auto& bag = PlayerInventory::Instance();
  stones = bag.GetListItemConsumByType(static_cast<int>(ItemType::ITEM_STONE_UP_WEAPON));
  for (int key = Rules::kFirstOrb; key <= Rules::kLastOrb; ++key)
    if (const auto orb = bag.GetItemConsumModelByKey(key)) stones.push_back(orb);
  std::erase_if(stones, [](const auto& stone) {
    return static_cast<int>(stone->m_Rank) > Rules::kHighestCombined;
  });
  return stones;
}

// A kind that is no longer in the bag is stood in for by a config copy with number 0, so callers
// can read it like a held one.
Ptr<ItemConsumable> PopupWeaponCompose::Held(int key) const {
  if (const auto held = PlayerInventory::Instance().GetItemConsumModelByKey(key)) return held;
  const auto none = DbManager::GetInstance()->GetItemConsumableCopy(key);
  none->m_Number = 0;
  return none;
}

void PopupWeaponCompose::Clear() {
  SmithyWork::Clear();
  m_NumberNeedCompose = 0;
  txtNumberNeedCombose->SetText("0");
  gameItemMain->SetActive(false);
  slotItemBase->ClearData();
  slotGold->ClearData();
  goBoxAction->SetActive(false);
  ShowReady(skeletonReady, false);
  SetUsable(btnCombose, false);
}

void PopupWeaponCompose::Take(const Ptr<ItemConsumable>& stone) {
  const auto& data = *DbManager::GetInstance()->GetSmithyCombineData();
  // Ranks start at 1 and the tables at 0, so rank 1 reads entry 0.
  const int place = static_cast<int>(stone->m_Rank) - 1;
  const auto next =
      DbManager::GetInstance()->GetItemConsumableCopy(Rules::NextStone(stone->m_ItemKey));
  // The price must be above 0 because Most divides by it. All checks come before the first
  // assignment, so a failed one changes nothing.
  if (!next || !HaveEntry(place, data.per, data.gold) || data.per[place] <= 0)
    return Log::Error("Nothing tells what becomes of stone " + Decimal(stone->m_ItemKey));
  stones_ = data.per[place];
  gold_ = data.gold[place];
  m_ItemMain = stone;
  SetUsable(btnCombose, true);
  goBoxAction->SetActive(true);
  gameItemMain->SetActive(true);
  gameItemMain->SetItem(next);
  // Starts with as many combinations as the held stones allow, which may be 0.
  SetNumber(Most());
}

void PopupWeaponCompose::SetNumber(std::int64_t number) {
  m_NumberNeedCompose = number;
  txtNumberNeedCombose->SetText(Decimal(number));
  ShowCosts();
}

void PopupWeaponCompose::ShowCosts() {
  slotItemBase->ShowNeed(m_ItemMain->m_ItemKey, m_NumberNeedCompose * stones_);
  slotGold->ShowNeed(static_cast<int>(ItemKey::GOLD), m_NumberNeedCompose * gold_);
  ShowReady(skeletonReady, slotItemBase->GetSLotIsRelease() && slotGold->GetSLotIsRelease());
}

void PopupWeaponCompose::OnClickPlus(int step) {
  if (!m_ItemMain) return Toast::Tell("MSG_LETS_SELECT_STONE_NEED_PRACTICE");
  // Stops at what the stones allow, but at no less than 1, so the costs of one combination can be
  // seen even without enough stones. With 3 possible, 2 plus a step of 10 gives 3; with none
  // possible, 0 plus 1 gives 1.
  SetNumber(std::min(m_NumberNeedCompose + step, std::max(Most(), std::int64_t{1})));
}

void PopupWeaponCompose::OnClickMinus(int step) {
  if (!m_ItemMain) return Toast::Tell("MSG_LETS_SELECT_STONE_NEED_PRACTICE");
  // Falls to 1 if the step would reach 0 or below, or if the number exceeds what the stones allow.
  // With enough stones, 12 less 10 gives 2, while 10 less 10 gives 1.
  const bool isLeast = Most() < m_NumberNeedCompose || step >= m_NumberNeedCompose;
  SetNumber(isLeast ? 1 : m_NumberNeedCompose - step);
}

void PopupWeaponCompose::ButtonCompose() {
  if (!m_ItemMain || m_NumberNeedCompose <= 0)
    return Toast::Tell("MSG_LETS_SELECT_STONE_NEED_PRACTICE");
  PopupBlock::ShowUp(0.6f);
  // The number can be 1 with too few stones, and Most takes no account of gold, so both are
  // checked here before sending.
  if (m_NumberNeedCompose > Most() ||
      GameContext::Instance().mUser->gold < m_NumberNeedCompose * gold_)
    return Toast::Tell("MSG_NOT_ENOUGH_MATERIAL_TO_PRACTICE");
  m_DataSender->SmithyCombine(m_ItemMain->m_ItemKey, m_NumberNeedCompose);
}

void PopupWeaponCompose::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::SMITHY_COMBINE) OnCombined(Parse<CommonVector>(data).aLong);
}

void PopupWeaponCompose::OnCombined(const List<std::int64_t>& reward) {
  // Read from the request before the animation plays, so the callback returns to the stone that
  // was combined whatever is chosen by then.
  const int key = AskedKey(0);
  const auto gained = BonusModel::ParseBonusReceived(reward, true);
  forging->Play(true, nullptr, 1, [this, key, gained] {
    ShowAgain(key);
    PopupShowBonus::ShowUp(gained, true);
  });
}

DESCRIBE_CLASS(PopupWeaponCompose)
const bool isPopupWeaponComposeKnown =
    Screens::PopupWeaponCompose.LeadsTo(&PopupWeaponCompose::ShowUp);
