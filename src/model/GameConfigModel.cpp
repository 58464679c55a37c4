#include "model/GameConfigModel.h"

#include <algorithm>

#include "config/DbManager.h"
#include "model/UserDataModel.h"
#include "proto/Envelopes.h"
#include "shell/GameContext.h"

GameConfigModel::GameConfigModel(const ListCommonVector& lstConfig) {
  const auto& limits = lstConfig.aVector[0].aLong;
  maxSlotItem = Int32(limits[0]);
  maxSlotEquipment = Int32(limits[1]);
  maxSlotShard = Int32(limits[2]);
  starBonusArena = Int32(limits[3]);
  for (int i = 4; i < Size(limits); ++i) listPriceSlot.push_back(Int32(limits[i]));

  auto& context = GameContext::Instance();
  const int channels = Int32(lstConfig.aVector[3].aLong[0]);
  context.mUserSetting = Make<UserSettingsModel>(lstConfig.aVector[1]);
  context.m_ChanelLimit = channels;
}

std::int64_t GameConfigModel::GetExpByLevel(int curLevel) {
  const auto& exp = DbManager::GetInstance()->m_ConfigUser->exp;
  return exp.empty() ? 0 : exp[std::clamp(curLevel, 1, Size(exp)) - 1];
}
