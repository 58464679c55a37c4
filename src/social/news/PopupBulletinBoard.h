/*
 * Declares the bulletin board and the card cell that its pool repeats. The popup listens to its
 * TabManager and swaps the cards when a tab becomes active; each cell remembers its address and
 * reports a tap through a callback, so it need not know the popup.
 */
#pragma once
#include "model/BulletinTab.h"
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::BulletInBoard {

class CellBulletinTab : public Component {
 public:
  using Callback = std::function<void(const std::string& url)>;

  void SetData(const BulletinTabData& card);
  void SetClickCb(Callback callback) { m_ClickCb = std::move(callback); }
  // Passes on whatever address SetData stored last.
  void OnClickCell() { CallCopy(m_ClickCb, m_Url); }

  DESCRIBED_CLASS(CellBulletinTab, Component, m_ImgCell, m_TextDesc, m_TextTime, OnClickCell)

 private:
  Ref<Image> m_ImgCell;
  Ref<Text> m_TextDesc, m_TextTime;
  std::string m_Url;
  Callback m_ClickCb;
};

// The game's news: information, events, guides.
class PopupBulletinBoard : public BasePopup, public ITabListener {
 public:
  static Ref<PopupBulletinBoard> ShowUp(const List<Ptr<BulletinTab>>& tabs);
  void SetData(const List<Ptr<BulletinTab>>& tabs);
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupBulletinBoard, BasePopup, m_TabManager, m_VerPool)

 private:
  void OpenURL(const std::string& url);

  Ref<TabManager> m_TabManager;  // its buttons count from 1
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
  // Kept after SetData because each change of tab reads its cards from here.
  List<Ptr<BulletinTab>> m_ListBulletinTab;
};

}  // namespace Kaivern::BulletInBoard
