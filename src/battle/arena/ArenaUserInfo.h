#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class PlayerAvatar;
class SliderBarInfo;
struct PbBattleArenaUserInfo;

// One of the two players of an arena battle.
class ArenaUserInfo : public Component {
 public:
  void SetData(const PbBattleArenaUserInfo& user);
  // What was won or lost; the stars bring some of it.
  void SetTextPoint(std::int64_t points, std::int32_t stars);
  void SetSlider(float value);

  DESCRIBED_CLASS(ArenaUserInfo, Component, m_PlayerAvatar, m_TextPoint, m_TextName, m_Slider,
                  SetData, SetSlider)

 private:
  Ref<PlayerAvatar> m_PlayerAvatar;
  Ref<Text> m_TextPoint, m_TextName;
  Ref<SliderBarInfo> m_Slider;  // may be missing
};
