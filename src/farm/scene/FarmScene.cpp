/*
 * Runs the farm: plots, trees, decorations, tools and the lessons that take place here. OnStart
 * asks for the state, and ShowFarm builds the plots from the answer; later answers reach
 * ProcessKEvent and replace single parts. Taps on a plot go through ProcessLand and, if nothing
 * more urgent is due, UseTool, which sends a request and leaves the plot unchanged until the
 * answer. Models and plot views share their index, and the first view without a model is the one
 * for sale. Tick refreshes tools, plots and trees.
 */
#include "farm/scene/FarmScene.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "base/StaticData.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "engine/Time.h"
#include "farm/scene/FarmToolUI.h"
#include "farm/scene/HeldFarmItems.h"
#include "farm/scene/Land.h"
#include "farm/scene/PopupFarmCreateFood.h"
#include "farm/scene/PopupFarmInventory.h"
#include "farm/scene/PopupSelectItemFarm.h"
#include "farm/scene/TreeController.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "proto/ShopMessages.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/NewFeature.h"

namespace {

using enum TutorialAction::Id;
using Kaivern::Popup::PopupMessage;

// The first is the interval of Tick, the second that of the ping, which Tick counts out.
constexpr float kTick = 0.3f, kPing = 30;  // seconds
// The key by which the shovel is looked up among the held tools.
constexpr int kShovel = 1;
// An index into m_LstPosTreeToMoveScroll, as MoveTo takes it.
constexpr int kBoardAndPen = 11;  // the place of the map where the orders and the pets are

// Where a tool's items come from: those that are held, or a tab of the farm's shop.
struct Supply {
  // Type and tool together are the filter for HeldFarmItems.
  ItemFarmType type;
  ItemFarmToolType tool;
  int shopTab;
  // Keys for Label, shown when nothing that fits is held.
  const char *title, *question;
};
// Indexed by the id of the tool, so the rows must stay in the order of the tools.
constexpr Supply kSupplies[] = {{},  // the hand
                                {ItemFarmType::SEED, ItemFarmToolType::NONE, 0,
                                 "MSG_NOT_ENOUGH_SEED", "MSG_DO_YOU_WANT_TO_BUY_SEED"},
                                {ItemFarmType::TOOL, ItemFarmToolType::ITEM_UP_QUANTITY, 1,
                                 "MSG_NOT_ENOUGH_FERTILIZER", "MSG_DO_YOU_WANT_TO_BUY_FERTILIZER"},
                                {ItemFarmType::TOOL, ItemFarmToolType::ITEM_DOWN_TIME_ADULT, 1,
                                 "MSG_NOT_ENOUGH_MEDICINE", "MSG_DO_YOU_WANT_TO_BUY_MEDICINE"},
                                {ItemFarmType::TOOL, ItemFarmToolType::NONE, 1,
                                 "MSG_NOT_ENOUGH_SHOVEL", "MSG_DO_YOU_WANT_TO_BUY_SHOVEL"}};

void OpenFarmShop(int tab) {
  Screens::PopupTabMarket(static_cast<int>(ModeBotButton::NPC_FARM_SHOP), tab);
}
void OfferShop(const Supply& supply) {
  PopupMessage::ShowUp(
      Label(supply.title), Label(supply.question), Label("LBL_ACCEPT"),
      [tab = supply.shopTab] { OpenFarmShop(tab); }, Label("LBL_CANCEL"));
}

void FloatReward(const BonusModel& reward, Component& over) {
  // There may be no toast to animate.
  if (const auto toast = WorldBonusToast::ShowUp(reward, &over.gameObject(), true))
    toast->PlayAnimMove();
}

// In hundredths.
std::string PerCent(std::int64_t value) { return Decimal(static_cast<double>(value) / 100) + "%"; }

}  // namespace

FarmScene::FarmScene() : m_ActionUpdate(kTick, [this] { Tick(); }) {}

void FarmScene::OnCreate() {
  BaseScene::OnCreate();
  // Hidden until the server has told which ones the player has.
  for (const auto& decoration : _lstGoDeco) decoration->SetActive(false);
  tabTool->m_Listener = this;
  // One entry for each tab, in the order of the tabs, since farmTools is indexed by the tool's id.
  for (const auto& tab : tabTool->GetListButtonTab())
    farmTools.push_back(tab->GetComponent<FarmToolUI>());
  SetTabActive(HAND);
  SoundManager::GetInstance().PlayBackgroundSoundMap("farm-music");
  // The step is checked only after the delay, as it may have passed by then. The callback captures
  // nothing and so does not depend on the scene.
  CallDelayed(1, [] {
    if (!TutorialManager::Instance().IsAt(ACT_MOVE_HOME_TO_FARM)) return;
    StaticData::m_DropPositionTypePopup = GoToFunction::NONE;
    DoneTutorialAction();
  });
}

