/*
 * Declares a component that shows the player's avatar, name and power, toggles the buff panel and
 * refreshes itself by a timer it owns.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "shell/ActionTimer.h"

class PlayerAvatar;

// The player's card.
class PanelTopLeft : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;
  void OnClickAvatar();
  void OnClickBuff();
  void OnClickTestShake();  // for developers

  DESCRIBED_CLASS(PanelTopLeft, Component, m_PlayerAvatar, m_TextName, m_TextPower, m_PanelBuff,
                  m_GoNotiBuff, m_ImgBuff, OnClickBuff, OnClickTestShake)

 private:
  void UpdateCard();
  void ShowName(std::string name);

  Ref<PlayerAvatar> m_PlayerAvatar;
  Ref<Text> m_TextName, m_TextPower;
  Ref<GameObject> m_PanelBuff, m_GoNotiBuff;
  Ref<Image> m_ImgBuff;
  // The lambda keeps this object's address, and the timer runs on what OnFrame feeds it.
  ActionRepeatTimer m_ActionUpdateCheckBuff{1, [this] { UpdateCard(); }};
};
