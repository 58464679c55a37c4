/*
 * Declares a component with two texts, a title and its value, filled by a single call.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// A label and its value.
class TextItemValue : public Component {
 public:
  void SetData(std::string_view title, std::string_view desc);

  DESCRIBED_CLASS(TextItemValue, Component, m_TextTitle, m_TextValue)

 private:
  Ref<Text> m_TextTitle, m_TextValue;
};
