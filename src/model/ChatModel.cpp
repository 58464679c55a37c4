/*
 * Builds chat lines from server messages and caches the recent ones in
 * StaticData::m_ListChatModel, which all modes share, so reading or clearing one mode means
 * filtering by chatMode.
 */
#include "model/ChatModel.h"

#include <algorithm>

#include "base/StaticData.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"

namespace Kaivern::Chat {
namespace {

constexpr int kMostCached = 50, kDroppedAtOnce = 10;
constexpr std::int64_t kLastSecond = 253'402'300'799;  // of the year 9999

}  // namespace

// A message without a user gets a default UserModel. strTime reads the member time, so time must
// stay declared before it.
ChatModel::ChatModel(const PbChat& chat, ChatMode mode)
    : time(chat.reqTime),
      message(chat.message),
      type(chat.type),
      userModel(chat.user ? Make<UserModel>(*chat.user) : Make<UserModel>()),
      info(chat.info),
      lstPoint(chat.point),
      chatMode(mode),
      strTime(ChatHelper::TimeOfDay(ChatHelper::SentAt(time))) {}

Date ChatHelper::SentAt(std::int64_t unixSeconds) {
  // Clamping before the multiplication prevents overflow, and turns an unset time of -1 into 0.
  return WallClock::Local(std::clamp<std::int64_t>(unixSeconds, 0, kLastSecond) * 1000);
}

std::string ChatHelper::TimeOfDay(const Date& date) {
  // Twelve-hour clock without a day-half marker: hour 0 gives 11 % 12 + 1 = 12, hour 13 gives 24 %
  // 12 + 1 = 1.
  return Format("{0:D2}:{1:D2}:{2:D2}", (date.hour + 11) % 12 + 1, date.minute, date.second);
}

void ChatHelper::CacheMessage(const PbChat& chat, ChatMode mode) {
  auto& cache = StaticData::m_ListChatModel;
  // At 50 messages the oldest 10 go, whatever their mode, leaving 41 after the push.
  if (Size(cache) >= kMostCached) cache.erase(cache.begin(), cache.begin() + kDroppedAtOnce);
  cache.push_back(Make<ChatModel>(chat, mode));
}

List<Ptr<ChatModel>> ChatHelper::GetListChatModelByMode(const List<Ptr<ChatModel>>& messages,
                                                        ChatMode mode) {
  List<Ptr<ChatModel>> found;
  std::ranges::copy_if(messages, std::back_inserter(found),
                       [mode](const auto& message) { return message->chatMode == mode; });
  return found;
}

void ChatHelper::ClearAllCachedMessByChatMode(ChatMode mode) {
  std::erase_if(StaticData::m_ListChatModel,
                [mode](const auto& message) { return message->chatMode == mode; });
}

}  // namespace Kaivern::Chat
