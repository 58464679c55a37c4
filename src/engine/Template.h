#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/Assets.h"
#include "engine/GameObject.h"

namespace engine {

// A stored object tree: one XML file under the resource root.
//
//   <PopupBuyItem size="fill">
//     <Image name="m_GoContent" size="520 400" sprite="window">
//       <also.CanvasGroup alpha="0.5"/>             a further component of the same object
//       <Button pos="0 -140" style="button green" click="OnButtonBuy 10"><Text
//       key="LBL_BUY"/></Button> <GameItem use="_Shared/Prefabs/GameItem"/>  another template,
//       placed here
//     </Image>
//   </PopupBuyItem>
//
// A tag is a described component class; <Object> has no component. Attributes of the place: name,
// label (an object name that binds no field), tag, layer, active, anchor ("top left", "fill", "left
// stretch", ...; or "x y" or "minx miny maxx maxy"), pivot, pos, size ("w h", "fill"), margin
// ("left top right bottom", with a stretched anchor), scale, rotation. All others are fields of the
// component or, where it has a setter for looks, documented at the component. `name` binds the
// object, or its component of the wanted class, to the field of that name in the nearest component
// above that has one; several of one name fill a list, in order. `click`, `change`, ... bind events
// to operations of the nearest component above that has them, with fixed arguments. `style` names
// attribute sets of styles.xml, later ones win, own attributes win over all.
class Template : public Asset {
 public:
  // Logs an error with file and line, and answers none, when the text is broken.
  static Ptr<Template> Parse(std::string_view file, std::string_view xml);
  // Every mistake with its file and line: unknown classes, fields, operations, styles, sprites.
  std::vector<std::string> Check() const;
  const std::string& Name() const;

  struct Node;
  std::shared_ptr<const Node> root;

  DESCRIBE(Template, Asset)
};

// A new copy under `parent` (or at the scene's root), at the template's own place, named after it
// plus
// "(Clone)". Creation hooks have run when it returns.
GameObject* Instantiate(const Ptr<Template>& source, GameObject* parent = nullptr);
// A copy of an object of a running scene, fields and children included (a list's row used as its
// own template). Callbacks that code has set are not copied.
GameObject* Instantiate(GameObject* source, GameObject* parent);
template <class T>
T* Instantiate(const Ref<T>& source, GameObject* parent) {
  return Instantiate(&source->gameObject(), parent)->template GetComponent<T>();
}

}  // namespace engine
