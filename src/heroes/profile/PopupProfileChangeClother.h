/*
 * Declares the wardrobe popup and its four panels. The popup listens to the tabs and switches the
 * panels on and off. PanelCharacter only shows what the popup gives it, whereas the other three
 * receive their own answers through CosmeticPanelOf.
 */
#pragma once
// The wardrobe: how others see the player.
#include "model/UserDataModel.h"
#include "shell/BasePopup.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/TabManager.h"

namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// Portraits and their frames.
class PanelCharacter : public Component {
 public:
  // Expects models whose owned and worn marks are already set.
  void InitData(const List<Ptr<ItemAvatar>>& models);

  DESCRIBED_CLASS(PanelCharacter, Component, m_Grid)

 private:
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_Grid;
};

// Cosmetics of one kind. The chosen one is ticked; those that the player lacks are locked.
class CosmeticPanel : public MonoEventHandler {
 public:
  DESCRIBED_CLASS(CosmeticPanel, MonoEventHandler, m_Grid)

 protected:
  // Kept in this plain base, which the concrete panels name as their parent in DESCRIBED_CLASS,
  // leaving the template out of the description.
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_Grid;
};

template <class Look, class Model>
class CosmeticPanelOf : public CosmeticPanel {
 public:
  void InitData(const List<Ptr<Model>>& models);
  void ProcessKEvent(int service, const Bytes* data) override;

 protected:
  // What sets one kind apart: the service number that answers, the request that equips, and the
  // field that holds the worn id.
  struct Kind {
    int answer;
    void (XSocket::*choose)(std::int64_t id);
    std::int32_t UserDataModel::*current;
  };
  explicit CosmeticPanelOf(Kind kind) : kind_(kind) {}

 private:
  // A const method that still gives write access, since the value lives in mUserData and not in
  // the panel.
  std::int32_t& Current() const;
  void OnItemClick(const Ptr<Model>& item);
  Kind kind_;
};

class PanelDamage : public CosmeticPanelOf<ItemDameSkinUI, ItemDameSkinModel> {
 public:
  PanelDamage();
  DESCRIBED_CLASS(PanelDamage, CosmeticPanel)
};
class PanelChatFrame : public CosmeticPanelOf<ItemChatFrameUI, ItemChatFrameModel> {
 public:
  PanelChatFrame();
  DESCRIBED_CLASS(PanelChatFrame, CosmeticPanel)
};
class PanelTrail : public CosmeticPanelOf<ItemTrailUI, ItemTrailModel> {
 public:
  PanelTrail();
  DESCRIBED_CLASS(PanelTrail, CosmeticPanel)
};

class PopupProfileChangeClother : public BasePopup, public ITabListener {
 public:
  // OnTabActive compares its second argument with these, so the tab buttons must carry the same
  // numbers.
  static constexpr int TAB_CHAR = 1, TAB_DAMAGE = 2, TAB_CHAT_FRAME = 3, TAB_TRAIL = 4;

  static Ref<PopupProfileChangeClother> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  // Called once the player's look in mUser is up to date.
  std::function<void()> m_CbChangeAvatar;  // after a new portrait or frame

  DESCRIBED_CLASS(PopupProfileChangeClother, BasePopup, m_TabManager, panelCharacter, panelDamage,
                  panelChatFrame, panelTrail)

 private:
  void ActivatePanels(bool value);

  Ref<TabManager> m_TabManager;
  Ref<PanelCharacter> panelCharacter;
  Ref<PanelDamage> panelDamage;
  Ref<PanelChatFrame> panelChatFrame;
  Ref<PanelTrail> panelTrail;
};
