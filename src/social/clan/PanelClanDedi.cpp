/*
 * Shows the clan's contribution house at its present and next level, with experience and prices.
 * The panel asks for the numbers when created and redraws itself on CLAN_CONTRIBUTE_INFO; the
 * reply to a contribution just pops up the bonus. Other code can listen for a change of level
 * through a callback.
 */
#include "social/clan/PanelClanDedi.h"

#include "base/LanguagesHelper.h"
#include "model/BonusModel.h"
#include "shell/Utils.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupShowBonus.h"

void ClanContributeHouse::SetData(const DataCellContribute& house) {
  m_TextLevel->SetText("Lv." + Decimal(house.level));
  std::string text = LanguagesHelper::GetTranslationFormat("LBL_GET_MAX_TASKS", house.turn);
  // Without a buff the reward line is left out, not shown as zero.
  if (house.buff > 0)
    text += "\n " + LanguagesHelper::GetTranslationFormat("LBL_UP_REWARD", house.buff);
  m_TextDesc->SetText(text);
}

void PanelClanDedi::OnCreate() {
  MonoEventHandler::OnCreate();
  m_DataSender->ClanContributeInfo();
}

void PanelClanDedi::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::CLAN_CONTRIBUTE_INFO) SetData(Parse<CommonVector>(data).aLong);
  if (service == IAction::CLAN_CONTRIBUTE)
    PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true));
}

// Level and the next one, experience and what is needed, quests and rewards of both, prices.
void PanelClanDedi::SetData(const List<std::int64_t>& info) {
  // The exchange stores the new level and yields the old one. On the first reply there is no old
  // one, so value_or makes both sides equal and nobody is called; going from 3 to 4 calls the
  // listener, before the widgets below are updated.
  if (std::exchange(m_Level, info[0]).value_or(info[0]) != info[0]) CallCopy(m_LevelChangeCb);
  // Indexes up to 9 are read, so the reply needs ten numbers. A next level of 0 means the house is
  // at its highest.
  const DataCellContribute now{info[0], info[4], info[5]}, next{info[1], info[6], info[7]};
  m_SliderExp->SetValue(PartOf(static_cast<double>(info[2]), static_cast<double>(info[3])));
  m_TextExp->SetText(Utils::FormatA(info[2]) + "/" + Utils::FormatA(info[3]));
  m_HouseNow->SetData(now);
  m_HouseNext->SetData(next);
  m_HouseNext->SetActive(!next.IsMax());
  m_GoContribute->SetActive(!next.IsMax());
  m_GoMaxLevel->SetActive(next.IsMax());
  m_TextPrice1->SetText(Utils::FormatA(info[8]));
  m_TextPrice10->SetText(Utils::FormatA(info[9]));
}

DESCRIBE_CLASS(ClanContributeHouse)
DESCRIBE_CLASS(PanelClanDedi)
