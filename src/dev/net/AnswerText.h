#pragma once
#include "engine/Use.h"

struct PbLoginGame;

// Answers as texts to show. They leave out sessions, which are as good as passwords.
class AnswerText {
 public:
  static std::string OfHttp(const Bytes& answer);
  static std::string OfLogin(PbLoginGame login);
  // The raw payload of any answer.
  static std::string ForLog(int service, const Bytes& answer);
};
