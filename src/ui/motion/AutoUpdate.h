#pragma once
// Counters and bars that keep up with what the player has.
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/EnumType.h"
#include "shell/ActionTimer.h"

class SliderBarInfo;
class SliderExp;
class TextAnimCount;

// A counter of a currency, an item or a stat.
class AutoUpdateResource : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;
  void AddClick();  // leads to where one gets more

  DESCRIBED_CLASS(AutoUpdateResource, Component, m_ImageIcon, m_TypeAll, m_ResouceType, itemId,
                  m_TextValue, m_BtnAdd, AddClick)

 private:
  void Refresh();
  std::int64_t Value() const;
  Ptr<Sprite> Icon() const;
  GoToFunction WayToMore() const;

  Ref<Image> m_ImageIcon;
  TypeAutoUpdateResource m_TypeAll = TypeAutoUpdateResource::ITEM_CONSUM;
  ResourceType m_ResouceType = ResourceType::BY_ID;
  std::int32_t itemId = 0;
  Ref<TextAnimCount> m_TextValue;
  Ref<GameObject> m_BtnAdd;  // hidden where no way leads
  std::int64_t m_CurrentValue = -999;
  ActionRepeatTimer m_ActionUpdate{0.3f, [this] { Refresh(); }};  // seconds
};

// The player's health, mana or experience.
class AutoUpdateSliderBar : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;

  DESCRIBED_CLASS(AutoUpdateSliderBar, Component, SliderType, m_FormatType, info, m_SliderExp,
                  showPhanTram, soThapPhan)

 private:
  void Refresh();
  void UpdateMaxValue();
  void UpdateNewValue();

  SliderBarType SliderType = SliderBarType::HP;
  FormatType m_FormatType = FormatType::NORMAL;
  Ref<SliderBarInfo> info;
  Ref<SliderExp> m_SliderExp;
  bool showPhanTram = false;    // a percentage
  std::int32_t soThapPhan = 2;  // with so many digits behind the point
  static constexpr std::int64_t kUnknown = -9999;
  std::int64_t m_CurrentValue = kUnknown, m_CurrentArmor = kUnknown, m_MaxValue = kUnknown;
  ActionRepeatTimer m_ActionUpdate{0.3f, [this] { Refresh(); }};  // seconds
};
