/*
 * Builds the tabs of event screens: TabEventData takes its values from a message, AddEventTab
 * clones a button for it, and CellTabEvent on that button shows the icon and the red dot.
 */
#include "shop/welfare/CellTabEvent.h"

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "engine/Template.h"
#include "proto/ShopMessages.h"
#include "ui/lists/TabManager.h"

namespace Kaivern::Welfare {

Ptr<Sprite> EventPicture(std::string_view path) {
  return ResourceHelper::LoadSpriteBundle(AssetBundleManager::BUNDLE_EVENT_WELFARE,
                                          "_QVEX/_Event2/Welfare/Images/" + std::string(path));
}

TabEventData::TabEventData(const PbTab& tab)
    : m_PathImageName(tab.image), m_ButtonName(tab.name), m_NotifyValue(tab.notify) {}

void CellTabEvent::SetData(const TabEventData& tab) {
  const auto icon = EventPicture("_Pack/" + tab.m_PathImageName);
  // Both states of the tab share one picture. The size is taken from the sprite, so it has to be
  // set after it.
  for (const auto& image : {m_ImgIconOn, m_ImgIconOff}) {
    image->SetSprite(icon);
    image->SetNativeSize();
  }
  m_IconNoti->SetActive(tab.m_NotifyValue);
}

Ref<TabButton> AddEventTab(const Ref<TabButton>& prefab, GameObject& bar, int id,
                           const TabEventData& tab) {
  const Ref<TabButton> button = Instantiate(prefab, &bar);
  // Makes the copy visible even if the template itself is switched off.
  button->SetActive(true);
  button->SetTextButton(tab.m_ButtonName);
  button->SetButtonId(id);
  // The template must carry a CellTabEvent beside its TabButton.
  Ref(button->GetComponent<CellTabEvent>())->SetData(tab);
  return button;
}

DESCRIBE_CLASS(CellTabEvent)

}  // namespace Kaivern::Welfare
