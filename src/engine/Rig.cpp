/*
 * Turns .rig files into skeletons and poses them. Decode reads parts and animations, finds the
 * pictures and sorts the drawing order; an error on the way is thrown, logged there and gives
 * null. Later At turns an animation and a time into values for each part, and Pose turns these
 * into coloured pieces. Parts refer to each other by index, and each stands after the one above
 * it, so that Pose can place them in a single pass.
 */
#include "engine/Rig.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>
#include <pugixml.hpp>

#include "engine/Log.h"
#include "engine/Numbers.h"

namespace engine {
namespace {

constexpr int kDeepest = 50;  // a file may be anybody's
constexpr float kShortest = 0.01f;

std::vector<float> Numbers(std::string_view text) {
  std::vector<float> numbers;
  for (const std::string& word : Split(text, ' '))
    if (!word.empty()) numbers.push_back(static_cast<float>(ToDouble(word)));
  return numbers;
}

// One number stands for both: "2" gives 2 and 2, "1 3" gives 1 and 3. A missing attribute reads as
// empty text and gives `otherwise`.
Vector2 ReadPair(const pugi::xml_node& node, const char* name, Vector2 otherwise) {
  const auto numbers = Numbers(node.attribute(name).value());
  if (numbers.empty()) return otherwise;
  return {numbers[0], numbers.back()};
}

void ReadPart(const pugi::xml_node& node, int parent, int depth, Rig& rig) {
  if (depth > kDeepest) throw std::invalid_argument("too many parts in each other");
  Rig::Part part;
  part.name = node.name();
  part.parent = parent;
  part.at = ReadPair(node, "at", {});
  part.turn = node.attribute("turn").as_float();
  part.scale = ReadPair(node, "scale", {1, 1});
  if (const auto color = node.attribute("color")) part.color = Color::Parse(color.value());
  part.color.a *= node.attribute("alpha").as_float(1);
  part.picture = node.attribute("picture").value();
  if (const auto from = Numbers(node.attribute("from").value()); from.size() == 4)
    part.from = {from[0], from[1], from[2], from[3]};
  part.offset = ReadPair(node, "offset", {});
  part.size = ReadPair(node, "size", {});
  part.depth = node.attribute("depth").as_int();
  // Children get the index and not a reference, since the vector may move its parts as it grows.
  const int place = Size(rig.parts);
  rig.parts.push_back(std::move(part));
  for (const auto& child : node.children()) ReadPart(child, place, depth + 1, rig);
}

struct ChannelName {
  std::string_view name;
  std::vector<Rig::Channel> channels;
};
// The names must be literals: ReadAnimation passes data() on as a string that ends in a zero.
const ChannelName kChannelNames[] = {
    {"x", {Rig::X}},
    {"y", {Rig::Y}},
    {"turn", {Rig::TURN}},
    {"scale", {Rig::SCALE_X, Rig::SCALE_Y}},
    {"scaleX", {Rig::SCALE_X}},
    {"scaleY", {Rig::SCALE_Y}},
    {"alpha", {Rig::ALPHA}},
    {"red", {Rig::RED}},
    {"green", {Rig::GREEN}},
    {"blue", {Rig::BLUE}},
};

// "2" or "0:1 0.5:2 1:1"
std::vector<std::pair<float, float>> ReadKeys(std::string_view text) {
  std::vector<std::pair<float, float>> keys;
  for (const std::string& word : Split(text, ' ')) {
    if (word.empty()) continue;
    const auto colon = word.find(':');
    const float time = colon == word.npos ? 0 : static_cast<float>(ToDouble(word.substr(0, colon)));
    // Equal times are allowed and make a jump: "0:1 1:1 1:5" holds 1 until time 1 and is 5 from
    // there.
    if (!keys.empty() && time < keys.back().first)
      throw std::invalid_argument("times that do not rise: " + std::string(text));
    // Without a colon, npos + 1 wraps to 0 and the whole word is the value.
    keys.emplace_back(time, static_cast<float>(ToDouble(word.substr(colon + 1))));
  }
  // Curve::At relies on there being a first and a last key.
  if (keys.empty()) throw std::invalid_argument("a curve without values");
  return keys;
}

void ReadAnimation(const pugi::xml_node& node, Rig& rig) {
  auto animation = std::make_shared<Rig::Animation>();
  // Copies the base, which stays as it is. It must stand earlier in the file or come from the used
  // rig.
  if (const std::string base = node.attribute("like").value(); !base.empty()) {
    if (!rig.animations.contains(base))
      throw std::invalid_argument("no animation is called " + base);
    *animation = *rig.animations[base];
  }
  animation->seconds = std::max(node.attribute("seconds").as_float(animation->seconds), kShortest);
  for (const auto& moved : node.children()) {
    const auto part = std::find_if(rig.parts.begin(), rig.parts.end(),
                                   [&](const Rig::Part& p) { return p.name == moved.name(); });
    if (part == rig.parts.end())
      throw std::invalid_argument(std::string("no part is called ") + moved.name());
    // Curves are appended to those of the base, and At joins both: a turn of 10 there and 5 here
    // make 15.
    for (const ChannelName& known : kChannelNames)
      if (const auto values = moved.attribute(known.name.data()))
        for (const Rig::Channel channel : known.channels)
          animation->curves.push_back({static_cast<std::size_t>(part - rig.parts.begin()), channel,
                                       moved.attribute("linear").as_bool(),
                                       ReadKeys(values.value())});
  }
  // Several names share one animation; a name that is already there, as from a used rig, now means
  // this one.
  for (const std::string& name : Split(node.attribute("name").value(), ' '))
    rig.animations[name] = animation;
}

Rig ReadRig(const pugi::xml_node& root) {
  Rig rig;
  if (const std::string used = root.attribute("use").value(); !used.empty()) {
    const auto base = Resources::Load<SkeletonData>(used);
    if (!base) throw std::invalid_argument("there is no rig " + used);
    // A copy, so that the base itself doesn't change. Parts read below go after its parts, so the
    // indexes in its curves still hold.
    rig = *base->rig;
  }
  // A height of 180 gives 100 / 180, about 0.56, so that 180 units of the file become 100. The
  // scale of a used rig is multiplied in.
  rig.scale *= root.attribute("scale").as_float(1) * 100 / root.attribute("height").as_float(100);
  const auto isAnimation = [](const pugi::xml_node& node) {
    return node.name() == std::string_view("animation");
  };
  // Parts come first, so that an animation may stand above the parts that it moves.
  for (const auto& node : root.children())
    if (!isAnimation(node)) ReadPart(node, -1, 0, rig);
  for (const auto& node : root.children())
    if (isAnimation(node)) ReadAnimation(node, rig);
  return rig;
}

// Cuts the parts' pieces out of the pictures.
void FindPictures(const pugi::xml_node& root, Rig& rig) {
  for (Rig::Part& part : rig.parts) {
    if (part.picture.empty()) continue;
    const auto named = root.attribute(part.picture.c_str());
    const auto whole = Resources::Load<Sprite>(named ? named.value() : part.picture);
    // The part then keeps the sprite it has from a used rig, or has none and is skipped by Pose.
    if (!whole) continue;
    part.sprite = whole;
    if (part.from.width > 0) {
      const Rect all{0, 0, whole->size.x, whole->size.y};
      const Vector2 corner{part.from.x, part.from.y};
      if (!all.Contains(corner) || !all.Contains(corner + part.from.Size()))
        throw std::invalid_argument(part.name + " lies outside its picture");
      // A sprite of its own, as the size and piece of the whole picture must not change for
      // others.
      part.sprite = Make<Sprite>(*whole);
      part.sprite->size = part.from.Size();
      // `from` counts from the top and `piece` from the bottom: "128 0 80 72" in a picture 256
      // high starts at 256 - 0 - 72 = 184.
      part.sprite->piece = {part.from.x, whole->size.y - part.from.y - part.from.height,
                            part.from.width, part.from.height};
    }
    if (part.size == Vector2()) part.size = part.sprite->size;
  }
}

std::shared_ptr<void> Decode(std::string_view path, const Bytes& bytes) {
  pugi::xml_document document;
  const auto parsed = document.load_buffer(bytes.data(), bytes.size());
  try {
    if (!parsed) throw std::invalid_argument(parsed.description());
    const auto root = document.document_element();
    auto rig = std::make_shared<Rig>(ReadRig(root));
    FindPictures(root, *rig);
    // Built anew even after `use`, as parts may have been added. Depths 0, 3, 0 give the order 0,
    // 2, 1: the stable sort keeps the file's order among equals. The parts themselves must not be
    // sorted, since parents and curves name them by index.
    rig->order.resize(rig->parts.size());
    std::iota(rig->order.begin(), rig->order.end(), 0);
    std::stable_sort(rig->order.begin(), rig->order.end(), [&](std::size_t a, std::size_t b) {
      return rig->parts[a].depth < rig->parts[b].depth;
    });
    auto data = std::make_shared<SkeletonData>();
    data->path = path;
    data->rig = std::move(rig);
    return data;
  } catch (const std::exception& error) {
    Log::Error(std::string(path) + ": " + error.what());
    return nullptr;
  }
}
const Decoder rigs(&SkeletonData::StaticType, {".rig"}, Decode);

// Scales, then turns, then moves: with scale 2 1 and a turn of 90 degrees, the point (1, 0) lands
// at (0, 2) from `at`.
Transform PlaceOf(const Rig::Part& part, const Rig::Values& v) {
  const float angle = (part.turn + v[Rig::TURN]) * std::numbers::pi_v<float> / 180;
  const float sine = std::sin(angle), cosine = std::cos(angle);
  const Vector2 scale = part.scale * Vector2{v[Rig::SCALE_X], v[Rig::SCALE_Y]};
  return {cosine * scale.x, sine * scale.x,        -sine * scale.y,
          cosine * scale.y, part.at.x + v[Rig::X], part.at.y + v[Rig::Y]};
}

}  // namespace

// Holds the first value before the first key and the last value after the last key. In between,
// `next` is later than `time` and the key before it isn't, so the divisor is above 0. For "0:0
// 1:2" at 0.25, easing goes 0.25 * 0.25 * 2.5 = 0.156 of the way and gives 0.31, where linear
// gives 0.5.
float Rig::Curve::At(float time) const {
  const auto next =
      std::find_if(keys.begin(), keys.end(), [time](const auto& key) { return key.first > time; });
  if (next == keys.begin()) return keys.front().second;
  if (next == keys.end()) return keys.back().second;
  const auto& [from, value] = *std::prev(next);
  const float t = (time - from) / (next->first - from);
  return std::lerp(value, next->second, linear ? t : t * t * (3 - 2 * t));
}

// The time is used as it is: a caller that repeats an animation must bring it within `seconds`
// itself.
std::vector<Rig::Values> Rig::At(const Animation* animation, float time) const {
  std::vector<Values> values(parts.size(), kRest);
  if (!animation) return values;
  for (const Curve& curve : animation->curves) {
    float& value = values[curve.part][curve.channel];
    // X, Y and TURN must stay first in Channel: they add up from 0, while the others multiply from
    // 1.
    value = curve.channel <= TURN ? value + curve.At(time) : value * curve.At(time);
  }
  return values;
}

std::vector<PosedPiece> Rig::Pose(const std::vector<Values>& values) const {
  struct Placed {
    Transform place;
    Color color;
  };
  std::vector<Placed> placed;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const Part& part = parts[i];
    const Values& v = values[i];
    const Placed above = part.parent < 0 ? Placed{{scale, 0, 0, scale, 0, 0}, {}}
                                         : placed[static_cast<std::size_t>(part.parent)];
    const Color &c = part.color, &under = above.color;
    // The part's own place applies first, then the one above. Colours multiply down the tree: half
    // alpha under half alpha leaves a quarter.
    placed.push_back({above.place * PlaceOf(part, v),
                      {under.r * c.r * v[RED], under.g * c.g * v[GREEN], under.b * c.b * v[BLUE],
                       under.a * c.a * v[ALPHA]}});
  }
  std::vector<PosedPiece> pieces;
  for (const std::size_t i : order) {
    const Part& part = parts[i];
    const auto& [place, color] = placed[i];
    // Left out here and not in the first loop, as parts below this one still need its place.
    if (!part.sprite || color.a <= 0) continue;
    const Vector2 half = part.size / 2, o = part.offset;
    pieces.push_back({part.sprite,
                      {place(o + Vector2{-half.x, half.y}), place(o + half),
                       place(o + Vector2{half.x, -half.y}), place(o - half)},
                      color});
  }
  return pieces;
}

}  // namespace engine
