/*
 * Turns server messages into shown or hidden buttons over the home town, and clicks into requests
 * or popups. Requests sent when a panel is created or started are answered later through
 * ProcessKEvent, so no panel waits for a result. The chat strip notes in the cache that its two
 * questions were answered and does not repeat them while the notes are there. Friends' unread
 * messages gather in the strip until a click hands them to the chat popup.
 */
#include "world/HomePanels.h"

#include <algorithm>

#include "base/CacheManager.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "engine/Layout.h"
#include "engine/Time.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/BasePopup.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/UIController.h"
#include "ui/popups/Toast.h"
#include "world/PanelTutorialQuest.h"

namespace {

constexpr float kPreviewSeconds = 5;
constexpr int kPreviewLength = 19;  // UTF-16 units
constexpr float kNoEnd = -1;        // of a cached answer

// Reads the list that the last EVENT_OPENING message left in StaticData, which holds plain ints,
// hence the cast.
bool IsOpen(EventId event) {
  const auto& open = StaticData::m_ListEventOpening;
  return std::ranges::find(open, static_cast<int>(event)) != open.end();
}

// Only the presence of the key counts; the stored value is not looked at.
bool WasAnswered(std::string_view key) {
  return CacheManager::Instance().GetCacheDurationData(key) != nullptr;
}
// Called when an answer comes in, not when the question goes out, so a question that got no answer
// is asked again at the next start.
void NoteAnswer(std::string_view key) {
  CacheManager::Instance().AddCacheItemWithDuration(key, true, kNoEnd);
}

}  // namespace

// ---- Events

void PanelTopRight::OnCreate() {
  MonoEventHandler::OnCreate();
  // The answer comes back as EVENT_OPENING in ProcessKEvent.
  m_DataSender->GetListEventIdOpening();
}

void PanelTopRight::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::EVENT_OPENING) return;
  // The list has to be replaced before the IsOpen calls below, since they read it. The message
  // holds the whole list, so an event that is missing from it gets its button hidden.
  StaticData::m_ListEventOpening = Utils::ConvertListLongToInt(Parse<CommonVector>(data).aLong);
  const bool hasFirstPurchase = IsOpen(EventId::FIRST_PURCHASE);
  Activate(m_GoEventFirstPurchase, hasFirstPurchase);
  Activate(m_GoEventMonth, IsOpen(EventId::EVENT_MONTH));
  Activate(m_GoEvent14Days, IsOpen(EventId::LOGIN_14_DAYS));
  if (m_GoEventWelfare) PlaceWelfareButton(hasFirstPurchase);
}

void PanelTopRight::PlaceWelfareButton(bool isBesideFirstPurchase) {
  if (isBesideFirstPurchase) {
    m_GoEventWelfare->SetParent(m_GoParentAnim.Get());
    m_GoEventWelfare->SetAsFirstSibling();
    return;
  }
  m_GoEventWelfare->SetParent(m_GoParentAll.Get());
  // Both anchors at 0.5 tie the button to the middle of its new parent, and the position is then
  // counted from there.
  m_GoEventWelfare->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  m_GoEventWelfare->SetAnchoredPosition({0, -1.4f});
}

void PanelTopRight::CheckScroll() {
  constexpr float kHighestBox = 530, kHighestScroll = 475;
  GameObject& scroll = m_Scroll->gameObject();
  // Once scrolling is on, further calls do nothing. A parent 529 high is left alone; at 530 the
  // list is cut to 475 and scrolls.
  if (m_Scroll->IsEnabled() || Ref(scroll.Parent())->Size().y < kHighestBox) return;
  for (GameObject* part : {&scroll, m_Scroll->viewport.Get()}) {
    // The Column goes off first so that it cannot set the height again over the fixed one. The
    // width stays as it was.
    Ref(part->GetComponent<Column>())->SetEnabled(false);
    part->SetSizeDelta({part->SizeDelta().x, kHighestScroll});
  }
  // With the viewport now lower than its content, the mask has to cut off the buttons that stick
  // out.
  Ref(m_Scroll->viewport->GetComponent<RectMask>())->SetEnabled(true);
  m_Scroll->SetEnabled(true);
}

