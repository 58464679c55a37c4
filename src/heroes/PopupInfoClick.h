#pragma once
#include "shell/BasePopup.h"

// A bubble beside the button that asked what something is. A tap anywhere closes it.
class PopupInfoClick : public BasePopup {
 public:
  // Empty texts are left out.
  static Ref<PopupInfoClick> ShowUp(const GameObject& anchor, std::string_view name,
                                    std::string_view desc, std::string_view info);

  DESCRIBED_CLASS(PopupInfoClick, BasePopup, m_TextName, m_TextDesc, m_TextInfo, m_GoContextCal)

 private:
  void PlaceAt(const GameObject& anchor);

  Ref<Text> m_TextName, m_TextDesc, m_TextInfo;
  Ref<GameObject> m_GoContextCal;  // placed by the middle of its lower edge
};
