/*
 * Shows the player's VIP progress, a tab for each configured level, and the privileges and gift of
 * the level chosen. Levels and their contents come from the configuration, while the page supplies
 * the collect status, matched by using the level as cell id. SetData has to store the page first,
 * since both the tabs and OnTabActive look up statuses in it. Collecting notes the level, and the
 * next page opens there.
 */
#include "shop/welfare/PanelPlayerVipPreview.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Template.h"
#include "model/BonusModel.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "shop/welfare/TextLines.h"
#include "ui/items/GameItem.h"
#include "ui/popups/Toast.h"

using namespace Kaivern::Welfare;

void CellTabVipPreview::SetData(StatusType reward, bool isLocked, std::string_view level) {
  m_TextLevelVip->SetText(level);
  m_GoLock->SetActive(isLocked);
  m_GoOldVip->SetActive(!isLocked);
  m_GoNotify->SetActive(reward == StatusType::CAN_COLLECT);
}

void PanelPlayerVipPreview::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfare::SetData(page);
  ShowProgress();
  ShowTabs();
  const int own = GameContext::Instance().mUser->levelVip;
  // Negative until the player first collects; the panel then opens at the player's own level.
  const int level = m_CurrentTabVipPreview < 0 ? own : m_CurrentTabVipPreview;
  m_TabManager->SetTabActive(level);
  OnTabActive(0, level);
}

void PanelPlayerVipPreview::ShowProgress() {
  const auto& user = *GameContext::Instance().mUser;
  const auto& levels = DbManager::GetInstance()->GetLstPlayerVipData();
  // The level serves as an index, so the row at place n must describe level n. At the top level
  // the clamp keeps to the last row.
  const auto& next = *levels[std::clamp(user.levelVip + 1, 0, Size(levels) - 1)];
  const int needed = next.m_LevelVipExp;
  m_TextCurrVip->SetText(Decimal(user.levelVip));
  m_TextValueSlider->SetText(Decimal(user.vipExp) + "/" + Decimal(needed));
  // With 300 of 500 points the slider stands at 0.6 and 200 are still needed. A level that needs 0
  // points leaves it at 0 instead of dividing by zero.
  m_SliderVip->SetValue(needed > 0 ? static_cast<float>(user.vipExp) / needed : 0);
  m_TextCurrVipNeedUp->SetText(
      Format(Label("MSG_UP_TO_VIP_NEED"), next.m_VipLevel, std::max(needed - user.vipExp, 0)));
}

void PanelPlayerVipPreview::ShowTabs() {
  const int own = GameContext::Instance().mUser->levelVip;
  m_TfTab->ClearChildren();
  List<Ref<TabButton>> tabs;
  for (const auto& row : DbManager::GetInstance()->GetLstPlayerVipData()) {
    const int level = row->m_VipLevel;
    const Ref<TabButton> tab = Instantiate(m_PrefabCellTab, m_TfTab.Get());
    tab->SetActive(true);
    const auto name = "VIP" + Decimal(level);
    // One's own tab carries the word for the current level, and its name moves to the cell's own
    // text. At level 3, tab 3 shows that word with VIP3, and tab 4 reads VIP4 and is locked.
    tab->SetTextButton(level == own ? Label("LBL_CURRENT") : name);
    tab->SetButtonId(level);
    Ref(tab->GetComponent<CellTabVipPreview>())
        ->SetData(StatusOf(level), own < level, level == own ? name : "");
    tabs.push_back(tab);
  }
  m_TabManager->SetListButtonTab(tabs);
  m_TabManager->m_Listener = this;
}

// A level without a cell on the page gives NONE, which shows neither a notice nor a button.
StatusType PanelPlayerVipPreview::StatusOf(int level) const {
  const auto& cells = m_MainData->FirstCells();
  const auto cell = First(cells, &WelfareEventChildCellEvent::m_CellId, level);
  return cell ? cell->m_ButtonStatus : StatusType::NONE;
}

void PanelPlayerVipPreview::OnTabActive(int, int buttonTabId) {
  constexpr float kCellScale = 0.8f;
  m_CurrVipLevelPreview = buttonTabId;
  const auto& row = *DbManager::GetInstance()->GetPlayerVipLevelData(buttonTabId);
  m_TextDacQuyenVipLevel->SetText(Label("LBL_VIP_PRIVILEGE") + " " + Decimal(buttonTabId));
  auto privileges = Split(row.m_Data, '\\');
  // Empty pieces are dropped so that they don't become blank lines.
  std::erase(privileges, "");
  ShowLines(privileges, *m_TfDesc, *m_PrefabCellTextDesc);

  const auto status = StatusOf(buttonTabId);
  // The two buttons exclude each other, and any other status hides both.
  m_GoButtonChangeRewardGreen->SetActive(status == StatusType::CAN_COLLECT);
  m_GoButtonChangeRewardGrey->SetActive(status == StatusType::DONE);
  for (const auto& cell :
       Utils::FillItemsFromBonusModel(*BonusModel::ParseBonusPreview(row.m_LstLongBonusVip),
                                      m_TfBonus.Get(), kCellScale, false))
    cell->SetDone(status == StatusType::DONE);
}

void PanelPlayerVipPreview::OnClickReceiveReward() {
  // Collecting makes the hub ask for the page again; without this note the refreshed panel would
  // jump to the player's own level or to one noted earlier.
  m_CurrentTabVipPreview = m_CurrVipLevelPreview;
  Act(WelfareAction::COLLECT, m_CurrVipLevelPreview);
}

void PanelPlayerVipPreview::OnClickButtonGrey() { Toast::Tell("MSG_ALREADY_RECEIVE_REWARD"); }

DESCRIBE_CLASS(CellTabVipPreview)
DESCRIBE_CLASS(PanelPlayerVipPreview)
