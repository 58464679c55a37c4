/*
 * Declares the popup around the lucky wheel: buttons for one or ten spins, a refresh that is free
 * or paid, and the purchase of chips. The popup talks to the server and keeps the labels, while
 * SpinDisk turns the wheel and holds the reward until it is shown. Clicks become requests, and
 * their replies come back through ProcessKEvent.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "ui/tutorial/GuidedPopup.h"

class SkeletonObject;
class TextCountdown;
struct ListCommonVector;

namespace Kaivern::Event {

class SpinDisk;

// A wheel with eight rewards, turned for chips.
class PopupLuckySpin : public GuidedPopup {
 public:
  // These are real counts: they are sent with the request, shown on the button for another spin,
  // and used to choose the fee.
  static constexpr int SPIN_TYPE_1 = 1, SPINT_TYPE_10 = 10;  // spins at a time

  static Ref<PopupLuckySpin> ShowUp();
  void OnCreate() override;
  void OnHidden() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonSpinClick(int count);
  void ButtonRefreshClick();
  void ButtonBackClick();
  void ButtonBuyChipClick();

  DESCRIBED_CLASS(PopupLuckySpin, GuidedPopup, m_SpinDisk, m_TextSpin1, m_TextSpin10, m_TextChip1,
                  m_TextChip10, m_TextRefresh, m_TextGemRefresh, m_GoRefreshItem, m_GoRefreshIcon,
                  m_TextCountdown, m_SkeletonObjX1, m_SkeletonObjX10, m_ButtonX1, ButtonSpinClick,
                  ButtonRefreshClick, ButtonBackClick, ButtonBuyChipClick)

 protected:
  Ref<Button> TargetOf(int step) override;

 private:
  void Open();
  void SetStatus(const ListCommonVector& status);
  // `seconds` matters just when the refresh is not free.
  void ShowRefresh(bool isFree, std::int64_t seconds);
  void Spin(const List<std::int64_t>& result, int count);
  bool TellToWait() const;  // while the wheel turns

  Ref<SpinDisk> m_SpinDisk;
  Ref<Text> m_TextSpin1, m_TextSpin10, m_TextChip1, m_TextChip10, m_TextRefresh, m_TextGemRefresh;
  Ref<GameObject> m_GoRefreshItem, m_GoRefreshIcon;
  Ref<TextCountdown> m_TextCountdown;
  Ref<SkeletonObject> m_SkeletonObjX1, m_SkeletonObjX10;
  // Kept as the target that the tutorial points at; the spin itself comes in through
  // ButtonSpinClick.
  Ref<Button> m_ButtonX1;
  bool isReload = false;  // the next status reveals new rewards
};

}  // namespace Kaivern::Event
