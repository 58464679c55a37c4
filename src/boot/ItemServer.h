#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/ServerModel.h"

namespace Kaivern::Login {

// How a server's state looks on every screen.
struct ServerLook {
  std::string_view dot;   // a picture
  std::string_view text;  // a key
  Color color;            // of the text

  Ptr<Sprite> Dot() const;
  static const ServerLook* Of(ServerStatus status);  // none for a state that has no look
};

// One server of a list, with the account's character there.
class ItemServer : public Component {
 public:
  using Callback = std::function<void(const Ptr<ServerModel>&)>;

  void SetServerInfo(const Ptr<ServerModel>& server);
  void SetClickCallback(Callback callback) { m_ClickCallback = std::move(callback); }
  void OnClick();

  DESCRIBED_CLASS(ItemServer, Component, mServerName, m_GoNew, m_ImgStatus, m_GoBoxAvatar, mLevel,
                  mUserName, m_ImgAvatar, OnClick)

 private:
  Ptr<ServerModel> m_ServerInfo;
  Callback m_ClickCallback;
  Ref<Text> mServerName;
  Ref<GameObject> m_GoNew;
  Ref<Image> m_ImgStatus;
  Ref<GameObject> m_GoBoxAvatar;
  Ref<Text> mLevel, mUserName;
  Ref<Image> m_ImgAvatar;
};

}  // namespace Kaivern::Login
