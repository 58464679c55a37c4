/*
 * Declares a forging popup that lists pieces by equipment tab and, for a chosen piece, shows the
 * next one and what it takes. A refill goes through the tab number kept in m_CurrBtnId, so the
 * list shown depends on that field.
 */
#pragma once
#include "heroes/smithy/EquipmentWork.h"
#include "ui/lists/TabManager.h"

struct SmithyCreateData;

// Turns a piece of the highest level into one of the next rank.
class PopupCreateEquipment : public EquipmentForging, public ITabListener {
 public:
  enum Tab : std::int32_t {
    TAB_HAT = 1,
    TAB_GLOVES = 2,
    TAB_SHIRT = 3,
    TAB_SHOES = 4,
    TAB_NECKLACE = 5,
    TAB_RING = 6
  };

  static Ref<PopupCreateEquipment> ShowUp();
  void OnTabActive(int tabId, int buttonTabId) override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonCreateClick();

  DESCRIBED_CLASS(PopupCreateEquipment, EquipmentForging, m_TabManager, lstTabNotify,
                  lstItemMaterial, ButtonCreateClick)

 protected:
  // Reopens the tab in m_CurrBtnId instead of a fixed one, so a refresh keeps to the tab recorded
  // there.
  void Fill() override { OpenTab(m_CurrBtnId); }
  void Choose(const Piece& piece) override;
  bool IsMarked(const ItemEquipmentModel& piece) const override;

 private:
  void Open();
  void OpenTab(int tab);
  void Clear();
  void ShowDots();
  void ShowPiece(const Piece& piece, const Piece& next, const SmithyCreateData& terms);
  void ShowMaterials(const SmithyCreateData& terms);
  void OnCreated(const List<CommonVector>& rows);

  Ref<TabManager> m_TabManager;
  List<Ref<GameObject>> lstTabNotify;       // by tab
  List<Ref<SlotMaterial>> lstItemMaterial;  // the piece, then what it takes
  // -1 equals none of the Tab values, which run from 1 to 6.
  int m_CurrBtnId = -1;
};
