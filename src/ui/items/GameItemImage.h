#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

struct ItemsModel;

// An item as one icon and an amount: prices, goods, toasts.
class GameItemImage : public Component {
 public:
  void SetItemBase(const Ptr<Record>& model);
  // An amount of 0 is free; `isAddSubString` puts a plus before others.
  void SetItem(const Ptr<Record>& model, bool isAddSubString);
  void SetItemNeedInvenNumber(const Ptr<Record>& model);  // how many are held of those needed
  // "3/10", red while there are too few; -1 held: only the need.
  void SetTextNumber(std::int64_t numberNeed, std::int64_t numberInven);
  void SetTextValue(std::int64_t value);
  void SetMaterialForIcon(std::string_view path);  // "": as it is

  DESCRIBED_CLASS(GameItemImage, Component, m_IconItem, m_TextValue)

 protected:
  Ref<Image> m_IconItem;
  Ref<Text> m_TextValue;

 private:
  Ptr<ItemsModel> ShowIcon(const Ptr<Record>& model, bool shardsHaveHeads);
};

// A cell of the reward that floats over the world.
class TfCellBonusItem : public Component {
 public:
  void SetData(const Ptr<Record>& item) { m_GameItemImage->SetItemBase(item); }
  Ref<GameItemImage> m_GameItemImage;

  DESCRIBED_CLASS(TfCellBonusItem, Component, m_GameItemImage)
};
