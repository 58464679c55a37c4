#include "social/clan/PopupClanHistory.h"

#include "base/TimeUtils.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

ClanLogLine::ClanLogLine(const std::string& line) : text(line) {
  const auto parts = Split(line, '_');
  if (parts.size() < 2 || !Utils::IsLongNumber(parts[0])) return;
  date = TimeUtils::FormatDateFromSec(ToInt64(parts[0]));
  text = parts[1];
}

void CellClanHistory::SetData(const ClanLogLine& line) {
  m_TextDate->SetText(line.date);
  m_TextDesc->SetText(line.text);
}

Ref<PopupClanHistory> PopupClanHistory::ShowUp(const List<std::string>& lines) {
  const auto popup = OpenPopup<PopupClanHistory>("Clan/Prefabs/PopupClanHistory");
  if (popup) popup->SetData(lines);
  return popup;
}

void PopupClanHistory::SetData(const List<std::string>& lines) {
  m_ListHistory->howToUseCellData<CellClanHistory, ClanLogLine>(
      [](CellClanHistory& cell, const Ptr<ClanLogLine>& line) { cell.SetData(*line); });
  List<Ptr<Record>> rows;
  for (const auto& line : lines) rows.push_back(Make<ClanLogLine>(line));
  m_ListHistory->setAdapter(rows);
}

DESCRIBE_CLASS(CellClanHistory)
DESCRIBE_CLASS(PopupClanHistory)
