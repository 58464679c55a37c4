#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/EnumType.h"
#include "shell/SingletonMono.h"

struct BonusModel;
class GameItemImage;
class TfCellBonusItem;

// A row of the reward toast.
class CellToastHoriBonus : public Component {
 public:
  void SetData(const List<Ptr<Record>>& items);
  Ref<GameItemImage> m_PrefabCellBonus;

  DESCRIBED_CLASS(CellToastHoriBonus, Component, m_PrefabCellBonus)
};

// A short message that rises, fades and goes by itself.
class Toast : public Component {
 public:
  static Ref<GameObject> ShowUp(std::string_view text,
                                TypeToastText type = TypeToastText::TOAST_DEFAULT);
  static void Tell(std::string_view key);  // a text of the interface
  static Ref<Toast> ShowUpToast(std::string_view text, TypeToastText type);
  static Ref<GameObject> ShowUp(const BonusModel& bonus, bool onlyShowPositiveItem);

  void OnCreate() override { HideAllToast(); }
  void OnStart() override;
  void SetText(std::string_view text, TypeToastText type);
  void SetBonus(const BonusModel& bonus, bool onlyShowPositiveItem, int endValue);
  void HideAllToast();

  std::function<void()> m_CbDone;  // after it has gone

  DESCRIBED_CLASS(Toast, Component, m_Text1, m_PanelToast1, m_PanelToast2, m_PanelToast3,
                  m_PanelToast4, m_PrefabCellBonus, m_SetToLast, m_CanvasOverride)

 private:
  void PlayAniMove(const Ref<GameObject>& panel, float height);
  void PlayAniFade();

  Ref<Text> m_Text1;
  // A text; success; failure; a reward.
  Ref<GameObject> m_PanelToast1, m_PanelToast2, m_PanelToast3, m_PanelToast4;
  Ref<CellToastHoriBonus> m_PrefabCellBonus;
  bool m_SetToLast = true;
  Ref<Canvas> m_CanvasOverride;
  Ref<GameObject> m_ImageBgr;  // the panel that shows
};

// Two plain looks of a text.
class PlainToast : public Component {
 public:
  void OnStart() override;
  void SetText(std::string_view text) { m_Text->SetText(text); }

  DESCRIBED_CLASS(PlainToast, Component, m_Text, m_ImageBgr, m_SetToLast, m_CanvasOverride)

 private:
  Ref<Text> m_Text;
  Ref<Image> m_ImageBgr;
  bool m_SetToLast = true;
  Ref<Canvas> m_CanvasOverride;
};
class Toast1 : public PlainToast {
 public:
  static Ref<GameObject> ShowUp(std::string_view text);
  DESCRIBED_CLASS(Toast1, PlainToast)
};
class Toast2 : public PlainToast {
 public:
  static Ref<GameObject> ShowUp(std::string_view text);
  DESCRIBED_CLASS(Toast2, PlainToast)
};

// Tells now and then how much of a time is left.
class CooldownShowToast : public SingletonBindAlive<CooldownShowToast> {
 public:
  // In the text {0} stands for the time.
  void SetDataReceive(std::string_view desc, std::int64_t timeSecond);

  DESCRIBED_CLASS(CooldownShowToast, Component)

 private:
  Routine Count();
  void Show(std::int64_t number, std::string_view unit) const;

  std::string m_Desc;
  std::int64_t m_TimeRemaining = 0;
  Routine counting_;
};

// A reward that floats up from a place in the world.
class WorldBonusToast : public Component {
 public:
  static Ref<WorldBonusToast> ShowUp(const BonusModel& bonus, GameObject* parent,
                                     bool getNegativeItemNumber);
  void SetData(const BonusModel& bonus, bool getNegativeItemNumber);
  void PlayAnimMove();

  DESCRIBED_CLASS(WorldBonusToast, Component, m_TfCellItem, m_PrefabCellItem, m_OffsetFly,
                  m_DurationFly)

 private:
  Ref<GameObject> m_TfCellItem;
  Ref<TfCellBonusItem> m_PrefabCellItem;
  float m_OffsetFly = 150;
  float m_DurationFly = 1;  // seconds
};
