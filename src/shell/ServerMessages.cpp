// What the messages of the server do whatever screen is open.
#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "base/StaticData.h"
#include "base/TimeUtils.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "model/BonusModel.h"
#include "model/BuffAllInfo.h"
#include "model/ChatModel.h"
#include "model/GameConfigModel.h"
#include "model/PetModel.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/Deals.h"
#include "net/IAction.h"
#include "net/Ping.h"
#include "net/ReconnectData.h"
#include "proto/ItemMessages.h"
#include "proto/UserMessages.h"
#include "shell/NetworkController.h"
#include "shell/Utils.h"
#include "ui/NotifyManager.h"
#include "ui/popups/PopupBlockAndReconnect.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupNotify.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/SlideMessage.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"

using Kaivern::Chat::ChatHelper;
using Kaivern::Popup::PopupMessage;

namespace {

CommonVector Vector(const Bytes* data) { return XSocket::parse<CommonVector>(data); }

// Only status 0 shows the store. An absent or empty answer keeps the earlier setting, while an
// answer without a status throws and so changes nothing either.
void SetStoreVisibility(const Bytes* answer) {
  if (!answer || answer->empty()) return;
  const Json status = Json::Parse(*answer)["status"];
  if (!status.Exists()) throw std::invalid_argument("the store's answer has no status");
  GameContext::Instance().isShowIap = status.Int() == 0;
}

void LeaveForLogin() {
  Game::Instance().session->DisconnectSocket();
  NetworkController::Instance()->LoadScene("LoginScene", RoomType::NULL_, false);
}

void SetConfig(const ListCommonVector& config) {
  GameContext::Instance().gameConfig = Make<GameConfigModel>(config);
}

// Four fixed values come first, so the list must hold at least those; then pairs of a buff and its
// seconds left. With {10, 20, 30, 1, 7, 60} the one entry is buff 7 with 60 left, ending at now +
// 60. A last value without a partner is ignored. The whole object is replaced, so a buff that the
// message doesn't name is gone.
void SetBuffs(const List<std::int64_t>& values) {
  auto buffs = Make<BuffAllInfo>();
  buffs->drop = Int32(values[0]);
  buffs->gold = Int32(values[1]);
  buffs->exp = Int32(values[2]);
  buffs->animBuff = Int32(values[3]);
  const auto now = TimeUtils::CurrentTimeSeconds();
  for (int i = 4; i + 1 < Size(values); i += 2) {
    const auto left = Int32(values[i + 1]);
    buffs->lstBuff.push_back({Int32(values[i]), left, Int32(now + left)});
  }
  GameContext::Instance().m_BuffAllInfo = buffs;
}

// Before the user data has arrived there is nowhere to keep the step, and it is dropped.
void SetTutorial(std::int64_t id) {
  if (const auto& progress = GameContext::Instance().mUserData)
    progress->currTutorialId = Int32(id);
}

void ShowKick(const CommonVector& notice) {
  // Any other number leaves the session alone, and the text is then not read.
  if (notice.aLong[0] != 1) return;
  NetworkController::EndSession(notice.aString[0], "LBL_OK", [] {
    LeaveForLogin();
    ChatHelper::ClearAllCachedMessByChatMode(ChatMode::MODE_SERVER);
  });
}

// Who was on the way into the game begins anew at once.
void AskForLogin() {
  // The direct way needs both the login scene and a user with a screen name; in all other cases
  // the player gets a message, and its action is Utils::LogOut.
  const auto& user = GameContext::Instance().mUser;
  if (Game::Instance().CheckCurrScene(SceneName::LoginScene) && user && !user->screenName.empty())
    LeaveForLogin();
  else
    NetworkController::EndSession(Label("MSG_NEED_RELOG"), "LBL_ACCEPT", Utils::LogOut);
}

// The login that follows a lost connection; the login scene reads its own. What was paid or given
// while the connection broke was never heard of here, so everything held is read anew.
void LoginAgain(const Bytes* data) {
  if (Game::Instance().CheckCurrScene(SceneName::LoginScene)) return;
  GameContext::Instance().LogIn(XSocket::parse<PbLoginGame>(data));
  StaticData::m_NumBagSlotItem = StaticData::m_NumBagSlotEquip = StaticData::m_NumBagSlotShard = -1;
  Game::Instance().session->SendUserData();
  Game::Instance().session->GetListPackPuchased();
}

void RenewUserData(const Bytes* data) {
  if (Game::Instance().CheckCurrScene(SceneName::LoginScene)) return;
  // Clearing comes before the new model is built; the other way round it would also wipe whatever
  // the building puts into the inventory.
  PlayerInventory::Instance().ClearUserData();
  GameContext::Instance().mUserData = Make<UserDataModel>(XSocket::parse<PbUserData>(data));
}

void AddNotifications(const List<NotifyOfType>& ids) {
  NotifyManager::Instance().AddNewNotifyFromList(ids);
  // One popup at most for a whole list: quest C goes before quest D, and without either the
  // default one appears. The sound follows in all three cases.
  const auto has = [&](NotifyOfType id) { return std::ranges::find(ids, id) != ids.end(); };
  if (has(NotifyOfType::ID_QUEST_C))
    PopupNotify::ShowUp(PopupNotifyType::QUEST, "C");
  else if (has(NotifyOfType::ID_QUEST_D))
    PopupNotify::ShowUp(PopupNotifyType::QUEST, "D");
  else
    PopupNotify::ShowUp(PopupNotifyType::DEFAULT);
  SoundManager::GetInstance().PlaySoundNotify();
}

Ptr<BonusModel> Take(const List<std::int64_t>& reward) {
  return BonusModel::ParseBonusReceived(reward, true);
}

// Needs two vectors: the first starts with the number of the season, the second is a reward list
// in the form that Take reads.
void StartDay(const ListCommonVector& news) {
  GameContext::Instance().m_FarmSeason = Season{Int32(news.aVector[0].aLong[0])};
  PopupShowBonusItem2::ShowUp(Label("MSG_EXPIRED_ITEM"), Take(news.aVector[1].aLong), true,
                              nullptr);
}

// Works pet by pet, so pets that the message doesn't name are left as they are.
void UpdatePets(const PbListPet& pets) {
  for (const PbPet& pet : pets.pets) PlayerInventory::Instance().UpdateInfoPetModel(PetModel(pet));
}
void UpdateEquipment(const PbListItemEquipment& list) {
  for (const PbItemEquipment& item : list.itemEquip)
    PlayerInventory::Instance().UpdateItemEquipment(Make<ItemEquipmentModel>(item));
}
// What the hero wears now, and the stats that come of it.
void TakeWorn(const ListCommonVector& answer) {
  // The first vector holds the stats, the second the ids of the worn pieces. Both go to the hero
  // in use, so a user must be present by now.
  const auto& user = GameContext::Instance().mUser;
  user->SetPoint(answer.aVector[0]);
  PlayerInventory::Instance().UpdateHeroItemEquipment(answer.aVector[1].aLong, user->heroIdUsing);
}
// The hero of the request may no longer be the present one, of whom the answer tells.
void PutOnAsked() {
  const auto asked = Game::Instance().session->Asked();
  auto& inventory = PlayerInventory::Instance();
  // The request holds the hero's id and then the piece's. Each lookup depends on the one before,
  // so a missing request, hero or piece all end at the same return.
  const auto hero = asked ? inventory.GetHeroModel(Int32(asked->aLong[0])) : nullptr;
  const auto piece = hero ? inventory.GetItemEquipmentById(Int32(asked->aLong[1])) : nullptr;
  if (!piece) return;
  // The list replaces all that the hero wears, so the other pieces must be in it too. Only those
  // of the new piece's type are left out, which keeps one per type: with 11 (type 1) and 12 (type
  // 2) worn, putting on 15 (type 1) gives {15, 12}.
  List<std::int64_t> worn{piece->m_Id};
  for (const auto& other : inventory.GetListItemEquipmentEquipedByHero(*hero))
    if (other->m_TypeEquip != piece->m_TypeEquip) worn.push_back(other->m_Id);
  inventory.UpdateHeroItemEquipment(worn, hero->m_HeroId);
}
void TakeOffAsked() {
  if (const auto asked = Game::Instance().session->Asked())
    PlayerInventory::Instance().TakeOffItemEquipment(Int32(asked->aLong[0]));
}
// Pairs of an id and a state.
void SetLocks(const List<std::int64_t>& states, void (PlayerInventory::*set)(int, int)) {
  // {5, 1, 8, 0} sets 5 to 1 and 8 to 0; an odd last value is ignored. The member pointer selects
  // which of the two kinds of lock is changed.
  for (int i = 0; i + 1 < Size(states); i += 2)
    (PlayerInventory::Instance().*set)(Int32(states[i]), Int32(states[i + 1]));
}
// All that is held of it.
void RemoveAsked(const CommonVector& answer) {
  // The answer only says with a 1 that it worked; which item it was stands in the request. The
  // amount is counted now, not taken from the request.
  const auto asked = Game::Instance().session->Asked();
  if (answer.aLong[0] != 1 || !asked) return;
  auto& inventory = PlayerInventory::Instance();
  const int key = Int32(asked->aLong[0]);
  inventory.RemoveItemConsumable(key, Int32(inventory.GetNumberItemConsum(key)));
}
void SetPacks(const List<std::int64_t>& packs) {
  // Pairs again, as with the locks: {3, 2} calls SetItemIAP(3, 2).
  for (int i = 0; i + 1 < Size(packs); i += 2)
    PlayerInventory::Instance().SetItemIAP(Int32(packs[i]), Int32(packs[i + 1]));
}

}  // namespace

