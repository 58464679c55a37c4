#pragma once
#include "model/EnumType.h"

// Anything that an item cell can show: what the player holds, is given or may buy. -1 stands for
// none; a model whose id and key are both -1 is an empty cell.
struct ItemsModel : Record {
  BonusType m_BonusType = BonusType::BONUS_GEM;
  std::int32_t m_Id = -1;       // of the one thing: an equipment, avatar, pet, weapon
  std::int32_t m_ItemKey = -1;  // of the kind, in its table
  std::string m_NameItem;
  std::string m_ItemDesc;
  std::string m_ItemDescShort;
  std::int32_t m_ExtraTag = -1;
  bool m_ShowCheck = false;
  std::int64_t m_Number = -1;

  std::string ToString() const;
  // A copy of the same class; its lists and records are shared with this one.
  virtual Ptr<ItemsModel> Clone() const { return Make<ItemsModel>(*this); }

  DESCRIBED
};

// Gives an item class its own Clone.
template <class Self, class Base = ItemsModel>
struct ItemOf : Base {
  Ptr<ItemsModel> Clone() const override { return Make<Self>(static_cast<const Self&>(*this)); }
};

// A copy that keeps the caller's class; none for none.
template <class T>
Ptr<T> CloneOf(const Ptr<T>& item) {
  return item ? item->Clone().template As<T>() : nullptr;
}
