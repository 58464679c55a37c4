#pragma once
#include "heroes/profile/ProfileCard.h"
#include "shell/BasePopup.h"

// Shows the card of a player.
class BaseProfile : public BasePopup {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;
  virtual void SetData(const Ptr<UserModel>& user);

  DESCRIBED_CLASS(BaseProfile, BasePopup, card)

 protected:
  Ref<ProfileCard> card;
  std::int64_t userId_ = 0;  // who is shown, or asked for
};
