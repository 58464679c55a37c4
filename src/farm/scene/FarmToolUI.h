#pragma once
#include "engine/Graphics.h"
#include "model/ItemFarmModel.h"

// A tool of the farmer's, with the item that it uses and how many are left.
class FarmToolUI : public Component {
 public:
  void OnCreate() override;
  void SetItem(const Ptr<ItemFarmModel>& item);
  void UpdateItem();      // shows what is held of the item now
  void SetDefaultItem();  // shows that there is none; the item stays
  bool HasItem() const { return static_cast<bool>(Held()); }
  const Ptr<ItemFarmModel>& GetItem() const { return farmMode; }
  void SetOn(bool value);

  DESCRIBED_CLASS(FarmToolUI, Component, imgItem, txtNumber, boxNumber, scaleValue)

 private:
  Ptr<ItemFarmModel> Held() const;

  Ref<Image> imgItem;
  Ref<Text> txtNumber;  // the hand has none
  Ref<GameObject> boxNumber;
  float scaleValue = 1.1f;
  Vector2 curScale;
  Ptr<Sprite> cacheImage;
  Ptr<ItemFarmModel> farmMode = Make<ItemFarmModel>();
};
