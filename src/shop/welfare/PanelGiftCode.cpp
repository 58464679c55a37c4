/*
 * Sends the typed code through the data sender, or asks for one with a toast if the field is
 * empty, and shows the bonus once the GIFT_CODE answer arrives.
 */
#include "shop/welfare/PanelGiftCode.h"

#include "proto/Envelopes.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Welfare {

void PanelGiftCode::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::GIFT_CODE)
    PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
}

void PanelGiftCode::OnClickSendGiftCode() {
  const auto& code = inputGiftCode->GetText();
  if (code.empty())
    Toast::ShowUp("Hãy nhập giftcode");
  else
    m_DataSender->UseGiftCode(code);
}

DESCRIBE_CLASS(PanelGiftCode)

}  // namespace Kaivern::Welfare
