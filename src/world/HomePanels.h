#pragma once
// The buttons laid over the home town.
#include "engine/Controls.h"
#include "shell/BasePopup.h"
#include "shell/MonoEventHandler.h"
#include "world/SlidingBox.h"

struct PbChat;

// Events; which of them are open, the server tells.
class PanelTopRight : public MonoEventHandler {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  // For who adds buttons: once they are too many for the screen, they scroll.
  void CheckScroll();

  DESCRIBED_CLASS(PanelTopRight, MonoEventHandler, m_GoEventFirstPurchase, m_GoEventMonth,
                  m_GoEvent14Days, m_GoEventWelfare, m_GoParentAll, m_GoParentAnim, m_Scroll,
                  CheckScroll)

 private:
  void PlaceWelfareButton(bool isBesideFirstPurchase);

  Ref<GameObject> m_GoEventFirstPurchase, m_GoEventMonth, m_GoEvent14Days, m_GoEventWelfare;
  Ref<GameObject> m_GoParentAll, m_GoParentAnim;  // the two places of the welfare button
  Ref<ScrollView> m_Scroll;                       // as high as its buttons, and off, at first
};

// A second box of buttons.
class PanelBottomLeft : public SlidingBox {
 public:
  DESCRIBED_CLASS(PanelBottomLeft, SlidingBox)
};

// The strip at the bottom: chat, quests, pet hunt.
class PanelHomeBot : public MonoEventHandler {
 public:
  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickChat();
  void OnClickQuest();
  void OnClickPetHunt();
  void OnClickTestClanBoss();  // fights him

  DESCRIBED_CLASS(PanelHomeBot, MonoEventHandler, m_TextChatPreview, m_GoNotifyChat, m_GoFieldChat,
                  m_GoBoxFunction, m_GoBtnMenu, m_PanelItem, m_GoBtnClanBoss, OnClickChat,
                  OnClickQuest, OnClickPetHunt, OnClickTestClanBoss)

 private:
  void ShowPreview(const PbChat& chat);
  void AddUnread(int userId);
  void ShowFunctions(bool value);

  Ref<Text> m_TextChatPreview;
  Ref<GameObject> m_GoNotifyChat, m_GoFieldChat, m_GoBoxFunction, m_GoBtnMenu, m_PanelItem;
  Ref<GameObject> m_GoBtnClanBoss;  // for members, in the clan's room
  bool isHasNewMessFromFriend = false;
  List<int> newLstFriendChatData;  // friends with messages that were not read
  float m_TimeLiveCurr = 0;        // how long the preview has been showing
};

class PanelHomeRight : public Component {
 public:
  void OnClickDungeon();
  DESCRIBED_CLASS(PanelHomeRight, Component, OnClickDungeon)
};

// The events that scripts bring, with their toggle while there are any.
class BoxEventAndQuest : public Component {
 public:
  void OnCreate() override { Show(); }
  void OnFrame() override;
  void OnClickToggle();

  DESCRIBED_CLASS(BoxEventAndQuest, Component, m_GoPanelListEvent, m_ImgShowHideEventLua,
                  buttonToggle, OnClickToggle)

 private:
  void Show();
  Ref<GameObject> m_GoPanelListEvent, m_ImgShowHideEventLua, buttonToggle;
  bool m_IsShowEventLua = true;
};

// A plain text with a title.
class PopupInfoLow : public BasePopup {
 public:
  static Ref<PopupInfoLow> ShowUp(std::string_view content, std::string_view title = "");
  DESCRIBED_CLASS(PopupInfoLow, BasePopup, m_TextTitle, m_TextString)

 private:
  Ref<Text> m_TextTitle, m_TextString;
};

struct ItemCellSummonInfoData {
  int levelSummon = 0;
  std::string levelNormal, levelAdvanced, levelRare, levelHero, levelLegendary, levelDivine;
};

// The chances of one summon level.
class ItemCellSummonInfo : public Component {
 public:
  void SetData(const ItemCellSummonInfoData& data);
  DESCRIBED_CLASS(ItemCellSummonInfo, Component, m_textLevel, m_textNormal, m_textAdvanced,
                  m_textRare, m_textHero, m_textLedendary, m_textDinine)

 private:
  Ref<Text> m_textLevel, m_textNormal, m_textAdvanced, m_textRare, m_textHero, m_textLedendary,
      m_textDinine;
};
