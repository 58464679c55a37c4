/*
 * Tests a pool that hands out prebuilt children, and stored lists that are searched by index or
 * key. The pool tests share one DisplayObjectPool on a fresh object and read the counter in Hit to
 * see how often an object was handed out. The list tests write XML into a folder registered with
 * Resources and load it back by name; the enemy list is filled by hand. A search without a match
 * gives null.
 */
#include "engine/Files.h"
#include "tests/support/EngineTest.h"
#include "ui/lists/DisplayObjectPool.h"
#include "ui/lists/StoredLists.h"

namespace {

// Notes what it was handed out for.
class Hit : public Component, public IPoolable {
 public:
  void OnObjectSpawn(const Ptr<Record>&, DisplayObjectPool&) override { ++spawned; }
  int spawned = 0;
  DESCRIBE(Hit, Component)
};

class PoolTest : public EngineTest {
 protected:
  DisplayObjectPool& pool = *GameObject::New("pool")->AddComponent<DisplayObjectPool>();
};

TEST_F(PoolTest, GrowsWhenAllAreInUseAndGivesTheFirstFreeOneAgain) {
  const auto hit = Template::Parse("Hit", "<Hit/>");
  pool.SetPrefabPool(hit);
  EXPECT_EQ(pool.gameObject().ChildCount(), 5);
  List<GameObject*> taken;
  // Five children are built ahead, so the sixth request finds none free and makes the pool add
  // one.
  for (int i = 0; i < 6; ++i) taken.push_back(pool.GetPooledObject());
  EXPECT_EQ(pool.gameObject().ChildCount(), 6);
  EXPECT_TRUE(taken[5]->IsActive());
  EXPECT_EQ(taken[5]->GetComponent<Hit>()->spawned, 1);

  taken[3]->SetPosition({4, 4});
  pool.ReturnObjectToPool(taken[3]);
  EXPECT_FALSE(taken[3]->IsActive());
  EXPECT_EQ(taken[3]->Position(), Vector2());
  // Objects 0 to 2 are still in use, so the first free one is taken[3].
  EXPECT_EQ(pool.GetPooledObject(), taken[3]);
  EXPECT_EQ(taken[3]->GetComponent<Hit>()->spawned, 2);

  // Setting the same prefab again must not build another five.
  pool.SetPrefabPool(hit);
  EXPECT_EQ(pool.gameObject().ChildCount(), 6);
}

class StoredListsTest : public EngineTest {
 protected:
  StoredListsTest() { Resources::AddFolder(folder); }
  template <class T>
  Ptr<T> Stored(std::string_view xml) {
    WriteFile(folder + "/List.xml", xml);
    return Resources::Load<T>("List");
  }
  const std::string folder = NewFolder();
};

TEST_F(StoredListsTest, PicturesByTheirIndex) {
  const auto list = Stored<ListSprite>(R"(<ListSprite listSprite="Look/star Look/lock"/>)");
  ASSERT_TRUE(list);
  EXPECT_EQ(list->GetSprite(1), Resources::Load<Sprite>("Look/lock"));
  // Two pictures make 0 and 1 the valid indexes, and these are the nearest ones outside.
  for (const int absent : {-1, 2}) {
    EXPECT_FALSE(list->GetSprite(absent));
    EXPECT_EQ(Logged(LogLevel::INFORMATION).back(), " Out of rank list sprite");
  }
}

TEST_F(StoredListsTest, TheFirstTabAndEnemyOfThatKind) {
  const auto tabs = Stored<ListRankingData>(R"(<ListRankingData>
      <m_ListRankingData m_Tab="TAB_LEVEL" m_NameTab="A"/>
      <m_ListRankingData m_Tab="TAB_CLAN" m_NameTab="B"/>
      <m_ListRankingData m_Tab="TAB_CLAN" m_NameTab="C"/></ListRankingData>)");
  ASSERT_TRUE(tabs);
  // B and C share a tab, and the one listed first wins.
  EXPECT_EQ(tabs->GetRankingDataByTab(RankingTab::TAB_CLAN)->m_NameTab, "B");
  EXPECT_FALSE(tabs->GetRankingDataByTab(RankingTab(99)));

  ListEnemy enemies;
  enemies.enemies = {Make<EnemyData>(), Make<EnemyData>()};
  enemies.enemies[1]->id = 7;
  EXPECT_EQ(enemies.GetEnemy(7), enemies.enemies[1]);
  EXPECT_FALSE(enemies.GetEnemy(8));
  EXPECT_EQ(Logged(LogLevel::ERROR).back(), "Null enemy data id = 8");
}

}  // namespace
