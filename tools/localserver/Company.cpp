#include "localserver/Realm.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"

void AddCompany(Realm& realm) {
  const auto answer = [&realm](int id, const auto& message) {
    realm.On(id, [message](Player&, const CommonVector&, Reply& reply) { reply.Add(message); });
  };
  answer(IAction::FRIEND_LIST, PbListUser());
  answer(IAction::CHAT_FRIEND_NOTIFY, CommonVector());
  answer(IAction::CHAT_CLAN_HISTORY, PbListChat());
  answer(IAction::CLAN_INFO, PbClan());
  answer(IAction::EVENT_OPENING, CommonVector());
  answer(IAction::RANKING_INFO, CommonVector({1, 2, 5}));  // by level, power and tower
  // What the first purchase gives on its three days; none granted yet, and the pack to buy.
  answer(IAction::EVENT_FIRST_PURCHASE_STATUS,
         ListCommonVector({CommonVector({1, 5000, 2, 100}), CommonVector({2, 200}),
                           CommonVector({6, 24, 10}), CommonVector({0, 1})}));
}
