#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/ItemsModel.h"

class GameItem;
class PopupAddItem;

// Something that a work at the smith takes: how much is held of how much is needed. In the slot of
// the coins the player chooses how many he adds.
class SlotMaterial : public Component {
 public:
  using CoinsChosen = std::function<void(std::int64_t)>;

  // None clears the slot; with a need of 0 the item stands alone.
  void SetItem(const Ptr<ItemsModel>& item, std::int64_t need);
  // The same for a consumable, anew: more may be needed than before.
  void ShowNeed(int itemKey, std::int64_t need);
  void ClearData();
  bool GetSLotIsRelease() const { return m_IsRelease; }  // enough was held; until it is cleared
  bool HasItem() const { return static_cast<bool>(m_MainItem); }

  void SetItemXu(const Ptr<ItemsModel>& coins);
  void SetTextPerXu(std::string_view bonus);  // per cent, of 25
  void SetActiveGameItem(bool isShown);
  void SetClickItemXuCallback(std::function<void()> callback) {
    m_ClickItemXuCallback = std::move(callback);
  }
  void OnClickAddXu() { CallCopy(m_ClickItemXuCallback); }
  // From now on a tap asks for a number of coins, each of which adds so many per cent. The slot
  // shows them and tells their number, until it is cleared.
  void OfferCoins(float perXu, CoinsChosen chosen, int digits = 0);

  DESCRIBED_CLASS(SlotMaterial, Component, gameItem, textRequire, goSkeletonLoop, OnClickAddXu)

 private:
  void ShowHeld(std::int64_t need);
  void ShowCoins(std::int64_t number, double bonus);

  Ref<GameItem> gameItem;
  Ref<Text> textRequire;
  Ref<GameObject> goSkeletonLoop;
  Ptr<ItemsModel> m_MainItem;
  std::function<void()> m_ClickItemXuCallback;
  Ref<PopupAddItem> choosing_;
  bool m_IsRelease = false;
};
