/*
 * Declares a popup with two modes: for a single pet m_PetInfo is set, and for all hungry ones it
 * stays empty.
 */
#pragma once
#include "model/PetInfo.h"
#include "shell/BasePopup.h"

class GameItem;

// Feeds one pet or monster, or at once all that are hungry.
class PopupTakeCare : public BasePopup {
 public:
  static Ref<PopupTakeCare> ShowUp(const Ptr<PetInfo>& info);
  static Ref<PopupTakeCare> ShowUp(const List<Ptr<PetInfo>>& hungry, PetType type);
  void ProcessKEvent(int service, const Bytes* data) override;
  // This, OnClickMinus and OnClickNormalTakeCare read m_PetInfo, so they belong to the single mode
  // only.
  void OnClickPlus(int step);
  void OnClickMinus(int step);
  void OnClickNormalTakeCare();
  void OnClickQuickTakeCare();

  DESCRIBED_CLASS(PopupTakeCare, BasePopup, m_TextTitle, m_TextDesc, m_GoPanelQuickTakeCare,
                  m_TfMaterial, m_PrefabGameItem, m_GoPanelTakeCareNormal, m_GameItemMaterial,
                  m_Slider, m_TextSlider, m_TextNumberInput, m_ImgButton, m_GoBoxBtnX10,
                  OnClickPlus, OnClickMinus, OnClickNormalTakeCare, OnClickQuickTakeCare)

 private:
  // The shared start of both ShowUps; it leaves the contents to SetData.
  static Ref<PopupTakeCare> Open(PetType type, bool isQuick);
  void SetData(const Ptr<PetInfo>& info);
  void SetData(const List<Ptr<PetInfo>>& hungry);
  // Does not check its range; the callers keep it between 0 and what full health takes.
  void SetNumber(std::int64_t number);
  void ShowNumber();
  bool IsEnough() const;
  bool IsOwnAnswer(PetType type) const;

  Ref<Text> m_TextTitle, m_TextDesc, m_TextSlider, m_TextNumberInput;
  Ref<GameObject> m_GoPanelQuickTakeCare, m_TfMaterial, m_GoPanelTakeCareNormal, m_GoBoxBtnX10;
  Ref<GameItem> m_PrefabGameItem, m_GameItemMaterial;
  Ref<Slider> m_Slider;
  Ref<Image> m_ImgButton;
  // Picks the texts, the request and which answers count as its own.
  PetType m_TabType = PetType::NONE;
  Ptr<PetInfo> m_PetInfo;  // or none: all
  // The popup's own clone, whose m_Number follows m_NumItemUse; empty in quick mode.
  Ptr<ItemFarmModel> m_ItemSeedNeedUse;
  std::int32_t m_NumItemUse = 0;
};
