/*
 * Runs the tower: a ladder of floors, a preview of the chosen one, and the buying and spending of
 * keys. PopupTower asks for the status when it is created and again when a countdown ends, and
 * ShowStatus spreads the answer over the counters, the preview and the ladder. Tapping a floor
 * only changes the preview. Attacks, purchases and sweeps go to the server, and the counts held
 * here change only with the next status.
 */
#include "battle/challenge/PopupTower.h"

#include <algorithm>

#include "base/CacheManager.h"
#include "base/LanguagesHelper.h"
#include "battle/challenge/PopupTowerSmash.h"
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"

// ---- The ladder's floors

void CellTowerLevel::SetData(const Ptr<MapModel>& floor, int current) {
  m_Map = floor;
  // With floor 5 to attack, 5 is lit and 6 is locked.
  const bool isLocked = floor->id > current;
  goEfectTarget->SetActive(!isLocked);
  goLock->SetActive(isLocked);
  imgStatus->SetSprite(Resources::Load<Sprite>(isLocked ? "_QVEX/Tower/Images/thap-khoa"
                                                        : "_QVEX/Tower/Images/thap-sang"));
  txtTowerLevel->SetText(Decimal(floor->id));
}

// ---- The chosen floor

void PanelTowerPreview::SetStatus(int status) {
  // Any status other than 1 counts as closed.
  goBoxOpen->SetActive(status == 1);
  goBoxClose->SetActive(status != 1);
}

void PanelTowerPreview::SetCurrentMap(const Ptr<MapModel>& floor, int current) {
  constexpr float kScale = 0.72f;
  textCurrentLevel->SetText(Label("LBL_FLOOR") + ": " + Decimal(floor->id));
  // With floor 5 to attack, floor 4 is marked as passed, 5 has the attack button and 6 the lock.
  // The button box is there for 4 and 5.
  goPassed->SetActive(floor->id < current);
  goButtonAttack->SetActive(floor->id == current);
  goBoxLock->SetActive(floor->id > current);
  goBoxButton->SetActive(floor->id <= current);
  Utils::FillItemsFromBonusModel(*BonusModel::ParseBonusPreview(*floor->bonus), tfContent.Get(),
                                 kScale, false);
}

void PanelTowerPreview::OnClickRank() {
  // Without a stored list this tap only sends the request; ProcessKEvent stores the tabs when they
  // come.
  if (const auto* tabs =
          CacheManager::Instance().Get<List<RankingTab>>(CacheDataKey::KEY_CACHED_DATA_RANK_TOWER))
    Screens::PopupRank(*tabs);
  else
    Utils::AskForRanking(RankingKeyMap::TOWER);
}

// The scene opens the rankings; the tower asks for its own once a login.
void PanelTowerPreview::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::RANKING_INFO) return;
  // Other rankings are answered by the same service, so the first number of the request tells
  // whether this one was the tower's.
  const auto asked = m_DataSender->Asked();
  if (!asked || RankingKeyMap{Int32(asked->aLong[0])} != RankingKeyMap::TOWER) return;
  List<RankingTab> tabs;
  for (const auto id : Parse<CommonVector>(data).aLong) tabs.push_back(RankingTab{Int32(id)});
  // An empty list is not stored, so the next tap asks again.
  if (!tabs.empty())
    CacheManager::Instance().AddCacheItemWithDuration(CacheDataKey::KEY_CACHED_DATA_RANK_TOWER,
                                                      tabs, -1);
}

// ---- Keys to buy

Ref<PopupTowerBuyKey> PopupTowerBuyKey::ShowUp(int most, const List<std::int32_t>& price) {
  const auto popup = OpenPopup<PopupTowerBuyKey>("Tower/Prefabs/PopupTowerBuyKey");
  if (!popup) return nullptr;
  const auto items = BonusModel::ParseBonusPreview(Utils::ConvertListIntToLong(price));
  // Only the first item of the price is used, so the price must yield at least one.
  const auto fee = items->ToListModelObject(false)[0];
  popup->gameItemImage->SetItem(fee, false);
  popup->fee_ = Utils::LoadNumberItem(fee);
  popup->m_NumberMaxBuy = most;
  popup->textNumBought->SetText(Label("LBL_REMAIN") + ": " + Decimal(most));
  // Comes after the fee and the limit are set, because ShowNumber works with both.
  popup->ShowNumber(1);
  return popup;
}

void PopupTowerBuyKey::ShowNumber(int number) {
  // The limit must be at least 1, which OnClickBuyKey sees to. With a limit of 5 and a fee of 20,
  // a step of 10 from 1 gives 11, which is cut to 5 and priced at 100.
  m_InputNumber = std::clamp(number, 1, m_NumberMaxBuy);
  textNumInput->SetText(Decimal(m_InputNumber));
  gameItemImage->SetTextValue(m_InputNumber * fee_);
}

void PopupTowerBuyKey::OnClickBuy() {
  CallCopy(m_ActBuyCb, m_InputNumber);
  ClosePopup();
}

// ---- The tower

Ref<PopupTower> PopupTower::ShowUp() { return OpenPopup<PopupTower>("Tower/Prefabs/PopupTower"); }

