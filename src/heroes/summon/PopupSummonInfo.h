/*
 * Declares the popup of summon chances and its two nested parts: the list holds a cell for each
 * level, and each cell holds a row for each rank. The kind of summon is handed down through all
 * three, since it decides titles, pictures and chances.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

struct CellSummonData;

// How likely one rank is.
class CellSummonInfoItemRank : public Component {
 public:
  void SetData(int typeSummon, const CellSummonData& chance);

  DESCRIBED_CLASS(CellSummonInfoItemRank, Component, m_IconItem, m_TextValue, m_TextQuality)

 private:
  Ref<Image> m_IconItem;
  Ref<Text> m_TextValue, m_TextQuality;
};

// The chances of one summon level.
class ItemCellInfoSummon : public Component {
 public:
  // Marks the cell when both levels are equal. A level of 0 or less just empties it.
  void SetData(int typeSummon, int level, int currentLevel);

  DESCRIBED_CLASS(ItemCellInfoSummon, Component, textTitle, m_GoCurrent, m_TfCell, goCellInfor)

 private:
  Ref<Text> textTitle;
  Ref<GameObject> m_GoCurrent, m_TfCell;
  // The template that is copied for each rank.
  Ref<CellSummonInfoItemRank> goCellInfor;
};

// The chances of each summon level.
class PopupSummonInfo : public BasePopup {
 public:
  static constexpr int STONE = 1, PIECE = 2;  // what is summoned

  // The level is the one to mark and scroll to; the list shows the others as well.
  static Ref<PopupSummonInfo> ShowUp(int typeSummon, int level);

  DESCRIBED_CLASS(PopupSummonInfo, BasePopup, m_VerPool)

 private:
  void SetData(int typeSummon, int level);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
};
