/*
 * Messages that open, rise, and remove themselves at the end of their motion, so that nobody has
 * to close them. Callers get the new object back at once, or null when it could not be made; the
 * rest runs as a chain of tween callbacks. A toast with several panels shows one of them, and the
 * panel that rises is also the one that fades. The countdown sends its texts through the same
 * toasts, second by second, while rewards in the world wait for a separate call before they fly.
 */
#include "ui/popups/Toast.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "engine/Tween.h"
#include "model/BonusModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItemImage.h"

namespace {

constexpr float kRise = 1, kFade = 0.3f;  // seconds
constexpr float kHigh = 200;              // where large toasts end
constexpr int kRowLength = 4;

Ref<Toast> NewToast() { return OpenPopupTopMost<Toast>("_Shared/Prefabs/PopupToast"); }
// Null stays null, so the callers can pass on a failed opening as it is.
Ref<GameObject> ObjectOf(const Ref<Toast>& toast) { return toast ? &toast->gameObject() : nullptr; }

// To a height above its parent's middle.
Tween Rise(GameObject& object, float height, float seconds) {
  return MoveLocalTo(&object, {object.LocalPosition().x, height}, seconds);
}

// Taps go through to what lies below.
void LieOverAll(GameObject& toast, Ref<Canvas>& own) {
  CanvasHelper::SortOverAll(toast, own);
  own->takesPointer = false;
}

}  // namespace

void CellToastHoriBonus::SetData(const List<Ptr<Record>>& items) {
  for (const auto& item : items) Instantiate(m_PrefabCellBonus, &gameObject())->SetItem(item, true);
  // Hidden only after the loop, so that no cell is copied from a template that is already switched
  // off.
  m_PrefabCellBonus->SetActive(false);
}

void Toast::Tell(std::string_view key) { ShowUp(Label(key)); }

Ref<GameObject> Toast::ShowUp(std::string_view text, TypeToastText type) {
  return ObjectOf(ShowUpToast(text, type));
}
Ref<Toast> Toast::ShowUpToast(std::string_view text, TypeToastText type) {
  const auto toast = NewToast();
  if (toast) toast->SetText(text, type);
  return toast;
}
Ref<GameObject> Toast::ShowUp(const BonusModel& bonus, bool onlyShowPositiveItem) {
  const auto toast = NewToast();
  if (toast) toast->SetBonus(bonus, onlyShowPositiveItem, 0);
  return ObjectOf(toast);
}

void Toast::OnStart() {
  if (m_SetToLast) LieOverAll(gameObject(), m_CanvasOverride);
}

void Toast::HideAllToast() {
  for (const auto& panel : {m_PanelToast1, m_PanelToast2, m_PanelToast3, m_PanelToast4})
    panel->SetActive(false);
}

// Starts the motion as well, so it is called once for a toast. The red and the grey type ignore
// `text`: their panels appear with what they already hold.
void Toast::SetText(std::string_view text, TypeToastText type) {
  HideAllToast();
  switch (type) {
    case TypeToastText::TOAST_LARGE_RED_TEXT:
      return PlayAniMove(m_PanelToast2, kHigh);
    case TypeToastText::TOAST_LARGE_GREY_TEXT:
      return PlayAniMove(m_PanelToast3, kHigh);
    case TypeToastText::TOAST_DEFAULT:
    case TypeToastText::TOAST_LARGE_GREEN_TEXT:
      // An empty text ends at the Destroy below, like an unknown type: the toast goes without
      // having shown a panel, though ShowUp still returns it.
      if (text.empty()) break;
      m_Text1->SetText(text);
      m_Text1->SetColor(type == TypeToastText::TOAST_DEFAULT ? Color() : Color{0, 1, 0});
      return PlayAniMove(m_PanelToast1, 0);
    default:
      break;
  }
  Destroy(&gameObject());
}

// Cuts the rewards into rows of four: ten items give rows of 4, 4 and 2, as `end` never passes the
// end of the list. Without items there are no rows, but the panel still rises. The flag is turned
// round on the way, since ToListModelObject is asked whether to include the others.
void Toast::SetBonus(const BonusModel& bonus, bool onlyShowPositiveItem, int endValue) {
  HideAllToast();
  const auto items = bonus.ToListModelObject(!onlyShowPositiveItem);
  for (auto row = items.begin(); row != items.end();) {
    const auto end = row + std::min<std::ptrdiff_t>(kRowLength, items.end() - row);
    Instantiate(m_PrefabCellBonus, m_PanelToast4.Get())->SetData({row, end});
    row = end;
  }
  m_PrefabCellBonus->SetActive(false);
  PlayAniMove(m_PanelToast4, static_cast<float>(endValue));
}

void Toast::PlayAniMove(const Ref<GameObject>& panel, float height) {
  // Kept because PlayAniFade runs later, without arguments, and has to fade this same panel.
  m_ImageBgr = panel;
  panel->SetActive(true);
  Rise(*panel, height, kRise).SetEase(Ease::OUT_CIRC).OnDone(WhileAlive(this, &Toast::PlayAniFade));
}