void FarmScene::OnStart() {
  BaseScene::OnStart();
  // The answer arrives later as FARM_STATUS; the season and the pets are drawn now from what is
  // already known.
  m_DataSender->FarmStatus();
  ShowSeason();
  ShowPets();
}

// Without a season the farm looks as in spring.
void FarmScene::ShowSeason() {
  const Season now = GameContext::Instance().m_FarmSeason;
  // Relies on the seasons being numbered without gaps from SPRING to WINTER.
  const bool isKnown = now >= Season::SPRING && now <= Season::WINTER;
  const int season = static_cast<int>(isKnown ? now : Season::SPRING);
  for (int i = 0; i < Size(m_LstGround); ++i)
    m_LstGround[i]->SetSprite(
        Resources::Load<Sprite>(Format("_QVEX/Farm/Images/season_{0}/ground_{1}", season, i + 1)));
  // Entry i belongs to the season numbered i + 1, so season 3 turns on entry 2. With an unknown
  // season no effect is active, though the ground is that of spring.
  for (int i = 0; i < Size(m_LstEffectSeason); ++i)
    m_LstEffectSeason[i]->SetActive(isKnown && i + 1 == season);
}

// A few of them, others each time.
void FarmScene::ShowPets() {
  auto pets = PlayerInventory::Instance().GetListPetModelByType(static_cast<int>(PetType::ANIMAL));
  for (int i = 0; i < Size(lstSkeletonPet); ++i) {
    const auto& place = lstSkeletonPet[i];
    place->SetActive(i < Size(pets));
    if (i >= Size(pets)) continue;
    // Draws without repeats: place i trades with a random entry from i on, and earlier places are
    // not touched again. With 3 places and 10 pets, the second draw is among the nine that are
    // left. The list is a local copy, so the inventory keeps its order.
    if (Size(pets) > Size(lstSkeletonPet)) std::swap(pets[i], pets[Random::Int(i, Size(pets))]);
    place->LoadSkeletonMonsterAndPet(pets[i]->m_Id, static_cast<int>(PetType::ANIMAL));
    place->PlayAnimationLoop("idle");
  }
}

void FarmScene::OnFrame() { m_ActionUpdate.UpdateTimer(Time::DeltaTime()); }

void FarmScene::Tick() {
  // Goes before UpdateItem, so that a tool that was just refilled is drawn in the same tick.
  FillTools();
  for (const auto& tool : farmTools) tool->UpdateItem();
  // Read once, so that all plots and trees are judged by the same moment.
  const auto now = TimeUtils::CurrentTimeSeconds();
  for (const auto& land : m_LstGoLand) land->UpdatePlanStatus(now);
  for (const auto& tree : m_LstTreeController) tree->UpdateStatus(now);
  timeCount += kTick;
  if (timeCount <= kPing) return;
  // Subtracts instead of setting to zero, so the excess counts towards the next ping: at about
  // 30.3 seconds, some 0.3 are kept.
  timeCount -= kPing;
  m_DataSender->FarmPing();
}

// ---- What the server tells

void FarmScene::ProcessKEvent(int service, const Bytes* data) {
  BaseScene::ProcessKEvent(service, data);
  switch (service) {
    case IAction::LOGIN_GAME:  // after a lost connection, which may have taken answers along
      ShowSeason();
      return m_DataSender->FarmStatus();
    case IAction::UPDATE_NEXT_DAY:
      return ShowSeason();
    case IAction::FARM_STATUS:
      return ShowFarm(Parse<PbListLand>(data));
    case IAction::MSG_TOAST:  // the first plot was too dear
      if (TutorialManager::Instance().IsAt(ACT_UNLOCK_FARM_BUY_FIRST_LAND) &&
          !PanelTutorialKeyHole::IsDark())
        LetGoOfLesson();
      return;
    case IAction::FARM_BUY_LAND:
      // The new plot takes the next number as its id: with three owned it becomes 4.
      AddLand(Make<LandModel>(Parse<PbLand>(data), Size(m_LstLandModel) + 1));
      // Must follow AddLand, because the plot for sale is found by the number of models.
      OfferNextLand();
      if (TutorialManager::Instance().IsAt(ACT_UNLOCK_FARM_BUY_FIRST_LAND)) DoneTutorialAction();
      return;
    case IAction::FARM_CARE: {
      // The player may have tapped another plot meanwhile.
      const auto asked = m_DataSender->Asked();
      // The second number of the request is the id of the plot. Without a record, the plot tapped
      // last is taken.
      ReplaceLand(Parse<PbLand>(data), asked ? Int32(asked->aLong[1]) : m_IdLandLastFocus);
      return;
    }
    case IAction::FARM_QUICK_CARE:
      return ShowCared(Parse<PbListLand>(data));
    case IAction::FARM_BUY_ITEM:
      return ShowBought(Parse<ListCommonVector>(data));
    case IAction::FARM_HARVEST_TREE:
    case IAction::FARM_TREE_STATUS:
      treeStatus = Parse<CommonVector>(data).aLong;
      return ShowTrees();
    case IAction::BONUS_LAND:
      return ShowReward(Parse<CommonVector>(data).aLong);
  }
}

