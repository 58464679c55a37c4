/*
 * Opens popups that show the contents of a reward. Those built on PopupReveal fill their cells
 * through AddCells, then a routine grows the cells one by one and brings up the closing buttons
 * near the end; m_CountFlipItem remembers how far it got, so a paused reveal can go on. The
 * preview and the single-action popup fill their grids at once, without a reveal. The ShowUp
 * functions return null for an empty reward or when the popup can't be opened, so callers must
 * check the result.
 */
#include "ui/popups/PopupShowBonus.h"

#include "base/GameContext.h"
#include "base/SoundManager.h"
#include "engine/Layout.h"
#include "engine/Time.h"
#include "engine/Tween.h"
#include "model/BonusModel.h"
#include "model/PetInfo.h"
#include "model/PlayerInventory.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupItemEquipmentInfo.h"

namespace {

constexpr int kHighestPlainRank = 5;

bool IsNothing(const Ptr<BonusModel>& bonus) { return !bonus || bonus->IsEmpty(); }

void ShowOwnEquipment(const Ptr<ItemEquipmentModel>& item) {
  // Looks the item up by id among the player's own equipment; if it isn't found there, the tap
  // does nothing.
  if (const auto own = PlayerInventory::Instance().GetItemEquipmentById(item->m_Id))
    PopupItemEquipmentInfo::ShowUp(own);
}

// Two rows are about equally long; of more, all but the last are full.
void SpreadOverRows(const GameObject& container, int cells) {
  // A reference, so the assignment below changes the grid itself.
  auto& columns = Ref(container.GetComponent<Grid>())->columns;
  // With 5 columns, 7 cells get 4 columns, thus rows of 4 and 3 instead of 5 and 2. Up to 5 cells
  // fit one row, and 10 or more keep the 5 columns.
  if (cells > columns && cells < 2 * columns) columns = (cells + 1) / 2;
}

// The template is named after its class.
template <class T>
Ref<T> NewPopup() {
  // Renaming a class changes the path its prefab is loaded from, so both must be renamed together.
  return OpenPopup<T>("_Shared/Prefabs/" + std::string(T::StaticType().name));
}

}  // namespace

// Only consumables and weapons can qualify, from rank 6 up; other kinds of records give false.
bool PopupReveal::CheckShouldHighlightItem(const Ptr<Record>& item) {
  if (const auto consumable = item.As<ItemConsumable>())
    return static_cast<int>(consumable->m_Rank) > kHighestPlainRank;
  const auto weapon = item.As<ItemWeapon>();
  return weapon && static_cast<int>(weapon->m_Rank) > kHighestPlainRank;
}

void PopupReveal::AddCells(const List<Ptr<Record>>& items) {
  // Kept in the order of the cells, since the reveal passes the item at a cell's index to the
  // pause check.
  m_LstGoGameObj = items;
  for (const auto& button : m_CloseButton) button->SetActive(false);
  m_LstGoGameItem = Utils::FillListItemModelToListGameItem(items, m_TfContainer.Get(), 0, false);
  SpreadOverRows(*m_TfContainer, Size(items));
  // Must follow SpreadOverRows, which may have lowered the column count: 7 cells in 4 columns are
  // not one row.
  const bool isOneRow = Size(items) <= Ref(m_TfContainer->GetComponent<Grid>())->columns;
  for (const auto& cell : m_LstGoGameItem)
    if (auto* pet = cell->gameObject().GetComponentInChildren<ItemPetUI>())
      pet->ShowWhole(isOneRow);
}

void PopupReveal::ResumeRevealBonus() {
  // Stops the running routine first; two at once would both advance m_CountFlipItem and skip
  // cells.
  revealing_.Stop();
  revealing_ = RevealRemainItemOneByOne();
}

