/*
 * Fits screen parts to the display: offsets that clear the cut-outs, a picture scaled over the
 * canvas, click sounds on buttons and a record of the current canvas object. The engine drives
 * them through OnCreate, OnStart and OnFrame. When the screen's size changes, the scaler runs its
 * virtual OnStart again, so the derived one also searches for a canvas once more if it holds none.
 */
#include "shell/ScreenParts.h"

#include <algorithm>
#include <array>

#include "base/Game.h"
#include "base/SharedUtils.h"
#include "base/SoundManager.h"
#include "engine/Controls.h"
#include "engine/Log.h"
#include "shell/CanvasHelper.h"

namespace {

constexpr float kInsetShare = 0.75f;  // cut-outs are rounder than their box

// Value 0 and values beyond the table give an empty name; a negative one does too, as the cast
// makes it huge.
std::string_view SoundOf(ButtonSoundType type) {
  constexpr std::array<std::string_view, 10> kSounds = {
      "",          "click_back",  "click_back",    "switchTab", "click_delete", "click_change_ball",
      "click_buy", "click_equip", "click_receive", "giao_hang"};
  const auto index = static_cast<std::size_t>(type);
  return index < kSounds.size() ? kSounds[index] : "";
}

}  // namespace

Vector2 BaseSafeAreaAdapter::GetOffset() {
  if (!m_Canvas)
    if (const GameObject* canvas = CanvasHelper::GetCanvas())
      m_Canvas = canvas->GetComponent<Canvas>();
  if (!m_Canvas) return {};
  const Vector2 size = m_Canvas->gameObject().Size();
  const PaddingInfo inset = SharedUtils::CalculateSafePadding(size.x, size.y);
  // An inset of 40 moves the element by 30. The signs below point inward, so offsets from the
  // right and the top are negative.
  const float left = inset.m_Left * kInsetShare, right = inset.m_Right * kInsetShare;
  const float top = inset.m_Bottom * kInsetShare, bottom = inset.m_Top * kInsetShare;
  switch (m_AnchorType) {
    case AnchorType::TOP_LEFT:
      return {left, -top};
    case AnchorType::TOP_RIGHT:
      return {-right, -top};
    case AnchorType::BOTTOM_LEFT:
      return {left, bottom};
    case AnchorType::BOTTOM_RIGHT:
      return {-right, bottom};
    case AnchorType::LEFT:
      return {left, 0};
    case AnchorType::RIGHT:
      return {-right, 0};
    case AnchorType::TOP:
      return {0, -top};
    case AnchorType::BOTTOM:
      return {0, bottom};
    default:
      return {};
  }
}

void BackgroundScaler::OnStart() {
  const Vector2 canvas = CanvasHelper::GetCanvasSize(m_GoCanvas.Get());
  const Vector2 size = gameObject().Size();
  // The larger ratio covers both axes: a 1000 x 1000 picture on a 1920 x 1080 canvas gets 1.92,
  // where 1.08 would leave strips at the sides. An empty size would divide by zero.
  if (size.x > 0 && size.y > 0)
    gameObject().SetLocalScale(std::max(canvas.x / size.x, canvas.y / size.y));
}

void BackgroundScaler::OnFrame() {
  const Vector2 shape = Screen::Size();
  if (std::exchange(shape_, shape) != shape) OnStart();
}

void ZURAZevo::BackgroundScaler::OnStart() {
  if (!m_GoCanvas) m_GoCanvas = FindObject("Canvas");
  if (m_GoCanvas)
    ::BackgroundScaler::OnStart();
  else
    Log::Error("------ ERROR - Not found canvas!!!");
}

void ButtonAutoSound::OnStart() {
  // The sound is chosen at the click, so a later change of m_SoundId still counts.
  if (Button* button = GetComponent<Button>())
    button->onClick.Add([this] { SoundManager::GetInstance().PlaySound(SoundOf(m_SoundId)); });
}

void CacheCanvasObject::OnCreate() { Game::Instance().m_CurrCanvas = &gameObject(); }

DESCRIBE_CLASS(BaseSafeAreaAdapter)
DESCRIBE_CLASS(BackgroundScaler)
DESCRIBE_CLASS(ButtonAutoSound)
DESCRIBE_CLASS(CacheCanvasObject)

// Templates tell it from the other one by its whole name.
const engine::Type& ZURAZevo::BackgroundScaler::StaticType() {
  static const auto type = engine::NewType<ZURAZevo::BackgroundScaler, ::BackgroundScaler>(
      "ZURAZevo.BackgroundScaler", {});
  return type;
}
static const engine::Registration kRegistration{&ZURAZevo::BackgroundScaler::StaticType};
