// The arena's screens on fed answers.
#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "battle/arena/ArenaScene.h"
#include "battle/arena/PopupArena.h"
#include "battle/arena/PopupFormationSetTeam.h"
#include "battle/arena/PopupWorldArena.h"
#include "config/DbManager.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "tests/battle/BattleRoom.h"

namespace {

using Texts = std::vector<std::string>;

constexpr int kTicket = 73;

class ArenaTest : public ScreenTest {
 protected:
  // Gives the player three tickets, heroes 1 to 4 and weapons 1 to 9. Tests rely on these ids:
  // hero 9 or weapon 20 is one that he doesn't have. The last call drops what has been sent so
  // far, so that a test compares its own messages.
  ArenaTest() {
    auto& inventory = PlayerInventory::Instance();
    inventory.SetItemConsum(kTicket, 3);
    for (int hero = 1; hero <= 4; ++hero) inventory.SetHeroModel(hero);
    List<PbUserWeapon> weapons(9);
    for (int i = 0; i < Size(weapons); ++i) {
      weapons[i].id = i + 1;
      weapons[i].level = weapons[i].number = 1;
    }
    inventory.SetWeaponCache(weapons);
    PopupWorldArena::m_DictCacheUserArenaTeam.clear();
    SettingManager::SaveFormationArena({});
    Sent();
  }

