#pragma once
#include "shell/BasePopup.h"

class FlagGrid;

// Another flag for a clan.
class PopupSelectFlag : public BasePopup {
 public:
  static Ref<PopupSelectFlag> ShowUp(int flag);
  void SetCallbackChangeAvt(std::function<void(int flag)> callback) {
    m_ChangeCb = std::move(callback);
  }
  void OnClickClose();  // tells the flag, changed or not

  DESCRIBED_CLASS(PopupSelectFlag, BasePopup, m_GridFlag, m_GridIcon, OnClickClose)

 private:
  void SetData(int flag);

  Ref<FlagGrid> m_GridFlag, m_GridIcon;
  int m_FlagId = 0, m_IconId = 0;
  std::function<void(int)> m_ChangeCb;
};
