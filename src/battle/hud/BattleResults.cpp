/*
 * Shows how a fight ended, with one popup for bosses, one for the tower and one for the arena.
 * Each ShowUp opens a prefab and gives the message to SetData, which calls ShowResult for the
 * sound, time and rewards common to all and then adds its own part. Bosses and the tower also
 * share ShowDamage. The constants at the end tie each result popup to its screen.
 */
#include "battle/hud/BattleResults.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "battle/arena/ArenaUserInfo.h"
#include "engine/Log.h"
#include "model/BattleModel.h"
#include "model/BonusModel.h"
#include "model/UserModel.h"
#include "shell/LibEvent.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/SkeletonObject.h"
#include "ui/motion/SliderBarInfo.h"

namespace {

struct Room {
  RoomType type;
  std::int32_t mode;
};

// A key as in "boss_9_2"; none, after a log line, where it names no room.
std::optional<Room> RoomOf(const std::string& key) {
  const auto parts = Split(key, '_');
  // The word before the first underscore is ignored: boss_9_2 gives room type 9 and mode 2. The
  // type must be above 0, so boss_0_2 gives none.
  if (parts.size() >= 3 && ToInt64(parts[1]) > 0)
    return Room{RoomType{Int32(ToInt64(parts[1]))}, Int32(ToInt64(parts[2]))};
  Log::Warning("the result of a battle names no room: " + key);
  return std::nullopt;
}

// Stands in for the cached arena info when that is missing. Only these four fields are filled from
// the user's model; the others keep their defaults.
PbBattleArenaUserInfo OwnInfo() {
  const auto& user = GameContext::Instance().mUser;
  PbBattleArenaUserInfo info;
  info.avatar = *user->avatar;
  info.level = user->level;
  info.vip = user->levelVip;
  info.name = user->screenName;
  return info;
}

}  // namespace

// ---- All results

void PopupBattleResult::ShowResult(const PbEndGame& result, BattleEndType type, bool withGround) {
  auto& sound = SoundManager::GetInstance();
  // The music stops before the closing sound starts, so the two don't play over each other.
  sound.StopBackgroundMusic();
  sound.PlaySoundBattleEnd(type, result.isWin);
  m_TextTimeAttack->SetText(Format("{0} {1} {2}", Label("LBL_TIME_BATTLE_HAVE_CO_LON"), result.time,
                                   Label("LBL_SECOND")));
  LibEvent::ShowListGameItem({BonusModel::ParseBonusReceived(result.bonus, true)}, m_Parent.Get(),
                             withGround);
}

void PopupBattleResult::GoHome(PopupType next) {
  ClosePopup();
  m_DataSender->InitBackHome(next);
}

// ---- Gods and the clan's boss

Ref<PopupEndGame> PopupEndGame::ShowUp(const PbEndGame& result) {
  const auto popup = OpenPopup<PopupEndGame>("Popup/Prefabs/PopupEndGame");
  // A popup that didn't open is returned as it is, so callers have to expect null.
  if (popup) popup->SetData(result);
  return popup;
}

void PopupEndGame::SetData(const PbEndGame& result) {
  ShowResult(result, BattleEndType::END_GAME, true);
  ShowDamage(result);
  // When the key names no room, type and mode keep their initial NULL_ and 0.
  if (const auto room = RoomOf(result.battleKey)) {
    type = room->type;
    mode = room->mode;
  }
  // This needs the type read just above. The note about mail shows only for the clan's boss, and
  // only when the message brings no rewards itself.
  m_TextByMail->SetActive(type == RoomType::CLAN_BOSS && result.bonus.empty());
}

void PopupEndGame::ShowDamage(const PbEndGame& result) {
  // The first animation plays once and the second follows as a loop; a defeat has its own pair.
  m_SkeletonBgr->PlayAnimationOnce(result.isWin ? "Open" : "Open2",
                                   result.isWin ? "Loop" : "Loop2");
  // perDame is a percentage while the bar takes a share: 45 fills 0.45 of it and is written as
  // 45%.
  m_Slider->SetData(static_cast<float>(result.perDame) / 100, Decimal(result.perDame) + "%");
}

void PopupEndGame::ButtonReAttackClick() { m_DataSender->InitBoss(type, mode); }

// ---- The tower

Ref<PopupEndTower> PopupEndTower::ShowUp(const PbEndGame& result) {
  const auto popup = OpenPopup<PopupEndTower>("Popup/Prefabs/PopupEndTower");
  if (popup) popup->SetData(result);
  return popup;
}

