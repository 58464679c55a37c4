#pragma once
#include "shell/BasePopup.h"

struct ReconnectData;

// Covers the screen while a lost connection is made anew.
class PopupBlockAndReconnect : public BasePopup {
 public:
  static Ref<PopupBlockAndReconnect> ShowUp();
  bool IsCover() const override { return true; }
  void SetData(const ReconnectData& data);

  DESCRIBED_CLASS(PopupBlockAndReconnect, BasePopup, m_TextNumReconnect)

 private:
  Ref<Text> m_TextNumReconnect;
};
