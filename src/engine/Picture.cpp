/*
 * Turns the bytes of PNG and SVG files into sprites, draws these at the pixel size asked for, and
 * changes finished surfaces in place. A PNG is unpacked when it is decoded, while an SVG keeps
 * only its text and size and is read by librsvg for each rendering. The free Render holds the
 * picture's lock, then either draws the whole picture or cuts up to nine parts from a kept
 * rendering. Rendering changes the picture's own fields, so that lock is needed around it. What
 * can't be decoded gives null and a log line; a drawing that fails later gives a clear surface.
 */
#include "engine/Picture.h"

#include <librsvg/rsvg.h>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <cstring>
#include <pugixml.hpp>
#include <span>
#include <sstream>

#include "engine/Crew.h"
#include "engine/Log.h"
#include "engine/Numbers.h"

namespace engine {
namespace {

// Holds a cairo context for one scope. A copy would destroy the same context twice, so copying is
// barred. As a temporary it lives until the end of the full expression, which is long enough for a
// call that takes its `cairo`.
struct Brush {
  explicit Brush(cairo_surface_t* surface) : cairo(cairo_create(surface)) {}
  ~Brush() { cairo_destroy(cairo); }
  Brush(const Brush&) = delete;
  Brush& operator=(const Brush&) = delete;
  cairo_t* const cairo;
};

// The bytes that cairo hasn't taken yet. It is only a view, so the bytes must outlive the reading.
struct Cursor {
  std::string_view rest;
  static cairo_status_t Read(void* closure, unsigned char* target, unsigned length) {
    auto& rest = static_cast<Cursor*>(closure)->rest;
    // Cairo wants exactly `length` bytes, so a file that was cut short ends in an error and not in
    // a partial copy.
    if (rest.size() < length) return CAIRO_STATUS_READ_ERROR;
    std::memcpy(target, rest.data(), length);
    rest.remove_prefix(length);
    return CAIRO_STATUS_SUCCESS;
  }
};

// The null result lets a decoder log and fail in one return statement. Callers with another return
// type use it for the log line alone.
std::shared_ptr<void> Broken(std::string_view path, std::string_view why) {
  Log::Error("cannot read picture " + std::string(path) + ": " + std::string(why));
  return nullptr;
}

std::shared_ptr<void> TooLarge(std::string_view path) {
  return Broken(path, "it is larger than " + std::to_string(kLargestPicture) + " pixels");
}

std::shared_ptr<Sprite> NewSprite(std::string_view path, std::shared_ptr<Picture> picture) {
  auto sprite = std::make_shared<Sprite>();
  sprite->path = path;
  // "a/b.png" gives "b.png". Without a slash, rfind gives npos, and npos + 1 wraps to 0, which
  // takes the whole path.
  sprite->name = path.substr(path.rfind('/') + 1);
  // This must come before the move, which leaves `picture` empty.
  sprite->size = picture->size;
  sprite->picture = std::move(picture);
  return sprite;
}

// Four bytes, the highest first: 0, 0, 1, 0 give 256. The cast keeps a byte of 128 or more from
// being extended with its sign and spoiling the higher bits.
std::uint32_t NumberAt(const Bytes& png, std::size_t place) {
  std::uint32_t number = 0;
  for (const char byte : png.substr(place, 4))
    number = number << 8 | static_cast<unsigned char>(byte);
  return number;
}

std::shared_ptr<void> DecodePixels(std::string_view path, const Bytes& bytes) {
  // The size stands first. A small file may unpack to a huge picture.
  constexpr std::size_t kHead = 12, kWidth = 16, kHeight = 20, kEnd = 24;
  // The length is tested first, so that the tag and both numbers lie within the bytes.
  if (bytes.size() < kEnd || bytes.compare(kHead, 4, "IHDR") != 0) return Broken(path, "no PNG");
  // The numbers are unsigned, so one with its top bit set counts as huge, not as negative.
  if (std::max(NumberAt(bytes, kWidth), NumberAt(bytes, kHeight)) > kLargestPicture)
    return TooLarge(path);
  Cursor cursor{bytes};
  Surface read(cairo_image_surface_create_from_png_stream(Cursor::Read, &cursor));
  // Cairo returns a surface in an error state rather than null, so its status must be asked.
  if (const auto status = cairo_surface_status(read.get()); status != CAIRO_STATUS_SUCCESS)
    return Broken(path, cairo_status_to_string(status));
  auto picture = std::make_shared<Picture>();
  const int width = cairo_image_surface_get_width(read.get());
  const int height = cairo_image_surface_get_height(read.get());
  picture->size = {static_cast<float>(width), static_cast<float>(height)};
  picture->pixels = std::move(read);
  return NewSprite(path, std::move(picture));
}

// Pictures within a drawing could be of any size; texts at a huge scale, and filters, take for
// ever.
void HideAllButShapes(RsvgHandle* drawing) {
  // The `!important` makes these rules win over the drawing's own styles.
  constexpr std::string_view kStyle =
      "image, text { display: none !important } * { filter: none !important }";
  rsvg_handle_set_stylesheet(drawing, reinterpret_cast<const guint8*>(kStyle.data()), kStyle.size(),
                             nullptr);
}

// None for a broken one, after a log line.
std::shared_ptr<RsvgHandle> Read(std::string_view path, const Bytes& bytes) {
  GError* error = nullptr;
  std::shared_ptr<RsvgHandle> drawing(
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(bytes.data()), bytes.size(),
                                &error),
      [](RsvgHandle* handle) {
        // A shared_ptr calls its deleter for a null handle too, which is what a failed reading
        // leaves.
        if (handle) g_object_unref(handle);
      });
  if (error) {
    Broken(path, error->message);
    g_error_free(error);
    return nullptr;
  }
  const auto names = [&bytes](std::string_view tag) { return Contains(bytes, tag); };
  // This searches the raw text, so a word in an XML comment counts as well. The stylesheet then
  // merely finds nothing to hide.
  if (names("image") || names("text") || names("filter")) HideAllButShapes(drawing.get());
  return drawing;
}

// The size that the first tag tells in pixels, as nearly all do.
Vector2 PlainSize(const pugi::xml_node& root) {
  // "24" gives 24, but "24px" or "100%" gives 0, which makes DecodeDrawing ask librsvg for the
  // size.
  const auto length = [&root](const char* name) {
    const std::string_view text = root.attribute(name).value();
    const bool isPlain = text.find_first_not_of("0123456789.") == text.npos;
    return isPlain ? static_cast<float>(ToDouble(text)) : 0;
  };
  return {length("width"), length("height")};
}

// The drawing itself is read when it is first seen.
std::shared_ptr<void> DecodeDrawing(std::string_view path, const Bytes& bytes) {
  auto picture = std::make_shared<Picture>();
  picture->path = path;
  picture->source = bytes;
  // A large matrix ends the library while it reads. Tags that it doesn't know are left out.
  constexpr std::string_view kMatrix = "feConvolveMatrix";
  // The search runs over `bytes` and the change goes into the copy. Overwriting one letter keeps
  // all positions the same, and opening and closing tags change alike, so they still match.
  for (auto at = bytes.find(kMatrix); at != Bytes::npos; at = bytes.find(kMatrix, at + 1))
    picture->source[at] = '_';
  pugi::xml_document document;
  const auto parsed =
      document.load_buffer(bytes.data(), bytes.size(), pugi::parse_default, pugi::encoding_utf8);
  if (!parsed) return Broken(path, parsed.description());
  const auto root = document.document_element();
  picture->size = PlainSize(root);
  if (picture->size.x <= 0 || picture->size.y <= 0) {
    const auto drawing = Read(path, picture->source);
    if (!drawing) return nullptr;
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &width, &height) || width <= 0 ||
        height <= 0)
      return Broken(path, "it has no size");
    picture->size = {static_cast<float>(width), static_cast<float>(height)};
  }
  if (std::max(picture->size.x, picture->size.y) > kLargestPicture) return TooLarge(path);
  auto sprite = NewSprite(path, std::move(picture));
  // Four numbers in the order left, top, right, bottom. Those missing at the end leave the
  // sprite's fields as they were. The classic locale makes the decimal sign a dot whatever the
  // program's locale is.
  std::istringstream border(root.attribute("data-border").value());
  border.imbue(std::locale::classic());
  border >> sprite->left >> sprite->top >> sprite->right >> sprite->bottom;
  return sprite;
}

