/*
 * Declares three popups of one shape: ShowUp opens the prefab, OnCreate shows what holds now, and
 * ButtonChangeClick starts the change. The name and introduction popups also override
 * ProcessKEvent, because they finish on the answer. The channel popup has no such step.
 */
#pragma once
// What the player writes anew: name, introduction, channel.
#include "engine/Controls.h"
#include "shell/BasePopup.h"

class PopupChangeName : public BasePopup {
 public:
  static Ref<PopupChangeName> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonChangeClick();  // asks whether that is meant

  // Called after mUser has the new name and before the popup closes. Set it on what ShowUp
  // returns, if that is not null.
  std::function<void(std::string)> m_RenameSuccessCb;  // gets the new name

  DESCRIBED_CLASS(PopupChangeName, BasePopup, inputNewName, textPriceGem, ButtonChangeClick)

 private:
  // Runs once the question put by ButtonChangeClick is accepted.
  void SendName();
  Ref<InputField> inputNewName;
  Ref<Text> textPriceGem;
};

class PopupChangeIntro : public BasePopup {
 public:
  static Ref<PopupChangeIntro> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonChangeClick();

  DESCRIBED_CLASS(PopupChangeIntro, BasePopup, m_input, ButtonChangeClick)

 private:
  Ref<InputField> m_input;
};

// Channels are copies of the same map.
class PopupChangeChanel : public BasePopup {
 public:
  static Ref<PopupChangeChanel> ShowUp();
  void OnCreate() override;
  void ButtonChangeClick();

  DESCRIBED_CLASS(PopupChangeChanel, BasePopup, textCurrMap, textCurrChanel, inputNewChanel,
                  ButtonChangeClick)

 private:
  bool CheckChannel(std::int64_t channel);

  Ref<Text> textCurrMap, textCurrChanel;
  Ref<InputField> inputNewChanel;
};
