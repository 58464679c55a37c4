#pragma once
#include "engine/Controls.h"
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

struct HeroModel;
struct PointModel;
class SkeletonObject;
class UIRadarChart;

namespace Kaivern::Login {

// A hero among those to choose from.
class CellTabCreateCharacter : public Component {
 public:
  void SetData(const HeroModel& hero);

  DESCRIBED_CLASS(CellTabCreateCharacter, Component, lstSkeletonObjectHero, lstImgFaction)

 private:
  List<Ref<SkeletonObject>> lstSkeletonObjectHero;
  List<Ref<Image>> lstImgFaction;
};

// A stat of the chosen hero.
class CellCreateCharPoint : public Component {
 public:
  void SetData(const PointModel& point);

  DESCRIBED_CLASS(CellCreateCharPoint, Component, m_TextPoint, m_IconPoint)

 private:
  Ref<Text> m_TextPoint;
  Ref<Image> m_IconPoint;
};

// Chooses the first hero of a new character, and its name.
class PanelCreateCharacter : public BasePopup, public ITabListener {
 public:
  static Ref<PanelCreateCharacter> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void OnTabActive(int tabId, int heroId) override;

  // The heroes stand in a row that turns; the chosen one comes to the middle.
  void RotateLeft();
  void RotateRight();
  void UpdateSiblingIndexTab();

  void ButtonOkCharacterClick(bool isOn);  // asks for the name, or no longer
  void ButtonOkNameClick();

  // Attack, defence, health, pace and speed of attack as parts of the greatest values.
  static List<float> RadarValues(const List<PointModel>& stats, const List<int>& greatest);

  DESCRIBED_CLASS(PanelCreateCharacter, BasePopup, m_TfTab, m_PrefabTabChar, m_TabManager,
                  m_SkeletonChar, m_TextNameHero, m_TextDesc, m_TfPoint, m_PrefabPointChar,
                  m_UIRadarChart, m_PanelName, name, RotateLeft, RotateRight,
                  ButtonOkCharacterClick, ButtonOkNameClick)

 private:
  void ShowStats(const HeroModel& hero);

  Ref<GameObject> m_TfTab;
  Ref<TabButton> m_PrefabTabChar;
  Ref<TabManager> m_TabManager;
  List<Ref<TabButton>> m_LstTab;  // from left to right
  Ref<SkeletonObject> m_SkeletonChar;
  Ref<Text> m_TextNameHero, m_TextDesc;
  Ref<GameObject> m_TfPoint;
  Ref<CellCreateCharPoint> m_PrefabPointChar;
  Ref<UIRadarChart> m_UIRadarChart;
  Ref<GameObject> m_PanelName;
  Ref<InputField> name;
  int m_CurHeroIdSelect = -1;
};

}  // namespace Kaivern::Login
