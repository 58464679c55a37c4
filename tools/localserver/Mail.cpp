/*
 * Keeps a mailbox for each player and answers the requests to list, collect, delete and write
 * letters. Each letter goes through Deliver, which gives it an id and a time, puts it in front and
 * sets the dot for new mail. Its texts stay Phrases until For makes the reader's version. Whether
 * a gift is still to be taken follows from the bonus and the receive mark together, and both
 * collecting and deleting depend on that. AddMail needs the players "veteran" and "companion" to
 * exist.
 */
#include "localserver/Mail.h"

#include <algorithm>

#include "localserver/Company.h"
#include "localserver/Items.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"

namespace {

// Ids in a mailbox start at 1, so -1 can stand for all of them.
constexpr int kAllMails = -1, kMakers = -1;

struct Letter {
  Phrase sender, title, text;
  // Its names and texts are filled in by For, on a copy.
  PbMail mail;  // all else

  // The bonus stays in the letter after it was taken; receive is what tells the two cases apart.
  bool HoldsGift() const { return !mail.bonus.empty() && mail.receive == 0; }
  PbMail For(const Player& player) const {
    PbMail told = mail;
    told.senderName = sender.For(player);
    told.title = title.For(player);
    told.message = text.For(player);
    return told;
  }
};

struct Mailbox {
  List<Letter> letters;  // the latest first
  // Counts on even when letters are deleted, so an id is not used twice in a mailbox.
  int lastId = 0;
};

// The gift is one flat list, such as kind and amount, kind and amount.
Letter FromGame(const Phrase& title, const Phrase& text, const List<std::int64_t>& gift = {}) {
  Letter letter{{"Hệ thống", "ប្រព័ន្ធ"}, title, text, {}};
  letter.mail.bonus = {gift.begin(), gift.end()};
  return letter;
}

// Takes the letter by value, since each mailbox gives its copy an id of its own.
void Deliver(Realm& realm, Player& player, Letter letter, int daysAgo = 0) {
  auto& box = player.Its<Mailbox>();
  letter.mail.id = ++box.lastId;
  // Milliseconds, from a clock in seconds. daysAgo changes the time that is shown but not the
  // place in the list.
  letter.mail.time = (Realm::Now() - daysAgo * kDay) * 1000;
  // Callers that date letters back must deliver the oldest first to keep the order.
  box.letters.insert(box.letters.begin(), std::move(letter));
  realm.SetDot(player, NotifyOfType::ID_NOTIFY_MAIL, {box.lastId});
}

// The sender's id goes along with the name, unlike in letters from the game.
Letter FromPlayer(const Player& sender, const Phrase& text) {
  const std::string& name = sender.user.name;
  Letter letter{AsWritten(name), {"Thư của " + name, "សំបុត្រពី " + name}, text, {}};
  letter.mail.senderId = sender.user.id;
  return letter;
}

struct GiftOfTheDay {
  bool hasCome = false;
};
void BringGiftOfTheDay(Realm& realm, Player& player) {
  // Reads the mark and sets it in one step, so a second call on the same day ends here.
  if (std::exchange(player.OfToday<GiftOfTheDay>().hasCome, true)) return;
  Deliver(realm, player,
          FromGame({"Quà mỗi ngày", "អំណោយប្រចាំថ្ងៃ"}, {"Chúc bạn một ngày vui!", "សូមឱ្យមានថ្ងៃរីករាយ!"},
                   {BonusModel::BONUS_GOLD, 1000, BonusModel::BONUS_GEM, 10}));
}

// Some of every kind.
void Fill(Realm& realm, Player& player) {
  Letter taken = FromGame({"Quà chào mừng", "អំណោយស្វាគមន៍"}, {"Chúc bạn chơi vui!", "សូមលេងឱ្យសប្បាយ!"},
                          {BonusModel::BONUS_GOLD, 5000});
  // The gift counts as taken: it is still shown, but can't be collected, and the letter may be
  // deleted.
  taken.mail.receive = 1;
  Deliver(realm, player, std::move(taken), 9);
  Letter read = FromGame({"Bảo trì đã xong", "ការថែទាំបានចប់"},
                         {"Máy chủ đã hoạt động trở lại.", "ម៉ាស៊ីនមេដំណើរការឡើងវិញហើយ។"});
  read.mail.receive = 1;
  Deliver(realm, player, std::move(read), 7);
  Letter news = FromGame({"Tin tức", "ព័ត៌មាន"}, {"Nông trại đã có đèn lồng. Hẹn gặp bạn ở làng!",
                                                "កសិដ្ឋានមានគោមហើយ។ ជួបគ្នានៅភូមិ!"});
  news.sender = {"Ban tổ chức", "អ្នករៀបចំ"};
  // Set by hand, as FromGame leaves the sender's id alone.
  news.mail.senderId = kMakers;
  Deliver(realm, player, std::move(news), 5);
  Deliver(realm, player,
          FromGame({"Trang bị mới", "គ្រឿងសឹកថ្មី"}, {"Một món đồ dành cho bạn.", "របស់មួយសម្រាប់អ្នក។"},
                   {BonusModel::BONUS_ITEM_EQUIPMENT, 3, -1, 0, BonusModel::BONUS_ITEM,
                    Items::kHealthPotion, 5}),
          3);
  Deliver(realm, player,
          FromPlayer(realm.players.at("companion"),
                     {"Tối nay bang mình đi săn nhé?", "យប់នេះក្រុមយើងទៅប្រមាញ់ទេ?"}),
          1);
}

// Private letters and those to a clan both pass here, so they share the same limits of length.
Phrase Checked(const std::string& text) {
  CheckText(text, TextKind::TEXT, 1, Rules::kLongestLetter);
  return AsWritten(text);
}

void AnswerLater(Realm& realm, Player& writer, const Player& reader) {
  // Real players answer for themselves.
  if (!IsCompanion(reader)) return;
  // Both players are held by reference until the answer is due, so they must stay where they are
  // in the realm.
  realm.In(kSecondsToThink, [&realm, &writer, &reader] {
    Deliver(realm, writer, FromPlayer(reader, {"Cảm ơn thư của bạn!", "អរគុណសម្រាប់សំបុត្រ!"}));
  });
}

void WriteToClan(Realm& realm, const Player& writer, const std::string& text) {
  const auto& clan = writer.user.clanInfo;
  // The clan info holds the clan's id and then the rank; ranks rise with their number, so anything
  // below the co-leader is refused.
  if (!clan || clan->aLong[1] < static_cast<int>(ClanRole::CO_LEADER))
    throw Refusal("Chỉ bang chủ và phó bang chủ được gửi", "មានតែប្រធាន និងអនុប្រធានទេដែលអាចផ្ញើបាន");
  // Checked once and before the loop, so that a bad text reaches nobody.
  const Letter letter = FromPlayer(writer, Checked(text));
  // The writer gets no copy.
  for (auto& [account, player] : realm.players)
    if (&player != &writer && ClanOf(player) == clan->aLong[0]) Deliver(realm, player, letter);
}

}  // namespace

