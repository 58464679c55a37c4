/*
 * Declares the panel that compares the present star with the next one and shows the price. It
 * raises no star itself: a click hands the PetInfo last given to SetData to the callback, and the
 * owner does the rest.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/PetInfo.h"

class GameItem;

// What the next star brings and costs.
class PanelMonsterAndPetUpStar : public Component {
 public:
  using Callback = std::function<void(const Ptr<PetInfo>&)>;

  void SetData(const Ptr<PetInfo>& info);
  // Static, so other code can use the text without a panel; a star out of range gives an empty
  // one.
  static std::string GetDescHealth(int star);  // what so many stars add to the health
  void SetClickCbUpStar(Callback callback) { m_CbUpStar = std::move(callback); }
  void OnClickUpStar() { CallCopy(m_CbUpStar, m_PetInfo); }

  DESCRIBED_CLASS(PanelMonsterAndPetUpStar, Component, m_LstGoStarCurr, m_LstGoStarNext, m_TextCurr,
                  m_TextNext, m_TfPrice, m_PrefabGameItem, m_GoBoxUp, m_GoBoxMax, OnClickUpStar)

 private:
  void SetPrice(const Ptr<PetInfo>& info);

  List<Ref<GameObject>> m_LstGoStarCurr, m_LstGoStarNext;
  Ref<Text> m_TextCurr, m_TextNext;
  Ref<GameObject> m_TfPrice, m_GoBoxUp, m_GoBoxMax;
  Ref<GameItem> m_PrefabGameItem;
  Ptr<PetInfo> m_PetInfo;
  Callback m_CbUpStar;
};
