#pragma once
#include "shell/BridgeEvent.h"

class GridFill;

// The first map of the campaign; leads beginners to its boss and its pad.
class Map1Campaign : public BridgeEvent {
 public:
  static inline Ref<Map1Campaign> Instance;

  void OnCreate() override;
  void OnStart() override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  DESCRIBED_CLASS(Map1Campaign, BridgeEvent, m_HexaGridFill, m_PosBoss, m_PosTeleport)

 private:
  static void LeadTo(const GameObject& place);

  Ref<GridFill> m_HexaGridFill;
  Ref<GameObject> m_PosBoss, m_PosTeleport;
};
