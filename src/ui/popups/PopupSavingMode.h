/*
 * Declares the state and hooks of an idle page that keeps running while a hold gesture is tracked.
 * ButtonDown and ButtonUp are listed in DESCRIBED_CLASS with the widgets, while the plain state
 * from timeOpen on is left out of that list.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

// Names are enough here, since these types are used only by reference or through Ref and Ptr; code
// that reaches into them needs their full headers.
struct BonusModel;
class GameItemImage;
class PlayerAvatar;
struct ItemsModel;

namespace Kaivern::Popup {

// A dark and quiet page over the game. It adds up what battles bring meanwhile, and goes when its
// button is held.
class PopupSavingMode : public BasePopup {
 public:
  static Ref<PopupSavingMode> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnHidden() override;

  void ButtonDown();
  void ButtonUp();

  DESCRIBED_CLASS(PopupSavingMode, BasePopup, m_PlayerAvatar, m_VerPoolItem, m_TextName,
                  m_TextPower, m_TextTime, m_TextTimeMain, m_TextDesc, m_GameItemGold,
                  m_GameItemExp, m_SliderPin, m_TextBatteryPercent, m_Fill, m_Gradient, ButtonDown,
                  ButtonUp)

 private:
  void ShowPlayer();
  void AddBonus(const BonusModel& bonus);
  void ShowTime();
  void ShowHold();
  void ShowBattery();

  Ref<PlayerAvatar> m_PlayerAvatar;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPoolItem;
  Ref<Text> m_TextName, m_TextPower, m_TextTime, m_TextTimeMain, m_TextDesc, m_TextBatteryPercent;
  Ref<GameItemImage> m_GameItemGold, m_GameItemExp;
  Ref<Slider> m_SliderPin;
  Ref<Image> m_Fill;
  List<Color> m_Gradient;
  // Kept in 64 bits, as signed 32-bit Unix seconds overflow in 2038.
  std::int64_t timeOpen = 0;  // Unix seconds
  bool isDown = false;
  double posHoldDown = 0;
  List<Ptr<ItemsModel>> m_LstObjectBonus;
};

}  // namespace Kaivern::Popup
