/*
 * Shows one pet or monster and asks the server for its next star. SetData fills the popup from a
 * PetInfo, and OnTabActive fills the panel of the chosen tab. AskForStar sends the request; the
 * answer comes through ProcessKEvent to OnStarUp, which writes the new values into the player's
 * model and then draws everything again. An answer that comes after the popup has left still
 * changes the model, and closeDoneCB lets whoever opened the popup catch up.
 */
#include "farm/pets/PopupMonsterAndPetInfo.h"

#include "base/GameContext.h"
#include "engine/Tween.h"
#include "farm/pets/PanelMonsterAndPetHealth.h"
#include "farm/pets/PanelMonsterAndPetUpStar.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/SkeletonObject.h"
#include "ui/motion/PointFly.h"

Ref<PopupMonsterAndPetInfo> PopupMonsterAndPetInfo::ShowUp(const Ptr<PetInfo>& info,
                                                           TypeShowPopupAnimalInfo type) {
  const auto popup = OpenPopup<PopupMonsterAndPetInfo>("Monster/Prefabs/PopupMonsterAndPetInfo");
  if (popup) popup->SetData(info, type);
  return popup;
}

void PopupMonsterAndPetInfo::OnCreate() {
  BasePopup::OnCreate();
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(m_CurrBtnTabId);
  m_PanelUpStar->SetClickCbUpStar([this](const auto& info) { AskForStar(info); });
  m_PanelHealth->m_CbFed = [this] {
    if (HasLeft()) CallCopy(closeDoneCB);  // what lies below shows the old health
  };
}

void PopupMonsterAndPetInfo::SetData(const Ptr<PetInfo>& info, TypeShowPopupAnimalInfo type) {
  constexpr float kFade = 0.5f;  // seconds
  m_PetInfo = info;
  m_TypeShow = type;
  const PetModel& pet = *info->m_PetModel;
  const bool isAnimal = pet.m_PetType == PetType::ANIMAL;
  const int rank = static_cast<int>(pet.m_PetRank);
  m_TextName->SetText(pet.m_NameItem);
  // With three stars, entries 0 to 2 are lit and faded in and the rest are turned off, so a refill
  // after a new star needs no clearing first.
  for (int i = 0; i < Size(m_LstStarOn); ++i) {
    m_LstStarOn[i]->SetActive(i < pet.m_NumStar);
    if (i < pet.m_NumStar) FadeTo(m_LstStarOn[i].Get(), 1, kFade);
  }
  m_TextPower->SetText(Decimal(pet.m_Power));
  m_TextRank->SetText(Utils::GetRankName(rank));
  m_TextRank->SetColor(Utils::GetColorByRank(rank));
  ShowFaction(*m_ImgFaction, pet.m_PetFaction);
  m_SkeletonObject->LoadSkeletonMonsterAndPet(pet.m_Id, static_cast<int>(pet.m_PetType));
  m_SkeletonObject->PlayAnimationLoop("idle");
  m_TextSkill->SetText(isAnimal ? pet.m_SkillDesc() : "");
  // Must follow the assignments to m_PetInfo and m_TypeShow, which the panels are filled from. It
  // passes the current tab, so a refill leaves the player where they were.
  OnTabActive(0, m_CurrBtnTabId);
  const bool isPreview = type == TypeShowPopupAnimalInfo::PREVIEW;
  // HideTabButton is given places counted from 0 while the tab ids count from 1: TAB_UP_STAR, 2,
  // becomes place 1. A preview loses both buttons, a monster otherwise only that of the skill.
  if (isPreview) m_TabManager->HideTabButton({TAB_UP_STAR - 1});
  if (isPreview || !isAnimal) m_TabManager->HideTabButton({TAB_SKILL - 1});
}