void SendLetter(Realm& realm, Player& player, const Phrase& title, const Phrase& text,
                const List<std::int64_t>& gift) {
  Deliver(realm, player, FromGame(title, text, gift));
}

void AddMail(Realm& realm) {
  Fill(realm, realm.players.at("veteran"));
  realm.EachDay(
      [&realm](Player& player, const CommonVector&) { BringGiftOfTheDay(realm, player); });

  realm.On(IAction::MAIL_REQUEST_LIST, [&realm](Player& player, const CommonVector&, Reply& reply) {
    // Asking for the list counts as having seen the new mail, so the dot goes.
    realm.SetDot(player, NotifyOfType::ID_NOTIFY_MAIL, {});
    PbListMail list;
    for (const Letter& letter : player.Its<Mailbox>().letters)
      list.aMail.push_back(letter.For(player));
    reply.Add(list);
  });
  realm.On(
      IAction::MAIL_COLLECT_BONUS, [](Player& player, const CommonVector& asked, Reply& reply) {
        const auto id = asked.aLong[0];
        ListCommonVector received;
        for (Letter& letter : player.Its<Mailbox>().letters) {
          // A letter asked for by its id is handled even without a gift, which marks it as read.
          // Asking for all touches just those that still hold one.
          if (letter.mail.id != id && (id != kAllMails || !letter.HoldsGift())) continue;
          if (letter.HoldsGift())
            received.aVector.push_back(
                CommonVector(player.Receive({letter.mail.bonus.begin(), letter.mail.bonus.end()})));
          // A second request for the same letter then finds no gift.
          letter.mail.receive = 1;
        }
        reply.Add(received);
        // Also the case when no letter has this id or none holds a gift.
        if (received.aVector.empty()) reply.SetPending();  // it was only read
      });
  realm.On(IAction::MAIL_DELETE, [](Player& player, const CommonVector& asked, Reply& reply) {
    const auto id = asked.aLong[0];
    // A letter with a gift stays even if it was named by its id, so nothing is lost unseen.
    std::erase_if(player.Its<Mailbox>().letters, [id](const Letter& letter) {
      return (id == kAllMails || letter.mail.id == id) && !letter.HoldsGift();
    });
    reply.Add(CommonVector());
  });

  realm.On(IAction::FRIEND_SEND_MAIL,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             Player& reader = Person(realm, asked.aLong[0]);
             // Compares addresses: a player can't write to himself.
             if (&reader == &player) throw Senseless();
             Deliver(realm, reader, FromPlayer(player, Checked(asked.aString[0])));
             AnswerLater(realm, player, reader);
             reply.Add(CommonVector());
             // A second message in the same reply, in the writer's language.
             reply.Add(IAction::MSG_TOAST,
                       CommonVector({0}, {Phrase{"Đã gửi thư", "បានផ្ញើសំបុត្រហើយ"}.For(player)}));
           });
  realm.On(IAction::CLAN_MAIL_TO_MEMBER,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             WriteToClan(realm, player, asked.aString[0]);
             reply.Add(CommonVector());
           });
}
