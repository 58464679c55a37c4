/*
 * Feeds one pet with a chosen number of foods, or asks for all hungry ones to be fed at once. Both
 * forms of ShowUp go through Open, which sets the type and the visible panel, and then fill the
 * popup with their own SetData. Plus and minus limit the number and pass it to SetNumber, which
 * only previews the health. The real health comes with the server's answer in ProcessKEvent, which
 * stores it before it decides whether to close the popup.
 */
#include "farm/pets/PopupTakeCare.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "farm/pets/PriceCells.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/Toast.h"

namespace {

std::int64_t Missing(const PetModel& pet) { return pet.m_MaxHP - pet.m_HP; }
// Both the number the popup starts with and the most that OnClickPlus allows.
std::int32_t FoodsFor(const PetModel& pet) { return Int32(Missing(pet) / Rules::kHealthOfAFood); }

// Pairs of who it is and how well.
void UpdateHealth(PetType type, const List<std::int64_t>& news) {
  // The news {7, 300, 9, 120} sets pet 7 to 300 and pet 9 to 120. An odd number left at the end is
  // ignored, and so is an id the player does not have.
  for (int i = 0; i + 1 < Size(news); i += 2)
    if (const auto pet = PlayerInventory::Instance().GetPetModelByIdAndType(Int32(news[i]),
                                                                            static_cast<int>(type)))
      pet->m_HP = news[i + 1];
}

}  // namespace

Ref<PopupTakeCare> PopupTakeCare::ShowUp(const Ptr<PetInfo>& info) {
  const auto popup = Open(info->m_PetModel->m_PetType, false);
  if (popup) popup->SetData(info);
  return popup;
}

Ref<PopupTakeCare> PopupTakeCare::ShowUp(const List<Ptr<PetInfo>>& hungry, PetType type) {
  const auto popup = Open(type, true);
  if (popup) popup->SetData(hungry);
  return popup;
}

Ref<PopupTakeCare> PopupTakeCare::Open(PetType type, bool isQuick) {
  const auto popup = OpenPopup<PopupTakeCare>("Monster/Prefabs/PopupTakeCare");
  if (!popup) return nullptr;
  // Has to be set before the quick SetData runs, which picks its text by it.
  popup->m_TabType = type;
  popup->m_GoPanelQuickTakeCare->SetActive(isQuick);
  popup->m_GoPanelTakeCareNormal->SetActive(!isQuick);
  return popup;
}

void PopupTakeCare::SetData(const Ptr<PetInfo>& info) {
  m_PetInfo = info;
  const PetModel& pet = *info->m_PetModel;
  m_TextTitle->SetText(Label("LBL_TAKE_CARE") + " " + pet.m_NameItem);
  // A clone, because ShowNumber writes the chosen amount into it and the pet's own model must keep
  // its value.
  m_ItemSeedNeedUse = CloneOf(pet.m_ItemSeedUseToTakeCare);
  m_GoBoxBtnX10->SetActive(Missing(pet) > 99);
  // The popup opens with the foods for full health, so the slider starts full without a
  // calculation.
  m_Slider->SetValue(1);
  m_TextSlider->SetText(Decimal(pet.m_MaxHP));
  m_NumItemUse = FoodsFor(pet);
  ShowNumber();
}

void PopupTakeCare::SetData(const List<Ptr<PetInfo>>& hungry) {
  m_TextTitle->SetText(Label("LBL_QUICK_TAKE_CARE"));
  m_TextDesc->SetText(
      Label(m_TabType == PetType::MONSTER ? "LBL_HEALTH_ALL_MONSTER" : "LBL_HEALTH_ALL_PET"));
  List<Ptr<ItemsModel>> foods;
  // Each pet adds its own clone with its own amount; MergeListItem then brings the list together
  // for the price cells.
  for (const auto& info : hungry) {
    foods.push_back(CloneOf(info->m_PetModel->m_ItemSeedUseToTakeCare));
    foods.back()->m_Number = FoodsFor(*info->m_PetModel);
  }
  ShowPrices(Utils::MergeListItem(foods), *m_TfMaterial, m_PrefabGameItem);
}

