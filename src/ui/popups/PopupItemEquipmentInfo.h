/*
 * Declares the popup that shows one piece of equipment with up to two action buttons, a lock
 * button and an upgrade button. The opener gets it from ShowUp, which calls SetData, and then adds
 * its callbacks. The item set last is shared by the button handlers and by the countdown.
 */
#pragma once
#include "shell/BasePopup.h"

class ItemEquipmentUI;
class TextCountdown;
struct ItemEquipmentModel;

// Tells all about a piece of equipment. One that has run out offers no action.
class PopupItemEquipmentInfo : public BasePopup {
 public:
  using Action = std::function<void()>;
  using EquipmentAction = std::function<void(const Ptr<ItemEquipmentModel>&)>;

  static Ref<PopupItemEquipmentInfo> ShowUp(const Ptr<ItemEquipmentModel>& item);
  // Can be called again to show another item; it hides the action and lock buttons, so their
  // setters must be called anew.
  void SetData(const Ptr<ItemEquipmentModel>& item);

  // A button without an action is hidden.
  void SetAction(Action action1, Action action2 = nullptr, bool closeAfterAction = true);
  void SetActionLockDestroyCb(EquipmentAction callback);
  // This is the button of the first action, whatever that action does.
  Button* GetButtonEquip() const { return m_ButtonAction1->GetComponent<Button>(); }

  void ButtonAction1Click() { Do(m_Action1Cb); }
  void ButtonAction2Click() { Do(m_Action2Cb); }
  void ButtonClickLockDestroy();
  void ButtonUpgradeClick();

  Action m_CbCountdownToZero;    // it ran out while it was shown
  EquipmentAction m_CbUpAccess;  // it was upgraded from here

  DESCRIBED_CLASS(PopupItemEquipmentInfo, BasePopup, m_ItemEquipUI, m_TextItemName, m_TextQuality,
                  m_TextLock, m_TextMainPoint, m_TextTime, m_TextTimeCountdown, m_TextDesc,
                  m_TfPoint, m_TfPointFaction, m_PrefabCellPoint, m_ButtonAction1, m_ButtonAction2,
                  m_ButtonLockDestroy, m_PanelButton, m_ButtonUpgrade, m_GoLine2, m_BoxPointFaction,
                  m_ImgFaction, m_ImgLock, ButtonAction1Click, ButtonAction2Click,
                  ButtonClickLockDestroy, ButtonUpgradeClick)

 private:
  void ShowPoints();
  void ShowFaction();
  void ShowTime();
  void ShowLock();
  void AddLine(const Ref<GameObject>& container, std::string_view text, const Color& color);
  void Expire();
  // Takes the action by value, so replacing the stored one during the call leaves this copy whole.
  void Do(Action action);

  Ref<ItemEquipmentUI> m_ItemEquipUI;
  Ref<Text> m_TextItemName, m_TextQuality, m_TextLock, m_TextMainPoint, m_TextTime, m_TextDesc;
  Ref<TextCountdown> m_TextTimeCountdown;
  Ref<GameObject> m_TfPoint, m_TfPointFaction;
  Ref<Text> m_PrefabCellPoint;
  Ref<GameObject> m_ButtonAction1, m_ButtonAction2, m_ButtonLockDestroy, m_PanelButton,
      m_ButtonUpgrade, m_GoLine2, m_BoxPointFaction;
  Ref<Image> m_ImgFaction, m_ImgLock;
  // Set by SetAction and shared by both action buttons; the lock button doesn't look at it.
  bool m_ClosedAfterAction = true;
  Action m_Action1Cb, m_Action2Cb;
  EquipmentAction m_ActionLockDestroyCb;
  // Must be set through SetData before SetAction or a button handler runs, as they read it without
  // a null check.
  Ptr<ItemEquipmentModel> m_ItemEquipModel;
};
