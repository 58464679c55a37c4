#include "social/clan/PopupClanSkillUpgrade.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"
#include "ui/motion/PointFly.h"
#include "ui/popups/Toast.h"

namespace {

const Color kNow = Color::Parse("#F5F08C"), kNext = Color::Parse("#4CFF3A");

std::int64_t HeldCoins() {
  return PlayerInventory::Instance().GetNumberItemConsum(static_cast<int>(ItemKey::CLAN_COIN));
}
std::int64_t HeldGold() { return GameContext::Instance().mUser->gold; }

}  // namespace

Ref<PopupClanSkillUpgrade> PopupClanSkillUpgrade::ShowUp() {
  return OpenPopup<PopupClanSkillUpgrade>("Clan/Prefabs/ClanSkill/PopupClanSkillUpgrade");
}

void PopupClanSkillUpgrade::SetData(const Ptr<ClanSkillCellSkillModel>& skill) {
  m_Data = skill;
  for (const auto& button : m_LstImgBtnUpgrade) SetOff(*button, MissingLevels() <= 0);
  m_ImgIcon->SetSprite(skill->Icon());
  m_TextClass->SetText(skill->IsLocked() ? Label("LBL_NOT_UNLOCK") : "+" + Decimal(skill->m_Level));
  m_TextName->SetText(skill->m_SkillModel->m_Name);
  m_TextLevel->SetText(skill->LevelText());
  m_ImgFill->SetFillAmount(skill->Progress());
  ShowPrice();
  ShowLines();
  ShowQuickButtons();
}

std::optional<PopupClanSkillUpgrade::Price> PopupClanSkillUpgrade::NextPrice() const {
  const auto& skill = *m_Data->m_SkillModel;
  if (m_Data->IsLocked() || MissingLevels() <= 0) return std::nullopt;
  return Price{skill.m_LstCoinUpgrade[m_Data->m_Level], skill.m_LstGoldUpgrade[m_Data->m_Level]};
}

void PopupClanSkillUpgrade::ShowPrice() {
  if (const auto price = NextPrice()) {
    ShowAmount(m_TextCoin, price->coins, HeldCoins());
    ShowAmount(m_TextGold, price->gold, HeldGold());
  } else {
    for (const auto& label : {m_TextCoin, m_TextGold}) label->SetText("--");
  }
}

void PopupClanSkillUpgrade::ShowAmount(const Ref<Text>& label, std::int64_t price,
                                       std::int64_t held) const {
  const bool isEnough = held >= price;
  label->SetText(Decimal(price));
  label->SetColor(isEnough ? Color() : m_ColorShortText);
  label->SetOutline(isEnough ? m_ColorEnoughOutline : m_ColorShortOutline);
}

int PopupClanSkillUpgrade::MissingLevels() const {
  return m_Data->m_SkillModel->m_MaxLevel - m_Data->m_Level;
}

// What the skill gives at a level, which is one above the entry. Behind the table its last one
// counts.
List<std::string> PopupClanSkillUpgrade::LinesOf(int entry) const {
  const auto& levels = m_Data->m_SkillModel->m_LstClanSkillData;
  const auto& stat = levels[std::min(entry, Size(levels) - 1)]->m_LstPoint;
  const auto info = DbManager::GetInstance()->pointInfos.Find(stat[0]);
  return {Format("+{0}{1} {2}", stat[1] / 100.0, info->donvi, info->name)};
}

void PopupClanSkillUpgrade::ShowLines() {
  const auto& skill = *m_Data->m_SkillModel;
  const int level = m_Data->m_Level;
  const bool isLocked = m_Data->IsLocked(), isHighest = MissingLevels() <= 0;
  const bool hasNext = !isLocked && !isHighest;
  m_TextRequire->SetActive(isLocked);
  m_GoUpgrade->SetActive(hasNext);
  m_GoNextLevel->SetActive(hasNext);
  for (const auto& decor : m_LstGoDecorNow) decor->SetActive(!isHighest);
  m_TextTitleNow->SetText(
      Label(isHighest ? "LBL_CLAN_SKILL_LEVEL_MAX" : "LBL_CLAN_SKILL_LEVEL_NOW"));
  if (isLocked) {
    const auto parent = DbManager::GetInstance()->GetClanSkillModelById(skill.m_ParentId);
    m_TextRequire->SetText(LanguagesHelper::GetTranslationFormat(
        "MSG_CLAN_SKILL_UNLOCK_REQUIRE", parent->m_Name, skill.m_LevelUnlocked));
    return Fill(m_GoLinesNow, LinesOf(skill.m_LevelUnlocked), kNow);
  }
  Fill(m_GoLinesNow, level > 0 ? LinesOf(level - 1) : List<std::string>{"+0"}, kNow);
  if (hasNext) Fill(m_GoLinesNext, LinesOf(level), kNext);
}

void PopupClanSkillUpgrade::Fill(const Ref<GameObject>& container, const List<std::string>& lines,
                                 const Color& color) {
  container->ClearChildren();
  for (const auto& line : lines) {
    Text* text = Instantiate(m_PrefabLine, container.Get());
    text->SetActive(true);
    text->SetText(line);
    text->SetColor(color);
  }
}

void PopupClanSkillUpgrade::OnClickUpgrade() {
  const auto price = NextPrice();
  if (!price) return;
  if (HeldGold() < price->gold) return Toast::Tell("MSG_NOT_ENOUGH_GOLD");
  if (HeldCoins() < price->coins) return Toast::Tell("MSG_NOT_ENOUGH_CLAN_COIN");
  Ask(1);
}

void PopupClanSkillUpgrade::OnClickQuick() {
  if (MissingLevels() <= 0) return;
  m_IsQuick = !m_IsQuick;
  ShowQuickButtons();
}

void PopupClanSkillUpgrade::OnClickHideQuick() {
  m_IsQuick = false;
  ShowQuickButtons();
}

void PopupClanSkillUpgrade::ShowQuickButtons() {
  m_GoQuick->SetActive(m_IsQuick);
  m_GoQuick5->SetActive(MissingLevels() >= 5);
  m_GoQuick10->SetActive(MissingLevels() >= 10);
  m_GoQuick15->SetActive(MissingLevels() >= 15);
}

void PopupClanSkillUpgrade::OnClickQuickLevels(int levels) { Ask(levels); }

// Where several levels cost too much, the server says so.
void PopupClanSkillUpgrade::Ask(int levels) {
  if (MissingLevels() > 0) m_DataSender->ClanSkillUpgrade(m_Data->m_SkillId, levels);
}

void PopupClanSkillUpgrade::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::CLAN_SKILL_UPGRADE)
    TakeLevels(Parse<ListCommonVector>(data).aVector[1].aLong);
}

void PopupClanSkillUpgrade::TakeLevels(const List<std::int64_t>& levels) {
  m_Data->m_Level = Int32(levels[m_Data->m_SkillId - 1]);
  SetData(m_Data);
  const auto asked = m_DataSender->Asked();
  if (asked && asked->aLong[0] == m_Data->m_SkillId)
    Utils::ShowPointFlyUpLocal(LinesOf(m_Data->m_Level - 1), m_PrefabPointFly, *m_GoPointFlyStart);
}

DESCRIBE_CLASS(PopupClanSkillUpgrade)
