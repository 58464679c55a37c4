/*
 * Fills and animates the texts that fly up when somebody is hit or healed. A TextHit hands its
 * damage or text to the ItemTextHit inside it, which draws the number, runs the tweens and at the
 * end calls back through the TextHit to whoever set its callback. TextReHp animates itself and
 * goes back to the pool that spawned it. Since the objects are used again, each animation first
 * kills the tweens left from the last one and puts the text back at its start.
 */
#include "battle/hud/HitTexts.h"

#include <algorithm>
#include <cmath>

#include "engine/Tween.h"
#include "proto/Envelopes.h"
#include "ui/motion/NumberBitMap.h"

namespace {

// Drops the sign and the fraction, so -12.7 becomes 12. The limit lies below the largest
// std::int64_t, about 9.22e18, because converting a float beyond that is undefined.
std::int64_t Whole(float damage) {
  constexpr float kMost = 9e18f;
  return static_cast<std::int64_t>(std::min(std::abs(damage), kMost));
}

}  // namespace

ItemHitData::ItemHitData(bool isCrit, float attack, float magic)
    : atkDame(Whole(attack)), magDame(Whole(magic)), isCrit(isCrit) {}

void ItemTextHit::SetData(const ItemHitData& hit, std::int32_t skinId) {
  const auto total = hit.atkDame + hit.magDame;
  SetData(total <= 0 ? "-" : Decimal(total), skinId, hit.isCrit);
}

// The signs are glyphs of their own.
void ItemTextHit::SetData(std::string text, std::int32_t skinId, bool isCrit) {
  SetActive(true);
  // A critical 250 is drawn from "250/", while the dash of a hit without damage gets no sign. Skin
  // 0 falls back to skin 1.
  m_NumberBitMap->SetDame(isCrit, isCrit && text != "-" ? text + "/" : text, std::max(skinId, 1));
  Animate(isCrit ? 1.5f : 1);
}

void ItemTextHit::Animate(float scale) {
  // Kept for Size(), which must give the final size while the scale is still moving.
  restingScale = scale;
  // The rise starts after 0.8 + 0.5 = 1.3 seconds and the fall after 1.5, together with the
  // shrinking and the fading, so the whole takes 2.3 seconds.
  constexpr float kCome = 0.8f, kRest = 0.5f, kRise = 0.2f, kFall = 0.8f;
  GameObject* self = &gameObject();
  CanvasGroup* look = &*Ref(GetComponent<CanvasGroup>());
  // Scale and movement run on the object, the fade on its CanvasGroup, so both need their old
  // tweens killed.
  KillTweens(self);
  KillTweens(look);
  self->SetLocalPosition({0, 0});
  self->SetLocalScale(3);
  ScaleTo(self, {scale, scale}, kCome).SetEase(Ease::OUT_CUBIC);
  FadeTo(look, 1, kCome);
  MoveAnchoredTo(self, {0, 150}, kRise).SetDelay(kCome + kRest).SetEase(Ease::IN_QUAD);
  constexpr float kBeforeFall = kCome + kRest + kRise;
  MoveAnchoredTo(self, {0, -100}, kFall).SetDelay(kBeforeFall).SetEase(Ease::LINEAR);
  ScaleTo(self, {0, 0}, kFall).SetDelay(kBeforeFall);
  FadeTo(look, 0, kFall).SetDelay(kBeforeFall).OnDone([this] { CallCopy(m_ActionSequenceDone); });
}

// Its pool may have got it back before it had faded.
void ItemTextHit::OnShown() { Ref(GetComponent<CanvasGroup>())->SetAlpha(0); }

Vector2 ItemTextHit::Size() const { return m_NumberBitMap->Size() * restingScale; }

Vector2 TextHit::Size() const { return m_textAtk->Size() * gameObject().LocalScale(); }

void TextHit::Create(Ptr<ItemHitData> hit, std::int32_t skinId) {
  TellWhenDone();
  m_textAtk->SetData(*hit, skinId);
}
void TextHit::CreateStr(std::string text, std::int32_t skinId, bool isCrit) {
  TellWhenDone();
  m_textAtk->SetData(std::move(text), skinId, isCrit);
}
void TextHit::TellWhenDone() {
  // The callback is read when the animation ends, not here, so one that is set after Create still
  // counts.
  m_textAtk->m_ActionSequenceDone = [this] { CallCopy(m_ActionSequenceDone); };
}

void TextReHp::Create(std::string text) {
  constexpr float kRise = 20, kSeconds = 0.9f;
  GameObject* line = &textReHp->gameObject();
  textReHp->SetText(text);
  KillTweens(line);
  KillTweens(textReHp.Get());
  line->SetLocalPosition({0, 0});
  textReHp->SetAlpha(1);
  MoveLocalTo(line, {0, kRise}, kSeconds);
  FadeTo(textReHp.Get(), 0, kSeconds).SetEase(Ease::IN_CUBIC).OnDone([this] {
    // A text that was not spawned from a pool has none to go back to and just stays faded out.
    if (pool) pool->ReturnObjectToPool(&gameObject());
  });
}

void HitFaction::OnObjectSpawn(const Ptr<Record>& data, DisplayObjectPool&) {
  // A reused object may still show its last mark, so all go off first. Factions count from 1: the
  // text "3" lights the mark at index 2, and the number must lie between 1 and the length of the
  // list.
  for (const auto& mark : m_LstEffFaction) mark->SetActive(false);
  const auto faction = ToInt64(data.As<CommonVector>()->aString[0]);
  m_LstEffFaction[faction - 1]->SetActive(true);
}

const Type& ItemTextHit::StaticType() {
  using Self = ItemTextHit;
  // SetData is overloaded, so each address is tied to one signature before Describe can take it.
  constexpr void (Self::*kHit)(const ItemHitData&, std::int32_t) = &Self::SetData;
  constexpr void (Self::*kText)(std::string, std::int32_t, bool) = &Self::SetData;
  static const Type type = NewType<Self, Component>(
      "ItemTextHit", {Describe<&Self::m_NumberBitMap>("m_NumberBitMap"), Describe<kHit>("SetData"),
                      Describe<kText>("SetData")});
  return type;
}
const Registration isItemTextHitKnown{&ItemTextHit::StaticType};
DESCRIBE_CLASS(TextHit)
DESCRIBE_CLASS(TextReHp)
DESCRIBE_CLASS(HitFaction)