  // A health of 0 makes a pet that is too weak to be picked.
  static void Keep(PetType type, int id, int health = 100) {
    PbPet pet;
    pet.id = id;
    pet.type = static_cast<int>(type);
    pet.hp = health;
    pet.maxHp = 100;
    PlayerInventory::Instance().SetPetModels({Make<PetModel>(pet)});
  }
  // A team is 14 ids: three places of a hero and his three weapons, then the pet at 12 and the
  // monster at 13. Zero means free, so {1, 5, 0, 0, 2, 6, ...} is hero 1 with weapon 5 and hero 2
  // with weapon 6.
  static TeamFormation Team(const List<std::int32_t>& ids) {
    TeamFormation team;
    team.ImportFromListServerId(ids);
    return team;
  }
  static PbUser User(int id) {
    PbUser user;
    user.id = id;
    user.name = "Player" + Decimal(id);
    user.avatar = {0, 1, 1, 1};
    user.point = List<std::int64_t>(64);
    return user;
  }
  // The opponents' ids 7 and 8 come back in the messages that tests expect. A defence, where there
  // is one, is hero 1 with weapon 1.
  static PbArena Status(bool hasDefense) {
    PbArena status;
    status.myRank = 4;
    status.maxBuyTicket = 5;
    status.feeTicket = 20;
    status.opponents = {User(7), User(8)};
    status.hasDefense = hasDefense;
    if (hasDefense) status.defenseTeam = {1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0};
    return status;
  }
  static PbArenaTeamInfo Defenders(int hero) {
    PbArenaTeamInfo team;
    team.heroes.emplace_back().avatar = hero;
    return team;
  }
  // With a team that defends the player.
  void OpenHub() {
    EnterScene();
    Screens::PopupWorldArena(false);
    Answer(IAction::ARENA_STATUS, Status(true));
    Sent();
  }
  // Counts the open editors, because several tests must tell one from two.
  static int Editors() {
    int open = 0;
    for (const auto& popup : Game::Instance().popupActive)
      if (popup.As<PopupFormationSetTeam>()) ++open;
    return open;
  }
  static bool Shows(std::string_view part) { return FindObject(part) != nullptr; }
};

TEST_F(ArenaTest, HeroesAreDraggedWithTheirWeapons) {
  const auto place = [](int hero, int weapon) { return List<std::int32_t>{hero, weapon, 0, 0}; };
  const auto one = place(1, 5), two = place(2, 6), none = place(0, 0);
  // A figure is dropped at the place "to", moved by "beside". An offset of {60, 50} is about 78
  // units away and still counts as that place, while 115 units is out of reach and the figure goes
  // back.
  const struct {
    std::string name;
    int from, to;
    Vector2 beside;
    List<List<std::int32_t>> before, after;
  } cases[] = {{"to a free place", 0, 1, {}, {one, none, two}, {none, one, two}},
               {"onto another hero", 0, 2, {}, {one, none, two}, {two, none, one}},
               {"near enough", 0, 1, {60, 50}, {one, none, two}, {none, one, two}},
               {"too far from all", 0, 1, {0, 115}, {one, none, two}, {one, none, two}}};
  for (const auto& c : cases) {
    EnterScene();
    const auto join = [](const List<List<std::int32_t>>& places) {
      List<std::int32_t> ids;
      for (const auto& ids4 : places) ids.insert(ids.end(), ids4.begin(), ids4.end());
      // The free pet and monster bring three places of four ids up to the 14 that a team needs.
      ids.insert(ids.end(), {0, 0});
      return ids;
    };
    List<std::int32_t> sent;
    PopupFormationSetTeam::ShowUp(nullptr, Team(join(c.before)), nullptr)
        ->SetClickCb("Go", [&](const TeamFormation& team) { sent = team.ToListServerId(); });
    Frame();
    // The first figure found is dragged, which is the hero in place 0; "from" is 0 in each case
    // for that reason.
    const Vector2 way = Find("m_LstSlot", c.to)->Position() - Find("m_LstSlot", c.from)->Position();
    Drag("HeroFigure(Clone)", way + c.beside);
    // The team must have changed when the figure is dropped, not when its movement ends. The
    // second save, after the wait, shows that the end of the movement changes nothing more.
    Press("buttonSave");  // while the figures are still on their way
    EXPECT_EQ(sent, join(c.after)) << c.name;
    Wait(0.3);
    Press("buttonSave");
    EXPECT_EQ(sent, join(c.after)) << c.name;
    // A figure that kept its own sorting after the drag could be drawn over things that belong in
    // front of it.
    for (int i = 0; i < 2; ++i)
      EXPECT_FALSE(Find("HeroFigure(Clone)", i)->GetComponent<Canvas>()->overrideSorting) << c.name;
  }
}

// Changes in the picker reach the team when it is closed by its button. Closing the popup in
// another way drops them, as the last part shows.
TEST_F(ArenaTest, APlaceIsFilledOnACopy) {
  List<std::int32_t> team;
  PopupFormationSetTeam::ShowUp(nullptr, Team({1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}), nullptr)
      ->SetClickCb("Go", [&](const TeamFormation& edited) { team = edited.ToListServerId(); });
  const auto open = [] {
    Press("goBtnSelectWeapon");
    Wait(0.5);
  };
  const auto pickWeapon = [](int index) {
    Press("item_" + Decimal(index));
    Frame();
  };
  const auto pickHero = [](int index) {
    Press("item_" + Decimal(index), 1);
    Frame();
  };
  Frame();
  EXPECT_TRUE(Find("m_LstSlotWeapon")->FindChild("itemWeaponUI")->IsActive());
  open();
  // The place is still without a hero, so the weapon is refused.
  pickWeapon(1);
  EXPECT_TRUE(Find("Hãy chọn anh hùng trước"));
  // Row 0 is hero 1, who already stands in the first place.
  pickHero(0);
  EXPECT_TRUE(Find("Anh hùng này đã ở trong đội hình"));
  pickHero(1);
  // Row 0 is weapon 1, which the hero in the first place holds.
  pickWeapon(0);
  EXPECT_TRUE(Find("Vũ khí này đang ở ô khác"));
  // Three fill the places, the next takes the last one's. One more tap takes a weapon away; the
  // one after it still goes to the last place.
  for (const int weapon : {1, 2, 3, 4, 2, 5}) pickWeapon(weapon);
  Press("buttonClose");
  Wait(0.5);
  // Rows count from 0 and ids from 1. Rows 1, 2 and 3 give weapons 2, 3 and 4; row 4 turns the
  // last into 5; row 2 again takes 3 away; row 5 turns 5 into 6. That leaves 2, 0, 6 behind hero
  // 2.
  const List<std::int32_t> saved{1, 1, 0, 0, 2, 2, 0, 6, 0, 0, 0, 0, 0, 0};
  Press("buttonSave");
  EXPECT_EQ(team, saved);

  open();
  pickHero(2);
  // The last popup is the picker. Its own button isn't pressed, so hero 3 must not get into the
  // team.
  Game::Instance().popupActive.back()->ClosePopup();
  Wait(0.5);
  Press("buttonSave");
  EXPECT_EQ(team, saved);
}

// The player doesn't have hero 9, so his place is emptied together with weapon 5. Hero 1 stays in
// the second place and doesn't move up.
TEST_F(ArenaTest, AHeroWhoHasGoneLeavesAFreePlace) {
  List<std::int32_t> team;
  PopupFormationSetTeam::ShowUp(nullptr, Team({9, 5, 0, 0, 1, 6, 0, 0, 0, 0, 0, 0, 0, 0}), nullptr)
      ->SetClickCb("Go", [&](const TeamFormation& sent) { team = sent.ToListServerId(); });
  Frame();
  EXPECT_TRUE(Find("m_LstCellSlotArenaTeam")->FindChild("goBtnSelectWeapon")->IsActive());
  Press("buttonSave");
  EXPECT_EQ(team, (List<std::int32_t>{0, 0, 0, 0, 1, 6, 0, 0, 0, 0, 0, 0, 0, 0}));
}

TEST_F(ArenaTest, APetComesAtOnceUnlessItIsWeak) {
  Keep(PetType::MONSTER, 1, 0);
  Keep(PetType::MONSTER, 2);
  const auto editor = PopupFormationSetTeam::ShowUp(nullptr, Team({}), nullptr);
  List<std::int32_t> team;
  editor->SetClickCb("Go", [&](const TeamFormation& edited) { team = edited.ToListServerId(); });
  Frame();
  // The player holds monsters but no animal, and monsters don't count here.
  Press("m_SlotSelectPet");
  EXPECT_TRUE(Find("Bạn chưa có thú cưng nào"));
  // Reads the monster from a saved team, since the editor hands its ids over when it saves.
  const auto monster = [&] {
    Press("buttonSave");
    return team[13];
  };
  Press("m_SlotSelectMonster");
  Wait(0.5);
  // The weak monster is in row 0. Tapping it leaves the invitation to choose one standing.
  Press("item_0");
  Frame();
  EXPECT_TRUE(Find("Chọn quái vật"));
  Press("item_1");
  Frame();
  Press("buttonClose");
  Wait(0.5);
  // The picker has gone and the editor is what remains.
  EXPECT_EQ(Size(Game::Instance().popupActive), 1);
  EXPECT_EQ(monster(), 2);
  Press("m_SlotSelectMonster");
  Wait(0.5);
  Press("LBL_REMOVE");
  Press("buttonClose");
  Wait(0.5);
  EXPECT_EQ(monster(), 0);
}

// Follows the editor that opens by itself for a player without a defence: it must come once
// however often the status arrives, come back after a refused save, and stay away when the hub has
// been closed.
TEST_F(ArenaTest, WhoHasNoDefenceGetsItsEditorOnce) {
  Screens::PopupWorldArena(false);
  EXPECT_EQ(Sent(), (Texts{"444", "421 [6]"}));
  Press("BuyTicket");  // nothing is known yet
  EXPECT_EQ(Editors(), 0);
  Answer(IAction::ARENA_STATUS, Status(false));
  Answer(IAction::ARENA_STATUS, Status(false));
  EXPECT_EQ(Editors(), 1);
  // An empty defence may be saved, unlike an empty team for an attack.
  Press("buttonSave");
  EXPECT_EQ(Editors(), 0);
  EXPECT_EQ(Sent(), Texts{"449 [0,0,0,0,0,0,0,0,0,0,0,0,0,0]"});
  // A first value of 0 is a refusal. The hub says so and asks for the status again, and that
  // answer brings the editor back.
  Answer(IAction::ARENA_SET_DEFEND_TEAM, CommonVector({0}));
  EXPECT_TRUE(Find(Label("LBL_SAVE_FORMATION_FAILED")));
  EXPECT_EQ(Sent(), Texts{"444"});
  Answer(IAction::ARENA_STATUS, Status(false));
  EXPECT_EQ(Editors(), 1);

  EnterScene();
  // The answer arrives after the hub has closed and must not open an editor for it.
  Screens::PopupWorldArena(false)->ClosePopup();
  Answer(IAction::ARENA_STATUS, Status(false));
  EXPECT_EQ(Editors(), 0);
}

// Reaching the arena finishes the step that led there in both cases. With a defence the guide is
// over; without one it goes on to the lesson of the editor.
TEST_F(ArenaTest, TheGuideToTheArenaEndsThereForWhoHasADefence) {
  auto& tutorial = TutorialManager::Instance();
  for (const bool hasDefence : {true, false}) {
    EnterScene();
    tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_ARENA);
    Screens::PopupWorldArena(false);
    Answer(IAction::ARENA_STATUS, Status(hasDefence));
    EXPECT_EQ(tutorial.IsNotTutRunning(), hasDefence);
    EXPECT_FALSE(tutorial.IsAt(TutorialAction::ACT_MOVE_HOME_TO_ARENA));
  }
}

