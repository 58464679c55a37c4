/*
 * Holds the boss's state as the server sends it, and the popup that displays it. PanelClanInRoom
 * keeps such a state too and hands it to ShowUp.
 */
#pragma once
#include "shell/BasePopup.h"

// What the server tells of the clan's boss; -1: not yet.
struct ClanBossStatus {
  std::int64_t status = -1;  // 1: open
  std::int64_t attacksLeft = -1, mostAttacks = -1, mostMembers = -1;

  ClanBossStatus() = default;
  // The row needs at least four numbers, in this order.
  explicit ClanBossStatus(const List<std::int64_t>& row)
      : status(row[0]), attacksLeft(row[1]), mostAttacks(row[2]), mostMembers(row[3]) {}
  bool IsOpen() const { return status == 1; }
};

class PopupClanBossInfo : public BasePopup {
 public:
  static Ref<PopupClanBossInfo> ShowUp(const ClanBossStatus& status);
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupClanBossInfo, BasePopup, m_TextStatus, m_TextAttack, m_TextMember)

 private:
  void SetData(const ClanBossStatus& status);
  Ref<Text> m_TextStatus, m_TextAttack, m_TextMember;
};
