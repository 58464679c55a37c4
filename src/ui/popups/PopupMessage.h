#pragma once
#include "shell/BasePopup.h"
#include "shell/ScreenParts.h"

class ListSprite;

namespace Kaivern::Popup {

enum class TypeButton : std::int32_t { BLUE = 0, GREEN = 1, GREY = 2, RED = 3, YELLOW = 4 };

// A title, a text and one or two buttons; each closes the box, unless it stays.
class PopupMessage : public BasePopup {
 public:
  using Action = std::function<void()>;

  // A button without a text is hidden; without any text the first says "OK".
  static Ref<PopupMessage> ShowUp(std::string_view title, std::string_view message,
                                  std::string_view action1, Action action1Cb = nullptr,
                                  std::string_view action2 = "", Action action2Cb = nullptr);
  // A notice with one button, whose text is told by its key. It lies above everything.
  static Ref<PopupMessage> Notify(std::string_view message, std::string_view button,
                                  Action action = nullptr);
  void SetData(std::string_view title, std::string_view message, std::string_view action1,
               Action action1Cb, std::string_view action2, Action action2Cb);
  void OnCreate() override;
  void ButtonAction1Click();
  void ButtonAction2Click();

  void SetSoundBtn1(ButtonSoundType type);
  void SetButtonColor(TypeButton typeBtn1, TypeButton typeBtn2);

  // "Do not ask again"; the choice is told at each tap.
  void ShowCheckBox(bool valueShow);
  void SetCbCheckBox(std::function<void(bool)> callback) {
    m_CbClickCheckBox = std::move(callback);
  }
  void OnClickCheckBox();
  std::function<void(bool)> m_CbClickCheckBox;
  bool m_Stays = false;

  DESCRIBED_CLASS(PopupMessage, BasePopup, m_TextTitle, m_TextMessage, m_TextAction1, m_TextAction2,
                  m_BoxTitle, m_ButtonAction1, m_ButtonAction2, m_BoxCheck, m_GoTick, m_imgButton,
                  ButtonAction1Click, ButtonAction2Click, OnClickCheckBox)

 private:
  void Do(Action action);
  void Paint(const Ref<GameObject>& button, const Ref<Text>& label, TypeButton type);

  Ref<Text> m_TextTitle, m_TextMessage, m_TextAction1, m_TextAction2;
  Ref<GameObject> m_ButtonAction1, m_ButtonAction2;
  Ref<GameObject> m_BoxTitle, m_BoxCheck, m_GoTick;
  Ptr<ListSprite> m_imgButton;  // by TypeButton
  Action m_Action1Cb, m_Action2Cb;
  bool isSelectCheckBox = false;
};

}  // namespace Kaivern::Popup
