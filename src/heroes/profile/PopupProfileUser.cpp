/*
 * Opens the card of a player either from a record at hand or from an id alone. With an id the card
 * stays unfilled until GET_USER_INFO is answered; BaseProfile then calls the virtual SetData, so
 * both ways end in the same method.
 */
#include "heroes/profile/PopupProfileUser.h"

#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"

namespace {

Ref<PopupProfileUser> OpenCard() {
  return OpenPopup<PopupProfileUser>("Profile/Prefabs/PopupProfileUser");
}

}  // namespace

Ref<PopupProfileUser> PopupProfileUser::ShowUp(const Ptr<UserModel>& user, ProfileMode mode) {
  const auto popup = OpenCard();
  if (!popup) return nullptr;
  // The mode goes first, because SetData reads it to decide on the box for friends.
  popup->SetMode(mode);
  popup->SetData(user);
  return popup;
}

Ref<PopupProfileUser> PopupProfileUser::ShowUp(std::int64_t userId, ProfileMode mode) {
  const auto popup = OpenCard();
  if (popup) popup->RequestUserModel(userId, mode);
  return popup;
}

void PopupProfileUser::RequestUserModel(std::int64_t userId, ProfileMode mode) {
  SetMode(mode);
  // Must be set for the answer to be accepted: BaseProfile ignores a user whose id differs from
  // userId_.
  userId_ = userId;
  m_DataSender->GetUserInfoById(userId);
}

void PopupProfileUser::SetData(const Ptr<UserModel>& user) {
  BaseProfile::SetData(user);
  m_GoBoxAction2->SetActive(modeView == ProfileMode::MODE_FRIEND);
  m_IconOnline->SetActive(true);
  m_IconOnline->SetSprite(
      Utils::LoadSpriteFromAtlas("ImgCommon", user->online ? "icon_dot_green" : "icon_dot_grey"));
}

// Closes at once, without waiting for an answer.
void PopupProfileUser::ButtonDeleteFriendClick() {
  m_DataSender->DeleteFriend(userId_);
  ClosePopup();
}

DESCRIBE_CLASS(PopupProfileUser)

const bool isPopupProfileUserKnown = Screens::PopupProfileUser.LeadsTo(
    [](const auto& user, ProfileMode mode) { return PopupProfileUser::ShowUp(user, mode); });
const bool isPopupProfileUserByIdKnown = Screens::PopupProfileUserById.LeadsTo(
    [](std::int64_t id, ProfileMode mode) { return PopupProfileUser::ShowUp(id, mode); });
