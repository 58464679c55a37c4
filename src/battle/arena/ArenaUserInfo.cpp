/*
 * Shows an arena player's avatar, name and rank points; SetTextPoint puts the points won or lost
 * into the same text field. SetData also fills the slider, where there is one, and SetSlider moves
 * it.
 */
#include "battle/arena/ArenaUserInfo.h"

#include "base/GameContext.h"
#include "model/GameConfigModel.h"
#include "proto/ArenaMessages.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/motion/SliderBarInfo.h"

void ArenaUserInfo::SetData(const PbBattleArenaUserInfo& user) {
  constexpr int kFull = 100;
  m_PlayerAvatar->SetData(user.avatar, user.level);
  m_PlayerAvatar->SetVip(user.vip);
  m_TextPoint->SetText(Decimal(user.rankPoint));
  m_TextName->SetText(user.name);
  if (!m_Slider) return;
  m_Slider->SetFirstData(kFull);
  SetSlider(kFull);
}

void ArenaUserInfo::SetTextPoint(std::int64_t points, std::int32_t stars) {
  const auto show = [this](std::string_view text, const Color& color, const Color& outline) {
    m_TextPoint->SetText(text);
    m_TextPoint->SetColor(color);
    m_TextPoint->SetOutline(outline);
  };
  constexpr float k = 1 / 255.0f;
  if (points <= 0)
    return show(Decimal(points), {1, 90 * k, 90 * k, 1}, {128 * k, 23 * k, 37 * k, 1});
  const auto& config = GameContext::Instance().gameConfig;
  // The stars explain a part of the points and add nothing: 25 points with 2 stars at 5 each read
  // +15 +10. The product is taken in 64 bits.
  const std::int64_t bonus = config ? std::int64_t{stars} * config->starBonusArena : 0;
  std::string text = " +" + Decimal(points - bonus);
  if (stars > 0) text += " +" + Decimal(bonus);
  show(text, {0, 1, 0, 1}, {40 * k, 84 * k, 24 * k, 1});
}

void ArenaUserInfo::SetSlider(float value) { m_Slider->SetData(value, ""); }

DESCRIBE_CLASS(ArenaUserInfo)
