#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class NotifyController;

// A button of the bottom bar.
class ButtonBot : public Component {
 public:
  using Click = std::function<void()>;
  // The data is a BotButtonData or a MarketTypeData; with none the look stays.
  void SetData(const Ptr<Record>& data, Click callback);
  void OnClick();

  DESCRIBED_CLASS(ButtonBot, Component, m_IconButton, m_ButtonName, m_GoNotify, OnClick)

 private:
  Ref<Image> m_IconButton;
  Ref<Text> m_ButtonName;
  Ref<NotifyController> m_GoNotify;
  Click m_CbClick;
};
