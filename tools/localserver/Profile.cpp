/*
 * Answers requests about how a player appears to others: profile, intro, name, avatar and worn
 * cosmetics. Handlers that change something first check the text or the ownership and throw a
 * Refusal if it fails, so the player is changed only after the checks. CheckText does the work for
 * texts of different kinds, and CheckName adds that a name may be held only once.
 */
#include <unicode/uchar.h>
#include <unicode/utf8.h>

#include <algorithm>

#include "localserver/Company.h"
#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "model/ItemAvatar.h"
#include "model/Rules.h"
#include "net/IAction.h"

namespace {

const List<std::int64_t> kNewName{BonusModel::BONUS_GEM, Rules::kGemsForNewName};

void CheckOwned(const Player& player, const List<std::int64_t>& thing) {
  if (!player.Has(thing)) throw Senseless();
}

// One list of ids for each kind.
ListCommonVector Avatars(const Player& player) {
  ListCommonVector owned;
  for (const auto type : {AvatarType::HERO, AvatarType::SPECIAL, AvatarType::FRAME}) {
    const auto ids = player.avatars.find(type);
    // A kind without avatars still gets its empty list, because the lists are told apart by their
    // place alone: hero, special, frame.
    owned.aVector.push_back(ids == player.avatars.end()
                                ? CommonVector()
                                : List<std::int64_t>(ids->second.begin(), ids->second.end()));
  }
  return owned;
}

// Neither a blank nor one of those that only work on others.
bool IsSeen(UChar32 character) {
  // Unicode counts this character as a symbol, so u_isgraph accepts it although it shows no dots.
  constexpr UChar32 kBlankBraille = 0x2800;
  return u_isgraph(character) && character != kBlankBraille &&
         !u_hasBinaryProperty(character, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

bool IsAllowed(UChar32 character, TextKind kind) {
  if (kind == TextKind::NAME) return character == ' ' || IsSeen(character);
  if (kind == TextKind::TEXT && character == '\n') return true;
  // The sign is tested first, as broken text arrives here as a negative number.
  return character >= 0 && u_charType(character) != U_CONTROL_CHAR;
}

}  // namespace

void CheckText(const std::string& text, TextKind kind, int shortest, int longest) {
  // Counted in UTF-16 units, neither bytes nor characters: most emoji count as 2.
  const int length = Utf16Length(text);
  bool isFit = length >= shortest && length <= longest;
  // Where an empty text is allowed, one of blanks alone is too. Otherwise at least one character
  // must be seen.
  bool isSeen = shortest == 0;
  for (int i = 0; isFit && i < Size(text);) {
    UChar32 character = 0;  // below 0 where the text is broken
    U8_NEXT(text.data(), i, Size(text), character);
    isFit = IsAllowed(character, kind);
    isSeen = isSeen || IsSeen(character);
  }
  // Names must also have no blanks at either end, or two of them could look the same and still
  // differ.
  if (isFit && isSeen && (kind != TextKind::NAME || Trim(text) == text)) return;
  if (kind == TextKind::NAME) throw Refusal("Tên không hợp lệ", "ឈ្មោះមិនត្រឹមត្រូវទេ");
  throw Refusal("Nội dung không hợp lệ", "ខ្លឹមសារមិនត្រឹមត្រូវ");
}

void CheckName(const Realm& realm, const std::string& name, int shortest, int longest) {
  CheckText(name, TextKind::NAME, shortest, longest);
  // Compares exactly, so a difference in case makes another name. The player who asks is among
  // those compared, and his present name is refused as well.
  for (const auto& [account, player] : realm.players)
    if (player.user.name == name) throw Refusal("Tên này đã có người dùng", "ឈ្មោះនេះមានគេប្រើហើយ");
}

void AddProfile(Realm& realm) {
  realm.On(IAction::GET_USER_INFO,
           [&realm](Player& reader, const CommonVector& asked, Reply& reply) {
             reply.Add(Seen(realm, Person(realm, asked.aLong[0]), reader));
           });
  realm.On(IAction::CHANGE_SERVER,
           [](Player&, const CommonVector&, Reply& reply) { reply.Add(CommonVector({1})); });
  realm.On(IAction::CHANGE_INTRO, [](Player& player, const CommonVector& asked, Reply& reply) {
    CheckText(asked.aString[0], TextKind::LINE, 1, Rules::kLongestIntro);
    player.user.desc = asked.aString[0];
    reply.Add(CommonVector({}, {player.user.desc}));
  });
  realm.On(IAction::CHANGE_USER_NAME,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             CheckName(realm, asked.aString[0], Rules::kShortestName, Rules::kLongestName);
             // Comes after the check, so a refused name costs nothing, and before the change, so
             // without enough gems the old name stays.
             player.Pay(kNewName);
             player.user.name = asked.aString[0];
             reply.Add(CommonVector({player.user.gem}, {player.user.name}));
           });
  realm.On(IAction::AVATAR_LIST,
           [](Player& player, const CommonVector&, Reply& reply) { reply.Add(Avatars(player)); });
  realm.On(IAction::CHANGE_USER_AVATAR,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             const auto type = asked.aLong[0], id = asked.aLong[1];
             // A type that does not exist has no owned list and counts as 0, so it is refused here
             // before PutOn sees it.
             CheckOwned(player, {BonusModel::BONUS_AVATAR, type, id});
             PutOn(player.user.avatar, AvatarType{Int32(type)}, Int32(id));
             reply.Add(CommonVector({type, id}));
           });
  const struct {
    // The kind is the type that SkinsOf understands, and it has to match the member beside it,
    // since ownership is checked by the one and the choice stored in the other.
    int command, kind;
    std::int32_t PbUserData::*chosen;
  } cosmetics[] = {{IAction::DAME_SKIN_EQUIP, 2, &PbUserData::dameSkinEquip},
                   {IAction::CHAT_FRAME_EQUIP, 3, &PbUserData::chatFrameEquip},
                   {IAction::TRAIL_EQUIP, 4, &PbUserData::trialEquip}};
  for (const auto& [command, kind, chosen] : cosmetics)
    realm.On(command, [kind = kind, chosen = chosen](Player& player, const CommonVector& asked,
                                                     Reply& reply) {
      const auto id = asked.aLong[0];
      CheckOwned(player, {BonusModel::BONUS_SKIN, kind, id});
      player.data.*chosen = Int32(id);
      reply.Add(CommonVector({id}));
    });
}
