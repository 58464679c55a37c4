#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "model/EnumType.h"

struct ItemsModel;

namespace ZURAZevo::UIPool {

// One cell object of a list, which shows an item or waits for one.
struct PoolObject {
  int index = -1;  // of the item; -1: free
  std::string prefabName;
  bool isAvailable = false;
  Ref<GameObject> gameObj;
  Ptr<Record> item;

  void recycleObject();
};

// The edges of a rectangle, from its anchored position, size and pivot.
struct RectStruct {
  RectStruct(Vector2 position, Vector2 size, Vector2 pivot);
  float xLeft, xMiddle, xRight, yBottom, yMiddle, yTop;
};

// A scroll list of any length: it keeps cells only for the items in view, and uses them again as
// the player scrolls.
//
//   <GridPoolGroup name="m_Grid" size="640 400" m_ConstraintCount="6" m_CellSize="100 100">
//     <ScrollView name="m_ScrollRect" use="_Shared/Prefabs/ScrollList"/>
//     <GameItem name="m_CellPrefabs" use="_Shared/Prefabs/GameItem"/>
//   </GridPoolGroup>
//
// A screen says how a cell shows an item, then hands over the items. Cells made from templates of
// one name take each other's place: further ones need a `label`.
class BasePoolGroup : public Component {
 public:
  using CellPrefabDelegate = std::function<GameObject*(int index)>;
  using CellDataDelegate = std::function<void(GameObject& cell, const Ptr<Record>& item)>;
  using Items = List<Ptr<Record>>;  // an item may be none

  void howToUseCellData(CellDataDelegate callback) { cellDataCallback = std::move(callback); }
  // The same for cells and items of one class each.
  template <class Cell, class Item, class Fill>
  void howToUseCellData(Fill fill) {
    cellDataCallback = [fill](GameObject& cell, const Ptr<Record>& item) {
      fill(*Ref<Cell>(cell.GetComponent<Cell>()), item.As<Item>());
    };
  }
  void howToUseCellPrefab(CellPrefabDelegate callback) { cellPrefabCallback = std::move(callback); }
  void onValueChanged(std::function<void()> callback) {
    onValueChangedCallback = std::move(callback);
  }
  void onScrollFinished(std::function<void()> callback) {
    onScrollFinishedCallback = std::move(callback);
  }
  void SetTypeShow(PopupShow type) { popupShow = type; }

  void setAdapter(Items items, bool toFirst = true);
  void forceReloadList(Items items);  // stays where it is scrolled to
  void reloadDataToVisibleCell();     // after a change of the items' state
  // The same for items that may be used up: in the bag they leave an empty cell.
  void reloadDataVisibleCellByType(TypeReloadPool type);

  // Scrolls as far as the end of the content allows; at once, or in so many seconds.
  void scrollTo(int index, float seconds);
  void scrollToFirst(float seconds);
  void scrollToLast(float seconds);

  ScrollView* getScrollRect() const { return m_ScrollRect.Get(); }
  GameObject* getCellPrefab(int index) const { return m_CellPrefabs[index].Get(); }
  GameObject* getElementPrefab(int index) const;  // for the item there
  Vector2 getCellSize() const { return m_CellSize; }
  const Ptr<Record>& getCellData(int index) const { return adapter[index]; }
  bool hasItem() const { return !adapter.empty(); }
  int getIndex(const Ptr<Record>& item) const;  // -1 for none
  GameObject* getCellObject(int index) const;   // or none
  bool isCellVisible(int index) const;
  List<GameObject*> getListGoCellActive() const;
  bool isFitInMaskWidth(int index) const { return IsWhole(index, Axis::X); }
  bool isFitInMaskHeight(int index) const { return IsWhole(index, Axis::Y); }

  void OnCreate() override;
  void OnPhysics() override;
  void OnHidden() override;

  DESCRIBED_CLASS(BasePoolGroup, Component, m_ScrollRect, popupShow, m_CellPrefabs, m_GoNone,
                  m_CellSize, m_Spacing, m_CancelDragIfFits)

 protected:
  enum class Axis { X, Y };

  // Fills listCellSize and listCellPos, and gives the content its size.
  virtual void calcSizeDelta() = 0;
  virtual Axis RunsAlong() const = 0;  // how lines of cells follow each other
  virtual bool IsGrid() const { return false; }
  virtual int FirstCells() const { return 0; }  // a fill makes them even when out of view
  // The first fill appears step by step.
  virtual void Appear();
  virtual int MostSteps() const { return Size(adapter); }  // then the rest shows at once

  bool IsWhole(int index, Axis axis) const;  // no edge of the view cuts it
  Vector2 ViewportSize() const { return m_ScrollRect->viewport->Size(); }
  void SetContentSize(Vector2 size);
  void ActivateAllObjects(bool active);
  // Shows the cells one after another, each with a motion; nobody scrolls meanwhile.
  Routine DelayActive(float pause, void (*play)(GameObject& cell));
  static void FadeIn(GameObject& cell, float seconds);

  Ref<ScrollView> m_ScrollRect;
  PopupShow popupShow = PopupShow::NULL_;
  List<Ref<GameObject>> m_CellPrefabs;
  Ref<GameObject> m_GoNone;  // shown when there turn out to be no items; optional
  Vector2 m_CellSize, m_Spacing;
  bool m_CancelDragIfFits = false;  // nobody scrolls what is in view as a whole
  Items adapter;
  // Of each item's cell; positions from the content's upper left corner to the cell's.
  List<Vector2> listCellSize, listCellPos;
  Routine appearing;

 private:
  // A cell in the viewport along one axis, in the direction of later items.
  struct Span {
    float begin, end, room;
  };
  Span SpanOf(int index, Axis axis) const;
  int Side(int index, Axis axis) const;  // -1: before the view, 0: in it, 1: behind it
  bool IsInView(int index) const;
  template <class F>
  void ForEachInView(F call);
  bool Scrolls(Axis axis) const;

  void Prepare();
  bool checkError() const;
  void checkCancelDragIfFits();
  void Refresh(int firstCells = 0);  // lays out, places and fills all cells anew
  void updateData();
  void getPooledObject(int index);
  void keepPooledObject(int index);
  void addCell(PoolObject& pooled, int index);
  void setCellData(GameObject& cell, const Ptr<Record>& item);
  void ClearMatchingItemsInAdapter(const Ptr<ItemsModel>& used);
  void OnScrolled(Vector2);
  Vector2 Limit(Vector2 place) const;
  void MoveContent(Vector2 place);
  void Scroll(Vector2 to, float seconds);
  void FinishScroll();

  CellPrefabDelegate cellPrefabCallback;
  CellDataDelegate cellDataCallback;
  std::function<void()> onValueChangedCallback, onScrollFinishedCallback;
  std::vector<PoolObject> listPool;
  bool isPrepared = false;
  bool horizontal = false, vertical = false;  // a screen may forbid the player's scrolling later
  Vector2 pointFrom, pointTo;                 // of a scroll by code
  float duration = 0, time = 0;               // seconds; no duration: none runs
  bool canShowAnim = true;                    // until the first fill that is seen
};

}  // namespace ZURAZevo::UIPool