// ---- The strip at the bottom

void PanelHomeBot::OnStart() {
  Activate(m_GoNotifyChat, false);
  Activate(m_GoFieldChat, false);
  // Asked only if no earlier start got an answer; the reply is handled in ProcessKEvent.
  if (!WasAnswered(CacheDataKey::KEY_CACHED_CALL_CHAT_NOTIFY)) m_DataSender->ChatFriendNotify();
  if (!WasAnswered(CacheDataKey::KEY_CACHED_CALL_LIST_FRIEND)) m_DataSender->GetListFriend();
  auto& context = GameContext::Instance();
  if (context.uIController) context.uIController->ActiveBasic();
  Activate(m_PanelItem, context.isBattle);
  context.m_MusicOn = SettingManager::GetMusicSetting();
}

void PanelHomeBot::OnFrame() {
  const auto& context = GameContext::Instance();
  // Checked on each frame, so the button follows a change of room or clan without a message of its
  // own.
  Activate(m_GoBtnClanBoss, context.roomType == RoomType::CLAN && context.mClan);
  if (!m_GoFieldChat || !m_GoFieldChat->IsSelfActive()) return;
  // The clock runs only while the preview is visible; ShowPreview sets it back to 0.
  m_TimeLiveCurr += Time::DeltaTime();
  if (m_TimeLiveCurr >= kPreviewSeconds) m_GoFieldChat->SetActive(false);
}

void PanelHomeBot::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CHAT_MAP:
      return ShowPreview(Parse<PbChat>(data));
    case IAction::CHAT_FRIEND:
      // With the chat popup open, a message is not counted as unread.
      if (!StaticData::m_PopupChatIsOpen) AddUnread(Parse<PbChatFriend>(data).userId);
      return;
    case IAction::CHAT_FRIEND_NOTIFY:
      // Noted even when the popup is open and the ids are passed over, because the question was
      // answered all the same.
      NoteAnswer(CacheDataKey::KEY_CACHED_CALL_CHAT_NOTIFY);
      if (!StaticData::m_PopupChatIsOpen)
        for (const auto id : Parse<CommonVector>(data).aLong) AddUnread(Int32(id));
      return;
    case IAction::FRIEND_LIST:
      NoteAnswer(CacheDataKey::KEY_CACHED_CALL_LIST_FRIEND);
      return GameContext::Instance().ParseListUserFriend(Parse<PbListUser>(data).aUser);
  }
}

void PanelHomeBot::ShowPreview(const PbChat& chat) {
  // A message of 19 units is shown whole; one of 20 becomes its first 19 units and "..", so 21 in
  // all.
  const bool isLong = Utf16Length(chat.message) > kPreviewLength;
  m_TextChatPreview->SetText(isLong ? Utf16Prefix(chat.message, kPreviewLength) + ".."
                                    : chat.message);
  m_GoFieldChat->SetActive(true);
  // A message that arrives during a preview replaces its text and gets the full five seconds
  // again.
  m_TimeLiveCurr = 0;
}

// The player's own messages come back as well; they call for nothing.
void PanelHomeBot::AddUnread(int userId) {
  newLstFriendChatData.push_back(userId);
  if (userId == GameContext::Instance().mUser->id) return;
  // This flag goes to the popup at the next click, while the mark on the button shows at once.
  isHasNewMessFromFriend = true;
  Activate(m_GoNotifyChat, true);
}

