/*
 * Runs a list of stats that can be raised by one or several levels at a time. OnStart asks for the
 * status; the answer reaches ProcessKEvent, becomes StatEntity objects, is sorted by SetData and
 * put into the cells by ShowRows. A click in a cell goes to SendUpgradeData, which asks for the
 * upgrade and keeps the stat in underWay_ until an answer or a toast comes. The base class holds
 * this whole path, while the subclasses supply the commands, the gain, the price and the amount to
 * pay with.
 */
#include "heroes/stats/StatPanel.h"

#include <algorithm>

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "proto/UserMessages.h"
#include "shell/GameHelpers.h"
#include "shell/TextAnimCount.h"
#include "shell/Utils.h"
#include "ui/motion/PointFly.h"

namespace {

StatEntity Read(const PbStat& stat) {
  StatEntity entity;
  entity.id = stat.id;
  entity.status = StatusType{Utils::GetStatus(stat.status)};
  entity.level = stat.level;
  entity.maxLevel = stat.maxLevel;
  entity.formular = stat.formula;
  return entity;
}

}  // namespace

void StatPanel::OnStart() {
  mGoTab->SetActive(false);
  m_TabMng->m_Listener = this;
  m_TabMng->SetTabActive(m_CurTab);
  m_TabMng->SetActionTabAllClick(WhileAlive(this, [this] { mGoTab->SetActive(false); }));
  // The pool needs this handler before ShowRows hands it any rows.
  mVerPool->howToUseCellData<ItemCellStat, ItemCellStatData>(
      [this](ItemCellStat& cell, const Ptr<ItemCellStatData>& row) {
        cell.cb_ItemUpClick = WhileAlive(this, &StatPanel::SendUpgradeData);
        cell.SetData(row);
      });
  mVerPool->onValueChanged([this] {
    for (const GameObject* cell : mVerPool->getListGoCellActive())
      Ref(cell->GetComponent<ItemCellStat>())->ScrollChange();
  });
  // Sets the multiplier text at once; the rows follow when the status asked for below arrives.
  ShowRows();
  ((*m_DataSender).*kind_.askStatus)();
}

void StatPanel::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  // The answer is matched to its stat through the request it belongs to, whose first number is the
  // id that askUpgrade was given.
  if (const auto asked = m_DataSender->Asked(); asked && service == kind_.upgrade)
    std::erase(underWay_, asked->aLong[0]);
  if (service == IAction::MSG_TOAST && !underWay_.empty())  // a refusal ends the oldest request
    underWay_.erase(underWay_.begin());
  // Only a status answer replaces the rows; an upgrade answer just frees its stat for the next
  // click.
  if (service != kind_.status) return;
  List<StatEntity> list;
  for (const PbStat& stat : Parse<PbListStat>(data).aStat) list.push_back(Read(stat));
  SetData(std::move(list));
}

// What is done comes first, what is locked last; else the order stays.
void StatPanel::SetData(List<StatEntity> list) {
  // Stats without a config row must go before ShowRows, because Fill takes the result of GainOf
  // without checking that there is one.
  std::erase_if(list, [this](const StatEntity& stat) {
    const bool isUnknown = !GainOf(stat.id);
    if (isUnknown) Log::Error(Format("Nothing tells what stat {0} gains", stat.id));
    return isUnknown;
  });
  // Sorts from the highest status value down, so the order of the list rests on the values of
  // StatusType.
  std::ranges::stable_sort(list, std::ranges::greater(), &StatEntity::status);
  stats = std::move(list);
  ShowRows();
}

// The button id of a tab is itself the number of levels: a tab with id 10 shows "X10" and asks for
// ten levels. The rows are filled again because target level, fee and button depend on it.
void StatPanel::OnTabActive(int, int multiplier) {
  m_CurTab = multiplier;
  mGoTab->SetActive(false);
  ShowRows();
}

void StatPanel::OnClickOpenTab() { mGoTab->SetActive(!mGoTab->IsActive()); }

void StatPanel::ShowRows() {
  m_TxtNum->SetText("X" + Decimal(m_CurTab));
  // Only the count is compared. While it stays the same, the row objects the pool already holds
  // are filled anew and the visible cells redrawn; a changed count needs new rows and a new
  // adapter.
  const bool isNew = Size(items) != Size(stats);
  if (isNew) {
    items.clear();
    for (int i = 0; i < Size(stats); ++i) items.push_back(Make<ItemCellStatData>());
  }
  for (int i = 0; i < Size(stats); ++i) Fill(*items[i], stats[i]);
  if (isNew)
    mVerPool->setAdapter(Utils::GenListObject(items));
  else
    mVerPool->reloadDataToVisibleCell();
}

