#pragma once
#include "heroes/profile/BaseProfile.h"
#include "model/EnumType.h"

// The card of somebody else.
class PopupProfileUser : public BaseProfile {
 public:
  static Ref<PopupProfileUser> ShowUp(const Ptr<UserModel>& user, ProfileMode mode);
  static Ref<PopupProfileUser> ShowUp(std::int64_t userId, ProfileMode mode);  // asks who it is

  void SetMode(ProfileMode mode) { modeView = mode; }
  void RequestUserModel(std::int64_t userId, ProfileMode mode);
  void SetData(const Ptr<UserModel>& user) override;
  void ButtonDeleteFriendClick();

  DESCRIBED_CLASS(PopupProfileUser, BaseProfile, m_GoBoxAction2, m_IconOnline,
                  ButtonDeleteFriendClick)

 private:
  Ref<GameObject> m_GoBoxAction2;  // what one does with a friend
  Ref<Image> m_IconOnline;
  ProfileMode modeView = ProfileMode::MODE_VIEW_INFOR;
};