void PopupTakeCare::OnClickPlus(int step) {
  // Added in 64 bits, so that a large step cannot overflow. With 8 chosen, a step of 10 and a
  // limit of 12 the result is 12.
  SetNumber(
      std::min<std::int64_t>(std::int64_t{m_NumItemUse} + step, FoodsFor(*m_PetInfo->m_PetModel)));
}
void PopupTakeCare::OnClickMinus(int step) {
  // Stops at zero: 8 less a step of 10 gives 0.
  SetNumber(std::max<std::int64_t>(std::int64_t{m_NumItemUse} - step, 0));
}

// Previews the health after feeding. The pet's m_HP is read but not changed, as that is left to
// the answer.
void PopupTakeCare::SetNumber(std::int64_t number) {
  m_NumItemUse = Int32(number);
  const PetModel& pet = *m_PetInfo->m_PetModel;
  const auto health = pet.m_HP + Rules::kHealthOfAFood * number;
  m_Slider->SetValue(PartOf(health, pet.m_MaxHP));
  m_TextSlider->SetText(Decimal(health));
  ShowNumber();
}

void PopupTakeCare::ShowNumber() {
  // The amount must be in the item before SetItem draws it.
  m_ItemSeedNeedUse->m_Number = m_NumItemUse;
  m_GameItemMaterial->SetItem(m_ItemSeedNeedUse);
  m_TextNumberInput->SetText(Decimal(m_NumItemUse));
  m_TextNumberInput->SetColor(IsEnough() ? Color() : Color{1, 0, 0});
  SetOff(*m_ImgButton, !IsEnough());
}

// Asks the inventory anew each time, since it serves both the drawing and the check before
// sending.
bool PopupTakeCare::IsEnough() const {
  return PlayerInventory::Instance().GetNumberItemFarmInvenByKeyAndType(
             static_cast<int>(ItemFarmType::FOOD), m_ItemSeedNeedUse->m_ItemKey) >= m_NumItemUse;
}

void PopupTakeCare::OnClickNormalTakeCare() {
  const int id = m_PetInfo->m_PetModel->m_Id;
  // Checked again at the tap, because the stock may have changed since the button was drawn.
  if (!IsEnough())
    Toast::Tell("MSG_NOT_ENOUGH_ITEM");
  else if (m_TabType == PetType::MONSTER)
    m_DataSender->MonsterCollectionCare(id, m_NumItemUse);
  else
    m_DataSender->PetCollectionCare(id, m_NumItemUse);
}

void PopupTakeCare::OnClickQuickTakeCare() {
  if (m_TabType == PetType::MONSTER)
    m_DataSender->MonsterCollectionQuickCare();
  else
    m_DataSender->PetCollectionQuickCare();
}

void PopupTakeCare::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::MONSTER_COLLECTION_CARE && service != IAction::PET_COLLECTION_CARE)
    return;
  const auto type =
      service == IAction::MONSTER_COLLECTION_CARE ? PetType::MONSTER : PetType::ANIMAL;
  // Runs before the popup looks at its own state, so health is stored even if the popup has left
  // or shows another pet. The pairs are in entry 1.
  UpdateHealth(type, Parse<ListCommonVector>(data).aVector[1].aLong);
  if (HasLeft())
    CallCopy(closeDoneCB);  // what lies below has shown the old health since
  else if (IsOwnAnswer(type))
    ClosePopup();
}

// The player may have opened it for another one before the answer came.
bool PopupTakeCare::IsOwnAnswer(PetType type) const {
  // An answer for pet 7 leaves the popup open while pet 9 is on show. In quick mode there is no
  // m_PetInfo, and the request must carry 0 in the place of the id. Without a record the answer
  // counts as its own.
  const auto asked = m_DataSender->Asked();
  return !asked ||
         (type == m_TabType && asked->aLong[0] == (m_PetInfo ? m_PetInfo->m_PetModel->m_Id : 0));
}

DESCRIBE_CLASS(PopupTakeCare)
