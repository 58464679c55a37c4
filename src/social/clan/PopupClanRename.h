#pragma once
#include "shell/BasePopup.h"

// A new name for the clan.
class PopupClanRename : public BasePopup {
 public:
  static Ref<PopupClanRename> ShowUp();
  void SetActionRename(std::function<void(std::string)> callback) {
    m_RenameSuccessCb = std::move(callback);
  }
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickSave();

  DESCRIBED_CLASS(PopupClanRename, BasePopup, m_InputName, m_TextFee, OnClickSave)

 private:
  Ref<InputField> m_InputName;
  Ref<Text> m_TextFee;
  std::function<void(std::string)> m_RenameSuccessCb;
};
