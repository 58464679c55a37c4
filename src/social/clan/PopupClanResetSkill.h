#pragma once
#include "shell/BasePopup.h"

// Gives back the coins that all skills have cost.
class PopupClanResetSkill : public BasePopup {
 public:
  static Ref<PopupClanResetSkill> ShowUp(bool isFree);
  void OnClickReset();

  DESCRIBED_CLASS(PopupClanResetSkill, BasePopup, m_TextDesc, m_TextPrice, m_GoCover, OnClickReset)

 private:
  void SetData(bool isFree);
  bool CanPay() const;

  Ref<Text> m_TextDesc, m_TextPrice;
  Ref<GameObject> m_GoCover;
  std::int64_t m_Price = 0;  // gems
};