// Of a list in any form, as in "M1 2-3.5e2z"; without their signs.
std::vector<double> NumbersOf(std::string_view text) {
  // The example above gives 1, 2 and 350: where no number starts, the loop moves on by one
  // character, otherwise to the number's end.
  std::vector<double> numbers;
  for (const char *at = text.data(), *const end = at + text.size(); at != end;) {
    double number = 0;
    const auto [rest, error] = std::from_chars(at, end, number);
    // from_chars leaves `number` unchanged here, so it would count as 0. A number too tiny to hold
    // becomes huge as well, which errs on the side of refusing.
    if (error == std::errc::result_out_of_range) number = HUGE_VAL;
    if (rest != at) numbers.push_back(std::abs(number));
    at = rest == at ? at + 1 : rest;
  }
  return numbers;
}

double Largest(const std::vector<double>& numbers, std::size_t count = SIZE_MAX) {
  double largest = 0;
  for (std::size_t i = 0; i < std::min(count, numbers.size()); ++i)
    largest = std::max(largest, numbers[i]);
  return largest;
}

// Finds how many times as large as the picture a shape of a drawing may be, about.
class Reach : public pugi::xml_tree_walker {
 public:
  explicit Reach(double size) : size_(size) {}
  // With a picture of 100 pixels, a circle of radius 50 under scales of 10 and 3 reaches 50 * 30 =
  // 1500, so 15 times.
  double Times() const { return farthest_ * ofCopies_ / size_; }

