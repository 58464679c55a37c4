// Every widget and popup, to be looked at: the pictures lie in the build folder.
#include <algorithm>
#include <filesystem>
#include <functional>
#include <set>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Layout.h"
#include "engine/Skeleton.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "engine/TemplateNode.h"
#include "model/BattleModel.h"
#include "model/BonusModel.h"
#include "model/ItemEquipmentModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "net/ReconnectData.h"
#include "shell/CanvasHelper.h"
#include "shell/ScreenParts.h"
#include "shell/Utils.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"
#include "tests/ui/PetPicker.h"
#include "ui/items/CellMonsterAndPet.h"
#include "ui/items/ClanFlag.h"
#include "ui/items/GameItem.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/items/PlayerUI.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PanelLoading.h"
#include "ui/popups/PopupBlockAndReconnect.h"
#include "ui/popups/PopupBuy.h"
#include "ui/popups/PopupDevMessage.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/popups/PopupItemEquipmentInfo.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/PopupLevelUp.h"
#include "ui/popups/PopupLoadingScene.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupMonsterInfo.h"
#include "ui/popups/PopupNotify.h"
#include "ui/popups/PopupRegisterItem.h"
#include "ui/popups/PopupSavingMode.h"
#include "ui/popups/PopupSetting.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/PopupShowBonusHasHero.h"
#include "ui/popups/PopupTimeCountdown.h"
#include "ui/popups/Toast.h"

