/*
 * Asks the server for another map when the player arrives at the pad. hasSend starts false and is
 * set after a first wait, and again after each request, so that standing on the pad doesn't repeat
 * it. Maps with a gate feature must also be unlocked.
 */
#include "world/TeleportController.h"

#include "config/DbManager.h"
#include "shell/Utils.h"

namespace {

constexpr float kFirstWait = 1, kNextWait = 5;  // seconds

// The feature that leads to a map; none for the open ones.
std::optional<GoToFunction> GateOf(TeleportMap map) {
  if (map == TeleportMap::MOUNTAIN_FOREST) return GoToFunction::GUILD;
  if (map == TeleportMap::FARM) return GoToFunction::FARM;
  return std::nullopt;
}

}  // namespace

void TeleportController::OnCreate() {
  Place::OnCreate();
  CallDelayed(kFirstWait, [this] { hasSend = true; });
}

void TeleportController::SetData(const TeleportDataModel& data) {
  teleportId = TeleportMap{data.id};
  DisableAllType();
  if (data.type > 0) ActiveGoType(data.type);
  SetActive(true);
  pos = {data.pos[0], data.pos[1]};
}

void TeleportController::ActiveGoType(int type) {
  DisableAllType();
  // Type 1 is goType[0]; SetData skips type 0, which leaves the pad without a look.
  goType[type - 1]->SetActive(true);
}
void TeleportController::DisableAllType() {
  for (const auto& look : goType) look->SetActive(false);
}

void TeleportController::Arrive() {
  // Readiness is tested first, so the toast of a locked map stays away during a wait; a refusal
  // itself starts no wait.
  if (!hasSend || !MayGo()) return;
  m_DataSender->InitMap(static_cast<std::int64_t>(teleportId));
  hasSend = false;
  CallDelayed(kNextWait, [this] { hasSend = true; });
}

// Tells what a locked map needs.
bool TeleportController::MayGo() const {
  const auto gate = GateOf(teleportId);
  if (!gate) return true;
  const auto feature = DbManager::GetInstance()->GetFeatureById(static_cast<int>(*gate));
  // A gate missing from the table keeps the map closed, without a toast.
  if (!feature) return false;
  if (!Utils::IsFeatureLocked(*feature)) return true;
  Utils::RequireToUnlockToast(*feature);
  return false;
}

DESCRIBE_CLASS(TeleportController)