Routine PopupReveal::RevealRemainItemOneByOne() {
  // The frame's wait lets the code that opened the popup set m_CheckPauseReveal or the second
  // action before the first cell grows.
  co_await NextFrame();
  const int count = Size(m_LstGoGameItem);
  // The starts keep to the clock: of many cells several begin in one frame.
  double next = Time::Now();
  while (m_CountFlipItem < count) {
    const int index = m_CountFlipItem;
    ScaleTo(&m_LstGoGameItem[index]->gameObject(), {reveal_.scale, reveal_.scale}, reveal_.seconds)
        .SetEase(Ease::OUT_BACK);
    // The planned start moves on by a fixed step, whatever the frame rate: 40 cells in 0.2 seconds
    // start 5 ms apart. When a long frame has passed several planned starts, the loop goes on
    // without waiting until it has caught up.
    next += reveal_.seconds / static_cast<float>(count);
    if (next > Time::Now()) co_await Seconds(next - Time::Now());
    // Already true after the last cell but one: of 10 cells, the buttons appear once 9 are
    // counted, just as the tenth begins. ShowCloseButtons can run several times in one reveal, so
    // overrides must bear repeated calls.
    if (++m_CountFlipItem >= count - 1) ShowCloseButtons();
    // The count has moved on already, so a resumed reveal starts with the next cell and does not
    // ask about this one again.
    if (m_CheckPauseReveal && m_CheckPauseReveal(m_LstGoGameObj[index])) co_return;
  }
  // Also covers an empty list and a resume after a pause on the last cell, where the loop body
  // never runs.
  ShowCloseButtons();
}

void PopupReveal::ShowCloseButtons() {
  for (const auto& button : m_CloseButton) button->SetActive(true);
}

Ref<PopupShowBonus> PopupShowBonus::Open(const List<Ptr<Record>>& items, bool isShowSound) {
  const auto popup = NewPopup<PopupShowBonus>();
  if (!popup) return nullptr;
  if (isShowSound) SoundManager::GetInstance().PlaySoundOpenPopupShowBonus();
  popup->AddCells(items);
  for (const auto& cell : popup->m_LstGoGameItem) cell->SetItemEquipmentCB(ShowOwnEquipment);
  return popup;
}

Ref<PopupShowBonus> PopupShowBonus::ShowUp(const Ptr<BonusModel>& bonusModel, bool isShowSound) {
  // Checked before anything is opened, so an empty reward neither leaves a bare popup nor plays
  // the sound.
  if (IsNothing(bonusModel)) return nullptr;
  const auto popup = Open(bonusModel->ToListModelObject(false), isShowSound);
  if (!popup) return nullptr;
  for (const auto& cell : popup->m_LstGoGameItem)
    cell->SetItemPetCb([](const Ptr<PetModel>& pet) {
      Screens::PopupMonsterAndPetInfo(Make<PetInfo>(pet, true), TypeShowPopupAnimalInfo::PREVIEW);
    });
  popup->ResumeRevealBonus();
  return popup;
}

Ref<PopupShowBonus> PopupShowBonus::ShowUp(const List<std::int64_t>& bonus, bool isRecieve,
                                           bool isShowSound) {
  // Only the choice of parser differs; the result then takes the same path, with its check for an
  // empty reward.
  return ShowUp(isRecieve ? BonusModel::ParseBonusReceived(bonus, true)
                          : BonusModel::ParseBonusPreview(bonus),
                isShowSound);
}

Ref<PopupShowBonus> PopupShowBonus::ShowUp(const List<Ptr<Record>>& lstObject, bool isShowSound) {
  if (lstObject.empty()) return nullptr;
  const auto popup = Open(lstObject, isShowSound);
  // Unlike the other overloads, the reveal waits a second here, and pet cells get no tap callback.
  if (popup) popup->CallDelayed(1, [popup] { popup->ResumeRevealBonus(); });
  return popup;
}

Ref<PopupShowBonusItem2> PopupShowBonusItem2::ShowUp(std::string_view title,
                                                     const Ptr<BonusModel>& bonusModel,
                                                     bool buttonStatus,
                                                     std::function<void()> cbButton) {
  if (IsNothing(bonusModel)) return nullptr;
  const auto popup = NewPopup<PopupShowBonusItem2>();
  if (!popup) return nullptr;
  popup->m_TextTitle->SetText(title);
  popup->m_GoButton->SetActive(buttonStatus);
  popup->m_CbButton = std::move(cbButton);
  popup->AddCells(bonusModel->ToListModelObject(false));
  for (const auto& cell : popup->m_LstGoGameItem) cell->SetItemEquipmentCB(ShowOwnEquipment);
  popup->ResumeRevealBonus();
  return popup;
}

