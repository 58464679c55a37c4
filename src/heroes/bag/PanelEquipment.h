#pragma once
#include "heroes/bag/BagPanel.h"

class PointFly;
struct ItemEquipmentModel;

// The equipment that no hero wears.
class PanelEquipment : public BagPanel {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  std::function<void()> m_CbItemSlot;           // the hero in use wears something else
  std::function<void()> m_CbActionLockDestroy;  // a piece was locked or unlocked

  DESCRIBED_CLASS(PanelEquipment, BagPanel, m_PrefabPointUp, m_GoPointFlyStart)

 protected:
  Items Held() const override;

 private:
  void ShowInfo(const Ptr<ItemEquipmentModel>& item);
  void ShowGain(const ItemEquipmentModel& item);

  Ref<PointFly> m_PrefabPointUp;
  Ref<GameObject> m_GoPointFlyStart;
};
