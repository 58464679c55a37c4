/*
 * Checks the message classes against a table of their fields that is kept as text. Messages parses
 * the table, SampleOf picks a value for each kind, and the test builds from both the bytes and the
 * JSON that a message must have, reads the bytes and compares. Nothing expected is taken from the
 * classes except the look of an empty nested message. Bytes and JSON are strung together in the
 * order of the table, so its fields must stand in the order in which the serializer and WriteJson
 * write them.
 */
#include <gtest/gtest.h>

#include <map>
#include <sstream>

#include "engine/Json.h"
#include "proto/PbMethodSerializer.h"

namespace {

// Every message as the server has it: number, name and kind of each field; "*": a list.
constexpr std::string_view kMessages = R"(
ClanMember: 1 id int32, 2 name string, 3 trophy int32, 4 warPoint int32, 5 level int32, 6
    receiveTroop int32, 7 sendTroop int32, 8 isNew bool, 9 position int32, 10 vip int32, 11
    rankTrophy int32, 12 avatar int32*, 13 curDonated int32, 14 online bool, 23 clanDonated int32,
    24 kungfuClan string, 25 lastAction int64
CommonVector: 1 aLong int64*, 2 aString string*
ListAction: 1 aAction PbAction*
ListCommonVector: 1 aVector CommonVector*
PbAction: 1 actionId int32, 2 data bytes
PbArena: 1 timeRemain int64, 2 myRank int32, 3 myPoint int32, 4 opponents PbUser*, 5 feeTicket
    int32, 6 curBuyTicket int32, 7 maxBuyTicket int32, 8 hasDefense bool, 9 defenseTeam int32*
PbArenaHeroInfo: 1 avatar int32, 2 weapons PbArenaWeapon*
PbArenaPetInfo: 1 avatar int32, 2 star int32
PbArenaTeamInfo: 1 team int32, 2 heroes PbArenaHeroInfo*, 3 pets PbArenaPetInfo*
PbArenaWeapon: 1 id int32, 2 slot int32, 3 level int32
PbBannerEvent: 1 pathBanner string, 2 text string, 3 bonusImage string, 4 boxStatus int32, 5
    bonusBox int32*, 6 desc string, 7 pathTitle string, 8 info ListCommonVector
PbBattleArena: 1 mapInfo int32*, 2 myInfo PbBattleArenaUserInfo, 3 oppInfo PbBattleArenaUserInfo,
    4 myTeam PbBattleListArenaHero, 5 oppTeam PbBattleListArenaHero, 6 time int32
PbBattleArenaHero: 1 id int32, 2 avatar int32, 3 heroType int32, 4 slot int32, 5 level int32, 6
    point int64*, 7 pos float*, 8 direction float*, 9 info CommonVector, 10 weapons
    PbBattleArenaWeapon*
PbBattleArenaUserInfo: 1 avatar int32*, 2 level int32, 3 vip int32, 4 name string, 5 rankPoint
    int32
PbBattleArenaWeapon: 1 id int32, 2 slot int32, 3 level int32, 4 shots int32*
PbBattleListArenaHero: 1 team PbBattleArenaHero*
PbBullet: 1 id int32, 2 pos PbPos, 3 info int32*
PbCellEvent: 1 id int32, 2 image string, 3 bonus int32*, 4 nameCell string, 5 textCell string, 6
    textDesc string, 7 numBuy int32, 8 limit int32, 9 price int64*, 10 buttonStatus int32, 11
    bonusDay int32*, 12 timeRemain int64, 13 timeExpire int64
PbCellEvent7Day: 1 id int32, 2 name string, 3 desc string, 4 curValue int32, 5 maxValue int32, 6
    bonus int64*, 7 buttonStatus int32, 8 buttonGoto int32, 9 oldPrice int64*, 10 newPrice int64*,
    11 xu int32
PbCellPanelEventMonth: 1 level int32, 2 exp int32, 3 status int32, 4 statusVip int32, 5 bonus
    int64*, 6 bonusVip int64*
PbCellPanelEventTabCell: 1 id int32, 2 cellName string, 3 bonus int64*, 4 per string, 5
    buttonStatus int32
PbCharacterInfo: 1 id int32, 2 name string, 3 team int32, 4 avatar int32*, 5 aItem int32*, 6 point
    int64*
PbCharInfo: 1 name string, 2 level int32, 3 alive bool, 4 lastInputSeq int64, 5 point int64*, 6
    info int32*
PbChat: 1 reqTime int64, 2 message string, 3 type int32, 4 user PbUser, 5 info CommonVector, 6
    point int64*
PbChatFriend: 1 userId int32, 2 message string, 3 avatar int32*, 4 name string, 5 time int64, 6
    level int32
PbClan: 1 id int32, 2 name string, 3 server int32, 4 masterId int32, 5 masterName string, 6
    numberMember int32, 7 maxMember int32, 8 joinRule int32, 9 member ClanMember*, 10 intro
    string, 11 activityLog string*, 12 level int32, 13 exp int64, 14 maxExp int64, 15 avatar
    int32, 16 rank int32, 17 power int64, 18 joinTrophy int32, 19 star int32, 20 pointRank int64
PbEndGame: 1 popupId int32, 2 battleKey string, 3 isWin bool, 4 message string, 5 bonus int64*, 6
    time int32, 7 perDame int32, 8 star int32, 9 info CommonVector
PbEvent7Day: 1 days PbPanelEvent7Day*, 2 timeRemain int64, 3 curValue int32, 4 maxValue int32, 5
    posReward PbPosReward*
PbEventBuyMonth: 1 eventName string, 2 imageBanner string, 3 textBanner string, 4 level int32, 5
    curPoint int32, 6 maxPoint int32, 7 buttonAddGoto int32, 8 keyHelp string, 9 timeCD int64, 10
    statusBuy int32, 11 price int64*, 12 normalName string, 13 vipName string, 14 cells
    PbCellPanelEventMonth*
PbEventTimer: 1 id int32, 2 status int32, 3 timeRemain int64, 4 bonus int64*, 5 price int64*, 6
    oldPrice int64*, 7 name string, 8 desc string, 9 sale string, 10 bgrPath string, 11 info
    CommonVector
PbHero: 1 heroId int32, 2 skins int32*, 3 itemEquipId int32*
PbHistory: 1 isAttack bool, 2 targetId int32, 3 status int32, 4 timeAttack int32, 5 point1 int32,
    6 point2 int32, 7 time int64, 8 user PbUser, 9 myPoint int32
PbInitRoom: 1 mapId string, 2 battleId int64, 3 aPlayer PbUnitAdd*, 4 aMonster PbUnitAdd*, 5 aPet
    PbUnitAdd*
PbItem: 1 id int32, 2 type int32, 3 number int32, 4 data string
PbItemEquipment: 1 id int64, 2 itemKey int32, 3 level int32, 4 lock bool, 5 point int32*, 6 expire
    int64, 7 lockDestroy bool, 8 bless int32
PbItemFarm: 1 type int32, 2 id int32, 3 number int32
PbItemPoint: 1 itemKey int32, 2 number int64
PbItemShop: 1 id int32, 2 tab int32, 3 name string, 4 desc string, 5 item int64*, 6 price int64*,
    7 image string, 8 status int32, 9 descStatus string, 10 timeRemain int64
PbLand: 1 landId int32, 2 treeId int32, 3 timePlant int64, 4 timeHarvest int64, 5 hasWater int32,
    6 fertilize int32, 7 ferTime int32, 8 bonus int64*
PbListBullet: 1 bullets PbBullet*
PbListChat: 1 aChat PbChat*
PbListChatFriend: 1 chats PbChatFriend*
PbListClan: 1 clan PbClan*, 2 myClan PbClan
PbListHero: 1 aHero PbHero*
PbListHistory: 1 history PbHistory*
PbListIAP: 1 iap PpIAP*
PbListItem: 1 item PbItem*
PbListItemEquipment: 1 itemEquip PbItemEquipment*
PbListItemFarm: 1 itemFarms PbItemFarm*
PbListItemPoint: 1 itemPoints PbItemPoint*
PbListLand: 1 aLand PbLand*, 2 aBonus int64*, 3 treeStatus int64*, 4 deco int32*, 5 bonusTime
    int32, 6 bonusItem int32, 7 bonusExp int32
PbListLotteryHistory: 1 aLottery PbLotteryHistory*
PbListMail: 1 aMail PbMail*
PbListMiniLotte: 1 allBonus int64*, 2 luckyNum int32*, 3 aLotte PbMiniLotte*
PbListPet: 1 pets PbPet*
PbListStat: 1 aStat PbStat*
PbListTab: 1 tabs PbTab*
PbListUnitState: 1 aUnitState PbUnitState*
PbListUser: 1 aUser PbUser*, 2 myInfo PbUser
PbListUserWeapon: 1 weapons PbUserWeapon*
PbLoginGame: 1 session string, 2 user PbUser, 3 season int32
PbLotteryHistory: 1 eventId int32, 2 type int32, 3 luckyNum int32, 4 number int32*, 5 time int64,
    6 bonus int64*, 7 status int32, 8 listBonus int64*, 9 listResult int32*
PbMail: 1 id int32, 2 title string, 3 message string, 4 bonus int32*, 5 receive int32, 6 time
    int64, 7 senderId int32, 8 senderName string
PbMiniLotte: 1 numChoose int32*, 2 prizeIndex int32, 3 bonus int32*
PbPanelEvent7Day: 1 tab1 PbTabEvent7Day, 2 tab2 PbTabEvent7Day, 3 tab3 PbTabEvent7Day, 4 tab4
    PbTabEvent7Day, 5 isLock bool
PbPanelEventTabCell: 1 eventName string, 2 imageBanner string, 3 textBanner string, 9 timeCD
    int64, 14 cells PbCellPanelEventTabCell*
PbPet: 1 id int32, 2 type int32, 3 star int32, 4 hp int32, 5 maxHp int32, 6 power int64, 7
    bonusStar int32*
PbPiece: 1 type int32, 2 id int32, 3 number int32
PbPos: 1 x float, 2 y float
PbPosReward: 1 id int32, 2 name string, 3 point int32, 4 bonus int64*, 5 status int32
PbRegister: 1 username string, 2 password string, 3 phone string, 4 salt string, 5 checksum
    string, 6 udid string, 7 os string, 8 device string, 9 version string, 10 operatorName string,
    11 cp string
PbRoomInfo: 1 roomType int32, 2 service int32, 3 cmm CommonVector, 4 lstCm ListCommonVector
PbShop: 1 tabSet PbItemShop*, 2 tabDeal PbItemShop*, 3 tabMisc PbItemShop*
PbStat: 1 id int32, 2 status int32, 3 level int32, 4 condition int32*, 5 maxLevel int32, 6
    pointPer int64, 7 formula float*
PbState: 1 serverTime float, 2 unitPos PbUnitPos*, 3 unitAdd PbUnitAdd*, 4 aUnitUpdate
    PbUnitUpdate*
PbTab: 1 tabId int32, 2 eventTemplate int32, 3 image string, 4 name string, 5 notify bool
PbTabEvent7Day: 1 id int32, 2 name string, 3 cells PbCellEvent7Day*
PbTabWelfare: 1 tabId int32, 2 tabName string, 3 cells PbCellEvent*, 4 notify bool
PbUnitAdd: 1 type int32, 2 id int64, 3 isAdd bool, 4 teamId int32, 5 avatar int32*, 6 ownerId
    int32, 7 pos PbPos, 8 direction PbPos, 9 speed int32, 10 info int32*, 11 faction int32, 12
    characterInfo PbCharInfo, 13 botLeft PbPos, 14 topRight PbPos, 15 rangeAttack float
PbUnitPos: 1 id int32, 2 speed int32, 3 pos PbPos, 4 direction PbPos, 5 lastInputSeq int64
PbUnitState: 1 id int32, 2 status int32*, 3 point int64*
PbUnitUpdate: 1 type int32, 2 data bytes*
PbUser: 1 id int32, 2 username string, 3 name string, 4 gold int64, 5 gem int64, 6 exp int64, 7
    level int32, 8 avatar int32*, 9 vip int32*, 10 clanInfo CommonVector, 11 info CommonVector, 12
    petId int32*, 13 facebook string, 14 userInfo CommonVector, 15 weapons PbUserWeapon*, 16 rank
    int32, 17 desc string, 18 weaponEquip int32*, 19 point int64*, 20 timeLastAction int64, 21
    honor int32, 22 power int64, 23 itemEquip int32*, 24 channel int32*, 25 pointRank int64, 26
    arenaRank int32, 27 ruby int64, 28 pet int32*
PbUserData: 1 lvGachaWeapon int32, 2 lvGachaPet int32, 4 lvTraining int32, 5 maxlvTraining int32,
    6 numPointLevel int32, 7 stone int32, 8 stoneVip int32, 9 items PbListItem, 10 itemEquipments
    PbListItemEquipment, 11 aItemEquip PbItemEquipment*, 12 aItemPoint PbItemPoint*, 13 aItemFarm
    PbItemFarm*, 14 aItemPiece PbPiece*, 15 aPet PbPet*, 16 aHero PbHero*, 17 tutorial int32, 18
    dameSkins int32*, 19 dameSkinEquip int32, 20 bossGod int32*, 21 chatFrames int32*, 22
    chatFrameEquip int32, 23 trials int32*, 24 trialEquip int32
PbUserWeapon: 1 id int32, 2 level int32, 3 number int32, 4 isEquid int32, 5 timeCd float, 6 bless
    int32
PbWelfare: 1 eventId int32, 2 notify bool, 3 banner PbBannerEvent, 4 tabEvent PbTabWelfare*, 5
    keyHelp string, 6 countdown int64
PpIAP: 1 id int32, 2 productIdAndroid string, 3 productIdIos string, 4 name string, 5 price
    string, 6 bonus int64*, 7 addBonus int64*, 8 addTitle string, 9 vipExp int32, 10 priceQr
    string
RequestData: 1 session string, 2 actions PbAction*
ResponseData: 2 aAction PbAction*
)";

