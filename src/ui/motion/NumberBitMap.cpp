/*
 * Writes a number as a row of pictures, one Image slot for each character. SetDame and SetNumber
 * first build a key from font, prefix and text; if it equals the last one they return without
 * loading anything. Otherwise they load the font's sprites, hide the slots beyond the text and
 * fill the others with glyphs looked up by name. Size then measures the pictures that are active.
 */
#include "ui/motion/NumberBitMap.h"

#include <algorithm>

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "shell/Utils.h"

namespace {

constexpr std::string_view kUnits = "KMB";

bool IsDigit(char c) { return c >= '0' && c <= '9'; }
// Whatever is neither a digit nor a unit counts as a sign, so an unexpected character ends up here
// too.
bool IsSign(char c) { return !IsDigit(c) && kUnits.find(c) == kUnits.npos; }

// A missing glyph hides its slot, so no picture of an earlier number stays visible.
void Show(Image& slot, const Ptr<Sprite>& glyph) {
  slot.SetActive(glyph != nullptr);
  slot.SetSprite(glyph);
  slot.SetNativeSize();
}

}  // namespace

BitmapFontManager::BitmapFontManager(int idFont)
    : lstFont(
          ResourceHelper::LoadAllSpriteBundle(AssetBundleManager::BUNDLE_DAME_SKIN_SPRITE,
                                              "_QVEX/_Pack/DameSkinSprite/D" + Decimal(idFont))) {}

Ptr<Sprite> BitmapFontManager::GetSprite(char character, std::string_view numberPrefix) const {
  return lstFont->GetSprite(std::string(numberPrefix) + character);
}

Ptr<Sprite> BitmapFontManager::GetSpriteDame(bool isCrit, char character,
                                             std::string_view numberPrefix) const {
  // Digits take 0 to 9, or 10 to 19 for a critical hit; K, M and B take 24 to 26, or 21 to 23. A
  // critical '7' gives 17 and a plain 'M' gives 1 + 24 = 25, so with prefix "D3_" the sprite is
  // "D3_25".
  const int code = IsDigit(character)
                       ? character - '0' + (isCrit ? 10 : 0)
                       : static_cast<int>(kUnits.find(character)) + (isCrit ? 21 : 24);
  return lstFont->GetSprite(std::string(numberPrefix) + Decimal(code));
}

Ptr<Sprite> BitmapFontManager::GetSpriteEffect(char character,
                                               std::string_view numberPrefix) const {
  // Other signs leave the bare prefix as the name.
  return lstFont->GetSprite(std::string(numberPrefix) + (character == '/'   ? "20"
                                                         : character == '-' ? "27"
                                                                            : ""));
}

// The key is stored before anything is drawn, so a caller that gets false must go on and draw.
bool NumberBitMap::Shows(std::string text) {
  if (text == currentString) return true;
  currentString = std::move(text);
  return false;
}

void NumberBitMap::HideFrom(std::size_t length) {
  // The sign's picture is hidden too, since the new text may have none.
  for (std::size_t i = length; i < lstNumber.size(); ++i) lstNumber[i]->SetActive(false);
  if (imgEffect) imgEffect->SetActive(false);
}

void NumberBitMap::SetDame(bool isCrit, std::string_view value, int idFont) {
  const std::string prefix = "D" + Decimal(idFont) + "_";
  // The same digits look different in a critical hit, so that is part of the key.
  if (Shows(prefix + (isCrit ? "crit " : "") + std::string(value))) return;
  const BitmapFontManager font(idFont);
  HideFrom(value.size());
  for (std::size_t i = 0; i < std::min(value.size(), lstNumber.size()); ++i) {
    if (!IsSign(value[i])) {
      Show(*lstNumber[i], font.GetSpriteDame(isCrit, value[i], prefix));
      continue;
    }
    // A sign leaves a gap in the row: "1234/" fills slots 0 to 3 and hides slot 4.
    lstNumber[i]->SetActive(false);
    if (imgEffect) Show(*imgEffect, font.GetSpriteEffect(value[i], prefix));
  }
}

void NumberBitMap::SetNumber(std::string_view value, int idFont, std::string_view numberPrefix) {
  const std::string prefix = Decimal(idFont) + "_" + std::string(numberPrefix);
  if (Shows(prefix + std::string(value))) return;
  const BitmapFontManager font(idFont);
  HideFrom(value.size());
  for (std::size_t i = 0; i < std::min(value.size(), lstNumber.size()); ++i)
    Show(*lstNumber[i], font.GetSprite(value[i], prefix));
}

Vector2 NumberBitMap::Size() const {
  Vector2 size;
  const auto add = [&](const Ref<Image>& image) {
    if (!image || !image->gameObject().IsSelfActive()) return;
    // Widths add up and the greatest height counts: 20x30 and 25x40 give 45x40, doubled at a local
    // scale of 2.
    size = {size.x + image->gameObject().Size().x, std::max(size.y, image->gameObject().Size().y)};
  };
  for (const auto& image : lstNumber) add(image);
  add(imgEffect);
  return size * gameObject().LocalScale();
}

void LoadSpriteAtlas::OnCreate() {
  Image* image = GetComponent<Image>();
  if (!image) return;
  // If the atlas gives no picture, the image keeps the one it has.
  if (const auto picture = Utils::LoadSpriteFromAtlas(atlasName, fileName))
    image->SetSprite(picture);
}

DESCRIBE_CLASS(NumberBitMap)
DESCRIBE_CLASS(LoadSpriteAtlas)
