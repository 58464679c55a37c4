#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// One tab, with a look while it is on and one while it is off.
class TabButton : public Component {
 public:
  void SetOn(bool on);
  bool IsOn() const { return m_IsOn; }
  void ButtonTabClick();  // bounces, then tells the bar
  void SetButtonId(int id) { m_ButtonTabId = id; }
  int GetButtonId() const { return m_ButtonTabId; }
  void SetTextButton(std::string_view text);
  void SetSpriteIcon(const Ptr<Sprite>& on, const Ptr<Sprite>& off);
  void LoadSpriteIconOn(const Ptr<Sprite>& image) {
    Ref(m_GoOn->GetComponent<Image>())->SetSprite(image);
  }
  void LoadSpriteIconOff(const Ptr<Sprite>& image) {
    Ref(m_GoOff->GetComponent<Image>())->SetSprite(image);
  }

  std::function<void(int)> m_TabClickCallback;
  std::function<void(bool)> cbOut;  // told of every change

  DESCRIBED_CLASS(TabButton, Component, m_ButtonTabId, m_GoOn, m_GoOff, m_TextButtonOn,
                  m_TextButtonOff, m_IsOn, ButtonTabClick)

 private:
  std::int32_t m_ButtonTabId = -1;
  Ref<GameObject> m_GoOn, m_GoOff;
  Ref<Text> m_TextButtonOn, m_TextButtonOff;
  bool m_IsOn = false;
};

class ITabListener {
 public:
  virtual ~ITabListener() = default;
  virtual void OnTabActive(int tabId, int buttonTabId) = 0;
};

// The tabs of one bar; tells its screen which one the player picks.
class TabManager : public Component {
 public:
  static constexpr int kAllOff = -9999;

  void OnStart() override;
  void SetListButtonTab(const List<Ref<TabButton>>& tabs);
  void AddTabButton(const Ref<TabButton>& tab) { m_LstButtonTab.push_back(tab); }
  void OnTabClick(int id);
  void SetTabActive(int id);  // without telling
  void ResetTab();
  void SetAllActive();
  void HideTabButton(const List<int>& positions);
  void DisableAllTabButton();
  int GetCurButtonTabActive() const { return m_CurrentTabIdActive; }
  const List<Ref<TabButton>>& GetListButtonTab() const { return m_LstButtonTab; }
  void SetActionTabAllClick(std::function<void()> callback) { m_TabAllClick = std::move(callback); }

  ITabListener* m_Listener = nullptr;  // the screen that the bar is part of
  std::function<void(int)> m_TabClickCb;
  std::function<void()> m_TabAllClick;  // a click on the tab that is on

  DESCRIBED_CLASS(TabManager, Component, m_LstButtonTab, m_TabId, m_AllowAllTabOff)

 private:
  void Report(int id);

  List<Ref<TabButton>> m_LstButtonTab;
  std::int32_t m_CurrentTabIdActive = -1;
  std::int32_t m_TabId = 0;       // tells apart the bars of one screen
  bool m_AllowAllTabOff = false;  // a second click switches the tab off
};

// A switch with a look for each state.
class ToggleScript : public Component {
 public:
  void SetOn() { Set(true); }
  void SetOff() { Set(false); }
  void SetSprite(const Ptr<Sprite>& on, const Ptr<Sprite>& off);
  bool IsOn() const { return m_IsOn; }

  DESCRIBED_CLASS(ToggleScript, Component, m_IsOn, m_GoOn, m_GoOff)

 private:
  void Set(bool on);
  bool m_IsOn = false;
  Ref<GameObject> m_GoOn, m_GoOff;
};
