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
//     <Image name="m_GoContent" size="520 400" style="window">
//       <also.CanvasGroup alpha="0.5"/>
//       <Button pos="0 -140" style="button green" click="OnButtonBuy 10">
//         <Text style="caption" key="LBL_BUY"/>
//       </Button>
//       <GameItem name="m_Item" use="_Shared/Prefabs/GameItem" pos="0 70"/>
//     </Image>
//   </PopupBuyItem>
//
// A tag is a described component class; <Object> has none. <also.Class> adds a further component to
// the object it stands in. Attributes of the object:
//   name      binds the object, or its component of the wanted class, to the field of that name in
//             the nearest component above that has one; several of one name fill a list, in order;
//             "m_Buy buttons" binds two fields
//   label     a name for FindObject that binds nothing
//   use       places another template here; what else the element says comes on top
//   style     sets of attributes of styles.xml; later ones win, the element's own win over all
//   anchor    "top left", "bottom", "fill", "top stretch", or "x y", or "minx miny maxx maxy"
//   pivot     the same words, or "x y"; the centre unless given
//   pos size  "x y"; the size "fill" takes all of the parent; where the anchors stretch an axis,
//             the size there is added to the parent's
//   margin    "left top right bottom", or one number, along stretched axes
//   scale rotation tag layer active enabled
// All others are fields of its components, and so is one of the place (size, scale, ...) where the
// tag's class has such a field. They are written as numbers, texts, names of enumerations, "x y",
// "#RRGGBB", paths of assets (a picture of the common look by its bare name), lists as "1 2 3" or
// "0 0, 10 0". A signal such as onClick is bound by the attribute `click` to operations of the
// nearest component, here or above, that has them: "OnButtonPlus 10; ClosePopup". Without fixed
// arguments they get the signal's own.
class Template : public Asset {
 public:
  // None when the text is no XML. All mistakes are logged, with file and line.
  static Ptr<Template> Parse(std::string_view file, std::string_view xml);
  // Every mistake, also those that show only when the objects are made: unknown classes, fields,
  // operations, styles, assets.
  std::vector<std::string> Check() const;
  const std::string& Name() const;

  struct Node;
  explicit Template(std::shared_ptr<const Node> root) : root(std::move(root)) {}
  const std::shared_ptr<const Node> root;  // there is always one

  DESCRIBED_CLASS(Template, Asset)
};

// A new copy under `parent` (or at the scene's root), at the template's own place, named after it
// plus "(Clone)". Creation hooks have run when it returns.
GameObject* Instantiate(const Ptr<Template>& source, GameObject* parent = nullptr);
// A copy of an object of a running scene, fields and children included (a list's row used as its
// own template). Callbacks that code has set are not copied.
GameObject* Instantiate(GameObject* source, GameObject* parent);
template <class T>
T* Instantiate(const Ref<T>& source, GameObject* parent) {
  return Instantiate(&source->gameObject(), parent)->template GetComponent<T>();
}

}  // namespace engine
