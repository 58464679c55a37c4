/*
 * Declares the popup for one arena opponent, which is opened through ShowUp and then given its
 * attack callback by the caller.
 */
#pragma once
#include "shell/BasePopup.h"

class CellSlotSetTeam;
class PlayerAvatar;
class SlotSetItem;
struct PbArenaTeamInfo;
struct UserModel;

// An opponent of the arena, and the team that defends him.
class PopupWorldArenaPlayerInfo : public BasePopup {
 public:
  using Callback = std::function<void(const Ptr<UserModel>&)>;

  // The user must not be null. The result is null if the popup did not open, so test it before
  // calling SetAttackCb.
  static Ref<PopupWorldArenaPlayerInfo> ShowUp(const Ptr<UserModel>& user);
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetAttackCb(Callback callback) { m_AttackCb = std::move(callback); }
  void OnClickAttack();

  DESCRIBED_CLASS(PopupWorldArenaPlayerInfo, BasePopup, m_TextClanRank, m_TextLevel, m_TextId,
                  m_TextName, m_TextRank, m_TextHonour, m_TextPower, m_PlayerAvatar, m_LstCellTeam,
                  m_CellPet, m_CellMonster, OnClickAttack)

 private:
  void SetData(const Ptr<UserModel>& user);
  void ShowTeam(const PbArenaTeamInfo& team);

  Ref<Text> m_TextClanRank, m_TextLevel, m_TextId, m_TextName, m_TextRank, m_TextHonour,
      m_TextPower;
  Ref<PlayerAvatar> m_PlayerAvatar;
  List<Ref<CellSlotSetTeam>> m_LstCellTeam;
  Ref<SlotSetItem> m_CellPet, m_CellMonster;
  // Set before the team is asked for, since ProcessKEvent matches answers by its id.
  Ptr<UserModel> m_User;
  Callback m_AttackCb;
};