void PopupTower::OnCreate() {
  BasePopup::OnCreate();
  // Which floors to show is not known before the status arrives, so the cells stay hidden until
  // ShowLadder.
  for (const auto& cell : m_ListCellTower) cell->SetActive(false);
  // Zero is the bottom of the scroll, where the ladder begins.
  m_ScrollTower->SetNormalizedPosition({0, 0});
  m_DataSender->TowerStatus();
  // When either countdown ends, the new key count is fetched from the server, not worked out here.
  for (const auto& countdown : {textCountdown, textCountdownMax})
    countdown->SetCountDownToZeroCallback([this] { m_DataSender->TowerStatus(); });
  if (TutorialManager::Instance().IsAt(TutorialAction::ACT_MOVE_HOME_TO_TOWER))
    DoneTutorialAction();
}

void PopupTower::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::TOWER_STATUS) ShowStatus(Parse<CommonVector>(data).aLong);
  if (service == IAction::TOWER_SMART)
    PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true));
}

// Whether the tower is open, the floor to attack, keys, seconds to the next and to the last one,
// and how many can still be bought.
void PopupTower::ShowStatus(const List<std::int64_t>& status) {
  const auto& db = *DbManager::GetInstance();
  // The status needs at least six numbers. The floor reached can lie past the last one: with 100
  // floors, 101 is cut to 100 for the ladder and preview, while the uncut 101 brings up goMaxTower
  // and hides goAttack below.
  const int reached = Int32(status[1]), floors = Size(db.mapInfo.dicMapTower);
  m_CurrentLevel = std::min(reached, floors);
  m_CurrentKey = Int32(status[2]);
  m_MaxBuy = Int32(status[5]);
  textCurrentKey->SetText(Decimal(m_CurrentKey) + "/" + Decimal(db.m_ConfigTower->maxKey));
  textCountdown->SetCountdownTime(status[3], "00:00:00");
  textCountdownMax->SetCountdownTime(status[4], "00:00:00");
  panelTowerPreview->SetStatus(Int32(status[0]));
  if (const auto floor = db.mapInfo.dicMapTower.Find(m_CurrentLevel))
    panelTowerPreview->SetCurrentMap(floor, m_CurrentLevel);
  ShowLadder();
  // On floor 1 nothing has been beaten yet, so there is nothing to sweep.
  goSmash->SetActive(m_CurrentLevel > 1);
  goMaxTower->SetActive(reached > floors);
  goAttack->SetActive(reached <= floors);
}

void PopupTower::ShowLadder() {
  for (int i = 0; i < Size(m_ListCellTower); ++i) {
    // The lowest cell is the floor to attack. With 100 floors and floor 98 to attack, the first
    // three cells show 98 to 100 and those above are hidden.
    const auto floor = DbManager::GetInstance()->mapInfo.dicMapTower.Find(m_CurrentLevel + i);
    const auto& cell = m_ListCellTower[i];
    cell->SetActive(static_cast<bool>(floor));
    if (!floor) continue;
    cell->SetData(floor, m_CurrentLevel);
    // The current level is read at the tap, so the preview follows the latest status.
    cell->SetClickCallback([this](const Ptr<MapModel>& chosen) {
      panelTowerPreview->SetCurrentMap(chosen, m_CurrentLevel);
    });
  }
}

void PopupTower::OnClickBuyKey() {
  // Also keeps the limit passed to the key popup at 1 or more, as its clamping needs.
  if (m_MaxBuy <= 0) return Toast::Tell("LBL_SOLD_OUT");
  const auto& price = DbManager::GetInstance()->m_ConfigTower->feeBuyKey;
  // The callback holds the session instead of this popup, so it does not need the tower to be open
  // still.
  if (const auto popup = PopupTowerBuyKey::ShowUp(m_MaxBuy, price))
    popup->m_ActBuyCb = [session = m_DataSender](int count) { session->TowerBuyTurn(count); };
}

void PopupTower::OnClickSmash() {
  constexpr int kMost = 100;
  if (m_CurrentKey <= 0) return Toast::Tell("LBL_OUT_OF_TURN");
  if (const auto popup = PopupTowerSmash::ShowUp(m_CurrentKey, kMost))
    popup->m_CbSmash = [session = m_DataSender](std::int32_t count) { session->TowerSmart(count); };
}

// Switches the alpha between 0 and 1, which works as long as it starts at one of them.
void PopupTower::OnClickShowCountdown() { goCountdown->SetAlpha(1 - goCountdown->Alpha()); }
void PopupTower::ShowHelp() { PopupHelp::ShowUp(HelpKey::HELP_TOWER); }

void PopupTower::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BasePopup::ReceiveTutorial(step);
  if (step->m_ActionID != TutorialAction::ACT_UNLOCK_TOWER_ATTACK_CLICK) return;
  HandTutorial::LoadHandSuggest(goAttack.Get(), 0, 0.5f, nullptr, false);
  // The step is reported done once the hand has been called up, without waiting for the attack to
  // be tapped.
  DoneTutorialAction();
}

DESCRIBE_CLASS(CellTowerLevel)
DESCRIBE_CLASS(PanelTowerPreview)
DESCRIBE_CLASS(PopupTowerBuyKey)
DESCRIBE_CLASS(PopupTower)
const bool isPopupTowerKnown = Screens::PopupTower.LeadsTo(&PopupTower::ShowUp);
