#pragma once
#include <functional>

#include "engine/Ref.h"

namespace engine {

struct HttpAnswer {
  int status = 0;  // 0 when there was none
  Bytes body;
  std::string error;  // never holds the address; "" on success. 400 and up is an error
  bool Ok() const { return error.empty(); }
};

// Requests run beside the game; answers arrive on the main thread, in the order of their
// completion, never inside the call. http and https only, certificates are checked.
class Http {
 public:
  // Answers a number for Cancel.
  static int Get(const std::string& url, float timeoutSeconds,
                 std::function<void(HttpAnswer)> done);
  // Also tells how far it is: bytes there, bytes in all (0 when unknown).
  static int Download(const std::string& url, float timeoutSeconds,
                      std::function<void(std::int64_t, std::int64_t)> progress,
                      std::function<void(HttpAnswer)> done);
  static void Cancel(int request);
  // What later answers should be written in, such as "vi".
  static void SetLanguage(const std::string& code);
  static std::string Escape(std::string_view text);  // for a query; a blank becomes "+"
  static std::string Unescape(std::string_view text);
};

}  // namespace engine