void Toast::PlayAniFade() {
  FadeTo(m_ImageBgr->GetOrAddComponent<CanvasGroup>(), 0, kFade).OnDone(WhileAlive(this, [this] {
    Destroy(&gameObject());
    // Read from this object after Destroy, so it counts on Destroy not freeing the object on the
    // spot.
    CallCopy(m_CbDone);
  }));
}

// Here the motion starts by itself, whereas a Toast waits for SetText or SetBonus.
void PlainToast::OnStart() {
  if (m_SetToLast) LieOverAll(gameObject(), m_CanvasOverride);
  Rise(gameObject(), 0, kRise).SetEase(Ease::OUT_CIRC).OnDone(WhileAlive(this, [this] {
    FadeTo(m_ImageBgr.Get(), 0, kFade).OnDone(WhileAlive(this, [this] { Destroy(&gameObject()); }));
  }));
}

template <class T>
static Ref<GameObject> ShowPlain(std::string_view path, std::string_view text) {
  const auto toast = OpenPopup<T>(path);
  if (!toast) return nullptr;
  toast->SetText(text);
  return &toast->gameObject();
}
Ref<GameObject> Toast1::ShowUp(std::string_view text) {
  return ShowPlain<Toast1>("_Shared/Prefabs/PopupToast1", text);
}
Ref<GameObject> Toast2::ShowUp(std::string_view text) {
  return ShowPlain<Toast2>("_Shared/Prefabs/PopupToast2", text);
}

// A count that is already running picks up the new text and time at its next turn, because it
// reads both fields afresh. Starting a second one would take two seconds off for each that passes.
void CooldownShowToast::SetDataReceive(std::string_view desc, std::int64_t timeSecond) {
  m_Desc = desc;
  m_TimeRemaining = timeSecond;
  if (!counting_.IsRunning()) counting_ = Count();
}

// Above 300 seconds, full multiples of 300 are told in minutes; otherwise multiples of 30 and the
// last five are told in seconds. From 601 on, 600 gives 10 minutes, 570 gives 570 seconds, and 300
// itself is no longer above the limit, so it gives 300 seconds. The number is taken before it is
// lowered: 1 is still told, 0 is not.
Routine CooldownShowToast::Count() {
  constexpr int kMinute = 60, kMinutesFrom = 300, kOften = 30, kLast = 5;
  while (m_TimeRemaining > 0) {
    const auto left = m_TimeRemaining--;
    if (left > kMinutesFrom && left % kMinutesFrom == 0)
      Show(left / kMinute, "LBL_MINUTE");
    else if (left % kOften == 0 || left <= kLast)
      Show(left, "LBL_SECOND");
    co_await Seconds(1);
  }
}

void CooldownShowToast::Show(std::int64_t number, std::string_view unit) const {
  Toast::ShowUp(Format(m_Desc, Decimal(number) + " " + Label(unit)));
}

// Only fills the toast. It stays in place until PlayAnimMove is called, and the end of that flight
// is what destroys it.
Ref<WorldBonusToast> WorldBonusToast::ShowUp(const BonusModel& bonus, GameObject* parent,
                                             bool getNegativeItemNumber) {
  const auto prefab = ResourceHelper::LoadWordPrefabs();
  const Ref<WorldBonusToast> toast =
      prefab ? Instantiate(prefab, parent)->GetComponent<WorldBonusToast>() : nullptr;
  if (toast) toast->SetData(bonus, getNegativeItemNumber);
  return toast;
}

void WorldBonusToast::SetData(const BonusModel& bonus, bool getNegativeItemNumber) {
  // Cells of an earlier call go first, so a second call replaces the rewards instead of adding to
  // them.
  m_TfCellItem->ClearChildren();
  for (const auto& item : bonus.ToListModelObject(getNegativeItemNumber)) {
    TfCellBonusItem* cell = Instantiate(m_PrefabCellItem, m_TfCellItem.Get());
    cell->SetActive(true);
    cell->SetData(item);
  }
}

void WorldBonusToast::PlayAnimMove() {
  // m_OffsetFly is the height to reach, not a distance to add: with 150, a toast that starts at 50
  // moves by 100.
  Rise(gameObject(), m_OffsetFly, m_DurationFly)
      .SetEase(Ease::OUT_CUBIC)
      .OnDone(WhileAlive(this, [this] { Destroy(&gameObject()); }));
}

DESCRIBE_CLASS(CellToastHoriBonus)
DESCRIBE_CLASS(Toast)
DESCRIBE_CLASS(PlainToast)
DESCRIBE_CLASS(Toast1)
DESCRIBE_CLASS(Toast2)
DESCRIBE_CLASS(CooldownShowToast)
DESCRIBE_CLASS(WorldBonusToast)
