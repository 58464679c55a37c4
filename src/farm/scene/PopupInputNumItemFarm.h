#pragma once
#include "ui/popups/PopupInputNumItem.h"

struct ItemFarmModel;

// How many of a farm item, and what they sell for.
class PopupInputNumItemFarm : public PopupInputNumItem {
 public:
  static Ref<PopupInputNumItemFarm> ShowUp(const Ptr<ItemFarmModel>& item);

  DESCRIBED_CLASS(PopupInputNumItemFarm, PopupInputNumItem, gameItemNext)

 protected:
  void SetNumber(std::int64_t number) override;

 private:
  Ref<GameItem> gameItemNext;
};
