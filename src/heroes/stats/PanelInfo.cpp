/*
 * Shows the character's attributes as a scrolling sheet, and on the other tab an animated emblem.
 * SetData opens the sheet's tab, and OnTabActive switches between the two parts and builds the
 * rows from the user's current points. The rows hold finished texts, so a later change of the
 * points shows only once the sheet is built again. The emblem runs by itself from the moment its
 * panel is shown.
 */
#include "heroes/stats/PanelInfo.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "heroes/PopupInfoClick.h"
#include "model/UserModel.h"
#include "shell/Utils.h"

namespace {

// 1234 becomes "12.34%".
std::string PerCent(std::int64_t hundredths) {
  return Decimal(RoundEven(static_cast<double>(hundredths) / 100, 2)) + "%";
}

// The base value, what is added in per cent, and the zen bonus of those that have one.
std::string MadeUpOf(const std::string& name, std::int64_t base, std::int64_t perCent,
                     std::optional<std::int64_t> zen = std::nullopt,
                     std::string_view beforeZen = "\n") {
  // For HP with base 100, 20 per cent and zen 5 the lines are "HP: 100", "HP(%): 20" and "Zen -
  // HP: 5". Without a zen value the last line is missing, but a zen of 0 is still written.
  return name + ": " + Decimal(base) + "\n" + name + "(%): " + Decimal(perCent) +
         (zen ? std::string(beforeZen) + "Zen - " + name + ": " + Decimal(*zen) : "");
}

List<Ptr<Record>> Sheet() {
  const auto& user = *GameContext::Instance().mUser;
  const Point& p = *user.point;
  const auto& stats = DbManager::GetInstance()->pointInfos;
  List<Ptr<Record>> rows;
  // Name and icon come from the stat's entry in pointInfos, so each stat added below needs one
  // there. The rows keep the order of these calls.
  const auto add = [&](int stat, const std::string& value, const std::string& explanation) {
    rows.push_back(Make<ItemCellInfoData>(*stats.Find(stat), value, explanation));
  };
  const auto level = Label("LBL_LEVEL_1");
  constexpr int kLevelIcon = 25;
  // The level isn't looked up in pointInfos, so its row gets a model made on the spot.
  rows.push_back(Make<ItemCellInfoData>(PointInfoModel(kLevelIcon, level),
                                        "Lv." + Decimal(user.level),
                                        level + " " + Decimal(user.level)));
  add(Point::POWER, user.powerString, stats.Find(Point::POWER)->name + " " + user.powerString);
  add(Point::ATTACK, Decimal(p.GetSumAttack()),
      MadeUpOf(Label("LBL_ATTACK"), p.GetAttack(), p.GetPerAttack(), p.GetZenAttack()));
  add(Point::P_MAGIC_ATTACK, Decimal(p.GetSumMagicAttack()),
      MadeUpOf(Label("LBL_MAGIC_ATTACK"), p.GetMagicAttack(), p.GetPerMagicAttack(),
               p.GetZenMagicAttack(), "\n "));
  add(Point::MOVE_SPEED, Decimal(p.GetSumMoveSpeed()),
      MadeUpOf(Label("LBL_MOVE_SPEED"), p.GetMoveSpeed(), p.GetPerMoveSpeed()));
  add(Point::ATTACK_SPEED, Decimal(p.GetAttackSpeed()), Label("LBL_TIME_ATTACK_PER"));
  add(Point::COOLDOWN, Decimal(p.GetCooldownReduction()),
      Label("LBL_REDUCE_SKILL_COOLDOWN") + " (%)");
  add(Point::HP, Decimal(p.GetSumHp()), MadeUpOf("HP", p.GetHp(), p.GetAddHp(), p.GetZenHp()));
  add(Point::HP_REGEN, Decimal(p.GetSumHpRegen()),
      MadeUpOf(Label("LBL_RECOVERY_HP"), p.GetHpRegen(), p.GetPerHpRegen()));
  add(Point::MP, Decimal(p.GetSumMp()), MadeUpOf("MP", p.GetMp(), p.GetAddMp()));
  add(Point::MP_REGEN, Decimal(p.GetSumMpRegen()),
      MadeUpOf(Label("LBL_RECOVERY_MP"), p.GetMpRegen(), p.GetPerMpRegen()));
  // Critical chance is kept in hundredths of a per cent, unlike most values here, and so goes
  // through PerCent, as does the damage reduction below.
  add(Point::CRIT, PerCent(p.GetCrit()), Label("LBL_CRIT_PER"));
  add(Point::CRIT_DAMAGE, Decimal(p.GetSumCritDame()), Label("LBL_CRIT_DAMAGE"));
  add(Point::DEFENSE, Decimal(p.GetSumDefense()),
      MadeUpOf(Label("LBL_DEFEND"), p.GetDefense(), p.GetPerDefense()));
  add(Point::MAGIC_RESIST, Decimal(p.GetSumMagicResist()),
      MadeUpOf(Label("LBL_MAGIC_RESISTANCE"), p.GetMagicResist(), p.GetPerMagicResist()));
  const auto reduction = PerCent(p.GetSumCritDamageReduction());
  add(Point::CRIT_DAMAGE_REDUCTION, reduction, Label("LBL_REDUCE_CRIT_DAMAGE") + " " + reduction);
  return rows;
}

}  // namespace

