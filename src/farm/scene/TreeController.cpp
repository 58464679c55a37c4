/*
 * Shows one tree and takes it from bare to flowering to bearing fruit as time passes. SetData
 * works out when the stages change, and UpdateStatus, given the current time, has CheckStatus pick
 * the stage. ChangeState then swaps pictures, particles and sound. A harvest comes in as another
 * SetData with a later planted time, which starts the round again.
 */
#include "farm/scene/TreeController.h"

#include "base/SoundManager.h"
#include "base/TimeUtils.h"
#include "farm/scene/Land.h"
#include "model/ItemFarmModel.h"
#include "shell/TextCountdown.h"

void TreeController::SetData(std::int64_t now, std::int64_t planted,
                             const Ptr<ItemSeedModel>& row) {
  time = planted;
  SetActive(time != 0);
  if (time == 0) return;
  timeCountDown->SetActive(false);
  const auto picture = "_QVEX/Farm/Images/Tree/" + Decimal(row->m_ItemKey);
  imgTree->SetSprite(picture);
  flower->SetSprite(picture + "_flower");
  plantGrouwn->SetSprite(picture + "_fruit");
  timeHarvest = time + row->m_TimeAdult * kMinute;
  // A span counted from time, whereas timeHarvest is a point in time.
  timeChild = FirstStage(timeHarvest - time);
  CheckStatus(now);
}

void TreeController::UpdateStatus(std::int64_t now) {
  if (time == 0) return;
  // Fruit stays until SetData brings a new time, so a mature tree needs no check.
  if (!IsMature()) CheckStatus(now);
  if (cacheTimeActiveCD + TIME_ACTIVE_CD < now) timeCountDown->SetActive(false);
}

void TreeController::CheckStatus(std::int64_t now) {
  // The comparison is strict, so at timeHarvest itself the tree is not yet mature.
  const auto stage = timeHarvest < now        ? LandStatus::MATURE
                     : now - time > timeChild ? LandStatus::CHILD
                                              : LandStatus::PLANT_SEED;
  if (stage != curState) ChangeState(stage);
}

void TreeController::ChangeState(LandStatus stage) {
  DisableAll();
  const bool isBare = stage == LandStatus::PLANT_SEED;
  // The first stage after creation makes no sound. The exchange must come before the calls of
  // IsMature below, which read curState.
  if (std::exchange(curState, stage) != LandStatus::NONE)
    SoundManager::GetInstance().PlaySound(isBare ? "Harvest" : "Ripe");
  if (isBare) return _particleCollect->Play();
  (IsMature() ? plantGrouwn : flower)->SetActive(true);
  (IsMature() ? _particleHasFruit : _particleHasFlower)->Play();
}

void TreeController::DisableAll() {
  plantGrouwn->SetActive(false);
  flower->SetActive(false);
  for (const auto& particles : {_particleCollect, _particleHasFruit, _particleHasFlower})
    particles->Stop();
}

void TreeController::ShowDesc() {
  cacheTimeActiveCD = TimeUtils::CurrentTimeSeconds();
  timeCountDown->SetActive(true);
  timeCountDown->SetCountdownTime(timeHarvest - cacheTimeActiveCD - 1);
}

DESCRIBE_CLASS(TreeController)