namespace {

using namespace Kaivern::Popup;

// Runs each test once per language. A test opens something and calls Show, which takes the
// picture, checks the log and goes back to an empty scene, so one test can go through many popups.
class Gallery : public ScreenTest, public testing::WithParamInterface<Language> {
 protected:
  // The base constructor has already loaded the texts, so switching the language here, before the
  // test's body runs, is enough.
  Gallery() { Speak(GetParam()); }
  void Show(std::string_view name, double seconds = 0.5) {
    // Lets opening animations run first; what needs longer passes its own time.
    Wait(seconds);
    // VI keeps the plain name and KM gets a suffix, as in "cells" and "cells_km". Names must
    // differ across all tests, or a later picture would replace an earlier one.
    SavePicture(std::string(name) + (GetParam() == Language::VI ? "" : "_km"));
    // Comparing with an empty list prints the errors themselves when it fails, which a test for
    // emptiness would not. The picture is saved before, so it is there to look at even then.
    EXPECT_EQ(Logged(LogLevel::ERROR), std::vector<std::string>()) << name;
    // Without this, the next Show would report the same errors again under its own name.
    Log::Clear();
    EnterScene();
  }
};
INSTANTIATE_TEST_SUITE_P(Both, Gallery, testing::Values(Language::VI, Language::KM));

// Something of every kind.
List<Ptr<Record>> AllKinds() {
  const auto db = DbManager::GetInstance();
  List<Ptr<Record>> items;
  // Adds rows until the length of the whole list is a multiple of four, which gives four of a kind
  // if the tables have that many. A table of three would leave the list at, say, 7, and the next
  // one would then add a single row.
  const auto add = [&](const auto& table) {
    for (const auto& row : table)
      if (items.push_back(row); items.size() % 4 == 0) break;
  };
  add(db->m_ListItemConsumable);
  add(db->m_ListItemEquipment);
  add(db->m_ListItemShard);
  add(db->m_ListItemFarmModel);
  // Weapons come by id and are always four, so the length stays a multiple of four if it was one
  // before.
  for (int id = 1; id <= 4; ++id) items.push_back(db->GetItemWeaponCopy(id));
  add(db->m_LstPetModel);
  add(db->m_ListHero);
  add(db->m_ListItemAvatar);
  add(db->m_ListItemDameSkinModel);
  add(db->m_ListItemChatFrame);
  add(db->m_ListItemTrail);
  // Most of these are the tables' own rows, not copies; a test that changes an item has to clone
  // it first.
  return items;
}

// Every record must fill its cell: one that the cell can't show fails at HasItem, before the
// picture is looked at.
TEST_P(Gallery, Cells) {
  GameObject* grid = GameObject::New("Grid", CanvasHelper::GetCanvas());
  grid->SetSizeDelta({1200, 680});
  auto* layout = grid->AddComponent<Grid>();
  layout->gap = {14, 14};
  for (const auto& cell : Utils::FillListItemModelToListGameItem(AllKinds(), grid, 1, false))
    EXPECT_TRUE(cell->HasItem());
  Show("cells");
}

// What may be said of an item in its cell.
TEST_P(Gallery, Marks) {
  const auto db = DbManager::GetInstance();
  // Makes an owned piece. The rank also picks the table row, so rank 5 takes row 5 and then
  // overwrites that row's rank in the copy. change runs last and can override whatever was set
  // before it.
  const auto piece = [&](int rank, int level, auto change) {
    const auto item = db->GetItemEquipmentCopy(db->m_ListItemEquipment[rank]->m_ItemKey);
    item->m_IsHasItem = true;
    item->m_Rank = rank;
    item->m_Level = level;
    item->m_MaxLevel = 15;
    change(*item);
    return item;
  };
  const auto plain = [](auto&) {};
  const auto weapon = [&](int id, int rank) {
    const auto item = db->GetItemWeaponCopy(id);
    item->m_IsHasItem = true;
    item->m_Level = 12;
    item->m_Rank = RankType{rank};
    return item;
  };
  // The same consumable each time, so only the number differs between these cells.
  const auto amount = [&](std::int64_t number) {
    const auto item = db->GetItemConsumableCopy(10);
    item->m_Number = number;
    return item;
  };
  // Cloned, because the stars and rank set here would otherwise change the shared table row for
  // later tests.
  const auto pet = CloneOf(db->m_LstPetModel[1]);
  pet->m_NumStar = 4;
  pet->m_PetRank = RankType::LEGENDARY;
  // Level and limit differ on purpose: the first two pieces are below their limit of 15, the third
  // is at 15 of 15, and the fourth is at 5 of 5 because its own change lowers the limit.
  const List<Ptr<Record>> items = {piece(1, 3, plain),
                                   piece(2, 7, plain),
                                   piece(5, 15, plain),
                                   piece(6, 5, [](auto& item) { item.m_MaxLevel = 5; }),
                                   piece(7, 2, [](auto& item) { item.m_Faction = Faction::LUA; }),
                                   piece(3, 2, [](auto& item) { item.m_TimeExpire = kNoon; }),
                                   piece(3, 2, [](auto& item) { item.m_IsExpired = true; }),
                                   piece(3, 0, [](auto& item) { item.m_IsLockDestroy = true; }),
                                   weapon(1, 3),
                                   weapon(2, 6),
                                   amount(2),
                                   amount(12345),
                                   amount(999999999),
                                   pet};
  GameObject* grid = GameObject::New("Grid", CanvasHelper::GetCanvas());
  grid->SetSizeDelta({1000, 500});
  grid->AddComponent<Grid>()->gap = {30, 40};
  const auto cells = Utils::FillListItemModelToListGameItem(items, grid, 1, false);
  // These two marks are set on the cells, not on the records.
  cells[0]->SetDone(true);
  cells[1]->SetLock(true);
  // A price of two digits and one of seven. A price is set through a call of its own, so these
  // cells are made by hand instead of from the list above.
  for (const auto number : {30, 3'000'000}) {
    auto* cell = Instantiate(Resources::Load<Template>("_Shared/Prefabs/GameItem"), grid)
                     ->GetComponent<GameItem>();
    cell->SetItemPrice(amount(number), false, false);
  }
  // The first cell gets no shard at all, the second a clone of the table's first shard.
  for (const bool isBag : {true, false})
    Instantiate(Resources::Load<Template>("_Shared/Prefabs/GameItem"), grid)
        ->GetComponent<GameItem>()
        ->SetItemShardForBag(isBag ? nullptr : CloneOf(db->m_ListItemShard[0]));
  Show("marks");
}

// Each popup is opened, pictured and dropped with its scene before the next one. No button is
// pressed here, so null will do for an action.
TEST_P(Gallery, Popups) {
  const auto db = DbManager::GetInstance();
  PopupMessage::ShowUp(Label("LBL_NOTIFICATION"), Label("MSG_SERVER_CONNECTION_FAILED"),
                       Label("LBL_ACCEPT"), nullptr, Label("LBL_BACK"))
      ->ShowCheckBox(true);
  Show("message");
  // A copy, so that setting the number leaves the table alone. Both purchase popups below show
  // this same price of 30.
  const auto price = db->GetItemConsumableCopy(10);
  price->m_Number = 30;
  PopupBuyConfirm::ShowUp(Label("MSG_DO_YOU_WANT_TO_BUY_SEED"), Label("LBL_BUY"), price);
  Show("buy_confirm");
  PopupBuyItemNew2::ShowUp(db->m_ListItemConsumable[0], price, 5, 10, 30);
  Show("buy");
  PopupNotify::ShowUp(PopupNotifyType::QUEST, "C");
  Show("notify_quest", 0.8);
  PopupNotify::ShowUp(PopupNotifyType::DEFAULT);
  Show("notify");
  PopupLevelUp::ShowUp(21);
  Show("level_up");
  PopupHelp::ShowUpWithMess(Label("MSG_RULE_USERNAME_1"));
  Show("help");
  PopupBlockAndReconnect::ShowUp()->SetData({ReconnectData::TRYING, 3, 30});
  Show("reconnect");
  // TestScene is the name under which EnterScene stores its scene by default, so there is
  // something to load.
  PopupLoadingScene::ShowUp("TestScene");
  Show("loading", 0.15);
  PopupTimeCountdown::ShowUpBombCountdown(kNoon, 90, "", "");
  Show("countdown");
  PanelLoading::GenPanelLoading()->ShowLoading();
  Show("waiting");
}

// One popup takes several kinds of record, and the calls on its result add buttons or conditions
// to it. Records that the test changes are clones or copies.
TEST_P(Gallery, Items) {
  const auto db = DbManager::GetInstance();
  PopupItemInfo::ShowUp(db->m_ListItemConsumable[0])
      ->SetAction("", Label("LBL_USE"), nullptr, Label("LBL_SELL"), nullptr);
  Show("item");
  PopupItemInfo::ShowUp(db->m_ListDataItemSeeds[0]);
  Show("item_seed");
  PopupItemInfo::ShowUp(db->m_LstPetModel[0]);
  Show("item_pet");
  const auto frame = CloneOf(db->m_ListItemAvatar[0]);
  // Marks the avatar as owned and in use. The clone keeps this out of the table, from which other
  // tests still draw.
  frame->m_IsHasItem = frame->m_IsUsing = true;
  PopupItemInfo::ShowUp(frame)->SetActionAvatar(frame);
  Show("item_in_use");
  const auto hat = PopupItemInfo::ShowUp(db->m_ListItemEquipment[3]);
  hat->SetAction("", Label("LBL_USE"), nullptr);
  hat->SetRequire(3, 5);
  Show("item_required");
  PopupItemInfo::ShowUp(db->m_ListItemConsumable[0])->ButtonShowHowToGet();
  Show("item_ways");
  PopupMonsterInfo::ShowUp(db->m_LstPetModel[1]);
  Show("monster");
  // Looked up by key to get a copy, whose ownership, level and expiry can then be set. All of it
  // is done before ShowUp, so that the popup opens with the finished piece.
  const auto equipment = db->GetItemEquipmentCopy(db->m_ListItemEquipment[3]->m_ItemKey);
  equipment->m_IsHasItem = true;
  equipment->m_Level = 3;
  equipment->m_TimeExpire = kNoon / 1000 + 90000;
  equipment->UpdatePoint({1, 3, 25000, 2, 10, 1200, 3, 21, 40});
  const auto popup = PopupItemEquipmentInfo::ShowUp(equipment);
  // Unlike null, an empty lambda is an action that could be called, though nothing here presses
  // the buttons.
  popup->SetAction([] {}, [] {});
  popup->SetActionLockDestroyCb([](const auto&) {});
  Show("equipment");
  PopupItemEquipmentInfo::ShowUp(db->GetItemEquipmentCopy(31));
  Show("treasure");
}

// One parsed bonus goes to many of the popups and toasts below, so their pictures can be compared.
// Several of them get one or two seconds in place of the usual half before the picture is taken.
TEST_P(Gallery, Rewards) {
  const auto bonus = BonusModel::ParseBonusPreview({1, 500, 2, 30, 6, 9, 10, 6, 24, 3});
  PopupShowBonus::ShowUp(bonus);
  Show("reward", 1);
  // Up to eleven kinds with four items each, 44 in all, against the handful in the bonus above.
  PopupShowBonus::ShowUp(AllKinds());
  Show("reward_many", 2);
  PopupShowBonus::ShowUp(BonusModel::ParseBonusPreview({10, 2, 3, 1, 500}));
  Show("reward_pet", 1);
  PopupShowBonusItem2::ShowUp(Label("MSG_EXPIRED_ITEM"), bonus, true, nullptr);
  Show("reward_titled", 2);
  PopupShowBonusWithAction2::ShowUp(bonus)->ShowActionButton2(33, 10, Label("LBL_LUCKY_SPIN"),
                                                              nullptr);
  Show("reward_again", 2);
  PopupShowBonusWithAction::ShowUp(bonus, Label("LBL_USE"), nullptr,
                                   GameContext::PATH_ACT_MATE_GRAY);
  Show("reward_action");
  PopupShowBonusPreview::ShowUp(bonus);
  Show("reward_preview");
  PopupShowBonusHasHero::ShowUp(
      BonusModel::ParseBonusPreview({5, 1, 5, 2, 1, 500, 2, 30, 6, 9, 10, 6, 24, 3}), true);
  Show("reward_heroes", 1);
  PopupShowBonusHasHero::ShowUp(BonusModel::ParseBonusPreview({5, 3}), true);
  Show("reward_hero", 1);
  Toast::ShowUp(*bonus, false);
  Show("toast_reward");
  Toast::ShowUp(Label("MSG_ALREADY_ON_THIS_MAP"), TypeToastText::TOAST_DEFAULT);
  Show("toast");
  Toast1::ShowUp(Label("MSG_ALREADY_ON_THIS_MAP"));
  Show("toast_plain");
  WorldBonusToast::ShowUp(*bonus, CanvasHelper::GetCanvas(), true)->PlayAnimMove();
  Show("toast_world");
  Toast::ShowUp("", TypeToastText::TOAST_LARGE_RED_TEXT);
  Show("toast_success");
  Toast::ShowUp("", TypeToastText::TOAST_LARGE_GREY_TEXT);
  Show("toast_failure");
}

// Shows a scrolling grid in a window whose template is written on the spot. Six cells of 100 with
// five gaps of 10 take 650 of the grid's 660 units in width.
TEST_P(Gallery, Bag) {
  using ZURAZevo::UIPool::GridPoolGroup;
  GameObject* window = Instantiate(Template::Parse("Bag", R"(
      <Image style="window" size="800 560"><Image style="panel" size="700 440">
        <GridPoolGroup size="660 400" m_ConstraintCount="6" m_CellSize="100 100" m_Spacing="10 10"
            m_ChildAlignment="UpperCenter">
          <ScrollView name="m_ScrollRect" use="_Shared/Prefabs/ScrollList"/>
          <GameItem name="m_CellPrefabs" use="_Shared/Prefabs/GameItem"/>
        </GridPoolGroup></Image></Image>)"),
                                   CanvasHelper::GetCanvas());
  auto& grid = *window->GetComponentInChildren<GridPoolGroup>();
  // Tells the grid how to put a record into a cell, before setAdapter hands over the records.
  grid.howToUseCellData<GameItem, Record>(
      [](GameItem& cell, const Ptr<Record>& item) { cell.SetItem(item); });
  grid.setAdapter(AllKinds());
  // 44 items in six columns need 8 rows, which are 870 units high with their gaps, against a
  // height of 400. So the drag has room to scroll before the picture is taken.
  Drag("viewport", {0, 150});
  Show("bag", 1);
}

TEST_P(Gallery, Players) {
  // Puts an instance of a shared prefab on the canvas; the name must be that of a template in
  // _Shared/Prefabs.
  const auto place = [](std::string_view name, Vector2 at) {
    GameObject* made =
        Instantiate(Resources::Load<Template>("_Shared/Prefabs/" + std::string(name)),
                    CanvasHelper::GetCanvas());
    made->SetAnchoredPosition(at);
    return made;
  };
  for (int i = 0; i < 6; ++i) {
    // Six places 200 apart around the middle: -500, -300 and so on up to 500.
    const float x = static_cast<float>(i) * 200 - 500;
    auto& avatar = *place("PlayerAvatar", {x, 250})->GetComponent<PlayerAvatar>();
    avatar.SetData(i % 2, i + 1, i * 25);
    avatar.SetFrame(i + 1);
    // The first three avatars go without; the others get 9, 12 and 15.
    if (i > 2) avatar.SetVip(i * 3);
  }
  // Starts with all equipment of rank 5 and above; the loop over the heroes adds one treasure at a
  // time.
  List<int> worn;
  for (const auto& item : DbManager::GetInstance()->m_ListItemEquipment)
    if (item->m_Rank >= 5) worn.push_back(item->m_ItemKey);
  for (int i = 0; i < 4; ++i) {
    auto& hero = *place("PlayerUIEff", {static_cast<float>(i) * 290 - 440, -100})
                      ->GetComponent<PlayerUIEff>();
    hero.PlayerAnim(i + 1, "idle", "", false);
    // The list grows from hero to hero, up to 31, 32, 33 and 34 for the last. The first hero still
    // wears nothing, because i is 0 there, so the second one is the first to show equipment, with
    // 31 and 32 on top.
    worn.push_back(31 + i);  // a treasure
    hero.CheckEff(i ? worn : List<int>());
  }
  Show("players", 1.5);
}

TEST_P(Gallery, Pickers) {
  const auto db = DbManager::GetInstance();
  const auto potion = db->GetItemConsumableCopy(12);
  potion->m_Number = 30;
  PopupInputNumItem::ShowUp(potion)->SetTextBtnSelect(Label("LBL_USE"));
  Show("how_many");

  // Filled with clones, because the amounts set below must not reach the shared table.
  List<Ptr<ItemConsumable>> potions;
  for (const auto& item : db->m_ListItemConsumable)
    if (item->m_ItemType == ItemType::ITEM_USE) potions.push_back(CloneOf(item));
  // Twice the key gives each potion an amount of its own, such as 24 for key 12.
  for (const auto& item : potions) item->m_Number = 2 * item->m_ItemKey;
  PlayerInventory::Instance().SetItemConsumModels(potions);
  // A reference, so the assignment below replaces the settings that the context holds and not a
  // local pointer.
  auto& setting = GameContext::Instance().mUserSetting;
  setting = Make<UserSettingsModel>();
  setting->slotItem = {60, 12, 30, 0};
  PopupRegisterItem::ShowUp(0, 60);
  Show("quick_slot");
  // Set between the two pictures, so only the second popup opens with this tutorial as the current
  // one.
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_USE_HP);
  PopupRegisterItem::ShowUp(1, 30);
  Show("quick_slot_empty");
}

