#pragma once
#include "engine/Time.h"
#include "model/EnumType.h"
#include "proto/Envelopes.h"

struct PbChat;
struct UserModel;

namespace Kaivern::Chat {

// What somebody wrote. Lists ask for the heights of all lines at each new one.
struct ChatLine : Record {
  float height = 0;  // of its row, once measured
};

// A public message, or one of the clan.
struct ChatModel : ChatLine {
  std::int64_t time = -1;  // Unix seconds
  std::string message;
  std::int32_t type = -1;
  Ptr<UserModel> userModel;  // the author
  Ptr<CommonVector> info;
  List<std::int64_t> lstPoint;
  ChatMode chatMode = ChatMode::MODE_SERVER;
  std::string strTime;  // of day

  ChatModel() = default;
  explicit ChatModel(const PbChat& chat, ChatMode mode = ChatMode::MODE_SERVER);
};

class ChatHelper {
 public:
  static Date SentAt(std::int64_t unixSeconds);  // local
  static std::string TimeOfDay(const Date& date);
  // Server and map chat share one cache that drops its oldest messages.
  static void CacheMessage(const PbChat& chat, ChatMode mode);
  static List<Ptr<ChatModel>> GetListChatModelByMode(const List<Ptr<ChatModel>>& messages,
                                                     ChatMode mode);
  static void ClearAllCachedMessByChatMode(ChatMode mode);
};

}  // namespace Kaivern::Chat
