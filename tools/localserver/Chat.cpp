/*
 * Carries public and private chat. A line on one of the three public channels is checked, told to
 * everybody who shares the channel and, a little later, answered by a companion if there is one;
 * only clan lines are kept for later reading. Private lines go through Whisper, which stores them
 * on both sides and marks them unread for the reader. Texts stay phrases until they are sent, so
 * each reader gets his own language. The veteran and two of the companions must exist before the
 * chat is added, as they open the first conversations.
 */
#include <algorithm>
#include <array>
#include <set>

#include "localserver/Company.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"

namespace {

constexpr int kMostKept = 100;  // lines of a clan or a conversation
constexpr double kSecondsOfSilence = 60;

// What companions say: each reads it in his own language.
const auto kRemarks = std::to_array<Phrase>({{"Chào mọi người!", "សួស្តីទាំងអស់គ្នា!"},
                                             {"Ai đi tháp không?", "អ្នកណាទៅប៉មទេ?"},
                                             {"Hôm nay trời đẹp quá!", "ថ្ងៃនេះអាកាសធាតុល្អណាស់!"}});
const auto kReplies = std::to_array<Phrase>(
    {{"Chào bạn!", "សួស្តី!"}, {"Đúng rồi!", "ត្រូវហើយ!"}, {"Hay quá!", "ល្អណាស់!"}});

// The message inside the stored chat is not filled in; For writes it into a copy, so one line
// serves readers of different languages.
template <class Chat>
struct Line {
  Phrase text;
  Chat chat;  // all else

  Chat For(const Player& reader) const {
    Chat told = chat;
    told.message = text.For(reader);
    return told;
  }
};

// What one friend has told the other, from one's own side.
struct Talks {
  // By the id of the other one.
  std::map<std::int64_t, List<Line<PbChatFriend>>> with;
  std::set<std::int64_t> unread;  // with whom
};

Phrase CheckedLine(const std::string& text) {
  constexpr int kLongest = 300;
  // Refuses a line of nothing but blanks. Other text goes on untrimmed, so blanks around it count
  // towards the 300.
  if (Trim(text).empty()) throw Refusal("Hãy nhập nội dung", "សូមបញ្ចូលខ្លឹមសារ");
  CheckText(text, TextKind::LINE, 1, kLongest);
  return AsWritten(text);
}

template <class Chat>
void Keep(List<Line<Chat>>& lines, const Line<Chat>& line) {
  // Drops the oldest line at the limit. Testing for equality is enough as long as lines are added
  // one at a time through here.
  if (Size(lines) == kMostKept) lines.erase(lines.begin());
  lines.push_back(line);
}

// Delayed calls hold only a bare pointer to this object; the command handlers share its ownership
// and thereby keep it alive.
class PublicChat {
 public:
  explicit PublicChat(Realm& realm) : realm_(realm) {}

  // To all who share the channel of that command; the writer gets it as the answer.
  PbChat Say(const Player& writer, int channel, const Phrase& text) {
    Line<PbChat> line{text, {}};
    line.chat.reqTime = Realm::Now();
    line.chat.user = Make<PbUser>(Seen(realm_, writer, writer));
    if (channel == IAction::CHAT_CLAN_SEND_MESS) Keep(clans_[ClanOf(writer)], line);
    // The writer is left out because he gets the line as the return value.
    for (const auto& [account, player] : realm_.players)
      if (&player != &writer && Shares(channel, writer, player))
        realm_.Tell(player, channel, ToldTo(player, line));
    return ToldTo(writer, line);
  }

  void AnswerLater(const Player& writer, int channel) {
    // The speaker is chosen when the time has come, not now. With the writer as listener, an
    // answer in the clan channel comes from his own clan.
    realm_.In(kSecondsToThink, [this, &writer, channel] {
      if (const Player* speaker = Speaker(writer, channel)) Say(*speaker, channel, Next(kReplies));
    });
  }

  // Now and then somebody says something to the world.
  void BreakSilence() {
    realm_.In(kSecondsOfSilence, [this] {
      // Serves only as the listener, who is never picked as speaker himself.
      const Player& anyone = realm_.players.at("veteran");
      if (const Player* speaker = Speaker(anyone, IAction::CHAT_SERVER))
        Say(*speaker, IAction::CHAT_SERVER, Next(kRemarks));
      // Each run plans the next, so a single call starts it for good; a second one would double
      // the remarks.
      BreakSilence();
    });
  }

  PbListChat HistoryFor(const Player& player) {
    PbListChat history;
    // Without this test the lookup would create an entry for players who have no clan.
    if (ClanOf(player) > 0)
      for (const auto& line : clans_[ClanOf(player)]) history.aChat.push_back(ToldTo(player, line));
    return history;
  }