// Cards in all states, and a screen that picks one.
TEST_P(Gallery, Pets) {
  const auto db = DbManager::GetInstance();
  List<Ptr<PetModel>> pets;
  // No two pets are alike: ranks run from 1 to 7, stars go 0, 1, 2, 3, 0, 1, 2, and health rises
  // by 25 from 0 to the full 150. The table must hold at least seven pets.
  for (int i = 0; i < 7; ++i) {
    const auto pet = CloneOf(db->m_LstPetModel[i]);
    pet->m_PetRank = RankType{i + 1};
    pet->m_NumStar = i % 4;
    pet->m_MaxHP = 150;
    pet->m_HP = 25 * i;
    // True for i = 1 and i = 4, so two of the seven get a bonus list.
    if (i % 3 == 1) pet->m_LstBonusStar = {20};
    pets.push_back(pet);
  }
  GameObject* grid = GameObject::New("Grid", CanvasHelper::GetCanvas());
  grid->SetSizeDelta({1200, 680});
  auto* layout = grid->AddComponent<Grid>();
  layout->cellSize = {190, 236};
  layout->gap = {14, 14};
  // Returns the cell, so that a caller can go on to mark it as selected.
  const auto card = [&](const auto& pet, bool isOwned, PetType type) -> CellMonsterAndPet& {
    auto& cell = *Instantiate(Resources::Load<Template>("Monster/Prefabs/CellMonsterAndPet"), grid)
                      ->GetComponent<CellMonsterAndPet>();
    cell.SetData(Make<PetInfo>(pet, isOwned), type, TypeShowPopupAnimalInfo::UPGRADE);
    return cell;
  };
  // The fourth pet is the only one shown as not owned.
  for (const auto& pet : pets) card(pet, pet != pets[3], PetType::ANIMAL);
  // Three opponents give a selected card, one that isn't owned and an ordinary one. The list must
  // reach index 11.
  for (const int enemy : {0, 5, 11})
    card(Make<PetModel>(*db->lstEnemy[enemy], PetType::MONSTER), enemy != 5, PetType::MONSTER)
        .SetSelected(enemy == 0);
  Show("pets");

  // The picker is opened on one of these pets by its id, so the inventory has to hold them first.
  PlayerInventory::Instance().SetPetModels(pets);
  PetPicker::Open(PetType::ANIMAL, pets[2]->m_Id).OnClickShowSkillDesc();
  Show("pet_picker");
}

