/*
 * Lists the active buffs with their time left, above the totals for experience, gold and drops.
 * Each BUFF_INFO message builds the list anew from GameContext, not from the message's own bytes.
 */
#include "world/PanelBuffRealTime.h"

#include "base/GameContext.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "engine/Template.h"
#include "shell/CanvasHelper.h"
#include "shell/TextCountdown.h"
#include "ui/items/ItemPictures.h"

void CellBuffInfo::SetData(const BuffInfo& buff) {
  const auto item = DbManager::GetInstance()->GetItemConsumableCopy(buff.itemKey);
  m_ImgIcon->SetSprite(ConsumablePicture(buff.itemKey));
  // An unknown item gets an empty name but still shows its countdown.
  m_TxtName->SetText(item ? item->m_NameItem : "");
  // The countdown takes seconds left, not a point in time: expiry at 1000 with the clock at 940
  // gives 60.
  m_TextCountdown->SetCountdownTime(buff.timeExpire - TimeUtils::CurrentTimeSeconds());
}

void PanelBuffRealTime::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::BUFF_INFO) SetData();
}

void PanelBuffRealTime::SetData() {
  // Emptied first, so old cells neither double nor remain when there are no buffs.
  CanvasHelper::ClearChild(m_TfContent.Get());
  const auto& buffs = GameContext::Instance().m_BuffAllInfo;
  if (!buffs) return;
  m_TextPerExp->SetText(Decimal(buffs->exp) + "%");
  m_TextPerGold->SetText(Decimal(buffs->gold) + "%");
  m_TextPerDrop->SetText(Decimal(buffs->drop) + "%");
  for (const BuffInfo& buff : buffs->lstBuff) {
    CellBuffInfo* cell = Instantiate(m_Cell, m_TfContent.Get());
    cell->SetActive(true);
    cell->SetData(buff);
  }
}

DESCRIBE_CLASS(CellBuffInfo)
DESCRIBE_CLASS(PanelBuffRealTime)
