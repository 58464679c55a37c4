#pragma once
#include "heroes/smithy/SmithyGrid.h"
#include "net/XSocket.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/Toast.h"

// A work of the smith on things of one kind, which lie in a grid: a tap chooses one, the next tap
// lets go of it. Things are told apart by their keys, as what is used up and won again is a new
// object.
template <class Base, class Cell, class Item>
class SmithyWork : public Base {
 public:
  void OnCreate() override {
    Base::OnCreate();
    gridPoolItem->template howToUseCellData<Cell, Item>([this](Cell& cell, const Ptr<Item>& thing) {
      cell.SetItemForSmithy(thing);
      cell.SetSelected(thing && IsChosen(KeyOf(*thing)));
      if (thing) Mark(cell, *thing);
      cell.SetClickCallback([this](const Ptr<Item>& tapped) { Choose(tapped); });
    });
  }

  // Shows what there is now, nothing chosen.
  void Fill() {
    Clear();
    things_ = Offered();
    gridPoolItem->setAdapter(WithFreePlaces(things_));
  }

  // The thing that the present answer is about, by its place in the request.
  int AskedKey(int place) const {
    if (const auto asked = this->m_DataSender->Asked()) return Int32(asked->aLong[place]);
    return m_ItemMain ? KeyOf(*m_ItemMain) : 0;
  }
  // After a work on it: it is chosen again, as it is now, unless the player has gone on to another
  // one, whose costs are the same but not what is held.
  void ShowAgain(int key) {
    things_ = Offered();
    if (m_ItemMain && !IsChosen(key)) {
      m_ItemMain = Held(KeyOf(*m_ItemMain));
      ShowCosts();
    } else {
      Clear();
      if (key > 0) Take(Held(key));
    }
    gridPoolItem->forceReloadList(WithFreePlaces(things_));
  }

 protected:
  virtual List<Ptr<Item>> Offered() = 0;
  virtual Ptr<Item> Held(int key) const = 0;  // also when none is left
  // Why the player may not choose it, as the key of a text; none when he may.
  virtual std::string_view ObstacleTo(const Item&) const { return {}; }
  virtual void Take(const Ptr<Item>& thing) = 0;  // chooses it, if anything tells what it costs
  virtual void ShowCosts() = 0;                   // and whether all is there
  virtual void Clear() { m_ItemMain = nullptr; }
  virtual void Mark(Cell&, const Item&) const {}

  virtual void Choose(const Ptr<Item>& thing) {
    const bool isLetGo = IsChosen(KeyOf(*thing));
    const auto obstacle = ObstacleTo(*thing);
    Clear();
    if (!obstacle.empty())
      Toast::Tell(obstacle);
    else if (!isLetGo)
      Take(thing);
    gridPoolItem->reloadDataToVisibleCell();
  }
  bool IsChosen(int key) const { return m_ItemMain && KeyOf(*m_ItemMain) == key; }
  static int KeyOf(const ItemsModel& thing) {
    return thing.m_ItemKey > 0 ? thing.m_ItemKey : thing.m_Id;
  }
  const List<Ptr<Item>>& Things() const { return things_; }

  Ref<ZURAZevo::UIPool::GridPoolGroup> gridPoolItem;
  Ptr<Item> m_ItemMain;  // the chosen one, or none

 private:
  List<Ptr<Item>> things_;
};
