#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// A text with a time that changes once a second while it is active. It keeps the time also when the
// device slept.
class TickingText : public Component {
 public:
  void OnShown() override;
  void OnFrame() override;
  void Pause(bool value) { setPause = value; }

  Ref<Text> m_TextTime;

  DESCRIBED_CLASS(TickingText, Component, m_TextTime)

 protected:
  virtual void Tick(std::int32_t /*seconds*/) {}
  // What stands around the time, and whether the time is a bare number of seconds.
  void SetForm(std::string_view infix, std::string_view posInfix, bool haveOnlySec);
  void ShowTime(std::int32_t seconds);

 private:
  std::string m_Infix, m_PosInfix;
  bool haveOnlySec = false, setPause = false;
  double ticked_ = 0;  // by the uncut clock
};

// Counts the seconds down to 0.
class TextCountdown : public TickingText {
 public:
  // With no time left it shows `desc`.
  void SetCountdownTime(std::int64_t seconds, std::string_view desc = "",
                        std::string_view infix = "", std::string_view posInfix = "",
                        bool haveOnlySec = false);
  void SetText(std::string_view text);  // and stops counting
  void SetCountDownToZeroCallback(std::function<void()> callback) {
    m_CountDownToZeroCb = std::move(callback);
  }
  std::int32_t GetTimeLeft() const { return m_TimeCountdown; }

  std::function<void()> m_CountDownToZeroCb;  // before the 0 is shown

  DESCRIBED_CLASS(TextCountdown, TickingText)

 protected:
  void Tick(std::int32_t seconds) override;

 private:
  std::int32_t m_TimeCountdown = 0;
};

// Counts seconds up to a greatest value.
class TextCountup : public TickingText {
 public:
  // Stands still at 0, where it shows `desc`.
  void SetCountupTime(std::int64_t start, std::int64_t maximum, std::string_view desc = "",
                      std::string_view infix = "", std::string_view posInfix = "",
                      bool haveOnlySec = false);
  // Also counts from 0, and without an end when `isTimeStartZero`.
  void SetCountupTimeZero(std::int64_t start, std::int64_t maximum, std::string_view infix,
                          std::string_view posInfix, bool haveOnlySec, bool isTimeStartZero);
  void SetText(std::string_view text);  // until the next tick
  std::int32_t GetTimeLeft() const { return m_TimeCountup; }

  DESCRIBED_CLASS(TextCountup, TickingText)

 protected:
  void Tick(std::int32_t seconds) override;

 private:
  std::int32_t m_TimeCountup = 0, m_MaxTime = 0;
  bool isTimeStartZero = false;
};
