/*
 * Carries the progress of a reconnect as a record: a status, the current attempt and the limit of
 * attempts. A default one says FAILED.
 */
#pragma once
#include "engine/Use.h"

// How far a reconnect is.
struct ReconnectData : Record {
  enum Status : std::int32_t { FAILED = 0, RECONNECTED = 1, TRYING = 2 };

  ReconnectData() = default;
  ReconnectData(int status, int attempts, int maxAttempts)
      : status(status), attempts(attempts), maxAttempts(maxAttempts) {}

  std::int32_t status = FAILED;
  std::int32_t attempts = 0;  // from 1
  std::int32_t maxAttempts = 0;
  DESCRIBE(ReconnectData, void, status, attempts, maxAttempts)
};
