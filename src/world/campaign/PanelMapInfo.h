#pragma once
#include "shell/MonoEventHandler.h"

class PopupInputNumItem;
class SliderBarInfo;
struct MapModel;
struct PetModel;
namespace engine {
class Button;
class Image;
class Sprite;
class Template;
class Text;
}  // namespace engine
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// An area in the list of its world map.
struct CellItemMapData : Record {
  int index = 0;  // in the list
  int id = 0;
  std::string name;
  int conquer = 0;        // points that it takes
  bool showDot = false;   // its reward waits
  bool showLock = false;  // not reached yet
  bool isSelect = false;
  List<Ptr<PetModel>> enemy;
};

class CellItemMapInfo : public Component {
 public:
  void SetData(const Ptr<CellItemMapData>& row);
  void ButtonMapClick();

  std::function<void(const Ptr<CellItemMapData>&)> clickCb;

  DESCRIBED_CLASS(CellItemMapInfo, Component, _dot, _lock, _name, _boder, ButtonMapClick)

 private:
  Ref<GameObject> _dot, _lock, _boder;
  Ref<Text> _name;
  Ptr<CellItemMapData> data;
};

// The areas of a world map: who lives there, how well they are conquered, what that pays; the way
// there.
class PanelMapInfo : public MonoEventHandler {
 public:
  void OnCreate() override;
  // What the server tells: the furthest area and the points there; for each area whether its
  // reward was taken. What is missing counts as 0.
  void SetListData(List<int> campaign, List<int> reward);
  void ShowUp(const Ptr<MapModel>& map, List<Ptr<MapModel>> areas, int selected);
  static Ptr<Sprite> PictureOf(int map);
  void TakeReward(int id);  // it was paid; the player may have gone on to another area

  bool HasReward(int id, int conquer) const;  // it waits
  bool ShowLock(int id) const;

  const Ref<Button>& GetButtonAttack() const { return _btnAttack; }
  const Ref<Button>& GetButtonSmart() const { return goBtnSmart; }
  Ref<Button> GetCellStat(int position) const;  // none where no cell is in view
  const Ptr<CellItemMapData>& GetSelected() const { return cellItemCb; }

  void ButtonAttackClick();
  void ButtonRewardLeftClick();
  void OnClickSmart();
  void OnClickBlockSmart();
  void ButtonCloseClick() { SetActive(false); }

  DESCRIBED_CLASS(PanelMapInfo, MonoEventHandler, name, imgMap, sliderLeft, goBoxBonus, goBoxEmpty,
                  goBox, _btnAttack, goBtnSmart, goBtnBlockSmart, m_EnemyCell, goLockMess,
                  panelRight, textDesc, poolEnemy, ButtonAttackClick, ButtonRewardLeftClick,
                  OnClickSmart, OnClickBlockSmart, ButtonCloseClick)

 private:
  Ptr<CellItemMapData> NewRow(int index) const;
  void ClickItemCb(const Ptr<CellItemMapData>& row);
  void ShowDataTop(const Ptr<CellItemMapData>& row);
  void ShowEnemies(const CellItemMapData& row);
  void ShowBox(const CellItemMapData& row);
  std::string DescriptionOf(const CellItemMapData& row) const;
  int Progress(const CellItemMapData& row) const;
  bool IsTaken(int id) const;

  Ref<Text> name, textDesc;
  Ref<Image> imgMap;
  Ref<SliderBarInfo> sliderLeft;
  Ref<GameObject> goBoxBonus, goBoxEmpty, goBox, goBtnBlockSmart, goLockMess, poolEnemy;
  Ref<Button> _btnAttack, goBtnSmart;
  Ptr<Template> m_EnemyCell;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> panelRight;

  Ptr<MapModel> mapFather;
  List<Ptr<MapModel>> lstMap;
  List<Ptr<CellItemMapData>> lstData;
  Ptr<CellItemMapData> cellItemCb;  // selected
  List<int> dataCampaign, dataReward;
};
