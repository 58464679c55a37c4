#pragma once
#include "shell/MonoEventHandler.h"
#include "ui/lists/GridPoolGroup.h"

// A tab of the bag: what the player holds of one kind, then free places.
class BagPanel : public MonoEventHandler {
 public:
  // When it is chosen. It stays as it was left unless holdings or places have changed.
  virtual void SetData(int slots);
  void Rebuild();  // stays where it is scrolled to
  // What was used up leaves a free place, and what is new gets a cell.
  void ReloadPool();
  // Of the first item that meets the condition, or none.
  template <class Item, class Condition>
  Ref<GameObject> CellOf(Condition condition) const {
    for (const auto& held : shown_)
      if (const auto item = held.As<Item>(); item && condition(*item))
        return m_Grid->getCellObject(m_Grid->getIndex(item));
    return nullptr;
  }

  DESCRIBED_CLASS(BagPanel, MonoEventHandler, m_Grid)

 protected:
  using Items = List<Ptr<Record>>;
  virtual Items Held() const = 0;

  Ref<ZURAZevo::UIPool::GridPoolGroup> m_Grid;

 private:
  Items InPlaces() const;

  Items shown_;  // one for each place, or none there
  int slots_ = -1;
};