// One entry of the table: from "12 avatar int32*," come the number 12, the name avatar and the
// kind int32, without star and comma.
struct Field {
  int number;
  std::string name, kind;
  // Set by the star; the test sends such a field twice.
  bool isList;
};

// Splits the table at white space, so it doesn't matter where its lines are broken. A word that
// ends in a colon starts a message, and otherwise three words make a field. The map sorts by name,
// which has no bearing on the keys: those are asked of the serializer.
std::map<std::string, std::vector<Field>> Messages() {
  std::map<std::string, std::vector<Field>> messages;
  std::istringstream in{std::string(kMessages)};
  // Points into the map, whose values stay where they are when others are added. It is null until
  // the first heading, so the table must begin with one.
  std::vector<Field>* fields = nullptr;
  for (std::string word; in >> word;) {
    // Reading with >> yields no empty word, so there is a last character to look at.
    if (word.back() == ':') {
      word.pop_back();
      // Makes the entry if it is new; a second heading of the same name would go on with the first
      // one's fields.
      fields = &messages[word];
      continue;
    }
    // Throws if the word doesn't begin with a number, so a slip in the table ends the test instead
    // of shifting the fields behind it.
    Field field{std::stoi(word), "", "", false};
    in >> field.name >> field.kind;
    // The comma goes first, because in "int32*," it hides the star. The last field of a message
    // has no comma.
    if (field.kind.back() == ',') field.kind.pop_back();
    field.isList = field.kind.back() == '*';
    if (field.isList) field.kind.pop_back();
    fields->push_back(field);
  }
  return messages;
}

