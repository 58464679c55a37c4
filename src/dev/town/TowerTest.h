#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

class TextCountdown;

// Sends the tower's commands and shows its state as it comes. The scene enters the fight.
class TowerTest : public MonoEventHandler {
 public:
  void OnStart() override { m_DataSender->TowerStatus(); }
  void ProcessKEvent(int service, const Bytes* data) override;

  void OnClickTowerStatus() { m_DataSender->TowerStatus(); }
  void OnClickTowerBuyTurn();
  void OnClickTowerAttack() { m_DataSender->TowerAttack(); }
  void OnClickTowerSmart();
  void ShowHelp();

  DESCRIBED_CLASS(TowerTest, MonoEventHandler, m_InputNumber, m_TextStatus, m_TextCurrentKey,
                  m_TextCurrentLevel, m_TextCdMax, m_TextMaxBuy, m_TextCountdown,
                  OnClickTowerStatus, OnClickTowerBuyTurn, OnClickTowerAttack, OnClickTowerSmart,
                  ShowHelp)

 private:
  void ShowStatus(const List<std::int64_t>& status);

  Ref<InputField> m_InputNumber;
  Ref<Text> m_TextStatus, m_TextCurrentKey, m_TextCurrentLevel, m_TextCdMax, m_TextMaxBuy;
  Ref<TextCountdown> m_TextCountdown;
  bool hasSwept_ = false;  // and waits for the reward
};
