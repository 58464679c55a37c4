#include "localserver/Mail.h"

#include <algorithm>

#include "localserver/Company.h"
#include "model/BonusModel.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"

namespace {

constexpr int kAllMails = -1, kLongest = 256;

// What a mail says.
struct Words {
  std::string sender, title, text;
};

struct Letter {
  Words vietnamese, khmer;
  PbMail mail;  // all else

  bool HoldsGift() const { return !mail.bonus.empty() && mail.receive == 0; }
  PbMail For(const Player& player) const {
    const Words& words = player.SpeaksKhmer() ? khmer : vietnamese;
    PbMail told = mail;
    told.senderName = words.sender;
    told.title = words.title;
    told.message = words.text;
    return told;
  }
};

struct Mailbox {
  List<Letter> letters;  // the latest first
  int lastId = 0;
};

// A sender of 0 is the game, one below it its makers.
Letter Written(Words vietnamese, Words khmer, int sender, List<std::int32_t> gift = {}) {
  Letter letter{std::move(vietnamese), std::move(khmer), {}};
  letter.mail.senderId = sender;
  letter.mail.bonus = std::move(gift);
  return letter;
}

void Deliver(Realm& realm, Player& player, Letter letter, int daysAgo = 0) {
  auto& box = player.Its<Mailbox>();
  letter.mail.id = ++box.lastId;
  letter.mail.time = (Realm::Now() - daysAgo * kDay) * 1000;
  box.letters.insert(box.letters.begin(), std::move(letter));
  realm.SetDot(player, NotifyOfType::ID_NOTIFY_MAIL, true);
}

Letter FromPlayer(const Player& sender, const std::string& text) {
  const std::string& name = sender.user.name;
  return Written({name, "Thư của " + name, text}, {name, "សំបុត្រពី " + name, text}, sender.user.id);
}

struct GiftOfTheDay {
  bool hasCome = false;
};
void BringGiftOfTheDay(Realm& realm, Player& player) {
  if (std::exchange(player.OfToday<GiftOfTheDay>().hasCome, true)) return;
  Deliver(realm, player,
          Written({"Hệ thống", "Quà mỗi ngày", "Cảm ơn bạn đã trở lại!"},
                  {"ប្រព័ន្ធ", "អំណោយប្រចាំថ្ងៃ", "អរគុណដែលបានត្រឡប់មកវិញ!"}, 0,
                  {BonusModel::BONUS_GOLD, 1000, BonusModel::BONUS_GEM, 10}));
}

// Some of every kind.
void Fill(Realm& realm, Player& player) {
  Letter taken =
      Written({"Hệ thống", "Quà chào mừng", "Chúc bạn chơi vui!"},
              {"ប្រព័ន្ធ", "អំណោយស្វាគមន៍", "សូមលេងឲ្យសប្បាយ!"}, 0, {BonusModel::BONUS_GOLD, 5000});
  taken.mail.receive = 1;
  Deliver(realm, player, std::move(taken), 9);
  Letter read = Written({"Hệ thống", "Bảo trì đã xong", "Máy chủ đã hoạt động trở lại."},
                        {"ប្រព័ន្ធ", "ការថែទាំបានចប់", "ម៉ាស៊ីនមេដំណើរការឡើងវិញហើយ។"}, 0);
  read.mail.receive = 1;
  Deliver(realm, player, std::move(read), 7);
  Deliver(realm, player,
          Written({"Ban tổ chức", "Tin tức", "Lễ hội đèn lồng sắp bắt đầu. Hẹn gặp bạn ở làng!"},
                  {"អ្នករៀបចំ", "ព័ត៌មាន", "ពិធីបុណ្យគោមជិតចាប់ផ្តើមហើយ។ ជួបគ្នានៅភូមិ!"}, -1),
          5);
  Deliver(realm, player,
          Written({"Hệ thống", "Trang bị mới", "Một món đồ dành cho bạn."},
                  {"ប្រព័ន្ធ", "ឧបករណ៍ថ្មី", "របស់មួយសម្រាប់អ្នក។"}, 0,
                  {BonusModel::BONUS_ITEM_EQUIPMENT, 3, -1, 0, BonusModel::BONUS_ITEM, 12, 5}),
          3);
  Deliver(realm, player,
          FromPlayer(realm.players.at("companion"), "Tối nay bang mình đi săn nhé? · ទៅប្រមាញ់ទេ?"),
          1);
}

const std::string& Checked(const std::string& text) {
  CheckText(text, TextKind::TEXT, 1, kLongest);
  return text;
}

void AnswerLater(Realm& realm, Player& writer, const Player& reader) {
  if (!IsCompanion(reader)) return;
  realm.In(kSecondsToThink, [&realm, &writer, &reader] {
    Deliver(realm, writer, FromPlayer(reader, "Cảm ơn thư của bạn! · អរគុណសម្រាប់សំបុត្រ!"));
  });
}

void WriteToClan(Realm& realm, const Player& writer, const std::string& text) {
  const auto& clan = writer.user.clanInfo;
  if (!clan || clan->aLong[1] < static_cast<int>(ClanRole::CO_LEADER))
    throw Refusal("Chỉ bang chủ và phó bang chủ được gửi.", "មានតែមេក្លិប និងអនុមេក្លិបទេដែលអាចផ្ញើបាន។");
  const Letter letter = FromPlayer(writer, Checked(text));
  for (auto& [account, player] : realm.players)
    if (&player != &writer && ClanOf(player) == clan->aLong[0]) Deliver(realm, player, letter);
}

}  // namespace

