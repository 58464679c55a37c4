#pragma once
#include "boot/SDKActionResult.h"

namespace engine {
class Json;
}

namespace SDKQvex {

// Reads what a publisher's native sign-in service tells: one JSON object for each message.
class QvexNativeDataProcessor : public Component {
 public:
  static constexpr std::string_view GAME_OBJECT_NAME = "QvexNativeProcessor";
  static Ref<QvexNativeDataProcessor> Instance();  // made at first use, kept across scenes

  void HandleNativeData(std::string text);

  SDKBrumel::SDKActionResultHandler NativeDataReceivedCb;

  DESCRIBED_CLASS(QvexNativeDataProcessor, Component, HandleNativeData)

 private:
  void Dispatch(const SDKBrumel::SDKActionResult& result) const;
  void OpenSignIn(const Json& data);
};

}  // namespace SDKQvex
