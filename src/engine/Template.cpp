/*
 * Turns XML text into trees of Template::Node and into the style sheet, and applies placement to
 * objects. A Reader parses the text once; ReadNode then walks the elements, adding what styles say
 * before what the element itself says, because the order in the lists decides which wins. Mistakes
 * inside well-formed XML are gathered with file and line instead of ending the reading, so one
 * pass reports them together. Parse logs them and keeps them on the root, where Check joins them
 * with those that appear only when objects are built. The two Decoder objects tie this to .xml
 * assets.
 */
#include "engine/Template.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/FieldText.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/Stage.h"
#include "engine/TemplateNode.h"

namespace engine {

DESCRIBE_CLASS(Template)
namespace {

std::vector<float> NumbersIn(std::string_view text) {
  std::vector<float> numbers;
  FieldReader reader(text);
  Visit(reader, numbers);
  return numbers;
}

[[noreturn]] void Refuse(std::string_view text) {
  throw std::invalid_argument("cannot read \"" + std::string(text) + "\"");
}

// One or two numbers.
Vector2 Pair(std::string_view text) {
  const auto numbers = NumbersIn(text);
  if (numbers.empty() || numbers.size() > 2) Refuse(text);
  // A single number serves both axes, as front and back are then the same element: "2" gives (2,
  // 2).
  return {numbers.front(), numbers.back()};
}

// One digit anywhere makes the text numeric, so words and numbers cannot be mixed.
bool IsWords(std::string_view text) { return text.find_first_of("0123456789") == text.npos; }

// "top left", "bottom", "center"; "fill" and "stretch" leave a whole axis open.
void ReadWords(std::string_view text, Vector2& min, Vector2& max) {
  // An axis that no word mentions stays centred: "top" alone gives (0.5, 1), with y growing
  // upwards.
  min = max = {0.5f, 0.5f};
  const auto x = [&](float at) { min.x = max.x = at; };
  const auto y = [&](float at) { min.y = max.y = at; };
  const auto words = Split(text, ' ');
  const auto has = [&](std::string_view w) {
    return std::count(words.begin(), words.end(), w) > 0;
  };
  if (has("left")) x(0);
  if (has("right")) x(1);
  if (has("top")) y(1);
  if (has("bottom")) y(0);
  const bool isSide = has("left") || has("right"), isEdge = has("top") || has("bottom");
  // "stretch" opens only the axes that no side word has fixed: "top stretch" runs x from 0 to 1
  // and leaves y at 1. "fill" opens both regardless.
  if (has("fill") || (has("stretch") && !isSide)) min.x = 0, max.x = 1;
  if (has("fill") || (has("stretch") && !isEdge)) min.y = 0, max.y = 1;
  // The spaces around each word make the search match whole words, so "to" is not accepted as a
  // part of "top". "center" and "middle" are allowed but change nothing.
  constexpr std::string_view kKnown = " left right top bottom center middle fill stretch ";
  for (const std::string& word : words)
    if (!Contains(kKnown, " " + word + " ")) Refuse(word);
}

}  // namespace

// False means that the name is no attribute of a place, and the caller then treats it as a
// component's field. A known name with a bad value throws instead.
bool TemplatePlace::Read(std::string_view attribute, std::string_view text) {
  if (attribute == "anchor") {
    anchorMin.emplace(), anchorMax.emplace();
    if (IsWords(text)) {
      ReadWords(text, *anchorMin, *anchorMax);
    } else {
      const auto n = NumbersIn(text);
      if (n.size() != 2 && n.size() != 4) Refuse(text);
      anchorMin = Vector2{n[0], n[1]};
      // With two numbers the last pair is also the first, so both anchors meet in one point; with
      // four, "0 0 1 0.5" gives the corners (0, 0) and (1, 0.5).
      anchorMax = Vector2{n[n.size() - 2], n[n.size() - 1]};
    }
  } else if (attribute == "pivot") {
    Vector2 min, max;
    if (IsWords(text)) ReadWords(text, min, max);
    // Words for a pivot go through the anchor rules and the middle is taken, so an open axis comes
    // out as 0.5.
    pivot = IsWords(text) ? (min + max) / 2 : Pair(text);
  } else if (attribute == "pos") {
    position = Pair(text);
  } else if (attribute == "size") {
    // Opens both anchors as well, since a size of zero equals the parent's only along stretched
    // axes.
    if (text == "fill") Read("anchor", text);
    size = text == "fill" ? Vector2() : Pair(text);
  } else if (attribute == "margin") {
    const auto n = NumbersIn(text);
    if (n.size() != 1 && n.size() != 4) Refuse(text);
    // Written as left, top, right, bottom but stored as left, bottom, right, top: x and width hold
    // the two horizontal edges, y and height the vertical ones, lower edge first.
    margin = n.size() == 1 ? Rect{n[0], n[0], n[0], n[0]} : Rect{n[0], n[3], n[2], n[1]};
  } else if (attribute == "scale") {
    scale = Pair(text);
  } else if (attribute == "rotation") {
    rotation = Pair(text).x;
  } else {
    return false;
  }
  return true;
}

// Starts from the object's present size and position, so what this place leaves unset stays. Pivot
// and anchors are set first because the stretching below reads them back from the object.
void TemplatePlace::ApplyTo(GameObject& object) const {
  Vector2 extent = size.value_or(object.SizeDelta()),
          at = position.value_or(object.AnchoredPosition());
  if (pivot) object.SetPivot(*pivot);
  if (anchorMin) object.SetAnchors(*anchorMin, *anchorMax);
  const auto open = [&](float Vector2::*axis) {
    return object.AnchorMin().*axis != object.AnchorMax().*axis;
  };
  // Along an open axis the size adds to the parent's: one that stood here before means nothing now.
  const auto stretch = [&](float Vector2::*axis, float before, float behind) {
    if (!open(axis)) return;
    if (margin) {
      // A margin overrides size and position on an open axis. With 10 before, 30 behind and a
      // pivot of 0.5, the extent is -40 and the position 10 - 20 = -10, which puts the edges 10
      // and 30 inside the parent's.
      extent.*axis = -before - behind;
      at.*axis = before + extent.*axis * object.Pivot().*axis;
    } else if (anchorMin) {
      if (!size) extent.*axis = 0;
      if (!position) at.*axis = 0;
    }
  };
  const Rect edges = margin.value_or(Rect());
  stretch(&Vector2::x, edges.x, edges.width);
  stretch(&Vector2::y, edges.y, edges.height);
  object.SetSizeDelta(extent);
  object.SetAnchoredPosition(at);
  if (scale) object.SetLocalScale(*scale);
  if (rotation) object.SetLocalRotation(*rotation);
}

// Named sets of attributes: assets/styles.xml.
struct Style {
  // The class that the style's fields belong to; null when the style names none.
  const Type* owner = nullptr;
  TemplatePlace place;
  std::vector<std::pair<std::string, std::string>> attributes;
};
class StyleSheet : public Asset {
 public:
  std::map<std::string, Style, std::less<>> styles;
  DESCRIBE(StyleSheet, Asset)
};

namespace {

using Node = Template::Node;

constexpr int kDeepest = 50;  // a file may be anybody's

// Reads one file and knows its lines.
class Reader {
 public:
  // The text is kept as a view for counting lines, so it must outlive the reader.
  Reader(std::string_view file, std::string_view text) : file_(file), text_(text) {
    // In another encoding its places would not be those of the text.
    parsed_ =
        document_.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
  }
  // None after a log line when the text is no XML.
  pugi::xml_node Root() const {
    // The empty node returned after an error has no children, so a loop over them simply does
    // nothing.
    if (!parsed_) Log::Error(Where(parsed_.offset) + ": " + parsed_.description());
    return parsed_ ? document_.document_element() : pugi::xml_node();
  }
  Node ReadNode(const pugi::xml_node& element, int depth = 0);
  Style ReadStyle(const pugi::xml_node& element);
  std::vector<std::string> mistakes;

