/*
 * Declares the popup of the fourteen daily gifts with its cell and the record of one day. The
 * popup keeps the list of records and gives each cell a pointer to its own, together with a
 * callback; a click passes the record back, so the popup needs no search for the day. Whether a
 * day was missed is worked out from the record alone.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Skeleton.h"
#include "engine/Use.h"
#include "shell/BasePopup.h"

class GameItem;
class TextCountdown;
struct BonusModel;
struct ListCommonVector;

namespace Kaivern::Event {

struct Event14DaysCellData : Record {
  std::int32_t m_Index = -1;
  StatusType m_Status = StatusType::NONE;
  Ptr<BonusModel> m_BonusItemPreview;
  std::int32_t m_CurrentTick = -1;  // the present day

  // Missed means not yet collected and before the present day: at a present day of 3, indexes 0 to
  // 2 can qualify, and 3 itself does not.
  bool IsItemCanReTick() const { return m_Status != StatusType::DONE && m_Index < m_CurrentTick; }
};

class Event14CellItem : public Component {
 public:
  void SetData(const Ptr<Event14DaysCellData>& day);
  void OnClickReceive() { CallCopy(m_CbReceive, m_MainData); }

  std::function<void(Ptr<Event14DaysCellData>)> m_CbReceive;

  DESCRIBED_CLASS(Event14CellItem, Component, m_GameItem, m_TextNumDays, m_ImgTitle,
                  m_GoButtonCollect, m_GoReceived, m_GoEffCollect, m_GoIconReTick, OnClickReceive)

 private:
  Ref<GameItem> m_GameItem;
  Ref<Text> m_TextNumDays;
  Ref<Image> m_ImgTitle;
  Ref<GameObject> m_GoButtonCollect, m_GoReceived, m_GoEffCollect, m_GoIconReTick;
  Ptr<Event14DaysCellData> m_MainData;
};

// A gift for each of the first fourteen days; a missed one costs gems.
class PopupEvent14Days : public BasePopup {
 public:
  static Ref<PopupEvent14Days> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupEvent14Days, BasePopup, m_TextCountdown, m_ParticleReceive, m_LstCellItem)

 private:
  using Day = Ptr<Event14DaysCellData>;
  void SetStatus(const List<std::int64_t>& status);
  void TakeReward(const ListCommonVector& answer);
  void ShowDays();
  void Receive(const Day& day);
  void Claim(const Day& day);
  Routine SendClaim(Day day);

  Ref<TextCountdown> m_TextCountdown;
  Ref<ParticleEffect> m_ParticleReceive;
  List<Ref<Event14CellItem>> m_LstCellItem;
  List<Day> m_LstCellData;
  std::int32_t m_CurrentTick = -1;
  // Tells Claim whether an earlier claim is still playing its effect.
  Routine claiming_;
};

}  // namespace Kaivern::Event
