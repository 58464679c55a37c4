#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// The glyphs of one damage skin.
class BitmapFontManager {
 public:
  explicit BitmapFontManager(int idFont);

  // None when the skin lacks the glyph.
  Ptr<Sprite> GetSprite(char character, std::string_view numberPrefix) const;
  Ptr<Sprite> GetSpriteDame(bool isCrit, char character, std::string_view numberPrefix) const;
  Ptr<Sprite> GetSpriteEffect(char character, std::string_view numberPrefix) const;

 private:
  Ptr<SpriteAtlas> lstFont;
};

// A number written with pictures, one for each character.
class NumberBitMap : public Component {
 public:
  // "1234/" is a critical hit, "-" a miss: signs have a picture of their own beside the digits.
  void SetDame(bool isCrit, std::string_view value, int idFont);
  void SetNumber(std::string_view value, int idFont, std::string_view numberPrefix);

  Vector2 Size() const;  // of what is written

  DESCRIBED_CLASS(NumberBitMap, Component, lstNumber, imgEffect)

 private:
  bool Shows(std::string text);  // and notes it
  void HideFrom(std::size_t length);

  List<Ref<Image>> lstNumber;
  Ref<Image> imgEffect;       // may be missing
  std::string currentString;  // with all that decides its look
};

// Gives its image a picture of an atlas.
class LoadSpriteAtlas : public Component {
 public:
  void OnCreate() override;

  DESCRIBED_CLASS(LoadSpriteAtlas, Component, atlasName, fileName)

 private:
  std::string atlasName = "ImgCommon", fileName;
};
