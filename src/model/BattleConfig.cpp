/*
 * Copies the server's flat list of battle settings into the static fields of BattleConfig. A table
 * of pointers pairs each position in the answer with its field, and the pointer's type decides how
 * the number is converted. The order of that table is therefore part of the message format: moving
 * a row would send values to the wrong fields.
 */
#include "model/BattleConfig.h"

#include <variant>

#include "proto/Envelopes.h"

void BattleConfig::SetData(const CommonVector& cmm) {
  // In the order of the answer.
  static const std::variant<float*, std::int32_t*> kFields[] = {&P_Height,
                                                                &P_Width,
                                                                &hSpeed,
                                                                &P_timeQuestRevive,
                                                                &P_timeImmortal,
                                                                &B_timeDelayAnim,
                                                                &B_acceleration,
                                                                &C_Collider,
                                                                &C_timeDelayAttackToMove,
                                                                &M_timeBeHit,
                                                                &CL_timeAliveTextHit,
                                                                &CL_timeAliveComboHit,
                                                                &P_timeStartAuto,
                                                                &P_timeIdleToAuto,
                                                                &P_delayReady,
                                                                &P_attackRun2,
                                                                &C_SCALE_SPEED,
                                                                &P_attackBlockMove,
                                                                &P_TimeDelayActiveItem,
                                                                &P_TimeDelayMoveDone,
                                                                &M_timeBeHitClient,
                                                                &m_LerpSpeedBar,
                                                                &m_TimeCallAfkStatus,
                                                                &m_LimitUseItem,
                                                                &P_timeNoMove};
  constexpr int kCount = std::size(kFields);
  // Stops at the shorter of the two, so a short answer leaves the later fields alone and surplus
  // numbers are ignored.
  for (int i = 0; i < std::min(Size(cmm.aLong), kCount); ++i) {
    const std::int64_t sent = cmm.aLong[i];
    // Numbers arrive in hundredths. Whole fields lose the fraction by integer division, so 250
    // becomes 2, while a float field gets 2.5. Only index 2, hSpeed, comes in thousandths: 15
    // becomes 0.015.
    if (const auto whole = std::get_if<std::int32_t*>(&kFields[i]))
      **whole = Int32(sent / 100);
    else
      *std::get<float*>(kFields[i]) = static_cast<float>(sent) / (i == 2 ? 1000 : 100);
  }
  // The last field is a float that holds whole numbers: 250 is first stored as 2.5 and then cut to
  // 2. The size check limits this to answers that reached the field.
  if (Size(cmm.aLong) >= kCount) P_timeNoMove = static_cast<float>(Truncate(P_timeNoMove));
}
