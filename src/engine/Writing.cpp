/*
 * Sets texts in lines with Pango and draws them through Cairo. Typeset::Of finds a Writing by its
 * key and builds a Typeset only for a new one: the constructor adds invisible breaks between Khmer
 * words, takes colour marks out, lays the lines out and measures them. Draw, Caret and ByteAt then
 * work on that finished layout. Pango sees one fixed font size, so Units turns its numbers into
 * canvas units, and Caret and ByteAt also count the added breaks in or out. The cache, the font
 * context and the break iterator are shared without a lock, so calls must not run at the same
 * time.
 */
#include "engine/Writing.h"

#include <pango/pangocairo.h>
#include <unicode/ubrk.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/Numbers.h"

namespace engine {
namespace {

constexpr std::size_t kMostKept = 512;

// All texts are set in this size and drawn larger or smaller: the system takes long to find the
// fonts of each new size.
constexpr float kSetSize = 50;

// The range is in bytes and excludes end. The list owns the attribute from here on, so callers
// don't free it.
void Add(PangoAttrList* list, PangoAttribute* attribute, std::size_t start, std::size_t end) {
  attribute->start_index = static_cast<guint>(start);
  attribute->end_index = static_cast<guint>(end);
  pango_attr_list_insert_before(list, attribute);  // inner marks are noted first and win
}

void Paint(PangoAttrList* list, const Color& color, std::size_t start, std::size_t end) {
  // Pango wants 16 bits for each part: 0.5 becomes 32768.
  const auto part = [](float f) { return static_cast<guint16>(std::lround(f * 65535)); };
  Add(list, pango_attr_foreground_new(part(color.r), part(color.g), part(color.b)), start, end);
  // Alpha starts at 1 in Pango, so a wholly clear colour is raised to that.
  Add(list, pango_attr_foreground_alpha_new(std::max<guint16>(1, part(color.a))), start, end);
}

// Takes <color=...> marks out and notes what they colour. Whatever else looks like a mark is text.
std::string TakeMarks(std::string_view text, PangoAttrList* list) {
  constexpr std::string_view kOpen = "<color=", kClose = "</color>";
  std::string plain;
  // A stack of colours, each with the byte of the plain text where it begins.
  // "a<color=red>b</color>c" gives "abc" with red on bytes 1 to 2. Marks still open at the end
  // colour everything up to there.
  std::vector<std::pair<Color, std::size_t>> open;
  const auto close = [&] {
    // A mark around nothing paints nothing.
    if (open.back().second < plain.size())
      Paint(list, open.back().first, open.back().second, plain.size());
    open.pop_back();
  };
  while (!text.empty()) {
    const auto end = text.find('>');
    // An opening mark without its ">" stays in the text, and so does a closing one when no colour
    // is open.
    if (text.starts_with(kOpen) && end != text.npos) {
      std::string_view name = text.substr(kOpen.size(), end - kOpen.size());
      while (!name.empty() && (name.front() == '\'' || name.front() == '"')) name.remove_prefix(1);
      while (!name.empty() && (name.back() == '\'' || name.back() == '"')) name.remove_suffix(1);
      open.emplace_back(Color::Parse(name), plain.size());
      text.remove_prefix(end + 1);
    } else if (text.starts_with(kClose) && !open.empty()) {
      close();
      text.remove_prefix(kClose.size());
    } else {
      // Copies a single byte; characters of several bytes still arrive whole, since their bytes
      // follow one another.
      plain += text.front();
      text.remove_prefix(1);
    }
  }
  while (!open.empty()) close();
  return plain;
}

// One context serves all layouts and lives as long as the program. Hinting and rounding are off
// because they would fit glyphs to the pixels of the set size, and the spacing would look uneven
// once the text is drawn at another size.
PangoContext* Fonts() {
  static PangoContext* const context = [] {
    PangoContext* c = pango_font_map_create_context(pango_cairo_font_map_get_default());
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    pango_cairo_context_set_font_options(c, options);
    cairo_font_options_destroy(options);
    pango_context_set_round_glyph_positions(c, FALSE);
    return c;
  }();
  return context;
}

constexpr std::string_view kBreak = "\u200B";  // invisible, and a line may end there

bool IsKhmer(std::string_view text) {
  // The Khmer block, U+1780 to U+17FF, starts with the bytes E1 9E or E1 9F in UTF-8, and each
  // character takes three bytes.
  return text.size() > 2 && text[0] == '\xE1' && (text[1] == '\x9E' || text[1] == '\x9F');
}

// Where Khmer words begin inside a phrase, which is written without spaces. Pango doesn't know.
std::vector<int> KhmerWords(const std::string& text) {
  std::vector<int> words;
  // Spares texts without that lead byte the search for words.
  if (text.find('\xE1') == text.npos) return words;
  UErrorCode error = U_ZERO_ERROR;
  // Opened once and pointed at a new text on each call. If ICU can't open it, texts simply get no
  // extra breaks.
  static UBreakIterator* const lines = ubrk_open(UBRK_LINE, "km", nullptr, 0, &error);
  if (!lines) return words;
  UText* const source = utext_openUTF8(nullptr, text.data(), Size(text), &error);
  ubrk_setUText(lines, source, &error);
  // Over a UTF-8 source the places are bytes. The first is past 0, so the byte before it exists;
  // the last is the end of the text, where the rest is empty and fails IsKhmer. After a space
  // Pango can break by itself.
  for (int at = ubrk_next(lines); at != UBRK_DONE; at = ubrk_next(lines))
    if (IsKhmer(std::string_view(text).substr(at)) && text[at - 1] != ' ') words.push_back(at);
  utext_close(source);
  return words;
}

// At size 24 this is 2.44 units on each side of a letter.
float OutlineWidth(float fontSize) { return 1 + fontSize * 0.06f; }

}  // namespace

// At font size 25, 51200 Pango units are 50 at the set size and so 25 on the canvas.
float Typeset::Units(int pango) const {
  return static_cast<float>(pango) * writing_.fontSize / kSetSize / PANGO_SCALE;
}

// The raw bytes of the fields follow the text. They always take the same length, so two different
// writings can't run into one key. A new field that changes the look must be added here, or Of
// would return a layout made for another value.
std::string Writing::Key() const {
  std::string key = text;
  const auto add = [&key](const auto& value) {
    key.append(reinterpret_cast<const char*>(&value), sizeof value);
  };
  add(fontSize);
  add(width);
  add(align);
  add(color);
  add(outline);
  key += static_cast<char>(bold + 2 * rich);
  return key;
}

const Typeset& Typeset::Of(const Writing& writing) {
  static std::unordered_map<std::string, Typeset> kept;
  std::string key = writing.Key();
  if (const auto known = kept.find(key); known != kept.end()) return known->second;
  // A full cache is emptied as a whole, which ends every reference handed out before.
  if (kept.size() >= kMostKept) kept.clear();
  return kept.emplace(std::move(key), Typeset(writing)).first->second;
}

Typeset::Typeset(const Writing& writing)
    : writing_(writing), layout_(pango_layout_new(Fonts()), g_object_unref) {
  PangoLayout* const layout = layout_.get();
  PangoFontDescription* font = pango_font_description_new();
  pango_font_description_set_family_static(
      font, writing.bold ? "Quicksand,Noto Sans Khmer,Noto Sans"
                         : "Quicksand Medium,Noto Sans Khmer,Noto Sans");
  pango_font_description_set_weight(font, writing.bold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_MEDIUM);
  pango_font_description_set_absolute_size(font, kSetSize * PANGO_SCALE);
  pango_layout_set_font_description(layout, font);
  pango_font_description_free(font);

  std::string text = ValidUtf8(writing.text);
  // Extra breaks matter only where lines wrap.
  if (writing.width > 0) breaks_ = KhmerWords(text);
  // From the back, so that places still to come aren't shifted by what was inserted.
  for (auto i = breaks_.rbegin(); i != breaks_.rend(); ++i) text.insert(*i, kBreak);
  PangoAttrList* marks = pango_attr_list_new();
  // After the breaks are in, so that the colour ranges count the bytes of the very text Pango
  // gets.
  if (writing.rich) text = TakeMarks(text, marks);
  pango_layout_set_attributes(layout, marks);
  // The layout holds its own reference to the list.
  pango_attr_list_unref(marks);
  pango_layout_set_text(layout, text.data(), static_cast<int>(text.size()));
  pango_layout_set_alignment(layout, writing.align == TextAlign::LEFT     ? PANGO_ALIGN_LEFT
                                     : writing.align == TextAlign::CENTER ? PANGO_ALIGN_CENTER
                                                                          : PANGO_ALIGN_RIGHT);
  if (writing.width > 0) {
    // Breaks between words, and inside one only where it is too long for a line.
    pango_layout_set_wrap(layout, PANGO_WRAP_WORD_CHAR);
    // Back from canvas to Pango units: at size 25, Units(1) is 1/2048, so a width of 100 becomes
    // 204800.
    pango_layout_set_width(layout, static_cast<int>(writing.width / Units(1)));
  }

  PangoRectangle ink, logical;
  pango_layout_get_extents(layout, &ink, &logical);
  size_ = {Units(logical.width), Units(logical.height)};
  lines_ = pango_layout_get_line_count(layout);
  // A margin of 1 on every side for soft edges, plus the outline if it shows: 3.44 at size 24.
  const float edge = 1 + (writing.outline.a > 0 ? OutlineWidth(writing.fontSize) : 0);
  ink_ = {Units(ink.x) - edge, Units(ink.y) - edge, Units(ink.width) + 2 * edge,
          Units(ink.height) + 2 * edge};
}

Surface Typeset::Draw(float scale, const SDL_Rect& part) const {
  Surface surface = NewSurface(part.w, part.h);
  cairo_t* const cairo = cairo_create(surface.get());
  // Cairo applies the last transform first: glyphs are zoomed to the font size, moved so that the
  // ink starts at 0, scaled to pixels and then shifted to the wanted part.
  cairo_translate(cairo, -part.x, -part.y);
  cairo_scale(cairo, scale, scale);
  cairo_translate(cairo, -ink_.x, -ink_.y);
  const double zoom = writing_.fontSize / kSetSize;
  cairo_scale(cairo, zoom, zoom);
  if (const Color& o = writing_.outline; o.a > 0) {
    cairo_set_source_rgb(cairo, o.r, o.g, o.b);
    // A stroke lies half inside the letter, hence twice the width; the fill drawn afterwards
    // covers the inner half. Dividing by zoom undoes the scaling of the pen: at size 25 a pen of
    // 10 is drawn 5 wide and 2.5 show.
    cairo_set_line_width(cairo, 2 * OutlineWidth(writing_.fontSize) / zoom);
    cairo_set_line_join(cairo, CAIRO_LINE_JOIN_ROUND);
    pango_cairo_layout_path(cairo, layout_.get());
    cairo_stroke(cairo);
  }
  cairo_move_to(cairo, 0, 0);
  cairo_set_source_rgb(cairo, writing_.color.r, writing_.color.g, writing_.color.b);
  pango_cairo_show_layout(cairo, layout_.get());
  cairo_destroy(cairo);
  return surface;
}

Rect Typeset::Caret(int byte) const {
  // Counts the breaks at or before the byte, each three bytes long. With breaks at 6 and 12, byte
  // 6 of the text is byte 9 of the layout.
  const auto before = std::ranges::upper_bound(breaks_, byte) - breaks_.begin();
  byte += static_cast<int>(before * std::ssize(kBreak));
  PangoRectangle place;
  pango_layout_get_cursor_pos(layout_.get(), byte, &place, nullptr);
  return {Units(place.x), Units(place.y), 0, Units(place.height)};
}

int Typeset::ByteAt(Vector2 place) const {
  const auto units = [this](float f) { return static_cast<int>(f / Units(1)); };
  int byte = 0, behind = 0;  // in characters
  pango_layout_xy_to_index(layout_.get(), units(place.x), units(place.y), &byte, &behind);
  const char* const text = pango_layout_get_text(layout_.get());
  // A hit on the far half of a character puts the caret behind it, so the index moves on by whole
  // characters.
  byte = static_cast<int>(g_utf8_offset_to_pointer(text + byte, behind) - text);
  // Undoes the shift of Caret. With breaks at 6 and 12, layout bytes 15 and 18 lie on the two
  // sides of the second break, and both give 12.
  int before = 0;
  for (const int word : breaks_)
    before += word + before < byte ? static_cast<int>(kBreak.size()) : 0;
  return byte - before;
}

}  // namespace engine