void PopupEndTower::SetData(const PbEndGame& result) {
  ShowResult(result, BattleEndType::TOWER, false);
  ShowDamage(result);
  // He may have gone home before it came.
  auto& context = GameContext::Instance();
  // The mode is written only while the player is still in a room of the type that the result
  // names; otherwise mRoom would belong to something else.
  if (const auto room = RoomOf(result.battleKey); room && context.roomType == room->type)
    context.mBattle->mRoom->roomMode = room->mode;
  // The first number is what was destroyed and the second the total, so 7 and 10 read as 7/10.
  const auto& counts = result.info->aLong;
  m_TextNum->SetText(Format("{0}: {1}/{2}", Label("LBL_DESTROYED"), counts[0], counts[1]));
}

// ---- The arena

Ref<PopupEndArena> PopupEndArena::ShowUp(const PbEndGame& result) {
  const auto popup = OpenPopup<PopupEndArena>("Popup/Prefabs/PopupEndArena");
  if (popup) popup->SetData(result);
  return popup;
}

void PopupEndArena::SetData(const PbEndGame& result) {
  // The copy must be made before ShowPlayers, which reads it, and it has to outlive this call
  // because OnClickHelp needs its stars later.
  m_PbEnd = result;
  ShowResult(result, BattleEndType::ARENA, false);
  const bool isWin = result.isWin;
  m_ImgBgr->SetSprite(isWin ? "_QVEX/Arena/Images/popup_win" : "_QVEX/Arena/Images/popup_lose");
  m_GoDecorWin->SetActive(isWin);
  m_GoParticleWin->SetActive(isWin);
  m_SkeletonWin->SetActive(isWin);
  m_SkeletonLose->SetActive(!isWin);
  (isWin ? m_SkeletonWin : m_SkeletonLose)->PlayAnimationOnce("Open", "Loop");
  // The first stars are lit: with 2 won, those at 0 and 1 get starOn and the rest starOff.
  for (int i = 0; i < Size(star); ++i) star[i]->SetSprite(i < result.star ? starOn : starOff);
  ShowPlayers();
}

// After a new start of the game nothing is known of the opponent.
void PopupEndArena::ShowPlayers() {
  const auto& fight = GameContext::Instance().cacheArena;
  // Both sides must be cached. If either is missing, the opponent is hidden and the player's own
  // card is filled by OwnInfo.
  const bool isKnown = fight && fight->myInfo && fight->oppInfo;
  p2->SetActive(isKnown);
  p1->SetData(isKnown ? *fight->myInfo : OwnInfo());
  if (isKnown) p2->SetData(*fight->oppInfo);
  // The cards are filled by now, so without info they still show the players and lack only their
  // points.
  if (!m_PbEnd.info) return Log::Warning("an arena battle has ended without points");
  // The first number belongs to the player and the second to the opponent; both cards get the same
  // stars.
  p1->SetTextPoint(m_PbEnd.info->aLong[0], m_PbEnd.star);
  p2->SetTextPoint(m_PbEnd.info->aLong[1], m_PbEnd.star);
}

void PopupEndArena::OnClickHelp() { PopupBattleArenaHelp::ShowUp(m_PbEnd.star); }

Ref<PopupBattleArenaHelp> PopupBattleArenaHelp::ShowUp(std::int32_t stars) {
  const auto popup = OpenPopup<PopupBattleArenaHelp>("Popup/Prefabs/PopupBattleArenaHelp");
  if (popup) popup->SetData(stars);
  return popup;
}

void PopupBattleArenaHelp::SetData(std::int32_t stars) {
  constexpr Color kGreen{0, 1, 0, 1}, kGrey{0.5f, 0.5f, 0.5f, 1};
  const List<Ref<Text>> lines{m_Text1Star, m_Text2Star, m_Text3Star};
  // Outside 1 to 3 the lines keep the colours of the prefab, so with 0 stars they aren't turned
  // grey either.
  if (stars < 1 || stars > Size(lines)) return;
  for (int i = 0; i < Size(lines); ++i) {
    const Color color = i < stars ? kGreen : kGrey;
    lines[i]->SetColor(color);
    // The first child of each line is a text of its own and has to follow the line's colour, so
    // the prefab must keep that child in first place.
    Ref(lines[i]->gameObject().Child(0)->GetComponent<Text>())->SetColor(color);
  }
}

DESCRIBE_CLASS(PopupBattleResult)
DESCRIBE_CLASS(PopupEndGame)
DESCRIBE_CLASS(PopupEndTower)
DESCRIBE_CLASS(PopupEndArena)
DESCRIBE_CLASS(PopupBattleArenaHelp)
const bool isPopupEndGameKnown = Screens::PopupEndGame.LeadsTo(&PopupEndGame::ShowUp);
const bool isPopupEndTowerKnown = Screens::PopupEndTower.LeadsTo(&PopupEndTower::ShowUp);
const bool isPopupEndArenaKnown = Screens::PopupEndArena.LeadsTo(&PopupEndArena::ShowUp);