 private:
  PbChat ToldTo(const Player& reader, const Line<PbChat>& line) {
    PbChat told = line.For(reader);
    // The user is behind a pointer shared with the stored line. Without a copy of its own, one
    // reader's introduction would show up in everybody's line.
    told.user = Make<PbUser>(*told.user);
    told.user->desc = IntroOf(Person(realm_, told.user->id), reader);
    return told;
  }
  // Companions are in every room.
  static bool Shares(int channel, const Player& writer, const Player& other) {
    // Two players without a clan would match here, so the handler turns away a writer who has
    // none.
    if (channel == IAction::CHAT_CLAN_SEND_MESS) return ClanOf(writer) == ClanOf(other);
    return channel == IAction::CHAT_SERVER || writer.room == other.room || IsCompanion(writer);
  }
  const Player* Speaker(const Player& listener, int channel) {
    List<const Player*> speakers;
    for (const auto& [account, player] : realm_.players)
      if (&player != &listener && IsCompanion(player) &&
          (channel != IAction::CHAT_CLAN_SEND_MESS ||
           (ClanOf(player) > 0 && ClanOf(player) == ClanOf(listener))))
        speakers.push_back(&player);
    // Reads the counter without moving it; Next moves it. The turn therefore passes on with each
    // line: with two companions and three texts, a count of 4 picks speaker 0 and text 1.
    return speakers.empty() ? nullptr : speakers[spoken_ % Size(speakers)];
  }
  template <std::size_t count>
  const Phrase& Next(const std::array<Phrase, count>& texts) {
    return texts[static_cast<std::size_t>(spoken_++) % count];
  }

  Realm& realm_;
  std::map<std::int64_t, List<Line<PbChat>>> clans_;
  int spoken_ = 0;  // lines of companions
};

// Both keep it; who did not write it gets it unasked.
PbChatFriend Whisper(Realm& realm, Player& writer, Player& reader, const Phrase& text) {
  Line<PbChatFriend> line{text, {}};
  line.chat.userId = writer.user.id;
  line.chat.avatar = writer.user.avatar;
  line.chat.name = writer.user.name;
  line.chat.time = Realm::Now();
  line.chat.level = writer.user.level;
  // Both sides store the same line, each under the other's id. Name, avatar and level stay as they
  // were at the time of writing.
  Keep(writer.Its<Talks>().with[reader.user.id], line);
  Keep(reader.Its<Talks>().with[writer.user.id], line);
  // A set, so several lines from one writer make one entry. It goes when the reader opens that
  // conversation.
  reader.Its<Talks>().unread.insert(writer.user.id);
  realm.Tell(reader, IAction::CHAT_FRIEND, line.For(reader));
  return line.For(writer);
}

}  // namespace

void AddChat(Realm& realm) {
  const auto chat = std::make_shared<PublicChat>(realm);
  chat->BreakSilence();
  for (const int channel : {IAction::CHAT_SERVER, IAction::CHAT_MAP, IAction::CHAT_CLAN_SEND_MESS})
    realm.On(channel, [chat, channel](Player& player, const CommonVector& asked, Reply& reply) {
      if (channel == IAction::CHAT_CLAN_SEND_MESS && ClanOf(player) <= 0) throw Senseless();
      reply.Add(chat->Say(player, channel, CheckedLine(asked.aString[0])));
      chat->AnswerLater(player, channel);
    });
  realm.On(IAction::CHAT_CLAN_HISTORY, [chat](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(chat->HistoryFor(player));
  });

  realm.On(IAction::CHAT_FRIEND, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    Player& reader = Person(realm, asked.aLong[0]);
    // A talk with oneself would store each line twice in one list.
    if (&reader == &player) throw Senseless();
    reply.Add(Whisper(realm, player, reader, CheckedLine(asked.aString[0])));
    if (IsCompanion(reader))
      realm.In(kSecondsToThink,
               [&realm, &player, &reader] { Whisper(realm, reader, player, kReplies[0]); });
  });
  realm.On(IAction::CHAT_FRIEND_LIST_MESS,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             auto& talks = player.Its<Talks>();
             // Opening the conversation counts as reading it. An id without one gives an empty
             // list.
             talks.unread.erase(asked.aLong[0]);
             PbListChatFriend list;
             for (const auto& line : talks.with[asked.aLong[0]])
               list.chats.push_back(line.For(player));
             reply.Add(list);
           });
  realm.On(IAction::CHAT_FRIEND_NOTIFY, [](Player& player, const CommonVector&, Reply& reply) {
    const auto& unread = player.Its<Talks>().unread;
    reply.Add(CommonVector({unread.begin(), unread.end()}));
  });

  realm.On(IAction::CHAT_SETTING, [](Player& player, const CommonVector& asked, Reply& reply) {
    for (const int i : {0, 1})
      player.settings[6 + i] = std::clamp<std::int64_t>(asked.aLong[i], 0, 100);
    reply.Add(CommonVector());
  });

  // Two friends have written to the veteran, and the clan has talked.
  Player& veteran = realm.players.at("veteran");
  Player &sokha = realm.players.at("companion"), &friendFar = realm.players.at("companion8");
  // These go straight to Whisper and Say, so no companion answers them. The veteran starts with
  // two unread conversations.
  Whisper(realm, veteran, sokha, {"Chào Sokha!", "សួស្តី Sokha!"});
  Whisper(realm, sokha, veteran, {"Tối nay đi săn nhé?", "ទៅប្រមាញ់យប់នេះទេ?"});
  Whisper(realm, friendFar, veteran, {"Bang của bạn mạnh quá!", "ក្រុមអ្នកខ្លាំងណាស់!"});
  for (const Phrase& remark : kRemarks) chat->Say(sokha, IAction::CHAT_CLAN_SEND_MESS, remark);
}
