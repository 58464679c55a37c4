/*
 * Checks lists and grids that show many items with few cells by moving cells out of view to new
 * places. Make builds a list on a canvas of its own, keeps its content and has each filling of a
 * cell noted; a test then gives it items, scrolls and compares the cells in view with the item
 * numbers expected from the sizes. The content and the notes are shared by the fixture, and a
 * second Make points the content at the new list, so the earlier one must be finished with by
 * then. After the content is moved by hand, a frame has to pass before the cells follow.
 */
#include <algorithm>

#include "engine/Template.h"
#include "model/ItemConsumable.h"
#include "model/ItemShardModel.h"
#include "tests/support/EngineTest.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace {

using namespace ZURAZevo::UIPool;
using Numbers = std::vector<int>;
using Positions = std::vector<Vector2>;

// Carries no data; it is enough that each item is an object of its own.
struct Item : Record {};

class PooledListsTest : public EngineTest {
 protected:
  // A list of cells named "Cell" in a view of that size.
  template <class T>
  T& Make(std::string_view view, std::string_view attributes, std::string_view scroll) {
    GameObject* canvas = GameObject::New("Canvas");
    canvas->AddComponent<Canvas>();
    // The class name serves as the tag, so the same template builds each kind of list.
    const std::string tag(T::StaticType().name);
    auto& list = *Instantiate(Template::Parse("List", Format(R"(<{0} size="{1}" {2}>
            <ScrollView name="m_ScrollRect" use="_Shared/Prefabs/ScrollList" {3}/>
            <Image name="m_CellPrefabs" label="Cell"/></{0}>)",
                                                             tag, view, attributes, scroll)),
                              canvas)
                      ->template GetComponent<T>();
    content = list.getScrollRect()->content.Get();
    // Notes every filling, with "none" for a place that has no item. A test that sets a handler of
    // its own replaces this one and gets no notes from it.
    list.howToUseCellData([this](GameObject& cell, const Ptr<Record>& item) {
      filled.push_back(item ? cell.Name() : "none");
    });
    return list;
  }
  static List<Ptr<Record>> Items(int count) {
    List<Ptr<Record>> items;
    // The namespace is written out because the fixture's own Make hides the other function of that
    // name.
    for (int i = 0; i < count; ++i) items.push_back(engine::Make<Item>());
    return items;
  }
  // The numbers of the items whose cells the player sees.
  Numbers Seen() const {
    Numbers seen;
    // The number follows the five characters of "item_", so "item_12" gives 12. Reused cells may
    // stand in any order among the children, hence the sorting.
    for (const GameObject* cell : content->Children())
      if (cell->IsActive()) seen.push_back(std::stoi(cell->Name().substr(5)));
    std::sort(seen.begin(), seen.end());
    return seen;
  }
  // Includes both ends.
  static Numbers Range(int from, int to) {
    Numbers numbers;
    for (int i = from; i <= to; ++i) numbers.push_back(i);
    return numbers;
  }
  template <class T>
  static Positions Places(const T& list, int count) {
    Positions places;
    for (int i = 0; i < count; ++i)
      places.push_back(Ref(list.getCellObject(i))->AnchoredPosition());
    return places;
  }

  GameObject* content = nullptr;
  // In the order of filling. Nothing empties it between steps, so a test clears it before it looks
  // at new fillings alone.
  std::vector<std::string> filled;
};