 private:
  // Tags come parents first, so the growth of the tag around is already known. Returning true
  // continues the walk.
  bool for_each(pugi::xml_node& node) override {
    constexpr std::string_view kPlaces[] = {"d",  "points", "x",      "y",           "x1", "y1",
                                            "x2", "y2",     "cx",     "cy",          "r",  "rx",
                                            "ry", "width",  "height", "stroke-width"};
    double own = 1;
    // Splitting at ")" gives one step at a time, and the factors of successive steps multiply.
    // Shifts aren't counted: of a matrix only the first four numbers are taken, as the last two
    // move the shape.
    for (const std::string& step : Split(node.attribute("transform").value(), ')')) {
      if (Contains(step, "scale")) own *= Largest(NumbersOf(step));
      if (Contains(step, "matrix")) own *= Largest(NumbersOf(step), 4);
    }
    // A copied shape may itself hold copies, so the factors multiply over the whole document. One
    // below 1 doesn't lessen the result.
    if (node.name() == std::string_view("use")) ofCopies_ *= std::max(own, 1.0);
    // Cuts off what deeper or earlier neighbouring tags left, so that the last entry is this tag's
    // and the one before it its parent's.
    growths_.resize(static_cast<std::size_t>(depth()) + 1);
    double& growth = growths_.back() = own * (depth() > 0 ? growths_.end()[-2] : 1);
    for (const auto& attribute : node.attributes())
      if (std::count(std::begin(kPlaces), std::end(kPlaces), attribute.name()) > 0)
        farthest_ = std::max(farthest_, growth * Largest(NumbersOf(attribute.value())));
    const auto view = NumbersOf(node.attribute("viewBox").value());
    // Only after the tag's own attributes, since the viewBox sets the units of what lies inside.
    // With a size of 100 and a view of 10 by 20, inner lengths count 100 / 10 = 10 times.
    if (view.size() == 4) growth *= size_ / std::min(view[2], view[3]);
    return true;
  }

  const double size_;
  std::vector<double> growths_;  // of the tags around the present one, and its own
  double farthest_ = 0, ofCopies_ = 1;
};

// Logs the refusal itself; the caller only has to drop the source.
bool TakesForEver(const Picture& picture) {
  constexpr double kMost = 1000;
  pugi::xml_document document;
  document.load_buffer(picture.source.data(), picture.source.size(), pugi::parse_default,
                       pugi::encoding_utf8);
  Reach reach(std::max(picture.size.x, picture.size.y));
  document.traverse(reach);
  if (reach.Times() <= kMost) return false;
  Broken(picture.path, "its shapes are too large");
  return true;
}

