/*
 * Lists the benefits of clan levels from the local config, with no request to the server. The list
 * is filled once at the start, and open or locked is judged when a cell is bound.
 */
#include "social/clan/PanelClanPhucLoi.h"

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "model/ClanModel.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

void CellClanPhucLoi::SetData(const ClanWelfare& benefit) {
  // Needs the player's clan to be set. A benefit of level 3 is open from clan level 3 on.
  const bool isOpen = GameContext::Instance().mClan->level >= benefit.level;
  m_TextLevel->SetText("LV" + Decimal(benefit.level));
  // For a benefit tied to a stat the number is in hundredths: 500 is shown as 5.
  m_TextDesc->SetText(Format(benefit.desc, benefit.point > 0 ? benefit.num / 100 : benefit.num));
  for (const auto& text : {m_TextLevel, m_TextDesc}) {
    text->SetColor(Color::Parse(isOpen ? "#1E8A12" : "#F5EFB3"));
    text->SetOutline(isOpen ? Color{0, 0, 0, 0} : Color::Parse("#3A1A10"));
  }
  m_GoLock->SetActive(!isOpen);
  m_GoArrow->SetActive(isOpen);
  // A point of 0 or less names no stat; then, or if the stat is unknown, the icon is hidden.
  const auto stat =
      benefit.point > 0 ? DbManager::GetInstance()->pointInfos.Find(benefit.point) : nullptr;
  m_ImgIcon->SetActive(stat != nullptr);
  if (stat) m_ImgIcon->SetSprite(Utils::LoadSpriteFromAtlas("IconStats", Decimal(stat->iconId)));
}

void PanelClanPhucLoi::OnStart() {
  m_ListBenefit->howToUseCellData<CellClanPhucLoi, ClanWelfare>(
      [](CellClanPhucLoi& cell, const Ptr<ClanWelfare>& benefit) { cell.SetData(*benefit); });
  m_ListBenefit->setAdapter(
      Utils::GenListObject(DbManager::GetInstance()->GetDataClanConfig()->clanWelfare));
}

DESCRIBE_CLASS(CellClanPhucLoi)
DESCRIBE_CLASS(PanelClanPhucLoi)
