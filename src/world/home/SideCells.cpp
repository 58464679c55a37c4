/*
 * Puts the values of a record into the texts and the slider of a cell. What a tap does isn't set
 * here.
 */
#include "world/home/SideCells.h"

void ItemCellFamily::SetData(const ItemCellFamilyData& data) {
  // The flag isn't touched: no field of the record feeds it.
  m_TextNameClan->SetText(data.nameClan);
  m_TextLevelClan->SetText("Level " + Decimal(data.levelClan));
  m_TextDescLevelClan->SetText("Above " + Decimal(data.levelAbove));
  m_TextPower->SetText(data.power);
  m_TextPerMem->SetText(data.perMember);
}

void ItemCellMission::SetData(const ItemCellMissionData& data) {
  m_TextTitle->SetText(data.title);
  m_TextDesc->SetText(data.desc);
  m_TextSlider->SetText(data.textSlider);
  m_TextStarValue->SetText(data.starValue);
  // The fill and its text are separate fields, so the caller has to keep them in step.
  m_Slider->SetValue(data.slider);
}

void ItemCellUpdate::SetData(const ItemCellUpdateData& data) {
  m_TextTitle->SetText(data.title);
  m_TextContent->SetText(data.desc);
}

DESCRIBE_CLASS(SideCell)
DESCRIBE_CLASS(ItemCellFamily)
DESCRIBE_CLASS(ItemCellMission)
DESCRIBE_CLASS(ItemCellUpdate)
DESCRIBE_CLASS(ItemCellPet)
DESCRIBE_CLASS(PanelAddFriend)
