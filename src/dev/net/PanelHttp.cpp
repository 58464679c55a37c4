/*
 * Checks a typed service number and URL, sends the request through the scene, then resets the
 * fields and closes the surrounding panel. Refused input stays in the fields.
 */
#include "dev/net/PanelHttp.h"

#include "dev/net/MultiUserScene.h"
#include "dev/net/PanelSend.h"
#include "net/HttpSender.h"
#include "ui/popups/Toast.h"

void PanelHttp::ClearData() {
  inputURL->SetText(HttpSender::URL_API());
  inputService->SetText("");
}

void PanelHttp::ButtonSendClick() {
  const auto service = PanelSend::ReadService(*inputService);
  if (!service) return;
  const std::string url = inputURL->GetText();
  if (*service > 0 || url.empty()) {
    // If both inputs are wrong, the toast names the service number.
    Toast::ShowUp(*service > 0 ? "Http service phải < 0" : "Thiếu url!");
    return;
  }
  MultiUserScene::Of(*this).SendURL(*service, url);
  ClearData();
  Ref(gameObject().GetComponentInParents<PanelSend>())->ButtonCloseClick();
}

DESCRIBE_CLASS(PanelHttp)