const Decoder pixels(&Sprite::StaticType, {".png"}, DecodePixels);
const Decoder drawings(&Sprite::StaticType, {".svg"}, DecodeDrawing);

// One axis of a stretched picture: where its borders lie before and after. They end at whole
// pixels, or a line would show between the parts.
struct Cuts {
  // Four places bound three parts. Size 30 with borders of 10 and a target of 100 gives 0, 10, 20,
  // 30 and 0, 10, 90, 100. For a target of 10 the borders shrink by half, to 0, 5, 5, 10, and the
  // middle vanishes.
  double from[4], to[4];
  Cuts(double size, double low, double high, double target) {
    // The tiny minimum avoids a division by zero when there are no borders.
    const double shrink = std::min(1.0, target / std::max(low + high, 1e-6));
    const double places[4] = {0, low, size - high, size};
    const double targets[4] = {0, std::round(low * shrink), std::round(target - high * shrink),
                               target};
    std::copy_n(places, 4, from);
    std::copy_n(targets, 4, to);
  }
};

// Draws the part `from` of a picture (measured from its upper left, in the picture's own pixels)
// over the part `to`.
void DrawPart(cairo_t* cairo, cairo_surface_t* picture, double fromX, double fromY, double width,
              double height, double toX, double toY, double toWidth, double toHeight) {
  // Parts without extent are normal, as from Cuts, and a scale of 0 would put the cairo context
  // into an error state.
  if (width <= 0 || height <= 0 || toWidth <= 0 || toHeight <= 0) return;
  cairo_save(cairo);
  // The clip is set before the scaling, so it is in target pixels. Save and restore keep it from
  // narrowing the next part.
  cairo_rectangle(cairo, toX, toY, toWidth, toHeight);
  cairo_clip(cairo);
  cairo_translate(cairo, toX, toY);
  cairo_scale(cairo, toWidth / width, toHeight / height);
  cairo_set_source_surface(cairo, picture, -fromX, -fromY);
  // At the picture's edge the filter would otherwise blend in transparent pixels and fade the rim.
  cairo_pattern_set_extend(cairo_get_source(cairo), CAIRO_EXTEND_PAD);
  cairo_pattern_set_filter(cairo_get_source(cairo), CAIRO_FILTER_GOOD);
  cairo_paint(cairo);
  cairo_restore(cairo);
}

}  // namespace

#ifdef __GLIBC__
// Large blocks go back to the system as soon as they are freed. Left to itself, the library stops
// that once one was freed, and keeps the room of former pictures.
const int isGivenBack = mallopt(M_MMAP_THRESHOLD, 256 * 1024);
#endif

// Rounds first: 0.4 becomes 0 and then 1, and 5000 becomes 4096.
int Pixels(float length) {
  return std::clamp(static_cast<int>(std::lround(length)), 1, kLargestPicture);
}

Surface NewSurface(int width, int height) {
  // In this format the colours are stored multiplied by alpha, which the pixel functions below
  // rely on.
  return Surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height));
}

// A drawing of 50,000 bytes at 1000 by 2000 pixels gives 5 + 20 = 25. A picture of pixels has no
// source, so only the area counts.
double Picture::Milliseconds(int width, int height) const {
  return static_cast<double>(source.size()) / 10'000 + width * height / 1e5;
}

