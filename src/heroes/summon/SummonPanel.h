#pragma once
#include "engine/Controls.h"
#include "heroes/summon/PopupSummonResult.h"

class SummonStage;
enum class AdType : std::int32_t;

// What can be summoned on one tab: the draws, and the level that they raise.
class SummonPanel : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetStage(const Ref<SummonStage>& stage) { stage_ = stage; }
  void ButtonBonusClick();
  void ButtonInfoSummonClick();

  DESCRIBED_CLASS(SummonPanel, MonoEventHandler, m_TextLevel, m_TextPer, m_TextTitleX1,
                  m_TextTitleX10, m_SliderSummonLevel, m_GoNotifyRw, m_HasItem, ButtonBonusClick,
                  ButtonInfoSummonClick)

 protected:
  struct Kind {
    int summoned;  // see PopupSummonInfo
    AdType ad;
    int draw, drawForAd, bonus;  // commands
    void (Requests::*askForAd)();
    void (Requests::*askForBonus)();
  };
  explicit SummonPanel(const Kind& kind) : kind_(kind) {}

  virtual void ShowButtons() = 0;  // as the countdown and what is held allow

  // The level stands in the status from that place on.
  void Fill(const List<std::int64_t>& status, int place, std::int64_t secondsToAd);
  void Draw(const SummonDraw& draw);
  void DrawForAd();
  std::int64_t SecondsToAd() const;  // until the next draw for an ad; 0 or less: now

  SummonDraw last_;  // what the result offers again

 private:
  struct Level {
    std::int64_t number = 0, progress = 0, needed = 0;
    bool hasBonus = false;  // to be claimed
  };
  void TakeLevel(const List<std::int64_t>& status, int place);
  void PlayDraw(int number);
  bool DrawNext(const SummonDraw& draw);
  void Send(const SummonDraw& draw);
  void OnDrawn(int service, const List<CommonVector>& rows);
  void OnBonus(const List<std::int64_t>& reward);
  void SetSecondsToAd(std::int64_t seconds);
  void ShowHasBonus();

  Ref<Text> m_TextLevel, m_TextPer;
  List<Ref<Text>> m_TextTitleX1, m_TextTitleX10;
  Ref<Slider> m_SliderSummonLevel;
  Ref<GameObject> m_GoNotifyRw, m_HasItem;
  const Kind kind_;
  Ref<SummonStage> stage_;
  Level level_;
  std::int64_t adAt_ = 0;  // Unix seconds
};
