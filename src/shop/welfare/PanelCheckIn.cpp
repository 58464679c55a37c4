/*
 * Draws the check-in calendar and its gifts. DaysOf turns an answer into one record per day, the
 * grid binds these to cells, and the caption and the two buttons come from the same numbers. A
 * click on the current day's cell takes the same path as the check-in button.
 */
#include "shop/welfare/PanelCheckIn.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "model/HeroModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemConsumable.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemFarmModel.h"
#include "model/ItemWeapon.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "shop/FirstItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Welfare {

void CheckInItemUI::SetData(const Ptr<CheckInItem>& day) {
  m_Item = day;
  const auto& gift = day->m_ItemCheckin;
  m_GoChecked->SetActive(day->isChecked);
  effect->SetActive(day->isCurrent);
  m_TxtDays->SetText(Label("LBL_DAY") + " " + Decimal(day->numDays));
  m_ImgItem->SetActive(gift != nullptr);
  // ItemPicture is asked even without a gift; the image is hidden by then.
  m_ImgItem->SetSprite(ItemPicture(gift));
  // A gift with a count below 1 still reads 1, and a day without a gift has no number.
  m_TxtNumber->SetText(gift ? Decimal(std::max<std::int64_t>(gift->m_Number, 1)) : "");
}

void CheckInItemUI::OnClickItem() {
  // The current day checks in instead of showing its gift, so the details are open for the other
  // days only.
  if (m_Item->isCurrent) return CallCopy(cbReceive);
  const auto& gift = m_Item->m_ItemCheckin;
  // Weapons are handled apart: only a BONUS_WEAPON opens the weapon screen, and other weapon items
  // do nothing. Kinds not named below do nothing either.
  if (const auto weapon = gift.As<ItemWeapon>()) {
    if (weapon->m_BonusType == BonusType::BONUS_WEAPON)
      Screens::PopupUpgradeWeapon(weapon, PopupWeaponUpgradeMode::MODE_VIEW);
  } else if (gift.As<ItemFarmModel>() || gift.As<ItemConsumable>() ||
             gift.As<ItemEquipmentModel>() || gift.As<ItemAvatar>() || gift.As<HeroModel>()) {
    PopupItemInfo::ShowUp(gift);
  }
}

// Days count from 1, indexes from 0. With aLong starting 3, 0, the days 1 to 3 are checked and day
// 4 (index 3) is current; with 3, 1 the same days are checked but none is current. Both numbers
// and the first string must be present.
List<Ptr<CheckInItem>> PanelCheckIn::DaysOf(const CommonVector& answer) {
  const auto checked = answer.aLong[0];
  const bool isOpen = answer.aLong[1] == 0;
  List<Ptr<CheckInItem>> days;
  for (const auto& reward : Utils::To2ListLong(answer.aString[0])) {
    const int i = Size(days);
    const auto day = days.emplace_back(Make<CheckInItem>());
    day->numDays = i + 1;
    day->isChecked = i < checked;
    day->isCurrent = i == checked && isOpen;
    day->m_ItemCheckin = FirstItem(reward);
  }
  return days;
}

void PanelCheckIn::OnCreate() {
  m_Grid->howToUseCellData<CheckInItemUI, CheckInItem>(
      [this](CheckInItemUI& cell, const auto& day) {
        cell.cbReceive = WhileAlive(this, &PanelCheckIn::ButtonCheckInClick);
        cell.SetData(day);
      });
}

void PanelCheckIn::SetData(const Ptr<WelfareEventChildData>& page) {
  constexpr float kScrolling = 0.5f;  // seconds
  const auto& numbers = page->m_CheckIn.aLong;
  const auto checked = numbers[0];
  const bool isOpen = numbers[1] == 0;
  m_ButtonCheckIn->SetActive(isOpen);
  // Exactly one of the two buttons is on; the second merely tells that today is done.
  m_ButtonUnCheckIn->SetActive(!isOpen);
  m_TextCheckin->SetText(Label("LBL_CHECKIN") + ": " + Decimal(checked) + "/" +
                         Decimal(numbers[2]));
  // The number of cells follows the gifts in the answer, while numbers[2] goes into the caption
  // alone.
  m_Grid->setAdapter(Utils::GenListObject(DaysOf(page->m_CheckIn)));
  // Scrolls to the last checked day: 9 checked days give index 8. With none checked, -1 is raised
  // to 0.
  m_Grid->scrollTo(std::max(Int32(checked) - 1, 0), kScrolling);
}

void PanelCheckIn::ButtonUnCheckInClick() { Toast::Tell("MSG_HAS_CHECKIN"); }

void PanelCheckIn::ButtonHelp() { PopupHelp::ShowUp(HelpKey::HELP_DAILY_CHECKIN); }

DESCRIBE_CLASS(CheckInItemUI)
DESCRIBE_CLASS(PanelCheckIn)

}  // namespace Kaivern::Welfare
