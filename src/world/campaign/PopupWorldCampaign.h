#pragma once
#include "shell/BasePopup.h"

class PanelMapInfo;
struct ListCommonVector;
struct MapModel;

// The world maps of the campaign, one a page; an open one leads to its areas.
class PopupWorldCampaign : public BasePopup {
 public:
  static Ref<PopupWorldCampaign> ShowUp();

  void OnCreate() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  void ButtonNextClick();
  void ButtonBackClick();
  void ButtonMapClick();  // opens the areas
  bool IsOpenMap() const;

  DESCRIBED_CLASS(PopupWorldCampaign, BasePopup, _iconMap, _iconMapLock, _nameMap, _panelInfo,
                  _goBtnNext, _goBtnPre, _goBtnAttack, _goLockMap, ButtonNextClick, ButtonBackClick,
                  ButtonMapClick)

 private:
  void SetData();
  void TakeProgress(const ListCommonVector& answer);
  void ShowSweep(const List<std::int64_t>& reward);
  void GenMap();
  void PointAtEnter();
  Ptr<MapModel> CurrentMap() const;

  Ref<Image> _iconMap, _iconMapLock;
  Ref<Text> _nameMap;
  Ref<PanelMapInfo> _panelInfo;
  Ref<GameObject> _goBtnNext, _goBtnPre, _goLockMap;
  Ref<Button> _goBtnAttack;
  int curMapIndex = 1, maxMap = 5;       // the page, and how many there are
  int lastMapIndex = 1, curMiniMap = 0;  // where the player fought last: page, position in its list
};
