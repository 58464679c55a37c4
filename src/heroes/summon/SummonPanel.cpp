/*
 * Runs one tab of summoning: it sends draws paid with stones or pieces or earned by an ad, and
 * shows what they bring. Draw, DrawForAd and DrawNext send requests; the answers come to
 * ProcessKEvent, which compares them with the commands in kind_ and goes on to OnDrawn or OnBonus.
 * Fill sets the level and the ad countdown, and the stage must be set before a draw, as PlayDraw
 * and OnDrawn use it directly.
 */
#include "heroes/summon/SummonPanel.h"

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "boot/AdsManager.h"
#include "heroes/summon/PopupSummonInfo.h"
#include "heroes/summon/SummonStage.h"
#include "model/BonusModel.h"
#include "shell/Utils.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

void SummonPanel::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == kind_.draw || service == kind_.drawForAd)
    OnDrawn(service, Parse<ListCommonVector>(data).aVector);
  else if (service == kind_.bonus)
    OnBonus(Parse<CommonVector>(data).aLong);
}

void SummonPanel::Fill(const List<std::int64_t>& status, int place, std::int64_t secondsToAd) {
  for (const auto& [titles, number] : {std::pair(m_TextTitleX1, 1), std::pair(m_TextTitleX10, 10)})
    for (const auto& title : titles) title->SetText(Format(Label("LBL_SUMMON_X"), number));
  // Four values in a row are read from that place: number, progress, needed and the bonus flag.
  // With place 3 they are status[3] to status[6].
  TakeLevel(status, place);
  SetSecondsToAd(secondsToAd);
  ShowButtons();
}

// ---- Draws

void SummonPanel::Draw(const SummonDraw& draw) {
  if (!draw.CanPay()) {
    Toast::ShowUp(Format(Label("MSG_NOT_ENOUGH_ANY"), Utils::GetItemConsumName(draw.Currency())));
    return BridgeEvent::LetGoOfLesson();
  }
  // Kept before sending, because OnDrawn hands it to the result as the draw to offer again. A
  // refused draw returns earlier and leaves the former one.
  last_ = draw;
  PlayDraw(draw.number);
  Send(draw);
}

// The server decides what an ad is worth that was not watched to its end.
void SummonPanel::DrawForAd() {
  const auto ads = AdsManager::Instance();
  // The callback is set before the ad is shown, and does nothing if the panel is gone by then.
  ads->SetAdsDoneCb(WhileAlive(this, [this] {
    PlayDraw(1);
    ((*m_DataSender).*kind_.askForAd)();
  }));
  ads->ShowAd(kind_.ad);
}

void SummonPanel::PlayDraw(int number) {
  PopupBlock::ShowUp(3);
  SoundManager::GetInstance().PlaySound(number == 1 ? "summonx1" : "summonx10");
  stage_->PlayCutScene();
}

// Tells the stage whether a request went out, so that it knows whether to keep the backdrop. No
// cut-scene is played here.
bool SummonPanel::DrawNext(const SummonDraw& draw) {
  if (!draw.CanPay()) return false;
  SoundManager::GetInstance().PlaySound(draw.number == 1 ? "summonx1next" : "summonx10next");
  Send(draw);
  return true;
}

void SummonPanel::Send(const SummonDraw& draw) {
  if (draw.type == SummonDraw::PIECE)
    m_DataSender->SummonGachaPiece(draw.number);
  else
    m_DataSender->SummonGachaStone(draw.number, draw.type);
}

void SummonPanel::OnDrawn(int service, const List<CommonVector>& rows) {
  const auto reward = BonusModel::ParseBonusReceived(rows[0].aLong, true);
  // With {5, 30, 100, 1, 3600} the level is 5 at 30/100, a bonus waits, and the next ad draw comes
  // in an hour.
  TakeLevel(rows[1].aLong, 0);
  // Paid stones don't tell the time.
  if (service == kind_.drawForAd || kind_.summoned == PopupSummonInfo::PIECE)
    SetSecondsToAd(rows[1].aLong[4]);
  ShowButtons();
  stage_->ShowResult(reward, last_,
                     [panel = Ref(this)](const SummonDraw& draw) { return panel->DrawNext(draw); });
}

// Stored as a moment, so nothing has to tick: 60 seconds set at 1000 give 1060, and at 1045 there
// are 15 left.
void SummonPanel::SetSecondsToAd(std::int64_t seconds) { adAt_ = WallClock::Seconds() + seconds; }
std::int64_t SummonPanel::SecondsToAd() const { return adAt_ - WallClock::Seconds(); }

// ---- Level

void SummonPanel::TakeLevel(const List<std::int64_t>& status, int place) {
  level_ = {status[place], status[place + 1], status[place + 2], status[place + 3] == 1};
  const auto [number, progress, needed, hasBonus] = level_;
  m_TextLevel->SetText(Label("LBL_LEVEL_1") + " " + Decimal(number));
  m_TextPer->SetText(Decimal(progress) + "/" + Decimal(needed));
  m_SliderSummonLevel->SetValue(
      needed > 0 ? static_cast<float>(progress) / static_cast<float>(needed) : 0);
  ShowHasBonus();
}

void SummonPanel::ShowHasBonus() {
  m_GoNotifyRw->SetActive(level_.hasBonus);
  m_HasItem->SetActive(!level_.hasBonus);
}

void SummonPanel::ButtonBonusClick() {
  if (!level_.hasBonus) {
    Toast::Tell("MSG_NOT_ELIGIBLE_FOR_REWARD");
    return;
  }
  PopupBlock::ShowUp(0.5f);
  ((*m_DataSender).*kind_.askForBonus)();
}

void SummonPanel::OnBonus(const List<std::int64_t>& reward) {
  PopupShowBonus::ShowUp(reward, true, true);
  // Only the reward is read from this answer, so the flag is cleared here until the next status.
  level_.hasBonus = false;
  ShowHasBonus();
  ShowButtons();  // it may pay a draw
}

void SummonPanel::ButtonInfoSummonClick() {
  PopupSummonInfo::ShowUp(kind_.summoned, Int32(level_.number));
}

DESCRIBE_CLASS(SummonPanel)
