#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class TabButton;
struct PbTab;

namespace Kaivern::Welfare {

// A picture of the events, by its path in their folder.
Ptr<Sprite> EventPicture(std::string_view path);

// What the tabs of all event screens have in common.
struct TabEventData : Record {
  TabEventData() = default;
  explicit TabEventData(const PbTab& tab);

  std::string m_PathImageName, m_ButtonName;
  bool m_NotifyValue = false;  // red dot
};

// The icon and the red dot of an event's tab.
class CellTabEvent : public Component {
 public:
  void SetData(const TabEventData& tab);

  DESCRIBED_CLASS(CellTabEvent, Component, m_ImgIconOn, m_ImgIconOff, m_IconNoti)

 private:
  Ref<Image> m_ImgIconOn, m_ImgIconOff;
  Ref<GameObject> m_IconNoti;
};

// One more tab in a bar, made of the bar's template.
Ref<TabButton> AddEventTab(const Ref<TabButton>& prefab, GameObject& bar, int id,
                           const TabEventData& tab);

}  // namespace Kaivern::Welfare