// Icon and name are copied out of the stat, so the temporary model of the level row may go once
// the row is made.
ItemCellInfoData::ItemCellInfoData(const PointInfoModel& stat, std::string value,
                                   std::string explanation)
    : iconId(stat.iconId),
      itemName(stat.name),
      itemValue(std::move(value)),
      info(std::move(explanation)) {}

void ItemCellInfo::SetData(const Ptr<ItemCellInfoData>& row) {
  data = row;
  mTextName->SetText(row->itemName);
  mTextValue->SetText(row->itemValue);
  n_ImgIcon->SetSprite(Utils::LoadSpriteFromAtlas("IconStats", Decimal(row->iconId)));
  m_ButonInfo->SetActive(!row->info.empty());
}

void ItemCellInfo::ButtonInfoClick() {
  PopupInfoClick::ShowUp(*m_ButonInfo, data->itemName, data->info, "");
}

// Tweens left from an earlier showing would go on changing the alpha, so they are killed before
// both parts are made invisible and the sequence starts over.
void PanelFaction::OnShown() {
  for (const Ref<Graphic>& part : {Ref<Graphic>(imgFaction), Ref<Graphic>(textInfo)}) {
    KillTweens(part.Get());
    part->SetAlpha(0);
  }
  Play();
}

// Fades in the emblem, then the text, dims both once and goes into a loop without an end. No wait
// is shorter than the fades started just before it, so two fades never pull at the same part at
// once; keep that when changing the times.
Routine PanelFaction::Play() {
  constexpr float kFifthOfACircle = -72;
  co_await Seconds(0.5f);
  FadeTo(imgFaction.Get(), 1, 0.5f);
  co_await Seconds(0.5f);
  FadeTo(textInfo.Get(), 1, 0.5f);
  co_await Seconds(0.5f);
  FadeTo(imgFaction.Get(), 0, 0.5f);
  FadeTo(textInfo.Get(), 0.5f, 0.5f);
  co_await Seconds(1.2f);
  FadeTo(textInfo.Get(), 1, 0.5f);
  FadeTo(imgFaction.Get(), 1, 1);
  co_await Seconds(1.5f);
  // Each round takes 3 seconds: the emblem turns while it fades out, then comes back. Five rounds
  // of 72 degrees make a full circle in 15 seconds.
  while (true) {
    FadeTo(imgFaction.Get(), 0, 1);
    RotateBy(&imgFaction->gameObject(), kFifthOfACircle, 1);
    co_await Seconds(1.5f);
    FadeTo(imgFaction.Get(), 1, 1);
    co_await Seconds(1.5f);
  }
}

void PanelInfo::SetData() {
  tabMng->m_Listener = this;
  tabMng->SetTabActive(TAB_NORMAL);
  // The direct call builds the sheet at each SetData, even if this tab was the active one before.
  OnTabActive(0, TAB_NORMAL);
}

// Each tab other than TAB_NORMAL shows the emblem, and the sheet is then left as it was.
void PanelInfo::OnTabActive(int, int buttonTabId) {
  const bool isSheet = buttonTabId == TAB_NORMAL;
  panelFaction->SetActive(!isSheet);
  panelScroll->SetActive(isSheet);
  if (!isSheet) return;
  // The pool learns how to fill a cell before it gets the rows.
  mVerPool->howToUseCellData<ItemCellInfo, ItemCellInfoData>(
      [](ItemCellInfo& cell, const Ptr<ItemCellInfoData>& row) { cell.SetData(row); });
  mVerPool->setAdapter(Sheet());
}

DESCRIBE_CLASS(ItemCellInfo)
DESCRIBE_CLASS(PanelFaction)
DESCRIBE_CLASS(PanelInfo)