void SendLetter(Realm& realm, Player& player, const LetterText& vietnamese, const LetterText& khmer,
                const List<std::int64_t>& gift) {
  Deliver(realm, player,
          Written({"Hệ thống", vietnamese.title, vietnamese.text},
                  {"ប្រព័ន្ធ", khmer.title, khmer.text}, 0, {gift.begin(), gift.end()}));
}

void AddMail(Realm& realm) {
  Fill(realm, realm.players.at("veteran"));
  realm.EachDay(
      [&realm](Player& player, const CommonVector&) { BringGiftOfTheDay(realm, player); });

  realm.On(IAction::MAIL_REQUEST_LIST, [&realm](Player& player, const CommonVector&, Reply& reply) {
    realm.SetDot(player, NotifyOfType::ID_NOTIFY_MAIL, false);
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
          if (letter.mail.id != id && (id != kAllMails || !letter.HoldsGift())) continue;
          if (letter.HoldsGift())
            received.aVector.push_back(
                CommonVector(player.Receive({letter.mail.bonus.begin(), letter.mail.bonus.end()})));
          letter.mail.receive = 1;
        }
        reply.Add(received);
        if (received.aVector.empty()) reply.SetPending();  // it was only read
      });
  realm.On(IAction::MAIL_DELETE, [](Player& player, const CommonVector& asked, Reply& reply) {
    const auto id = asked.aLong[0];
    std::erase_if(player.Its<Mailbox>().letters, [id](const Letter& letter) {
      return (id == kAllMails || letter.mail.id == id) && !letter.HoldsGift();
    });
    reply.Add(CommonVector());
  });

  realm.On(IAction::FRIEND_SEND_MAIL,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             Player& reader = Person(realm, asked.aLong[0]);
             if (&reader == &player) throw Senseless();
             Deliver(realm, reader, FromPlayer(player, Checked(asked.aString[0])));
             AnswerLater(realm, player, reader);
             reply.Add(CommonVector());
             reply.Add(IAction::MSG_TOAST,
                       CommonVector({0}, {player.SpeaksKhmer() ? "បានផ្ញើសំបុត្រហើយ" : "Đã gửi thư"}));
           });
  realm.On(IAction::CLAN_MAIL_TO_MEMBER,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             WriteToClan(realm, player, asked.aString[0]);
             reply.Add(CommonVector());
           });
}
