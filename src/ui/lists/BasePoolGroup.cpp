/*
 * Shows a long list in a scroll view with few cell objects: a cell that leaves the view is
 * switched off and used again for an item that enters it. New or changed data goes through
 * Refresh, which has sizes and places worked out by calcSizeDelta, moves the content within its
 * limits and binds cells from listPool. Scrolling by hand or by a timed scroll then only runs
 * updateData. listCellSize and listCellPos are read by adapter index, so they must match the
 * adapter whenever cells are looked up.
 */
#include "ui/lists/BasePoolGroup.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "engine/Layout.h"
#include "engine/Log.h"
#include "engine/Template.h"
#include "engine/Time.h"
#include "engine/Tween.h"
#include "engine/World.h"
#include "model/ItemConsumable.h"
#include "model/ItemShardModel.h"

namespace ZURAZevo::UIPool {

namespace {

constexpr Vector2 kTopLeft{0, 1};
constexpr float kPause = 0.04f;  // between two cells that appear

// With anchors and pivot at the top left, x grows to the right and y falls below zero going down.
// SpanOf and scrollTo count on this.
void HangAtTopLeft(GameObject& object) {
  object.SetAnchors(kTopLeft, kTopLeft);
  object.SetPivot(kTopLeft);
}

// Pieces of a monster and of a pet may have one key.
ShardType ShardTypeOf(const Ptr<Record>& item) {
  const auto shard = item.As<ItemShardModel>();
  return shard ? shard->m_ItemType : ShardType::NONE;
}

// Rows and columns around the list may decide its size.
void ArrangeAround(const GameObject& list) {
  // The walk goes up to the root and keeps the outermost layout group, so that one rebuild starts
  // from the top.
  GameObject* highest = nullptr;
  for (GameObject* above = list.Parent(); above; above = above->Parent())
    if (above->GetComponent<LayoutGroup>()) highest = above;
  if (highest) RebuildLayout(highest);
}

}  // namespace

void PoolObject::recycleObject() {
  // The object stays in the pool under its prefab name; -1 takes it out of every search for shown
  // cells.
  index = -1;
  isAvailable = true;
  item = nullptr;
  gameObj->SetActive(false);
}

// Position (10, -20), size (100, 40) and pivot (0, 1) give x from 10 to 110 and y from -60 to -20.
RectStruct::RectStruct(Vector2 position, Vector2 size, Vector2 pivot)
    : xLeft(position.x - size.x * pivot.x),
      xMiddle(xLeft + size.x / 2),
      xRight(xLeft + size.x),
      yBottom(position.y - size.y * pivot.y),
      yMiddle(yBottom + size.y / 2),
      yTop(yBottom + size.y) {}

// ---- Items

void BasePoolGroup::OnCreate() {
  for (const auto& prefab : m_CellPrefabs) prefab->SetActive(false);
  Prepare();
}

// On a hidden page the first fill comes before the creation hook.
void BasePoolGroup::Prepare() {
  // Only the first call with a scroll rect does the work, so the scroll listener isn't added
  // twice. Without a scroll rect the flag stays unset.
  if (!m_ScrollRect || std::exchange(isPrepared, true)) return;
  m_ScrollRect->onValueChanged.Add(WhileAlive(this, &BasePoolGroup::OnScrolled));
  horizontal = m_ScrollRect->horizontal;
  vertical = m_ScrollRect->vertical;
  if (m_ScrollRect->content) HangAtTopLeft(*m_ScrollRect->content);
}

void BasePoolGroup::OnHidden() {
  // Stopped halfway, the routine would leave cells hidden and scrolling off, so both are put right
  // here.
  appearing.Stop();
  ActivateAllObjects(true);
  if (m_ScrollRect) m_ScrollRect->SetEnabled(true);
}

bool BasePoolGroup::checkError() const {
  const char* missing = !m_ScrollRect             ? "ScrollRect field of Pool Group"
                        : !m_ScrollRect->content  ? "Content field of ScrollRect"
                        : !m_ScrollRect->viewport ? "Viewport field of ScrollRect"
                                                  : nullptr;
  if (missing) Log::Error(std::string(missing) + " is null or empty!");
  return missing;
}

void BasePoolGroup::setAdapter(Items items, bool toFirst) {
  if (checkError()) return;
  // The routine of an earlier fill would go on switching cells of the new list.
  appearing.Stop();
  m_ScrollRect->velocity = {};
  adapter = std::move(items);
  if (m_GoNone) m_GoNone->SetActive(adapter.empty());
  Refresh(std::min(FirstCells(), Size(adapter)));
  if (toFirst) scrollToFirst(0);
  m_ScrollRect->SetEnabled(true);
  // The flag is taken last: a fill on an inactive page leaves it for a later fill that can be
  // seen.
  if (IsActive() && IsEnabled() && std::exchange(canShowAnim, false)) Appear();
}

void BasePoolGroup::forceReloadList(Items items) {
  adapter = std::move(items);
  reloadDataToVisibleCell();
}

void BasePoolGroup::reloadDataToVisibleCell() { Refresh(); }

void BasePoolGroup::reloadDataVisibleCellByType(TypeReloadPool type) {
  if (type == TypeReloadPool::BAG)
    for (const PoolObject& cell : listPool)
      if (cell.index >= 0 && cell.index < Size(adapter))
        if (const auto item = adapter[cell.index].As<ItemsModel>(); item && item->m_Number <= 0)
          ClearMatchingItemsInAdapter(item);
  Refresh();
}

// Entries become null instead of being erased, so the items after them keep their index. Key and
// piece type must both agree.
void BasePoolGroup::ClearMatchingItemsInAdapter(const Ptr<ItemsModel>& used) {
  for (auto& item : adapter)
    if (item.As<ItemConsumable>() || item.As<ItemShardModel>())
      if (item.As<ItemsModel>()->m_ItemKey == used->m_ItemKey &&
          ShardTypeOf(item) == ShardTypeOf(used))
        item = nullptr;
}

int BasePoolGroup::getIndex(const Ptr<Record>& item) const {
  const auto found = std::ranges::find(adapter, item);
  // The adapter may hold null entries, but a search for null still gives -1.
  return item && found != adapter.end() ? static_cast<int>(found - adapter.begin()) : -1;
}

// ---- Cells

GameObject* BasePoolGroup::getElementPrefab(int index) const {
  return cellPrefabCallback ? cellPrefabCallback(index) : getCellPrefab(0);
}

void BasePoolGroup::Refresh(int firstCells) {
  Prepare();
  ArrangeAround(gameObject());
  listCellSize.clear();
  listCellPos.clear();
  calcSizeDelta();
  // The new content may be shorter than the old, so its place is limited before the cells in view
  // are worked out.
  MoveContent(m_ScrollRect->content->AnchoredPosition());
  // A cell with index -1 that isn't available was in use until now. keepPooledObject may claim it
  // for the same item; the loop after that frees the rest.
  for (PoolObject& cell : listPool) cell.index = -1;
  ForEachInView([this](int i) { keepPooledObject(i); });
  for (std::size_t i = 0; i < listPool.size(); ++i)
    if (listPool[i].index < 0 && !listPool[i].isAvailable) listPool[i].recycleObject();
  // Cells made here for items outside the view are freed again by updateData, and so lie ready in
  // the pool for scrolling.
  for (int i = 0; i < firstCells; ++i)
    if (!isCellVisible(i)) getPooledObject(i);
  updateData();
}

void BasePoolGroup::SetContentSize(Vector2 size) {
  m_ScrollRect->content->SetSizeDelta({std::max(size.x, 0.0f), std::max(size.y, 0.0f)});
  checkCancelDragIfFits();
}

// Frees the cells that have left the view, then fills the gaps in it.
void BasePoolGroup::updateData() {
  // Freeing comes first, so the gaps can be filled with the cells just freed.
  for (std::size_t i = 0; i < listPool.size(); ++i)
    if (listPool[i].index >= 0 && !IsInView(listPool[i].index)) listPool[i].recycleObject();
  ForEachInView([this](int i) {
    if (!isCellVisible(i)) getPooledObject(i);
  });
}

// An item that stays in view keeps its cell, wherever it lies now: a finger may be on it.
void BasePoolGroup::keepPooledObject(int index) {
  const GameObject* prefab = getElementPrefab(index);
  // The prefab must agree too, as the item may now call for another kind of cell. Of equal items
  // each claims a cell of its own, since a claimed one no longer has index -1.
  const auto cell = std::ranges::find_if(listPool, [&](const PoolObject& c) {
    return c.index < 0 && !c.isAvailable && c.item == adapter[index] && prefab &&
           c.prefabName == prefab->Name();
  });
  if (cell != listPool.end()) addCell(*cell, index);
}

void BasePoolGroup::getPooledObject(int index) {
  GameObject* prefab = getElementPrefab(index);
  if (!prefab)
    return Log::Warning("The prefab you get with index " + Decimal(index) +
                        " in adapter should not be NULL.");
  auto cell = std::ranges::find_if(listPool, [&](const PoolObject& c) {
    return c.isAvailable && c.prefabName == prefab->Name();
  });
  // A new object is made only when no free one came from this prefab.
  if (cell == listPool.end()) {
    GameObject* made = Instantiate(prefab, m_ScrollRect->content.Get());
    made->SetLocalScale(1);
    cell = listPool.insert(listPool.end(), {-1, prefab->Name(), false, made, nullptr});
  }
  addCell(*cell, index);
}

void BasePoolGroup::addCell(PoolObject& pooled, int index) {
  pooled.index = index;
  pooled.isAvailable = false;
  pooled.item = adapter[index];
  GameObject& cell = *pooled.gameObj;
  cell.SetName("item_" + Decimal(index));
  cell.SetActive(true);
  HangAtTopLeft(cell);
  cell.SetSizeDelta(listCellSize[index]);
  cell.SetAnchoredPosition(listCellPos[index]);
  // The fill comes last, when the cell is active and has its size and place.
  setCellData(cell, adapter[index]);
}

void BasePoolGroup::setCellData(GameObject& cell, const Ptr<Record>& item) {
  World::Guard(&cell, "the fill of a cell",
               [&] { CallCopy(cellDataCallback, std::ref(cell), item); });
}

bool BasePoolGroup::isCellVisible(int index) const {
  // Free cells carry -1, so a search for a negative index would find one of them.
  return index >= 0 && std::ranges::find(listPool, index, &PoolObject::index) != listPool.end();
}

GameObject* BasePoolGroup::getCellObject(int index) const {
  if (!isCellVisible(index)) return nullptr;
  const auto cell = std::ranges::find(listPool, index, &PoolObject::index);
  const GameObject* prefab = getElementPrefab(index);
  // Null also when the cell shown at this index was made from another prefab than the one now
  // wanted.
  return prefab && prefab->Name() == cell->prefabName ? cell->gameObj.Get() : nullptr;
}

List<GameObject*> BasePoolGroup::getListGoCellActive() const {
  List<GameObject*> cells;
  for (const PoolObject& cell : listPool)
    if (cell.index >= 0) cells.push_back(cell.gameObj.Get());
  return cells;
}

// ---- View

BasePoolGroup::Span BasePoolGroup::SpanOf(int index, Axis axis) const {
  const RectStruct cell(m_ScrollRect->content->AnchoredPosition() + listCellPos[index],
                        listCellSize[index], kTopLeft);
  // Both axes count from the edge where the view begins; y is negated for that. With the content
  // at y 100, a cell at -150 that is 50 high spans 50 to 100.
  return axis == Axis::X ? Span{cell.xLeft, cell.xRight, ViewportSize().x}
                         : Span{-cell.yTop, -cell.yBottom, ViewportSize().y};
}

int BasePoolGroup::Side(int index, Axis axis) const {
  const Span cell = SpanOf(index, axis);
  // -1 lies before the view, 1 beyond it, 0 at least touches it: a cell that ends exactly at 0
  // still counts as in view.
  return cell.end < 0 ? -1 : cell.begin > cell.room ? 1 : 0;
}

bool BasePoolGroup::IsInView(int index) const {
  if (!IsGrid()) return Side(index, RunsAlong()) == 0;
  return Side(index, Axis::X) == 0 && Side(index, Axis::Y) == 0;
}

template <class F>
void BasePoolGroup::ForEachInView(F call) {
  const auto all = std::views::iota(0, Size(adapter));
  // A binary search for the first cell not before the view. It needs the cells ordered along the
  // running axis, as does the loop, which ends at the first cell beyond.
  const auto first =
      std::ranges::partition_point(all, [this](int i) { return Side(i, RunsAlong()) < 0; });
  for (int i = first - all.begin(); i < Size(adapter) && Side(i, RunsAlong()) == 0; ++i)
    if (IsInView(i)) call(i);
}

bool BasePoolGroup::IsWhole(int index, Axis axis) const {
  const Span cell = SpanOf(index, axis);
  return cell.begin >= 0 && cell.end <= cell.room;
}

bool BasePoolGroup::Scrolls(Axis axis) const {
  // A plain list scrolls only along its own direction, a grid along both, as far as the scroll
  // rect allows it.
  return (IsGrid() || axis == RunsAlong()) && (axis == Axis::X ? horizontal : vertical);
}

void BasePoolGroup::checkCancelDragIfFits() {
  if (!m_CancelDragIfFits) return;
  const Vector2 content = m_ScrollRect->content->Size(), room = ViewportSize();
  if (Scrolls(Axis::X)) m_ScrollRect->SetEnabled(content.x > room.x);
  if (Scrolls(Axis::Y)) m_ScrollRect->SetEnabled(content.y > room.y);
}

// ---- Scrolling

void BasePoolGroup::OnScrolled(Vector2) {
  updateData();
  CallCopy(onValueChangedCallback);
}

void BasePoolGroup::scrollTo(int index, float seconds) {
  if (index < 0 || index >= Size(adapter)) return;
  Vector2 to = m_ScrollRect->content->AnchoredPosition();
  // The content moves against the cell's place: a cell at y -300 comes to the top when the content
  // stands at 300.
  if (Scrolls(Axis::X)) to.x = -std::abs(listCellPos[index].x);
  if (Scrolls(Axis::Y)) to.y = std::abs(listCellPos[index].y);
  Scroll(Limit(to), seconds);
}

// The content goes no further than to its end.
Vector2 BasePoolGroup::Limit(Vector2 place) const {
  const Vector2 beyond = m_ScrollRect->content->Size() - ViewportSize();
  // Content 500 wide in a view of 300 may stand between -200 and 0; content that fits stays at 0.
  if (Scrolls(Axis::X)) place.x = std::clamp(place.x, -std::max(beyond.x, 0.0f), 0.0f);
  if (Scrolls(Axis::Y)) place.y = std::clamp(place.y, 0.0f, std::max(beyond.y, 0.0f));
  return place;
}

void BasePoolGroup::MoveContent(Vector2 place) {
  m_ScrollRect->content->SetAnchoredPosition(Limit(place));
}

void BasePoolGroup::scrollToFirst(float seconds) { Scroll({0, 0}, seconds); }
void BasePoolGroup::scrollToLast(float seconds) {
  const GameObject& content = *m_ScrollRect->content;
  Vector2 to = content.AnchoredPosition();
  // The full size lies too far, and Limit brings it back: content 1000 high in a view of 400 stops
  // at 600.
  if (Scrolls(Axis::X)) to.x = -content.Size().x;
  if (Scrolls(Axis::Y)) to.y = content.Size().y;
  Scroll(Limit(to), seconds);
}

void BasePoolGroup::Scroll(Vector2 to, float seconds) {
  pointFrom = m_ScrollRect->content->AnchoredPosition();
  pointTo = to;
  // Already there: nothing moves and the finish callback isn't called.
  if (pointFrom == pointTo) return;
  // A positive time only sets the goal here; OnPhysics does the moving step by step.
  duration = seconds;
  if (duration <= 0) FinishScroll();
}

void BasePoolGroup::OnPhysics() {
  if (duration <= 0) return;
  // After 0.25 of 0.5 seconds the content has gone half the way.
  const float part = std::min(time / duration, 1.0f);
  MoveContent(pointFrom + (pointTo - pointFrom) * part);
  updateData();
  time += Time::kPhysicsStep;
  if (time >= duration) FinishScroll();
}

void BasePoolGroup::FinishScroll() {
  // Cleared before the callback, so that it can start another scroll.
  duration = time = 0;
  m_ScrollRect->velocity = {};
  MoveContent(pointTo);
  updateData();
  CallCopy(onScrollFinishedCallback);
}

// ---- The first fill

void BasePoolGroup::Appear() {
  switch (popupShow) {
    case PopupShow::STEP_BY_STEP:
      appearing = DelayActive(kPause, [](GameObject&) {});
      break;
    case PopupShow::STEP_MIX_SCALE:
      // A grid takes half the pause, 0.02 seconds a cell.
      appearing = DelayActive(IsGrid() ? kPause / 2 : kPause, [](GameObject& cell) {
        cell.SetLocalScale(0);
        ScaleTo(&cell, {1, 1}, 0.5f).SetEase(Ease::OUT_BACK);
      });
      break;
    case PopupShow::STEP_MIX_FADE:
      appearing = DelayActive(kPause, [](GameObject& cell) { FadeIn(cell, 0.3f); });
      break;
    default:
      break;
  }
}

void BasePoolGroup::FadeIn(GameObject& cell, float seconds) {
  auto* group = cell.GetOrAddComponent<CanvasGroup>();
  group->SetAlpha(0);
  FadeTo(group, 1, seconds);
}

void BasePoolGroup::ActivateAllObjects(bool active) {
  for (const PoolObject& cell : listPool)
    if (cell.index >= 0 && cell.gameObj) cell.gameObj->SetActive(active);
}

Routine BasePoolGroup::DelayActive(float pause, void (*play)(GameObject& cell)) {
  ActivateAllObjects(false);
  m_ScrollRect->SetEnabled(false);
  for (int i = 0; i < MostSteps(); ++i) {
    co_await Seconds(pause);
    // Looked up after the pause, as cells may have been bound anew meanwhile; an index without a
    // cell is passed over.
    GameObject* cell = getCellObject(i);
    if (!cell) continue;
    cell->SetActive(true);
    play(*cell);
  }
  // Shows the cells beyond the last step too.
  ActivateAllObjects(true);
  m_ScrollRect->SetEnabled(true);
}

DESCRIBE_CLASS(BasePoolGroup)

}  // namespace ZURAZevo::UIPool
