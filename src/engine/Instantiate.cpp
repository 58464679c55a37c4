/*
 * Makes objects in two ways: from a template, by walking its nodes, or from a living object, by
 * copying it with all below it. Both build the whole tree asleep and wake it only at the end, so
 * that components start with their fields and references in place. `TemplateBuilder` applies nodes
 * from the root down and gathers mistakes instead of stopping at them; `Copier` first makes all
 * objects and components, then fills the fields. Calls bound to signals are kept as `BoundCalls`,
 * a form that the copier can turn to the new objects.
 */
#include <algorithm>
#include <set>

#include "engine/FieldText.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/Stage.h"
#include "engine/Tape.h"
#include "engine/TemplateNode.h"

namespace engine {
namespace {

using Node = Template::Node;

constexpr int kMostUses = 20;  // a template within a template within ...; more is a circle

// The first component of the class or of one derived from it, in the order of the object's list.
Component* FindPart(const GameObject& object, const Type& type) {
  for (const auto& c : object.Components())
    if (c->DynamicType().IsA(type)) return c.get();
  return nullptr;
}

// What a template binds to a signal: operations of components, with fixed arguments or else those
// of the signal.
class BoundCalls : public Callable {
 public:
  struct Call {
    Ref<Component> target;
    const Member* operation;
    std::string arguments;
  };
  std::vector<Call> calls;

  void Invoke(const std::function<void(Archive&)>& put) override {
    for (const Call& call : calls) {
      Component* target = call.target.Get();
      // A target that is gone is skipped; the other calls still run.
      if (!target) continue;
      if (call.arguments.empty()) {
        // Each call gets a tape of its own, recorded anew, so that one operation's reading leaves
        // nothing missing for the next.
        Tape tape;
        put(tape);
        tape.Play();
        call.operation->call(target, tape, nullptr);
      } else {
        FieldReader reader(call.arguments);
        call.operation->call(target, reader, nullptr);
      }
    }
  }
};

// Puts an object, or its component of the wanted class, into a field; behind the others of a list.
class ObjectBinder : public Archive {
 public:
  explicit ObjectBinder(GameObject& object) : object_(object) {}

  std::size_t List(std::size_t size) override {
    // Claims one element more than there is and counts down to it. With 2 elements `before_` is 3;
    // `Next`, called ahead of each element, makes it 2, 1 and 0, so only the third, new one is
    // set. Outside a list it is 0 and the reference is set directly.
    before_ = static_cast<int>(size) + 1;
    return size + 1;
  }
  void Next() override { --before_; }
  void Reference(const Type& wanted, Object*& target) override {
    if (before_ > 0) return;
    // Two children with the same field name would otherwise silently replace each other; `Bind`
    // turns this into a noted mistake.
    if (target) throw std::invalid_argument("it holds another object already");
    target = &wanted == &GameObject::StaticType() ? static_cast<Object*>(&object_)
                                                  : FindPart(object_, wanted);
    if (!target) throw std::invalid_argument("it has no " + std::string(wanted.name));
  }
  void Value(bool&) override {}
  void Value(std::int32_t&) override {}
  void Value(std::int64_t&) override {}
  void Value(float&) override {}
  void Value(std::string&) override {}
  void Record(void*, const Type&) override {}
  bool Present(bool present) override { return present; }

 private:
  GameObject& object_;
  int before_ = 0;  // elements of the list that stay as they are
};

}  // namespace

class AttributeReader : public FieldReader {
 public:
  AttributeReader(std::string_view text, TemplateBuilder& builder, GameObject& object)
      : FieldReader(text), builder_(builder), object_(object) {}
  void Function(std::shared_ptr<Callable>& target) override {
    target = builder_.BindCalls(Take(), object_);
  }

 protected:
  std::shared_ptr<void> Load(const Type& type, std::string_view path) override {
    // While `wanted_` is set, resources are only listed with their type and path, not loaded, and
    // the field gets none.
    if (!builder_.wanted_) return FieldReader::Load(type, path);
    builder_.wanted_->push_back({&type, std::string(path)});
    return nullptr;
  }

