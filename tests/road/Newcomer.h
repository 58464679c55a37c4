#pragma once
#include <algorithm>
#include <map>

#include "base/StaticData.h"
#include "farm/scene/Land.h"
#include "localserver/Quests.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "tests/battle/Thumb.h"
#include "tests/support/GameStory.h"
#include "ui/items/ItemLooks.h"
#include "ui/tutorial/HandTutorial.h"

// Whether one of these, or of what is active in them, is it: the last first.
template <class F>
bool FindActive(const std::vector<GameObject*>& objects, const F& isIt) {
  return std::any_of(objects.rbegin(), objects.rend(), [&](GameObject* object) {
    return object->IsActive() && (FindActive(object->Children(), isIt) || isIt(object));
  });
}

// Does what he is told: touches whatever speaks, points or pays, and works for his quests.
class Newcomer : public GameStory {
 protected:
  Newcomer() { realm.fightSpeed = kHurry; }

  void Begin(Player& alice) {
    SignIn(alice);
    session.CreateName("Alice01", 1);
    GameContext::Instance().LogIn(Await<PbLoginGame>(IAction::CREATE_NAME));
    session.SendUserData();  // with the first gifts
    ear.Await(IAction::USER_DATA_INFO);
  }
  // Until that is so, or too much time has passed.
  template <class F>
  void FollowUntil(F isSo, std::string_view what) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    while (!isSo()) {
      Follow();
      Wait(0.2);
      std::this_thread::sleep_for(std::chrono::milliseconds(2));
      if (std::chrono::steady_clock::now() < end) continue;
      SavePicture("newcomer");
      FAIL() << what;
    }
  }
  static bool Touch(std::string_view name, int which = 0) try {
    Press(name, which);
    return true;
  } catch (const std::runtime_error&) {
    return false;  // not there, or covered
  }
  // What still waits for an answer is covered. Answers whether it was pressed before it was in
  // vain.
  static bool PressWhenFree(
      std::string_view name, int which = 0, bool (*isInVain)() = [] { return false; }) {
    for (int i = 0; i < 500; ++i) {
      if (Touch(name, which)) return true;
      if (isInVain()) return false;
      Wait(0.1);
      std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    ADD_FAILURE() << name << " stays covered";
    return false;
  }
  // What a hand points at, if it can be touched.
  static const GameObject* Hand() {
    const GameObject* hand = nullptr;
    FindActive(World::Roots(), [&](const GameObject* object) {
      const auto* cover = object->GetComponent<PanelTutorialKeyHole>();
      if (!cover || !cover->m_Button->IsActive()) return false;
      const GameObject* button = &cover->m_Button->gameObject();
      if (IsWithinReach(button)) hand = button;
      return hand != nullptr;
    });
    return hand;
  }
  // What is there to be touched. Behind the lessons a quest's line leads to where it is done.
  void Follow() {
    for (const char* next : {"m_TextTutorial", "m_CloseButton", "LBL_GO_HOME", "ButtonNext"})
      if (Touch(next)) return;
    if (const auto* hand = Hand()) return Press(*hand);
    const auto& quest = StaticData::m_CurMainQuest;
    if (!quest) return;
    const bool isLesson = quest->m_Id <= QuestTutorialData::kLastTutorialQuest;
    if (quest->m_CurNum >= quest->m_MaxNum) {
      if (!isLesson) Utils::CloseAllPopupActive();
      Touch("m_BtnQuestMain");
    } else if (!isLesson && !Work(quest->m_Id)) {
      Touch("m_BtnQuestMain");
    }
  }
  // Whether there was something to do for it on the screen.
  bool Work(int quest) {
    constexpr int kTicket = 30, kStone = 41;
    // What is touched in which quest, the last screen's first.
    static const std::map<int, List<const char*>> kButtons = {
        {13, {"buttonConfirm"}},
        {15, {"Đồng ý"}},
        {17, {"goButtonUse", "btnOk", "m_ButtonAction1"}},
        {19, {"LBL_ATTACK"}},
        {20, {"LBL_RECEIVE"}},
        {22, {"LBL_BACK"}},
        {23, {"Đồng ý", "ButtonAdd"}},
        {24, {"LBL_RECEIVE"}},
        {26, {"btnCombose"}},
        {27, {"LBL_FIGHT"}},
        {28, {"_goBtnAttack", "LBL_ATTACK"}}};
    if (quest == 17 && TouchItem(kTicket)) return true;
    if (quest == 21 && FoundClan()) return true;
    if (quest == 22 && SendTeam()) return true;
    if (quest == 25 && Deliver()) return true;
    if (quest == 26 && TouchItem(kStone)) Wait(0.5);
    const auto buttons = kButtons.find(quest);
    return buttons != kButtons.end() &&
           std::ranges::any_of(buttons->second, [](const char* button) { return Touch(button); });
  }
  static bool TouchItem(int key) {
    constexpr int kCells = 30;
    for (int i = 0; i < kCells; ++i) {
      const auto name = "item_" + Decimal(i);
      const auto* cell = FindObject(name);
      const auto* item = cell ? cell->GetComponent<ItemConsumableUI>() : nullptr;
      if (item && item->GetItemModel() && item->GetItemModel()->m_ItemKey == key)
        return Touch(name);
    }
    return false;
  }
  // Meanwhile a clan may have admitted him, or his way home may have ended at home.
  bool FoundClan() {
    if (GameContext::Instance().mUser->clanId > 0) return Touch("ButtonHome");
    if (session.IsDealOpen()) return true;
    if (!FindObject("PopupCreateClan(Clone)")) return Touch("Lập bang");
    Wait(0.5);
    if (!Touch("m_InputName")) return false;
    Write("Sen");
    if (!Touch("m_InputIntro")) return false;
    Write("Xin chao");
    return Touch("Create");
  }
  // A lesson may begin meanwhile, whose hand then leads him.
  static bool SendTeam() {
    const auto isLed = [] {
      return TutorialManager::Instance().GetCurrentTutorialAction() != nullptr;
    };
    if (isLed() || !Touch("goBtnSelectWeapon")) return false;
    for (const auto& [button, which] :
         {std::pair{"item_0", 1}, {"item_0", 0}, {"buttonClose", 0}, {"buttonSave", 0}}) {
      Wait(0.5);
      if (!PressWhenFree(button, which, isLed)) return false;
    }
    Wait(0.5);
    return true;
  }
  // Grows what the first customer wants, and waits for its delivery.
  bool Deliver() {
    constexpr int kProduce = 2, kCarrot = 1, kWanted = 5;
    constexpr double kGrowth = 300, kDelivery = 1800;
    if (Touch("LBL_RECEIVE")) return true;
    if (Touch("LBL_DELIVER")) {
      ear.Await(IAction::FARM_QUEST_START);
      WallClock::Advance(kDelivery);
      Utils::CloseAllPopupActive();
      return isSent_ = true;
    }
    if (World::SceneName() != "FarmScene") return false;
    const auto& bag = PlayerInventory::Instance();
    // Tapped again before its fruits came, which is behind the answer, a reaped plot asks for
    // seeds.
    if (Shows("PopupSelectItemFarm(Clone)")) {
      Utils::CloseAllPopupActive();
      return true;
    }
    if (isSent_) return Touch("buttonOrder");
    if (bag.GetNumberItemFarmInvenByKeyAndType(kProduce, kCarrot) >= kWanted)
      return Touch("item_0") || Touch("buttonOrder");
    if (session.IsDealOpen()) return true;
    WallClock::Advance(kGrowth);
    FindComponent<Land>()->GetButtonClick()->Click();
    return true;
  }
  // Plays on automatic and looks at the marks now and then, in the time that a fight takes.
  void FightWithGlances() {
    constexpr int kLook = 150;  // frames
    realm.fightSpeed = 1;
    Thumb thumb;
    for (int frame = 0; FindObject("Fighter(Clone)") && !FindObject("PopupEndGame(Clone)") &&
                        !FindObject("PopupDead(Clone)");
         ++frame) {
      if (frame / kLook % 2 == 0)
        thumb.Dodge();
      else
        Thumb::Steer({});
      Frame();
      if (frame % 6 == 0) std::this_thread::sleep_for(std::chrono::milliseconds(12));
    }
    Thumb::Steer({});
    realm.fightSpeed = kHurry;
  }

  static constexpr int kHurry = 10;

 private:
  bool isSent_ = false;
};