void PopupShowBonusItem2::SetSoundStart(std::string_view sound) {
  SoundManager::GetInstance().PlaySound(sound);
}
void PopupShowBonusItem2::OnClickButton() {
  // The callback runs while the popup is still open; closing follows.
  CallCopy(m_CbButton);
  ClosePopup();
}

Ref<PopupShowBonusWithAction2> PopupShowBonusWithAction2::ShowUp(
    const Ptr<BonusModel>& bonusModel) {
  if (IsNothing(bonusModel)) return nullptr;
  const auto popup = NewPopup<PopupShowBonusWithAction2>();
  if (!popup) return nullptr;
  SoundManager::GetInstance().PlaySoundOpenPopupShowBonus();
  // Hidden until the reveal calls ShowCloseButtons, and after that shown only if ShowActionButton2
  // was called.
  popup->m_GoButtonAction2->SetActive(false);
  popup->AddCells(bonusModel->ToListModelObject(false));
  popup->ResumeRevealBonus();
  return popup;
}

void PopupShowBonusWithAction2::ShowActionButton2(int itemConsumeKey, int numberCost,
                                                  std::string_view strAction,
                                                  std::function<void()> action2Cb) {
  m_Action2Cb = std::move(action2Cb);
  // Only a flag: the button itself appears at the next ShowCloseButtons. Called after the reveal
  // has ended, this would leave it hidden.
  m_IsShowButtonAction2 = true;
  m_ImageItemCostAction2->SetSprite(ConsumablePicture(itemConsumeKey));
  m_TextCostAction2->SetText(Decimal(numberCost));
  m_TextAction2->SetText(strAction);
}

void PopupShowBonusWithAction2::ShowCloseButtons() {
  // The base reveal calls this through the virtual function, so the action button comes up
  // together with the closing ones.
  PopupReveal::ShowCloseButtons();
  m_GoButtonAction2->SetActive(m_IsShowButtonAction2);
}
void PopupShowBonusWithAction2::ButtonAction2Click() {
  CallCopy(m_Action2Cb);
  ClosePopup();
}
void PopupShowBonusWithAction2::ButtonCloseClick() {
  CallCopy(m_CloseClickCb);
  ClosePopup();
}

Ref<PopupShowBonusPreview> PopupShowBonusPreview::ShowUp(const Ptr<BonusModel>& bonusModel) {
  if (IsNothing(bonusModel)) return nullptr;
  const auto popup = NewPopup<PopupShowBonusPreview>();
  if (!popup) return nullptr;
  GameObject& container = *popup->m_TfContainer;
  // The fill returns the cells it made, and their number decides the columns.
  SpreadOverRows(container,
                 Size(Utils::FillItemsFromBonusModel(*bonusModel, &container, 1, false)));
  return popup;
}

Ref<PopupShowBonusWithAction> PopupShowBonusWithAction::ShowUp(const Ptr<BonusModel>& bonusModel,
                                                               std::string_view textAction,
                                                               std::function<void()> cbAction,
                                                               std::string_view path) {
  if (IsNothing(bonusModel)) return nullptr;
  const auto popup = NewPopup<PopupShowBonusWithAction>();
  if (!popup) return nullptr;
  SoundManager::GetInstance().PlaySoundOpenPopupShowBonus();
  // The path has two uses: the grey material's path greys the button and leaves its sprite alone,
  // while another path is loaded as the sprite.
  const bool isGrey = path == GameContext::PATH_ACT_MATE_GRAY;
  SetOff(*popup->m_ImgAction, isGrey);
  if (!isGrey) popup->m_ImgAction->SetSprite(path);
  popup->m_TxtAction->SetText(textAction);
  popup->m_ActionCb = std::move(cbAction);
  GameObject& container = *popup->m_TfContainer;
  SpreadOverRows(container,
                 Size(Utils::FillItemsFromBonusModel(*bonusModel, &container, 0.7f, false)));
  return popup;
}

void PopupShowBonusWithAction::ButtonActionClick() {
  CallCopy(m_ActionCb);
  ClosePopup();
}

DESCRIBE_CLASS(PopupReveal)
DESCRIBE_CLASS(PopupShowBonus)
DESCRIBE_CLASS(PopupShowBonusItem2)
DESCRIBE_CLASS(PopupShowBonusWithAction2)
DESCRIBE_CLASS(PopupShowBonusPreview)
DESCRIBE_CLASS(PopupShowBonusWithAction)
