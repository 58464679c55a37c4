/*
 * Opens a popup that blocks touches and closes itself after a set time, or is kept in GameContext
 * until it is closed.
 */
#include "ui/popups/PopupBlock.h"

#include "base/GameContext.h"
#include "shell/OpenPopup.h"

namespace {

Ref<PopupBlock> NewBlock() { return OpenPopup<PopupBlock>("_Shared/Prefabs/PopupBlock"); }

}  // namespace

Ref<PopupBlock> PopupBlock::ShowUp(float durationBlock) {
  const auto block = NewBlock();
  if (block) block->SetDurationBlock(durationBlock);
  return block;
}

Ref<PopupBlock> PopupBlock::ShowUp() {
  return GameContext::Instance().m_PopupBlockNotDuration = NewBlock();
}

void PopupBlock::SetDurationBlock(float seconds) {
  CallDelayed(seconds, [this] { OnClosePopup(); });
}

void PopupBlock::OnClick() {
  // Without a callback a tap does nothing, so the block stays up.
  if (!m_ActionCancelBlockCb) return;
  CallCopy(m_ActionCancelBlockCb);
  OnClosePopup();
}

DESCRIBE_CLASS(PopupBlock)
