#pragma once
#include "engine/Controls.h"
#include "shell/BasePopup.h"

// What the farm hand does on all plots at once, for whoever has bought his pack.
class PopupFarmServiceAction : public BasePopup {
 public:
  static Ref<PopupFarmServiceAction> ShowUp();
  void OnCreate() override;
  void OnClickAction(int service);  // a FarmActionType

  DESCRIBED_CLASS(PopupFarmServiceAction, BasePopup, m_LstButton, OnClickAction)

 private:
  void Serve(FarmActionType service, std::int64_t itemKey, std::int64_t number);

  List<Ref<Button>> m_LstButton;
};
