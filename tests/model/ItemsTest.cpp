/*
 * Checks how the models turn raw numbers, messages and table entries into the figures and texts a
 * player sees. The fixture loads the sample game into the tables behind DbManager before each
 * test, and the models look their names, units and maps up there. A test builds a model from a
 * message or sets its fields by hand, then compares the result with worked figures. Some tests
 * change a table entry first, and the models read the changed entry.
 */
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "model/BattleModel.h"
#include "model/PetModel.h"
#include "model/Point.h"
#include "model/ShopModel.h"
#include "model/UserModel.h"
#include "proto/ItemMessages.h"
#include "proto/RoomMessages.h"
#include "tests/support/EngineTest.h"
#include "tests/support/SampleGame.h"

namespace {

class ItemsTest : public EngineTest {
 protected:
  ItemsTest() {
    LoadSampleGame();
    // Drops what loading has logged, so the log holds only what the test itself causes.
    Log::Clear();
  }
};

TEST_F(ItemsTest, StatSumsCountInSinglePrecisionAndCutTheRest) {
  Point point;
  // The three parts of a stat lie in neighbouring slots: base, base + 1 and base + 2.
  const auto set = [&](int base, std::int64_t value, std::int64_t perCent, std::int64_t zen) {
    point.SetCur(base, value);
    point.SetCur(base + 1, perCent);
    point.SetCur(base + 2, zen);
  };
  set(Point::ATTACK, 1000, 25, 10);
  // The two percentages apply one after the other: 1000 * 1.25 = 1250, and 1250 * 1.1 = 1375.
  // Added together they would give 1350.
  EXPECT_EQ(point.GetSumAttack(), 1375);
  set(Point::ATTACK, 1000, 25, -100);
  EXPECT_EQ(point.GetSumAttack(), 0);
  set(Point::HP, 999, 1, 0);
  // 999 * 1.01 is 1008.99, and the fraction is cut, not rounded.
  EXPECT_EQ(point.GetSumHp(), 1008);
  set(Point::MOVE_SPEED, 300, 10, 0);
  // Without its CHANGE_MOVE_SPEED slot the speed counts as 0; with 100 there it is the full 300 *
  // 1.1 = 330.
  EXPECT_EQ(point.GetSumMoveSpeed(), 0);
  point.SetCur(Point::CHANGE_MOVE_SPEED, 100);
  EXPECT_EQ(point.GetSumMoveSpeed(), 330);
  point.SetCur(Point::ATTACK_SPEED, 300);
  point.SetCur(Point::CHANGE_ATTACK_SPEED, 100);
  EXPECT_EQ(point.GetAttackSpeed(), 0.33f);
  EXPECT_EQ(Point().GetPerHp(), 0);
  EXPECT_EQ(Point().GetAttackSpeed(), 0);
  // Every slot holds the largest 64-bit number, so the products no longer fit. The sum must not
  // wrap round to a negative one.
  Point endless(List<std::int64_t>(100, std::numeric_limits<std::int64_t>::max()));
  EXPECT_GT(endless.GetSumHp(), 0);
  EXPECT_EQ(endless.GetPerHp(), 100);

  point.SetCur(100, 5);  // there is no such slot
  EXPECT_EQ(point.GetPointValue(100) + point.GetPointValue(-1), 0);
  // Slots run from 0 to 99: the thirty values too many are dropped and the last slot is still
  // filled.
  EXPECT_EQ(Point(List<std::int64_t>(130, 7)).GetPointValue(99), 7);
}

TEST_F(ItemsTest, StatLinesRoundHalvesToTheEvenNeighbour) {
  const auto stat = DbManager::GetInstance()->pointInfos.Find(Point::P_ATTACK);
  // Changed in the table entry itself, which each description looks up again. That is why a new
  // unit below shows at once.
  stat->name = "Attack";
  stat->donvi = "%";
  const auto text = [](int value) { return PointModel{-1, Point::P_ATTACK, value}.GetPointDesc(); };
  EXPECT_EQ(text(1250), "Attack +12.5%");
  EXPECT_EQ(text(115), "Attack +1.1%");  // less than a half in single precision
  // Values are hundredths shown with one decimal. 1.25 is an exact half and goes to the even 1.2,
  // while 1.35 and 10.05 lie just above the half in single precision and go up.
  EXPECT_EQ(text(125), "Attack +1.2%");
  EXPECT_EQ(text(135), "Attack +1.4%");
  EXPECT_EQ(text(1005), "Attack +10.1%");
  EXPECT_EQ((PointModel{-1, Point::P_ATTACK, 300}.GetPointDescMinus()), "Attack -3%");
  stat->donvi = "l";
  EXPECT_EQ((PointModel{-1, Point::P_ATTACK, 300}.GetPointDescOnlyValue()), " +3");
  // A cooldown gets a minus though its value is positive. Only the sign is compared, as the rest
  // depends on the table.
  EXPECT_EQ((PointModel{-1, Point::COOLDOWN, 300}.GetPointDescOnlyValue()).substr(0, 2), " -");
  EXPECT_EQ((PointModel{-1, -1, 100}.GetPointDesc()), "");
}

TEST_F(ItemsTest, EquipmentReadsItsLinesAndItsExpiry) {
  const auto piece = [](std::int64_t expire) {
    PbItemEquipment held;
    held.itemKey = 2;
    held.expire = expire;
    // Two groups of three and a spare 9. One group becomes a main line, the other a sub line, and
    // the incomplete rest is ignored.
    held.point = {1, 3, 100, 2, 6, 200, 9};
    return ItemEquipmentModel(held);
  };
  // Beyond the 2,147,483,647 that 32 bits can hold, so the time must stay 64 bits wide all the
  // way.
  const auto now = WallClock::Seconds(), afterTheirLife = now + 3'000'000'000;
  struct Case {
    std::int64_t expire;
    bool expired;
    std::int64_t after;
  };
  // -1 never ends and 0 has ended, and both are kept as they are. A time in the past becomes -2,
  // while the present second still counts as valid.
  for (const Case& c : {Case{-1, false, -1}, Case{0, true, 0}, Case{now - 1, true, -2},
                        Case{now, false, now}, Case{afterTheirLife, false, afterTheirLife}}) {
    EXPECT_EQ(piece(c.expire).m_IsExpired, c.expired) << c.expire;
    EXPECT_EQ(piece(c.expire).m_TimeExpire, c.after) << c.expire;
  }
  EXPECT_EQ(piece(-1).m_ListMainPoint->size(), 1u);
  EXPECT_EQ(piece(-1).m_ListSubPoint->size(), 1u);
}

TEST_F(ItemsTest, DescriptionsGrowWithTheLevel) {
  EffectSkill skill;
  skill.value = "[100,10]";
  skill.time = "[3,0.5]";
  skill.mp = 20;
  // The second number is added for each level after the first: 100 + 2 * 10 = 120 and 3 + 2 * 0.5
  // = 4.
  EXPECT_EQ(skill.Fill("%i1 %t %m", 3), "120 4 20");
  skill.value = "[1,0.25]";
  EXPECT_EQ(skill.Fill("%f1 %i1 %i2", 2), "1.2 1 0");
  skill.value = "[3]";  // the same at each level
  EXPECT_EQ(skill.GetIntValueIndex(0, 9), 3);
  skill.value = "not a list";
  EXPECT_EQ(skill.GetIntValueIndex(0, 1), 0);

  ItemWeapon weapon(1);
  weapon.weapon->upLevel = {0, 2, 0, 1};
  // Emptied so that passive gains of the sample table do not enter the counts below.
  weapon.weapon->passive = {};
  const auto gains = [&](int level) {
    weapon.m_Level = level;
    return weapon.GetDescUpgrade().size();
  };
  EXPECT_EQ(gains(2), 2u);
  EXPECT_EQ(gains(9), 1u);  // the list is shorter
  EXPECT_EQ(ItemWeapon(1, 5).m_BonusType, BonusType::BONUS_GEM);
  EXPECT_EQ(ItemWeapon(0).m_Id, -1);
}

TEST_F(ItemsTest, PetsTakeTheirTextsFromTheTableOfTheirKind) {
  const auto db = DbManager::GetInstance();
  PbPet held;
  held.id = 2;
  held.type = 2;
  held.star = 3;
  PetModel pet(held);
  EXPECT_EQ(pet.m_NameItem, db->GetPetById(2)->m_NameItem);
  EXPECT_EQ(pet.m_ItemSeedUseToTakeCare->m_ItemKey, static_cast<int>(pet.m_PetRank));
  pet.m_SkillInfo = "{0} {3}";
  pet.m_LstValue = {5, -3};
  pet.m_TimeActive = 30;
  EXPECT_EQ(pet.m_SkillDesc(), "4 30");

  // The same id 2 as before, but type 1 looks it up among the enemies instead of the pets.
  held.type = 1;
  const PetModel monster(held);
  EXPECT_EQ(monster.m_NameItem, db->GetEnemyById(2)->name);
  EXPECT_EQ(monster.m_SkillDesc(), "");
  EXPECT_EQ(monster.getSpeed(), 0);
}

TEST_F(ItemsTest, ARoomFindsItsMap) {
  const MapData& maps = DbManager::GetInstance()->mapInfo;
  struct Case {
    const char* mapId;
    Ptr<MapModel> map;
  };
  // After 13 the last number is the key: 0 is an ordinary map, 4 one of the tower. After 1, a last
  // 0 means map 1 itself and a 3 means campaign map 3. 10 is the key of a boss map. A name that
  // cannot be read gives no map.
  for (const Case& c :
       {Case{"b_13_0", maps.dicMap.Find(0)}, Case{"b_13_4", maps.dicMapTower.Find(4)},
        Case{"b_1_0", maps.dicMap.Find(1)}, Case{"b_1_3", maps.dicMapCampaign.Find(3)},
        Case{"b_10_2", maps.dicMapBoss.Find(10)}, Case{"b_x_2", nullptr}, Case{"b", nullptr}}) {
    PbInitRoom room;
    room.mapId = c.mapId;
    EXPECT_EQ(RoomModel(room).mapModel, c.map) << c.mapId;
  }
}

TEST_F(ItemsTest, GoodsNameTheFirstConditionThatIsNotMet) {
  GameContext::Instance().mUser = Make<UserModel>();
  GameContext::Instance().mUser->level = 12;
  ShopItemModel goods;
  // Pairs of a kind and its value. Level 12 meets the 10 of kind 3 here but not the 20 below; an
  // empty text means open.
  goods.conditions = {3, 10, 4, 1, 7, 99};
  EXPECT_EQ(goods.isOpen(), "");
  goods.conditions = {3, 20, 4, 5};
  EXPECT_NE(goods.isOpen().find("20"), std::string::npos);
}

}  // namespace