// The connection is closed before the message appears, so the session is over whatever the player
// does with it. The action isn't run here but handed to the message.
void NetworkController::EndSession(std::string_view reason, std::string_view button,
                                   std::function<void()> action) {
  Game::Instance().session->DisconnectSocket();
  PanelTutorialKeyHole::End();
  PopupMessage::Notify(reason, button, std::move(action));
}

void NetworkController::Announce(const List<std::string>& texts) {
  // While a line is running, new texts join its queue instead of starting it anew.
  // GetSliderMessage must be called before the other branch uses slideMessage.
  if (GetSliderMessage()->isActive)
    messageSlide.insert(messageSlide.end(), texts.begin(), texts.end());
  else
    slideMessage->TurnOn(texts);
}

// The popup closes with the last report; what is lost meanwhile gets a new one.
void NetworkController::ShowReconnect(const ReconnectData& state) {
  if (!IsShown(popupBlockAndReconnect)) popupBlockAndReconnect = PopupBlockAndReconnect::ShowUp();
  // The local copy is needed because the member is cleared before SetData. Two TRYING reports and
  // one with another status all reach the same popup; the report after them finds the member empty
  // and opens a new one.
  const auto popup = popupBlockAndReconnect;
  if (state.status != ReconnectData::TRYING) popupBlockAndReconnect = nullptr;
  popup->SetData(state);
}

