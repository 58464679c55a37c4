#pragma once
#include "shell/BasePopup.h"

namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A line of the clan's log: Unix milliseconds, "_", text. One without a time is all text.
struct ClanLogLine : Record {
  explicit ClanLogLine(const std::string& line);
  std::string date, text;
};

class CellClanHistory : public Component {
 public:
  void SetData(const ClanLogLine& line);
  DESCRIBED_CLASS(CellClanHistory, Component, m_TextDate, m_TextDesc)

 private:
  Ref<Text> m_TextDate, m_TextDesc;
};

// What has happened in the clan.
class PopupClanHistory : public BasePopup {
 public:
  static Ref<PopupClanHistory> ShowUp(const List<std::string>& lines);
  DESCRIBED_CLASS(PopupClanHistory, BasePopup, m_ListHistory)

 private:
  void SetData(const List<std::string>& lines);
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListHistory;
};