// All opponents: each stands, walks, strikes, is hurt and falls.
class Opponents : public ScreenTest {};
// Draws one small figure for every pair of opponent and motion, all in a single picture, and fails
// if the log has anything to say about them.
TEST_F(Opponents, HaveEveryMotion) {
  GameObject* grid = GameObject::New("Grid", CanvasHelper::GetCanvas());
  grid->SetSizeDelta({1260, 700});
  auto* layout = grid->AddComponent<Grid>();
  // Fifteen cells fit across: 15 times 48 and 14 gaps of 35 make 1210 of the 1260 units. That is
  // room for three opponents with five motions each.
  layout->cellSize = {48, 48};
  layout->gap = {35, 48};
  // Messages from setting up the scene must not count, as the last line expects an empty log.
  Log::Clear();
  for (const auto& enemy : DbManager::GetInstance()->lstEnemy)
    for (const char* motion : {"idle", "run", "attack", "hit", "Die"}) {
      auto* figure = GameObject::New("Figure", grid)->AddComponent<SkeletonGraphic>();
      // The id stands in the path twice: an opponent with id 7 is looked for at
      // _QVEX/_Pack/Monster/7/7_SkeletonData.
      figure->SetSkeleton(Resources::Load<SkeletonData>(
          Format("_QVEX/_Pack/Monster/{0}/{0}_SkeletonData", enemy->id)));
      figure->player.Set(motion, false);
    }
  Wait(0.3);
  SavePicture("opponents");
  EXPECT_EQ(Logged(), std::vector<std::string>());
}

