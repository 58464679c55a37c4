/*
 * Shows a player's picture, frame, level and VIP badge, lights a building's border for the
 * player's own figure, and lets buttons bounce. SetUser takes the parts out of the user's avatar
 * list and passes type and key to SetData, which also sets the level tag; the frame and the badge
 * are set apart from it.
 */
#include "ui/items/PlayerAvatar.h"

#include <cctype>

#include "base/GameContext.h"
#include "engine/Controls.h"
#include "model/UserModel.h"
#include "shell/CanvasHelper.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"

namespace {

constexpr int kNone = -1;

// Whether the name holds the number as a whole: 12 is not in "Player_123".
bool HoldsNumber(std::string_view name, std::int64_t number) {
  const auto wanted = Decimal(number);
  // At the start of the name `at - 1` wraps round to the largest size_t, and the bounds check then
  // counts it as no digit.
  const auto isDigit = [&](std::size_t at) {
    return at < name.size() && std::isdigit(static_cast<unsigned char>(name[at]));
  };
  // After a match inside a longer number the search goes on one character further: for 12 in
  // "112_12" the match at 1 fails, the one at 4 counts.
  for (auto at = name.find(wanted); at != name.npos; at = name.find(wanted, at + 1))
    if (!isDigit(at - 1) && !isDigit(at + wanted.size())) return true;
  return false;
}

}  // namespace

void PlayerAvatar::SetUser(const UserModel& user, int level) {
  const auto part = [&](int index) {
    return user.avatar ? Utils::GetListValue(*user.avatar, index) : 0;
  };
  SetData(part(0), part(1), level);
  // Entry 3 is the key of the frame; 0 or less hides it.
  m_ImageFrame->SetActive(part(3) > 0);
  if (part(3) > 0) SetFrame(part(3));
}

void PlayerAvatar::SetData(int type, int key, int level) {
  // Without a picture for this type and key the image keeps the sprite it had. It is hidden only
  // for type -1 or when it has no sprite at all.
  if (const auto picture = AvatarPicture(AvatarType{type}, key)) m_ImageAvatar->SetSprite(picture);
  m_ImageAvatar->SetActive(type != kNone && m_ImageAvatar->GetSprite());
  Activate(m_GoTagLevel, level > 0);
  ShowLevel(level > 0 ? Decimal(level) : "");
}

void PlayerAvatar::SetData(const List<std::int32_t>& avatar, int level) {
  // A list too short for both type and key gives -1 for each, which hides the picture.
  const bool isKnown = Size(avatar) > 1;
  SetData(isKnown ? avatar[0] : kNone, isKnown ? avatar[1] : kNone, level);
}

void PlayerAvatar::ShowLevel(std::string_view level) {
  if (m_TextLevel) m_TextLevel->SetText(level);
}

void PlayerAvatar::SetFrame(int key) {
  m_ImageFrame->SetActive(true);
  m_ImageFrame->SetSprite(AvatarFramePicture(key));
}

void PlayerAvatar::SetVip(int levelVip) {
  m_GoVip->SetActive(true);
  m_TextLevelVip->SetText(Decimal(levelVip));
}

void PlayerAvatar::SetEmpty() {
  m_ImageAvatar->SetActive(false);
  ShowLevel("");
}

void PlayerAvatar::SetClickCallback(std::function<void()> callback) {
  m_ClickCb = std::move(callback);
  if (auto* button = GetComponent<Button>()) button->SetEnabled(static_cast<bool>(m_ClickCb));
}
void PlayerAvatar::OnClick() { CallCopy(m_ClickCb); }
void PlayerAvatar::OnClickVip() { Screens::PopupWelfare(WelfareEventType::VIP); }

void BuildingBorderController::Show(const Contact& contact, bool value) {
  if (HoldsNumber(contact.other->Name(), GameContext::Instance().mUser->id))
    m_ImgBorder->SetActive(value);
}

void ButtonBounds::OnStart() {
  if (auto* button = GetComponent<Button>())
    button->onClick.Add([this, button] {
      if (!button->bounce.IsRunning()) Utils::ButtonPlayBounds(this);
    });
}

DESCRIBE_CLASS(PlayerAvatar)
DESCRIBE_CLASS(BuildingBorderController)
DESCRIBE_CLASS(ButtonBounds)
