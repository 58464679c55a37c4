#pragma once
#include "engine/Use.h"

// The platform's Google sign-in. A computer has none: every attempt fails there.
class GoogleSignIn {
 public:
  struct Configuration {
    std::string WebClientId;
    bool UseGameSignIn = false;
    bool RequestIdToken = true;
    bool RequestAuthCode = true;
    bool ForceTokenRefresh = false;
    bool RequestEmail = true;
  };
  enum class Status { SUCCEEDED, CANCELLED, FAULTED };
  struct Result {
    Status status = Status::FAULTED;
    std::string error;
    std::string displayName, userId;
    std::string authCode;  // for the account server
  };

  virtual ~GoogleSignIn() = default;
  // Answers on the main thread.
  virtual void SignIn(const Configuration&, const std::function<void(const Result&)>& done) {
    done({Status::FAULTED, "this device has no such service", "", "", ""});
  }
  virtual void SignOut() {}
  virtual void Disconnect() {}

  static inline Ptr<GoogleSignIn> service = Make<GoogleSignIn>();
};