 private:
  TemplateBuilder& builder_;
  GameObject& object_;
};

void TemplateBuilder::Note(const Node& node, std::string_view mistake) {
  mistakes.push_back(node.where + ": " + std::string(mistake));
}

GameObject* TemplateBuilder::Build(const Template& source, std::string_view name,
                                   GameObject* parent) {
  // Set before anything is applied: `Bind` and `BindCalls` search upward and stop at this object,
  // so a template never binds to what lies above it.
  root_ = World::Stage::MakeAsleep(name, parent);
  Apply(*source.root, *root_);
  return root_;
}

void TemplateBuilder::Use(const Node& node, GameObject& object) {
  const auto used = Resources::Load<Template>(node.use);
  if (!used) return Note(node, "no template " + node.use);
  // `uses_` is the present depth, not a total: it falls again after each use, so a template may be
  // used any number of times side by side.
  if (uses_ == kMostUses) return Note(node, node.use + " uses itself");
  ++uses_;
  if (object.Name().empty()) object.SetName(used->Name());
  Apply(*used->root, object);
  --uses_;
}

void TemplateBuilder::Apply(const Node& node, GameObject& object) {
  // The used template goes first, onto the same object, so that the node's own tag, places and
  // attributes override what it set.
  if (!node.use.empty()) Use(node, object);
  if (!node.tag.empty()) object.SetTag(node.tag);
  if (!node.layer.empty()) object.SetLayer(node.layer);
  if (node.active) World::Stage::SetAsleepActive(&object, *node.active);
  for (const TemplatePlace& place : node.places) place.ApplyTo(object);
  // A class that the used template brought already is not added twice. Attributes follow, since
  // they need the components.
  for (const Type* type : node.classes)
    if (!FindPart(object, *type)) object.AddComponent(*type);
  for (const auto& attribute : node.attributes) Set(node, attribute, object);
  // Children come last: the names and calls in them are looked up in the components above, which
  // must exist by then.
  for (const Node& child : node.children) {
    const auto name = !child.label.empty()   ? std::string_view(child.label)
                      : !child.names.empty() ? std::string_view(child.names[0])
                                             : std::string_view();
    GameObject* made = World::Stage::MakeAsleep(name, &object);
    Apply(child, *made);
    // Only after the child is complete, since the field may want a component that `Apply` has just
    // added.
    for (const std::string& field : child.names) Bind(child, field, *made);
  }
}

namespace {

// "click" stands for the signal onClick, "change" for onValueChanged.
const Member* FindField(const Type& type, std::string_view attribute) {
  if (const Member* field = type.Find(attribute); field && field->field) return field;
  if (attribute == "change") return type.Find("onValueChanged");
  // "click" becomes "onclick", then its third letter is raised: "onClick".
  std::string signal = "on" + std::string(attribute);
  signal[2] = static_cast<char>(std::toupper(static_cast<unsigned char>(signal[2])));
  return type.Find(signal);
}

}  // namespace

void TemplateBuilder::Set(const Node& node, const Node::Attribute& attribute, GameObject& object) {
  try {
    for (const auto& c : object.Components()) {
      // Without an owner the first component that has the field gets the value, and the others are
      // left alone.
      if (attribute.owner && !c->DynamicType().IsA(*attribute.owner)) continue;
      // Not a field but a state of the component; any value but "false" switches it on.
      if (attribute.name == "enabled") return c->SetEnabled(attribute.value != "false");
      const Member* field = FindField(c->DynamicType(), attribute.name);
      if (!field) continue;
      AttributeReader reader(attribute.value, *this, object);
      field->field(c.get(), reader);
      return reader.Finish();
    }
    throw std::invalid_argument("no such field");
  } catch (const std::exception& error) {
    // One bad attribute costs only itself: the mistake is noted and the caller goes on with the
    // next.
    Note(node, attribute.name + ": " + error.what());
  }
}

void TemplateBuilder::Bind(const Node& node, const std::string& name, GameObject& object) {
  // Starts at the parent, not at the object itself, and looks at the root last.
  for (GameObject* above = &object; above != root_;) {
    above = above->Parent();
    for (const auto& c : above->Components()) {
      const Member* field = c->DynamicType().Find(name);
      // A member of that name that holds no objects does not end the search; one further up may
      // fit.
      if (!field || field->holds != Holds::OBJECTS) continue;
      try {
        ObjectBinder binder(object);
        return field->field(c.get(), binder);
      } catch (const std::invalid_argument& error) {
        return Note(node, name + ": " + error.what());
      }
    }
  }
  Note(node, "no field " + name + " above; a name alone is written as label");
}

// "OnButtonPlus 10; ClosePopup": of the nearest component at or above the object that has it.
std::shared_ptr<Callable> TemplateBuilder::BindCalls(std::string_view text, GameObject& object) {
  auto bound = std::make_shared<BoundCalls>();
  const auto bind = [&](const std::string& name, const std::string& arguments) {
    for (GameObject* o = &object;; o = o->Parent()) {
      for (const auto& c : o->Components())
        if (const Member* m = c->DynamicType().Find(name); m && m->call) {
          bound->calls.push_back({c.get(), m, arguments});
          return;
        }
      // Tested after the components, so that the root itself is searched, too. The exception ends
      // in `Set`, where the signal then gets none of the calls in the text.
      if (o == root_) throw std::invalid_argument("no operation " + name + " here or above");
    }
  };
  for (const std::string& part : Split(text, ';')) {
    const std::string call = Trim(part);
    // "OnButtonPlus 10" is cut at 12 into name and "10". "ClosePopup" has no blank, so its
    // arguments are empty, which later means those of the signal.
    const auto blank = std::min(call.find(' '), call.size());
    bind(call.substr(0, blank), Trim(call.substr(blank)));
  }
  return bound;
}

namespace {

// Copies an object and all below it. References within the copy point into it.
class Copier {
 public:
  GameObject* Copy(const GameObject& source, std::string_view name, GameObject* parent) {
    GameObject* root = CopyObject(source, name, parent);
    // A second pass, because a field may refer to an object or component that is copied later than
    // its owner.
    for (const auto& [from, to] : components_) CopyFields(*from, *to);
    return root;
  }