TEST_P(Gallery, ClanFlags) {
  GameObject* grid = GameObject::New("Grid", CanvasHelper::GetCanvas());
  grid->SetSizeDelta({1000, 400});
  auto* layout = grid->AddComponent<Grid>();
  layout->cellSize = {144, 180};
  // The first number starts over after 8 while the second goes on: i = 7 gives 8 and 8, i = 8
  // gives 1 and 9.
  for (int i = 0; i < 12; ++i)
    Instantiate(Resources::Load<Template>("Clan/Prefabs/ClanFlag"), grid)
        ->GetComponent<ClanFlag>()
        ->SetData(Utils::MergeClanFlagId(i % 8 + 1, i + 1));
  Show("clan_flags");
}

TEST_P(Gallery, Settings) {
  GameContext::Instance().mBattle = Make<BattleModel>(Make<RoomModel>(0, 0));
  // Only the first picture has the home scene behind it; Show goes back to the empty test scene
  // for the two popups after that.
  World::LoadScene("HomeScene");
  Frame();
  PopupSetting::ShowUp(nullptr);
  Show("settings");
  PopupDevMessage::ShowUp();
  Show("developer");
  Device::SetBattery(0.62f);
  PopupSavingMode::ShowUp();
  Frame();
  // Added after the popup has had a frame, so the picture tells whether it takes up rewards that
  // come while it is open.
  Game::Instance().addBonusBattle(
      *BonusModel::ParseBonusPreview({1, 500, 2, 30, 6, 9, 10, 6, 24, 3}));
  Show("power_saving");
}

