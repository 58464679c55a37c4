/*
 * Pins down what each request puts on the wire. Sender stands in for the socket by overriding the
 * two ways out of Requests: SendProto turns a command into readable text, SendPacket keeps the raw
 * bytes of real-time input. A test calls a request and then compares sent or bytes, which hold
 * only the latest call. The last test takes the same path from Lua.
 */
#include <gtest/gtest.h>

#include "base/GameContext.h"
#include "config/TableRecords.h"
#include "engine/Lua.h"
#include "model/ItemFarmModel.h"
#include "model/UserDataModel.h"
#include "net/GameInput.h"
#include "net/Requests.h"
#include "net/XPacket.h"
#include "proto/PbMethodSerializer.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Hex.h"

namespace {

// Notes what would be sent.
class Sender : public Requests {
 public:
  void SendProto(int serviceId, std::optional<Bytes> payload) override {
    sent = Decimal(serviceId);
    // Leaves bytes as they were, which is how a test can tell a missing payload from an empty one.
    // In sent, numbers come before texts whatever the order of the arguments.
    if (!payload) return;
    const auto values = PbMethodSerializer::Deserialize<CommonVector>(*payload);
    for (const auto number : values.aLong) sent += " " + Decimal(number);
    for (const auto& text : values.aString) sent += " '" + text + "'";
    bytes = *payload;
  }
  void SendPacket(const XPacket& packet) override {
    EXPECT_EQ(packet.header, XPacket::HEADER_INPUT);
    EXPECT_EQ(packet.serviceId, IAction::CLIENT_INPUT);
    bytes = packet.body.value();
  }

