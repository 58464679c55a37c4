#pragma once
#include "ui/tutorial/GuidedPopup.h"

class MapHuntInfo;
class PanelForcusPet;
class PetHuntMoveController;

// The player aims at pets that run about, and throws balls at them.
class PopupPetHunt : public GuidedPopup {
 public:
  static Ref<PopupPetHunt> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickHunt(int numHunt);
  void OnButtonPressed();  // swaps the balls

  DESCRIBED_CLASS(PopupPetHunt, GuidedPopup, mapInfo, scrollRect, iconScope, goBoxAction,
                  iconBallX1, iconBallX10, buttonHuntX1, buttonChangeBall, m_ObjectBall1,
                  m_ObjectBall2, m_Duration, m_Radius, panelForcus, OnClickHunt, OnButtonPressed)

 protected:
  Ref<Button> TargetOf(int step) override;
  bool Lacks(int step) const override;
  void OnTargetClicked(int step) override;

 private:
  Ref<PetHuntMoveController> GetClosestPetInScope() const;  // or none
  bool HasBalls(int count) const;                           // of the kind chosen
  void OnAnswer(const List<std::int64_t>& reward);
  void SetHunting(bool value);
  void ShowBalls();

  Ref<MapHuntInfo> mapInfo;
  Ref<ScrollView> scrollRect;
  Ref<Button> iconScope;
  Ref<GameObject> goBoxAction, m_ObjectBall1, m_ObjectBall2;
  Ref<Image> iconBallX1, iconBallX10;
  Ref<Button> buttonHuntX1, buttonChangeBall;
  Ref<PanelForcusPet> panelForcus;
  float m_Duration = 1;  // seconds
  float m_Radius = 0.5f;
  bool m_IsDoingHunt = false;
  Ref<PetHuntMoveController> curPetHunt;  // aimed at last, or none
  std::int32_t m_Type = 0;                // of the ball
  List<std::int64_t> thrown_;             // last: how many balls, their kind, at which pet
};
