#pragma once
#include <map>
#include <set>
#include <source_location>
#include <typeindex>

#include "engine/Json.h"
#include "engine/Time.h"
#include "model/EnumType.h"
#include "model/Point.h"
#include "proto/UserMessages.h"

class Player;
class Realm;

constexpr std::int64_t kHour = 60 * 60, kDay = 24 * kHour;  // seconds

// The number of the day in the calendar of this machine: today's, or that of a Unix second.
std::int64_t Today();
std::int64_t DayOf(std::int64_t moment);
// A number for something that comes again each day, and is something else then.
inline std::int64_t Todays(std::int64_t id) { return Today() * 1'000'000 + id; }
// Seconds until the next day; of several days that always begin anew together, until those.
std::int64_t LeftOfDays(int days = 1);

// What the game tells, in each language.
struct Phrase {
  std::string vietnamese, khmer;
  std::string In(std::string_view language) const;  // "KM", or else Vietnamese
  std::string For(const Player& player) const;
};
// Of a table's row, such as its name.
Phrase PhraseOf(const Json& texts);
inline Phrase AsWritten(const std::string& text) { return {text, text}; }  // by a player

// Why the server does not do what it was asked for. The player reads it as a toast, the log tells
// which line it comes from.
struct Refusal : std::runtime_error {
  Refusal(const std::string& vietnamese, const std::string& khmer,
          std::source_location place = std::source_location::current())
      : runtime_error(vietnamese), reason{vietnamese, khmer}, where(place) {}
  Phrase reason;
  std::source_location where;
};
// Of an id or a count that makes no sense.
Refusal Senseless(std::source_location where = std::source_location::current());

// Somebody with an account: what the game server keeps of them. What only one feature needs lies in
// a record of its own, see Its.
class Player {
 public:
  // A newcomer.
  Player(Realm& realm, const std::string& username, const std::string& password, int id);
  Player(const Player&) = delete;

  // Adds a reward so many times. It comes in the preview form and is answered in the received form.
  List<std::int64_t> Receive(const List<std::int64_t>& reward, std::int64_t times = 1);
  // Takes a price so many times, and answers it like a reward. Where it does not reach, nothing is
  // taken, and a Refusal tells what is missing.
  List<std::int64_t> Pay(const List<std::int64_t>& price, std::int64_t times = 1);
  // Whether all of that, in the preview form, is there: a price, but also a hero or a weapon.
  bool Has(const List<std::int64_t>& things) const;

  PbItemEquipment& Piece(std::int64_t id);  // of equipment; refuses what is not held
  List<PbItemEquipment> Worn(int hero) const;
  List<PbItemEquipment> Worn() const { return Worn(user.avatar[2]); }  // by the hero in use
  std::int64_t Privilege(std::string_view column) const;  // of his VIP level, in db_vip
  // Works out stats and power anew, and tells the client. To be called by whatever changes the
  // hero, the pet, a weapon or something worn.
  void UpdatePoint();

  // A feature's own record, made at first use.
  template <class Record>
  Record& Its() {
    auto& record = records_[typeid(Record)];
    if (!record) record = std::make_shared<Record>();
    return *static_cast<Record*>(record.get());
  }
  // One that begins anew each day.
  template <class Record>
  Record& OfToday() {
    auto& [day, record] = Its<std::pair<std::int64_t, Record>>();
    const auto today = Today();
    if (std::exchange(day, today) != today) record = {};
    return record;
  }

  const std::int64_t since = WallClock::Seconds();  // when the account was made
  std::string password;
  std::string session;      // of the account
  std::string gameSession;  // of the game
  std::string language;
  PbUser user;  // without a name until the character is created
  PbUserData data;
  std::map<AvatarType, List<std::int32_t>> avatars;  // owned
  std::int64_t goldGained = 0;                       // all in all
  Point trained;                // stats that stay whatever is worn: training, skills of the clan
  List<std::int64_t> fromClan;  // what its level gives to all: stats, each with its value
  RoomType room = RoomType::HOME;
  // As GAME_CONFIG has them: auto mode and how many there are, threshold and potion for health and
  // for mana, opacity and size of the chat.
  List<std::int64_t> settings{0, 3, 50, 0, 50, 0, 75, 60};
  std::map<NotifyOfType, std::set<std::int64_t>> dots;  // see Realm::SetDot
  bool isHere = false;                                  // since all that follows a login was told
  List<std::int64_t> newDots;                           // not told yet

 private:
  struct Entry;
  static List<Entry> EntriesOf(const List<std::int64_t>& reward);
  std::optional<Entry> Missing(const List<std::int64_t>& price, std::int64_t times) const;
  std::int64_t NumberOf(const Entry& thing) const;

  List<std::int64_t> Book(const List<std::int64_t>& reward, std::int64_t times);
  List<std::int64_t> Book(const Entry& thing);
  void AddExperience(std::int64_t number);
  std::int64_t AddPiece(const Entry& thing);
  void AddPet(int type, int id);
  List<std::int64_t> AddAgain(const PbPet& pet);
  List<std::int64_t> AddOnce(const Entry& thing);

  Realm& realm_;
  std::int32_t lastPiece_ = 0;  // of equipment
  std::map<std::type_index, std::shared_ptr<void>> records_;
};