// The lesson of the editor, with pets and without.
TEST_F(ArenaTest, TheTutorialSetsUpATeam) {
  auto& tutorial = TutorialManager::Instance();
  for (const bool hasPets : {false, true}) {
    EnterScene();
    if (hasPets)
      for (const auto type : {PetType::ANIMAL, PetType::MONSTER}) Keep(type, 1);
    tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_ARENA);
    Screens::PopupWorldArena(false);
    Answer(IAction::ARENA_STATUS, Status(false));
    // Skips the steps before the editor's part, which need no taps here.
    while (!tutorial.IsAt(TutorialAction::ACT_UNLOCK_ARENA_SHOW_FORMATION_SELECT))
      BridgeEvent::DoneTutorialAction();
    Sent();
    // At most 20 taps, so a lesson that is stuck fails the test and doesn't hang it.
    for (int i = 0; i < 20 && !tutorial.IsAt(TutorialAction::ACT_NPC_SAY); ++i) {
      Wait(0.7);
      Press("m_Button");  // of the hand
      Wait(0.7);
    }
    EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_NPC_SAY)) << hasPets;
    const std::string pets = hasPets ? "1,1" : "0,0";
    // The lesson gives hero 1 the weapons 1, 2 and 3. The last two ids are the pet and the
    // monster, which stay 0 for a player who has none.
    EXPECT_EQ(Sent(), Texts{"449 [1,1,2,3,0,0,0,0,0,0,0,0," + pets + "]"});
    Answer(IAction::ARENA_STATUS, Status(true));
    BridgeEvent::DoneTutorialAction();
    Wait(0.7);
    Press("m_Button");  // at the first opponent's
    // The attack opens the editor once more, and with that the guide ends.
    EXPECT_EQ(Editors(), 1);
    Frame();
    EXPECT_TRUE(tutorial.IsNotTutRunning());
  }
}

