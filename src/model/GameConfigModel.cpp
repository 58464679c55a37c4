/*
 * Unpacks the server's list of lists: list 0 holds limits and slot prices, list 1 the user's
 * settings, list 3 the highest channel.
 */
#include "model/GameConfigModel.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "model/UserDataModel.h"
#include "proto/Envelopes.h"

GameConfigModel::GameConfigModel(const ListCommonVector& lstConfig) {
  const auto part = [&](int i) { return SharedUtils::GetListValue(lstConfig.aVector, i); };
  const auto limits = SharedUtils::ConvertListLongToInt(part(0).aLong);
  maxSlotItem = SharedUtils::GetListValue(limits, 0);
  maxSlotEquipment = SharedUtils::GetListValue(limits, 1);
  maxSlotShard = SharedUtils::GetListValue(limits, 2);
  starBonusArena = SharedUtils::GetListValue(limits, 3);
  // Whatever follows the four fixed numbers is a price: {90, 80, 70, 2, 10, 20} gives 10 and 20.
  for (int i = 4; i < Size(limits); ++i) listPriceSlot.push_back(limits[i]);

  auto& context = GameContext::Instance();
  context.mUserSetting = Make<UserSettingsModel>(part(1));
  if (const auto channels = part(3).aLong; !channels.empty())
    context.m_ChanelLimit = Int32(channels[0]);
}

std::int64_t GameConfigModel::GetExpByLevel(int curLevel) {
  // Emptiness is tested first because clamp needs an upper bound of at least 1. With three
  // entries, level 5 reads entry 2 and level 0 reads entry 0.
  const auto& exp = DbManager::GetInstance()->m_ConfigUser->exp;
  return exp.empty() ? 0 : exp[std::clamp(curLevel, 1, Size(exp)) - 1];
}
