#pragma once
#include "shell/BasePopup.h"

class GameItemImage;
class TextCountdown;
struct MapModel;

// A floor on the ladder.
class CellTowerLevel : public Component {
 public:
  using Callback = std::function<void(const Ptr<MapModel>&)>;

  void SetData(const Ptr<MapModel>& floor, int current);  // and the one to attack
  void SetClickCallback(Callback callback) { m_CbClick = std::move(callback); }
  void OnClickShowBonus() { CallCopy(m_CbClick, m_Map); }

  DESCRIBED_CLASS(CellTowerLevel, Component, goEfectTarget, goLock, txtTowerLevel, imgStatus,
                  OnClickShowBonus)

 private:
  Ref<GameObject> goEfectTarget, goLock;
  Ref<Text> txtTowerLevel;
  Ref<Image> imgStatus;
  Ptr<MapModel> m_Map;
  Callback m_CbClick;
};

// What waits on a floor, and the way there.
class PanelTowerPreview : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetStatus(int status);
  void SetCurrentMap(const Ptr<MapModel>& floor, int current);
  void OnClickAttack() { m_DataSender->TowerAttack(); }
  void OnClickRank();

  DESCRIBED_CLASS(PanelTowerPreview, MonoEventHandler, goBoxOpen, goBoxClose, goBoxButton,
                  goBoxLock, goPassed, goButtonAttack, textCurrentLevel, tfContent, OnClickAttack,
                  OnClickRank)

 private:
  Ref<GameObject> goBoxOpen, goBoxClose, goBoxButton, goBoxLock, goPassed, goButtonAttack,
      tfContent;
  Ref<Text> textCurrentLevel;
};

// How many keys to buy.
class PopupTowerBuyKey : public BasePopup {
 public:
  static Ref<PopupTowerBuyKey> ShowUp(int most, const List<std::int32_t>& price);
  void OnClickMinus(std::int32_t step) { ShowNumber(m_InputNumber - step); }
  void OnClickPlus(std::int32_t step) { ShowNumber(m_InputNumber + step); }
  void OnClickBuy();

  std::function<void(int)> m_ActBuyCb;

  DESCRIBED_CLASS(PopupTowerBuyKey, BasePopup, textNumBought, textNumInput, gameItemImage,
                  OnClickMinus, OnClickPlus, OnClickBuy)

 private:
  void ShowNumber(int number);

  Ref<Text> textNumBought, textNumInput;
  Ref<GameItemImage> gameItemImage;
  int m_InputNumber = 1, m_NumberMaxBuy = 1;
  std::int64_t fee_ = 0;  // for one
};

// A ladder of floors, each fought for with a key. What was beaten can be swept.
class PopupTower : public BasePopup {
 public:
  static Ref<PopupTower> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  void OnClickBuyKey();
  void OnClickSmash();
  void OnClickShowCountdown();
  void ShowHelp();

  DESCRIBED_CLASS(PopupTower, BasePopup, panelTowerPreview, textCountdown, textCountdownMax,
                  textCurrentKey, m_ListCellTower, goCountdown, goSmash, goAttack, goMaxTower,
                  m_ScrollTower, OnClickBuyKey, OnClickSmash, OnClickShowCountdown, ShowHelp)

 private:
  void ShowStatus(const List<std::int64_t>& status);
  void ShowLadder();

  Ref<PanelTowerPreview> panelTowerPreview;
  Ref<TextCountdown> textCountdown, textCountdownMax;  // to the next key, and to the last one
  Ref<Text> textCurrentKey;
  List<Ref<CellTowerLevel>> m_ListCellTower;  // from below
  Ref<CanvasGroup> goCountdown;               // countdowns of a hidden object would stand still
  Ref<GameObject> goSmash, goAttack, goMaxTower;
  Ref<ScrollView> m_ScrollTower;
  int m_CurrentKey = -1, m_CurrentLevel = -1, m_MaxBuy = -1;  // until the server has told
};