// Stored objects and materials are no templates.
bool IsData(const std::filesystem::path& file) {
  // The whole path is searched, so a folder with such a name rules out everything below it.
  return Contains(file.string(), "DataAssets") || Contains(file.string(), "Material");
}

// Loads each template below the two folders by its resource path and passes it on. It returns
// nothing because ASSERT_TRUE requires that; a template that can't be loaded ends the walk, while
// the calling test goes on.
void ForEachTemplate(const std::function<void(const std::string& path, const Template&)>& look) {
  namespace fs = std::filesystem;
  for (const std::string folder : {"_QVEX", "Scenes"})
    for (const auto& file : fs::recursive_directory_iterator(ProjectFolder() / "assets" / folder)) {
      if (file.path().extension() != ".xml" || IsData(file.path())) continue;
      // assets/Scenes/HomeScene.xml becomes Scenes/HomeScene, the form that Resources::Load takes.
      const auto path = fs::relative(file.path(), ProjectFolder() / "assets").replace_extension();
      const auto source = Resources::Load<Template>(path.string());
      ASSERT_TRUE(source) << path;
      look(path.string(), *source);
    }
}

// Unknown classes, fields, operations, styles and pictures in any template.
TEST(Templates, NoneHasAMistake) {
  // ADD_FAILURE doesn't stop the test, so one run lists the mistakes of all templates.
  ForEachTemplate([](const std::string&, const Template& source) {
    for (const auto& mistake : source.Check()) ADD_FAILURE() << mistake;
  });
}

