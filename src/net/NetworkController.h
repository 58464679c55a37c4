#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "net/HttpSender.h"
#include "shell/ActionTimer.h"
#include "shell/SingletonMono.h"

class PopupBlockAndReconnect;
class SlideMessage;

using NetControllerDelegate = std::function<void()>;

// Offers everything that was received to the receivers, once a frame, and starts HTTP requests.
class NetworkController : public SingletonFreeAlive<NetworkController> {
 public:
  void OnStart() override;
  void OnFrame() override;

  // Appends an event to the receive queue. Callable from any thread.
  static void Receive(int id, std::optional<Bytes> data);

  // Changes the scene; nothing is delivered until the new one is there, 0.5 s at least.
  void LoadScene(std::string_view nextScene, RoomType roomType, bool showLoading);

  // The spinner of the current scene; hidden by the next answer, or after 10 s with a toast.
  void ShowLoading() { ShowLoadingByTime(0.5f); }
  void ShowLoadingByTime(float delay);
  void ShowLoadingNow();
  void HiddenLoading();
  // Runs once when no answer has come in time.
  void onCannotReceiveDataCallback(NetControllerDelegate callback);

  // Announcements that wait for the ticker.
  List<std::string> messageSlide;
  Ref<SlideMessage> GetSliderMessage();

  // Queues an HTTP request; of parameters with one name the first counts.
  void SendHttpRequest(int serviceId, std::string_view url, const List<HttpParam>& parameters = {});

  DESCRIBE(NetworkController, Component)
};
