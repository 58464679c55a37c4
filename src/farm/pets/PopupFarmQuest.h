/*
 * Declares the board that lists the orders and offers to refresh them, for gems or with one of two
 * items. Its buttons mostly just send requests; the list changes in ProcessKEvent, once the server
 * has answered.
 */
#pragma once
#include "shell/BasePopup.h"

class TextCountdown;
struct FarmQuestInfo;
struct ListCommonVector;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// The board with the customers' orders.
class PopupFarmQuest : public BasePopup {
 public:
  static Ref<PopupFarmQuest> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickRefresh();
  // The number tells the server which of the two items to use: 0 here, 1 for the other.
  void OnClickUseItemNormal() { m_DataSender->FarmQuestUseItem(0); }
  void OnClickUseItemVip() { m_DataSender->FarmQuestUseItem(1); }
  void OnClickInfo();
  void OnClickHelp();

  DESCRIBED_CLASS(PopupFarmQuest, BasePopup, textCountdown, gridPoolQuest, textGemRefresh,
                  textScroll1, textScroll2, goTextNoneQuest, goScroll, OnClickRefresh,
                  OnClickUseItemNormal, OnClickUseItemVip, OnClickInfo, OnClickHelp)

 private:
  void Open();
  void TakeStatus(const ListCommonVector& status);
  // For use after orders were added or removed; Redraw is enough when only their fields changed.
  void ShowFarmQuest();
  void OnStarted(std::int64_t id);
  void OnReceived(const List<std::int64_t>& answer);
  void Redraw();
  void UpdateGemNeedToRefresh();
  Ptr<FarmQuestInfo> Find(std::int64_t id) const;  // or none

  Ref<TextCountdown> textCountdown;
  Ref<ZURAZevo::UIPool::GridPoolGroup> gridPoolQuest;
  Ref<Text> textGemRefresh, textScroll1, textScroll2;
  Ref<GameObject> goTextNoneQuest, goScroll;
  List<Ptr<FarmQuestInfo>> m_LstQuestInfo;
  bool m_IsRefeshWarning = true;  // before a refresh takes a good order away
};
