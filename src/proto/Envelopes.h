#pragma once
// What travels in a frame, and the two payloads that most commands have.
#include "proto/Message.h"

// One command or answer; also an entry of the receive queue.
struct PbAction final : Message {
  PbAction() = default;
  PbAction(int actionId, std::optional<Bytes> data = std::nullopt)
      : actionId(actionId), data(std::move(data)) {}

  std::int32_t actionId = 0;
  std::optional<Bytes> data;  // none: the command has no payload
  CODED
};

// A frame from the client: one command, with the session that authorises it.
struct RequestData final : Message {
  std::string session;
  List<PbAction> actions;
  CODED
};

// A frame from the server: answers and pushed messages in their order.
struct ResponseData final : Message {
  List<PbAction> aAction;
  CODED
};

// Numbers and texts by position; what each means is fixed per command. Fractions travel as
// whole numbers, scaled by 100 or 1000.
struct CommonVector final : Message {
  CommonVector() = default;
  CommonVector(List<std::int64_t> aLong, List<std::string> aString = {})
      : aLong(std::move(aLong)), aString(std::move(aString)) {}

  List<std::int64_t> aLong;
  List<std::string> aString;
  CODED
};

struct ListCommonVector final : Message {
  ListCommonVector() = default;
  ListCommonVector(List<CommonVector> aVector) : aVector(std::move(aVector)) {}

  List<CommonVector> aVector;
  CODED
};

struct ListAction final : Message {
  List<PbAction> aAction;
  CODED
};