void NetworkController::ProcessPackage(int id, const Bytes* data, bool isBehind) {
  XSocket::LogTraffic("received", id, data);
  // Lives until the method returns, so it spans the switch, where handlers ask for the request,
  // and the offer at the end.
  const Requests::Delivery delivery(*Game::Instance().session, id, data, isBehind);
  // Rewards are looked for in each message that has data, whatever its id, and are given before
  // its own case runs.
  if (data)
    World::Guard(&gameObject(), "a reward", [&] { BonusModel::Give(Deals::RewardIn(id, *data)); });
  switch (id) {
    case IAction::CHECK_IP:
      SetStoreVisibility(data);
      break;
    case IAction::MSG_TOAST: {
      // The text is the first string and the kind of toast the first number.
      const auto toast = Vector(data);
      Toast::ShowUp(toast.aString[0], TypeToastText{Int32(toast.aLong[0])});
      break;
    }
    case IAction::MSG_SLIDE:
      Announce(Vector(data).aString);
      break;
    case IAction::POPUP_INFO:
      ShowKick(Vector(data));
      break;
    case IAction::GAME_CONFIG:  // at each login
      SetConfig(XSocket::parse<ListCommonVector>(data));
      break;
    case IAction::LOGIN_REQUIRE:
      AskForLogin();
      break;
    case IAction::LOGIN_GAME:
      LoginAgain(data);
      break;
    case IAction::USER_DATA_INFO:
      RenewUserData(data);
      break;
    case IAction::PING_GAME:
      Ping::EndPing();
      break;
    case IAction::LOGOUT:
      LeaveForLogin();
      break;
    case IAction::NOTIFY_STATUS:
      // An empty list doesn't clear the marks; those set before stay.
      if (const auto ids = Utils::ListLongToListNotifyOfType(Vector(data).aLong); !ids.empty())
        NotifyManager::Instance().SetListNotifyId(ids);
      break;
    case IAction::ERROR:
      // Without the flag nothing is shown, and the error only goes on to the handler below.
      if (StaticData::m_IsCallPopupRank) Toast::ShowUp(Label("MSG_SERVICE_ERROR") + " 420");
      break;
    case IAction::ADD_NOTIFY:
      AddNotifications(Utils::ListLongToListNotifyOfType(Vector(data).aLong));
      break;
    case IAction::LOGIN_GAME_BLOCK:
      EndSession(Vector(data).aString[0], "LBL_CLOSE", LeaveForLogin);
      break;
    case IAction::COUNTDOWN_MSG: {
      const auto countdown = Vector(data);
      // With no toaster present the countdown is dropped.
      if (const auto toaster = CooldownShowToast::Instance())
        toaster->SetDataReceive(countdown.aString[0], countdown.aLong[0]);
      break;
    }
    case IAction::DEBUG_ERROR:
      Log::Error(Vector(data).aString[0]);
      break;
    case IAction::BONUS_TOAST_1:
      Toast::ShowUp(*Take(Vector(data).aLong), false);
      break;
    case IAction::BONUS_TOAST_2:
      Toast::ShowUp(*Take(Vector(data).aLong), true);
      break;
    case IAction::UPDATE_BONUS_PRIVATE:
      // The callback may be unset; then the bonus isn't even parsed here.
      if (const auto& show = Game::Instance().addBonusBattle) show(*Take(Vector(data).aLong));
      break;
    case IAction::BUFF_INFO:
      SetBuffs(Vector(data).aLong);
      break;
    case IAction::TUTORIAL_STATUS:
      SetTutorial(Vector(data).aLong[0]);
      break;
    case IAction::PET_INFO:
      UpdatePets(XSocket::parse<PbListPet>(data));
      break;
    case IAction::UPDATE_NEXT_DAY:
      StartDay(XSocket::parse<ListCommonVector>(data));
      break;
    case IAction::ITEM_EQUIPMENT_INFOR:
      UpdateEquipment(XSocket::parse<PbListItemEquipment>(data));
      break;
    case IAction::ITEM_EQUIPMENT_UN_EQUIP:
      // The request is applied first and the server's list second, so for the hero in use the
      // server has the last word. The first step still matters for a piece that another hero
      // wears. Putting on below keeps the same order.
      TakeOffAsked();
      TakeWorn(XSocket::parse<ListCommonVector>(data));
      break;
    case IAction::ITEM_EQUIPMENT_EQUIP:
      PutOnAsked();
      TakeWorn(XSocket::parse<ListCommonVector>(data));
      break;
    case IAction::ITEM_EQUIPMENT_LOCK_STATUS:
      SetLocks(Vector(data).aLong, &PlayerInventory::UpdateLockStatusOfItemEquipment);
      break;
    case IAction::ITEM_EQUIPMENT_LOCK_DESTROY:
      SetLocks(Vector(data).aLong, &PlayerInventory::UpdateLockDestroyOfItemEquipment);
      break;
    case IAction::ITEM_REMOVE:
      RemoveAsked(Vector(data));
      break;
    case IAction::CHANGE_AUTO_MODE:
      GameContext::Instance().mUserSetting->autoMode = AutoMode{Int32(Vector(data).aLong[0])};
      break;
    case IAction::EVENT_LIST_PACK:
      SetPacks(Vector(data).aLong);
      break;
    case IAction::PING_IDLE:
      PopupMessage::Notify(Label("MSG_NEED_ONLINE"), "LBL_ACCEPT");
      // Sent as soon as the message is up, without waiting for its button.
      Game::Instance().session->SendPingIdle();
      break;
    case IAction::RECONNECT_STATUS:
      // The only case that checks for data itself before decoding; without it no popup is opened
      // or changed.
      if (data) ShowReconnect(*SharedUtils::ByteArrayToObject<ReconnectData>(*data));
      break;
  }
  // Comes after the switch, so whoever handles the message next finds the shared state already
  // renewed. Ids without a case above get here too. An exception from a case skips it.
  Game::Instance().handler.Offer(id, data);
}
