// A newcomer whom something happens to in each quest, at one step or another, or who does something
// else than its lesson wants. A lesson that is active always speaks, points or leads, and each
// quest is done in the end.
#include <array>
#include <random>

#include "base/CacheManager.h"
#include "engine/Input.h"
#include "shell/BasePopup.h"
#include "tests/road/Newcomer.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/PanelTutorial.h"

namespace {

class LessonsTest : public Newcomer, public testing::WithParamInterface<int> {
 protected:
  LessonsTest() : alice_(realm.AddPlayer("alice", "pw")) {
    alice_.trained.SetCur(Point::ATTACK, 30'000);  // her fights are no matter here
    alice_.trained.SetCur(Point::HP, 1'000'000);
    Begin(alice_);
    session.InitMap(0);
  }
  void PlayAllQuests(const std::function<void()>& mishap);

  void LoseLineForAWhile();
  void Restart();
  void PressOther();
  static void WalkAside();

 private:
  static TutorialManager& Tutorial() { return TutorialManager::Instance(); }
  static std::string Step();
  std::string Place() const;
  static bool CanTouch(std::string_view name);
  bool GoesOn();
  static bool CloseWindows();
  static bool TakeOwnWay(int quest);

  Player& alice_;
  const MainQuest& quest_ = alice_.Its<MainQuest>();
  Vector2 place_;  // where she was
  std::mt19937 dice_{static_cast<unsigned>(GetParam())};
};

bool LessonsTest::CanTouch(std::string_view name) try {
  return IsWithinReach(Find(name));
} catch (const std::runtime_error&) {
  return false;
}

// Whether something speaks, points, leads or is under way.
bool LessonsTest::GoesOn() {
  const auto& player = GameContext::Instance().curPlayer;
  const Vector2 before = std::exchange(place_, player ? player->Position() : place_);
  if ((place_ - before).Length() > 0.05f || Shows("PopupLoadingScene(Clone)") ||
      Shows("PopupArenaLoading(Clone)"))
    return true;
  if (Shows("Fighter(Clone)") && (World::SceneName() != "BaseCampScene" ||
                                  Tutorial().IsAt(TutorialAction::ACT_CAM_WAIT_TO_CLEAR_10_ENEMY) ||
                                  Tutorial().IsAt(TutorialAction::ACT_CAM_BOSS_WAIT_TO_KILL_BOSS)))
    return true;
  return Hand() || std::ranges::any_of(
                       std::initializer_list<std::string_view>{"m_TextTutorial", "m_CloseButton",
                                                               "LBL_GO_HOME", "ButtonNext",
                                                               "m_TextNumReconnect"},
                       [](std::string_view name) { return CanTouch(name); });
}

std::string LessonsTest::Step() {
  const auto step = Tutorial().GetCurrentTutorialAction();
  return Format("step {0} in {1}", step ? step->m_ActionID : 0, World::SceneName());
}
std::string LessonsTest::Place() const {
  std::string text = Format("quest {0}, ", quest_.number) + Step();
  for (const auto& popup : Game::Instance().popupActive)
    if (popup) text += ", " + popup->gameObject().Name();
  return text;
}

// What she has opened. Answers whether there was anything.
bool LessonsTest::CloseWindows() {
  const bool isOpen = std::ranges::any_of(
      Game::Instance().popupActive, [](const auto& popup) { return popup && !popup->IsCover(); });
  Utils::CloseAllPopupActive();
  return isOpen;
}

// A feature is announced but once: whose lesson is lost finds what to do there.
bool LessonsTest::TakeOwnWay(int quest) {
  static const std::map<int, List<const char*>> kButtons = {{13, {"buttonBuy", "Năng lượng"}},
                                                            {16, {"m_ButtonX1"}},
                                                            {18, {"buttonHuntX1"}},
                                                            {22, {"buttonAttack"}}};
  constexpr int kClan = 21;
  if (quest == kClan && World::SceneName() == "RoomScene") {
    Utils::GoTo(GoToFunction::CLAN_MAMAGER_GOTO);
    return true;
  }
  const auto buttons = kButtons.find(quest);
  return buttons != kButtons.end() &&
         std::ranges::any_of(buttons->second, [](const char* button) { return Touch(button); });
}

void LessonsTest::PlayAllQuests(const std::function<void()>& mishap) {
  constexpr int kQuests = 28;
  constexpr double kTurn = 0.2, kGlance = 1.5, kPatience = 10, kLongest = 120;  // seconds
  // About how many steps each of them has, with what lies between them.
  constexpr std::array kSteps = {17, 19, 12, 6, 11, 11, 10, 13, 9, 11, 11, 8, 7, 8,
                                 7,  5,  1,  6, 6,  1,  6,  21, 1, 1,  2,  1, 6, 4};
  std::string present, last;
  int quest = 0, left = 0;                // steps until the mishap
  double time = 0, idle = 0, silent = 0;  // in the quest, and without anything to do
  for (int turn = 0; quest_.number <= kQuests; ++turn) {
    if (std::exchange(quest, quest_.number) != quest_.number) {
      left = static_cast<int>(dice_() % kSteps.at(quest_.number - 1));
      time = 0;
      present.clear();
    }
    if (!Shows("PopupLoadingScene(Clone)") && std::exchange(present, Step()) != Step() &&
        left-- == 0) {
      last = Place();
      mishap();
    }
    const bool isLesson = Tutorial().IsLesson(), goesOn = GoesOn();
    idle = goesOn ? 0 : idle + kTurn;
    silent = goesOn || !isLesson ? 0 : silent + kTurn;
    if (silent > kPatience || time > kLongest) {
      SavePicture("lesson");
      FAIL() << Place() << (isLesson ? ": the lesson is silent" : ": it is not done")
             << "; the last mishap: " << last;
    }
    Follow();
    if (Shows("Fighter(Clone)")) Touch("weapons", turn % 5);
    if (idle > kGlance &&
        (isLesson ? CloseWindows()
                  : TakeOwnWay(quest_.number) || Touch("m_BtnQuestMain") || CloseWindows()))
      idle = silent = 0;
    Wait(kTurn);
    time += kTurn;
    std::this_thread::sleep_for(std::chrono::milliseconds(idle > 1 ? 20 : 2));
  }
}

void LessonsTest::LoseLineForAWhile() {
  const auto& data = GameContext::Instance().mUserData;
  const auto before = data;
  LoseLine();
  PlayUntil([&] { return data != before && !Shows("m_TextNumReconnect"); }, "the line");
}

// As the sign-in begins anew.
void LessonsTest::Restart() {
  session.DisconnectSocket();
  Wait(1);  // what has come waits as long as a scene loads
  EnterScene();
  auto& context = GameContext::Instance();
  context.ClearData();
  CacheManager::Instance().ClearCache();
  session.ForgetAsked();
  context.mUserData = Make<UserDataModel>();
  context.mUserSetting = Make<UserSettingsModel>(CommonVector(alice_.settings));
  Tutorial().LoadTutorialData();
  Tutorial()._mIsTutRunFromRelog = StaticData::m_IsShowPopupAfk = true;
  SignIn(alice_);
  session.InitMap(0);
}

// One of the nearest to what the hand points at, or else to the middle.
void LessonsTest::PressOther() {
  constexpr int kNear = 8;
  const auto* hand = FindComponent<PanelTutorialKeyHole>();
  const Vector2 middle = hand ? MiddleOf(hand->gameObject()) : Screen::FromCanvas({});
  std::multimap<float, const GameObject*> others;  // by distance
  FindActive(World::Roots(), [&](const GameObject* object) {
    const auto* button = object->GetComponent<Button>();
    if (button && button->IsInteractable() && IsWithinReach(object) &&
        !object->GetComponentInParents<PanelTutorialKeyHole>() &&
        !object->GetComponentInParents<PanelTutorial>())
      others.emplace((MiddleOf(*object) - middle).Length(), object);
    return false;
  });
  if (others.empty()) return;
  const auto which = static_cast<int>(dice_() % std::min<std::size_t>(others.size(), kNear));
  Press(*std::next(others.begin(), which)->second);
}

void LessonsTest::WalkAside() {
  Input::PushKey(Key::LEFT, true);
  Wait(1);
  Input::PushKey(Key::LEFT, false);
}

TEST_P(LessonsTest, GoOnAfterALostLine) {
  PlayAllQuests([this] { LoseLineForAWhile(); });
}
TEST_P(LessonsTest, GoOnAfterARestart) {
  PlayAllQuests([this] { Restart(); });
}
TEST_P(LessonsTest, GoOnAfterWrongButtons) {
  PlayAllQuests([this] {
    PressOther();
    Wait(0.5);
    PressOther();  // on what the first one has opened
  });
}
TEST_P(LessonsTest, GoOnAfterAWalkAside) { PlayAllQuests(&WalkAside); }

INSTANTIATE_TEST_SUITE_P(Seeds, LessonsTest, testing::Values(0, 8));

}  // namespace
