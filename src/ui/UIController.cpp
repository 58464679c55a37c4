/*
 * Runs the bar of buttons at the bottom and works out where things are on its canvas. Whoever
 * wants the bar calls Clear, which tells the former owner through m_CbAction, hides the buttons
 * and notes the new mode; then SetActionButton shows the buttons one by one. ActiveBasic does the
 * same for the bar's own buttons. The bar registers in GameContext when it starts, and the static
 * GetPosUIButton finds it there. The adapters at the end fit elements to the safe area by moving
 * or widening them.
 */
#include "ui/UIController.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/Game.h"
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Input.h"
#include "model/ListBotButton.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

// Opens a screen when its feature is unlocked, else tells what it needs.
void OpenFeature(GoToFunction feature, const Route<>& screen) {
  // A feature without a row in the config opens nothing and gives no message.
  const auto row = DbManager::GetInstance()->GetFeatureById(static_cast<int>(feature));
  if (!row) return;
  if (Utils::IsFeatureLocked(*row))
    Utils::RequireToUnlockToast(*row);
  else
    screen();
}

bool HasMinimap() {
  const Game& game = Game::Instance();
  return game.CheckCurrScene(SceneName::HomeScene) || game.CheckCurrScene(SceneName::GuildScene) ||
         game.CheckCurrScene(SceneName::BaseCampScene);
}

// The number of the anchor is the index, so the order of the table must follow AnchorType. NONE
// and numbers outside the table give `otherwise`.
Vector2 PivotOf(AnchorType anchor, Vector2 otherwise) {
  constexpr std::array<Vector2, 9> kPivots = {
      {{}, {0, 1}, {1, 1}, {0, 0}, {1, 0}, {0, 0.5f}, {1, 0.5f}, {0.5f, 1}, {0.5f, 0}}};
  const auto index = static_cast<std::size_t>(anchor);
  return anchor == AnchorType::NONE || index >= kPivots.size() ? otherwise : kPivots[index];
}

}  // namespace

void UIController::OnStart() {
  GameContext::Instance().SetUIController(this);
  ActiveBasic();
}

void UIController::ActiveBasic() {
  Clear(ModeBotButton::BASIC);
  const auto set = DbManager::GetInstance()->listBotButton->GeListButtonData(ModeBotButton::BASIC);
  const auto& buttons = set->m_ListButtonData;
  SetActionButton(0, buttons[0], [] { OpenFeature(GoToFunction::SKILL_1, Screens::PopupStats); });
  SetActionButton(1, buttons[1], [] { OpenFeature(GoToFunction::WEAPON, Screens::PopupWeapon); });
  SetActionButton(2, buttons[2], [] { Screens::PopupBag(); });
  // Elsewhere button 3 stays hidden, as Clear has left it.
  if (HasMinimap())
    SetActionButton(3, buttons[3], [] {
      // Asked at the press, so a lesson that begins after the bar was filled counts too.
      if (!TutorialManager::Instance().IsLesson()) Screens::PopupMinimap();
    });
}

void UIController::DeActiveBotButton() {
  SetActiveCb();
  HideAll();
}
// The mode changes last, so the callback of the former owner still reads its own mode from
// GetModeButton.
void UIController::Clear(ModeBotButton mode) {
  DeActiveBotButton();
  SetModeButton(mode);
}
void UIController::SetActiveCb() { CallCopy(m_CbAction); }
void UIController::HideAll() {
  for (const auto& button : m_LstCanvasButtonBot) {
    HandTutorial::TakeAway(*button->GetComponent<Button>());
    button->SetActive(false);
  }
}

void UIController::SetActionButton(int index, const Ptr<Record>& data, ButtonBot::Click callback) {
  if (index >= Size(m_LstCanvasButtonBot)) return;
  m_LstCanvasButtonBot[index]->SetActive(true);
  m_LstCanvasButtonBot[index]->SetData(data, std::move(callback));
}

void UIController::Bounce() const {
  for (const auto& button : m_LstCanvasButtonBot)
    if (button->IsActive()) Utils::UIPlayBounds(&button->gameObject());
}

// Unlike SetActionButton, this needs an index that the bar has.
void UIController::PointAt(int index, float scale) const {
  const Ref button = m_LstCanvasButtonBot[index]->GetComponent<Button>();
  // Who has just pressed it would open its screen twice.
  if (!button->bounce.IsRunning())
    HandTutorial::LoadHandWithAction(button, 0, scale, nullptr, true);
}

// If several buttons carry the same name, the first in the list is taken.
Ref<GameObject> UIController::GetButtonUI(int type) const {
  const auto found = std::ranges::find_if(
      m_ListButtonUIPos, [type](const auto& b) { return b->type == UIButtonName{type}; });
  return found == m_ListButtonUIPos.end() ? nullptr : &(*found)->gameObject();
}

Vector2 UIController::GetPosButtonUIByButtonName(UIButtonName name) const {
  const auto button = GetButtonUI(static_cast<int>(name));
  return button ? m_TargetCanvas->ToLocal(button->Position()) : Vector2();
}

Vector2 UIController::GetPosButtonUIByTouch() const {
  // With several fingers down the first one counts; without touches the pointer's position serves.
  const auto& touches = Input::Touches();
  return m_TargetCanvas->ToLocal(
      Screen::ToCanvas(touches.empty() ? Input::PointerPosition() : touches[0].position));
}

Vector2 UIController::GetPosUIButton() {
  const auto& bar = GameContext::Instance().uIController;
  return bar ? bar->GetPosButtonUIByTouch() : Vector2();
}

void SafeAreaAdapter::DoIt() {
  // The offset is added to the present position, so each call moves the element further.
  gameObject().SetAnchoredPosition(gameObject().AnchoredPosition() + GetOffset());
}

void SafeAreaAdapterPivot::DoIt() {
  GameObject& object = gameObject();
  const Vector2 before = object.Pivot(), after = PivotOf(m_AnchorType, before);
  // Where the new pivot lies now, worked out before SetPivot so that the element stays in place.
  // With size 200 x 100, scale 1, position (0, 0) and a pivot going from (0.5, 0.5) to (0, 0.5),
  // this gives (-100, 0), the left edge. An offset of 30 in x then widens it to the right only.
  const Vector2 place = object.Position() + (after - before) * object.Size() * object.WorldScale();
  object.SetPivot(after);
  object.SetPosition(place);
  const Vector2 offset = GetOffset();
  // The offset may be negative, but the element must only grow.
  object.SetSizeDelta(object.SizeDelta() + Vector2{std::abs(offset.x), std::abs(offset.y)});
}

DESCRIBE_CLASS(PosButtonUI)
DESCRIBE_CLASS(UIController)
DESCRIBE_CLASS(SafeAreaAdapter)
DESCRIBE_CLASS(SafeAreaAdapterPivot)
