#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

// What the house that gives out the quests does at a level; 0: there is none.
struct DataCellContribute {
  std::int64_t level = 0, turn = 0, buff = 0;  // quests, and per cents more reward
  bool IsMax() const { return level == 0; }
};

class ClanContributeHouse : public Component {
 public:
  void SetData(const DataCellContribute& house);
  DESCRIBED_CLASS(ClanContributeHouse, Component, m_TextLevel, m_TextDesc)

 private:
  Ref<Text> m_TextLevel, m_TextDesc;
};

// Members contribute, and the house grows.
class PanelClanDedi : public MonoEventHandler {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickContribute(int times) { m_DataSender->ClanContribute(times); }

  std::function<void()> m_LevelChangeCb;  // the house has grown

  DESCRIBED_CLASS(PanelClanDedi, MonoEventHandler, m_SliderExp, m_TextExp, m_HouseNow, m_HouseNext,
                  m_GoContribute, m_GoMaxLevel, m_TextPrice1, m_TextPrice10, OnClickContribute)

 private:
  void SetData(const List<std::int64_t>& info);

  Ref<Slider> m_SliderExp;
  Ref<Text> m_TextExp;
  Ref<ClanContributeHouse> m_HouseNow, m_HouseNext;
  Ref<GameObject> m_GoContribute, m_GoMaxLevel;
  Ref<Text> m_TextPrice1, m_TextPrice10;
  std::optional<std::int64_t> m_Level;
};
