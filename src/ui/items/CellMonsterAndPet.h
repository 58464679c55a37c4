/*
 * Declares a card for one pet or monster that reports taps through callbacks. A list sets the
 * callbacks and calls SetData, and each callback then receives the PetInfo given last. The marks
 * for selection and health are not touched by SetData, so a card that is used again keeps them
 * until they are set anew.
 */
#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "model/PetInfo.h"

class SkeletonObject;

// A pet or monster on a card, in lists where the player cares for it or picks it.
class CellMonsterAndPet : public Component {
 public:
  using Callback = std::function<void(const Ptr<PetInfo>&)>;
  // With the star that flies away.
  using StarCallback = std::function<void(const Ptr<PetInfo>&, const Ref<GameObject>&)>;

  // Must come before any tap, since the handlers read the kept info; `info` and its m_PetModel
  // must not be null.
  void SetData(const Ptr<PetInfo>& info, PetType type, TypeShowPopupAnimalInfo typeShow);
  void SetSelected(bool value) { m_GoSelected->SetActive(value); }
  // SetData sets the lock from m_IsUnlock, so a different choice has to be made after it.
  void SetLock(bool value) { m_GoLock->SetActive(value); }
  void SetHealthy(bool value) { m_GoNoHealthy->SetActive(value); }  // true: it is not

  void SetClickCbTakeCare(Callback callback) { m_CbClickTakeCare = std::move(callback); }
  void SetClickCbReceiveStar(StarCallback callback) { m_CbClickReceiveStar = std::move(callback); }
  // These two only for what the player has.
  void SetClickCbViewInfo(Callback callback) { m_CbClickViewInfo = std::move(callback); }
  void SetClickLongCallback(Callback callback) { m_CbClickLongViewInfo = std::move(callback); }

  // The handlers are also listed in DESCRIBED_CLASS, so a rename has to be made there too.
  void OnClickTakeCare();
  void OnClickReceiveStar();
  void OnClickViewInfo();
  void OnClickLongViewInfo();

  DESCRIBED_CLASS(CellMonsterAndPet, Component, m_TextName, m_ImgFaction, m_LstStarOn,
                  m_SliderHealth, m_TextHealth, m_TextBonusStar, m_ImgButtonBonusStar,
                  m_ImgBonusStar, m_GoLock, m_GoTakeCare, m_ImgBgr, m_ImgRank, m_SkeletonObject,
                  m_GoShadow, m_GoSelected, m_GoNoHealthy, m_GoStar, OnClickTakeCare,
                  OnClickReceiveStar, OnClickViewInfo, OnClickLongViewInfo)

 private:
  void ShowFigure(const PetModel& pet, PetType type);
  void ShowHealth(const PetModel& pet);
  void ShowBonusStar(const PetModel& pet);

  Ref<Text> m_TextName, m_TextHealth, m_TextBonusStar;
  Ref<Image> m_ImgBgr, m_ImgRank, m_ImgFaction, m_ImgButtonBonusStar, m_ImgBonusStar;
  List<Ref<GameObject>> m_LstStarOn;
  Ref<Slider> m_SliderHealth;
  Ref<SkeletonObject> m_SkeletonObject;
  Ref<GameObject> m_GoLock, m_GoTakeCare, m_GoShadow, m_GoSelected, m_GoNoHealthy, m_GoStar;
  // Null until the first SetData.
  Ptr<PetInfo> m_PetInfoMainData;
  // Starts with NONE, so the first real figure differs from it and gets loaded.
  std::pair<int, PetType> figure_{0, PetType::NONE};  // whom the skeleton shows
  Callback m_CbClickTakeCare, m_CbClickViewInfo, m_CbClickLongViewInfo;
  StarCallback m_CbClickReceiveStar;
};
