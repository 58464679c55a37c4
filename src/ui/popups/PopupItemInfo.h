/*
 * Declares the item popup as two steps for its callers: ShowUp opens and fills it, then the
 * setters add actions, a counter or a preview. The stored actions are run by the click methods,
 * which share one closing rule in Do. Everything set here lives in the popup object, so it ends
 * with it.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/popups/PopupMessage.h"

class GameItem;
class PanelHowToGetItem;
struct ItemAvatar;
struct ItemFarmModel;
struct ItemsModel;
struct PetModel;

// Tells about an item, with the actions that the opening screen offers.
class PopupItemInfo : public BasePopup {
 public:
  using Action = std::function<void()>;
  using TypeButton = Kaivern::Popup::TypeButton;

  // The result may be null when the prefab does not open, so check it before adding actions.
  static Ref<PopupItemInfo> ShowUp(const Ptr<Record>& item, bool isShowPointEquip = true,
                                   bool isOffAvatarImgNoHas = false);
  void OnCreate() override;
  void OnStart() override;

  // A button without a title is hidden.
  void SetAction(std::string_view titleTop, std::string_view title1, Action action1,
                 std::string_view title2 = "", Action action2 = nullptr,
                 bool closeAfterAction = true);
  // Goes through SetAction only for an avatar that can be put on; otherwise the buttons and their
  // actions stay as they were.
  void SetActionAvatar(const Ptr<ItemAvatar>& item);
  void SetButtonColor(TypeButton typeBtn1, TypeButton typeBtn2);
  void SetRequire(int curNum, int numRequire);
  // Looks the component up at each call; the pointer belongs to the button's object and must not
  // outlive it.
  Button* GetButtonAction1() const { return m_ButtonAction1->GetComponent<Button>(); }
  // A false value hides the button, yet the callback is stored all the same.
  void SetActionPreview(bool value, Action cbShowPreview);
  void SetButtonDiscardClick(Action callback);

  void ButtonAction1Click() { Do(m_Action1Cb); }
  void ButtonAction2Click() { Do(m_Action2Cb); }
  void ButtonDiscardClick() { Do(m_DiscardClick); }
  void OnClickShowPreview();
  void ButtonShowHowToGet();

  // Fields and click methods are listed by name, so renaming one means changing it here too.
  DESCRIBED_CLASS(PopupItemInfo, BasePopup, m_GameItem, m_GoBtnDiscard, m_GoBtnPreview, m_TextName,
                  m_TextNameItemShard, m_TextDesc, m_TextTitle, m_TextAction1, m_TextAction2,
                  m_ButtonAction1, m_ButtonAction2, m_PanelButton, m_GoTextUsing, m_PanelHowToGet,
                  m_GoBtnHowToGet, m_imgButton, m_GoTextRequire, m_GoBoxName, m_GoBoxDesc,
                  ButtonAction1Click, ButtonAction2Click, ButtonDiscardClick, OnClickShowPreview,
                  ButtonShowHowToGet)

 private:
  void Show(const Ptr<ItemsModel>& item, bool isOffAvatarImgNoHas);
  void ShowFarmItem(const ItemFarmModel& item);
  void HideEmptyBoxes();
  void Do(Action action);

  Ref<GameObject> m_GoBtnDiscard, m_GoBtnPreview;
  Ref<GameItem> m_GameItem;
  Ref<Text> m_TextName, m_TextNameItemShard, m_TextDesc, m_TextTitle, m_TextAction1, m_TextAction2;
  Ref<GameObject> m_ButtonAction1, m_ButtonAction2, m_PanelButton, m_GoTextUsing;
  Ref<PanelHowToGetItem> m_PanelHowToGet;
  Ref<GameObject> m_GoBtnHowToGet, m_GoTextRequire, m_GoBoxName, m_GoBoxDesc;
  Ptr<ListSprite> m_imgButton;  // by TypeButton
  Ptr<ItemsModel> m_ItemData;
  // Stays true until SetAction says otherwise, so a discard without any SetAction closes the
  // popup.
  bool m_ClosedAfterAction = true;
  Action m_Action1Cb, m_Action2Cb, m_DiscardClick, m_PreviewClick;
};
