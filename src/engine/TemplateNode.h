#pragma once
// What Template.cpp reads and Instantiate.cpp builds.
#include <optional>

#include "engine/Template.h"

namespace engine {

// Attributes of an object's place; those that are given.
struct TemplatePlace {
  std::optional<Vector2> anchorMin, anchorMax, pivot, position, size, scale;
  std::optional<Rect> margin;  // left, bottom, right, top
  std::optional<float> rotation;

  // False when the attribute is none of the place. Throws std::invalid_argument with the reason.
  bool Read(std::string_view attribute, std::string_view text);
  void ApplyTo(GameObject& object) const;
};

struct Template::Node {
  struct Attribute {
    std::string name, value;
    const Type* owner;  // the class whose field it is; none: whichever component has it
  };

  std::string where;               // "file:line"
  std::vector<std::string> names;  // of the fields that it binds
  std::string label;               // the object's name; the root's is the template's
  std::string use;                 // the path of another template, to which this one adds
  std::string tag, layer;
  std::optional<bool> active;
  std::vector<TemplatePlace> places;  // later ones win
  std::vector<const Type*> classes;   // of its components
  std::vector<Attribute> attributes;  // later ones win
  std::vector<Node> children;
  std::vector<std::string> mistakes;  // found while reading; only at the root
};

// Makes the objects of a template and remembers the mistakes it meets.
class TemplateBuilder {
 public:
  struct Asset {
    const Type* type;
    std::string path;
  };
  // With `wanted`, assets are not loaded but listed there.
  explicit TemplateBuilder(std::vector<Asset>* wanted = nullptr) : wanted_(wanted) {}

  // The objects are asleep: their hooks run when Stage::Wake is called for the root.
  GameObject* Build(const Template& source, std::string_view name, GameObject* parent);
  std::vector<std::string> mistakes;
  void LogMistakes() const;  // each once

 private:
  friend class AttributeReader;
  void Apply(const Template::Node& node, GameObject& object);
  void Use(const Template::Node& node, GameObject& object);
  void Set(const Template::Node& node, const Template::Node::Attribute& attribute,
           GameObject& object);
  void Bind(const Template::Node& node, const std::string& name, GameObject& object);
  std::shared_ptr<Callable> BindCalls(std::string_view text, GameObject& object);
  void Note(const Template::Node& node, std::string_view mistake);

  std::vector<Asset>* wanted_;
  GameObject* root_ = nullptr;
  int uses_ = 0;  // templates within templates
};

}  // namespace engine
