#pragma once
#include "shell/BasePopup.h"

class GameItem;
struct BonusModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A reward for what a member has done.
struct DataCellItemDynamic : Record {
  explicit DataCellItemDynamic(const CommonVector& row);

  std::int64_t id;
  std::string name, desc, title;
  Ptr<BonusModel> bonus;
};

class CellItemDynamic : public Component {
 public:
  void SetData(const DataCellItemDynamic& reward);
  void OnClickReceive();
  DESCRIBED_CLASS(CellItemDynamic, Component, m_GameItem, m_TextTitle, m_TextName, m_TextDesc,
                  OnClickReceive)

 private:
  Ref<GameItem> m_GameItem;
  Ref<Text> m_TextTitle, m_TextName, m_TextDesc;
  std::int64_t m_Id = -1;
};

// Something to do for the clan.
struct DataCellItemDynamicDetail : Record {
  explicit DataCellItemDynamicDetail(const CommonVector& row);

  float perSlider;
  std::string perText;
  std::int64_t status;  // 1: to do
  GoToFunction gotoId;
  std::string desc;
};

class CellItemDynamicDetail : public Component {
 public:
  void SetData(const DataCellItemDynamicDetail& goal);
  void OnClickGo();
  DESCRIBED_CLASS(CellItemDynamicDetail, Component, m_TextDesc, m_TextPer, m_Slider, m_GoBtnGo,
                  m_GoDone, OnClickGo)

 private:
  Ref<Text> m_TextDesc, m_TextPer;
  Ref<Slider> m_Slider;
  Ref<GameObject> m_GoBtnGo, m_GoDone;
  GoToFunction m_GoTo = GoToFunction::NONE;
};

// The members' activities fill boxes, and bring each a reward of his own.
class PopupClanDynamic : public BasePopup {
 public:
  static Ref<PopupClanDynamic> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickReceiveAll();
  void OnClickBox() { m_DataSender->ClanDynamicBox(); }
  void OnClickDetail() { m_DataSender->ClanDynamicDetail(); }
  void OnClickCloseDetail() { m_GoPanelDetail->SetActive(false); }

  DESCRIBED_CLASS(PopupClanDynamic, BasePopup, m_TextBox, m_SliderPoint, m_TextPoint, m_ListReward,
                  m_GoBtnReceiveAll, m_GoBtnReceiveAllOff, m_GoPanelDetail, m_ListDetail,
                  OnClickReceiveAll, OnClickBox, OnClickDetail, OnClickCloseDetail)

 private:
  void SetStatus(const List<CommonVector>& rows);
  void ShowDetail(const List<CommonVector>& rows);

  Ref<Text> m_TextBox;
  Ref<Slider> m_SliderPoint;
  Ref<Text> m_TextPoint;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListReward;
  Ref<GameObject> m_GoBtnReceiveAll, m_GoBtnReceiveAllOff, m_GoPanelDetail;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListDetail;
};
