#include "localserver/Realm.h"

#include <algorithm>

#include "engine/Log.h"
#include "engine/Numbers.h"
#include "model/BonusModel.h"
#include "model/Point.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"

namespace {

constexpr int kFirstWeapons = 5;

}  // namespace

Player::Player(const std::string& username, const std::string& password, int id)
    : password(password), session("account-" + Decimal(id)) {
  user.id = id;
  user.username = username;
  user.level = 1;
  user.gold = 10'000;
  user.gem = 500;
  user.avatar = {0, 1, 1, 1};
  user.vip = {1, 0};
  user.weaponEquip = {1, 1};
  user.channel = {1, 1};
  for (int weapon = 1; weapon <= kFirstWeapons; ++weapon) {
    auto& held = user.weapons.emplace_back();
    held.id = weapon;
    held.level = held.number = 1;
    held.isEquid = weapon == 1;
  }
  Point point;
  point.values[Point::POWER] = 1200;
  point.values[Point::ATTACK] = 12'000;
  point.values[Point::CUR_HP] = point.values[Point::HP] = 95'000;
  point.values[Point::CUR_MP] = point.values[Point::MP] = 10'000;
  point.values[Point::MOVE_SPEED] = 30'000;
  user.point = point.ToListLong();

  data.lvGachaWeapon = data.lvGachaPet = 1;
  data.items = Make<PbListItem>();
  data.itemEquipments = Make<PbListItemEquipment>();
  data.aHero.emplace_back().heroId = 1;
}

List<std::int64_t> Player::Receive(const List<std::int64_t>& reward) {
  List<std::int64_t> received;
  const auto add = [&](std::initializer_list<std::int64_t> entry) {
    received.insert(received.end(), entry);
  };
  for (int i = 0; i < Size(reward);) {
    const auto kind = reward[i], first = reward[i + 1];
    i += 2;
    switch (kind) {
      case BonusModel::BONUS_GOLD:
        add({kind, user.gold += first, first});
        break;
      case BonusModel::BONUS_GEM:
        add({kind, user.gem += first, first});
        break;
      case BonusModel::BONUS_EXP:
        add({kind, user.level, user.exp += first, first});
        break;
      case BonusModel::BONUS_ITEM: {
        auto& items = data.items->item;
        auto held = std::ranges::find(items, Int32(first), &PbItem::id);
        if (held == items.end()) {
          held = items.emplace(items.end());
          held->id = Int32(first);
        }
        const auto number = reward[i++];
        held->number += Int32(number);
        add({kind, first, held->number, number});
        break;
      }
      case BonusModel::BONUS_RUBY:
        add({kind, user.ruby += first, first});
        break;
      default:
        throw std::invalid_argument("no reward of the kind " + Decimal(kind));
    }
  }
  return received;
}

void Reply::Add(int id, const Message& message) {
  actions_.emplace_back(id, PbMethodSerializer::Serialize(message));
}

void Reply::Toast(const std::string& text) { Add(IAction::MSG_TOAST, CommonVector({0}, {text})); }

Realm::Realm(Folders folders, int gamePort, int webPort)
    : folders(std::move(folders)), server(gamePort, webPort) {
  AddWebApi(*this);
  AddSession(*this);
  AddRooms(*this);
  AddQuests(*this);
  AddCompany(*this);
  // Any answer ends the client's waiting.
  server.OnOtherCommands([this](const LocalServer::Request& request) {
    Reply reply(request.id);
    const Player* player = BySession(request.session);
    reply.Toast(player && player->SpeaksKhmer() ? "មុខងារនេះមិនទាន់មានទេ។" : "Tính năng này chưa có.");
    return reply.Take();
  });
}

Player& Realm::AddPlayer(const std::string& username, const std::string& password) {
  const int id = static_cast<int>(players.size()) + 1;
  return players.try_emplace(username, username, password, id).first->second;
}

void Realm::On(int id, Command command) {
  server.OnCommand(id, [this, command = std::move(command)](const LocalServer::Request& request) {
    Reply reply(request.id);
    try {
      if (Player* player = BySession(request.session))
        command(*player, request.Values(), reply);
      else
        reply.Add(IAction::LOGIN_GAME_FAIL, CommonVector());
    } catch (const std::exception& error) {
      Log::Error("command " + Decimal(request.id) + ": " + error.what());
      reply.Toast(error.what());
    }
    return reply.Take();
  });
}

Player* Realm::BySession(const std::string& session) {
  for (auto& [name, player] : players)
    if (!session.empty() && (session == player.session || session == player.gameSession))
      return &player;
  return nullptr;
}
