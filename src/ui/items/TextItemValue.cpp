/*
 * Writes a title and a value into two texts and shows them.
 */
#include "ui/items/TextItemValue.h"

void TextItemValue::SetData(std::string_view title, std::string_view desc) {
  SetActive(true);
  m_TextTitle->SetText(title);
  m_TextValue->SetText(desc);
}

DESCRIBE_CLASS(TextItemValue)