// Answers about a player don't say whom they are about, so they are matched to the requests in
// order. Player 7's window is closed before his answer comes, and that answer must not show up in
// player 8's window.
TEST_F(ArenaTest, AnswersBelongToWhomTheyWereAskedFor) {
  OpenHub();
  for (const int row : {0, 1}) {
    Press("item_" + Decimal(row));
    Wait(0.5);
    if (row == 0) Game::Instance().popupActive.back()->ClosePopup();
    Wait(0.5);
  }
  EXPECT_EQ(Sent(), (Texts{"450 [7]", "450 [8]"}));
  EXPECT_FALSE(Find("m_CellPet")->FindChild("buttonSelect")->IsActive());  // it is not his to fill
  Answer(IAction::ARENA_PLAYER_INFO, Defenders(3));
  EXPECT_FALSE(Shows("m_SlotHero"));
  auto team = Defenders(4);
  // Weapon 20 must be drawn from the answer, as the player's own inventory can't supply it.
  team.heroes[0].weapons.emplace_back().id = 20;  // the player has none of these
  Answer(IAction::ARENA_PLAYER_INFO, team);
  EXPECT_TRUE(Shows("m_SlotHero"));
  EXPECT_TRUE(Shows("itemWeaponUI"));
  const auto& known = PopupWorldArena::m_DictCacheUserArenaTeam;
  // The closed window's answer isn't kept: player 8 is the one entry.
  ASSERT_EQ(known.size(), 1u);
  EXPECT_EQ(known.at(8).heroes[0].avatar, 4);

  // The best players are those of the arena, which was asked for first.
  PbListUser best;
  best.aUser = {User(1)};
  Game::Instance().session->RankingStatus(1);
  Answer(IAction::RANKING_STATUS, best);
  EXPECT_TRUE(Shows("m_LstTopPlayer"));
  // This empty answer belongs to the second request, so the list from the first must stay.
  Answer(IAction::RANKING_STATUS, PbListUser());
  EXPECT_TRUE(Shows("m_LstTopPlayer"));
}

