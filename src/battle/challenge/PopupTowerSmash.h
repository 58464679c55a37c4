#pragma once
#include "shell/BasePopup.h"

// How many times to take a reward without fighting: for keys of the tower, or for a consumable.
class PopupTowerSmash : public BasePopup {
 public:
  using Smash = std::function<void(std::int32_t)>;

  static Ref<PopupTowerSmash> ShowUp(std::int32_t keys, std::int32_t most);
  static Ref<PopupTowerSmash> ShowUp(std::int32_t itemKey, Smash callback, std::int32_t most);
  void OnClickMinus(std::int32_t step);
  void OnClickPlus(std::int32_t step);
  void OnClickSmash();

  Smash m_CbSmash;  // gets the count

  DESCRIBED_CLASS(PopupTowerSmash, BasePopup, m_TextNumInput, m_ImgItem, textNumPrice, textNumNo,
                  OnClickMinus, OnClickPlus, OnClickSmash)

 private:
  void SetData(std::int64_t held, std::int32_t most, std::int64_t count);
  void ShowNumber(std::int64_t count);

  Ref<Text> m_TextNumInput, textNumPrice;
  Ref<Text> textNumNo;  // a count that is more than is held
  Ref<Image> m_ImgItem;
  std::int64_t m_NumInput = 1, m_CurrentKey = 0, maxNum = 100;
};
