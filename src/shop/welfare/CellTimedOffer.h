/*
 * Declares an abstract offer cell with an expiry text and a countdown, for subclasses that supply
 * the caption.
 */
#pragma once
#include "shop/welfare/CellWelfare.h"

class TextCountdown;

namespace Kaivern::Welfare {

// A pack that counts for a time.
class CellTimedOffer : public CellWelfare {
 public:
  void SetData(const Ptr<WelfareEventChildCellEvent>& cell) override;

  DESCRIBED_CLASS(CellTimedOffer, CellWelfare, m_TextTimeExpire, m_TextCountdown)

 protected:
  // The caption only; SetData adds the colon and the time.
  virtual std::string ExpiryLabel() const = 0;

 private:
  Ref<Text> m_TextTimeExpire;
  Ref<TextCountdown> m_TextCountdown;
};

}  // namespace Kaivern::Welfare
