#pragma once
#include "shell/BaseScene.h"

namespace QVEX::Asset {

// The first scene: gets ready what every other one needs, while the logo shows.
class AssetLoaderScene : public BaseScene {
 public:
  void OnCreate() override;
  void OnStart() override;

  DESCRIBED_CLASS(AssetLoaderScene, BaseScene, m_TransLogo)

 private:
  static void CreateObjectNetWork();
  static void StandInForLogin();
  Routine TestDelayNextScene();

  Ref<GameObject> m_TransLogo;
};

}  // namespace QVEX::Asset
