/*
 * Declares the popup of the rooms, and the cell and record of a dungeon in its list. The popup
 * listens to both rows of tabs, while a cell answers a tap according to the lock in its record.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A dungeon in the list.
struct ItemCellDungeonData : Record {
  std::string name, desc;
  bool isLock = false;
  std::string descLock;  // what it needs
};

class ItemCellDungeon : public Component {
 public:
  void SetData(const Ptr<ItemCellDungeonData>& row);
  void ButtonItemClickCallBack();
  void ButtonLockClick();

  // Called only for a dungeon that is not locked. It gets no argument, so it is not told which one
  // was pressed.
  std::function<void()> itemClickCb;

  DESCRIBED_CLASS(ItemCellDungeon, Component, m_GoLock, m_TextName, m_TextDesc, m_TextDescLock,
                  ButtonItemClickCallBack, ButtonLockClick)

 private:
  Ref<GameObject> m_GoLock;
  Ref<Text> m_TextName, m_TextDesc, m_TextDescLock;
  // Both click handlers read it, so SetData has to come first.
  Ptr<ItemCellDungeonData> data;
};

// The rooms beside the campaign. None is open yet.
class PopupDungeon : public BasePopup, public ITabListener {
 public:
  enum RoomTab { TAB_ONI = 1, TAB_DUNGEON = 2, TAB_TIMELIMITED = 3, TAB_WORKSHOP = 4 };
  // These numbers overlap with those of RoomTab: a button id has a meaning only together with the
  // tabId of its row.
  enum DungeonTab { TAB_4GOD = 1, TAB_WIND_GOD = 2 };

  static Ref<PopupDungeon> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupDungeon, BasePopup, m_GoTabButton, m_TabRoom, m_TabInDungeon, m_VerPool)

 private:
  Ref<GameObject> m_GoTabButton;  // the tabs of the dungeon
  Ref<TabManager> m_TabRoom, m_TabInDungeon;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
};
