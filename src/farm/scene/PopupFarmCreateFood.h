/*
 * Declares the kitchen popup and the recipe panel inside it. The popup decides which food is
 * shown, and the panel keeps that food with its number of portions and sends the order. The
 * panel's buttons and Renew work on the stored food, so SetData must have run before them.
 */
#pragma once
#include "shell/BasePopup.h"

class GameItem;
class GameItemImage;
struct BonusItemFarm;
struct ItemFarmFoodModel;
struct ItemFarmModel;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// A recipe, with what so many portions of it take.
class PanelFoodInfo : public MonoEventHandler {
 public:
  // As many portions as the materials allow.
  static constexpr std::int32_t kMost = -1;

  void OnCreate() override;
  // `number` is a count of portions or kMost. Counts above the limit for one turn are lowered to
  // it.
  void SetData(const Ptr<ItemFarmFoodModel>& food, std::int32_t number);
  void Renew() { SetData(m_ItemFarmFood, kMost); }
  void ButtonPlus(int step);
  void ButtonMinus(int step);
  void ButtonCreateFood();

  DESCRIBED_CLASS(PanelFoodInfo, MonoEventHandler, gameItemx, gridPoolMaterial, gameItemImage,
                  nameFood, descFood, textNumberNeedCreate, ButtonPlus, ButtonMinus,
                  ButtonCreateFood)

 private:
  // Takes amounts for a single portion, not ones already multiplied.
  std::int32_t WorkOutNumber(const List<BonusItemFarm>& materials) const;

  Ref<GameItem> gameItemx;
  Ref<ZURAZevo::UIPool::GridPoolGroup> gridPoolMaterial;
  Ref<GameItemImage> gameItemImage;  // the price in gold
  Ref<Text> nameFood, descFood, textNumberNeedCreate;
  Ptr<ItemFarmFoodModel> m_ItemFarmFood;
  // What ButtonCreateFood sends, and what WorkOutNumber falls back on.
  std::int32_t m_NumNeedCreate = 1;
};

// The farm's kitchen: food for pets and monsters.
class PopupFarmCreateFood : public BasePopup {
 public:
  static Ref<PopupFarmCreateFood> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupFarmCreateFood, BasePopup, gridItemFood, panelFoodInfor)

 private:
  void SetData();
  void OnFoodClick(const Ptr<ItemFarmModel>& food);
  void Select(const Ptr<ItemFarmModel>& food);  // or none

  Ref<ZURAZevo::UIPool::GridPoolGroup> gridItemFood;
  Ref<PanelFoodInfo> panelFoodInfor;
  List<Ptr<ItemFarmModel>> lstItemFarm;
};
