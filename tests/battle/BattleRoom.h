/*
 * Puts the shared context, settings and inventory into a known state and then loads the boss
 * scene, so that tests built on it begin inside the room. The order counts: settings, weapons,
 * potions and room type are set before the scene loads. Wear can be called again later to change
 * the weapons alone.
 */
#pragma once
#include "base/GameContext.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/ItemMessages.h"
#include "tests/support/ScreenTest.h"

// A player with five weapons and two potions in the room of a god.
class BattleRoomTest : public ScreenTest {
 protected:
  BattleRoomTest() {
    auto& context = GameContext::Instance();
    context.mUserSetting = Make<UserSettingsModel>(CommonVector({0, 3, 50, 12, 50, 13, 75, 60}));
    Wear({1, 2, 3, 6, 7});
    auto& inventory = PlayerInventory::Instance();
    for (const int item : {12, 13, 26, 93}) inventory.SetItemConsum(item, 3);
    context.roomType = RoomType::THUNDER_GOD_RAIJIN;
    World::LoadScene("BossScene");
    Wait(0.1);
    Sent();
  }

  // A slot with 0 is empty.
  static void Wear(const List<std::int32_t>& weapons) {
    List<PbUserWeapon> held;
    List<std::int32_t> slots;
    for (const int id : weapons) {
      // Empty slots keep their pair: {1, 0} becomes 1, 1, 0, 0, which leaves later weapons in
      // place.
      slots.insert(slots.end(), {id, id > 0 ? 1 : 0});
      if (id == 0) continue;
      auto& weapon = held.emplace_back();
      weapon.id = id;
      weapon.level = weapon.number = weapon.isEquid = 1;
      weapon.timeCd = 5;
    }
    PlayerInventory::Instance().ClearInventory();
    PlayerInventory::Instance().SetWeaponCache(held);
    GameContext::Instance().mUser->weaponEquip = slots;
  }
};