void FarmScene::ShowFarm(const PbListLand& farm) {
  // Emptied first, because the status comes again after a new login and would otherwise add each
  // plot twice.
  m_LstLandModel.clear();
  for (const PbLand& land : farm.aLand) AddLand(Make<LandModel>(land, -1));
  OfferNextLand();
  treeStatus = farm.treeStatus;
  ShowTrees();
  decoStatus = farm.deco;
  ShowDecorations();
  ShowBonus(farm.bonusTime, farm.bonusItem, farm.bonusExp);
  // Set before the lesson is loaded, as ReceiveTutorial puts off the first purchase until this is
  // true.
  isFarmKnown_ = true;
  const auto& tutorial = TutorialManager::Instance();
  if (tutorial.IsAt(ACT_UNLOCK_FARM_BUY_FIRST_LAND) ||
      tutorial.IsAt(ACT_UNLOCK_FARM_CLICK_SHOW_SELECT_SEED))
    LoadCurrentTutorial();
}

void FarmScene::ShowTrees() {
  const auto& rows = DbManager::GetInstance()->m_LstTree;
  const auto now = TimeUtils::CurrentTimeSeconds();
  // The shortest of the three lists sets the limit: 5 states, 4 views and 6 rows fill 4 trees.
  const int count = std::min({Size(treeStatus), Size(m_LstTreeController), Size(rows)});
  for (int i = 0; i < count; ++i) m_LstTreeController[i]->SetData(now, treeStatus[i], rows[i]);
}

void FarmScene::ShowDecorations() {
  for (int i = 0; i < Size(_lstGoDeco); ++i)
    _lstGoDeco[i]->SetActive(Utils::GetListValue(decoStatus, i) > 0);
}

// The values come in hundredths of a per cent: 1250 means 12.5 per cent.
void FarmScene::ShowBonus(std::int64_t time, std::int64_t item, std::int64_t exp) {
  _textBonusTime->SetText(PerCent(time));
  _textBonusItem->SetText(PerCent(item));
  _textBonusExp->SetText(PerCent(exp));
}

// The reward floats only where ReplaceLand found a plot with a view.
void FarmScene::ShowCared(const PbListLand& cared) {
  for (const PbLand& land : cared.aLand)
    if (const auto view = ReplaceLand(land, land.landId))
      FloatReward(*BonusModel::ParseBonusPreview(land.bonus), *view);
}

void FarmScene::ShowBought(const ListCommonVector& answer) {
  // Entry 0 holds the shop tab and the row that was bought, entry 1 the new states. Entry 2, the
  // bonuses, is read for decorations only.
  const auto& asked = answer.aVector[0].aLong;
  const int row = Int32(asked[1]);
  SoundManager::GetInstance().PlaySound("click_buy");
  if (asked[0] == PanelShopFarm::TAB_TREE) {
    treeStatus = answer.aVector[1].aLong;
    if (IsShown(shopFarm)) shopFarm->ClosePopup();
    // The trees are redrawn when the scrolling ends, so the new one appears once its place has
    // been reached.
    MoveTo(row, 1).OnDone(WhileAlive(this, &FarmScene::ShowTrees));
    return;
  }
  decoStatus = Utils::ConvertListLongToInt(answer.aVector[1].aLong);
  if (IsShown(shopFarm)) shopFarm->ShowDecorations(row, decoStatus);
  ShowDecorations();
  const auto& bonus = answer.aVector[2].aLong;
  ShowBonus(bonus[0], bonus[1], bonus[2]);
}

