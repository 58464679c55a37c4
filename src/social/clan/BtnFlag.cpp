/*
 * Draws the flags to choose from as buttons and rebuilds them all after a tap to move the tick.
 */
#include "social/clan/BtnFlag.h"

#include "engine/Template.h"
#include "social/clan/ClanFlagScriptable.h"

void BtnFlag::SetImage(const Ptr<ClanFlagData>& entry, int chosenId) {
  m_Data = entry;
  for (const auto& image : {m_ImgFlag, m_ImgTick}) image->SetSprite(entry->m_IconFlag);
  m_ImgTick->SetActive(entry->m_FlagID == chosenId);
}

void FlagGrid::Show(int chosenId, BtnFlag::Callback chosen) {
  m_Container->ClearChildren();
  for (const auto& entry : m_Flags->GetListFlag()) {
    BtnFlag* button = Instantiate(m_PrefabBtnFlag, m_Container.Get());
    button->SetActive(true);
    button->SetImage(entry, chosenId);
    button->SetCb([this, chosen](const Ptr<ClanFlagData>& tapped) {
      // The grid is redrawn before the caller is told, so the tick already stands on the tapped
      // flag by then.
      Show(tapped->m_FlagID, chosen);
      chosen(tapped);
    });
  }
}

DESCRIBE_CLASS(BtnFlag)
DESCRIBE_CLASS(FlagGrid)