 private:
  std::string Where(std::ptrdiff_t offset) const {
    const auto line = std::count(text_.begin(), text_.begin() + offset, '\n') + 1;
    return file_ + ":" + std::to_string(line);
  }
  void Note(const pugi::xml_node& element, std::string_view mistake) {
    mistakes.push_back(Where(element.offset_debug()) + ": " + std::string(mistake));
  }
  const Type* ComponentClass(const pugi::xml_node& element, std::string_view name);
  void AddStyles(const pugi::xml_node& element, Node& node);
  void AddAttribute(const pugi::xml_node& element, const pugi::xml_attribute& attribute,
                    const Type* type, Node& node);
  bool ReadPlace(const pugi::xml_node& element, const pugi::xml_attribute& attribute,
                 TemplatePlace& place);

  std::string file_;
  std::string_view text_;
  pugi::xml_document document_;
  pugi::xml_parse_result parsed_;
};

const Type* Reader::ComponentClass(const pugi::xml_node& element, std::string_view name) {
  const Type* type = Type::Named(name);
  // A type that cannot be made, or is no component, is reported just like an unknown name. Callers
  // leave the class out and read on.
  if (type && type->makeObject && type->IsA(Component::StaticType())) return type;
  Note(element, "unknown component class " + std::string(name));
  return nullptr;
}

bool Reader::ReadPlace(const pugi::xml_node& element, const pugi::xml_attribute& attribute,
                       TemplatePlace& place) {
  try {
    return place.Read(attribute.name(), attribute.value());
  } catch (const std::invalid_argument& error) {
    Note(element, std::string(attribute.name()) + ": " + error.what());
    // The attribute did belong to the place, only its value was bad; false would make the callers
    // store it as a component's field too.
    return true;
  }
}

Style Reader::ReadStyle(const pugi::xml_node& element) {
  Style style;
  for (const auto& attribute : element.attributes()) {
    const std::string_view name = attribute.name();
    // The class may stand after other attributes, because the owner is joined to them only when
    // the style is used.
    if (name == "class")
      style.owner = ComponentClass(element, attribute.value());
    else if (name != "name" && !ReadPlace(element, attribute, style.place))
      style.attributes.emplace_back(name, attribute.value());
  }
  return style;
}

void Reader::AddStyles(const pugi::xml_node& element, Node& node) {
  // Holding the sheet keeps the style pointers below valid. If it cannot be loaded, each style
  // named is noted as unknown.
  const auto sheet = Resources::Load<StyleSheet>("styles");
  for (const std::string& name : Split(element.attribute("style").value(), ' ')) {
    if (name.empty()) continue;
    const Style* style = nullptr;
    if (sheet)
      if (const auto found = sheet->styles.find(name); found != sheet->styles.end())
        style = &found->second;
    if (!style) {
      Note(element, "unknown style " + name);
      continue;
    }
    // A style with a class brings that component to the object, even where the tag does not name
    // it.
    if (style->owner) node.classes.push_back(style->owner);
    node.places.push_back(style->place);
    for (const auto& [attribute, value] : style->attributes)
      node.attributes.push_back({attribute, value, style->owner});
  }
}

// A field of the element's own class goes before an attribute of the place of that name.
void Reader::AddAttribute(const pugi::xml_node& element, const pugi::xml_attribute& attribute,
                          const Type* type, Node& node) {
  const std::string_view name = attribute.name(), value = attribute.value();
  const std::pair<std::string_view, std::string Node::*> texts[] = {
      {"label", &Node::label}, {"use", &Node::use}, {"tag", &Node::tag}, {"layer", &Node::layer}};
  // These names are taken before any field is looked up, so a component's field called "tag" or
  // "layer" cannot be reached from the element itself.
  for (const auto& [known, text] : texts)
    if (name == known) {
      node.*text = value;
      return;
    }
  if (name == "style") return;
  if (name == "name") {
    // One object may bind to several fields, so the value is split at spaces and empty pieces are
    // dropped.
    for (const std::string& field : Split(value, ' '))
      if (!field.empty()) node.names.push_back(field);
    return;
  }
  const Member* field = type ? type->Find(name) : nullptr;
  // Only the exact text "false" switches the object off.
  if (name == "active")
    node.active = value != "false";
  else if ((field && field->field) || !ReadPlace(element, attribute, node.places.back()))
    node.attributes.push_back({std::string(name), std::string(value), field ? type : nullptr});
}

Node Reader::ReadNode(const pugi::xml_node& element, int depth) {
  constexpr std::string_view kFurther = "also.";
  Node node;
  node.where = Where(element.offset_debug());
  // Ends the recursion before deep nesting can use up the stack. The root has depth 0, so depths
  // up to 50 are read, and a deeper element yields a node with nothing but its place in the file.
  if (depth > kDeepest) return Note(element, "too many elements in each other"), node;
  const std::string_view tag = element.name();
  const Type* type = tag == "Object" ? nullptr : ComponentClass(element, tag);
  if (type) node.classes.push_back(type);
  AddStyles(element, node);
  // The element's own place comes after those of its styles. It must exist before the attributes
  // are read, since AddAttribute writes to the last place and would otherwise change a style's
  // copy or find none.
  node.places.emplace_back();
  for (const auto& attribute : element.attributes()) AddAttribute(element, attribute, type, node);
  for (const auto& child : element.children()) {
    const std::string_view name = child.name();
    // The parser's default options already drop XML comments, so what remains besides elements is
    // text.
    if (child.type() != pugi::node_element) {
      Note(element, "a text stands between the elements");
    } else if (!name.starts_with(kFurther)) {
      // Children are read even when this element's class is unknown, so their mistakes show up in
      // the same pass.
      node.children.push_back(ReadNode(child, depth + 1));
    } else if (const Type* further = ComponentClass(child, name.substr(kFurther.size()))) {
      node.classes.push_back(further);
      // All of these go straight to the further class, without the special names and place
      // handling of AddAttribute: "alpha" inside "also.CanvasGroup" belongs to CanvasGroup.
      for (const auto& attribute : child.attributes())
        node.attributes.push_back({attribute.name(), attribute.value(), further});
    }
  }
  return node;
}

std::shared_ptr<void> DecodeStyles(std::string_view path, const Bytes& text) {
  Reader reader(std::string(path) + ".xml", text);
  auto sheet = std::make_shared<StyleSheet>();
  // Of two styles with the same name the later one replaces the earlier.
  for (const auto& style : reader.Root().children())
    sheet->styles[style.attribute("name").value()] = reader.ReadStyle(style);
  // Logged here because the sheet, unlike a template's root, does not keep them.
  for (const std::string& mistake : reader.mistakes) Log::Error(mistake);
  return sheet;
}
const Decoder styles(&StyleSheet::StaticType, {".xml"}, DecodeStyles);

std::shared_ptr<void> DecodeTemplate(std::string_view path, const Bytes& text) {
  return Template::Parse(std::string(path) + ".xml", text).Shared();
}
const Decoder templates(&Template::StaticType, {".xml"}, DecodeTemplate);

}  // namespace

Ptr<Template> Template::Parse(std::string_view file, std::string_view xml) {
  Reader reader(file, xml);
  const auto element = reader.Root();
  if (!element) return nullptr;
  auto root = std::make_shared<Node>(reader.ReadNode(element));
  // The label is the bare file name, "ui/Shop.xml" giving "Shop", and replaces any label written
  // on the root element. Without a slash, rfind plus one wraps to 0 and the whole name is used.
  const auto name = file.substr(file.rfind('/') + 1);
  root->label = name.substr(0, name.rfind('.'));
  // Moved only after ReadNode has finished, as the reader collects mistakes during the whole walk.
  root->mistakes = std::move(reader.mistakes);
  for (const std::string& mistake : root->mistakes) Log::Error(mistake);
  return Make<Template>(std::move(root));
}

const std::string& Template::Name() const { return root->label; }

std::vector<std::string> Template::Check() const {
  auto& stage = World::Stage::Get();
  TemplateBuilder builder;
  // The tree is built only for the mistakes that the builder notes, then removed at once, which
  // runs its hooks of destruction. So this needs the stage and is more than a plain read.
  stage.Remove(builder.Build(*this, Name(), nullptr));
  std::vector<std::string> all = root->mistakes;
  // Mistakes of reading come first, then those of building.
  all.insert(all.end(), builder.mistakes.begin(), builder.mistakes.end());
  return all;
}

}  // namespace engine
