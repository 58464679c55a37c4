/*
 * Stamps the clock, sends a ping and halves the time until its answer: 80 ms give 40.
 */
#include "net/Ping.h"

#include "base/Game.h"
#include "base/TimeUtils.h"
#include "net/XSocket.h"

void Ping::StartPing() {
  lastTick = TimeUtils::CurrentTimeMillis();
  Game::Instance().session->SendPing();
}

void Ping::EndPing() {
  if (lastTick == -1) return;
  ping = static_cast<int>((TimeUtils::CurrentTimeMillis() - lastTick) / 2);
  lastTick = -1;
}
