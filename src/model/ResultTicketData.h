#pragma once
#include "engine/Use.h"

namespace Kaivern::Lottery {

// A lottery ticket on screen.
struct ResultTicketData : Record {
  std::int32_t m_NumberChoose = -1;
  std::int32_t m_Result = -1;  // above 0: the prize it won
  std::int32_t m_Type = -1;    // the kind of lottery
  bool m_IsHasResult = false;  // it has been drawn
  Ptr<Record> m_ItemBonus;     // the prize; may be none
};

}  // namespace Kaivern::Lottery
