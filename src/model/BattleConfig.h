#pragma once
#include "engine/Use.h"

struct CommonVector;

// Tuning of battles and bars; the built-in values hold until the server sends its own at login.
struct BattleConfig {
  static inline float P_Height = 1.0f;
  static inline float P_Width = 0.9f;
  static inline float hSpeed = 0.015f;
  static inline std::int32_t P_timeQuestRevive = 5;  // seconds
  static inline std::int32_t P_timeImmortal = 2;
  static inline float B_timeDelayAnim = 0.3f;
  static inline std::int32_t B_acceleration = 0;
  static inline float C_Collider = 0.4f;
  static inline float C_timeDelayAttackToMove = 0.5f;
  static inline float M_timeBeHit = 0.3f;
  static inline float CL_timeAliveTextHit = 0.3f;
  static inline float CL_timeAliveComboHit = 0.2f;
  static inline float P_timeStartAuto = 2.0f;
  static inline float P_timeIdleToAuto = 0.5f;
  static inline float P_delayReady = 2.0f;
  static inline float P_attackRun2 = 0.5f;
  static inline float C_SCALE_SPEED = 20.0f;
  static inline float P_attackBlockMove = 20.0f;
  static inline float P_TimeDelayActiveItem = 1.0f;  // seconds
  static inline float P_TimeDelayMoveDone = 0.1f;
  static inline float M_timeBeHitClient = 0.3f;
  static inline float m_LerpSpeedBar = 0.02f;       // a frame
  static inline float m_TimeCallAfkStatus = 0.02f;  // seconds
  static inline std::int32_t m_LimitUseItem = 0;
  static inline float P_timeNoMove = 0.0f;
  static inline float P_RangeAttack = 4.0f;
  static inline List<std::int32_t> lstSkill{0, 1, 2, 3, 4};

  // Values that a short answer lacks stay as they are.
  static void SetData(const CommonVector& cmm);
};
