/*
 * Spreads the callers over the panel's fixed slots; slots past the list's end are emptied, callers
 * past the slots dropped.
 */
#include "social/clan/PanelCallClanBoss.h"

void SlotCallBossClan::SetData(const SlotData& data) {
  m_GoOccupied->SetActive(data.m_UserIDInSlot > 0);
}

void PanelCallClanBoss::GenSlotData(const List<SlotData>& slots) {
  for (int i = 0; i < Size(m_LstSlot); ++i)
    m_LstSlot[i]->SetData(i < Size(slots) ? slots[i] : SlotData());
}

DESCRIBE_CLASS(SlotCallBossClan)
DESCRIBE_CLASS(PanelCallClanBoss)
