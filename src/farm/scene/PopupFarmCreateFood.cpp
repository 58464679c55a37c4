/*
 * Lets the player pick a food, shows what a number of portions costs and asks the server to cook
 * them. The popup owns the list of foods and the mark of the chosen one, and Select passes that
 * food to PanelFoodInfo. There SetData is the one path for every change: it settles the number,
 * then shows the materials and gold for it. The server's answer returns through ProcessKEvent,
 * which shows the bonus and has the panel count again.
 */
#include "farm/scene/PopupFarmCreateFood.h"

#include <algorithm>

#include "base/DataUtils.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "farm/scene/FarmItemUI.h"
#include "model/BonusModel.h"
#include "model/ItemConsumable.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupShowBonus.h"

namespace {

constexpr float kCellScale = 0.88f;
constexpr std::int32_t kMostPerTurn = Rules::kMostCooked;

}  // namespace

void PanelFoodInfo::OnCreate() {
  MonoEventHandler::OnCreate();
  gridPoolMaterial->howToUseCellData<FarmItemUI, ItemFarmModel>(
      [](FarmItemUI& cell, const Ptr<ItemFarmModel>& material) {
        cell.SetScale(kCellScale);
        cell.SetData(material, true);
      });
}

void PanelFoodInfo::SetData(const Ptr<ItemFarmFoodModel>& food, std::int32_t number) {
  m_ItemFarmFood = food;
  gameItemx->SetItem(food);
  nameFood->SetText(Label("LBL_FARM_FOOD_NAME") + ": " + food->m_NameItem);
  descFood->SetText(Label("LBL_DESC") + ": \n" + food->m_ItemDesc);

  const auto materials =
      BonusModel::ParseBonusPreview(DataUtils::ConvertListIntToLong(*food->m_LstLongMaterial));
  auto& needed = materials->m_LstBonusItemFarm;
  // WorkOutNumber needs the amounts for one portion, so it has to run before the loop below
  // multiplies them.
  m_NumNeedCreate = std::min(number == kMost ? WorkOutNumber(needed) : number, kMostPerTurn);
  for (BonusItemFarm& material : needed) material.m_NumberAdd *= m_NumNeedCreate;
  gridPoolMaterial->setAdapter(materials->ToListModelObject(false), false);
  textNumberNeedCreate->SetText(Decimal(m_NumNeedCreate));

  const auto gold =
      DbManager::GetInstance()->GetItemConsumableCopy(static_cast<int>(ItemKey::GOLD));
  // Widened first, so that the product is taken in 64 bits.
  gold->m_Number = std::int64_t{m_NumNeedCreate} * food->m_FeeGold;
  gameItemImage->SetItemNeedInvenNumber(gold);
}

// While the first material is lacking, the number stays as it was.
std::int32_t PanelFoodInfo::WorkOutNumber(const List<BonusItemFarm>& materials) const {
  // With 10 held of a material that takes 3 and 5 of one that takes 2, the quotients are 3 and 2,
  // so the answer is 2. Without materials the limit itself is returned.
  std::int64_t number = kMostPerTurn;
  bool isFirst = true;
  for (const BonusItemFarm& material : materials) {
    const std::int64_t needed = material.m_NumberAdd;
    // An amount of zero would divide by zero below. Such a material does not count as the first
    // one either.
    if (needed <= 0) continue;
    const auto held = PlayerInventory::Instance().GetNumberItemFarmInvenByKeyAndType(
        static_cast<int>(material.m_Type), material.m_ItemKey);
    if (std::exchange(isFirst, false) && held < needed) return m_NumNeedCreate;
    // Exactly enough makes one portion, and a later material that is short also ends the count at
    // 1.
    if (held <= needed) return 1;
    number = std::min(number, held / needed);
  }
  return Int32(number);
}

// SetData caps the sum at kMostPerTurn. The materials held do not limit a number set by hand.
void PanelFoodInfo::ButtonPlus(int step) { SetData(m_ItemFarmFood, m_NumNeedCreate + step); }
void PanelFoodInfo::ButtonMinus(int step) {
  // Stops at one portion: 3 less a step of 10 gives 1. This also keeps the number from ever
  // reaching kMost, which is -1.
  SetData(m_ItemFarmFood, std::max(1, m_NumNeedCreate - step));
}
void PanelFoodInfo::ButtonCreateFood() {
  m_DataSender->FarmCreateFood(m_ItemFarmFood->m_ItemKey, m_NumNeedCreate);
}

Ref<PopupFarmCreateFood> PopupFarmCreateFood::ShowUp() {
  const auto popup = OpenPopup<PopupFarmCreateFood>("Farm/Prefabs/PopupFarmCreateFood");
  if (popup) popup->SetData();
  return popup;
}

void PopupFarmCreateFood::OnCreate() {
  BasePopup::OnCreate();
  gridItemFood->howToUseCellData<FarmItemUI, ItemFarmModel>(
      [this](FarmItemUI& cell, const Ptr<ItemFarmModel>& food) {
        cell.SetScale(kCellScale);
        cell.SetActionSelectCb(WhileAlive(this, &PopupFarmCreateFood::OnFoodClick));
        cell.SetActUnSelect([this](const auto&) { Select(nullptr); });
        cell.SetData(food, false);
      });
}

void PopupFarmCreateFood::SetData() {
  // Copies, because Select writes its marks into them.
  for (const auto& food :
       DbManager::GetInstance()->GetListItemFarmByTypeAndKey(static_cast<int>(ItemFarmType::FOOD)))
    lstItemFarm.push_back(CloneOf(food));
  gridItemFood->setAdapter(DataUtils::GenListObject(lstItemFarm));
  Select(lstItemFarm[0]);
}

void PopupFarmCreateFood::OnFoodClick(const Ptr<ItemFarmModel>& food) {
  // A second tap on the chosen food takes the choice back.
  Select(food->m_Selected ? nullptr : food);
}

void PopupFarmCreateFood::Select(const Ptr<ItemFarmModel>& food) {
  // Compares pointers, so `food` has to be an entry of lstItemFarm. A null matches none and clears
  // every mark, while the panel goes on showing the last recipe.
  for (const auto& one : lstItemFarm) one->m_Selected = one == food;
  if (food) panelFoodInfor->SetData(food.As<ItemFarmFoodModel>(), PanelFoodInfo::kMost);
  gridItemFood->reloadDataToVisibleCell();
}

void PopupFarmCreateFood::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // Other events are left to the base class. Only the answer to FarmCreateFood carries the bonus
  // list parsed below.
  if (service != IAction::FARM_CREATE_FOOD) return;
  PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
  panelFoodInfor->Renew();
}

DESCRIBE_CLASS(PanelFoodInfo)
DESCRIBE_CLASS(PopupFarmCreateFood)
