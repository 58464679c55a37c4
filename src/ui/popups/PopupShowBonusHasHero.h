#pragma once
#include "model/BonusModel.h"
#include "shell/BasePopup.h"

class PlayerUI;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// The heroes of a reward, one at a time, beside all else it holds.
class PopupShowBonusHasHero : public BasePopup {
 public:
  // The reward holds at least one hero.
  static Ref<PopupShowBonusHasHero> ShowUp(const Ptr<BonusModel>& bonus, bool isShowPointEquip);
  void OnCreate() override;
  void ButtonNextClick();
  void ButtonPrevClick();

  DESCRIBED_CLASS(PopupShowBonusHasHero, BasePopup, m_PoolBonus, m_PlayerUI, m_TextNameHero,
                  m_GoBoxArrow, m_GoBoxItems, ButtonNextClick, ButtonPrevClick)

 private:
  void SetItemBonus(const BonusModel& bonus);
  void ShowHero(int index);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_PoolBonus;
  Ref<PlayerUI> m_PlayerUI;
  Ref<Text> m_TextNameHero;
  Ref<GameObject> m_GoBoxArrow, m_GoBoxItems;
  List<BonusHero> m_ListBonusHero;
  int m_CurrentHeroIndex = -1;
  bool isShowPointEquip = false;
};
