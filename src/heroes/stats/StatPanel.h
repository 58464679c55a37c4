#pragma once
#include "heroes/stats/ItemCellStat.h"
#include "model/UserDataModel.h"
#include "shell/MonoEventHandler.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/lists/TabManager.h"

class PointFly;
class TextAnimCount;

// A list of stats to raise, by one or several levels at once.
class StatPanel : public MonoEventHandler, public ITabListener {
 public:
  static constexpr std::int32_t TAB_X1 = 1;

  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int multiplier) override;
  void OnClickOpenTab();
  ScrollView& GetScroll() const { return *mVerPool->getScrollRect(); }
  Ref<ItemCellStat> GetCell(int row) const;  // from 0 on; or none

  DESCRIBED_CLASS(StatPanel, MonoEventHandler, mVerPool, m_TabMng, mGoTab, m_TxtNum, m_PrefabFly,
                  OnClickOpenTab)

 protected:
  struct Kind {
    int status, upgrade;  // commands
    void (Requests::*askStatus)();
    void (Requests::*askUpgrade)(std::int64_t id, std::int64_t levels);
  };
  struct Gain {
    int point;
    float perLevel;
  };
  explicit StatPanel(const Kind& kind) : kind_(kind) {}

  virtual std::optional<Gain> GainOf(int id) const = 0;  // by the stat's row, if it has one
  virtual std::int64_t PriceOf(const StatEntity& stat, int levels) const = 0;
  virtual std::int64_t Held() const = 0;  // to pay with

 private:
  void SetData(List<StatEntity> list);
  void ShowRows();
  void Fill(ItemCellStatData& row, const StatEntity& stat) const;
  void SendUpgradeData(const Ptr<ItemCellStatData>& row, const GameObject& start);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> mVerPool;
  Ref<TabManager> m_TabMng;
  Ref<GameObject> mGoTab;
  Ref<Text> m_TxtNum;
  Ref<PointFly> m_PrefabFly;
  const Kind kind_;
  std::int32_t m_CurTab = TAB_X1;  // levels at once
  List<StatEntity> stats;
  List<Ptr<ItemCellStatData>> items;
  List<std::int64_t> underWay_;  // stats whose upgrade was asked for, the oldest first
};

// Raised with the points that each level of the player brings.
class PanelStatI : public StatPanel {
 public:
  PanelStatI();
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnFrame() override;

  DESCRIBED_CLASS(PanelStatI, StatPanel, m_TextNumPoint)

 protected:
  std::optional<Gain> GainOf(int id) const override;
  std::int64_t PriceOf(const StatEntity&, int levels) const override { return levels; }
  std::int64_t Held() const override;

 private:
  Ref<TextAnimCount> m_TextNumPoint;
  std::int64_t numPointLevel = -1;  // shown
};

// Raised with energy.
class PanelStatII : public StatPanel {
 public:
  PanelStatII();

  DESCRIBED_CLASS(PanelStatII, StatPanel)

 protected:
  std::optional<Gain> GainOf(int id) const override;
  std::int64_t PriceOf(const StatEntity& stat, int levels) const override;
  std::int64_t Held() const override;
};
