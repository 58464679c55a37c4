/*
 * Shows the collection of pets or monsters, with its points, its reward and the care for hungry
 * ones. One class serves both: GetKind picks the table source, the commands and the requests by
 * m_PetType, which must therefore be set before SetData. SetData merges the tables with the
 * inventory into m_LstPet, and on the first call also asks the server for the health of the owned
 * ones and for the points. The answers come back through ProcessKEvent, which redraws the list,
 * the slider or the stars.
 */
#include "farm/pets/PanelCollection.h"

#include <algorithm>

#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "shell/Utils.h"
#include "ui/items/CellMonsterAndPet.h"
#include "ui/items/ItemPictures.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/motion/StarFlight.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace {

List<Ptr<PetModel>> AllMonsters() {
  List<Ptr<PetModel>> monsters;
  // Enemies without a single point entry are left out, so they never show up as something to
  // collect.
  for (const auto& enemy : DbManager::GetInstance()->lstEnemy)
    if (Size(enemy->m_LstPointModel) > 0)
      monsters.push_back(Make<PetModel>(*enemy, PetType::MONSTER));
  return monsters;
}
List<Ptr<PetModel>> AllPets() { return DbManager::GetInstance()->GetListPetFromDb(); }

bool IsHungry(const PetInfo& info) {
  return info.m_IsUnlock && info.m_PetModel->m_HP < info.m_PetModel->m_MaxHP;
}

}  // namespace

struct PanelCollection::Kind {
  List<Ptr<PetModel>> (*known)();  // all that the tables have, none of them the player's
  int status, reward, star;        // commands
  void (Requests::*askForStatus)();
  void (Requests::*askForReward)();
  std::string_view allAreWell;
};

// The two tables are built once, on the first call, and shared by all panels. Any type other than
// MONSTER gets the one for pets.
const PanelCollection::Kind& PanelCollection::GetKind() const {
  static const Kind monsters{AllMonsters,
                             IAction::MONSTER_COLLECTION_STATUS,
                             IAction::MONSTER_COLLECTION_REWARD,
                             IAction::MONSTER_COLLECTION_GET_STAR,
                             &Requests::MonsterCollectionStatus,
                             &Requests::MonsterCollectionReward,
                             "MSG_NO_MONSTER_TO_TAKE_CARE"};
  static const Kind pets{AllPets,
                         IAction::PET_COLLECTION_STATUS,
                         IAction::PET_COLLECTION_REWARD,
                         IAction::PET_COLLECTION_GET_STAR,
                         &Requests::PetCollectionStatus,
                         &Requests::PetCollectionReward,
                         "MSG_NO_PET_TO_TAKE_CARE"};
  return m_PetType == PetType::MONSTER ? monsters : pets;
}

void PanelCollection::OnCreate() {
  MonoEventHandler::OnCreate();
  m_GridPoolPet->howToUseCellData<CellMonsterAndPet, PetInfo>(
      [this](CellMonsterAndPet& cell, const Ptr<PetInfo>& info) {
        cell.SetData(info, m_PetType, TypeShowPopupAnimalInfo::UPGRADE);
        cell.SetClickCbTakeCare(m_CbClickTakeCare);
        cell.SetClickCbViewInfo(m_CbClickViewInfo);
        cell.SetClickCbReceiveStar([this](const auto& owner, const auto& star) {
          // The star's place is noted before the request goes out, because TakeBonuses needs it
          // later, when the cell may already show something else.
          claimed_[owner->m_PetModel->m_Id] = star->Position();
          CallCopy(m_CbClickReceiveStar, owner);
        });
      });
}

void PanelCollection::SetData(bool isFirst) {
  Collect();
  List<std::int32_t> owned;
  for (const auto& info : m_LstPet)
    if (info->m_IsUnlock) owned.push_back(info->m_PetModel->m_Id);
  SetOff(*m_ImgQuickTakeCare, owned.empty());
  // With nothing owned there is nothing to ask about, so the list is shown at once; otherwise a
  // first call leaves it to the PET_INFO answer.
  if (isFirst && !owned.empty())
    m_DataSender->PetInfo(m_PetType, owned);  // its answer shows the list
  else
    ShowList(isFirst);
  if (isFirst) std::invoke(GetKind().askForStatus, *m_DataSender);
}

