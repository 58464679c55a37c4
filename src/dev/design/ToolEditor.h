#pragma once
#include "config/TableRecords.h"
#include "engine/Controls.h"
#include "engine/Use.h"

// Edits a map's row of the sound table, and keeps it as a file.
class ToolEditor : public Component {
 public:
  void OnStart() override;

  void GenSoundMap();
  void ReloadSoundMap();
  void PlaySoundTest();
  void OnValueChanged();  // a field on the screen

  DESCRIBED_CLASS(ToolEditor, Component, mode, id, subId, mapName, sound, gameDataProjectFilePath,
                  GenSoundMap, ReloadSoundMap, PlaySoundTest, OnValueChanged)

 private:
  bool HasFile() const;  // the mode keeps one
  std::string FileName() const;
  void ShowSoundMap();

  SoundMapData m_ToolSoundMap;
  std::string gameDataProjectFilePath = "Exports/SoundMap/";
  Ref<Dropdown> mode;
  Ref<InputField> id, subId, mapName, sound;
};