  std::string sent;
  Bytes bytes;
};

class RequestsTest : public EngineTest {
 protected:
  Sender server;
};

Ptr<ItemFarmModel> Seeds(int key, std::int64_t number) {
  auto seeds = Make<ItemFarmModel>();
  seeds->m_ItemKey = key;
  seeds->m_Number = number;
  return seeds;
}

TEST_F(RequestsTest, CarryTheirValuesByPosition) {
  const List<std::int32_t> team(14, 3);
  // Positions go out in thousandths and the rest is cut towards zero: 11.3 becomes 11300, -0.0019
  // becomes -1. Volumes are hundredths cut the same way, so 0.755 is 75. A refused clan
  // application is sent as 2, not 0.
  const std::pair<std::function<void()>, std::string_view> cases[] = {
      {[&] { server.Teleport(RoomType::CAMPAIGN, 1, 11.3f, 2.5f); }, "126 1 1 11300 2500"},
      {[&] { server.Teleport(RoomType::HOME, 0, -0.0019f, 0.005f); }, "126 0 0 -1 5"},
      {[&] { server.CreateName("Anna", 7); }, "105 7 'Anna'"},
      {[&] { server.ChatFriendGetListMess(5); }, "72 5"},
      {[&] {
         server.DeleteAllApply({11, 12});
       },
       "337 11 0 12 0"},
      {[&] { server.ClanResponeApplication(9, false); }, "303 9 2"},
      {[&] { server.RevivePlayer(true); }, "25 1"},
      {[&] { server.ChatSetting(0.01f, 0.755f); }, "76 1 75"},
      {[&] { server.MarketBuy(5, 17, 2); }, "129 5 17 2"},
      {[&] {
         server.MarketBuy(5, 17, 2, {3, 9});
       },
       "129 5 17 2 3 9"},
      {[&] { server.ArenaAttack(team, 77); }, "445 3 3 3 3 3 3 3 3 3 3 3 3 3 3 77"},
      {[&] {
         server.FarmSellItem({Seeds(8, 3), Seeds(9, 5)}, ItemFarmType::SEED);
       },
       "430 1 8 3 9 5"},
      {[&] {
         server.PetInfo(PetType::ANIMAL, {4, 9});
       },
       "137 2 4 2 9"},
      {[&] { server.MonsterCollectionQuickCare(); }, "134 0"},
      {[&] { server.EventGroupGetCellMonth(1, 2, 3); }, "657 1 2 3"},
  };
  for (const auto& [call, expected] : cases) {
    call();
    EXPECT_EQ(server.sent, expected);
  }

  // Each list becomes a message of its own, tag 0A and then its length: 08 01 08 02 is the list 1,
  // 2. The map's keys 0 and 2 are not sent.
  server.LotteryMiniUse({{0, {1, 2}}, {2, {7}}});
  EXPECT_EQ(ToHex(server.bytes), "0A 04 08 01 08 02 0A 02 08 07");
}

TEST_F(RequestsTest, TellNoPayloadFromAnEmptyOne) {
  server.bytes = "untouched";
  server.FarmStatus();
  EXPECT_EQ(server.bytes, "untouched");
  server.PetInfo(PetType::ANIMAL, {});
  EXPECT_EQ(server.bytes, "");
}

TEST_F(RequestsTest, AutoModeGoesRound) {
  auto& setting = GameContext::Instance().mUserSetting = Make<UserSettingsModel>();
  // Each row is mode, number of modes, next mode. After 2 of 3 comes 0, after 0 comes 1; with no
  // modes at all the answer is 0 and no division by zero may happen.
  for (const auto [mode, modes, next] : {std::array{2, 3, 0}, {0, 3, 1}, {0, 0, 0}}) {
    setting->autoMode = AutoMode{mode};
    setting->numAutoMode = modes;
    server.ChangeAutoMode();
    EXPECT_EQ(server.sent, "26 " + Decimal(next));
  }
}

TEST_F(RequestsTest, RealTimeInputIsLaidOutByteByByte) {
  GameInput keys;
  // One more than 32 bits can hold: just the low four bytes, 00 00 00 05, are sent.
  keys.seq = 0x1'0000'0005;
  // Cut to whole seconds before it becomes milliseconds: 2.9 gives 07 D0, which is 2000. In the
  // same way 3.5 gives 3000 below.
  keys.time = 2.9f;
  keys.inputKeys = {3};
  server.SendClientInput(keys);
  EXPECT_EQ(ToHex(server.bytes), "01 00 00 00 05 00 00 07 D0 03 FF");
  // There is room for two keys. One key is filled up with FF, while three do not fit and leave FF
  // in both places.
  keys.inputKeys = {3, 4, 5};
  server.SendClientInput(keys);
  EXPECT_EQ(ToHex(server.bytes), "01 00 00 00 05 00 00 07 D0 FF FF");

  GameInput move;
  move.seq = 7;
  move.time = 3.5f;
  // Sent as 16-bit thousandths, highest byte first: 1500 is 05 DC and -250 is FF 06.
  move.playerPos = {1.5f, -0.25f};
  move.playerDirection = {1, 0};
  server.SendInputMove(move);
  EXPECT_EQ(ToHex(server.bytes), "01 00 00 00 07 00 00 0B B8 05 DC FF 06 03 E8 00 00");
  // 40 gives 40'000, more than a signed 16-bit number holds, so 9C 40 reads back as a negative
  // value. The pet's move carries neither seq nor time.
  move.playerDirection = {-1, 40};  // 40 is too far and wraps
  server.SendInputPetMove(move);
  EXPECT_EQ(ToHex(server.bytes), "05 05 DC FF 06 FC 18 9C 40");

  GameInput slot;
  slot.skillIndex = 2;
  slot.targetDirection = {0.6f, -0.8f};
  slot.buffSlot = {1, -1};
  server.SendInputSlot(slot);
  EXPECT_EQ(ToHex(server.bytes), "02 02 02 58 FC E0 01 FF 00");
  // Without a skill the direction is not sent either: its four bytes become FF, although
  // targetDirection is still set.
  slot.skillIndex = -1;
  server.SendInputSlot(slot);
  EXPECT_EQ(ToHex(server.bytes), "02 FF FF FF FF FF 01 FF 00");

  // Here the state takes one byte and the counts and numbers four each, highest byte first.
  // SerializeData below writes the state in four bytes too, and lowest byte first.
  server.SendClientState(7, {1, 2}, {10, 20, 30});
  EXPECT_EQ(ToHex(server.bytes),
            "04 07 00 00 00 02 00 00 00 01 00 00 00 02 00 00 00 03 00 00 00 0A 00 00 00 14 00 00 "
            "00 1E");
  EXPECT_EQ(ToHex(Requests::SerializeData(7, {}, {5})),
            "07 00 00 00 00 00 00 00 01 00 00 00 05 00 00 00");
}

TEST_F(RequestsTest, ScriptsCallThemByName) {
  Lua lua;
  lua.Bind(Requests::StaticType());
  lua.Bind(GameInput::StaticType());
  lua.Bind(Vector2::StaticType());
  const auto script = lua.NewEnvironment();
  // The deleter does nothing because the fixture owns server; the script only borrows it.
  script->Set("server", std::shared_ptr<void>(&server, [](void*) {}), Requests::StaticType());
  // The arguments choose among methods of one name: InitMap with two numbers sends 60, with one it
  // sends 21. GetWeaponInfo takes a single number or a table as its list.
  for (const auto& [call, expected] : {std::pair{"JoinMap()", "22"},
                                       {"InitMap(1, 5)", "60 1 5"},
                                       {"InitMap(4)", "21 4"},
                                       {"ChangeAutoMode(2)", "26 2"},
                                       {"GetWeaponInfo(6)", "454 6"},
                                       {"GetWeaponInfo{6, 7}", "454 6 7"},
                                       {"CreateName('Anna', 7)", "105 7 'Anna'"}}) {
    EXPECT_TRUE(script->Run("call", "server:" + std::string(call)));
    EXPECT_EQ(server.sent, expected) << call;
  }
  // The table becomes a GameInput. The direction it leaves out is sent as zeros.
  EXPECT_TRUE(script->Run("move", "server:SendInputPetMove{playerPos = {x = 1.5, y = -0.25}}"));
  EXPECT_EQ(ToHex(server.bytes), "05 05 DC FF 06 00 00 00 00");
}

}  // namespace
