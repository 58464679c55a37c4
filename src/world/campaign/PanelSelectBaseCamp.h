/*
 * Declares the list of a map's camps with its cells, two views of a single camp, and the cell of a
 * map that may be locked. Cells pass a tap on as the record itself, through a callback that their
 * owner supplies. Each view keeps no more than the record it was last given, so SetData is what
 * brings it up to date.
 */
#pragma once
// A choice among the camps of a map, and what is known of each. These speak English.
#include "engine/Controls.h"
#include "engine/Use.h"

class ListSprite;
class SliderBarInfo;
struct MapItem;
struct MapModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

class ItemCellSelectBaseCamp : public Component {
 public:
  void SetData(const Ptr<MapItem>& camp);
  void ButtonItemClick();

  // Set by PanelSelectBaseCamp each time it fills the cell.
  std::function<void(const Ptr<MapItem>&)> iTemSelectCb;

  DESCRIBED_CLASS(ItemCellSelectBaseCamp, Component, m_TextName, m_GoConquer, m_GoBoss, m_ImgBg,
                  m_LstSpriteBtn, ButtonItemClick)

 private:
  Ref<Text> m_TextName;
  Ref<GameObject> m_GoConquer, m_GoBoss;
  Ref<Image> m_ImgBg;
  Ptr<ListSprite> m_LstSpriteBtn;  // selected, not selected
  // Null until the first SetData.
  Ptr<MapItem> data;
};

class PanelSelectBaseCamp : public Component {
 public:
  void OnCreate() override;
  void SetData(const MapModel& map);
  void ButtonCloseClick() { SetActive(false); }

  // Told of a choice before the marks move: isSelect still shows the former one.
  std::function<void(const Ptr<MapItem>&)> mItemClick;

  DESCRIBED_CLASS(PanelSelectBaseCamp, Component, m_TextName, m_VerPool, ButtonCloseClick)

 private:
  void Select(const Ptr<MapItem>& camp);

  Ref<Text> m_TextName;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
  // The camps of the map shown last. The records are those of the config tables, so a mark set
  // here stays in them after the panel is closed.
  List<Ptr<MapItem>> lstMapItem;
};

// How far a camp is conquered.
class PanelConquer : public Component {
 public:
  void SetData(const Ptr<MapItem>& camp);
  void ButtonInfoClick();
  void ButtonGetRewardClick();

  DESCRIBED_CLASS(PanelConquer, Component, m_TextName, m_TextPercent, m_TextButton, m_Slider,
                  ButtonInfoClick, ButtonGetRewardClick)

 private:
  Ref<Text> m_TextName, m_TextPercent, m_TextButton;
  Ref<Slider> m_Slider;
  // Read again when the reward button is pressed, so SetData has to come first.
  Ptr<MapItem> data;
};

// Who lives there, and how strong one should be.
class PanelTabInfo : public Component {
 public:
  void SetData(const MapItem& camp);

  DESCRIBED_CLASS(PanelTabInfo, Component, textMonster, textMinPower, textPowerPet, textRankPet)

 private:
  Ref<Text> textMonster, textMinPower, textPowerPet, textRankPet;
};

// A map that may be locked.
class ItemCellBaseCamp : public Component {
 public:
  void SetData(const Ptr<MapModel>& map);
  void ButtonItemClick();
  void ButtonLockClick();

  // Called only for a map that is not locked.
  std::function<void(const Ptr<MapModel>&)> m_ItemClickCb;

  DESCRIBED_CLASS(ItemCellBaseCamp, Component, m_GoLock, m_TextName, m_TextDescLock,
                  ButtonItemClick, ButtonLockClick)

 private:
  Ref<GameObject> m_GoLock;
  Ref<Text> m_TextName, m_TextDescLock;
  // Both click handlers read it, so the cell must be filled before it can be pressed.
  Ptr<MapModel> data;
};
