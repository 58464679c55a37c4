/*
 * Three popups let the player edit something about himself: each checks the text first and sends
 * it through m_DataSender only if it passes. The name and the introduction are stored in the
 * shared mUser when the answer arrives in ProcessKEvent, and only then do their popups close. The
 * channel popup awaits no answer and closes as soon as it has sent. A rejected text leaves its
 * popup open with a toast.
 */
#include "heroes/profile/PopupChange.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/TableRecords.h"
#include "model/BattleModel.h"
#include "model/Rules.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

namespace {

std::string CurrentPlace() {
  const auto& context = GameContext::Instance();
  switch (context.roomType) {
    case RoomType::CLAN:
      return Label("LBL_CLAN_MAP");
    // A campaign map may be null here, and then the place stays blank; mBattle and mRoom must
    // exist.
    case RoomType::CAMPAIGN:
      if (const auto& map = context.mBattle->mRoom->mapModel) return map->name;
      return "";
    case RoomType::HOME:
      return Label("LBL_TAVIK_VILLAGE");
    default:
      return "";
  }
}

}  // namespace

// ---- The name

Ref<PopupChangeName> PopupChangeName::ShowUp() {
  return OpenPopup<PopupChangeName>("Profile/Prefabs/PopupChangeName");
}

void PopupChangeName::OnCreate() {
  BasePopup::OnCreate();
  inputNewName->SetText(GameContext::Instance().mUser->screenName);
  textPriceGem->SetText(Decimal(Rules::kGemsForNewName));
}

void PopupChangeName::ButtonChangeClick() {
  Kaivern::Popup::PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"), Label("MSG_CHANGE_NAME_NOTI"), Label("LBL_ACCEPT"),
      WhileAlive(this, &PopupChangeName::SendName), Label("LBL_REJECT"));
}

// The trimmed name is both measured and sent, so blanks around it do not count. Both bounds are
// allowed lengths. Length is in UTF-16 units, so a character outside the basic plane counts as
// two.
void PopupChangeName::SendName() {
  const auto name = Trim(inputNewName->GetText());
  const int length = Utf16Length(name);
  if (length < Rules::kShortestName || length > Rules::kLongestName)
    Toast::Tell("MSG_INVALID_NAME_LENGTH");
  else
    m_DataSender->ChangeUserName(name);
}

void PopupChangeName::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::CHANGE_USER_NAME) return;
  const auto answer = Parse<CommonVector>(data);
  const auto& user = GameContext::Instance().mUser;
  // The answer carries the new gem total, not the price, so it replaces the old one. The user
  // record is updated before the callback runs, and the callback runs before the popup closes.
  user->gem = Int32(answer.aLong[0]);
  user->screenName = answer.aString[0];
  CallCopy(m_RenameSuccessCb, user->screenName);
  ClosePopup();
}

// ---- The introduction

Ref<PopupChangeIntro> PopupChangeIntro::ShowUp() {
  return OpenPopup<PopupChangeIntro>("Profile/Prefabs/PopupChangeIntro");
}

void PopupChangeIntro::OnCreate() {
  BasePopup::OnCreate();
  m_input->SetText(GameContext::Instance().mUser->desc);
}

// Unlike the name, the introduction is sent untrimmed. The rule on its characters is checked
// before its length, so a text that breaks both gets only MSG_INTRO_RULE.
void PopupChangeIntro::ButtonChangeClick() {
  const auto& text = m_input->GetText();
  if (!Utils::IsOkName(text))
    Toast::Tell("MSG_INTRO_RULE");
  else if (Utf16Length(text) > Rules::kLongestIntro)
    Toast::Tell("MSG_INTRO_TOO_LONG");
  else
    m_DataSender->ChangeIntro(text);
}

void PopupChangeIntro::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::CHANGE_INTRO) return;
  GameContext::Instance().mUser->desc = Parse<CommonVector>(data).aString[0];
  ClosePopup();
  Toast::Tell("LBL_SUCCESS");
}

// ---- The channel

Ref<PopupChangeChanel> PopupChangeChanel::ShowUp() {
  return OpenPopup<PopupChangeChanel>("Profile/Prefabs/PopupChangeChanel");
}

void PopupChangeChanel::OnCreate() {
  BasePopup::OnCreate();
  textCurrMap->SetText(Label("LBL_CURRENT_MAP") + ": " + CurrentPlace());
  textCurrChanel->SetText(Label("LBL_CHANNEL") + ": " + Decimal(GameContext::Instance().m_Channel));
  // Corrects while the player types: with a limit of 30, both 45 and 0 turn into 30. Empty text is
  // let through, or the field could not be cleared to type another number.
  inputNewChanel->onValueChanged.Add([this](const std::string& text) {
    if (!text.empty() && !CheckChannel(ToInt64(text)))
      inputNewChanel->SetText(Decimal(GameContext::Instance().m_ChanelLimit));
  });
}

// Accepts 1 up to and including the limit. The number stays 64 bits wide, so a long entry is
// compared whole instead of being cut down first.
bool PopupChangeChanel::CheckChannel(std::int64_t channel) {
  const int limit = GameContext::Instance().m_ChanelLimit;
  if (channel >= 1 && channel <= limit) return true;
  Toast::ShowUp(Label("MSG_EXCEEDED_ALLOWABLE_VALUE") + " " + Decimal(limit));
  return false;
}

void PopupChangeChanel::ButtonChangeClick() {
  const auto& text = inputNewChanel->GetText();
  // The listener lets empty text pass, so it has to be caught here before it is turned into a
  // number.
  if (text.empty()) return Toast::Tell("MSG_ENTER_CHANNEL");
  const auto channel = ToInt64(text);
  if (!CheckChannel(channel)) return;
  m_DataSender->ChaneChanelMap(channel);
  ClosePopupNotEffect();
}

DESCRIBE_CLASS(PopupChangeName)
DESCRIBE_CLASS(PopupChangeIntro)
DESCRIBE_CLASS(PopupChangeChanel)
