/*
 * Plays a spark effect wherever the pointer goes down, on one canvas that is kept across scenes.
 * Effects are pooled: one that is off duty is used again, and a new one is made only when all are
 * busy.
 */
#include "ui/ScreenTouchIndicator.h"

#include <algorithm>
#include <limits>

#include "base/ResourceHelper.h"
#include "engine/Input.h"

void TouchEffect::Play() {
  constexpr float kTimeEffect = 0.8f;
  m_OnDuty = true;
  m_ParticleSystem->Play();
  // The time alone frees the effect, so particles that live longer than 0.8 s can be cut off by
  // the next touch.
  CallDelayed(kTimeEffect, [this] { m_OnDuty = false; });
}

Ref<ScreenTouchIndicator> ScreenTouchIndicator::GetInstance() {
  if (!_instance) {
    GameObject* object = GameObject::New("TouchIndicator");
    KeepAcrossScenes(object);
    _instance = object->AddComponent<ScreenTouchIndicator>();
  }
  return _instance;
}

void ScreenTouchIndicator::OnCreate() {
  auto* canvas = gameObject().AddComponent<Canvas>();
  canvas->sortingLayer = "TopMost";
  canvas->sortingOrder = std::numeric_limits<std::int32_t>::max();
  // The canvas lies on top, so it must not catch the presses meant for what is below.
  canvas->takesPointer = false;
}

void ScreenTouchIndicator::OnFrame() {
  if (Input::WasPointerPressed()) PlayTouchEffect(Input::PointerPosition());
}

void ScreenTouchIndicator::PlayTouchEffect(Vector2 pixel) {
  if (!FindObject("CameraTouchEffect")) return;
  auto effect =
      std::ranges::find_if(m_ListTouchEffect, [](const auto& e) { return !e->IsOnDuty(); });
  if (effect == m_ListTouchEffect.end()) {
    const auto source = ResourceHelper::LoadPrefab("_Shared/Prefabs/TouchEffect");
    if (!source) return;
    GameObject* made = Instantiate(source, &gameObject());
    // Inserting may move the list's elements, so the iterator is taken anew from the result.
    effect = m_ListTouchEffect.insert(effect, made->GetComponent<TouchEffect>());
  }
  (*effect)->gameObject().SetAnchoredPosition(Screen::ToCanvas(pixel));
  (*effect)->Play();
}

DESCRIBE_CLASS(TouchEffect)
DESCRIBE_CLASS(ScreenTouchIndicator)
