/*
 * Lists the areas of one campaign map and shows the chosen one: its enemies, progress, reward box
 * and buttons. SetListData has to come before ShowUp, because rows work out their locks and dots
 * from it when they are made. dataCampaign holds the furthest area's id and the progress in it;
 * dataReward holds a taken mark per area, at id - 1. A click moves the selection to another row
 * and redraws the top, while the buttons act on that row, cellItemCb. TakeReward later refreshes
 * dots and box in place.
 */
#include "world/campaign/PanelMapInfo.h"

#include <algorithm>

#include "base/AssetBundleManager.h"
#include "base/CacheManager.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "model/BattleConfig.h"
#include "model/PlayerInventory.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/popups/PopupMonsterInfo.h"
#include "ui/popups/Toast.h"

namespace {

constexpr Color kOpenName{145 / 255.0f, 103 / 255.0f, 67 / 255.0f, 1};
constexpr Color kLockedName{96 / 255.0f, 96 / 255.0f, 96 / 255.0f, 1};
constexpr int kWholeInView = 3;  // positions up to here need no scrolling

// What the server has not told yet is 0.
int At(const List<int>& values, int index) {
  return index >= 0 && index < Size(values) ? values[index] : 0;
}

}  // namespace

// The row is kept so that a click can hand it back to the panel.
void CellItemMapInfo::SetData(const Ptr<CellItemMapData>& row) {
  data = row;
  _name->SetText(row->name);
  _name->SetColor(row->showLock ? kLockedName : kOpenName);
  _dot->SetActive(row->showDot);
  _lock->SetActive(row->showLock);
  _boder->SetActive(row->isSelect);
}

void CellItemMapInfo::ButtonMapClick() { CallCopy(clickCb, data); }

void PanelMapInfo::OnCreate() {
  MonoEventHandler::OnCreate();
  panelRight->howToUseCellData<CellItemMapInfo, CellItemMapData>(
      [this](CellItemMapInfo& cell, const Ptr<CellItemMapData>& row) {
        cell.SetData(row);
        // Set whenever a cell is filled, since the list may reuse a cell for another row.
        cell.clickCb = [this](const auto& clicked) { ClickItemCb(clicked); };
      });
}

// Without these numbers At gives 0, and areas with ids from 1 up are all locked.
void PanelMapInfo::SetListData(List<int> campaign, List<int> reward) {
  dataCampaign = std::move(campaign);
  dataReward = std::move(reward);
}

// The areas must not be empty, and selected has to be a position in them, not an area's id.
void PanelMapInfo::ShowUp(const Ptr<MapModel>& map, List<Ptr<MapModel>> areas, int selected) {
  mapFather = map;
  lstMap = std::move(areas);
  imgMap->SetSprite(PictureOf(map->id));
  // The native size follows the sprite, so it has to come after the new picture.
  imgMap->SetNativeSize();
  SetActive(true);
  lstData.clear();
  for (int i = 0; i < Size(lstMap); ++i) lstData.push_back(NewRow(i));
  lstData[selected]->isSelect = true;
  ShowDataTop(lstData[selected]);
  panelRight->setAdapter(Utils::GenListObject(lstData));
  // Position 5 scrolls to 3, which keeps two rows above the chosen one; position 3 stays
  // unscrolled.
  if (selected > kWholeInView) panelRight->scrollTo(selected - 2, 0);
}

Ptr<Sprite> PanelMapInfo::PictureOf(int map) {
  return ResourceHelper::LoadSpriteBundle(AssetBundleManager::BUNDLE_CAMPAIGN_INFO,
                                          "_QVEX/_Pack/MapCampaign/" + Decimal(map));
}

// The row copies what it needs from the area; enemies that the table doesn't know are left out.
Ptr<CellItemMapData> PanelMapInfo::NewRow(int index) const {
  const MapModel& area = *lstMap[index];
  auto row = Make<CellItemMapData>();
  row->index = index;
  row->id = area.id;
  row->name = area.name;
  row->conquer = area.conquer;
  row->showDot = HasReward(area.id, area.conquer);
  row->showLock = ShowLock(area.id);
  // An enemy, how many of it, the next enemy...
  for (int i = 0; area.listEnemy && i < Size(*area.listEnemy); i += 2)
    if (const auto enemy = DbManager::GetInstance()->GetEnemyById((*area.listEnemy)[i]))
      row->enemy.push_back(enemy->ParseToPetModel());
  return row;
}

bool PanelMapInfo::IsTaken(int id) const { return At(dataReward, id - 1) != 0; }
bool PanelMapInfo::ShowLock(int id) const { return At(dataCampaign, 0) < id; }

// With dataCampaign {4, 30} and areas that need 50, area 3 has 50, area 4 has 30 and area 5 has 0.
// Progress beyond the need is cut to it.
int PanelMapInfo::Progress(const CellItemMapData& row) const {
  if (ShowLock(row.id)) return 0;
  return row.id < At(dataCampaign, 0) ? row.conquer : std::min(row.conquer, At(dataCampaign, 1));
}

// With {4, 30} and a need of 50, area 3 offers its reward until it is taken, and area 4 not before
// its progress reaches 50.
bool PanelMapInfo::HasReward(int id, int conquer) const {
  const int furthest = At(dataCampaign, 0);
  return !IsTaken(id) && (id < furthest || (id == furthest && At(dataCampaign, 1) >= conquer));
}