// Those of the player first, then the higher ranks.
void PanelCollection::Collect() {
  m_LstPet.clear();
  for (const auto& known : GetKind().known()) {
    const auto held = PlayerInventory::Instance().GetPetModelByIdAndType(
        known->m_Id, static_cast<int>(m_PetType));
    m_LstPet.push_back(Make<PetInfo>(held ? held : known, held != nullptr));
  }
  // The pair compares ownership before rank, so an owned pet of rank 1 stands before a missing one
  // of rank 5. Equal pairs keep the order of the tables.
  std::ranges::stable_sort(m_LstPet, std::greater(), [](const Ptr<PetInfo>& info) {
    return std::pair(info->m_IsUnlock, info->m_PetModel->m_PetRank);
  });
}

void PanelCollection::ShowList(bool isFirst) {
  m_GridPoolPet->setAdapter(Utils::GenListObject(m_LstPet), isFirst);
}

void PanelCollection::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::PET_INFO) {
    // The pets held have taken what it tells. It comes unasked, too.
    const auto pets = Parse<PbListPet>(data).pets;
    const bool isFirst = m_DataSender->Asked() != nullptr;
    // The first entry speaks for the whole list. An answer about the other type, or an empty one,
    // changes nothing here.
    if (!pets.empty() && PetType{pets[0].type} == m_PetType) ShowList(isFirst);
  } else if (service == GetKind().status) {
    ShowStatus(Parse<CommonVector>(data).aLong);
  } else if (service == GetKind().reward) {
    PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
    // Claiming changes the points and the next reward, so the status is asked for again instead of
    // being worked out here.
    std::invoke(GetKind().askForStatus, *m_DataSender);
  } else if (service == GetKind().star) {
    // The answer holds only bonuses; whose they are is read from the request that it belongs to.
    // Without such a request it is dropped.
    if (const auto asked = m_DataSender->Asked())
      TakeBonuses(Int32(asked->aLong[0]), Parse<CommonVector>(data).aLong);
  }
}

// Points, how many are needed, and the reward.
void PanelCollection::ShowStatus(const List<std::int64_t>& status) {
  // The first two numbers must be there: 30, 100 and then the reward shows "30/100" and leaves the
  // notice off, while 100, 100 turns it on.
  m_CurrPoint = status[0];
  m_MaxPoint = status[1];
  m_BonusPreview = BonusModel::ParseBonusPreview({status.begin() + 2, status.end()});
  m_SliderPoint->SetValue(PartOf(m_CurrPoint, m_MaxPoint));
  m_TextPoint->SetText(Format("{0}/{1}", m_CurrPoint, m_MaxPoint));
  m_GoNoti->SetActive(m_CurrPoint >= m_MaxPoint);
}

void PanelCollection::OnClickRewardSlider() {
  // Until the first status both point counts are 0, and 0 < 0 is false, so without this check an
  // early click would ask for the reward.
  if (!m_BonusPreview) return;
  if (m_CurrPoint < m_MaxPoint)
    PopupShowBonusPreview::ShowUp(m_BonusPreview);
  else
    std::invoke(GetKind().askForReward, *m_DataSender);
}

void PanelCollection::OnClickQuickTakeCare() {
  List<Ptr<PetInfo>> hungry;
  std::ranges::copy_if(m_LstPet, std::back_inserter(hungry),
                       [](const Ptr<PetInfo>& info) { return IsHungry(*info); });
  if (hungry.empty())
    Toast::Tell(GetKind().allAreWell);
  else
    CallCopy(m_CbClickQuickTakeCare, hungry);
}

// The answer has what is still left to claim.
void PanelCollection::TakeBonuses(int id, const List<std::int64_t>& bonuses) {
  if (const auto pet =
          PlayerInventory::Instance().GetPetModelByIdAndType(id, static_cast<int>(m_PetType)))
    pet->m_LstBonusStar = Utils::ConvertListLongToInt(bonuses);
  m_GridPoolPet->reloadDataToVisibleCell();
  // extract takes the entry out, so one claim gives one flight. It does so even if the panel is
  // inactive; then the star is dropped without flying.
  if (const auto start = claimed_.extract(id); start && IsActive())
    FlyStars(*this, {.star = m_GoPrefabFieldStar,
                     .parent = m_TfParentFly,
                     .target = m_GoPointEnd,
                     .from = start.mapped()});
}

DESCRIBE_CLASS(PanelCollection)