TEST_F(PooledListsTest, AGridPlacesItsCellsAndScrolls) {
  auto& grid = Make<GridPoolGroup>("400 200",
                                   "m_ChildAlignment=\"UpperCenter\" m_ConstraintCount=\"3\" "
                                   "m_CellSize=\"100 100\" m_Spacing=\"10 10\"",
                                   "");
  // Seven items in three columns make three rows, 3 * 100 + 2 * 10 = 320 high. The columns are 320
  // wide too, which leaves (400 - 320) / 2 = 40 on the left. The third row begins at 220, below
  // the 200 in view, so six cells are filled.
  grid.setAdapter(Items(7));
  EXPECT_EQ(content->Size(), Vector2(400, 320));
  EXPECT_EQ(Seen(), Range(0, 5));
  EXPECT_EQ(filled.size(), 6u);
  EXPECT_EQ(Places(grid, 4), (Positions{{40, 0}, {150, 0}, {260, 0}, {40, -110}}));

  // The view now ends at 220, just where the third row begins, and a cell that only touches the
  // edge counts as seen.
  content->SetAnchoredPosition({0, 20});  // it touches the view's edge
  Frame();
  EXPECT_EQ(Seen(), Range(0, 6));
  EXPECT_EQ(grid.getCellObject(6)->AnchoredPosition(), Vector2(40, -220));

  int ends = 0;
  grid.onScrollFinished([&] { ++ends; });
  // There is no item 7, so the call must leave the position alone.
  grid.scrollTo(7, 0);
  EXPECT_EQ(content->AnchoredPosition().y, 20);
  // The content can't go further than 320 - 200 = 120. Halfway through the time it is near 70, the
  // middle between 20 and 120.
  grid.scrollTo(6, 0.5f);
  Wait(0.25);
  EXPECT_NEAR(content->AnchoredPosition().y, 70, 5);
  Wait(0.3);
  EXPECT_EQ(content->AnchoredPosition(), Vector2(0, 120));
  EXPECT_EQ(Seen(), Range(3, 6));
  grid.scrollTo(6, 0, false, true);
  grid.scrollToFirst(0);
  grid.scrollToFirst(0);
  EXPECT_EQ(content->AnchoredPosition(), Vector2());
  // Five calls have asked for a scroll and two ends are told, so not every call brings one.
  EXPECT_EQ(ends, 2);
}

TEST_F(PooledListsTest, ARowStandsInTheMiddleAndAColumnHasCellsOfManySizes) {
  auto& row = Make<HorizontalPoolGroup>("500 100",
                                        "contentCenter=\"true\" m_CellSize=\"100 80\" "
                                        "m_Spacing=\"20 0\" m_ChildAlignment=\"LowerLeft\"",
                                        "horizontal=\"true\" vertical=\"false\"");
  row.setAdapter(Items(3));
  // Three cells and two gaps take 340 of 500, so the row begins at 80. Nine cells take 1060, which
  // is more than the view: they begin at 0, and the end lies at 500 - 1060 = -560.
  EXPECT_EQ(Places(row, 3), (Positions{{80, -20}, {200, -20}, {320, -20}}));
  row.setAdapter(Items(9));
  EXPECT_EQ(row.getCellObject(0)->AnchoredPosition().x, 0);
  row.scrollToLast(0);
  EXPECT_EQ(content->AnchoredPosition(), Vector2(-560, 0));

  auto& column =
      Make<VerticalPoolGroup>("300 250", "m_ChildAlignment=\"UpperCenter\" m_Spacing=\"0 5\"", "");
  // Set before the items, because the layout needs the sizes. The heights 80, 40, 80 and 40 with
  // three gaps of 5 make 255, and each cell begins where the one before ends plus 5.
  column.howToUseCellSize([](int i) { return Vector2{100, i % 2 ? 40.0f : 80.0f}; });
  column.setAdapter(Items(4));
  EXPECT_EQ(content->Size(), Vector2(300, 255));
  EXPECT_EQ(Places(column, 4), (Positions{{100, 0}, {100, -85}, {100, -130}, {100, -215}}));
}

TEST_F(PooledListsTest, AScreenfulOfCellsServesAThousandItems) {
  auto& list = Make<VerticalPoolGroup>("300 300", "m_CellSize=\"300 50\"", "");
  list.setAdapter(Items(1000));
  EXPECT_EQ(Seen(), Range(0, 6));
  for (int y = 0; y <= 49700; y += 70) {
    content->SetAnchoredPosition({0, static_cast<float>(y)});
    Frame();
    // The first cell in view is the first whose lower edge is at y or below: for y = 350 that is
    // cell 6, which ends at 350. At y = 0 the formula gives -1, so it is raised to 0, and at the
    // very end the last cell is held to 999.
    const int first = (y + 49) / 50 - 1;
    ASSERT_EQ(Seen(), Range(std::max(first, 0), std::min((y + 300) / 50, 999))) << y;
  }
  // After the whole way through the list there may be only a few cells more than fit into the
  // view.
  EXPECT_LE(content->ChildCount(), 7 + 3);
  filled.clear();
  list.forceReloadList(Items(2));
  Frame();
  EXPECT_EQ(Seen(), Range(0, 1)) << "the view goes back to what is left";
}

