/*
 * Declares the popup that founds a clan: opened through ShowUp, it previews the merged flag and
 * sends name, introduction and flag once the checks pass.
 */
#pragma once
#include "shell/BasePopup.h"

class ClanFlag;
class FlagGrid;
struct ClanFlagData;

// Founds a clan.
class PopupCreateClan : public BasePopup {
 public:
  static Ref<PopupCreateClan> ShowUp();
  void SetData();
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickCreate();

  DESCRIBED_CLASS(PopupCreateClan, BasePopup, m_InputName, m_InputIntro, m_TextFee, m_ClanFlag,
                  m_GridFlag, m_GridIcon, OnClickCreate)

 private:
  void ShowFlag();
  std::string Hindrance() const;  // "" when the clan may be founded

  Ref<InputField> m_InputName, m_InputIntro;
  Ref<Text> m_TextFee;
  Ref<ClanFlag> m_ClanFlag;
  Ref<FlagGrid> m_GridFlag, m_GridIcon;
  // Filled by SetData with the first entry of each grid, then by the player's choices.
  Ptr<ClanFlagData> m_FlagSelectedData, m_FlagIconSelectedData;
};
