/*
 * Declares the arena screen and the components it fills with players. Clicks in an opponent's cell
 * come back to the popup through callbacks, while the server's answers come in through
 * ProcessKEvent. The last status is kept in m_ArenaData and feeds the labels, the ticket limits
 * and the defence team offered for editing. m_IsAnimationPending and zoom_ decide whether a status
 * is shown at once or at the end of the opening animation. The team cache and IsAnswerFor are
 * static and shared with PopupFormationSetTeam.
 */
#pragma once
#include <map>

#include "proto/ArenaMessages.h"
#include "ui/tutorial/GuidedPopup.h"

class ClanFlag;
class GameItemImage;
class PlayerAvatar;
class PlayerUIEff;
class TextCountdown;
struct UserModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// An opponent whom the server proposes.
class CellWorldArenaUser : public Component {
 public:
  using Callback = std::function<void(const Ptr<UserModel>&)>;

  void SetData(const Ptr<UserModel>& user);
  void SetCallbacks(Callback info, Callback attack);
  // The click hands over the user of the latest SetData, so a refilled cell speaks for its new
  // user.
  void OnClickInfo() { CallCopy(m_InfoCb, m_User); }
  void OnClickAttack() { CallCopy(m_AttackCb, m_User); }
  const Ref<Button>& GetButtonAttack() const { return buttonAttack; }

  DESCRIBED_CLASS(CellWorldArenaUser, Component, m_PlayerAvatar, m_TextName, m_TextClan, m_ClanFlag,
                  m_TextPoint, m_TextPower, buttonAttack, OnClickInfo, OnClickAttack)

 private:
  Ref<PlayerAvatar> m_PlayerAvatar;
  Ref<Text> m_TextName, m_TextClan, m_TextPoint, m_TextPower;
  Ref<ClanFlag> m_ClanFlag;
  Ref<Button> buttonAttack;
  Ptr<UserModel> m_User;
  Callback m_InfoCb, m_AttackCb;
};

// One of the three best players.
class ArenaTopPlayer : public Component {
 public:
  // Null is allowed and hides the place.
  void SetData(const Ptr<UserModel>& user);

  DESCRIBED_CLASS(ArenaTopPlayer, Component, m_Player, m_TextName, m_TextPoint)

 private:
  Ref<PlayerUIEff> m_Player;
  Ref<Text> m_TextName, m_TextPoint;
};

// The arena: the player's rank, the best players, and opponents to attack.
class PopupWorldArena : public GuidedPopup {
 public:
  static Ref<PopupWorldArena> ShowUp(bool isAnimated);
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  // Only sends the request; the history popup opens when the answer arrives in ProcessKEvent.
  void OnClickHistory() { m_DataSender->ArenaHistory(); }
  // The answer replaces the list of opponents and leaves m_ArenaData as it is.
  void OnClickRefresh() { m_DataSender->ArenaRefresh(); }
  void OnClickReward();
  void OnClickBuyTicket();
  void OnClickSetTeam();
  void OnClickShop();
  void OnClickRanking();
  void OnClickHelp();

  // The teams of opponents by user id, as long as the process runs.
  static inline std::map<std::int64_t, PbArenaTeamInfo> m_DictCacheUserArenaTeam;
  // Whether the answer being delivered was asked for that id, the first value sent.
  static bool IsAnswerFor(std::int64_t id, const Requests& session);

  DESCRIBED_CLASS(PopupWorldArena, GuidedPopup, m_ListUser, m_ItemTicket, m_PlayerAvatar,
                  m_TextName, m_TextRank, m_TextPower, m_TextPoint, m_LstTopPlayer, m_TextCountdown,
                  m_GroupCountdown, m_GroupScroll, m_GroupBottom, m_BoxCharacter, m_GroupCharacter,
                  OnClickHistory, OnClickRefresh, OnClickReward, OnClickBuyTicket, OnClickSetTeam,
                  OnClickShop, OnClickRanking, OnClickHelp)

 protected:
  Ref<Button> TargetOf(int step) override;

 private:
  // False as soon as closing begins, so a late answer does not open another popup from an arena on
  // its way out.
  bool IsOpen() const { return IsShow() && !IsClosing(); }
  void SetData(bool isAnimated);
  void SetStage(float height, float scale);  // of the best players
  void TakeStatus(const PbArena& status);
  void ShowOpponents(const List<PbUser>& opponents);
  void ShowStatus();
  void ShowTicket();
  void ShowTopPlayers(const List<PbUser>& users);
  void EndGuideToArena();
  Routine ZoomIn();
  void ShowInfo(const Ptr<UserModel>& user);
  void SetAttack(const Ptr<UserModel>& user);
  void EnterFight(const PbBattleArena& fight);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListUser;
  Ref<GameItemImage> m_ItemTicket;
  Ref<PlayerAvatar> m_PlayerAvatar;
  Ref<Text> m_TextName, m_TextRank, m_TextPower, m_TextPoint;
  List<Ref<ArenaTopPlayer>> m_LstTopPlayer;
  Ref<TextCountdown> m_TextCountdown;
  // Invisible at the start of an animated opening; ZoomIn fades them in, the bottom group last.
  Ref<CanvasGroup> m_GroupCountdown, m_GroupScroll, m_GroupBottom;
  Ref<GameObject> m_BoxCharacter, m_GroupCharacter;  // the best players' stage
  Ptr<PbArena> m_ArenaData;                          // none before the first answer
  // Set on opening and cleared by the first status, which starts the zoom.
  bool m_IsAnimationPending = false;
  // Kept so that TakeStatus can ask whether the zoom still runs.
  Routine zoom_;
};
