/*
 * Declares the popup for an item's quests, the record of one quest and the cell that draws it. The
 * popup fills the records and the cell hands its record back through a callback, so the cell needs
 * to know neither the item key nor the sender.
 */
#pragma once
#include "config/TableRecords.h"
#include "shell/BasePopup.h"

class GameItem;
class GameItemImage;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Quest {

// Joins a fixed table row with the player's status and progress from an answer.
struct CellQuestBData : Record {
  std::int32_t m_Index = -1;  // its row in the table
  // Has to be set before the record reaches a cell, which reads through it at once.
  Ptr<QuestBModel> m_QuestDataFromDb;
  StatusType m_QuestStatus = StatusType::NONE;
  std::int32_t m_CurNum = 0;
};

// The quests that an item in the bag brings along, and the pack that adds to their rewards.
class PopupQuestB : public BasePopup {
 public:
  static Ref<PopupQuestB> ShowUp(int itemKey);
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickBuy();

  DESCRIBED_CLASS(PopupQuestB, BasePopup, verPool, textDetailPack, itemPrice, goPurchased,
                  goBtnPurchase, OnClickBuy)

 private:
  // Private, so a key arrives only by way of ShowUp, and storing it also requests the status.
  void SetData(int itemKey);
  void ShowBoard(const List<std::int64_t>& pairs);
  void ShowPack();

  // Stays -1 until SetData has run.
  std::int32_t m_ItemKey = -1;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
  Ref<Text> textDetailPack;
  Ref<GameItemImage> itemPrice;
  Ref<GameObject> goPurchased, goBtnPurchase;
};

class CellQuestB : public Component {
 public:
  void SetData(const Ptr<CellQuestBData>& quest);
  // Replaces the former callback, so a cell can be bound again and again without calling twice.
  void SetReceiveCb(std::function<void(const Ptr<CellQuestBData>&)> callback) {
    m_CbReceiveReward = std::move(callback);
  }
  void OnClickReceiveReward() { CallCopy(m_CbReceiveReward, m_CellQuestData); }
  void OnClickLock();

  DESCRIBED_CLASS(CellQuestB, Component, txtName, listItemNormal, goReceived, goButtonReceiveReward,
                  goLock, goProgress, slider, textSlider, OnClickReceiveReward, OnClickLock)

 private:
  Ref<Text> txtName, textSlider;
  List<Ref<GameItem>> listItemNormal;
  Ref<GameObject> goReceived, goButtonReceiveReward, goLock, goProgress;
  Ref<Slider> slider;
  Ptr<CellQuestBData> m_CellQuestData;
  std::function<void(const Ptr<CellQuestBData>&)> m_CbReceiveReward;
};

}  // namespace Kaivern::Quest
