/*
 * Turns a plot's server record into a growth stage and draws it. LandModel works out its time
 * limits once, and CheckStatus compares them with the clock. Land redraws when SetData brings a
 * new model and when UpdatePlanStatus moves the time on; both compare the old stage with the new,
 * so that sounds and particles follow a change. A tap runs m_ActCb first and then draws the
 * result.
 */
#include "farm/scene/Land.h"

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "base/SoundManager.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "model/Rules.h"
#include "proto/ShopMessages.h"
#include "shell/TextCountdown.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupBlock.h"

namespace {

// Kept, so that a missing picture is logged once.
Ptr<Sprite> CropPicture(LandStatus stage, int crop) {
  static std::map<std::pair<LandStatus, int>, Ptr<Sprite>> pictures;
  auto& picture = pictures[{stage, crop}];
  if (picture) return picture;
  const bool isYoung = stage == LandStatus::CHILD;
  // For crop 7 the path ends in TreeChild/7 when young, TreeMature/7 when ripe and
  // TreeMature/7-off when dead.
  return picture = ResourceHelper::LoadSpriteBundle(
             isYoung ? AssetBundleManager::BUNDLE_TREE_CHILD
                     : AssetBundleManager::BUNDLE_TREE_MATURE,
             Format("_QVEX/_Pack/{0}/{1}{2}", isYoung ? "TreeChild" : "TreeMature", crop,
                    stage == LandStatus::DIE ? "-off" : ""));
}

}  // namespace

std::int64_t FirstStage(std::int64_t seconds) {
  return Rules::FirstStage(seconds, DbManager::GetInstance()->m_ConfigFarm->maxPerSecondWater);
}

LandModel::LandModel(const PbLand& land, std::int32_t id) : m_LandId(id >= 0 ? id : land.landId) {
  const auto seed = DbManager::GetInstance()->GetItemSeedByKey(land.treeId);
  // With no seed for the key the defaults stay: stage NONE, no crop, no water or medicine.
  if (!seed) return;
  m_IdTree = land.treeId;
  // m_TimeAdult is in minutes, so 5 gives 300 seconds. The result is a duration, while
  // m_TimeHarvest and m_TimeAlive are points in time.
  m_TimeWater = FirstStage(seed->m_TimeAdult * kMinute);
  m_TimePlant = land.timePlant;
  m_TimeHarvest = land.timeHarvest;
  m_TimeAlive =
      m_TimeHarvest + DbManager::GetInstance()->m_ConfigFarm->dayAliveTree * TimeUtils::DAY_SECOND;
  m_MedicineUpQuantityStatus = land.fertilize;
  m_MedicineDownTimeStatus = land.ferTime;
  m_WaterStatus = land.hasWater;
  // Comes last, because the stage depends on the times and the water status set above.
  CheckStatus(TimeUtils::CurrentTimeSeconds());
}

void LandModel::CheckStatus(std::int64_t now) {
  // The limits go in rising order: planted at 1000 with m_TimeWater 300, the first one is 1300.
  m_LandStatus = Rules::StageAt(now, m_TimePlant + m_TimeWater, m_TimeHarvest, m_TimeAlive);
  m_IsCanUseWater = m_LandStatus == LandStatus::PLANT_SEED && m_WaterStatus == 0;
}

void Land::SetData(const Ptr<LandModel>& model) {
  // The first model has nothing to compare with, so a farm that is just being shown makes no
  // sound. The model must not be null, as the drawing below reads it.
  const auto before = std::exchange(landModel, model);
  if (before) SwitchLandStatus(before->m_LandStatus, model->m_LandStatus);
  SetDefaultUI();
  SetCountdownTime();
}

void Land::UpdatePlanStatus(std::int64_t now) {
  if (!landModel || landModel->m_LandStatus == LandStatus::NONE) return;
  // Read before CheckStatus, which overwrites the stage in place.
  const auto before = landModel->m_LandStatus;
  landModel->CheckStatus(now);
  SwitchLandStatus(before, landModel->m_LandStatus);
  SetDefaultUI();
  // Opened at 100, the countdown still shows at 102 and is hidden by an update at 103.
  if (cacheTimeActiveCD + TIME_ACTIVE_CD < now) timeCountDown->SetActive(false);
}

void Land::SetCountdownTime() {
  const auto now = TimeUtils::CurrentTimeSeconds();
  const auto stage = landModel->m_LandStatus;
  const bool isGrowing = stage == LandStatus::PLANT_SEED || stage == LandStatus::CHILD;
  cacheTimeActiveCD = now;
  timeCountDown->SetActive(isGrowing);
  // With the harvest at 1000 and now at 940, it starts from 59.
  if (isGrowing) timeCountDown->SetCountdownTime(landModel->m_TimeHarvest - now - 1);
}

void Land::SetDefaultUI() {
  const auto stage = landModel->m_LandStatus;
  const bool isMature = stage == LandStatus::MATURE, isDead = stage == LandStatus::DIE;
  const bool hasCrop = isMature || stage == LandStatus::CHILD;
  iconSeed->SetActive(stage == LandStatus::PLANT_SEED);
  goWater->SetActive(landModel->m_WaterStatus == 1);
  goFeritilize->SetActive(landModel->m_MedicineUpQuantityStatus > 0);
  goTime->SetActive(landModel->m_MedicineDownTimeStatus > 0);
  goButtonUseWater->SetActive(landModel->m_IsCanUseWater);
  iconTree->SetActive(hasCrop);
  goTreeDie->SetActive(isDead);
  if (hasCrop || isDead) {
    const auto& picture = isDead ? goTreeDie : iconTree;
    picture->SetSprite(CropPicture(stage, landModel->m_IdTree));
    picture->SetNativeSize();
  }
  // Shows the ripe crop at every stage, so a seed can be told by what it will become.
  iconTreeSmall->SetSprite(CropPicture(LandStatus::MATURE, landModel->m_IdTree));
  // This runs on each update, so the check keeps a playing effect from starting over.
  if (isMature && !_particleGrown->IsPlaying()) _particleGrown->Play();
}

void Land::SwitchLandStatus(LandStatus before, LandStatus now) {
  if (before == now) return;
  const auto play = [](std::string_view sound) { SoundManager::GetInstance().PlaySound(sound); };
  switch (now) {
    case LandStatus::PLANT_SEED:
      return play("Seeds");
    case LandStatus::CHILD:
      _particleGrown->Stop();
      return play("Ripe");
    case LandStatus::MATURE:
      return play("Ripe");
    case LandStatus::NONE:
      // An emptied plot was harvested if its crop was ripe; from any other stage, such as a dead
      // crop, it was cleared and gets no collecting effect.
      if (before != LandStatus::MATURE) return play("Pluck");
      _particleGrown->Stop();
      _particleCollect->Play();
      return play("Harvest");
    case LandStatus::DIE:
      _particleGrown->Stop();
      return;
  }
}

void Land::ButtonActionClick() {
  // Runs even for a plot without a model, so the callback must cope with null. The model is tested
  // after the call, and the redraw picks up what the callback changed.
  CallCopy(m_ActCb, landModel, skeletonEff);
  if (landModel) {
    SetCountdownTime();
    SetDefaultUI();
  }
  PopupBlock::ShowUp(0.2f);
}

DESCRIBE_CLASS(Land)
