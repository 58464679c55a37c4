/*
 * Shows the quests of one bag item and the pack sold beside them. ShowUp opens the popup and asks
 * for the quests' status; the answer returns through ProcessKEvent, where its numbers are joined
 * with the table rows, sorted and handed to the pool. Collecting a reward sends the item key and
 * the quest's row, and that answer brings a whole new board, so nothing is updated in place.
 */
#include "shop/quests/PopupQuestB.h"

#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "shop/PackSales.h"
#include "shop/RewardCells.h"
#include "shop/quests/QuestOrder.h"
#include "ui/items/GameItemImage.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Quest {

namespace {

constexpr int kPack = static_cast<int>(IAPTypeID::QUEST_B);

}  // namespace

// The status is requested only if the popup could be opened; otherwise the caller gets the empty
// handle back.
Ref<PopupQuestB> PopupQuestB::ShowUp(int itemKey) {
  const auto popup = OpenPopup<PopupQuestB>("QuestB/Prefabs/PopupQuestB");
  if (popup) popup->SetData(itemKey);
  return popup;
}

void PopupQuestB::OnCreate() {
  BasePopup::OnCreate();
  PackSales::Listen();
  verPool->howToUseCellData<CellQuestB, CellQuestBData>(
      [this](CellQuestB& cell, const Ptr<CellQuestBData>& quest) {
        cell.SetData(quest);
        // Sends the table row, not the place in the list, which differs once the quests are
        // sorted. m_ItemKey is read at the click, so it need not be known yet when the pool is set
        // up here.
        cell.SetReceiveCb(
            [this](const auto& done) { m_DataSender->QuestBReceive(m_ItemKey, done->m_Index); });
      });
}

// The key is kept because the later requests for rewards need it as well.
void PopupQuestB::SetData(int itemKey) {
  m_ItemKey = itemKey;
  m_DataSender->QuestBStatus(itemKey);
}

void PopupQuestB::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::QUEST_B_STATUS:
      // Draws the pack with what is known by now; EVENT_LIST_PACK draws it again later.
      ShowPack();
      return ShowBoard(Parse<CommonVector>(data).aLong);
    case IAction::QUEST_B_RECEIVE_QUEST: {
      // Two vectors are expected: the first holds the new board in the same pairs as the status
      // answer, the second the bonus to show.
      const auto answer = Parse<ListCommonVector>(data);
      ShowBoard(answer.aVector[0].aLong);
      PopupShowBonus::ShowUp(answer.aVector[1].aLong, true, false);
      return;
    }
    case IAction::EVENT_LIST_PACK:
      return ShowPack();
  }
}

// Pairs of status and progress, in the order of the table.
void PopupQuestB::ShowBoard(const List<std::int64_t>& pairs) {
  const auto& rows = DbManager::GetInstance()->GetListQuestB();
  List<Ptr<CellQuestBData>> quests;
  // The shorter side sets the count. With 3 rows and 5 numbers, 5 / 2 gives 2 pairs, so two quests
  // appear and row 1 reads pairs[2] and pairs[3].
  for (int i = 0; i < std::min(Size(rows), Size(pairs) / 2); ++i) {
    const auto quest = quests.emplace_back(Make<CellQuestBData>());
    quest->m_Index = i;
    quest->m_QuestDataFromDb = rows[i];
    quest->m_QuestStatus = StatusType{Int32(pairs[2 * i])};
    quest->m_CurNum = Int32(pairs[2 * i + 1]);
  }
  // Must come after the loop, which needs table order to match pairs with rows; m_Index keeps the
  // row through the sorting.
  SortByStatus(quests, &CellQuestBData::m_QuestStatus);
  verPool->setAdapter(Utils::GenListObject(quests));
}

// An owned pack shows the purchased mark, one that is known but not owned the buy button. If the
// table lacks the pack, the button is hidden and the text and price stay as they were.
void PopupQuestB::ShowPack() {
  const auto pack = DbManager::GetInstance()->GetItemIAPModelByID(kPack);
  goPurchased->SetActive(PackSales::Owns(kPack));
  goBtnPurchase->SetActive(pack && !PackSales::Owns(kPack));
  if (!pack) return;
  textDetailPack->SetText(pack->m_Desc);
  const auto price = PackSales::PriceOf(kPack);
  itemPrice->SetActive(price != nullptr);
  if (price) itemPrice->SetItem(price, false);
}

void PopupQuestB::OnClickBuy() {
  if (!PackSales::Owns(kPack)) m_DataSender->PurchasePack(kPack);
}

void CellQuestB::SetData(const Ptr<CellQuestBData>& quest) {
  m_CellQuestData = quest;
  const auto& row = *quest->m_QuestDataFromDb;
  txtName->SetText(row.m_NameQuest);
  textSlider->SetText(Decimal(quest->m_CurNum) + "/" + Decimal(row.m_Number));
  // The cast comes before the division, as whole numbers would give 0 until the quest is complete:
  // 3 of 4 gives 0.75. A target of 0 leaves the bar empty instead of dividing by zero.
  slider->SetValue(row.m_Number > 0 ? static_cast<float>(quest->m_CurNum) / row.m_Number : 0);
  const auto status = quest->m_QuestStatus;
  // At most one of the four objects is on; a status outside these four, such as NONE, turns all of
  // them off.
  goLock->SetActive(status == StatusType::LOCK);
  goProgress->SetActive(status == StatusType::INPROGRESS);
  goButtonReceiveReward->SetActive(status == StatusType::CAN_COLLECT);
  goReceived->SetActive(status == StatusType::DONE);

  const auto reward = BonusModel::ParseBonusPreview(Utils::ConvertListIntToLong(row.m_LstLongBonus))
                          ->ToListModelObject(false);
  ShowReward(listItemNormal, reward);
}

void CellQuestB::OnClickLock() { Toast::Tell("MSG_COMPLETE_MISSION_TO_UNLOCK"); }

DESCRIBE_CLASS(PopupQuestB)
DESCRIBE_CLASS(CellQuestB)
const bool isPopupQuestBKnown = Screens::PopupQuestB.LeadsTo(&PopupQuestB::ShowUp);

}  // namespace Kaivern::Quest
