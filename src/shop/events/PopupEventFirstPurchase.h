#pragma once
#include "shell/BasePopup.h"

class GameItem;
struct ListCommonVector;

namespace Kaivern::Event {

// What the first pack that a player buys brings him on three days.
class PopupEventFirstPurchase : public BasePopup {
 public:
  static Ref<PopupEventFirstPurchase> ShowUp(const ListCommonVector& status);

  DESCRIBED_CLASS(PopupEventFirstPurchase, BasePopup, m_LstGameItemDay1, m_LstGameItemDay2,
                  m_LstGameItemDay3, m_GoPurchased)

 private:
  void SetData(const ListCommonVector& status);

  List<Ref<GameItem>> m_LstGameItemDay1, m_LstGameItemDay2, m_LstGameItemDay3;
  Ref<GameObject> m_GoPurchased;
};

}  // namespace Kaivern::Event
