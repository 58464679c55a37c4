/*
 * Declares the yard's panel, which ties server replies and tutorial steps to objects in the scene.
 * The boss's state is kept between replies so that a click can open his popup at once. The ways to
 * the three tutorial goals are described by one static table.
 */
#pragma once
#include "engine/Graphics.h"
#include "shell/BridgeEvent.h"
#include "social/clan/PopupClanBossInfo.h"

class ClanFlagScriptable;
class PanelCallClanBoss;

// What the clan's yard shows to members only: its banner, its boss and who calls him. It also
// leads beginners to the doors and the elder.
class PanelClanInRoom : public BridgeEvent {
 public:
  // Set in OnCreate, so it refers to the panel created last.
  static inline Ref<PanelClanInRoom> Instance;

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;
  void OnClickBoss() { PopupClanBossInfo::ShowUp(m_BossStatus); }

  DESCRIBED_CLASS(PanelClanInRoom, BridgeEvent, m_LstObjectNeedSetOff, m_TextClanName, m_ImgFlag,
                  scriptFlagIcon, m_GoEffBoss, m_GroupFormationCallBoss, m_GoArrowNPC,
                  m_GoArrowHall, m_GoArrowSkill, m_PosNPC, m_PosHall, m_PosSkill, OnClickBoss)

 private:
  // Both members point to fields of the panel, not to objects, so the table can be static and is
  // resolved through this.
  struct Way {
    int step;
    Ref<GameObject> PanelClanInRoom::*arrow, PanelClanInRoom::*target;
  };
  static const Way kWays[];

  void ShowMembersObjects(bool value);
  void ShowName(const std::string& name, int flag);
  Routine DisplayName(std::string name, Ptr<Sprite> icon);
  void SetCallers(const List<std::int64_t>& users);
  void Lead(const Way& way);

  List<Ref<GameObject>> m_LstObjectNeedSetOff;
  Ref<Text> m_TextClanName;
  Ref<Image> m_ImgFlag;
  Ptr<ClanFlagScriptable> scriptFlagIcon;
  Ref<GameObject> m_GoEffBoss;
  Ref<PanelCallClanBoss> m_GroupFormationCallBoss;
  Ref<GameObject> m_GoArrowNPC, m_GoArrowHall, m_GoArrowSkill, m_PosNPC, m_PosHall, m_PosSkill;
  // Holds -1 in its fields until the first CLAN_BOSS_STATUS.
  ClanBossStatus m_BossStatus;
};
