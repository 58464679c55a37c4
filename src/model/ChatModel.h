#pragma once
#include "model/EnumType.h"
#include "proto/Envelopes.h"

struct PbChat;
struct UserModel;

namespace Kaivern::Chat {

// A public message, or one of the clan.
struct ChatModel : Record {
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
  // Server and map chat share one cache that drops its oldest messages.
  static void CacheMessage(const PbChat& chat, ChatMode mode);
  static List<Ptr<ChatModel>> GetListChatModelByMode(const List<Ptr<ChatModel>>& messages,
                                                     ChatMode mode);
  static void ClearAllCachedMessByChatMode(ChatMode mode);
};

}  // namespace Kaivern::Chat
