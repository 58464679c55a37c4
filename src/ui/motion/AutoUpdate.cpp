/*
 * Keeps a number or a bar on screen in step with the player's data. AutoUpdateResource reads one
 * quantity chosen by its two type fields, and AutoUpdateSliderBar reads experience, health or mana
 * with its maximum. Both hand the frame time to m_ActionUpdate, and their Refresh draws the value
 * only when it differs from the one remembered. The user data must be present before a Refresh
 * that reads it.
 */
#include "ui/motion/AutoUpdate.h"

#include "base/GameContext.h"
#include "base/ResourceHelper.h"
#include "engine/Time.h"
#include "model/GameConfigModel.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "shell/TextAnimCount.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/motion/SliderExp.h"

namespace {

ItemFarmType FarmTypeOf(TypeAutoUpdateResource type) {
  switch (type) {
    case TypeAutoUpdateResource::ITEM_FOOD:
      return ItemFarmType::FOOD;
    case TypeAutoUpdateResource::ITEM_SEED:
      return ItemFarmType::SEED;
    case TypeAutoUpdateResource::ITEM_AGRICULTUAL:
      return ItemFarmType::AGRICULTUAL;
    case TypeAutoUpdateResource::ITEM_TOOL:
      return ItemFarmType::TOOL;
    default:
      // NONE tells Value and Icon that there is no farm item to look up.
      return ItemFarmType::NONE;
  }
}

}  // namespace

void AutoUpdateResource::OnStart() {
  Refresh();
  // The icon is set once here; Refresh changes only the number.
  if (m_ImageIcon)
    if (const auto icon = Icon()) m_ImageIcon->SetSprite(icon);
  if (m_BtnAdd) m_BtnAdd->SetActive(WayToMore() != GoToFunction::NONE);
}
void AutoUpdateResource::OnFrame() { m_ActionUpdate.UpdateTimer(Time::DeltaTime()); }

void AutoUpdateResource::Refresh() {
  const auto value = Value();
  // A value is remembered only together with its display; without a text nothing is stored.
  if (!m_TextValue || value == m_CurrentValue) return;
  m_CurrentValue = value;
  m_TextValue->SetData(value, 1);
}

std::int64_t AutoUpdateResource::Value() const {
  const auto& inventory = PlayerInventory::Instance();
  if (m_TypeAll != TypeAutoUpdateResource::ITEM_CONSUM) {
    const auto type = FarmTypeOf(m_TypeAll);
    // Farm items are counted by id alone, so other resource types show 0 here.
    if (type == ItemFarmType::NONE || m_ResouceType != ResourceType::BY_ID) return 0;
    return inventory.GetNumberItemFarmInvenByKeyAndType(static_cast<int>(type), itemId);
  }
  const auto& context = GameContext::Instance();
  switch (m_ResouceType) {
    case ResourceType::POWER:
      return context.mUser->power;
    case ResourceType::LEVEL:
      return context.mUser->level;
    case ResourceType::VIP_EXP:
      return context.mUserData->vipExp;
    case ResourceType::GOLD:
      return context.mUser->gold;
    case ResourceType::GEM:
      return context.mUser->gem;
    case ResourceType::RUBY:
      return context.mUser->ruby;
    case ResourceType::STONE:
      return context.mUserData->numStone;
    case ResourceType::STONE_VIP:
      return context.mUserData->numStoneVip;
    case ResourceType::BY_ID:
      return inventory.GetNumberItemConsum(itemId);
    case ResourceType::ITEM_REVIVE:
    case ResourceType::CHIP:
    case ResourceType::ITEM_SUMMON_SPECIAL:
    case ResourceType::ITEM_SUMMON:
    case ResourceType::STONE_MANA:
    case ResourceType::FARM_QUEST_NORMAL:
    case ResourceType::FARM_QUEST_SPECIAL:
      // For these the number of the enum value doubles as the item id in the inventory.
      return inventory.GetNumberItemConsum(static_cast<int>(m_ResouceType));
    default:
      return 0;
  }
}

