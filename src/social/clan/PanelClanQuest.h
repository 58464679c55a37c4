#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

class TextCountdown;
struct BonusModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A task of the clan.
struct DataCellItemClanQuest : Record {
  DataCellItemClanQuest(int row, const List<std::int64_t>& values);
  std::int64_t TimeLeft() const;  // seconds, as of now

  std::int32_t id;  // its row
  std::int32_t star;
  std::int64_t timeRemain;  // seconds, when it was told
  std::int64_t time;        // hours, all in all
  std::int64_t status;      // 0: not started, 1: running
  std::int64_t fee;         // gems
  Ptr<BonusModel> bm;
  std::int64_t end;     // Unix milliseconds
  bool isOver = false;  // and the list was asked for again
};

class CellItemClanQuest : public Component {
 public:
  // The callback: it is over.
  void SetData(const Ptr<DataCellItemClanQuest>& quest, std::function<void()> callback);
  void OnShown() override;
  void OnClickStart();
  void OnClickUpgrade();

  DESCRIBED_CLASS(CellItemClanQuest, Component, m_LstStar, m_GoBtnUpgrade, m_GoItems, m_TextTime,
                  m_TextFee, m_GoProgress, m_GoLock, m_TextCountdown, m_SliderTime, OnClickStart,
                  OnClickUpgrade)

 private:
  void ShowTime();
  void End();

  List<Ref<GameObject>> m_LstStar;
  Ref<GameObject> m_GoBtnUpgrade, m_GoItems;
  Ref<Text> m_TextTime, m_TextFee;
  Ref<GameObject> m_GoProgress, m_GoLock;
  Ref<TextCountdown> m_TextCountdown;
  Ref<Slider> m_SliderTime;
  Ptr<DataCellItemClanQuest> m_Data;
  std::function<void()> m_EndCb;
};

class PanelClanQuest : public MonoEventHandler {
 public:
  void OnCreate() override;
  void OnStart() override { m_DataSender->ClanListQuest(); }
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PanelClanQuest, MonoEventHandler, m_ListQuest)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListQuest;
  bool m_IsFirst = true;
};