// A class counts if it stands on the node itself or on the root of the template that the node
// uses, and so on down that chain; children don't count. Types are compared by address, so this
// relies on StaticType returning the same object each time.
bool Has(const Template::Node& node, const engine::Type& type) {
  return std::ranges::count(node.classes, &type) > 0 ||
         (!node.use.empty() && Has(*Resources::Load<Template>(node.use)->root, type));
}

// "Template Operation" of each button without a sound.
void AddSilent(const std::string& name, const Template::Node& node, std::set<std::string>& silent) {
  // Only a click attribute puts a button on the list, and its value is cut at the first space:
  // "OnClickBuy 2" in a template called Shop becomes "Shop OnClickBuy". Several buttons with the
  // same operation leave one entry in the set.
  if (Has(node, Button::StaticType()) && !Has(node, ButtonAutoSound::StaticType()))
    for (const auto& [attribute, value, owner] : node.attributes)
      if (attribute == "click") silent.insert(name + " " + value.substr(0, value.find(' ')));
  // Children are visited whether or not their parent is a button, and are listed under the name of
  // the whole template.
  for (const auto& child : node.children) AddSilent(name, child, silent);
}

// Compares the buttons that have no click sound with a list of known exceptions. It fails both
// ways: for a new silent button, and for a listed one that has got a sound, was renamed or is
// gone.
TEST(Templates, ButtonsClickUnlessWhatTheyDoHasItsOwnSound) {
  std::set<std::string> silent;
  ForEachTemplate([&](const std::string& path, const Template& source) {
    // Screens for developers are left out, by their folder or by the template's name.
    const bool isForDevelopers = Contains(path, "Scenes/Test") || Contains(path, "Scenes/Design") ||
                                 Contains(path, "/Dev/") || source.Name() == "SimulatorConsole";
    if (!isForDevelopers) AddSilent(source.Name(), *source.root, silent);
  });
  const std::set<std::string> expected = {
      "BattleUI ButtonUseSkillClick",
      "CellAchievementQuest OnClickReceive",
      "CellDailyOffers OnClickBuy",
      "CellHomeQuest OnClickReceive",
      "FarmScene ButtonTreeClick",
      "Land ButtonActionClick",
      "PanelEventPackMonth OnClickBuyVip",
      "PanelLimitedGift OnClickBuy",
      "PanelMatureFund OnClickBuyPack",
      "PanelMatureFund OnClickCollect",
      "PanelPrivilegeCard OnClickBuy",
      "PanelSupportFarm OnClickBuy",
      "PopupBuyConfirm ButtonOkClick",
      "PopupBuyItem OnButtonBuy",
      "PopupBuyItemNew OnButtonBuy",
      "PopupBuyItemNew2 OnButtonBuy",
      "PopupBuyItemNormal OnButtonBuy",
      "PopupDead ButtonReviveClick",
      "PopupEventAfkBuyTime OnClickBuy",
      "PopupFarmDoQuest OnClickStartQuest",
      "PopupLuckySpin ButtonSpinClick",
      "PopupPetHunt OnClickHunt",
      "PopupQuestB OnClickBuy",
      "PopupSummon ButtonSummon10Click",
      "PopupSummon ButtonSummon1Click",
      "PopupSummon ButtonSummonSpecial",
      "PopupSummonResult OnClickNext",
      // These are hidden.
      "LoginScene ButtonBattleIndexClick",
      "PopupBlock OnClick",
      "PopupConfirmClearAssetBundle OnClickShowDevPanel",
      "PopupProfileMe ButtonDevClick",
  };
  std::vector<std::string> others;
  // Needs both ranges sorted, which std::set ensures. What remains stands in just one of the two,
  // and the failed comparison prints it by name.
  std::ranges::set_symmetric_difference(silent, expected, std::back_inserter(others));
  EXPECT_EQ(others, std::vector<std::string>()) << "a button lacks its ButtonAutoSound, or has one";
}

}  // namespace