void PanelMapInfo::ClickItemCb(const Ptr<CellItemMapData>& row) {
  if (row == cellItemCb) return;
  // ShowUp has chosen a row before the list is filled, so there is one to release here.
  cellItemCb->isSelect = false;
  row->isSelect = true;
  // Both flags must be changed before this, as the cells read them again.
  panelRight->reloadDataToVisibleCell();
  ShowDataTop(row);
}

void PanelMapInfo::ShowDataTop(const Ptr<CellItemMapData>& row) {
  cellItemCb = row;
  const int progress = Progress(*row);
  const bool isConquered = progress >= row->conquer;
  name->SetText(row->name);
  textDesc->SetText(DescriptionOf(*row));
  ShowEnemies(*row);
  StaticData::m_LstCurrEnemyDied.insert(StaticData::m_LstCurrEnemyDied.end(),
                                        {progress, row->conquer});
  // An area that needs 0 gets an empty bar, which avoids a division by zero.
  sliderLeft->SetData(
      row->conquer > 0 ? static_cast<float>(progress) / static_cast<float>(row->conquer) : 0,
      Decimal(progress) + "/" + Decimal(row->conquer));
  goLockMess->SetActive(row->showLock);
  _btnAttack->SetActive(!row->showLock);
  // A locked area shows neither of these two; an open one shows exactly one, by whether it is
  // conquered.
  goBtnSmart->SetActive(!row->showLock && isConquered);
  goBtnBlockSmart->SetActive(!row->showLock && !isConquered);
  ShowBox(*row);
}

std::string PanelMapInfo::DescriptionOf(const CellItemMapData& row) const {
  // The first area has none before it that would have to be completed.
  if (row.id == 1) return "";
  // The whole campaign is searched, not lstMap, because the area before may belong to another map.
  const auto before = DbManager::GetInstance()->mapInfo.dicMapCampaign.Find(row.id - 1);
  return lstMap[row.index]->GetDesc() + "\n" + Label("MSG_REQUIRE_TO_COMPLETE_PROGRESS") + " " +
         (before ? before->name : "");
}

void PanelMapInfo::ShowEnemies(const CellItemMapData& row) {
  // Otherwise the last area's enemies would stay beside the new ones.
  CanvasHelper::ClearChild(poolEnemy.Get());
  for (const auto& enemy : row.enemy) {
    const Ref cell = Instantiate(m_EnemyCell, poolEnemy.Get())->GetComponent<ItemPetUI>();
    cell->SetData(enemy);
    cell->SetClickCallback([](const auto& monster) { PopupMonsterInfo::ShowUp(monster); });
  }
}

// Exactly one of the three boxes shows: taken, not conquered yet, or ready to be opened.
void PanelMapInfo::ShowBox(const CellItemMapData& row) {
  const bool isTaken = IsTaken(row.id), isConquered = Progress(row) >= row.conquer;
  goBoxEmpty->SetActive(isTaken);
  goBox->SetActive(!isTaken && !isConquered);
  goBoxBonus->SetActive(!isTaken && isConquered);
}

void PanelMapInfo::TakeReward(int id) {
  // For id 5 and a list of 3, the list grows to 5 and the new places start at 0, not taken.
  if (Size(dataReward) < id) dataReward.resize(id);
  dataReward[id - 1] = 1;
  for (const auto& row : lstData) row->showDot = HasReward(row->id, row->conquer);
  panelRight->reloadDataToVisibleCell();
  if (cellItemCb) ShowBox(*cellItemCb);
}

// Gives null when the list has no cell object at that position, so callers have to check.
Ref<Button> PanelMapInfo::GetCellStat(int position) const {
  const GameObject* cell = panelRight->getCellObject(position);
  return cell ? cell->GetComponent<Button>() : nullptr;
}

void PanelMapInfo::ButtonAttackClick() {
  CacheManager::SetUserPrefInt(CacheDataKey::KEY_CAMPAIGN_MAP, mapFather->id);
  // The position in the list is stored here, while the server is asked by the area's id.
  CacheManager::SetUserPrefInt(CacheDataKey::KEY_CAMPAIGN_SUB_MAP, cellItemCb->index);
  m_DataSender->InitMap(RoomType::CAMPAIGN, cellItemCb->id);
}

void PanelMapInfo::ButtonRewardLeftClick() {
  // This merely asks; the area counts as taken once TakeReward marks it.
  if (HasReward(cellItemCb->id, cellItemCb->conquer))
    m_DataSender->GetCampaignConquer(cellItemCb->id);
}

void PanelMapInfo::OnClickSmart() {
  const auto card = PlayerInventory::Instance().GetItemConsumModelByKey(
      static_cast<int>(ItemKey::CAMPAIGN_SMART_CARD));
  if (!card || card->m_Number < 1) {
    Toast::Tell("MSG_RUN_OUT_OF_SMASH_CARD");
    return;
  }
  const auto popup = PopupInputNumItem::ShowUp(card);
  if (!popup) return;
  popup->SetLimitOpenPerTurn(BattleConfig::m_LimitUseItem);
  popup->SetTextBtnSelect(Label("LBL_SMASH"));
  // The area's id and the sender are copied, so the popup keeps to the area it was opened for,
  // even if another is chosen meanwhile.
  popup->SetActionSelectCb([sender = m_DataSender, id = cellItemCb->id](const auto&, int number) {
    sender->CampaignSmart(id, number);
  });
}

void PanelMapInfo::OnClickBlockSmart() { Toast::Tell("MSG_NEED_TO_COMPLETE_THIS_MAP_TO_SMASH"); }

DESCRIBE_CLASS(CellItemMapInfo)
DESCRIBE_CLASS(PanelMapInfo)
