/*
 * Declares a popup that keeps a sorted list of heroes and draws the one at m_CurrentHeroIndex.
 * ShowUp hands out a popup that is already filled, or null if it did not open; the caller can then
 * set m_CbChangeHero to hear of a change.
 */
#pragma once
#include "shell/BasePopup.h"

class SkeletonObject;
class SlotItemUI;
class UIRadarChart;
struct HeroModel;
namespace Kaivern::Login {
class CellCreateCharPoint;
}

// Pages through the player's heroes and changes the one in use.
class PanelChangeHero : public BasePopup {
 public:
  static Ref<PanelChangeHero> ShowUp();
  void ProcessKEvent(int service, const Bytes* data) override;

  void ButtonNextClick() { Turn(1); }
  void ButtonPrevClick() { Turn(-1); }
  void ButtonUseSkin();

  // Called once the reply has come and the new hero is recorded, just before the popup closes.
  std::function<void()> m_CbChangeHero;

  DESCRIBED_CLASS(PanelChangeHero, BasePopup, lstSlotEquipUI, uIRadarChart, tfPoint, skeletonChar,
                  prefabPointChar, goButtonChangeHero, goFieldUsing, goNext, goBack, txtNameHero,
                  txtDescHero, imgFaction, ButtonNextClick, ButtonPrevClick, ButtonUseSkin)

 private:
  void SetData();
  void Turn(int step);
  void InitDataHero();
  void ShowWorn();
  void ShowStats();

  List<Ref<SlotItemUI>> lstSlotEquipUI;
  Ref<UIRadarChart> uIRadarChart;
  Ref<GameObject> tfPoint;
  Ref<SkeletonObject> skeletonChar;
  // Copied into tfPoint for each stat of the hero shown.
  Ref<Kaivern::Login::CellCreateCharPoint> prefabPointChar;
  Ref<GameObject> goButtonChangeHero, goFieldUsing, goNext, goBack;
  Ref<Text> txtNameHero, txtDescHero;
  Ref<Image> imgFaction;
  List<Ptr<HeroModel>> m_ListHero;  // the one in use comes first
  Ptr<HeroModel> m_CurrentHero;
  // Below 0 until SetData sets it to the first hero.
  std::int32_t m_CurrentHeroIndex = -1;
};
