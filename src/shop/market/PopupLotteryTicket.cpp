/*
 * Opens the lottery popup in one of two modes, using mini tickets or reading the rules. The rules
 * panel asks the server for a help text whenever a tab is chosen, and shows the answer if its key
 * fits the tab then active. The help button of the mini mode opens the same popup again in the
 * rules mode.
 */
#include "shop/market/PopupLotteryTicket.h"

#include "base/LanguagesHelper.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shop/market/PanelLotteryMiniTicket.h"
#include "ui/popups/PopupHelp.h"

namespace Kaivern::Lottery {

namespace {

// Used both for the request and for checking the answer, so the two cannot differ. Any other tab
// falls back to the mini lottery's rules.
std::string KeyOfRules(int tab) {
  return std::string(NameOf(tab == PanelLotteryRule::TAB_NORMAL    ? HelpKey::HELP_LOTTERY_NORMAL
                            : tab == PanelLotteryRule::TAB_SPECIAL ? HelpKey::HELP_LOTTERY_SPECIAL
                                                                   : HelpKey::HELP_LOTTERY_MINI));
}

}  // namespace

void PanelLotteryRule::SetData() {
  SetActive(true);
  // The listener is set before a tab is made active, and the first text is requested at the end.
  tabManager->m_Listener = this;
  tabManager->SetTabActive(TAB_MINI);
  OnTabActive(0, TAB_MINI);
}

void PanelLotteryRule::OnTabActive(int, int buttonTabId) {
  m_DataSender->SetHelp(KeyOfRules(buttonTabId));
}

// The key, and the text.
void PanelLotteryRule::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::HELP_VALUE) return;
  const auto answer = Parse<CommonVector>(data).aString;
  // The player may have changed tabs since asking. If the mini rules arrive while the special tab
  // is active, the keys differ and the text is left alone.
  if (answer[0] == KeyOfRules(tabManager->GetCurButtonTabActive())) textRule->SetText(answer[1]);
}

Ref<PopupLotteryTicket> PopupLotteryTicket::ShowUp(int mode, int count,
                                                   std::function<void()> reload) {
  const auto popup = OpenPopup<PopupLotteryTicket>("LotteryTicket/Prefabs/PopupLotteryTicket");
  if (!popup) return nullptr;
  // Any mode other than the mini one shows the rules; the count and the reload callback are then
  // unused.
  const bool isMini = mode == MODE_MINI;
  popup->textTitle->SetText(Label(isMini ? "LBL_LOTTERY" : "LBL_LOTTERY_RULE"));
  popup->goButtonHelp->SetActive(isMini);
  if (isMini) {
    // Set before the panel gets its count, so the callback is in place once the panel is in use.
    popup->panelMini->SetActionCbReloadBonus(std::move(reload));
    popup->panelMini->SetData(count);
  } else {
    popup->panelRule->SetData();
  }
  return popup;
}

DESCRIBE_CLASS(PanelLotteryRule)
DESCRIBE_CLASS(PopupLotteryTicket)
const bool isPopupLotteryTicketKnown =
    Screens::PopupLotteryTicket.LeadsTo(&PopupLotteryTicket::ShowUp);

}  // namespace Kaivern::Lottery