// The caller must hold `lock`, since this may change `isChecked_` and `source`.
Surface Picture::Render(int width, int height) {
  Surface result = NewSurface(width, height);
  if (pixels) {
    DrawPart(Brush(result.get()).cairo, pixels.get(), 0, 0, size.x, size.y, 0, 0, width, height);
    return result;
  }
  // The check runs at the first rendering only. Clearing the source makes the refusal last: later
  // calls return a clear surface at once, without another log line.
  if (!std::exchange(isChecked_, true) && TakesForEver(*this)) source.clear();
  // Read, a drawing takes ten times as much memory: that isn't kept.
  const auto drawing = source.empty() ? nullptr : Read(path, source);
  if (!drawing) {  // it is broken
    source.clear();
    return result;
  }
  // What takes long is shared out in strips. Each needs a reading of its own, as the library draws
  // nothing twice at once.
  const int most = Crew::IsAlone() ? 1 : 8;
  // An estimate of 25 gives 3 strips, if the crew allows more than one.
  const int strips = std::clamp(static_cast<int>(Milliseconds(width, height) / 8), 1, most);
  Crew::Share(strips, [&](int strip) {
    const auto own = strip == 0 ? drawing : Read(path, source);
    // Multiplying before dividing leaves no gap or overlap: a height of 100 in 3 strips gives 0 to
    // 33, 33 to 66 and 66 to 100.
    const int top = height * strip / strips, end = height * (strip + 1) / strips;
    const int stride = cairo_image_surface_get_stride(result.get());
    // This surface borrows the rows of `result` and owns no pixels. As the strips' rows don't
    // overlap, they can be written at the same time.
    const Surface rows(cairo_image_surface_create_for_data(
        cairo_image_surface_get_data(result.get()) + top * stride, CAIRO_FORMAT_ARGB32, width,
        end - top, stride));
    const Brush brush(rows.get());
    // The shift comes before the scale, so it is in pixels: each strip draws the whole picture,
    // moved up until its own rows are in view.
    cairo_translate(brush.cairo, 0, -top);
    cairo_scale(brush.cairo, width / size.x, height / size.y);
    const RsvgRectangle all{0, 0, size.x, size.y};
    rsvg_handle_render_document(own.get(), brush.cairo, &all, nullptr);
  });
  // The pixels were written through other surfaces, so cairo must be told that `result` has
  // changed.
  cairo_surface_mark_dirty(result.get());
  return result;
}

// The picture owns the result, and a call with another size destroys it. Use it only while holding
// `lock`.
cairo_surface_t* Picture::Kept(int width, int height) {
  if (!kept_ || cairo_image_surface_get_width(kept_.get()) != width ||
      cairo_image_surface_get_height(kept_.get()) != height)
    kept_ = Render(width, height);
  return kept_.get();
}

Surface Render(const Sprite& sprite, int width, int height, Vector2 scale) {
  Picture& picture = *sprite.picture;
  const std::lock_guard guard(picture.lock);
  const bool isPiece = sprite.piece.width > 0;
  const Rect piece = isPiece ? sprite.piece : Rect{0, 0, picture.size.x, picture.size.y};
  const bool bordered = sprite.HasBorder();
  if (!bordered && !isPiece) return picture.Render(width, height);
  // Without borders the given scale is replaced by the one that makes the piece fill the target. A
  // piece 16 wide drawn 32 wide gives 2, so a picture 64 wide is rendered 128 wide.
  if (!bordered) scale = {width / piece.width, height / piece.height};

  // The whole picture at that scale; then its parts.
  const int wholeWidth = Pixels(picture.size.x * scale.x);
  const int wholeHeight = Pixels(picture.size.y * scale.y);
  cairo_surface_t* whole = picture.Kept(wholeWidth, wholeHeight);
  // Pixels() rounds and clamps, so the true factor is worked out again: 33 at a scale of 1.5
  // becomes 50, and the factor 50 / 33. With the asked one the cuts would drift.
  const double sx = wholeWidth / picture.size.x, sy = wholeHeight / picture.size.y;
  // Pieces are measured from the bottom, cairo from the top. In a picture 64 high, a piece at 0
  // with a height of 16 starts at 48, before scaling.
  const double left = piece.x * sx, top = (picture.size.y - piece.y - piece.height) * sy;
  const Cuts x(piece.width * sx, sprite.left * sx, sprite.right * sx, width);
  const Cuts y(piece.height * sy, sprite.top * sy, sprite.bottom * sy, height);
  Surface result = NewSurface(width, height);
  const Brush brush(result.get());
  // Without borders the outer parts are empty and only the middle one is drawn.
  for (int i = 0; i < 3; ++i)
    for (int j = 0; j < 3; ++j)
      DrawPart(brush.cairo, whole, left + x.from[i], top + y.from[j], x.from[i + 1] - x.from[i],
               y.from[j + 1] - y.from[j], x.to[i], y.to[j], x.to[i + 1] - x.to[i],
               y.to[j + 1] - y.to[j]);
  return result;
}

