#pragma once
// The player's farm items in rows of four.
#include "engine/Component.h"
#include "engine/Use.h"
#include "model/ItemFarmModel.h"

class FarmItemUI;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

struct CellFarmInvenData : Record {
  List<Ptr<ItemFarmModel>> lstCellData;
};

class CellFarmInventory : public Component {
 public:
  using Callback = std::function<void(const Ptr<ItemFarmModel>&)>;

  void SetData(const Ptr<CellFarmInvenData>& row);
  void SetActions(const Callback& select, const Callback& unSelect);

  DESCRIBED_CLASS(CellFarmInventory, Component, lstTfItemFarmUI)

 private:
  List<Ref<FarmItemUI>> lstTfItemFarmUI;
};

// A tap sells at once, or chooses for a list.
class PanelPoolItemFarm : public Component {
 public:
  static constexpr int MAX_ITEM_PER_PANEL = 4;
  using SelectCallback = std::function<void(const Ptr<ItemFarmModel>&, std::int32_t number)>;
  using UnSelectCallback = std::function<void(const Ptr<ItemFarmModel>&)>;

  void OnCreate() override;
  // `none` shows in place of an empty list.
  void SetData(PanelFarmInvenType type, const Ref<GameObject>& none, ItemFarmType farmType);
  void SetActionSelectItem(SelectCallback callback) { m_CbSelectItem = std::move(callback); }
  void SetActionUnSelectItem(UnSelectCallback callback) { m_CbUnSelectItem = std::move(callback); }

  DESCRIBED_CLASS(PanelPoolItemFarm, Component, m_VertiPoolGroup)

 private:
  List<Ptr<Record>> CreateCellFarmInvenData() const;
  void OnItemClick(const Ptr<ItemFarmModel>& item);
  void Mark(const ItemFarmModel& item, bool isSelected);
  void Select(const Ptr<ItemFarmModel>& item, std::int32_t number);
  void UnSelect(const Ptr<ItemFarmModel>& item);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VertiPoolGroup;
  PanelFarmInvenType m_CurTypePanel = PanelFarmInvenType::NONE;
  ItemFarmType farmType_ = ItemFarmType::NONE;
  List<Ptr<ItemFarmModel>> m_CrrLstItemFarm;  // copies, as they carry the marks of what is chosen
  SelectCallback m_CbSelectItem;
  UnSelectCallback m_CbUnSelectItem;
};
