#pragma once
#include "engine/Use.h"

// How far the screen's cut-outs reach into a canvas, in its units. What the screen measures from
// below is called top: m_Top is the inset at the lower edge, m_Bottom the one at the upper.
struct PaddingInfo {
  float m_Left = 0, m_Right = 0, m_Bottom = 0, m_Top = 0;
  std::string m_StrDebug;  // in pixels, for the log
};
