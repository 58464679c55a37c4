/*
 * Shows the player's shards in the bag and offers to turn them into a creature. Held reads the
 * inventory, OnCreate says how a cell draws one shard, and a tap on a cell leads to ShowInfo,
 * whose popup can send the craft request. MakesNewMonster is the shared test behind the mark on a
 * cell and, through HasMonsterToCombine, the mark outside the list.
 */
#include "heroes/bag/PanelItemShard.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/Toast.h"

namespace {

constexpr int kNeeded = Rules::kPiecesForACreature;

bool IsOwned(const ItemShardModel& shard, PetType type) {
  return static_cast<bool>(
      PlayerInventory::Instance().GetPetModelByIdAndType(shard.m_ItemKey, static_cast<int>(type)));
}

}  // namespace

void PanelItemShard::OnCreate() {
  BagPanel::OnCreate();
  m_Grid->howToUseCellData<ItemShardUI, ItemShardModel>(
      [this](ItemShardUI& cell, const Ptr<ItemShardModel>& shard) {
        cell.SetItemForBag(shard);
        // The shard may be null, so it is tested before MakesNewMonster takes a reference to it.
        cell.SetNotify(shard && MakesNewMonster(*shard));
        cell.SetClickCallback([this](const auto& tapped) { ShowInfo(tapped); });
      });
}

PanelItemShard::Items PanelItemShard::Held() const {
  return Utils::GenListObject(PlayerInventory::Instance().GetListItemShard());
}

bool PanelItemShard::MakesNewMonster(const ItemShardModel& shard) {
  return shard.m_ItemType == ShardType::MONSTER_SHARD && shard.m_Number >= kNeeded &&
         !IsOwned(shard, PetType::MONSTER);
}
bool PanelItemShard::HasMonsterToCombine() {
  return std::ranges::any_of(PlayerInventory::Instance().GetListItemShard(),
                             [](const auto& shard) { return MakesNewMonster(*shard); });
}

void PanelItemShard::ShowInfo(const Ptr<ItemShardModel>& shard) {
  const auto popup = PopupItemInfo::ShowUp(shard);
  const bool isMonster = shard->m_ItemType == ShardType::MONSTER_SHARD;
  // Shards that are neither of a monster nor of a pet, and those of a creature already owned, keep
  // the plain popup without a button or a requirement.
  if (!popup || (!isMonster && shard->m_ItemType != ShardType::PET_SHARD) ||
      IsOwned(*shard, isMonster ? PetType::MONSTER : PetType::ANIMAL))
    return;
  // Holds the sender and the shard but not the panel. The number is read at the tap, not when the
  // popup opens.
  const auto combine = [session = m_DataSender, shard, isMonster] {
    if (shard->m_Number >= kNeeded)
      session->PieceMonsterCraft(shard->m_ItemType, shard->m_ItemKey, 1);
    else
      Toast::ShowUp(Label("MSG_COLLECT_PIECE_TO_COMBINE") + " " +
                    Label(isMonster ? "LBL_MONSTER" : "LBL_PET"));
  };
  popup->SetAction(Label(isMonster ? "LBL_MONSTER_PIECE_COMBINE" : "LBL_PET_PIECE_COMBINE"),
                   Label("LBL_COMBINE"), combine);
  // With too few pieces the button changes colour but still answers a tap: the action then shows
  // the toast.
  if (shard->m_Number < kNeeded)
    popup->SetButtonColor(PopupItemInfo::TypeButton::GREY, PopupItemInfo::TypeButton::RED);
  popup->SetRequire(Int32(shard->m_Number), kNeeded);
}

DESCRIBE_CLASS(PanelItemShard)
