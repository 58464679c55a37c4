#pragma once
#include "model/EnumType.h"

// A game server of the login list.
struct ServerModel : Record {
  std::int32_t id = 0;
  std::string address;
  std::int32_t port = 0;
  std::string name;
  bool hasEvent = false;
  List<std::int32_t> avatar;
  std::string screenName;  // of the account's character there
  std::int32_t level = 0;
  bool recentLogin = false;
  bool recommend = false;
  bool selected = false;
  bool newServer = false;
  std::int32_t index = 0;
  ServerStatus status = ServerStatus::OK;
};