TEST_F(ArenaTest, AnAttackTakesATicketAndATeam) {
  auto& inventory = PlayerInventory::Instance();
  OpenHub();
  inventory.SetItemConsum(kTicket, 0);
  // Without a ticket the attack stops before the editor opens.
  Press("buttonAttack");
  EXPECT_TRUE(Find("Bạn đã hết vé đấu trường"));
  EXPECT_EQ(Editors(), 0);
  inventory.SetItemConsum(kTicket, 1);
  Press("buttonAttack");
  Frame();
  EXPECT_EQ(Sent(), Texts{"450 [7]"});
  // The editor is open already, but the opponent's side waits for his team.
  EXPECT_FALSE(Shows("goToEnemy"));
  Answer(IAction::ARENA_PLAYER_INFO, Defenders(3));
  EXPECT_TRUE(Shows("goToEnemy"));
  // No formation was saved, so the team is empty. It is refused and nothing is sent.
  Press("buttonSave");
  EXPECT_TRUE(Find("Hãy xếp ít nhất một anh hùng vào đội"));
  EXPECT_EQ(Sent(), Texts());

  // The saved formation becomes the team that the editor for the attack starts with.
  SettingManager::SaveFormationArena(Team({2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}));
  OpenHub();
  Press("buttonAttack");
  Frame();
  Press("buttonSave");
  Press("buttonSave");
  // The 14 ids are followed by the opponent's id, 7. The second press sends no second attack, and
  // his team isn't asked for again because it was cached above.
  EXPECT_EQ(Sent(), (Texts{"445 [2,3,0,0,0,0,0,0,0,0,0,0,0,0,7]", "15"}));
  // Whoever closes everything meanwhile still has to fight.
  for (const auto& popup : List<Ref<BasePopup>>(Game::Instance().popupActive)) popup->ClosePopup();
  Wait(0.5);
  PbBattleArena fight;
  fight.mapInfo = {15, 0, 1, 0, 1, 0};
  // Both sides share one record here, and one team below, so what is filled in through my side
  // holds for the opponent too.
  fight.myInfo = fight.oppInfo = Make<PbBattleArenaUserInfo>();
  fight.myInfo->avatar = {0, 1};
  fight.myTeam = fight.oppTeam = Make<PbBattleListArenaHero>();
  auto& hero = fight.myTeam->team.emplace_back();
  hero.avatar = hero.heroType = 1;
  Answer(IAction::ARENA_ATTACK, fight);
  Wait(1.6);
  EXPECT_EQ(World::SceneName(), "ArenaScene");

  // It ends while somebody runs up.
  Wait(1);
  PbEndGame end;
  end.popupId = static_cast<int>(PopupType::POPUP_END_ARENA);
  end.isWin = true;
  end.info = Make<CommonVector>(List<std::int64_t>{20, -10});
  // The end comes while the fight is still being shown; the way back must work all the same.
  Answer(IAction::END_GAME, end);
  Wait(2);
  Press("LBL_BACK");
  EXPECT_EQ(Sent(), Texts{"37 [6]"});
}

TEST_F(ArenaTest, TicketsAreBoughtUpToTheDaysLimit) {
  OpenHub();
  Press("BuyTicket");
  Wait(0.5);
  // Ten more are asked for, but the day allows 5, so the message below carries 5.
  Press("+10");
  Press("LBL_BUY", 1);
  EXPECT_EQ(Sent(), Texts{"448 [5]"});
  // Three tickets held and five bought make the 8 in this answer, and the hub shows that number.
  Answer(IAction::ARENA_BUY_TICKET, CommonVector({2, 900, -100, 6, kTicket, 8, 5}));
  Wait(0.5);
  EXPECT_EQ(TextOf("m_ItemTicket"), "8");
  auto status = Status(true);
  // Five bought of at most five leaves nothing to buy.
  status.curBuyTicket = 5;
  Answer(IAction::ARENA_STATUS, status);
  Press("BuyTicket");
  EXPECT_TRUE(Find("Đã hết lượt mua"));
}

