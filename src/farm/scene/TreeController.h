#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class TextCountdown;
struct ItemSeedModel;

// A fruit tree on the farm. It bears again and again, and never dies.
class TreeController : public Component {
 public:
  void OnCreate() override { DisableAll(); }
  // Planted at that time, or when it was harvested last; 0: not owned.
  void SetData(std::int64_t now, std::int64_t planted, const Ptr<ItemSeedModel>& row);
  void UpdateStatus(std::int64_t now);
  bool IsMature() const { return curState == LandStatus::MATURE; }
  void ShowDesc();  // how long its fruit takes

  DESCRIBED_CLASS(TreeController, Component, imgTree, plantGrouwn, flower, timeCountDown,
                  _particleCollect, _particleHasFruit, _particleHasFlower)

 private:
  void CheckStatus(std::int64_t now);
  void ChangeState(LandStatus stage);
  void DisableAll();

  Ref<Image> imgTree, plantGrouwn, flower;  // bare; what is on it
  Ref<TextCountdown> timeCountDown;
  Ref<ParticleEffect> _particleCollect, _particleHasFruit, _particleHasFlower;
  std::int64_t time = 0, timeHarvest = 0, timeChild = 0, cacheTimeActiveCD = 0;
  LandStatus curState = LandStatus::NONE;  // that shows
};