TEST_F(PooledListsTest, ATapMeansTheItemThatWasPressed) {
  auto& list = Make<VerticalPoolGroup>("300 300", "m_CellSize=\"300 50\"", "");
  int tapped = -1;
  list.howToUseCellData([&](GameObject& cell, const Ptr<Record>& item) {
    // A cell is used for one item after another, so the old handler has to go first; otherwise one
    // tap would report every item the cell has shown. The item is captured by value, while tapped
    // and list are references.
    auto& click = cell.GetOrAddComponent<Button>()->onClick;
    click.Clear();
    click.Add([&, item] { tapped = list.getIndex(item); });
  });
  const auto items = Items(20);
  list.setAdapter(items);
  list.scrollTo(4, 0);
  Frame();
  const GameObject& cell = *list.getCellObject(6);
  const Vector2 place = Screen::FromCanvas(cell.ToRoot(cell.LocalRect().Center()));
  Input::PushPointer(0, place, true);
  Frame();
  // The reload comes between press and release and sets the handler anew. The cell still shows the
  // same item, so the tap must count.
  list.reloadDataToVisibleCell();  // an answer of the server has come
  Input::PushPointer(0, place, false);
  Frame();
  EXPECT_EQ(tapped, 6);

  Input::PushPointer(0, place, true);
  Frame();
  auto fewer = items;
  fewer.erase(fewer.begin());
  // Without the first item everything moves up by one, and the place under the finger now shows
  // the old item 7. The release must not count as a tap on either.
  list.forceReloadList(fewer);  // another item has come under the finger
  Input::PushPointer(0, place, false);
  tapped = -1;
  Frame();
  EXPECT_EQ(tapped, -1);
}

TEST_F(PooledListsTest, ARowThatCannotBeFilledLeavesTheOthers) {
  auto& list = Make<VerticalPoolGroup>("300 300", "m_CellSize=\"300 50\"", "");
  // The error for the empty item must stay with its own row: it is logged once, and the rows after
  // it are filled as usual.
  list.howToUseCellData([this](GameObject& cell, const Ptr<Record>& item) {
    if (!item) throw std::runtime_error("no item");
    filled.push_back(cell.Name());
  });
  auto items = Items(4);
  items[1] = nullptr;
  list.setAdapter(items);
  EXPECT_EQ(filled, (std::vector<std::string>{"item_0", "item_2", "item_3"}));
  EXPECT_EQ(Logged(LogLevel::ERROR).size(), 1u);
}

TEST_F(PooledListsTest, AListThatGrowsShorterIsNeverBlank) {
  auto& list = Make<VerticalPoolGroup>("300 300", "m_CellSize=\"300 50\"", "");
  list.setAdapter(Items(1000));
  list.getScrollRect()->vertical = false;  // only the player cannot scroll
  list.scrollTo(900, 0.5f);
  Wait(0.2);
  // Comes in the middle of the scroll to item 900. Ten items are 500 high, so the furthest
  // position is 200, where cell 3 still touches the edge. The old scroll must not carry the view
  // on in the frames that follow.
  list.forceReloadList(Items(10));
  for (int i = 0; i < 30; ++i) {
    EXPECT_EQ(Seen(), Range(3, 9));
    Frame();
  }

  auto& fitting =
      Make<VerticalPoolGroup>("300 300", "m_CellSize=\"300 50\" m_CancelDragIfFits=\"true\"", "");
  fitting.setAdapter(Items(100));
  fitting.scrollToLast(0);
  // Three items are lower than the view, so the list has to return to its beginning at once,
  // without waiting for a frame.
  fitting.forceReloadList(Items(3));
  EXPECT_EQ(Seen(), Range(0, 2));
}