void FarmScene::ShowReward(const List<std::int64_t>& reward) {
  constexpr int kTree = 1, kLand = 2;
  // The first two numbers say where the reward belongs, and the reward itself starts at the third.
  const auto bonus = BonusModel::ParseBonusReceived({reward.begin() + 2, reward.end()}, true);
  const auto kind = reward[0], number = reward[1];
  // Plots are counted from 1 and trees from 0: {2, 3, ...} floats over the plot at index 2, {1, 3,
  // ...} over the tree at index 3.
  if (kind == kLand && number >= 1 && number <= Size(m_LstGoLand))
    FloatReward(*bonus, *m_LstGoLand[number - 1]);
  if (kind == kTree && number >= 0 && number < Size(m_LstTreeController))
    FloatReward(*bonus, *m_LstTreeController[number]);
}

// ---- Plots

void FarmScene::AddLand(const Ptr<LandModel>& model) {
  // Taken before the model is added, and so the index of both the model and its view. A model
  // beyond the last view is kept but not drawn.
  const int place = Size(m_LstLandModel);
  m_LstLandModel.push_back(model);
  if (place >= Size(m_LstGoLand)) return;
  const auto& land = m_LstGoLand[place];
  land->SetBuyMode(false);
  land->SetLockMode(false);
  land->SetData(model);
  // Also replaces the purchase callback that the plot had while it was for sale.
  land->m_ActCb = WhileAlive(this, &FarmScene::ProcessLand);
}

void FarmScene::OfferNextLand() {
  // The number of owned plots is the index of the first one not owned; when all views are taken,
  // none is for sale.
  const int next = Size(m_LstLandModel);
  if (next >= Size(m_LstGoLand)) return;
  m_LstGoLand[next]->SetLockMode(false);
  m_LstGoLand[next]->SetBuyMode(true);
  m_LstGoLand[next]->m_ActCb = [this](const auto&, const auto&) { BuyLand(); };
}

void FarmScene::BuyLand() {
  const auto& config = DbManager::GetInstance()->m_ConfigFarm;
  // Serves as the index of the fee too: with two plots, entry 2 holds the price of the third. The
  // fee list needs an entry for every count below maxLand.
  const int owned = Size(m_LstLandModel);
  if (owned >= config->maxLand) return;
  const auto fee =
      BonusModel::ParseBonusPreview(Utils::ConvertListIntToLong(config->feeBuyLand[owned]))
          ->ToListModelObject(false)[0];
  // Only asks. The callback holds the session and not the scene, and the plot itself is added when
  // FARM_BUY_LAND is answered.
  PopupMessage::ShowUp(
      Label("LBL_OPEN_LAND"),
      Format(Label("LBL_OPEN_LAND_NEED"), owned + 1) + " " + Utils::LoadStringNumberItem(fee),
      Label("LBL_ACCEPT"), [session = m_DataSender] { session->FarmBuyLand(); }, Label("LBL_BACK"));
}

Ref<Land> FarmScene::ReplaceLand(const PbLand& land, std::int32_t id) {
  // Looked up by id, because the id of a plot is not its index.
  const auto model = std::ranges::find_if(
      m_LstLandModel, [id](const auto& owned) { return owned->m_LandId == id; });
  const auto place = model - m_LstLandModel.begin();
  // Covers both an unknown id, where the place equals the number of models, and a plot without a
  // view.
  if (place >= std::min(Size(m_LstLandModel), Size(m_LstGoLand))) return nullptr;
  *model = Make<LandModel>(land, id);
  // The model is a new object, so the view has to be given it; one kept from before no longer
  // changes.
  m_LstGoLand[place]->SetData(*model);
  return m_LstGoLand[place];
}

void FarmScene::ProcessLand(const Ptr<LandModel>& land, const Ref<SkeletonObject>& effect) {
  // Remembered for a FARM_CARE answer whose request is not on record.
  const int id = m_IdLandLastFocus = land->m_LandId;
  // Comes first: a plot that wants water is watered whatever its status or the tool in hand.
  if (land->m_IsCanUseWater) {
    effect->PlayAnimationOnce("water");
    m_DataSender->FarmAction(FarmActionType::WATER, id, -1);
  } else if (land->m_LandStatus == LandStatus::DIE) {
    m_DataSender->FarmAction(FarmActionType::PLUCK, id, -1);
  } else if (land->m_LandStatus == LandStatus::MATURE) {
    m_DataSender->FarmAction(FarmActionType::HARVEST, id, -1);
    // Puts the tool away, so that the next tap on this plot does not use it by chance.
    SetTabActive(HAND);
  } else {
    UseTool(land, effect);
  }
}