void PopupMonsterAndPetInfo::OnTabActive(int, int buttonTabId) {
  m_CurrBtnTabId = buttonTabId;
  m_PanelHealth->SetActive(buttonTabId == TAB_INFO);
  m_PanelSkill->SetActive(buttonTabId == TAB_SKILL);
  m_PanelUpStar->SetActive(buttonTabId == TAB_UP_STAR);
  if (buttonTabId == TAB_INFO) {
    m_PanelHealth->SetData(m_PetInfo);
    m_PanelHealth->SetActiveBoxSlider(m_TypeShow == TypeShowPopupAnimalInfo::UPGRADE);
  } else if (buttonTabId == TAB_UP_STAR) {
    m_PanelUpStar->SetData(m_PetInfo);
  }
}

// The same id can stand for a pet and for a monster, so the kind decides which request is sent.
void PopupMonsterAndPetInfo::AskForStar(const Ptr<PetInfo>& info) {
  const PetModel& pet = *info->m_PetModel;
  if (pet.m_PetType == PetType::MONSTER)
    m_DataSender->MonsterCollectionUpStar(pet.m_Id);
  else
    m_DataSender->PetCollectionUpStar(pet.m_Id);
}

void PopupMonsterAndPetInfo::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::MONSTER_COLLECTION_UP_STAR)
    OnStarUp(PetType::MONSTER, Parse<ListCommonVector>(data).aVector);
  else if (service == IAction::PET_COLLECTION_UP_STAR)
    OnStarUp(PetType::ANIMAL, Parse<ListCommonVector>(data).aVector);
  else if (service == IAction::PET_INFO)  // a new star has made it stronger
    m_TextPower->SetText(Decimal(m_PetInfo->m_PetModel->m_Power));
}

// Stars and greatest health; points to claim; what it cost; the player's stats. It may be about one
// that was shown before.
void PopupMonsterAndPetInfo::OnStarUp(PetType type, const List<CommonVector>& news) {
  // If the request is on record, its first number names the pet to change; if not, the one on show
  // is taken.
  const auto asked = m_DataSender->Asked();
  const PetModel& shown = *m_PetInfo->m_PetModel;
  const auto pet = PlayerInventory::Instance().GetPetModelByIdAndType(
      asked ? Int32(asked->aLong[0]) : shown.m_Id, static_cast<int>(type));
  // Stars and health come from entry 0, the star bonuses from entry 1 and the player's points from
  // entry 3, so the answer must have at least four entries.
  pet->m_NumStar = Int32(news[0].aLong[0]);
  pet->m_MaxHP = news[0].aLong[1];
  pet->m_LstBonusStar = Utils::ConvertListLongToInt(news[1].aLong);
  GameContext::Instance().mUser->point = Make<Point>(news[3].aLong);
  // Stands after the writes above, so that the new values are kept even when nothing is left to
  // draw.
  if (HasLeft()) return CallCopy(closeDoneCB);  // what lies below shows the old stars
  // If the answer is about pet 5 while pet 8 is on show, the model of 5 is already up to date and
  // nothing here is redrawn. The type is compared too, as monster 5 is another one.
  if (pet->m_Id != shown.m_Id || type != shown.m_PetType) return;
  FlyGains(*pet);
  // The old model may be released here, so the reference in shown must not be read below this
  // line.
  m_PetInfo->m_PetModel = pet;
  SetData(m_PetInfo, m_TypeShow);
}

// Expects m_NumStar to be the new count already, because it looks up the gains of that star: a
// line for each stat, and one for health at the end.
void PopupMonsterAndPetInfo::FlyGains(const PetModel& pet) const {
  List<std::string> gains;
  for (const PointModel& stat : Utils::GetListValue(*pet.m_LstPointModel, pet.m_NumStar))
    gains.push_back(stat.GetPointDesc());
  gains.push_back(PanelMonsterAndPetUpStar::GetDescHealth(pet.m_NumStar));
  Utils::ShowPointFlyUpLocal(gains, m_PrefabPointFly, *m_PointStartFly);
}

DESCRIBE_CLASS(PopupMonsterAndPetInfo)

const bool isPopupMonsterAndPetInfoKnown =
    Screens::PopupMonsterAndPetInfo.LeadsTo(&PopupMonsterAndPetInfo::ShowUp);
