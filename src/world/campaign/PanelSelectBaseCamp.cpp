/*
 * Fills the views for choosing a camp and reading about it. A map handed to the panel becomes a
 * list of its camps, looked up by map id in the config tables. A tap travels through the cell's
 * callback to the panel, which tells its own listener and then moves the selection mark. The mark
 * lives in the MapItem records, so the cells only have to be drawn again from them. The other
 * views take one record each and turn it into texts, a bar or a lock.
 */
#include "world/campaign/PanelSelectBaseCamp.h"

#include "config/DbManager.h"
#include "shell/GameHelpers.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/lists/StoredLists.h"
#include "ui/popups/Toast.h"

namespace {

constexpr std::string_view kConquerHelp =
    "Conquer Point \n"
    "- Gain conquer points based on the number of monsters killed in the dungeon. \n"
    "- The following dungeon is considered conquerd when all points are collected. \n"
    "- Receive offline rewards bsed on the highest conquered dungeon. \n"
    "\n"
    "Highest Dungeon Conquered";

}  // namespace

void ItemCellSelectBaseCamp::SetData(const Ptr<MapItem>& camp) {
  data = camp;
  m_ImgBg->SetSprite(m_LstSpriteBtn->GetSprite(camp->isSelect ? 0 : 1));
  m_TextName->SetText(camp->name);
  m_GoConquer->SetActive(camp->statusConquer == StatusType::DONE);
  m_GoBoss->SetActive(camp->isBoss == 1);
}

void ItemCellSelectBaseCamp::ButtonItemClick() {
  // A cell that was never filled has no record, and a tap on it does nothing.
  if (data) CallCopy(iTemSelectCb, data);
}

void PanelSelectBaseCamp::OnCreate() {
  m_VerPool->howToUseCellData<ItemCellSelectBaseCamp, MapItem>(
      [this](ItemCellSelectBaseCamp& cell, const Ptr<MapItem>& camp) {
        cell.SetData(camp);
        // The cell hands over the record that it holds at the moment of the tap, so the panel need
        // not remember which cell shows what.
        cell.iTemSelectCb = [this](const auto& chosen) { Select(chosen); };
      });
}

void PanelSelectBaseCamp::SetData(const MapModel& map) {
  SetActive(true);
  const auto& camps = DbManager::GetInstance()->mapInfo.dicMapItem;
  const auto found = camps.find(map.id);
  // A map without camps in the tables gives an empty list, so the camps of the map shown before do
  // not stay behind.
  lstMapItem = found == camps.end() ? List<Ptr<MapItem>>() : found->second;
  m_VerPool->setAdapter(Utils::GenListObject(lstMapItem));
  m_TextName->SetText(map.name);
}

void PanelSelectBaseCamp::Select(const Ptr<MapItem>& camp) {
  // The listener runs first, while the marks still show the former choice.
  CallCopy(mItemClick, camp);
  // Compared by pointer: the chosen record must come from this list, or no camp would stay marked.
  // This also clears the mark of the former choice.
  for (const auto& other : lstMapItem) other->isSelect = other == camp;
  m_VerPool->reloadDataToVisibleCell();
}

void PanelConquer::SetData(const Ptr<MapItem>& camp) {
  data = camp;
  // Without points to gain the bar stays empty, which avoids a division by zero. The casts keep
  // the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
  m_Slider->SetValue(camp->conquer > 0
                         ? static_cast<float>(camp->curConquer) / static_cast<float>(camp->conquer)
                         : 0);
  m_TextPercent->SetText(Decimal(camp->curConquer) + "/" + Decimal(camp->conquer));
  m_TextName->SetText("Conquer Progress");
  switch (camp->statusConquer) {
    case StatusType::DONE:
      return m_TextButton->SetText("Done");
    case StatusType::CAN_COLLECT:
      return m_TextButton->SetText("Recieve");
    case StatusType::INPROGRESS:
      return m_TextButton->SetText("In Progress");
    default:
      return;
  }
}

void PanelConquer::ButtonInfoClick() { Toast::ShowUp(kConquerHelp); }
void PanelConquer::ButtonGetRewardClick() {
  if (data->statusConquer == StatusType::INPROGRESS) Toast::ShowUp("In Progress");
}

void PanelTabInfo::SetData(const MapItem& camp) {
  textMonster->SetText("Monster(s) : " + DBHelper::GetNameEnemy(camp.listEnemy));
  textMinPower->SetText("Minimum Battle Power: " + Upper(camp.minPower));
  textPowerPet->SetText("Recommended Conquer Power (Tomo) : " + Decimal(camp.minPowerPet));
  textRankPet->SetText("Minimum Tomo Rank to Explore: " + Utils::ToLevelString(camp.rankPet));
}

void ItemCellBaseCamp::SetData(const Ptr<MapModel>& map) {
  data = map;
  m_TextName->SetText(map->name);
  m_TextDescLock->SetText(map->descLock);
  m_GoLock->SetActive(map->isLock);
}

void ItemCellBaseCamp::ButtonItemClick() {
  // A locked map answers with its reason, and the callback is not called.
  data->isLock ? ButtonLockClick() : CallCopy(m_ItemClickCb, data);
}
void ItemCellBaseCamp::ButtonLockClick() { Toast::ShowUp(data->descLock); }

DESCRIBE_CLASS(ItemCellSelectBaseCamp)
DESCRIBE_CLASS(PanelSelectBaseCamp)
DESCRIBE_CLASS(PanelConquer)
DESCRIBE_CLASS(PanelTabInfo)
DESCRIBE_CLASS(ItemCellBaseCamp)
