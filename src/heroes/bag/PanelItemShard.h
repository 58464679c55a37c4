#pragma once
#include "heroes/bag/BagPanel.h"

struct ItemShardModel;

// The pieces of weapons, monsters and pets. Fifty make a creature.
class PanelItemShard : public BagPanel {
 public:
  void OnCreate() override;
  static bool MakesNewMonster(const ItemShardModel& shard);  // one that the player lacks
  static bool HasMonsterToCombine();

  DESCRIBED_CLASS(PanelItemShard, BagPanel)

 protected:
  Items Held() const override;

 private:
  void ShowInfo(const Ptr<ItemShardModel>& shard);
};
