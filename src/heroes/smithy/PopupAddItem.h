#pragma once
#include "shell/BasePopup.h"

class GameItem;
struct ItemsModel;

// How many coins raise the chance of a work at the smith: by 25 per cent at most, and 100 coins.
class PopupAddItem : public BasePopup {
 public:
  using NumberChosen = std::function<void(std::int64_t)>;

  static Ref<PopupAddItem> ShowUp(const Ptr<ItemsModel>& coin, float perXu, std::int64_t number);
  void SetClickCb(NumberChosen callback) { m_ActSelectNumItemCb = std::move(callback); }
  void OnButtonMin();
  void OnButtonMax();
  void OnButtonMinus();
  void OnButtonPlus();
  void OnButtonSelect();

  NumberChosen m_ActSelectNumItemCb;

  DESCRIBED_CLASS(PopupAddItem, BasePopup, textNum, textPercent, gameItem, OnButtonMin, OnButtonMax,
                  OnButtonMinus, OnButtonPlus, OnButtonSelect)

 private:
  void SetData(const Ptr<ItemsModel>& coin);
  void ShowNumber(int digits, int least);
  float Bonus(std::int64_t number) const { return perXu * static_cast<float>(number); }
  // The bonus that so many coins aim at: quarters of a per cent, rounded up.
  double Aim(std::int64_t number) const;
  std::int64_t CoinsForAll() const;

  Ref<Text> textNum, textPercent;
  Ref<GameItem> gameItem;
  std::int64_t numItemSelect = 0, numItemInven = 0;
  float perXu = 0;  // per cent for each coin
};
