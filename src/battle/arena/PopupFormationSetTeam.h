#pragma once
#include "battle/arena/PanelFormation.h"
#include "ui/tutorial/GuidedPopup.h"

class PlayerAvatar;
struct UserModel;

// The player's arena team, to be changed and handed back, and the opponent's beside it.
class PopupFormationSetTeam : public GuidedPopup {
 public:
  // Without the team of an opponent it asks for it.
  static Ref<PopupFormationSetTeam> ShowUp(const Ref<BasePopup>& before, const TeamFormation& mine,
                                           const Ptr<UserModel>& enemy);
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  using Action = std::function<void(const TeamFormation&)>;
  void SetClickCb(std::string_view caption, Action callback);
  void OnClickButton();
  void OnClosePopup();
  void OnClickShowEnemyTeam() { ShowSide(true); }
  void OnClickShowMyTeam() { ShowSide(false); }

  DESCRIBED_CLASS(PopupFormationSetTeam, GuidedPopup, panelFormation, panelFormationEnemy,
                  goButtons, goToEnemy, goToMe, goTitles, goTitleMe, goTitleEnemy,
                  tfPointFormationMe, tfPointFormationEnemy, tfPointTo, buttonSave, m_TextButton,
                  m_PlayerAvatar, m_TextLevel, m_TextName, m_TextPower, OnClickButton, OnClosePopup,
                  OnClickShowEnemyTeam, OnClickShowMyTeam)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;

 private:
  void SetData(const TeamFormation& mine);
  void ShowEnemy(const PbArenaTeamInfo& team);
  void ShowEnemyTexts();
  void ShowSide(bool isEnemy);

  Ref<PanelFormation> panelFormation, panelFormationEnemy;
  Ref<GameObject> goButtons, goToEnemy, goToMe;       // the buttons between the sides
  Ref<GameObject> goTitles, goTitleMe, goTitleEnemy;  // and what the sides are called
  Ref<GameObject> tfPointFormationMe, tfPointFormationEnemy, tfPointTo;
  Ref<Button> buttonSave;
  Ref<Text> m_TextButton;
  Ref<PlayerAvatar> m_PlayerAvatar;  // the opponent, as the texts
  Ref<Text> m_TextLevel, m_TextName, m_TextPower;
  Action m_ActFormationMeCb;
  Ptr<UserModel> m_EnemyUserIfHas;
  Ref<BasePopup> m_PopupBeforeShowFormation;
};
