/*
 * Declares the editor of a clan's flag and introduction, with a way to rename; ShowUp returns the
 * popup so that the caller can set m_EditSuccessCb on it.
 */
#pragma once
#include "shell/BasePopup.h"

class ClanFlag;

// Flag, introduction and name of the player's clan.
class PopupEditClan : public BasePopup {
 public:
  static Ref<PopupEditClan> ShowUp(std::string_view name, int flag, std::string_view intro);
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickFlag();
  void OnClickRename();
  void OnClickSave();

  std::function<void()> m_EditSuccessCb;

  DESCRIBED_CLASS(PopupEditClan, BasePopup, m_TextName, m_ClanFlag, m_InputIntro, m_GoBtnRename,
                  OnClickFlag, OnClickRename, OnClickSave)

 private:
  void SetFlag(int flag);
  void SetName(std::string name);

  Ref<Text> m_TextName;
  Ref<ClanFlag> m_ClanFlag;
  Ref<InputField> m_InputIntro;
  Ref<GameObject> m_GoBtnRename;
  // The merged flag id that saving sends; SetFlag keeps it and the preview equal.
  int m_FlagId = 0;
};
