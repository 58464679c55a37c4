#include "shop/PackSales.h"

#include <algorithm>

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "net/XSocket.h"
#include "shop/FirstItem.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"

bool PackSales::Owns(int pack) {
  return std::ranges::count(PlayerInventory::Instance().GetListItemIAPId(), pack) > 0;
}

Ptr<ItemsModel> PackSales::PriceOf(int pack) {
  const auto row = DbManager::GetInstance()->GetItemIAPModelByID(pack);
  return row ? FirstItem({row->m_Price.begin(), row->m_Price.end()}) : nullptr;
}

void PackSales::Initialize() { Game::Instance().handler.Add(this); }

// The answer holds what the pack gave, or a single result. Whichever it is, the packs owned are
// asked for anew, as the room may change before the player has read it.
void PackSales::ProcessKEvent(int service, const Bytes* data) {
  if (service != IAction::EVENT_BUY_PACK) return;
  constexpr int kSuccess = 1;
  const auto answer = XSocket::parse<CommonVector>(data).aLong;
  const auto askForPacks = [] { Game::Instance().session->GetListPackPuchased(); };
  askForPacks();
  if (answer.size() == 1) {
    Kaivern::Popup::PopupMessage::ShowUp(
        Label("LBL_DEPOSIT"),
        Label(answer[0] == kSuccess ? "LBL_PURCHASE_SUCCESSFUL" : "LBL_PURCHASE_FAILED"),
        Label("LBL_OK"), askForPacks);
    return;
  }
  const auto popup =
      PopupShowBonusItem2::ShowUp(Label("LBL_PURCHASE_SUCCESSFUL"),
                                  BonusModel::ParseBonusReceived(answer, true), false, nullptr);
  if (popup) popup->SetSoundStart("click_buy");
}
