#include "shell/TextCountdown.h"

#include <algorithm>

#include "base/TimeUtils.h"
#include "engine/Time.h"

void TickingText::OnShown() { ticked_ = Time::Uncut(); }

void TickingText::OnFrame() {
  const auto seconds = static_cast<std::int32_t>(Time::Uncut() - ticked_);
  if (seconds < 1) return;
  ticked_ += seconds;  // the rest counts for the next tick
  if (!setPause) Tick(seconds);
}

void TickingText::SetForm(std::string_view infix, std::string_view posInfix, bool onlySeconds) {
  m_Infix = infix;
  m_PosInfix = posInfix;
  haveOnlySec = onlySeconds;
  ticked_ = Time::Uncut();
}

void TickingText::ShowTime(std::int32_t seconds) {
  const auto time = haveOnlySec ? Decimal(seconds) : TimeUtils::FormatHourFromSec(seconds);
  m_TextTime->SetText(m_Infix + time + m_PosInfix);
}

void TextCountdown::SetCountdownTime(std::int64_t seconds, std::string_view desc,
                                     std::string_view infix, std::string_view posInfix,
                                     bool haveOnlySec) {
  SetForm(infix, posInfix, haveOnlySec);
  m_TimeCountdown = Int32(seconds);
  if (m_TimeCountdown > 0)
    ShowTime(m_TimeCountdown);
  else
    m_TextTime->SetText(desc);
}

void TextCountdown::SetText(std::string_view text) {
  m_TimeCountdown = -1;
  m_TextTime->SetText(text);
}

void TextCountdown::Tick(std::int32_t seconds) {
  if (m_TimeCountdown <= 0) return;
  const std::string shown = m_TextTime->GetText();
  m_TimeCountdown = std::max(m_TimeCountdown - seconds, 0);
  if (m_TimeCountdown == 0) CallCopy(m_CountDownToZeroCb);
  if (m_TextTime->GetText() == shown) ShowTime(m_TimeCountdown);  // else the callback wrote
}

void TextCountup::SetCountupTime(std::int64_t start, std::int64_t maximum, std::string_view desc,
                                 std::string_view infix, std::string_view posInfix,
                                 bool haveOnlySec) {
  SetForm(infix, posInfix, haveOnlySec);
  m_TimeCountup = Int32(start);
  m_MaxTime = Int32(maximum);
  if (m_TimeCountup > 0)
    ShowTime(m_TimeCountup);
  else
    m_TextTime->SetText(desc);
}

void TextCountup::SetCountupTimeZero(std::int64_t start, std::int64_t maximum,
                                     std::string_view infix, std::string_view posInfix,
                                     bool haveOnlySec, bool startsAtZero) {
  SetForm(infix, posInfix, haveOnlySec);
  m_TimeCountup = Int32(start);
  m_MaxTime = Int32(maximum);
  isTimeStartZero = startsAtZero;
  if (m_TimeCountup < 0)
    m_TextTime->SetText("00:00:00");
  else
    ShowTime(m_TimeCountup);
}

void TextCountup::SetText(std::string_view text) {
  m_TimeCountup = -1;
  m_TextTime->SetText(text);
}

void TextCountup::Tick(std::int32_t seconds) {
  if (isTimeStartZero)
    m_TimeCountup += seconds;
  else if (m_TimeCountup > 0 && m_TimeCountup < m_MaxTime)
    m_TimeCountup = std::min(m_TimeCountup + seconds, m_MaxTime);
  ShowTime(m_TimeCountup);
}

DESCRIBE_CLASS(TickingText)
DESCRIBE_CLASS(TextCountdown)
DESCRIBE_CLASS(TextCountup)
