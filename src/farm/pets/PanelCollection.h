#pragma once
#include <map>

#include "engine/Controls.h"
#include "model/PetInfo.h"
#include "shell/MonoEventHandler.h"

struct BonusModel;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// All pets, or all monsters, that there are, with those that the player has in front. Their stars
// bring points, and enough points a reward.
class PanelCollection : public MonoEventHandler {
 public:
  using Callback = std::function<void(const Ptr<PetInfo>&)>;
  using ListCallback = std::function<void(const List<Ptr<PetInfo>>&)>;

  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetData(bool isFirst);  // the first time it also asks the server
  void OnClickRewardSlider();
  void OnClickQuickTakeCare();
  void SetClickCbTakeCare(Callback callback) { m_CbClickTakeCare = std::move(callback); }
  void SetClickCbViewInfo(Callback callback) { m_CbClickViewInfo = std::move(callback); }
  void SetClickCbReceiveStar(Callback callback) { m_CbClickReceiveStar = std::move(callback); }
  void SetClickCbQuickTakeCare(ListCallback callback) {
    m_CbClickQuickTakeCare = std::move(callback);
  }

  PetType m_PetType = PetType::ANIMAL;

  DESCRIBED_CLASS(PanelCollection, MonoEventHandler, m_PetType, m_GridPoolPet, m_SliderPoint,
                  m_TextPoint, m_ImgQuickTakeCare, m_GoNoti, m_GoPrefabFieldStar, m_TfParentFly,
                  m_GoPointEnd, OnClickRewardSlider, OnClickQuickTakeCare)

 private:
  struct Kind;  // what tells the two apart
  const Kind& GetKind() const;
  void Collect();
  void ShowList(bool isFirst);
  void ShowStatus(const List<std::int64_t>& status);
  void TakeBonuses(int id, const List<std::int64_t>& bonuses);

  Ref<ZURAZevo::UIPool::GridPoolGroup> m_GridPoolPet;
  Ref<Slider> m_SliderPoint;
  Ref<Text> m_TextPoint;
  Ref<Image> m_ImgQuickTakeCare;
  Ref<GameObject> m_GoNoti, m_GoPrefabFieldStar, m_TfParentFly, m_GoPointEnd;
  List<Ptr<PetInfo>> m_LstPet;
  std::int64_t m_CurrPoint = 0, m_MaxPoint = 0;
  Ptr<BonusModel> m_BonusPreview;
  std::map<int, Vector2> claimed_;  // where the stars lay whose points were asked for
  Callback m_CbClickTakeCare, m_CbClickViewInfo, m_CbClickReceiveStar;
  ListCallback m_CbClickQuickTakeCare;
};