// None: the template's own stays.
Ptr<Sprite> AutoUpdateResource::Icon() const {
  if (m_TypeAll != TypeAutoUpdateResource::ITEM_CONSUM) {
    const auto type = FarmTypeOf(m_TypeAll);
    if (type == ItemFarmType::NONE || m_ResouceType != ResourceType::BY_ID) return nullptr;
    return ResourceHelper::LoadItemFarm(itemId, static_cast<int>(type));
  }
  switch (m_ResouceType) {
    case ResourceType::POWER:
      return Utils::LoadSpriteFromAtlas("IconCurrency", "icon_strength");
    case ResourceType::LEVEL:
      return Utils::LoadSpriteFromAtlas("IconCurrency", "icon_level");
    case ResourceType::VIP_EXP:
      return Utils::LoadSpriteFromAtlas("IconCurrency", "icon_exp_vip");
    case ResourceType::ITEM_ARENA_COIN:
    case ResourceType::EXP:
      return nullptr;
    case ResourceType::BY_ID:
      return ConsumablePicture(itemId);
    default:
      // Gold, gems and the like also come here: their pictures go by the enum's number, although
      // Value reads their amounts from the user.
      return ConsumablePicture(static_cast<int>(m_ResouceType));
  }
}

GoToFunction AutoUpdateResource::WayToMore() const {
  return m_ResouceType == ResourceType::GOLD  ? GoToFunction::BUY_GOLD
         : m_ResouceType == ResourceType::GEM ? GoToFunction::EVENT_WELFARE_LIMITED_REWARD
                                              : GoToFunction::NONE;
}
void AutoUpdateResource::AddClick() { Utils::GoTo(WayToMore()); }

void AutoUpdateSliderBar::OnStart() { Refresh(); }
void AutoUpdateSliderBar::OnFrame() { m_ActionUpdate.UpdateTimer(Time::DeltaTime()); }

void AutoUpdateSliderBar::Refresh() {
  const bool hasBar =
      SliderType == SliderBarType::EXP ? static_cast<bool>(m_SliderExp) : static_cast<bool>(info);
  if (!hasBar) return;
  // The maximum goes first: it is the divisor for the share, and a new one may reset
  // m_CurrentValue.
  UpdateMaxValue();
  UpdateNewValue();
}

void AutoUpdateSliderBar::UpdateMaxValue() {
  const auto& user = GameContext::Instance().mUser;
  if (SliderType == SliderBarType::EXP) {
    const std::int64_t needed = GameConfigModel::GetExpByLevel(user->level);
    // A new level can need another amount while the experience stays equal; kUnknown makes
    // UpdateNewValue draw all the same.
    if (needed != std::exchange(m_MaxValue, needed)) m_CurrentValue = kUnknown;  // another share
    m_SliderExp->SetMaxValue(m_MaxValue);
  } else {
    // Types other than EXP and HP are treated as mana here and below.
    m_MaxValue =
        SliderType == SliderBarType::HP ? user->point->GetSumHp() : user->point->GetSumMp();
    info->SetFirstData(m_MaxValue);
  }
}

void AutoUpdateSliderBar::UpdateNewValue() {
  const auto& user = GameContext::Instance().mUser;
  const bool isExp = SliderType == SliderBarType::EXP, isHp = SliderType == SliderBarType::HP;
  const auto value = isExp ? user->exp : isHp ? user->point->GetCurHp() : user->point->GetCurMp();
  const auto armor = isHp ? user->point->GetCurShell() : 0;
  // Compared apart from the health, so that a change of shell shows even when the health stays the
  // same.
  if (armor != std::exchange(m_CurrentArmor, armor) && isHp)
    info->InitDataNewArmor(static_cast<float>(armor));
  if (value == std::exchange(m_CurrentValue, value)) return;

  // Experience beyond the need shows its surplus: 130 of 100 gives a share of 0.3, while 130
  // itself goes to the slider.
  const auto shown = isExp && value > m_MaxValue ? value - m_MaxValue : value;
  // A maximum of 0 gives a share of 0 instead of a division by zero.
  const double fraction =
      m_MaxValue > 0 ? static_cast<double>(shown) / static_cast<double>(m_MaxValue) : 0;
  // The percentage is rounded to soThapPhan places: 1 of 3 with one place makes 33.3.
  const auto text =
      showPhanTram ? Decimal(RoundEven(fraction * 100, soThapPhan)) + "%" : Decimal(value);
  if (isExp)
    m_SliderExp->SetData(static_cast<float>(value), text);
  else
    info->SetData(static_cast<float>(value), static_cast<float>(fraction), text);
}

DESCRIBE_CLASS(AutoUpdateResource)
DESCRIBE_CLASS(AutoUpdateSliderBar)
