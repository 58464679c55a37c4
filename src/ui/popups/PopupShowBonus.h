#pragma once
// What the player was given, item by item.
#include "shell/BasePopup.h"

class GameItem;
class GameItemImage;
struct BonusModel;

// The cells of a reward grow one after another; with the last one the ways to close appear.
class PopupReveal : public BasePopup {
 public:
  // Whether the reveal stops after this item, until ResumeRevealBonus.
  using DelegateCheckToPauseRevealItem = std::function<bool(const Ptr<Record>&)>;

  void ResumeRevealBonus();
  static bool CheckShouldHighlightItem(const Ptr<Record>& item);

  DelegateCheckToPauseRevealItem m_CheckPauseReveal;

  DESCRIBED_CLASS(PopupReveal, BasePopup, m_TfContainer, m_CloseButton)

 protected:
  struct Reveal {
    float seconds;  // of a cell's growth, and between the first and last start
    float scale;
  };
  explicit PopupReveal(Reveal reveal) : reveal_(reveal) {}

  void AddCells(const List<Ptr<Record>>& items);
  virtual void ShowCloseButtons();

  List<Ref<GameItem>> m_LstGoGameItem;

 private:
  Routine RevealRemainItemOneByOne();

  Ref<GameObject> m_TfContainer;
  List<Ref<GameObject>> m_CloseButton;
  Reveal reveal_;
  List<Ptr<Record>> m_LstGoGameObj;
  int m_CountFlipItem = 0;  // cells revealed
  Routine revealing_;
};

class PopupShowBonus : public PopupReveal {
 public:
  PopupShowBonus() : PopupReveal({0.2f, 0.9f}) {}

  // An empty reward opens nothing.
  static Ref<PopupShowBonus> ShowUp(const Ptr<BonusModel>& bonusModel, bool isShowSound = false);
  // A flat reward list; a received one is given to the player, too.
  static Ref<PopupShowBonus> ShowUp(const List<std::int64_t>& bonus, bool isRecieve,
                                    bool isShowSound);
  static Ref<PopupShowBonus> ShowUp(const List<Ptr<Record>>& lstObject, bool isShowSound = false);
  void OnCloseClick() { ClosePopup(); }

  DESCRIBED_CLASS(PopupShowBonus, PopupReveal, OnCloseClick)

 private:
  static Ref<PopupShowBonus> Open(const List<Ptr<Record>>& items, bool isShowSound);
};

// With a title and a button.
class PopupShowBonusItem2 : public PopupReveal {
 public:
  PopupShowBonusItem2() : PopupReveal({0.5f, 1}) {}
  static Ref<PopupShowBonusItem2> ShowUp(std::string_view title, const Ptr<BonusModel>& bonusModel,
                                         bool buttonStatus, std::function<void()> cbButton);
  void SetSoundStart(std::string_view sound);
  void OnClickButton();

  DESCRIBED_CLASS(PopupShowBonusItem2, PopupReveal, m_TextTitle, m_GoButton, OnClickButton)

 private:
  Ref<Text> m_TextTitle;
  Ref<GameObject> m_GoButton;
  std::function<void()> m_CbButton;
};

// With a second action that costs something, such as to spin again.
class PopupShowBonusWithAction2 : public PopupReveal {
 public:
  PopupShowBonusWithAction2() : PopupReveal({0.5f, 0.7f}) {}
  static Ref<PopupShowBonusWithAction2> ShowUp(const Ptr<BonusModel>& bonusModel);
  // Right after opening.
  void ShowActionButton2(int itemConsumeKey, int numberCost, std::string_view strAction,
                         std::function<void()> action2Cb);
  void ButtonAction2Click();
  void ButtonCloseClick();

  std::function<void()> m_CloseClickCb;

  DESCRIBED_CLASS(PopupShowBonusWithAction2, PopupReveal, m_GoButtonAction2, m_TextCostAction2,
                  m_TextAction2, m_ImageItemCostAction2, ButtonAction2Click, ButtonCloseClick)

 protected:
  void ShowCloseButtons() override;

 private:
  Ref<GameObject> m_GoButtonAction2;
  Ref<Text> m_TextCostAction2, m_TextAction2;
  Ref<Image> m_ImageItemCostAction2;
  std::function<void()> m_Action2Cb;
  bool m_IsShowButtonAction2 = false;
};

// What a reward would hold; nothing is given.
class PopupShowBonusPreview : public BasePopup {
 public:
  static Ref<PopupShowBonusPreview> ShowUp(const Ptr<BonusModel>& bonusModel);

  DESCRIBED_CLASS(PopupShowBonusPreview, BasePopup, m_TfContainer)

 private:
  Ref<GameObject> m_TfContainer;
};

// With a button that has a picture of its own.
class PopupShowBonusWithAction : public BasePopup {
 public:
  // The grey material's path in place of a picture greys the button.
  static Ref<PopupShowBonusWithAction> ShowUp(const Ptr<BonusModel>& bonusModel,
                                              std::string_view textAction,
                                              std::function<void()> cbAction,
                                              std::string_view pathImgActionButon);
  void ButtonActionClick();

  DESCRIBED_CLASS(PopupShowBonusWithAction, BasePopup, m_TfContainer, m_TxtAction, m_ImgAction,
                  ButtonActionClick)

 private:
  Ref<GameObject> m_TfContainer;
  Ref<Text> m_TxtAction;
  Ref<Image> m_ImgAction;
  std::function<void()> m_ActionCb;
};
