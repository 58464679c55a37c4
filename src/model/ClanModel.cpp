/*
 * Fills the short clan record from a server message and resets it.
 */
#include "model/ClanModel.h"

#include "proto/ClanMessages.h"

ClanModel::ClanModel(const PbClan& clan)
    : id(clan.id),
      name(clan.name),
      masterName(clan.masterName),
      level(clan.level),
      server(clan.server),
      avatar(clan.avatar),
      rank(clan.rank),
      masterId(clan.masterId),
      status(clan.intro),
      numberMember(clan.numberMember),
      maxMember(clan.maxMember),
      joinRule(clan.joinRule),
      power(clan.power),
      exp(clan.exp) {}

void ClanModel::ClearData() {
  *this = ClanModel();
  // These default to 1, so a cleared record differs from a newly made one.
  level = server = avatar = rank = 0;
}