void StatPanel::Fill(ItemCellStatData& row, const StatEntity& stat) const {
  const Gain gain = GainOf(stat.id).value();
  if (const auto info = DbManager::GetInstance()->pointInfos.Find(gain.point)) {
    row.title = info->name;
    row.donvi = info->donvi;
    row.iconId = info->iconId;
  }
  row.indexCell = stat.id;
  row.level = stat.level;
  row.maxLevel = stat.maxLevel;
  // Capped at the maximum: level 95 with ten levels at once and a maximum of 100 gives 100, not
  // 105. The sum is made in 64 bits so that it cannot overflow before the cap applies.
  row.levelUp = Int32(std::min(std::int64_t{stat.level} + m_CurTab, std::int64_t{stat.maxLevel}));
  row.pointPerLevel = gain.perLevel;
  row.isLock = stat.status == StatusType::LOCK;
  row.isActiveBtn = false;
  // A row at its maximum gets no price, and its button stays off as set just above.
  if (row.IsMax()) return;
  const auto price = PriceOf(stat, m_CurTab);
  row.fee = Decimal(price);
  row.isActiveBtn = Held() >= price;
}

// Once for each stat until the answer: what is not sent must not float up.
void StatPanel::SendUpgradeData(const Ptr<ItemCellStatData>& row, const GameObject& start) {
  // With no deal open the list is emptied, so that an id whose answer never came cannot block its
  // stat for good.
  if (!m_DataSender->IsDealOpen()) underWay_.clear();
  if (std::ranges::count(underWay_, row->indexCell) > 0) return;
  ((*m_DataSender).*kind_.askUpgrade)(row->indexCell, m_CurTab);
  if (!m_DataSender->IsDealOpen()) return;  // an older one may still be answered
  underWay_.push_back(row->indexCell);
  // Uses the capped levelUp, so near the maximum the number that floats up covers just the levels
  // that remain.
  const float gain = row->Bonus(row->levelUp) - row->Bonus(row->level);
  Utils::ShowPointFlyUpWorld({row->title + " + " + Decimal(gain) + row->donvi}, m_PrefabFly,
                             &gameObject(), start);
}

// Gives null both for a row past the end of the list and for one that has no cell in the pool, so
// callers have to check.
Ref<ItemCellStat> StatPanel::GetCell(int row) const {
  const GameObject* cell = row < Size(items) ? mVerPool->getCellObject(row) : nullptr;
  return cell ? cell->GetComponent<ItemCellStat>() : nullptr;
}

// ---- With points

PanelStatI::PanelStatI()
    : StatPanel({IAction::LEVEL_STAT_STATUS, IAction::LEVEL_STAT_UPGRADE,
                 &Requests::LevelStatStatus, &Requests::UpgradeLevelStat}) {}

void PanelStatI::ProcessKEvent(int service, const Bytes* data) {
  // The answer carries the new number of points first. It is stored before the base class handles
  // the same answer.
  if (service == IAction::LEVEL_STAT_UPGRADE)
    GameContext::Instance().mUserData->numPointLevel = Int32(Parse<CommonVector>(data).aLong[0]);
  StatPanel::ProcessKEvent(service, data);
}

void PanelStatI::OnFrame() {
  if (std::exchange(numPointLevel, Held()) != numPointLevel)
    m_TextNumPoint->SetData(numPointLevel, 1);
}

// An id without a row gives nullopt, which makes SetData drop the stat.
std::optional<StatPanel::Gain> PanelStatI::GainOf(int id) const {
  const auto row = DbManager::GetInstance()->levelStatInfos.Find(id);
  return row ? std::optional(Gain{row->pointId, row->pointPerLevel}) : std::nullopt;
}

std::int64_t PanelStatI::Held() const { return GameContext::Instance().mUserData->numPointLevel; }

// ---- With energy

PanelStatII::PanelStatII()
    : StatPanel({IAction::GOLD_STAT_STATUS, IAction::GOLD_STAT_UPGRADE, &Requests::GoldStatStatus,
                 &Requests::UpgradeGoldStat}) {}

std::optional<StatPanel::Gain> PanelStatII::GainOf(int id) const {
  const auto row = DbManager::GetInstance()->goldStatInfos.Find(id);
  return row ? std::optional(Gain{row->pointId, row->pointPerLevel}) : std::nullopt;
}

// The price depends on the stat as well as on the number of levels, unlike the points, where each
// level costs one.
std::int64_t PanelStatII::PriceOf(const StatEntity& stat, int levels) const {
  return MathUtil::GetGoldUpgrade(stat, levels);
}

// Energy is held as a consumable in the inventory, not as a field of the user data.
std::int64_t PanelStatII::Held() const {
  return PlayerInventory::Instance().GetNumberItemConsum(static_cast<int>(ItemKey::NANG_LUONG));
}

DESCRIBE_CLASS(StatPanel)
DESCRIBE_CLASS(PanelStatI)
DESCRIBE_CLASS(PanelStatII)
