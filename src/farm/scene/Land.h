#pragma once
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class SkeletonObject;
class TextCountdown;
struct PbLand;

// A plot that the player owns. Times are Unix seconds.
struct LandModel : Record {
  LandModel(const PbLand& land, std::int32_t id);  // below 0: the id that the record tells

  // Its stage follows from the clock.
  void CheckStatus(std::int64_t now);

  std::int32_t m_LandId = -1;
  std::int32_t m_IdTree = 0;  // the seed's key; 0: nothing grows here
  std::int32_t m_WaterStatus = 0;
  std::int64_t m_TimePlant = 0, m_TimeHarvest = 0;
  std::int64_t m_TimeWater = 0;  // seconds in which it can be watered
  std::int64_t m_TimeAlive = 0;  // when the ripe crop dies
  std::int32_t m_MedicineUpQuantityStatus = 0;
  std::int32_t m_MedicineDownTimeStatus = 0;
  LandStatus m_LandStatus = LandStatus::NONE;
  bool m_IsCanUseWater = false;
};

// A plot on the farm.
class Land : public Component {
 public:
  using Action = std::function<void(const Ptr<LandModel>&, const Ref<SkeletonObject>&)>;

  void SetData(const Ptr<LandModel>& model);
  void UpdatePlanStatus(std::int64_t now);
  void SetBuyMode(bool value) { goBuy->SetActive(value); }
  void SetLockMode(bool value) { goLock->SetActive(value); }
  const Ref<Button>& GetButtonClick() const { return btnClick; }
  void ButtonActionClick();

  Action m_ActCb;  // what a tap does

  DESCRIBED_CLASS(Land, Component, timeCountDown, goWater, goFeritilize, goTime, iconTree,
                  iconTreeSmall, iconSeed, goTreeDie, goButtonUseWater, goLock, goBuy, btnClick,
                  skeletonEff, _particleCollect, _particleGrown, ButtonActionClick)

 private:
  void SwitchLandStatus(LandStatus before, LandStatus now);
  void SetDefaultUI();
  void SetCountdownTime();

  Ref<TextCountdown> timeCountDown;
  Ref<GameObject> goWater, goFeritilize, goTime, iconSeed, goButtonUseWater, goLock, goBuy;
  Ref<Image> iconTree, iconTreeSmall, goTreeDie;
  Ref<Button> btnClick;
  Ref<SkeletonObject> skeletonEff;
  Ref<ParticleEffect> _particleCollect, _particleGrown;
  Ptr<LandModel> landModel;  // none: not owned
  std::int64_t cacheTimeActiveCD = 0;
};

// A harvest's time shows for a moment.
inline constexpr std::int64_t TIME_ACTIVE_CD = 2;
inline constexpr std::int64_t kMinute = 60;
// The first part of a growing time.
std::int64_t FirstStage(std::int64_t seconds);
