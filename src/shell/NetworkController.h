#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"
#include "shell/ActionTimer.h"
#include "shell/SingletonMono.h"

class PopupBlockAndReconnect;
class PopupLoadingScene;
class SlideMessage;
struct ReconnectData;

using NetControllerDelegate = std::function<void()>;

// Once a frame, offers everything that was received to the receivers and starts HTTP requests.
class NetworkController : public SingletonFreeAlive<NetworkController> {
 public:
  void OnStart() override;
  void OnFrame() override;

  // While one exists nothing is delivered: another thread makes what the receivers read.
  class Silence {
   public:
    Silence() { ++silences_; }
    ~Silence() { --silences_; }
    Silence(const Silence&) = delete;
    Silence& operator=(const Silence&) = delete;
  };

  // Delivery pauses until the new scene is there, 0.5 s at least.
  void LoadScene(std::string_view nextScene, RoomType roomType, bool showLoading);
  bool IsDelivering() const { return !changeScene && silences_ == 0; }

  // Tells why the session is over. It ends first, or it would log in again behind the box once the
  // server hangs up.
  static void EndSession(std::string_view reason, std::string_view button,
                         std::function<void()> action);

  // The spinner of the current scene. The next answer hides it; without one it goes after 10 s,
  // with a toast.
  void ShowLoading() { ShowLoadingByTime(0.5f); }
  void ShowLoadingByTime(float delay);
  void ShowLoadingNow();
  void HiddenLoading();
  // Runs once, at the next answer that does not come in time.
  void onCannotReceiveDataCallback(NetControllerDelegate callback);

  DESCRIBE(NetworkController, Component)

 private:
  void StartHttpRequests();
  void DeliverReceived();
  void ProcessPackage(int id, const Bytes* data, bool isBehind);
  void Announce(const List<std::string>& texts);
  void CheckMsgSlide();
  const Ref<SlideMessage>& GetSliderMessage();
  void ShowReconnect(const ReconnectData& state);
  void CountLoadingTime();
  void CheckNextDay();
  void CheckPacks();
  Routine ResumeDelivery(Ref<PopupLoadingScene> screen);

  static inline int silences_ = 0;
  bool changeScene = false;
  Routine resuming_;
  bool IsLoading = false;
  float timeCount = 0;  // how long the spinner has been showing
  NetControllerDelegate m_CannotReceiveDataCB;

  List<std::string> messageSlide;  // announcements that wait for the ticker
  Ref<SlideMessage> slideMessage;
  Ptr<ActionRepeatTimer> m_ActionUpdate;
  Ref<PopupBlockAndReconnect> popupBlockAndReconnect;
};
