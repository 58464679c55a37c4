#pragma once
#include "engine/Use.h"

// A place from which a member calls the clan's boss; both -1 when it is empty.
struct SlotData {
  std::int32_t m_UserIDInSlot = -1, m_SlotID = -1;
};

class SlotCallBossClan : public Component {
 public:
  void SetData(const SlotData& data);
  DESCRIBED_CLASS(SlotCallBossClan, Component, m_GoOccupied)

 private:
  Ref<GameObject> m_GoOccupied;
};

class PanelCallClanBoss : public Component {
 public:
  void GenSlotData(const List<SlotData>& slots);
  DESCRIBED_CLASS(PanelCallClanBoss, Component, m_LstSlot)

 private:
  List<Ref<SlotCallBossClan>> m_LstSlot;
};