// Seven bits to a byte, the lowest first, with the high bit set on all but the last: 300 gives AC
// 02. Zero still takes one byte, and a value with all 64 bits set takes ten.
std::string Varint(std::uint64_t value) {
  std::string bytes;
  // The cast keeps the low eight bits; what lies above them comes in the later turns.
  for (; value > 127; value >>= 7) bytes += static_cast<char>(value | 128);
  return bytes + static_cast<char>(value);
}

// A value that only this kind keeps: how it is written, and how it reads as JSON.
struct Sample {
  // The low three bits of the tag: 0 for a varint, 2 for a length and that many bytes, 5 for four
  // bytes.
  int wire;
  // With wire type 2 the bytes begin with their length.
  std::string bytes, json;
};

// The scalar values differ from their defaults, since a single field that holds its default is not
// written and would be missing when the bytes are compared. A kind that is no scalar is taken for
// the name of a message.
Sample SampleOf(const std::string& kind) {
  // A negative int32 is widened to 64 bits on the wire, hence ten bytes.
  if (kind == "int32") return {0, Varint(~0ull), "-1"};
  // 2^40 doesn't fit into 32 bits: the low half alone would read as 0.
  if (kind == "int64") return {0, Varint(1ull << 40), "1099511627776"};
  if (kind == "bool") return {0, Varint(1), "true"};
  // 2.5 is 0x40200000, sent lowest byte first. The braces make a string of four characters, zeros
  // included, where a plain literal would end at the first zero.
  if (kind == "float") return {5, {0, 0, 32, 64}, "2.5"};
  // The \2 is the length; the letter after it is no octal digit and so starts the text.
  if (kind == "string" || kind == "bytes") return {2, "\2ab", "\"ab\""};
  const Type& type = *Type::Named(kind);
  // An empty nested message is nothing but its length, 0, and it is written all the same because
  // it is there. Its own fields are checked under its own name, so nothing descends here, and
  // messages may contain one another.
  return {2, Varint(0), WriteJson(type.make().get(), type)};
}

