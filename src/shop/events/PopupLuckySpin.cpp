/*
 * Runs the lucky wheel's popup: it sends spins, refreshes and chip purchases to the server and
 * turns the replies into what is on screen. Open asks for a status, and SetStatus fills the wheel,
 * labels and prices from it. ButtonSpinClick asks for a spin, and the reply goes through Spin to
 * the SpinDisk, which shows the reward when it stops and asks for a new status. The reward waiting
 * in the disk is the state they share: while it is there, TellToWait holds off spins, refreshes
 * and the back button.
 */
#include "shop/events/PopupLuckySpin.h"

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "model/TutorialManager.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shop/events/SpinDisk.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupBuy.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

using enum TutorialAction::Id;

namespace Kaivern::Event {

namespace {

constexpr int kChip = static_cast<int>(ItemKey::ITEM_CHIP);

const ConfigLuckySpin& SpinConfig() { return *DbManager::GetInstance()->GetConfigLuckySpin(); }
// The fee is looked up, not multiplied: a single spin costs the first entry of feeRotate, and
// another count costs the second.
int ChipsFor(int spins) {
  return SpinConfig().feeRotate[spins == PopupLuckySpin::SPIN_TYPE_1 ? 0 : 1];
}

}  // namespace

Ref<PopupLuckySpin> PopupLuckySpin::ShowUp() {
  return OpenPopup<PopupLuckySpin>("_Event/LuckySpin/Prefabs/PopupLuckySpin");
}

void PopupLuckySpin::OnCreate() {
  GuidedPopup::OnCreate();
  openDoneCB = [this] { Open(); };
  // At zero the refresh turns free on screen at once, without waiting for another status.
  m_TextCountdown->SetCountDownToZeroCallback([this] { ShowRefresh(true, 0); });
}

// A way to another screen closes it while the wheel still turns.
void PopupLuckySpin::OnHidden() {
  // TakeResult hands the reward over and clears it in the disk, so it is not kept for a second
  // showing. With none waiting it gives null and no popup opens.
  if (const auto reward = HasLeft() ? m_SpinDisk->TakeResult() : nullptr)
    PopupShowBonus::ShowUp(reward);
}

void PopupLuckySpin::Open() {
  for (const auto& chest : {m_SkeletonObjX1, m_SkeletonObjX10}) chest->PlayAnimationLoop("idle");
  m_DataSender->LuckySpinStatus();
  // The time left is unknown until the status arrives; ShowRefresh brings the countdown back if
  // the refresh is not free.
  m_TextCountdown->SetActive(false);
  if (TutorialManager::Instance().IsAt(ACT_MOVE_HOME_TO_LUCKY_SPIN)) DoneTutorialAction();
}

Ref<Button> PopupLuckySpin::TargetOf(int step) {
  return step == ACT_UNLOCK_LUCKYSPIN_X1 ? m_ButtonX1 : nullptr;
}

void PopupLuckySpin::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::LUCKY_SPIN_STATUS:
      return SetStatus(Parse<ListCommonVector>(data));
    case IAction::LUCKY_SPIN_REFRESH:
      isReload = true;  // the new rewards come by themselves
      return;
    case IAction::LUCKY_SPIN_ROTATE: {
      // The number of spins is read from the request, as the reply is used just for the slot and
      // the reward. Without a request at hand it counts as one spin.
      const auto asked = m_DataSender->Asked();
      return Spin(Parse<CommonVector>(data).aLong, asked ? Int32(asked->aLong[0]) : SPIN_TYPE_1);
    }
    case IAction::LUCKY_SPIN_BUY_CHIP:
      SoundManager::GetInstance().PlaySound("click_buy");
      PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, false);
      return;
  }
}

// ---- Status

// The refresh and the buttons' labels; the rewards; which of them are left.
void PopupLuckySpin::SetStatus(const ListCommonVector& status) {
  // The status needs three vectors: the refresh and labels, the rewards, and a state for each
  // reward. In the first, numbers 3600 and 0 mean an hour until the refresh is free, while a
  // second number of 1 means it is free now.
  const auto& about = status.aVector[0];
  ShowRefresh(about.aLong[1] == 1, about.aLong[0]);
  m_TextSpin1->SetText(about.aString[0]);
  m_TextSpin10->SetText(about.aString[1]);
  m_TextChip1->SetText(Decimal(ChipsFor(SPIN_TYPE_1)));
  m_TextChip10->SetText(Decimal(ChipsFor(SPINT_TYPE_10)));
  const auto rewards = BonusModel::ParseBonusPreview(status.aVector[1].aLong);
  // Reading the flag also clears it, so one refresh leads to one reveal and later statuses just
  // update the cells.
  m_SpinDisk->SetListGameItem(rewards->ToListItemsModelObject(false), status.aVector[2].aLong,
                              std::exchange(isReload, false));
}