// On an empty plot, or a growing crop.
void FarmScene::UseTool(const Ptr<LandModel>& land, const Ref<SkeletonObject>& effect) {
  const bool isEmpty = land->m_LandStatus == LandStatus::NONE;
  const int id = land->m_LandId;
  // The hand turns to the seeds on an empty plot, and planting takes a second tap. On a growing
  // crop it does nothing.
  if (currentTool == HAND) {
    if (isEmpty) SetTabActive(SEED);
    return;
  }
  // Seeds go only on an empty plot and the other tools only on a growing crop; a tap that does not
  // fit is ignored.
  if (isEmpty != (currentTool == SEED)) return;
  const auto& tool = farmTools[currentTool];
  if (currentTool == PLUNK) {
    // Asks the inventory and not the tool, because FillTools does not clear a shovel that has been
    // used up.
    if (!HeldFarmItem(ItemFarmType::TOOL, kShovel)) return OfferShop(kSupplies[PLUNK]);
    return m_DataSender->FarmAction(FarmActionType::PLUCK, id, -1);
  }
  // This tap sends nothing; the player picks an item or is offered the shop, and then taps the
  // plot again.
  if (!tool->HasItem()) return TakeMore(currentTool);
  const auto item = tool->GetItem();
  if (currentTool == SEED)
    return m_DataSender->FarmAction(FarmActionType::PLANT, id, item->m_ItemKey);
  // Plays at once, without waiting for the server.
  effect->PlayAnimationOnce("tool");
  m_DataSender->FarmAction(
      currentTool == PER_ROOT ? FarmActionType::FERTILIZE : FarmActionType::FER_TIME, id,
      item->m_ItemKey);
}

// ---- Tools

void FarmScene::OnTabActive(int, int buttonTabId) { currentTool = buttonTabId; }
void FarmScene::SetTabActive(int tool) {
  // Set here as well, so that currentTool is right even if tabTool does not report the change.
  currentTool = tool;
  tabTool->SetTabActive(tool);
}

// Those whose item is used up get the next one that is held.
void FarmScene::FillTools() {
  // The hand needs no item, and the shovel is handled below because it is found by key. A tool
  // that still has its item keeps the player's choice.
  for (const int tool : {SEED, PER_ROOT, PER_TIME}) {
    if (farmTools[tool]->HasItem()) continue;
    const auto held = HeldFarmItems(kSupplies[tool].type, kSupplies[tool].tool);
    if (!held.empty()) farmTools[tool]->SetItem(held[0]);
  }
  if (const auto shovel = HeldFarmItem(ItemFarmType::TOOL, kShovel))
    farmTools[PLUNK]->SetItem(shovel);
}

void FarmScene::SetToolSeed() {
  const auto seeds = HeldFarmItems(ItemFarmType::SEED);
  // Replaces even a seed that was already chosen, unlike FillTools.
  if (!seeds.empty()) farmTools[SEED]->SetItem(seeds[0]);
}

void FarmScene::TakeMore(int tool) {
  const Supply& supply = kSupplies[tool];
  // The shop is offered only if nothing that fits is held; otherwise the player chooses among what
  // there is.
  if (HeldFarmItems(supply.type, supply.tool).empty()) return OfferShop(supply);
  PopupSelectItemFarm::ShowUp(supply.type, supply.tool, ModeSelectItemFarm::MODE_NORMAL)
      ->SetClickCbSelectItem([this, tool](const auto& item) {
        farmTools[tool]->SetItem(item);
        SetTabActive(tool);
      });
}

// ---- Trees and buildings

void FarmScene::ButtonTreeClick(int tree) {
  const auto& view = m_LstTreeController[tree];
  // The tree's index is also the number sent to the server, counted from 0.
  view->IsMature() ? m_DataSender->FarmHarvestTree(tree) : view->ShowDesc();
}

