#pragma once
#include <optional>

#include "engine/Use.h"

// One frame: its kind and its body.
struct XPacket {
  static constexpr char HEADER_OUT_GAME = '1';  // an envelope of commands
  static constexpr char HEADER_INPUT = '2';     // real-time input

  XPacket() = default;
  explicit XPacket(Bytes body) : header(HEADER_OUT_GAME), body(std::move(body)) {}

  int serviceId = -1;  // stays in the client
  char header = 0;
  std::optional<Bytes> body;
};