void PanelHomeBot::OnClickChat() {
  const auto feature =
      DbManager::GetInstance()->GetFeatureById(static_cast<int>(GoToFunction::CHAT));
  if (!feature) return;
  // A locked feature only gives a toast; the mark and the unread list stay for a later click.
  if (Utils::IsFeatureLocked(*feature)) return Utils::RequireToUnlockToast(*feature);
  Activate(m_GoNotifyChat, false);
  // std::exchange hands over the unread state and empties it in one step, so the next click passes
  // on only what came in after this one.
  const auto popup = Screens::PopupChat(std::exchange(isHasNewMessFromFriend, false),
                                        std::exchange(newLstFriendChatData, {}));
  if (!popup) return;
  ShowFunctions(false);
  // The popup may close after this panel is gone; WhileAlive ties the callback to the panel's
  // life.
  popup->closeDoneCB = WhileAlive(this, [this] { ShowFunctions(true); });
}

void PanelHomeBot::ShowFunctions(bool value) {
  Activate(m_GoBoxFunction, value);
  Activate(m_GoBtnMenu, value);
}

void PanelHomeBot::OnClickQuest() {
  // The status is asked for on each click, even if no quest is known yet or a lesson stops the
  // rest.
  m_DataSender->TutorialQuestStatus();
  const auto& quest = StaticData::m_CurMainQuest;
  if (!quest || TutorialManager::Instance().IsLesson()) return;
  if (quest->m_Id == QuestTutorialData::kNoneLeft)
    Toast::Tell("MSG_NO_MAIN_QUEST_LEFT");
  else if (const auto* tracker = FindComponent<PanelTutorialQuest>())
    tracker->Suggest();
}
void PanelHomeBot::OnClickPetHunt() { Screens::PopupPetHunt(); }
void PanelHomeBot::OnClickTestClanBoss() { m_DataSender->SendAttackBossClanTest(); }

void PanelHomeRight::OnClickDungeon() { Screens::PopupDungeon(); }

// ---- Others

void BoxEventAndQuest::OnFrame() {
  buttonToggle->SetActive(!m_GoPanelListEvent->Children().empty());
}
void BoxEventAndQuest::OnClickToggle() {
  m_IsShowEventLua = !m_IsShowEventLua;
  Show();
}
void BoxEventAndQuest::Show() {
  m_GoPanelListEvent->SetActive(m_IsShowEventLua);
  // A negative x scale mirrors the picture while the list is shown.
  m_ImgShowHideEventLua->SetLocalScale({m_IsShowEventLua ? -1.0f : 1.0f, 1});
}

// Gives null if the popup does not open, so a caller that uses the result has to check it. An
// empty title is replaced by a general one.
Ref<PopupInfoLow> PopupInfoLow::ShowUp(std::string_view content, std::string_view title) {
  const auto popup = OpenPopup<PopupInfoLow>("Popup/Prefabs/PopupInfoLow");
  if (!popup) return nullptr;
  popup->m_TextTitle->SetText(title.empty() ? "Thông tin" : title);
  popup->m_TextString->SetText(content);
  return popup;
}

void ItemCellSummonInfo::SetData(const ItemCellSummonInfoData& data) {
  // Level 3 reads "LEVEL 3 Summon Weapon"; the other fields are texts already and go in unchanged.
  m_textLevel->SetText(Format("LEVEL {0} Summon Weapon", data.levelSummon));
  m_textNormal->SetText(data.levelNormal);
  m_textAdvanced->SetText(data.levelAdvanced);
  m_textRare->SetText(data.levelRare);
  m_textHero->SetText(data.levelHero);
  m_textLedendary->SetText(data.levelLegendary);
  m_textDinine->SetText(data.levelDivine);
}

DESCRIBE_CLASS(PanelTopRight)
DESCRIBE_CLASS(PanelBottomLeft)
DESCRIBE_CLASS(PanelHomeBot)
DESCRIBE_CLASS(PanelHomeRight)
DESCRIBE_CLASS(BoxEventAndQuest)
DESCRIBE_CLASS(PopupInfoLow)
DESCRIBE_CLASS(ItemCellSummonInfo)
