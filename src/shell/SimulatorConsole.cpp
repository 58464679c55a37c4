/*
 * Shows log entries as lines of text in a scrolling list. The static methods make and destroy the
 * one console object, which they find by its name. The object listens to the log from OnShown
 * until OnHidden, and HandleLog adds a line for each entry it accepts and then scrolls down.
 */
#include "shell/SimulatorConsole.h"

#include "base/ResourceHelper.h"
#include "engine/Layout.h"
#include "shell/CanvasHelper.h"

namespace {
constexpr std::string_view kName = "SimulatorConsole";
constexpr float kMargin = 40;  // beside the entries
}  // namespace

void SimulatorConsole::ShowScreenConsole() {
  if (FindObject(kName)) return;
  const auto prefab = ResourceHelper::LoadPrefab("_Shared/Prefabs/SimulatorConsole");
  if (!prefab) return;
  GameObject* console = Instantiate(prefab);
  // FindObject looks for exactly this name; without it a second call would make another console
  // and closing would miss this one.
  console->SetName(kName);
  KeepAcrossScenes(console);
}

void SimulatorConsole::CloseScreenConsole() { CanvasHelper::DestroyObject(FindObject(kName)); }

void SimulatorConsole::OnShown() {
  subscription_ = Log::Subscribe([this](const LogEntry& entry) { HandleLog(entry); });
}

void SimulatorConsole::OnStart() {
  ButtonClearClick();
  CheckRecordStatus();
  const float width = m_CanvasConsole->Size().x;
  GameObject& entry = m_GoPrefabTextLog->gameObject();
  const Vector2 size = entry.SizeDelta();
  Log::Info("--------- WConsole:" + Decimal(width));
  Log::Info("--------- SizeDelta:(" + Decimal(size.x) + ", " + Decimal(size.y) + ")");
  entry.SetSizeDelta({width - kMargin, size.y});
  // The entry is only a pattern for copies, so it is hidden here and HandleLog activates each
  // copy.
  entry.SetActive(false);
  // This flips _anchorTop from its initial true, so the buttons start at the bottom.
  ButtonSwitchAnchorClick();
}

void SimulatorConsole::ButtonStopContinueClick() {
  _recordLogOn = !_recordLogOn;
  CheckRecordStatus();
}

void SimulatorConsole::CheckRecordStatus() {
  m_TextRecordStatus->SetText(_recordLogOn ? "Stop" : "Cont");
}

void SimulatorConsole::ButtonClearClick() { m_TfTextLogContainer->ClearChildren(); }

void SimulatorConsole::ButtonSwitchAnchorClick() {
  _anchorTop = !_anchorTop;
  m_GoGroupAction->SetParent(_anchorTop ? m_TfActionTop.Get() : m_TfActionBottom.Get());
  CanvasHelper::SetPosition(m_GoGroupAction.Get(), 0, 0);
}

void SimulatorConsole::HandleLog(const LogEntry& entry) {
  const bool isError = entry.level == LogLevel::ERROR || entry.level == LogLevel::EXCEPTION;
  // Errors and exceptions show their trace, information only its text; other levels are dropped,
  // as is everything while recording is stopped.
  if (!_recordLogOn || (!isError && entry.level != LogLevel::INFORMATION)) return;
  Text* text = Instantiate(m_GoPrefabTextLog, m_TfTextLogContainer.Get());
  text->SetActive(true);
  text->SetText(isError ? "=================\n" + entry.trace + "\n" + entry.text : entry.text);
  ScrollToEnd();
}

Routine SimulatorConsole::ScrollToEnd() {
  // The layout is rebuilt a frame after the text was added, and only then is the end of the list
  // known.
  co_await NextFrame();
  RebuildLayout(m_TfTextLogContainer.Get());
  m_ScrolRect->SetNormalizedPosition({0, 0});
}

DESCRIBE_CLASS(SimulatorConsole)