TEST(Messages, EachFieldHasItsNumberNameAndKind) {
  const auto messages = Messages();
  // One for each key from 0 to 88. A heading left out of the table would otherwise go unnoticed,
  // as the loop visits only what the table has.
  EXPECT_EQ(messages.size(), 89u);
  for (const auto& [name, fields] : messages) {
    SCOPED_TRACE(name);
    const Type* type = Type::Named(name);
    // This leaves the whole test, since the type is dereferenced next; a failed EXPECT below still
    // lets the other messages have their turn.
    ASSERT_TRUE(type);
    const int key = PbMethodSerializer::GetKeyImpl(*type);
    // A type that is no message has the key -1.
    ASSERT_GE(key, 0);
    // A message read from nothing holds only defaults, and so writes nothing.
    EXPECT_EQ(PbMethodSerializer::Serialize(*PbMethodSerializer::Deserialize(key, "")), "");

    std::string bytes;
    std::string json;
    for (const Field& field : fields) {
      const Sample sample = SampleOf(field.kind);
      // The shift binds before the or: number 23 with wire type 0 is 184, which Varint turns into
      // B8 01.
      const auto once = Varint(field.number << 3 | sample.wire) + sample.bytes;
      // Lists go unpacked, each element behind its own tag, because the serializer writes them so;
      // a packed run would read alike but come back as other bytes. Two elements show that the
      // second doesn't replace the first.
      bytes += field.isList ? once + once : once;
      // The first field opens the brace, the later ones bring a comma.
      json += (json.empty() ? "{\"" : ",\"") + field.name +
              "\":" + (field.isList ? "[" + sample.json + "," + sample.json + "]" : sample.json);
    }
    const auto message = PbMethodSerializer::Deserialize(key, bytes);
    // The whole text is compared, and WriteJson also writes what is unset, so a field that the
    // class has and the table lacks shows up too.
    EXPECT_EQ(WriteJson(&*message, *type), json + "}");
    EXPECT_EQ(PbMethodSerializer::Serialize(*message), bytes);
    // Unknown fields are kept and written back as well, so equal bytes alone don't show that each
    // number was recognised.
    EXPECT_FALSE(message->GetExtensionObject(false));
  }
}

}  // namespace
