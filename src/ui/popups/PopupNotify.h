#pragma once
#include "shell/BasePopup.h"

class TranslateController;

enum class PopupNotifyType : std::int32_t { QUEST = 1, DEFAULT = 999 };

// A notice that goes by itself: a quest is done, or something new waits.
class PopupNotify : public BasePopup {
 public:
  static Ref<PopupNotify> ShowUp(PopupNotifyType type, std::string_view data = "");
  bool IsNotice() const override { return true; }
  void SetData(PopupNotifyType type, std::string_view data);

  DESCRIBED_CLASS(PopupNotify, BasePopup, m_PanelNormal, m_PanelNotiQuest, m_TextNotiQuest,
                  m_AnimPanelNotiQuest)

 private:
  Ref<GameObject> m_PanelNormal, m_PanelNotiQuest;
  Ref<Text> m_TextNotiQuest;
  Ref<TranslateController> m_AnimPanelNotiQuest;
};