void PopupLuckySpin::ShowRefresh(bool isFree, std::int64_t seconds) {
  m_TextCountdown->SetActive(!isFree);
  if (!isFree) m_TextCountdown->SetCountdownTime(seconds);
  m_TextRefresh->SetText(Label(isFree ? "LBL_FREE" : "LBL_REFRESH"));
  m_TextGemRefresh->SetText(Decimal(isFree ? 0 : SpinConfig().feeRefresh));
  m_GoRefreshItem->SetActive(!isFree);
  m_GoRefreshIcon->SetActive(isFree);
}

// ---- Spins

void PopupLuckySpin::ButtonSpinClick(int count) {
  if (IsClosing()) return;
  (count == SPIN_TYPE_1 ? m_SkeletonObjX1 : m_SkeletonObjX10)->PlayAnimationOnce("start", "idle");
  // Chips are checked before the wheel, so a player who has too few hears that even while it
  // turns. Nothing is deducted here; the request alone goes out.
  if (PlayerInventory::Instance().GetNumberItemConsum(kChip) < ChipsFor(count)) {
    Toast::Tell("MSG_NOT_ENOUGH_LUCKYSPIN_COIN");
    LetGoOfLesson();
  } else if (!TellToWait()) {
    m_DataSender->LuckySpinRotate(count);
  }
}

// The slot, then what was received. What comes while the wheel still turns for another spin shows
// at once.
void PopupLuckySpin::Spin(const List<std::int64_t>& result, int count) {
  // The first number is the slot and the rest is the reward, so the list must not be empty. From
  // {3, a, b} the wheel stops at slot 3 and a, b are parsed.
  const auto reward = BonusModel::ParseBonusReceived({result.begin() + 1, result.end()}, true);
  if (IsClosing() || m_SpinDisk->IsOnSpinToShowResult()) {
    PopupShowBonus::ShowUp(reward);
    return;
  }
  // Shorter than a usual turn: 1440 degrees take 5.76 seconds. For the remaining time TellToWait
  // has to hold the buttons off.
  constexpr float kBlocked = 3;  // seconds
  PopupBlock::ShowUp(kBlocked);
  m_SpinDisk->SpinIt(Int32(result[0]), reward);
  SoundManager::GetInstance().PlaySound("lucky_spin");
  // Has to follow SpinIt, which clears this offer; set earlier, it would be lost. The button on
  // the reward popup then runs ButtonSpinClick with the same count, so chips are checked again.
  m_SpinDisk->m_NextActionData = {Decimal(count) + " " + Label("LBL_NUM_TIME"), kChip,
                                  ChipsFor(count),
                                  WhileAlive(this, [this, count] { ButtonSpinClick(count); })};
}

// True means that the player has already been told, and the caller should just drop the click.
bool PopupLuckySpin::TellToWait() const {
  if (!m_SpinDisk->IsOnSpinToShowResult()) return false;
  Toast::Tell("MSG_WAIT_SPIN_DONE");
  return true;
}

// ---- Other buttons

void PopupLuckySpin::ButtonRefreshClick() {
  if (!TellToWait()) m_DataSender->LuckySpinRefresh();
}
void PopupLuckySpin::ButtonBackClick() {
  if (!TellToWait()) ClosePopup();
}

void PopupLuckySpin::ButtonBuyChipClick() {
  const auto db = DbManager::GetInstance();
  const int price = SpinConfig().priceChip;
  const auto gems = db->GetItemConsumableCopy(static_cast<int>(ItemKey::GEM));
  // The gem item serves as the price tag: its number is the price of one chip, not what the player
  // owns.
  gems->m_Number = price;
  const auto popup =
      PopupBuyItemNew::ShowUp(db->GetItemConsumableCopy(kChip), gems, Rules::kMostBought, price);
  // Captures the sender instead of this popup, so a purchase confirmed later does not depend on
  // the popup still being there.
  if (popup)
    popup->SetActionBuyCb(
        [session = m_DataSender](int, int count) { session->LuckySpinBuyChip(count); });
}

DESCRIBE_CLASS(PopupLuckySpin)
const bool isPopupLuckySpinKnown = Screens::PopupLuckySpin.LeadsTo(&PopupLuckySpin::ShowUp);

}  // namespace Kaivern::Event
