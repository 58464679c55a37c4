/*
 * Keeps the ids in one preference string, each with a dash before it, and reads it anew on every
 * call.
 */
#include "social/chat/StoredChats.h"

#include <algorithm>

#include "base/CacheManager.h"
#include "base/GameContext.h"
#include "model/UserModel.h"

namespace Kaivern::Chat {

namespace {

// "-5-7"
std::string KeyOfChats() {
  // The player's own id is part of the key, so two accounts on one device have separate lists.
  return std::string(CacheDataKey::KEY_CACHED_LIST_ID_FRIEND_CHATING) +
         Decimal(GameContext::Instance().mUser->id);
}
std::string TextOfChats() { return CacheManager::LoadPrefString(KeyOfChats()); }

}  // namespace

bool StoredChats::Has(std::int64_t friendId) {
  // Whole ids are compared, so 5 is not found in "-15".
  return std::ranges::count(Split(TextOfChats(), '-'), Decimal(friendId)) > 0;
}

void StoredChats::Add(std::int64_t friendId) {
  if (!Has(friendId))
    CacheManager::SetPrefString(KeyOfChats(), TextOfChats() + "-" + Decimal(friendId));
}

void StoredChats::Remove(std::int64_t friendId) {
  std::string text;
  for (const std::string& id : Split(TextOfChats(), '-'))
    if (id != Decimal(friendId)) text += "-" + id;
  CacheManager::SetPrefString(KeyOfChats(), text);
}

void StoredChats::Clear() { CacheManager::SetPrefString(KeyOfChats(), ""); }

}  // namespace Kaivern::Chat
