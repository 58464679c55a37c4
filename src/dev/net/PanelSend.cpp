/*
 * Switches between a command view and a web request view, and within the commands between the form
 * for one vector and the form for a list. A form reads its service with ReadService, gathers
 * values with Put and ends in Send. Send hands the bytes to the scene, then closes the panel and
 * clears both forms.
 */
#include "dev/net/PanelSend.h"

#include "dev/TypedNumber.h"
#include "dev/net/MultiUserScene.h"
#include "dev/net/PanelCm.h"
#include "dev/net/PanelListCm.h"
#include "ui/popups/Toast.h"

void PanelSend::OnCreate() {
  ChangeType();
  protoType->onValueChanged.Add(WhileAlive(this, &PanelSend::DropdownValueChanged));
  DropdownValueChanged(0);
}

void PanelSend::ChangeType() {
  goProto->SetActive(!type);
  goHttp->SetActive(type);
  // The button names the other view, the one that a press leads to.
  textBtn->SetText(type ? "Proto" : "Http");
}

void PanelSend::ButtonTypeClick() {
  type = !type;
  ChangeType();
}

void PanelSend::DisablePanelCm() {
  panelCm->SetActive(false);
  panelLsCm->SetActive(false);
}

void PanelSend::DropdownValueChanged(int value) {
  // Both forms are hidden first, so a value other than 0 or 1 leaves neither showing.
  DisablePanelCm();
  if (value == 0) panelCm->SetActive(true);
  if (value == 1) panelLsCm->SetActive(true);
}

void PanelSend::ButtonCloseClick() {
  SetActive(false);
  panelCm->ClearData();
  panelLsCm->ClearData();
}

void PanelSend::Send(int service, const Message& payload) {
  // This has to come before the closing below: the list form passes its own member as the payload,
  // and closing empties it.
  Bytes bytes = PbMethodSerializer::Serialize(payload);
  MultiUserScene::Of(*this).SendProto(
      service, bytes.empty() ? std::nullopt : std::optional(std::move(bytes)));
  ButtonCloseClick();
}

std::optional<std::int32_t> PanelSend::ReadService(const InputField& field) {
  const auto service = TypedInt(field.GetText());
  if (!service) Toast::ShowUp("Thiếu service!");
  return service;
}

DESCRIBE_CLASS(PanelSend)
