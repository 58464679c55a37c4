#pragma once
#include "engine/Graphics.h"
#include "model/BuffAllInfo.h"
#include "shell/MonoEventHandler.h"

class TextCountdown;

// A running buff with the time it has left.
class CellBuffInfo : public Component {
 public:
  void SetData(const BuffInfo& buff);

  DESCRIBED_CLASS(CellBuffInfo, Component, m_ImgIcon, m_TxtName, m_TextCountdown)

 private:
  Ref<Image> m_ImgIcon;
  Ref<Text> m_TxtName;
  Ref<TextCountdown> m_TextCountdown;
};

// What the player's buffs add. Answers change the summary before any panel hears of them.
class PanelBuffRealTime : public MonoEventHandler {
 public:
  void OnShown() override { SetData(); }
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PanelBuffRealTime, MonoEventHandler, m_TextPerExp, m_TextPerGold, m_TextPerDrop,
                  m_TfContent, m_Cell)

 private:
  void SetData();

  Ref<Text> m_TextPerExp, m_TextPerGold, m_TextPerDrop;
  Ref<GameObject> m_TfContent;
  Ref<CellBuffInfo> m_Cell;
};