namespace {

// Hands over each row as 32-bit pixels with alpha in the top byte. Rows are a stride apart, which
// may exceed the width, so the padding stays out of the span. The flush and the mark frame direct
// access to cairo's memory.
template <class F>
void ForRows(cairo_surface_t* surface, F&& change) {
  cairo_surface_flush(surface);
  const auto width = static_cast<std::size_t>(cairo_image_surface_get_width(surface));
  const int height = cairo_image_surface_get_height(surface);
  unsigned char* row = cairo_image_surface_get_data(surface);
  for (int y = 0; y < height; ++y, row += cairo_image_surface_get_stride(surface))
    change(std::span(reinterpret_cast<std::uint32_t*>(row), width));
  cairo_surface_mark_dirty(surface);
}

}  // namespace

void MakeGrey(cairo_surface_t* surface) {
  ForRows(surface, [](std::span<std::uint32_t> row) {
    for (std::uint32_t& p : row) {
      // The weights add up to 256, so white stays 255. As a weighted mean of the three colours,
      // the grey can't exceed alpha if they didn't.
      const auto light = ((p >> 16 & 0xFF) * 77 + (p >> 8 & 0xFF) * 150 + (p & 0xFF) * 29) >> 8;
      p = (p & 0xFF000000) | light << 16 | light << 8 | light;
    }
  });
}

void Mirror(cairo_surface_t* surface) {
  ForRows(surface, [](std::span<std::uint32_t> row) { std::reverse(row.begin(), row.end()); });
}

// The alpha bits survive the "and" only if each pixel has them all. A surface without pixels
// counts as opaque.
bool IsOpaque(cairo_surface_t* surface) {
  std::uint32_t all = 0xFF000000;
  ForRows(surface, [&all](std::span<std::uint32_t> row) {
    for (const std::uint32_t p : row) all &= p;
  });
  return all == 0xFF000000;
}

// Cairo still takes the pixels for multiplied ones, so this belongs after the last drawing.
void MakePlain(cairo_surface_t* surface) {
  // Holds 255 / alpha times 65536, rounded, to spare a division per colour. Alpha 128 gives
  // 130560, and a colour of 64 then becomes 128.
  static const auto kInverse = [] {
    std::array<std::uint32_t, 256> inverse{};
    for (std::uint32_t a = 1; a < 256; ++a) inverse[a] = (255 * 65536 + a / 2) / a;
    return inverse;
  }();
  ForRows(surface, [](std::span<std::uint32_t> row) {
    for (std::uint32_t& p : row) {
      const std::uint32_t alpha = p >> 24;
      // Alpha 0 has no inverse, and at 255 nothing would change.
      if (alpha == 0 || alpha == 255) continue;
      const auto part = [&](int shift) {
        // A colour above its alpha would give more than 255 and spill into the neighbouring bits.
        // Even 255 at alpha 1 fits into 32 bits before the shift.
        return std::min(255u, ((p >> shift & 0xFF) * kInverse[alpha] + 32768) >> 16) << shift;
      };
      p = alpha << 24 | part(16) | part(8) | part(0);
    }
  });
}

void Tint(cairo_surface_t* surface, const Color& color) {
  const auto part = [](float f) {
    // The factor is 256, not 255, so that 1.0 leaves a colour unchanged after the shift by 8; 0.5
    // turns 200 into 100. The clamp keeps results from growing beyond their byte. The tint's own
    // alpha isn't used.
    return static_cast<std::uint32_t>(std::lround(std::clamp(f, 0.0f, 1.0f) * 256));
  };
  const std::uint32_t r = part(color.r), g = part(color.g), b = part(color.b);
  ForRows(surface, [=](std::span<std::uint32_t> row) {
    for (std::uint32_t& p : row)
      p = (p & 0xFF000000) | ((p >> 16 & 0xFF) * r >> 8) << 16 | ((p >> 8 & 0xFF) * g >> 8) << 8 |
          (p & 0xFF) * b >> 8;
  });
}

}  // namespace engine
