#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

struct Message;
class PanelCm;
class PanelListCm;

// Composes what the current user sends: a command with its payload, or a request of the web API.
class PanelSend : public Component {
 public:
  void OnCreate() override;
  void ButtonTypeClick();
  void DropdownValueChanged(int value);
  void ButtonCloseClick();
  void Send(int service, const Message& payload);  // an empty one is left out

  // The service that is typed; none, after a toast, when it is no number.
  static std::optional<std::int32_t> ReadService(const InputField& field);
  // What lies before the place is filled up.
  template <class T>
  static void Put(List<T>& list, int place, T value) {
    if (Size(list) <= place) list.resize(place + 1);
    list[place] = std::move(value);
  }

  DESCRIBED_CLASS(PanelSend, Component, goProto, goHttp, panelCm, panelLsCm, textBtn, protoType,
                  type, ButtonTypeClick, ButtonCloseClick)

 private:
  void ChangeType();
  void DisablePanelCm();

  Ref<GameObject> goProto, goHttp;
  Ref<PanelCm> panelCm;
  Ref<PanelListCm> panelLsCm;
  Ref<Text> textBtn;
  Ref<Dropdown> protoType;  // 0: one vector, 1: a list of them
  bool type = false;        // the web API's side shows
};
