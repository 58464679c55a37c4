/*
 * Fills the card from a user record and remembers whose it is, so that a GET_USER_INFO answer is
 * drawn only when its id matches.
 */
#include "heroes/profile/BaseProfile.h"

#include "model/UserModel.h"
#include "proto/UserMessages.h"

void BaseProfile::SetData(const Ptr<UserModel>& user) {
  userId_ = user->id;
  card->SetData(user);
}

// The answer may be for another screen.
void BaseProfile::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::GET_USER_INFO) return;
  const auto user = Parse<PbUser>(data);
  if (user.id == userId_) SetData(Make<UserModel>(user));
}

DESCRIBE_CLASS(BaseProfile)
