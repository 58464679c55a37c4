/*
 * Declares a popup that lists friends to start a chat with and reports the chosen one through a
 * callback.
 */
#pragma once
#include "shell/BasePopup.h"

struct UserModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Chat {

// Friends with whom no conversation has begun yet.
class PopupSelectFriend : public BasePopup {
 public:
  using Callback = std::function<void(const Ptr<UserModel>&)>;

  static Ref<PopupSelectFriend> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetClickSelectFriendCb(Callback callback) { m_CbSelectFriend = std::move(callback); }

  DESCRIBED_CLASS(PopupSelectFriend, BasePopup, verPool)

 private:
  void SetData();

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
  // Must keep its order between the request for statuses and the answer, which is matched to it by
  // position.
  List<Ptr<UserModel>> lstUserFill;
  Callback m_CbSelectFriend;
};

}  // namespace Kaivern::Chat
