// What scripts attach to fighters and weapons, and the camera that follows them.
#include "base/Game.h"
#include "base/SoundManager.h"
#include "battle/hud/BattleUI.h"
#include "battle/hud/HealthBars.h"
#include "battle/hud/HitTexts.h"
#include "battle/hud/Weapon.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "localserver/Fight.h"
#include "shell/CanvasHelper.h"
#include "tests/battle/BattleRoom.h"
#include "ui/items/PlayerEffects.h"
#include "ui/lists/DisplayObjectPool.h"
#include "ui/map/MainCameraController.h"
#include "ui/motion/NumberBitMap.h"

namespace {

class VisualsTest : public ScreenTest {
 protected:
  // Puts a prefab on the canvas and gives back the component asked for. The object belongs to the
  // scene, so the reference lasts only as long as the object does.
  template <class T>
  static T& New(std::string_view prefab) {
    return *Instantiate(Resources::Load<Template>("Battle/Prefabs/" + std::string(prefab)),
                        CanvasHelper::GetCanvas())
                ->GetComponent<T>();
  }
  static float Part(std::string_view bar) {
    return Find(bar)->GetComponentInChildren<Slider>(true)->Value();
  }
};

TEST_F(VisualsTest, HealthLeavesATrailAndArmourCoversIt) {
  auto& bar = New<HealthBarEff>("HealthBarEff");
  bar.InitData(1000, 1000);
  bar.InitDataNewHp(200);
  // The red part jumps to the new health at once, 200 of 1000, while the yellow one stays behind
  // and sinks to it over time.
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarRed"), 0.2f);
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarYellow"), 1);
  Wait(5);
  EXPECT_NEAR(Part("m_SliderHealthBarYellow"), 0.2f, 0.01f);

  const auto color = [] {
    return Find("m_SliderHealthBarRed")->FindChild("fillRect")->GetComponent<Image>()->GetColor();
  };
  // The colour changes between 68 and 67 percent and again between 34.1 and 34 percent. Health
  // below zero keeps the last colour.
  const std::pair<float, Color> cases[] = {{680, {1, 0, 0, 1}},
                                           {670, {1, 0.5f, 0, 1}},
                                           {341, {1, 0.5f, 0, 1}},
                                           {340, {0.5f, 0, 0, 1}},
                                           {-5, {0.5f, 0, 0, 1}}};
  for (const auto& [health, wanted] : cases) {
    bar.InitDataNewHp(health);
    EXPECT_EQ(color(), wanted) << health;
  }

  bar.InitData(1000, 600);
  bar.InitDataNewArmor(500);
  // 600 health and 500 armour are more than the bar's 1000. The bar is full, and red gives way
  // from 0.6 to the 0.5 that the armour leaves it.
  EXPECT_FLOAT_EQ(Part("m_SliderArmorUnder"), 1);
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarRed"), 0.5f);
  bar.InitDataNewArmor(0);
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarRed"), 0.6f);
}

TEST_F(VisualsTest, WhoIsRevivedHasHisWholeHealth) {
  auto& bar = *Instantiate(Template::Parse("Bar", R"(
      <Slider><also.HealthBar/><Image name="fill fillRect"/></Slider>)"))
                   ->GetComponent<HealthBar>();
  bar.Init(100, 100);
  bar.updateSlibar(10);
  // Short enough that the drop to 10 may still be under way. The revival has to win over it, or
  // the bar would sink again during the next wait.
  Wait(0.05);
  bar.Revive();
  bar.SetActive(true);
  Wait(0.2);
  EXPECT_EQ(bar.GetComponent<Slider>()->Value(), 1);
}

TEST_F(VisualsTest, WhatIsMissingThrows) {
  // Builds an object out of nothing but the components named in the text, so that what they rely
  // on isn't there.
  const auto make = [](std::string_view text) { return Instantiate(Template::Parse("T", text)); };
  EXPECT_THROW(make("<HealthBar/>")->GetComponent<HealthBar>()->updateSlibar(1), NoneError);
  auto* camera = make("<MainCameraController/>")->GetComponent<MainCameraController>();
  EXPECT_THROW(camera->ReCalHalfWidth(), NoneError);
  EXPECT_THROW(camera->ZoomOutIn(9, 1, 1), NoneError);
  auto* number = make(R"(<ItemTextHit><NumberBitMap name="m_NumberBitMap"/></ItemTextHit>)")
                     ->GetComponent<ItemTextHit>();
  EXPECT_THROW(number->SetData("1", 1, false), NoneError);
  Logged();  // the camera's own hook
}

TEST_F(VisualsTest, ANumberOfAHitTellsWhenItHasFallen) {
  auto& number = New<TextHit>("TextHit");
  int fallen = 0;
  number.SetCbActionSequenceDone([&] { ++fallen; });
  const auto digits = [] {
    int shown = 0;
    // Only active images count, since digits of a longer number may remain as inactive ones.
    for (const auto* image : Find("m_NumberBitMap")->Child(0)->Children())
      shown += image->IsActive() ? 1 : 0;
    return shown;
  };
  // Attack and magic are shown as one sum: 1000 and 234 make four digits. A critical hit has one
  // sign more than its digits, except for zero. 1'234'567'936 is a multiple of 128, the step
  // between floats of that size, so it is held exactly.
  const std::tuple<bool, float, float, int> cases[] = {{false, 1000, 234, 4},
                                                       {true, -1234, 0, 5},
                                                       {false, 0, 0, 1},
                                                       {true, 0, 0, 1},
                                                       {true, 1'234'567'936, 0, 11}};
  for (const auto& [isCrit, attack, magic, shown] : cases) {
    number.Create(ItemHitData::New(isCrit, attack, magic), 0);
    Frame();
    EXPECT_EQ(digits(), shown) << attack;
    Wait(1);
    EXPECT_EQ(Find("m_textAtk")->LocalScale().x, isCrit ? 1.5f : 1.0f) << attack;
  }
  Wait(1);
  // Five numbers were started about a second apart, each before the last one had finished. Those
  // cut short report nothing; only the fifth calls back, between 2 and 2.5 s after its start.
  EXPECT_EQ(fallen, 0);
  Wait(0.5);
  EXPECT_EQ(fallen, 1);
  number.Create(ItemHitData::New(false, 1, 0), 0);
  EXPECT_EQ(Find("m_textAtk")->LocalPosition(), Vector2());  // no longer where the last one fell
}

TEST_F(VisualsTest, AWeaponBearsTheTrailOfItsElement) {
  auto& weapon = New<Weapon>("Weapon");
  // Faction 0 has no trail of its own and is treated as 1. Trails are the children in order, trail
  // 1 being child 0, and exactly one of them is active.
  for (const auto& [faction, told] : {std::pair{0, 1}, {1, 1}, {4, 4}}) {
    weapon.SetData(7, faction);
    EXPECT_EQ(weapon.GetFaction(), told);
    for (int trail = 1; trail <= 5; ++trail)
      EXPECT_EQ(weapon.gameObject().Child(trail - 1)->IsActive(), trail == told);
  }
}

TEST_F(VisualsTest, AMarkerGrowsIntoItsEffect) {
  const auto make = [](std::string_view time) {
    return Instantiate(Template::Parse("Effect", Format(R"(
      <EffectBase time="{0}"><Object name="target" scale="2 2"/><Object name="Eff"/></EffectBase>)",
                                                        time)));
  };
  const GameObject* slow = make("0.5");
  // A marker that takes no time shows its effect at once, without a first frame in which only the
  // target is seen.
  EXPECT_TRUE(make("0")->FindChild("Eff")->IsActive());
  EXPECT_FALSE(slow->FindChild("Eff")->IsActive());
  Wait(0.35);
  EXPECT_NEAR(slow->FindChild("target")->LocalScale().x, 1.6f, 0.01f);
  Wait(0.15);
  EXPECT_TRUE(slow->FindChild("Eff")->IsActive());
}

TEST_F(VisualsTest, ScriptsShowTheirOwnNumbersEffectsAndResults) {
  New<TextHit>("TextHit");
  // Covers both forms of SetData, with the data of a hit and with a plain text. EffectUI takes
  // milliseconds, so 1500 is printed as 1.5.
  ZURAZevo::ZRLuaEnv::Instance().AddLuaScript("test.lua", R"(
    local number = GetComponent(FindObject("m_textAtk"), "ItemTextHit")
    number:SetData(ItemHitData(true, 1234, 0), 1)
    number:SetData("77", 1, false)
    local effect = EffectUI(7, {x = 1, y = 2}, 1500)
    PopupEndArena.ShowUp(PbEndGame{star = 2, isWin = true})
    print(effect.effectId, effect.instancePos.y, effect.timeActive, effect.isActive))");
  Instantiate(Template::Parse("Room", R"(<ZRLuaBehaviour luaScript="test.lua"/>)"));
  Frame();
  EXPECT_EQ(Logged(LogLevel::ERROR), std::vector<std::string>());
  EXPECT_EQ(Logged(LogLevel::INFORMATION).back(), "7\t2.0\t1.5\ttrue");
  EXPECT_TRUE(Find("PopupEndArena(Clone)"));
}

// ---- What a fight shows, as its script makes it

class FightLooksTest : public BattleRoomTest {
 protected:
  // Wraps a single piece of news in a state, so that a test can tell the room something without
  // running a fight that leads to it.
  static PbState StateOf(FightNews news, const List<std::int64_t>& numbers) {
    PbState state;
    PbUnitUpdate& update = state.aUnitUpdate.emplace_back();
    update.type = static_cast<int>(news);
    update.data.push_back(Fight::Block(numbers));
    return state;
  }
  void Tell(FightNews news, const List<std::int64_t>& numbers) {
    Answer(IAction::TABLE_STATE, StateOf(news, numbers));
  }
  // Maps two opposite corners to the root, which makes rectangles of different parents comparable.
  // It suits objects that aren't rotated.
  static Rect Place(const GameObject& object) {
    const Rect place = object.LocalRect();
    const Vector2 low = object.ToRoot({place.x, place.y}),
                  high = object.ToRoot({place.x + place.width, place.y + place.height});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
  }
  // The places of those that can be read.
  static List<Rect> Numbers() {
    constexpr float kReadable = 0.6f;
    List<Rect> places;
    for (const auto* number :
         FindComponent<BattleUI>()->GetPoolTextHit()->gameObject().Children()) {
      if (!number->IsActive()) continue;
      const GameObject* shown = number->Child(0);
      // A number that has faded below this may be overlapped by others, since nobody reads it any
      // more.
      if (shown->GetComponent<CanvasGroup>()->Alpha() < kReadable) continue;
      // The size on the screen is that of the digits times the scales of both objects above them,
      // laid out around the middle of the shown part.
      const Vector2 size = number->GetComponentInChildren<NumberBitMap>()->Size() *
                           shown->LocalScale() * number->LocalScale(),
                    middle = shown->Position();
      places.push_back({middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y});
    }
    return places;
  }
};

TEST_F(FightLooksTest, AScriptShowsAWholeFight) {
  ZURAZevo::ZRLuaEnv::Instance().AddLuaScript("test.lua", R"(
    for element = 0, 5 do
      local mark = Instantiate(LoadPrefab("Battle/Prefabs/Mark" .. element))
      mark:SetPosition{x = element * 2.4 - 8, y = element % 2 * 3}
      SetScale(mark, element == 5 and 1.8 or 1.1)
      GetComponent(mark, "EffectBase").time = 1
      mark:SetActive(true)
    end
    Instantiate(LoadPrefab("Battle/Prefabs/Bullet")):SetPosition{x = 2, y = 2}
    for i, state in ipairs{"slow", "stun", "burn", "heal", "shield", "strength"} do
      local fighter = Instantiate(LoadPrefab("Battle/Prefabs/Fighter"))
      fighter:SetPosition{x = i * 2 - 9, y = -2}
      local figure = GetComponent(fighter, "SkeletonRenderer")
      LoadHero(figure, i)
      figure:Play("idle", true)
      fighter:FindChild("effects"):FindChild(state):SetActive(true)
      local health = GetComponent(fighter:FindChild("health"), "HealthBarEff")
      health:InitData(1000, 1000)
      health:InitDataNewHp(650)
      health:SetFaction(math.min(i, 5))
      if state == "shield" then health:InitDataNewArmor(250) end
    end
    local hud = GetComponent(FindObject("Display"), "BattleUI")
    local number = GetPooledObject(hud:GetPoolTextReHp(), "")
    number:SetPosition(CanvasPlace{x = 0, y = 2})
    GetComponent(number, "TextReHp"):Create("+120")
    local hit = GetComponent(GameContext.curPlayer, "HitCharacter")
    function Start()
      hit:PlayHit()
      for _, sound in ipairs{"shuriken", "player_be_hit", "player_revival"} do
        SoundManager.PlaySound(sound)
      end
    end)");
  // The script looks for the hud by this name, so it has to be set before the script is
  // instantiated.
  FindComponent<BattleUI>()->gameObject().SetName("Display");
  Instantiate(Template::Parse("Room", R"(<ZRLuaBehaviour luaScript="test.lua"/>)"));
  const auto& figure = *GameContext::Instance().curPlayer->GetComponent<SkeletonRenderer>();
  // Taken before the first frame: the script's Start() plays the hit, which changes the colour for
  // a while.
  const Color usual = figure.color;
  Wait(0.1);
  EXPECT_NE(figure.color, usual);
  Wait(0.4);
  EXPECT_EQ(figure.color, usual);
  SavePicture("fight_marks");
  GameObject* healed = Find("textReHp");
  Wait(0.25);
  SavePicture("fight_bursts");
  Wait(0.3);
  EXPECT_FALSE(healed->IsActive());
  EXPECT_EQ(Logged(LogLevel::ERROR), std::vector<std::string>());
}

// However long its frames last.
TEST_F(FightLooksTest, AMarkIsFullWhenTheServerSays) {
  for (const int milliseconds : {600, 900, 1400})
    for (const float frame : {1 / 60.0f, 0.07f}) {
      Tell(FightNews::MARKED, {0, 4, 0, 0, 1000, milliseconds});
      const GameObject* mark = Find("Mark4(Clone)");
      const auto shows = [mark](const char* part) { return mark->FindChild(part)->IsActive(); };
      float time = 0;
      for (; !shows("Eff"); time += frame) {
        EXPECT_TRUE(shows("reach") && shows("target"));
        Frame(frame);
      }
      // The loop sees the effect only at the end of a frame, so the time may be off by a frame and
      // some rounding: 0.105 s for frames of 0.07 s.
      EXPECT_NEAR(time, static_cast<float>(milliseconds) / 1000, 1.5f * frame);
      EXPECT_FALSE(shows("reach") || shows("target"));
      // Lets the burst go away, so that Find() meets the new mark in the next round and not this
      // one.
      Wait(1);
    }
}

TEST_F(FightLooksTest, MarksGoWithWhomTheyBelongTo) {
  Fighter hero, other;
  hero.health = other.health = hero.attack = 1000;
  hero.weapons = {{.id = 1}};
  other.kind = Fighter::OPPONENT;
  other.speed = 3;
  Fight fight({}, {other});
  const int id = fight.Join(hero, {0, -5});
  const auto isMarked = [] { return FindObject("Mark0(Clone)") != nullptr; };
  // One step of the server, its state, and a frame for the room, so that what is seen can be
  // compared with the fight after each step.
  const auto play = [&] {
    fight.Step();
    Answer(IAction::TABLE_STATE, fight.Tell());
    Frame(0.05f);
  };
  while (!isMarked() && fight.Seconds() < 5) play();
  ASSERT_TRUE(isMarked());
  fight.Throw(id, 0);
  while (fight.Fallen().empty()) play();
  // Checked right after the state that tells of the fall: the mark goes with its owner and doesn't
  // run to its end.
  EXPECT_FALSE(isMarked());
}

// Also what kills, and who falls to one throw of several rays: it is one number.
TEST_F(FightLooksTest, AKillingBlowIsSeenBeforeItsVictimGoes) {
  Fighter hero, other;
  hero.health = hero.attack = 1000;
  hero.weapons = {{.id = 1, .element = 4, .rays = 3}};
  hero.weapons.resize(5);
  other.kind = Fighter::OPPONENT;
  // More than the attack of 1000, so that one ray alone isn't meant to be enough: the rays that
  // meet him have to count together.
  other.health = 1100;
  Fight fight({}, {other});
  const int id = fight.Join(hero, {0, -5});
  const auto play = [&] {
    fight.Step();
    Answer(IAction::TABLE_STATE, fight.Tell());
    Frame(0.05f);
  };
  play();
  fight.Arrive(id, {2, -5});  // where all rays meet him
  fight.Throw(id, 0);
  while (fight.Fallen().empty() && fight.Seconds() < 2) play();
  EXPECT_TRUE(FindObject("Fighter(Clone)") && FindObject("HitFaction(Clone)"));
  Wait(0.5);
  // The blows of all rays are added up into one number, which is still readable after half a
  // second. Victim and number are gone half a second later.
  EXPECT_EQ(Numbers().size(), 1);
  Wait(0.5);
  EXPECT_FALSE(FindObject("Fighter(Clone)") || FindObject("HitFaction(Clone)"));
}

// Two opponents around a player who throws all he has, and what hits him.
TEST_F(FightLooksTest, NumbersAndBarsKeepOutOfEachOther) {
  Fighter hero, other;
  // Nobody may fall during the test, or the crowd of numbers would thin out.
  hero.health = other.health = 1e6;
  hero.attack = 1000;
  hero.critical = 0.3;
  for (int i = 1; i <= 5; ++i)
    hero.weapons.push_back({.id = i, .element = i, .cooldown = 1, .rays = i, .penetration = 1});
  other.kind = Fighter::OPPONENT;
  other.element = 5;
  other.rank = 5;
  other.speed = 3;
  other.blow = other.elementsBlow = 100;
  Fight fight({.atOnce = 2}, {other, other});
  // He throws by himself but doesn't walk, so the opponents gather around him and the numbers
  // crowd.
  fight.SetAutomatic(fight.Join(hero, {0, -5}), true, false);
  std::size_t most = 0;
  const auto apart = [](const List<Rect>& places, int frame) {
    for (std::size_t i = 0; i < places.size(); ++i)
      for (std::size_t other = 0; other < i; ++other) {
        // Two rectangles are apart if their centres lie further from each other than half of both
        // sizes, on one axis at least. Widths of 40 and 60 need 50; the small slack allows for
        // those that touch.
        const Vector2 way = places[i].Center() - places[other].Center(),
                      room = (places[i].Size() + places[other].Size()) / 2;
        EXPECT_TRUE(std::abs(way.x) > room.x - 1e-3 || std::abs(way.y) > room.y - 1e-3) << frame;
      }
  };
  for (int frame = 0; frame < 600; ++frame) {
    if (frame % 6 == 0) {
      fight.Step();
      fight.Step();
      Answer(IAction::TABLE_STATE, fight.Tell());
    }
    Frame();
    const auto numbers = Numbers();
    most = std::max(most, numbers.size());
    apart(numbers, frame);
  }
  // Makes sure that there was a crowd at all; with one number at a time nothing could overlap.
  EXPECT_GT(most, 5);
  List<Rect> bars;
  for (const auto* bar : FindObject("tfGame")->GetComponentsInChildren<HealthBarEff>())
    bars.push_back(Place(bar->gameObject()));
  EXPECT_EQ(bars.size(), 3);
  apart(bars, 600);
}

// As after a phone call, when all comes at once.
TEST_F(FightLooksTest, OneSoundAFrameTellsWhatMattersMost) {
  GameObject* player = GameObject::New("Sounds");
  player->AddComponent<AudioSource>();
  player->AddComponent<SoundManager>();
  // The sounds are registered without a clip, so playing one leaves a line in the log that ends
  // with its name. The test hears by reading those lines.
  for (const std::string sound : {"be_hit", "player_be_hit"})  // the log tells who misses them
    Resources::Put("_QVEX/_Pack/Sounds/" + sound, nullptr, AudioClip::StaticType());
  Fighter hero;
  hero.weapons.resize(5);
  Fight fight({}, {});
  const int id = fight.Join(hero, {0, -5}), other = id + 1;
  Answer(IAction::TABLE_STATE, fight.Tell());
  const auto hear = [](const List<int>& struck) {
    Log::Clear();
    // Handed over directly, with no frame in between, so that all blows fall into the single frame
    // that follows.
    for (const int who : struck)
      Game::ProcessKEvent(IAction::TABLE_STATE, PbMethodSerializer::Serialize(StateOf(
                                                    FightNews::STRUCK, {who, 10, 0, 0, 0, 0})));
    Frame();
    List<std::string> heard;
    for (const auto& line : Logged(LogLevel::INFORMATION))
      if (line.starts_with("------- NULL")) heard.push_back(line.substr(line.rfind(' ') + 1));
    return heard;
  };
  EXPECT_EQ(hear({other, other, other}), List<std::string>{"be_hit"});
  // The blow on the player wins although another came before it and one after it. Order doesn't
  // matter, and the frame has one sound.
  EXPECT_EQ(hear({other, id, other}), List<std::string>{"player_be_hit"});
  EXPECT_EQ(hear({}), List<std::string>());
}

TEST_F(FightLooksTest, AnOpponentInFrontLetsTheHeroBeSeen) {
  Fighter hero, other;
  hero.health = other.health = 1000;
  other.kind = Fighter::OPPONENT;
  other.rank = 5;
  other.figure = 21;
  hero.weapons.resize(5);
  // Below the opponent at -5 the hero is in front of him and nothing changes. Above, he is behind,
  // and the opponent has to become pale.
  for (const float y : {-5.5f, -4.5f}) {
    Fight fight({}, {other});
    const int id = fight.Join(hero, {4, y});
    fight.Arrive(id, {4, y});
    // Sets the client's own hero too, so that the first state finds him where the fight has put
    // him.
    GameContext::Instance().curPlayer->SetPosition({4, y});
    fight.Step();
    PbState state = fight.Tell();
    // The others are moved in the state itself, which puts the opponent exactly at (4, -5)
    // wherever the fight had him.
    for (auto& unit : state.unitPos)
      if (unit.id != id) unit.pos->x = 4, unit.pos->y = -5;
    Answer(IAction::TABLE_STATE, state);
    Wait(0.5);
    const GameObject* figure = Find("Fighter(Clone)");
    const auto* look = figure->GetComponent<CanvasGroup>();
    EXPECT_EQ(look->Alpha() < 1, y > -5);
    figure->GetComponent<HitCharacter>()->PlayHit();
    Frame();  // whose colour is pale: he doesn't vanish
    // Both kinds of transparency multiply, so neither alone tells how much of him can be seen.
    EXPECT_GE(look->Alpha() * figure->GetComponent<SkeletonRenderer>()->color.a, 0.3);
    // Clears the room of this round's opponent, or Find() might meet him again in the next round.
    fight.Disperse();
    Answer(IAction::TABLE_STATE, fight.Tell());
    Wait(1);
  }
}

// The server's word doesn't start the countdown anew, nor does another tap; a refusal ends it.
TEST_F(FightLooksTest, AThrowAnswersTheFingerAtOnce) {
  Fighter hero, other;
  hero.health = other.health = 1e6;
  hero.speed = 3;
  hero.weapons = List<FightWeapon>(5, {.id = 1, .cooldown = 5});
  other.kind = Fighter::OPPONENT;
  Fight fight({}, {other});
  const int id = fight.Join(hero, {0, -5});
  fight.Step();
  Answer(IAction::TABLE_STATE, fight.Tell());
  const auto time = [](int slot) {
    Wait(0.05);
    return Find("weapons", slot)->FindChild("textTime")->GetComponent<Text>()->GetText();
  };
  Press("weapons", 0);
  // The server hasn't heard of the throw yet: the countdown starts with the finger.
  EXPECT_EQ(time(0), "5");
  Wait(1);
  fight.Throw(id, 0);
  fight.Throw(id, 1);  // by automatic play
  Answer(IAction::TABLE_STATE, fight.Tell());
  EXPECT_EQ(time(1), "5");
  Press("weapons", 0);
  Tell(FightNews::REFUSED, {0, 4500});
  // More than a second has passed, so less than 4 s are left. The refusal speaks of 4500 ms, which
  // would show as 5, but it must not lengthen the countdown.
  EXPECT_LE(std::stof(time(0)), 4);
  Press("weapons", 2);
  EXPECT_EQ(time(2), "5");
  // One millisecond left is as good as none: the refusal shortens the countdown just started, and
  // the text becomes empty.
  Tell(FightNews::REFUSED, {2, 1});
  Wait(0.1);
  EXPECT_EQ(time(2), "");
}

TEST_F(FightLooksTest, SignsEndWithWhatTheyStandFor) {
  Fighter hero;
  hero.health = 1000;
  hero.weapons.resize(5);
  Fight fight({}, {});
  fight.Join(hero, {0, -5});
  Answer(IAction::TABLE_STATE, fight.Tell());
  // Told to last 9 s, far longer than the test, so that their time can't be what ends them.
  for (const auto kind : {FightSkill::SHIELD, FightSkill::HURT})
    Tell(FightNews::AFFECTED, {1, kind, 9000});
  EXPECT_TRUE(FindObject("shield") && FindObject("burn"));
  // The fourth number is 0: no armour is left, and the shield goes before its time. The burning
  // needs the health in the second number to reach 0.
  Tell(FightNews::STANDS, {1, 900, 1000, 0, 1, 1});
  EXPECT_FALSE(FindObject("shield"));
  EXPECT_TRUE(FindObject("burn"));
  Tell(FightNews::STANDS, {1, 0, 1000, 0, 1, 1});
  EXPECT_FALSE(FindObject("burn"));
}

// Its numbers are those of the fight before, of which something may still fly or last.
TEST_F(FightLooksTest, AnotherFightInTheRoomLeavesNothingBehind) {
  Fighter hero, pet, other;
  hero.health = other.health = 1000;
  hero.weapons = {{.id = 1}};
  pet.kind = Fighter::PET;
  other.kind = Fighter::OPPONENT;
  // Both fights give out the same ids. The second pet has no skill, so a strength still seen after
  // the last wait would come from the fight before.
  for (const auto skill : {FightSkill::STRENGTHEN, FightSkill::NONE}) {
    Fight fight({}, {other});
    const int id = fight.Join(hero, {0, -5});
    pet.skill = {skill, 10, 0.5};
    fight.Join(pet, {0, -5}, Fight::kOwn, id);
    fight.SetAutomatic(id, true, false);
    for (int step = 0; step < 4; ++step) {
      fight.Step();
      Answer(IAction::TABLE_STATE, fight.Tell());
    }
    EXPECT_TRUE(FindObject("Weapon(Clone)") && FindObject("strength"));
  }
  Wait(1);
  EXPECT_FALSE(FindObject("Weapon(Clone)") || FindObject("strength"));
}

// ---- The camera

class CameraTest : public VisualsTest {
 protected:
  CameraTest() {
    GameObject::New("A");
    // B lies 10 away from A, which stays at the origin: at a speed of 10 the flight between them
    // takes one second.
    GameObject::New("B")->SetPosition({6, 8});
  }
  static float Size() { return Camera::Main()->orthographicSize; }
  static Vector2 Place() { return Camera::Main()->gameObject().Position(); }
  MainCameraController& camera = *Instantiate(Template::Parse("Camera", R"(
      <Camera orthographicSize="5"><also.MainCameraController/></Camera>)"))
                                      ->GetComponent<MainCameraController>();
};

TEST_F(CameraTest, ZoomsOutAndComesBackWhateverCameBetween) {
  camera.ZoomOutIn(4, 1, 1);
  Wait(0.5);
  // A size of 4 is smaller than the present 5, so this call doesn't zoom at all.
  EXPECT_EQ(Size(), 5);
  camera.ZoomOutIn(8, 1, 1);
  Wait(0.5);
  // Comes while the zoom to 8 is under way. The camera later returns to 5, where it was before
  // both, and not to the size it had reached by now.
  camera.ZoomOutIn(10, 1, 1);
  Wait(1.4);
  EXPECT_EQ(Size(), 10);
  Wait(1.2);
  EXPECT_EQ(Size(), 5);
}

TEST_F(CameraTest, ChangesItsSizeInSteps) {
  camera.DoChangeCameraSize(5, 7, 1, 0.5f);
  // The last argument is a delay: for the first half second the size stays, and the change takes
  // one second after that.
  Wait(0.5);
  EXPECT_NEAR(Size(), 5, 0.05f);
  Wait(1);
  EXPECT_NEAR(Size(), 7, 0.05f);
  // The steps have to arrive at the target and not stop just short of it.
  EXPECT_GE(Size(), 7);
  // Without duration and delay the new size is there after one frame.
  camera.DoChangeCameraSize(7, 6, 0, 0);
  Frame();
  EXPECT_EQ(Size(), 6);
}

TEST_F(CameraTest, FliesOnceAndFollowsAgain) {
  camera.SetCurPlayer(FindObject("A"), -100, -100, 100, 100);
  camera.SetMoveCamera(FindObject("A"), FindObject("B"), 10, 1);
  Wait(0.5);
  EXPECT_NEAR(Place().y, 4, 0.2f);
  // Asked for during the flight, this shake has no effect although it would last 9 s: the camera
  // lands exactly on B. The next shake, after the landing, does move it.
  camera.ShakeCamera(9, 1, 15, 90);
  Wait(0.6);
  EXPECT_EQ(Place(), (Vector2{6, 8}));
  camera.ShakeCamera(0.4f, 1, 15, 90);
  Wait(0.1);
  EXPECT_NE(Place(), (Vector2{6, 8}));
  Wait(0.4);
  EXPECT_EQ(Place(), (Vector2{6, 8}));
  // The wait of the flight before does not end the next one, which has no way to go.
  camera.SetMoveCamera(FindObject("B"), FindObject("B"), 10, 1);
  // The first flight landed at 1 s, and its wait ends at 2 s. The second began at about 1.6 s and
  // waits until 2.6 s, so at 2.5 s the camera must still be at B.
  Wait(0.9);
  EXPECT_EQ(Place(), (Vector2{6, 8}));
  // Now the second wait is over as well, and the camera is on its way back to A, whom it follows.
  Wait(3);
  EXPECT_NEAR(Place().x, 1, 0.1f);
}

}  // namespace