TEST_F(PooledListsTest, WhatIsUsedUpLeavesAnEmptyCellInTheBag) {
  auto& bag = Make<GridPoolGroup>("400 200", "m_ConstraintCount=\"0\" m_CellSize=\"50 50\"", "");
  const auto potion = engine::Make<ItemConsumable>();
  const auto shard = engine::Make<ItemShardModel>();
  const auto other = engine::Make<ItemConsumable>();
  potion->m_ItemKey = shard->m_ItemKey = 5;
  potion->m_Number = shard->m_Number = other->m_Number = 1;
  bag.setAdapter({potion, shard, other});
  potion->m_Number = 0;
  // A reload meant for another kind of list must not touch the bag, so the used-up potion keeps
  // its place until the next call.
  bag.reloadDataVisibleCellByType(TypeReloadPool::HERO);
  EXPECT_EQ(bag.getIndex(potion), 0);
  filled.clear();
  bag.reloadDataVisibleCellByType(TypeReloadPool::BAG);
  // The shard with the potion's key gives up its place along with it, while the third item stays
  // at 2 and doesn't move up. All three cells remain in view, two of them empty.
  EXPECT_EQ(Numbers({bag.getIndex(potion), bag.getIndex(shard), bag.getIndex(other)}),
            Numbers({-1, -1, 2}));
  EXPECT_EQ(Seen(), Range(0, 2));
  std::ranges::sort(filled);
  EXPECT_EQ(filled, (std::vector<std::string>{"item_2", "none", "none"}));

  const auto ofMonster = engine::Make<ItemShardModel>(), ofPet = engine::Make<ItemShardModel>();
  ofMonster->m_ItemKey = ofPet->m_ItemKey = 3;
  // With the same key but different types of shard, only the one that is used up leaves its place.
  ofMonster->m_ItemType = ShardType::MONSTER_SHARD;
  ofPet->m_ItemType = ShardType::PET_SHARD;
  ofMonster->m_Number = 0;
  ofPet->m_Number = 9;
  bag.setAdapter({ofMonster, ofPet});
  bag.reloadDataVisibleCellByType(TypeReloadPool::BAG);
  EXPECT_EQ(Numbers({bag.getIndex(ofMonster), bag.getIndex(ofPet)}), Numbers({-1, 1}));
}

TEST_F(PooledListsTest, TheFirstFillAppearsStepByStep) {
  auto& list = Make<VerticalPoolGroup>("300 900", "m_CellSize=\"300 40\"", "");
  list.SetTypeShow(PopupShow::STEP_BY_STEP);
  list.setAdapter(Items(20));
  EXPECT_EQ(Seen(), Numbers());
  // All 20 cells fit into the view. Each step of 0.04 seconds adds one until ten are shown, and
  // the eleventh brings the rest together. Scrolling is locked until then, and a second setAdapter
  // shows everything at once.
  for (int i = 0; i <= 10; ++i) {
    EXPECT_FALSE(list.getScrollRect()->IsEnabled());
    Frame(0.04f);
    EXPECT_EQ(Seen(), Range(0, i < 10 ? i : 19));
  }
  EXPECT_TRUE(list.getScrollRect()->IsEnabled());
  list.setAdapter(Items(20));
  EXPECT_EQ(Seen(), Range(0, 19));

  auto& grid = Make<GridPoolGroup>("400 400", "m_ConstraintCount=\"3\" m_CellSize=\"50 50\"", "");
  grid.SetTypeShow(PopupShow::STEP_DIAGONAL);
  grid.setAdapter(Items(7));
  Numbers order, before;
  // The scroll view is enabled again when the last cell has come, which ends the loop. Only the
  // cells new in this frame are added; set_difference needs sorted lists, which Seen gives.
  while (!grid.getScrollRect()->IsEnabled()) {
    Frame();
    const Numbers now = Seen();
    std::set_difference(now.begin(), now.end(), before.begin(), before.end(),
                        std::back_inserter(order));
    before = now;
  }
  // The rows are 0 1 2, 3 4 5 and 6. The cells come by diagonals, each from its lower left end
  // upwards: 0, then 3 1, then 6 4 2, then 5.
  EXPECT_EQ(order, Numbers({0, 3, 1, 6, 4, 2, 5}));
}

TEST_F(PooledListsTest, WithoutAScrollViewItSaysSo) {
  // Added without a template, the list has no scroll view. setAdapter must log that and return
  // without throwing.
  GameObject::New("List")->AddComponent<VerticalPoolGroup>()->setAdapter(Items(3));
  EXPECT_EQ(Logged(LogLevel::ERROR),
            std::vector<std::string>{"ScrollRect field of Pool Group is null or empty!"});
}

}  // namespace
