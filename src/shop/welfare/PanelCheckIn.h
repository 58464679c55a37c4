#pragma once
#include "engine/Controls.h"
#include "shop/welfare/PanelWelfare.h"

struct ItemsModel;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

namespace Kaivern::Welfare {

// A day of the cycle.
struct CheckInItem : Record {
  std::int32_t numDays = 1;
  bool isCurrent = false;  // can be checked in now
  bool isChecked = false;
  Ptr<ItemsModel> m_ItemCheckin;
};

class CheckInItemUI : public Component {
 public:
  void SetData(const Ptr<CheckInItem>& day);
  void OnClickItem();  // checks in, or tells about the gift

  std::function<void()> cbReceive;

  DESCRIBED_CLASS(CheckInItemUI, Component, m_GoChecked, m_ImgItem, m_TxtNumber, m_TxtDays, effect,
                  OnClickItem)

 private:
  Ref<GameObject> m_GoChecked, effect;
  Ref<Image> m_ImgItem;
  Ref<Text> m_TxtNumber, m_TxtDays;
  Ptr<CheckInItem> m_Item;
};

// A gift for each day that the player comes.
class PanelCheckIn : public PanelWelfare {
 public:
  // Of the answer: days checked in, 0 while today is open, days of a cycle; their gifts.
  static List<Ptr<CheckInItem>> DaysOf(const CommonVector& answer);

  void OnCreate() override;
  void SetData(const Ptr<WelfareEventChildData>& page) override;
  void ButtonCheckInClick() { Act(WelfareAction::COLLECT, 0); }
  void ButtonUnCheckInClick();
  void ButtonHelp();

  DESCRIBED_CLASS(PanelCheckIn, PanelWelfare, m_ButtonCheckIn, m_ButtonUnCheckIn, m_Grid,
                  m_TextCheckin, ButtonCheckInClick, ButtonUnCheckInClick, ButtonHelp)

 private:
  Ref<GameObject> m_ButtonCheckIn, m_ButtonUnCheckIn;
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_Grid;
  Ref<Text> m_TextCheckin;
};

}  // namespace Kaivern::Welfare
