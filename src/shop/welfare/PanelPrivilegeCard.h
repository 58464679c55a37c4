/*
 * Adds to the timed offer a card with pictures, rules and two sets of rewards, and a panel that
 * lists such cards below a gift of its own. A card's buttons report through the callback it gets
 * from the panel, while the gift's button calls the panel's Act directly.
 */
#pragma once
#include "shop/welfare/CellTimedOffer.h"

namespace Kaivern::Welfare {

class CellPrivilegeCard : public CellTimedOffer {
 public:
  void SetData(const Ptr<WelfareEventChildCellEvent>& cell) override;

  DESCRIBED_CLASS(CellPrivilegeCard, CellTimedOffer, m_IconCard, m_ImgCard, m_TfDescRule,
                  m_PrefabCellDescRule, m_LstGameItemPreview1, m_LstGameItemPreview2)

 protected:
  std::string ExpiryLabel() const override;

 private:
  // Makes one line for each rule and lowers the lines if they would not fit.
  void ShowRules(const std::vector<std::string>& rules);

  Ref<Image> m_IconCard, m_ImgCard;
  Ref<GameObject> m_TfDescRule, m_PrefabCellDescRule;
  List<Ref<GameItem>> m_LstGameItemPreview1;       // at once
  List<Ref<GameItemImage>> m_LstGameItemPreview2;  // every day
};

// Cards that give something every day, and a gift without one.
class PanelPrivilegeCard : public PanelWelfare {
 public:
  void SetData(const Ptr<WelfareEventChildData>& page) override;
  // The hub sends only the event for COLLECT_FREE, so the 0 carries no meaning.
  void OnClickCollectedBanner() { Act(WelfareAction::COLLECT_FREE, 0); }

  DESCRIBED_CLASS(PanelPrivilegeCard, PanelWelfare, m_TextEveryDay, m_LstGameItem,
                  m_GoButtonCanCollect, m_GoButtonCollected, m_TfCard, m_PrefabCard,
                  OnClickCollectedBanner)

 private:
  Ref<Text> m_TextEveryDay;
  List<Ref<GameItem>> m_LstGameItem;
  // Of the two buttons exactly one is active after SetData.
  Ref<GameObject> m_GoButtonCanCollect, m_GoButtonCollected, m_TfCard;
  Ref<CellWelfare> m_PrefabCard;
};

}  // namespace Kaivern::Welfare
