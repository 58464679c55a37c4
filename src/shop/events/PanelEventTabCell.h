/*
 * Declares the page of an event panel that lists tasks, and the cell that shows one task with its
 * reward. The page gets the parsed message through SetData and the action for a claim through
 * SetCbReceive; PopupEventPanel sets the callback first and then hands over the data. A cell has a
 * callback of the same shape, taking an int.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class TextCountdown;
struct PbCellPanelEventTabCell;
struct PbPanelEventTabCell;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Event {

// A task with its reward.
class CellEventTypeCell : public Component {
 public:
  void SetData(const Ptr<PbCellPanelEventTabCell>& task);
  void SetCbReceive(std::function<void(int)> callback) { m_CbReceive = std::move(callback); }
  void OnClickReceive();

  DESCRIBED_CLASS(CellEventTypeCell, Component, m_TextDesc, m_TextProgress, m_TfReward,
                  m_GoButtonReceive, m_GoInProgress, m_GoReceived, OnClickReceive)

 private:
  Ref<Text> m_TextDesc, m_TextProgress;
  Ref<GameObject> m_TfReward, m_GoButtonReceive, m_GoInProgress, m_GoReceived;
  Ptr<PbCellPanelEventTabCell> m_MainDataCell;
  std::function<void(int)> m_CbReceive;
};

// The page of an event that sets tasks.
class PanelEventTabCell : public Component {
 public:
  void OnCreate() override;
  void SetData(const PbPanelEventTabCell& page);
  // Gets the task's id.
  void SetCbReceive(std::function<void(int)> callback) { m_CbReceive = std::move(callback); }

  DESCRIBED_CLASS(PanelEventTabCell, Component, m_TextName, m_TextDesc, m_TextCountdown, m_VerPool)

 private:
  Ref<Text> m_TextName, m_TextDesc;
  Ref<TextCountdown> m_TextCountdown;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
  // The popup passes a lambda that holds its own this pointer, so the page must not outlive the
  // popup.
  std::function<void(int)> m_CbReceive;
};

// Both kinds of page count alike.
void ShowEventTime(TextCountdown& text, std::int64_t seconds);

}  // namespace Kaivern::Event