void FarmScene::ButtonFarmQuest() {
  // With std::cref the entry in Screens is referred to and not copied.
  Utils::ButtonPlayBounds(buttonOrder.Get(), std::cref(Screens::PopupFarmQuest));
}
void FarmScene::ButtonShopFarmClick() {
  Utils::ButtonPlayBounds(buttonShop.Get(), [] { OpenFarmShop(-1); });
}
void FarmScene::ButtonPetClick() {
  Utils::ButtonPlayBounds(buttonCarePetMonster.Get(), std::cref(Screens::PopupListMonsterAndPet));
}
void FarmScene::ButtonBagClick() {
  Utils::ButtonPlayBounds(buttonFarmStorage.Get(), &PopupFarmInventory::ShowUp);
}
void FarmScene::ButtonKitchenClick() { PopupFarmCreateFood::ShowUp(); }
void FarmScene::ButtonShopTreeClick() { OpenShop(PanelShopFarm::TAB_TREE); }
void FarmScene::ButtonWareClick() { OpenShop(PanelShopFarm::TAB_DECO); }
void FarmScene::OpenShop(PanelShopFarm::Kind tab) {
  // Kept so that ShowBought can close the shop or update it when the answer comes.
  shopFarm = PopupShopFarm::ShowUp(treeStatus, decoStatus, tab);
}

Tween FarmScene::MoveTo(int place, float seconds) {
  // Stops what is left of the player's swipe, which would pull against the movement.
  m_ScrollRect->velocity = {};
  return MoveAnchoredTo(m_ScrollRect->content.Get(), m_LstPosTreeToMoveScroll[place], seconds);
}

// ---- Tutorial

void FarmScene::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BaseScene::ReceiveTutorial(step);
  // For steps that only point something out: the step is done as soon as the hand is shown,
  // without waiting for a tap.
  const auto suggest = [](const Ref<Button>& button) {
    HandTutorial::LoadHandSuggest(&button->gameObject(), 0, 0.5f, nullptr, false);
    DoneTutorialAction();
  };
  switch (step->m_ActionID) {
    case ACT_MOVE_HOME_TO_FARM:
      return DoneTutorialAction();
    case ACT_FARM_CLICK_ORDER:
      return suggest(buttonOrder);
    case ACT_FARM_CLICK_PET_MONSTER:
      return suggest(buttonCarePetMonster);
    case ACT_FARM_SCROLL_TO_ORDER:
    case ACT_FARM_SCROLL_TO_PET_MONSTER:
      // The step ends with the scrolling, so the next one finds its building in place.
      MoveTo(kBoardAndPen, 0.5f).OnDone(&DoneTutorialAction);
      return;
    case ACT_UNLOCK_FARM_BUY_FIRST_LAND:
      if (!isFarmKnown_) return;  // comes again then
      // Who already owns a plot has nothing to buy here.
      if (!m_LstLandModel.empty()) return DoneTutorialAction();
      // No callback is given, because a tap does not yet buy anything; the step ends with the
      // FARM_BUY_LAND answer.
      HandTutorial::LoadHandWithAction(m_LstGoLand[0]->GetButtonClick(), 0, 0.5f, nullptr, true);
      return;
    case ACT_UNLOCK_FARM_CLICK_SHOW_SELECT_SEED:
      HandTutorial::LoadHandWithAction(buttonShowPopupSelectSeed, 0, 0.5f, &DoneTutorialAction,
                                       true);
      return;
    default:  // the other lessons begin in the town
      if (TutorialManager::Instance().IsLesson() && !BaseScene::OwnsStep(*step))
        m_DataSender->TeleportHome();
      return;
  }
}

void FarmScene::LoadCurrentQuest(const Ptr<QuestTutorialData>& quest) {
  BaseScene::LoadCurrentQuest(quest);
  // Runs before the returns below, so the seed tool is filled whichever way the quest goes on.
  SetToolSeed();
  auto& tutorial = TutorialManager::Instance();
  // Who has thought better of buying it, and asks the quest's line, sees the hand again.
  if (tutorial.IsAt(ACT_UNLOCK_FARM_BUY_FIRST_LAND)) return LoadCurrentTutorial();
  // A step that is under way is not replaced.
  if (tutorial.GetCurrentTutorialAction()) return;
  if (quest->m_Status == StatusType::INPROGRESS && PopupUnlockFeature::Announce(*quest)) return;
  // Who left in the middle of the first lesson, and has planted nothing yet, goes on with it.
  if (quest->m_QuestType != QuestTutorialData::TYPE_FARM || quest->m_GotoId != -1 ||
      std::ranges::any_of(m_LstLandModel, [](const auto& land) { return land->m_IdTree != 0; }))
    return;
  // Reached only if no known plot has a crop; an empty list passes too. If the farm's state has
  // not arrived yet, the purchase step waits and ShowFarm loads it again.
  tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_FARM);
  LoadCurrentTutorial();
}

DESCRIBE_CLASS(FarmScene)
