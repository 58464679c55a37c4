#pragma once
#include "engine/Controls.h"
#include "farm/scene/PopupShopFarm.h"
#include "shell/ActionTimer.h"
#include "shell/BaseScene.h"

class FarmToolUI;
class Land;
class SkeletonObject;
class TreeController;
struct LandModel;
struct PbLand;
struct PbListLand;

// The player's farm: plots, fruit trees, decorations and some of his pets. The server decides what
// grows; between its answers the stages follow from the clock.
class FarmScene : public BaseScene, public ITabListener {
 public:
  // The tools.
  static constexpr std::int32_t HAND = 0, SEED = 1, PER_ROOT = 2, PER_TIME = 3, PLUNK = 4;

  FarmScene();
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;
  void LoadCurrentQuest(const Ptr<QuestTutorialData>& quest) override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void SetTabActive(int tool);

  void ButtonFarmQuest();
  void ButtonShopFarmClick();
  void ButtonPetClick();
  void ButtonBagClick();
  void ButtonKitchenClick();
  void ButtonShopTreeClick();
  void ButtonWareClick();
  void ButtonMoreSeedClick() { TakeMore(SEED); }
  void ButtonMorePerRootClick() { TakeMore(PER_ROOT); }
  void ButtonMorePerTimeClick() { TakeMore(PER_TIME); }
  void ButtonTreeClick(int tree);

  DESCRIBED_CLASS(FarmScene, BaseScene, tabTool, m_LstGoLand, m_LstTreeController, m_ScrollRect,
                  m_LstPosTreeToMoveScroll, _lstGoDeco, _textBonusTime, _textBonusItem,
                  _textBonusExp, m_LstGround, m_LstEffectSeason, buttonOrder,
                  buttonShowPopupSelectSeed, buttonCarePetMonster, buttonShop, buttonFarmStorage,
                  lstSkeletonPet, ButtonFarmQuest, ButtonShopFarmClick, ButtonPetClick,
                  ButtonBagClick, ButtonKitchenClick, ButtonShopTreeClick, ButtonWareClick,
                  ButtonMoreSeedClick, ButtonMorePerRootClick, ButtonMorePerTimeClick,
                  ButtonTreeClick)

 private:
  // ---- What the server tells
  void ShowFarm(const PbListLand& farm);
  void ShowCared(const PbListLand& cared);
  void ShowBought(const ListCommonVector& answer);
  void ShowReward(const List<std::int64_t>& reward);
  void ShowTrees();
  void ShowDecorations();
  void ShowBonus(std::int64_t time, std::int64_t item, std::int64_t exp);

  // ---- Plots
  void AddLand(const Ptr<LandModel>& land);
  void OfferNextLand();
  void BuyLand();
  Ref<Land> ReplaceLand(const PbLand& land, std::int32_t id);  // its view, if it is there
  void ProcessLand(const Ptr<LandModel>& land, const Ref<SkeletonObject>& effect);
  void UseTool(const Ptr<LandModel>& land, const Ref<SkeletonObject>& effect);

  // ---- Tools
  void Tick();
  void FillTools();
  void SetToolSeed();
  void TakeMore(int tool);

  void ShowSeason();
  void ShowPets();
  void OpenShop(PanelShopFarm::Kind tab);
  Tween MoveTo(int place, float seconds);

  Ref<TabManager> tabTool;
  List<Ref<FarmToolUI>> farmTools;  // by tool
  std::int32_t currentTool = HAND;

  List<Ref<Land>> m_LstGoLand;          // all plots
  List<Ptr<LandModel>> m_LstLandModel;  // of those that are owned, the first ones
  std::int32_t m_IdLandLastFocus = -1;  // tapped last
  bool isFarmKnown_ = false;

  List<Ref<TreeController>> m_LstTreeController;
  List<std::int64_t> treeStatus;  // when each was planted; 0: not owned
  Ref<ScrollView> m_ScrollRect;
  List<Vector2> m_LstPosTreeToMoveScroll;  // where the map lies when the tree is in view
  List<Ref<GameObject>> _lstGoDeco;
  List<std::int32_t> decoStatus;  // how many of each
  Ref<Text> _textBonusTime, _textBonusItem, _textBonusExp;
  List<Ref<Image>> m_LstGround;             // its parts, row by row
  List<Ref<GameObject>> m_LstEffectSeason;  // what falls, and snow on the roofs
  Ref<Button> buttonOrder, buttonShowPopupSelectSeed, buttonCarePetMonster, buttonShop,
      buttonFarmStorage;
  List<Ref<SkeletonObject>> lstSkeletonPet;
  Ref<PopupShopFarm> shopFarm;

  ActionRepeatTimer m_ActionUpdate;
  float timeCount = 0;  // seconds since the last ping
};
