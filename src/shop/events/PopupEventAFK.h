/*
 * Declares the popup for what gathered in the player's absence and the one that sells its pack.
 * The first opens the second and leaves a callback in m_ActBuySuccess, through which a purchase
 * makes it ask for a new status.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "shell/ActionTimer.h"
#include "shell/BasePopup.h"

class GameItemImage;
class TextCountdown;
class TextCountup;

namespace Kaivern::Event {

// What has gathered while the player was away.
class PopupEventAFK : public BasePopup {
 public:
  static Ref<PopupEventAFK> ShowUp();
  void OnCreate() override;
  // Advances m_Timer, which has to exist by then, so OnCreate makes it.
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickCollect();
  void OnClickBuyTime();

  DESCRIBED_CLASS(PopupEventAFK, BasePopup, m_CountupTimeAfk, m_CountdownMaxTime, m_TfReward,
                  m_ButtonAddTime, OnClickCollect, OnClickBuyTime)

 private:
  void SetStatus(const List<std::int64_t>& status);
  void ShowPack();

  Ref<TextCountup> m_CountupTimeAfk;
  Ref<TextCountdown> m_CountdownMaxTime;
  Ref<GameObject> m_TfReward;
  Ref<Image> m_ButtonAddTime;
  Ptr<ActionRepeatTimer> m_Timer;  // asks anew
};

}  // namespace Kaivern::Event

// The pack with which more gathers.
class PopupEventAfkBuyTime : public BasePopup {
 public:
  static Ref<PopupEventAfkBuyTime> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickBuy();

  // Set by whoever opens the popup, after ShowUp has returned, so OnCreate cannot count on it.
  std::function<void()> m_ActBuySuccess;  // when the pack alone was bought, without a reward

  DESCRIBED_CLASS(PopupEventAfkBuyTime, BasePopup, m_ItemPrice, m_TextDesc, m_GoPurchased,
                  m_GoBtnPurchase, OnClickBuy)

 private:
  void Refresh();

  Ref<GameItemImage> m_ItemPrice;
  Ref<Text> m_TextDesc;
  Ref<GameObject> m_GoPurchased, m_GoBtnPurchase;
};
