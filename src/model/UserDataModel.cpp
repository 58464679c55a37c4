/*
 * Unpacks the server's description of the player's progress and settings. The constructor copies
 * the plain numbers into the model, then hands heroes, pets, items and equipment to the shared
 * PlayerInventory. In between, lstIdItemEquiped collects the ids of what is worn, and the
 * equipment is marked from that list. Settings come as a bare list of numbers whose meaning lies
 * in their position.
 */
#include "model/UserDataModel.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"

DESCRIBE_RECORD(UserDataModel, void, currDameSkin, currTrailId)
DESCRIBE_RECORD(UserSettingsModel, void, autoMode)

namespace {

// The rows of these ids; an id without one is left out.
template <class T>
List<Ptr<T>> RowsOf(const List<std::int32_t>& ids, Ptr<T> (DbManager::*find)(int) const) {
  List<Ptr<T>> rows;
  // The finder is a pointer to a member of DbManager, so one loop serves several tables. Order and
  // repeats of the ids carry over into the rows.
  for (const int id : ids)
    if (auto row = ((*DbManager::GetInstance()).*find)(id)) rows.push_back(std::move(row));
  return rows;
}

template <class Model, class Held>
List<Ptr<Model>> ModelsOf(const List<Held>& held) {
  List<Ptr<Model>> models;
  for (const Held& record : held) models.push_back(Make<Model>(record));
  return models;
}

}  // namespace

UserDataModel::UserDataModel(const PbUserData& pb)
    : lvGachaWepon(pb.lvGachaWeapon),
      lvGachaPet(pb.lvGachaPet),
      lvTraining(pb.lvTraining),
      maxLvTraining(pb.maxlvTraining),
      numPointLevel(pb.numPointLevel),
      numStone(pb.stone),
      numStoneVip(pb.stoneVip),
      currTutorialId(pb.tutorial),
      currDameSkin(pb.dameSkinEquip),
      currChatFrameId(pb.chatFrameEquip),
      currTrailId(pb.trialEquip),
      bossGod(pb.bossGod) {
  auto& inventory = PlayerInventory::Instance();
  // Has to come before TakeEquipment: it puts the heroes' worn items on the list by which that
  // method marks the pieces.
  TakeHeroes(pb);
  inventory.SetPetModels(ModelsOf<PetModel>(pb.aPet));
  // Without this part of the message the inventory isn't told anything about consumables.
  if (pb.items) inventory.SetItemConsumModels(ModelsOf<ItemConsumable>(pb.items->item));
  TakeEquipment(pb);
  inventory.SetItemDame(RowsOf(pb.dameSkins, &DbManager::GetItemDameSkinById));
  inventory.SetItemChatFrame(RowsOf(pb.chatFrames, &DbManager::GetItemChatFrameById));
  inventory.SetItemTrail(RowsOf(pb.trials, &DbManager::GetItemTrailById));
  for (const PbItemFarm& held : pb.aItemFarm) inventory.AddHeldFarmItem(held);
  inventory.SetItemShard(ModelsOf<ItemShardModel>(pb.aItemPiece));
}

// The owned heroes are the table's own rows, in its order.
void UserDataModel::TakeHeroes(const PbUserData& pb) {
  const auto& user = GameContext::Instance().mUser;
  List<Ptr<HeroModel>> heroes;
  for (const auto& hero : DbManager::GetInstance()->m_ListHero)
    for (const PbHero& held : pb.aHero) {
      // Ids are matched in a double loop, so the result follows the table and not the message. An
      // id that the table lacks is passed over.
      if (held.heroId != hero->m_HeroId) continue;
      hero->m_IsHasHero = true;
      // The user must be in the GameContext by now; without one no hero is marked as in use.
      hero->m_IsUsing = user && hero->m_HeroId == user->heroIdUsing;
      hero->m_ListSkinId = held.skins;
      hero->m_ListItemEquipedId = held.itemEquipId;
      lstIdItemEquiped.insert(lstIdItemEquiped.end(), held.itemEquipId.begin(),
                              held.itemEquipId.end());
      heroes.push_back(hero);
    }
  PlayerInventory::Instance().SetListHeroModel(heroes);
}

void UserDataModel::TakeEquipment(const PbUserData& pb) {
  const auto isWorn = [this](std::int32_t id) {
    return std::ranges::count(lstIdItemEquiped, id) > 0;
  };
  // Adds only what the heroes haven't brought already: with 11 and 12 on the list, the ids 12 and
  // 13 add just 13.
  for (const PbItemEquipment& worn : pb.aItemEquip)
    if (!isWorn(Int32(worn.id))) lstIdItemEquiped.push_back(Int32(worn.id));
  // The list of worn ids is complete even when no pieces were sent.
  if (!pb.itemEquipments) return;
  const auto pieces = ModelsOf<ItemEquipmentModel>(pb.itemEquipments->itemEquip);
  // Needs the finished list, and marks the models before the inventory gets them.
  for (const auto& piece : pieces) piece->m_IsEquip = isWorn(piece->m_Id);
  PlayerInventory::Instance().SetItemEquipmentModels(pieces);
}

void UserDataModel::SetBossGodData(const List<std::int64_t>& data) {
  bossGod = SharedUtils::ConvertListLongToInt(data);
}

void UserDataModel::ClearData() {
  lvGachaWepon = lvGachaPet = lvTraining = maxLvTraining = numPointLevel = 0;
}

// Position 0 is the mode, 1 its number, 2 to 5 the item slots, 6 and 7 the chat window.
UserSettingsModel::UserSettingsModel(const CommonVector& settings) {
  const auto value = [&](int i) { return SharedUtils::GetListValue(settings.aLong, i); };
  // These come in hundredths: 75 becomes 0.75. The cast has to precede the division, which in
  // whole numbers would give 0.
  const auto part = [&](int i) { return static_cast<float>(value(i)) / 100; };
  autoMode = static_cast<AutoMode>(value(0));
  numAutoMode = Int32(value(1));
  slotItem = {value(2), value(3), value(4), value(5)};
  chatSetting = {part(6), part(7)};
}
