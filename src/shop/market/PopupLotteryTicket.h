#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

namespace Kaivern::Lottery {

class PanelLotteryMiniTicket;

// What the server tells of each lottery's rules.
class PanelLotteryRule : public MonoEventHandler, public ITabListener {
 public:
  static constexpr std::int32_t TAB_MINI = 0, TAB_NORMAL = 1, TAB_SPECIAL = 2;

  void SetData();
  void OnTabActive(int tabId, int buttonTabId) override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PanelLotteryRule, MonoEventHandler, tabManager, textRule)

 private:
  Ref<TabManager> tabManager;
  Ref<Text> textRule;
};

// Uses mini tickets, or tells the rules.
class PopupLotteryTicket : public BasePopup {
 public:
  static constexpr std::int32_t MODE_MINI = 0, MODE_RULE = 1;

  // `reload` runs when the holdings have changed.
  static Ref<PopupLotteryTicket> ShowUp(int mode, int count, std::function<void()> reload);
  void OnClickHelp() { ShowUp(MODE_RULE, 0, nullptr); }

  DESCRIBED_CLASS(PopupLotteryTicket, BasePopup, panelMini, panelRule, textTitle, goButtonHelp,
                  OnClickHelp)

 private:
  Ref<PanelLotteryMiniTicket> panelMini;
  Ref<PanelLotteryRule> panelRule;
  Ref<Text> textTitle;
  Ref<GameObject> goButtonHelp;
};

}  // namespace Kaivern::Lottery