 private:
  // Turns references, and the targets of bound calls, to their copies.
  class FieldTape : public Tape {
   public:
    explicit FieldTape(const Copier& copier) : copier_(copier) {}
    void Reference(const Type& wanted, Object*& target) override {
      Tape::Reference(wanted, target);
      // Recording leaves the source as it is; only in playing, when the field of the copy is
      // filled, is the reference exchanged.
      if (Plays()) target = copier_.CopyOf(target);
    }
    void Function(std::shared_ptr<Callable>& target) override {
      Tape::Function(target);
      const auto* bound = dynamic_cast<const BoundCalls*>(target.get());
      if (!Plays() || !bound) return;
      // The pointer is shared with the source, so the calls are copied before their targets are
      // turned; otherwise the source would call into the copy. Other callables stay shared.
      auto copy = std::make_shared<BoundCalls>(*bound);
      for (auto& call : copy->calls)
        call.target = static_cast<Component*>(copier_.CopyOf(call.target.Get()));
      target = std::move(copy);
    }

   private:
    const Copier& copier_;
  };

  GameObject* CopyObject(const GameObject& source, std::string_view name, GameObject* parent) {
    GameObject* copy = World::Stage::MakeAsleep(name, parent);
    // Noted for `CopyOf`, which turns references in the second pass.
    copies_[&source] = copy;
    copy->SetTag(source.Tag());
    copy->SetLayer(source.Layer());
    World::Stage::SetAsleepActive(copy, source.IsSelfActive());
    copy->SetAnchors(source.AnchorMin(), source.AnchorMax());
    copy->SetPivot(source.Pivot());
    copy->SetAnchoredPosition(source.AnchoredPosition());
    copy->SetSizeDelta(source.SizeDelta());
    copy->SetLocalScale(source.LocalScale());
    copy->SetLocalRotation(source.LocalRotation());
    for (const auto& c : source.Components()) {
      Component* made = copy->AddComponent(c->DynamicType());
      made->SetEnabled(c->IsEnabled());
      copies_[c.get()] = made;
      components_.emplace_back(c.get(), made);
    }
    for (const GameObject* child : source.Children()) CopyObject(*child, child->Name(), copy);
    return copy;
  }

  void CopyFields(Component& from, Component& to) const {
    // Each type lists only its own members, so the bases are walked for the inherited fields.
    for (const Type* type = &from.DynamicType(); type; type = type->base)
      for (const Member& m : type->members) {
        if (!m.field || m.holds == Holds::FUNCTION) continue;
        // The same accessor is run twice for each member: on the source to record, and on the copy
        // to play back.
        FieldTape tape(*this);
        m.field(&from, tape);
        tape.Play();
        m.field(&to, tape);
      }
  }

  Object* CopyOf(Object* object) const {
    const auto found = copies_.find(object);
    // What lies outside the copied tree has no entry and is kept, so the copy refers to the same
    // outsider as its source. Null stays null this way, too.
    return found == copies_.end() ? object : found->second;
  }

  std::unordered_map<const Object*, Object*> copies_;
  std::vector<std::pair<Component*, Component*>> components_;
};

// Mistakes logged since the last reset. A template made again and again reports each of them once,
// not every time.
std::set<std::string, std::less<>>& Told() {
  static std::set<std::string, std::less<>> told;
  return told;
}
const FramePart forget(Phase::RESET, [](float) { Told().clear(); });

}  // namespace

void TemplateBuilder::LogMistakes() const {
  for (const std::string& mistake : mistakes)
    if (Told().insert(mistake).second) Log::Error(mistake);
}

GameObject* Instantiate(const Ptr<Template>& source, GameObject* parent) {
  TemplateBuilder builder;
  GameObject* made = builder.Build(*source, source->Name() + "(Clone)", parent);
  builder.LogMistakes();
  // Last, when the tree is complete and bound; nothing in it should run before.
  World::Stage::Get().Wake(made);
  return made;
}

GameObject* Instantiate(GameObject* source, GameObject* parent) {
  if (!source) throw NoneError("cannot copy an object that is none");
  GameObject* made = Copier().Copy(*source, source->Name() + "(Clone)", parent);
  World::Stage::Get().Wake(made);
  return made;
}

}  // namespace engine
