/*
 * Declares the popup for a single pet or monster; ShowUp is the way in, and a tab can be filled
 * only after SetData has stored what to show.
 */
#pragma once
#include "model/PetInfo.h"
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class PanelMonsterAndPetHealth;
class PanelMonsterAndPetUpStar;
class PointFly;
class SkeletonObject;

// All about one pet or monster: its health, its next star, and the skill that pets have.
class PopupMonsterAndPetInfo : public BasePopup, public ITabListener {
 public:
  enum Tab : std::int32_t { TAB_INFO = 1, TAB_UP_STAR = 2, TAB_SKILL = 3 };

  static Ref<PopupMonsterAndPetInfo> ShowUp(const Ptr<PetInfo>& info, TypeShowPopupAnimalInfo type);
  void OnCreate() override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupMonsterAndPetInfo, BasePopup, m_TabManager, m_PanelHealth, m_PanelUpStar,
                  m_PanelSkill, m_TextName, m_TextSkill, m_TextRank, m_TextPower, m_LstStarOn,
                  m_ImgFaction, m_SkeletonObject, m_PointStartFly, m_PrefabPointFly)

 private:
  // Also run again after a new star, with the same info and type.
  void SetData(const Ptr<PetInfo>& info, TypeShowPopupAnimalInfo type);
  void AskForStar(const Ptr<PetInfo>& info);
  void OnStarUp(PetType type, const List<CommonVector>& news);
  void FlyGains(const PetModel& pet) const;

  Ref<TabManager> m_TabManager;
  Ref<PanelMonsterAndPetHealth> m_PanelHealth;
  Ref<PanelMonsterAndPetUpStar> m_PanelUpStar;
  Ref<GameObject> m_PanelSkill, m_PointStartFly;
  Ref<Text> m_TextName, m_TextSkill, m_TextRank, m_TextPower;
  // In the order in which they light up, from the first star on.
  List<Ref<CanvasGroup>> m_LstStarOn;
  Ref<Image> m_ImgFaction;
  Ref<SkeletonObject> m_SkeletonObject;
  Ref<PointFly> m_PrefabPointFly;
  // Its m_PetModel is exchanged by OnStarUp, so read the model through it each time and do not
  // keep a reference.
  Ptr<PetInfo> m_PetInfo;
  // Decides whether the health panel has its feeding slider, and which tab buttons are hidden.
  TypeShowPopupAnimalInfo m_TypeShow = TypeShowPopupAnimalInfo::PREVIEW;
  // Outlives a refill, so that the same tab is drawn again.
  std::int32_t m_CurrBtnTabId = TAB_INFO;
};
