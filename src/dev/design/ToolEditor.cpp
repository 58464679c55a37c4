/*
 * Keeps one sound row in step with the fields on the screen. Edits flow from the fields into
 * m_ToolSoundMap, and ShowSoundMap carries the row back out. Saving and reloading both name the
 * file after the row's current ids, so the ids have to be entered before a reload.
 */
#include "dev/design/ToolEditor.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "base/GameContext.h"
#include "base/SoundManager.h"
#include "config/DbManager.h"
#include "dev/TypedNumber.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"

namespace {

// The dropdown's options in this order: its value is an index into this list, not the mode's own
// number.
const auto kModes = EnumNames<ModeTool>::All();

// In one line, with a blank behind each comma.
std::string JsonLine(const SoundMapData& row) {
  // Every value of the row has to be a JSON string; get_ref throws on another type.
  std::string line;
  const auto json = row.ToJSONObject();
  for (const auto& [key, value] : json.items())
    line += (line.empty() ? "{" : ", ") + QuotedJson(key) + ":" +
            QuotedJson(value.get_ref<const std::string&>());
  return line + "}";
}

}  // namespace

void ToolEditor::OnStart() {
  GameContext::Instance().m_SoundOn = true;
  DbManager::GetInstance()->LoadDbMapJson();
  List<std::string> names;
  for (const auto& each : kModes) names.emplace_back(each.name);
  // The options must be there before ShowSoundMap picks one by index.
  mode->SetOptions(names);
  ShowSoundMap();
}

// Each field tells of its change, when the others still show the row before.
void ToolEditor::ShowSoundMap() {
  const SoundMapData shown = m_ToolSoundMap;
  const auto chosen =
      std::ranges::find(kModes, static_cast<std::int32_t>(shown.m_Mode), &EnumName::value);
  mode->SetValue(static_cast<std::int32_t>(chosen - kModes.begin()));
  id->SetText(Decimal(shown.m_Id));
  subId->SetText(Decimal(shown.m_SubId));
  mapName->SetText(shown.m_Name);
  sound->SetText(shown.m_PathSoundMap);
  // Undoes what OnValueChanged picked up from half-filled fields during the calls above.
  m_ToolSoundMap = shown;
}

void ToolEditor::OnValueChanged() {
  m_ToolSoundMap.m_Mode = static_cast<ModeTool>(kModes[mode->Value()].value);
  // Text that gives no number leaves the former id in place.
  m_ToolSoundMap.m_Id = TypedInt(id->GetText()).value_or(m_ToolSoundMap.m_Id);
  m_ToolSoundMap.m_SubId = TypedInt(subId->GetText()).value_or(m_ToolSoundMap.m_SubId);
  m_ToolSoundMap.m_Name = mapName->GetText();
  m_ToolSoundMap.m_PathSoundMap = sound->GetText();
}

bool ToolEditor::HasFile() const {
  if (m_ToolSoundMap.m_Mode == ModeTool::NONE) Log::Error("Please choose one Mode!");
  return m_ToolSoundMap.m_Mode == ModeTool::SOUND_BACKGROUND;
}

std::string ToolEditor::FileName() const {
  // Ids 3 and 1 give "Exports/SoundMap/3_1.txt" with the default folder.
  return gameDataProjectFilePath + Decimal(m_ToolSoundMap.m_Id) + "_" +
         Decimal(m_ToolSoundMap.m_SubId) + ".txt";
}

void ToolEditor::GenSoundMap() {
  if (HasFile() && WriteFile(FileName(), JsonLine(m_ToolSoundMap)))
    Log::Info("Gen success!-----------------");
}

void ToolEditor::ReloadSoundMap() {
  if (!HasFile()) return;
  const auto text = ReadFile(FileName());
  if (!text) throw ReadError(FileName() + " cannot be read");
  const Json json = Json::Parse(*text);
  if (!json.IsObject()) throw ReadError(FileName() + " holds no JSON object");
  // Cleared only once the file has parsed, so a failed read leaves the row as it was.
  m_ToolSoundMap = {};
  m_ToolSoundMap.ImportFromJSONObject(json);
  ShowSoundMap();
  Log::Info("Reload!----------------");
}

void ToolEditor::PlaySoundTest() {
  if (!m_ToolSoundMap.m_PathSoundMap.empty())
    SoundManager::GetInstance().PlaySound(m_ToolSoundMap.m_PathSoundMap);
}

DESCRIBE_CLASS(ToolEditor)