// The ranks stand on both sides of the bands' edges: 3 still gets 80 gems and 4 gets 50, 10 still
// gets 50 and 11 gets 30. Rank 1000 is the last with a reward.
TEST_F(ArenaTest, RewardsFollowTheBandOfTheRank) {
  const struct {
    int rank, gems;
  } cases[] = {{1, 100}, {2, 80}, {3, 80}, {4, 50}, {10, 50}, {11, 30}, {1000, 5}, {1001, 0}};
  for (const auto& c : cases) {
    OpenHub();
    // Set after the hub has opened, because its status carries rank 4.
    GameContext::Instance().mUser->arenaRank = c.rank;
    Press("LBL_REWARD");
    Wait(0.5);
    EXPECT_EQ(TextOf("m_TextMyRank"), "Hạng: " + Decimal(c.rank));
    const auto* gems = Find("m_TfMyReward")->FindChild("m_TextNumber");
    // Without a reward there is no number to find, which counts as 0.
    EXPECT_EQ(gems ? gems->GetComponent<Text>()->GetText() : "0", Decimal(c.gems)) << c.rank;
  }
}

TEST_F(ArenaTest, TheHistoryTellsWhoHasWon) {
  constexpr int kMe = 42, kOther = 7;
  PbListHistory history;
  for (const int target : {kMe, kOther})
    for (const int status : {1, 2}) {
      auto& fight = history.history.emplace_back();
      fight.targetId = target;
      fight.status = status;
      fight.user = Make<PbUser>(User(kOther));
      fight.user->pointRank = 300;
      fight.myPoint = 100;
      const bool hasWon = (target == kOther) == (status == 1);
      fight.point1 = hasWon ? 20 : -10;
      fight.point2 = hasWon ? -10 : 20;
    }
  OpenHub();
  Answer(IAction::ARENA_HISTORY, history);
  Wait(0.5);
  const std::string won = "<color='#6BFF00'>(+20)</color>", lost = "<color='#FF0000'>(-10)</color>";
  const std::string me = "Điểm: 100", other = "Điểm: 300";
  const std::pair<std::string, std::string> rows[] = {{other + won, me + lost},
                                                      {other + lost, me + won},
                                                      {me + won, other + lost},
                                                      {me + lost, other + won}};
  for (int i = 0; i < 4; ++i) {
    const auto points = [&](std::string_view side) {
      return Find("item_" + Decimal(i))
          ->FindChild(side)
          ->FindChild("m_TextPoint")
          ->GetComponent<Text>()
          ->GetText();
    };
    EXPECT_EQ(points("m_Attacker"), rows[i].first) << i;
    EXPECT_EQ(points("m_Defender"), rows[i].second) << i;
  }
}

TEST_F(ArenaTest, CardsTellWhatTheyBring) {
  EXPECT_EQ(ArenaMonster::ToDesc({}), "");
  // The list is read in pairs of an id and a value. Pairs with id 999 give no line, and no line
  // break is left at the end.
  EXPECT_EQ(ArenaMonster::ToDesc({3, 50, 999, 1, 10, 7, 999, 1}), "Tấn công +50\nMáu +7");
}

TEST_F(ArenaTest, TheLobbyShowsWhatScriptsSearch) {
  const auto lobby = PopupArena::ShowUp();
  Frame();
  EXPECT_FALSE(Shows("m_LstPanel"));
  // Scripts set this flag from outside. The checks afterwards bring the panels in line with it:
  // the first still offers to search, the second to cancel.
  lobby->isFind2 = true;
  lobby->CheckPanel1();
  lobby->CheckPanel2();
  EXPECT_EQ(TextOf("m_LstTextFind", 0), "Tìm trận");
  EXPECT_EQ(TextOf("m_LstTextFind", 1), "Hủy");
  EXPECT_TRUE(Shows("m_LstGoFinding"));
}

}  // namespace
