/*
 * Draws one player's card from a UserModel: texts, avatar, experience, weapons and equipment. For
 * the player himself, clan rank and equipment come from the live game state where it is there; for
 * others everything worn is rebuilt from the numbers in their record. That rebuilding works on
 * copies from DbManager, which are then given a level and marked as owned.
 */
#include "heroes/profile/ProfileCard.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/ClanModel.h"
#include "model/GameConfigModel.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/GameHelpers.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/items/PlayerUI.h"
#include "ui/items/SlotItemUI.h"
#include "ui/popups/Toast.h"

namespace {

using Equipment = List<Ptr<ItemEquipmentModel>>;

// The record of somebody else names only kinds and levels.
Equipment WornBy(const UserModel& user) {
  Equipment worn;
  const auto& triples = user.itemEquiped;
  // Each piece takes three numbers, of which the second is its id and the third its level: {5,
  // 101, 3} gives piece 101 at level 3. An incomplete tail is dropped, so of seven numbers the
  // last is not read.
  for (int i = 0; i + 2 < Size(triples); i += 3) {
    const auto piece = DbManager::GetInstance()->GetItemEquipmentCopy(triples[i + 1]);
    // An id that DbManager does not know is passed over, and the other pieces still show.
    if (!piece) continue;
    piece->m_Level = triples[i + 2];
    piece->m_IsHasItem = true;
    worn.push_back(piece);
  }
  return worn;
}

}  // namespace

void ProfileCard::OnCreate() {
  // Gives the slots an empty list, so they have a defined state before a user is set.
  for (const auto& slot : m_ListSlotItemEquip) slot->SetData({}, false);
}

void ProfileCard::SetData(const Ptr<UserModel>& user) {
  _user = user;
  const auto& context = GameContext::Instance();
  // Compared by id, so a record of the player freshly parsed from an answer also counts as his
  // own.
  const bool isPlayer = user->id == context.mUser->id;
  const bool hasClan = isPlayer && context.mUser->clanId > 0 && context.mClan;
  const auto rank = [](int number) { return Label("LBL_RANK") + " " + Decimal(number); };
  m_TextRankClan->SetText(rank(hasClan ? context.mClan->rank : user->clanRank));
  m_TextRank->SetText(rank(user->rank));
  m_TextLevel->SetText(Label("LBL_LEVEL") + ": " + Decimal(user->level));
  m_TextID->SetText(Decimal(user->id));
  m_TextName->SetText(user->screenName);
  m_TextDesc->SetText(user->desc);
  m_TextHonor->SetText(Decimal(user->hornor));
  m_TextClan->SetText(Label("LBL_CLAN") + ": " + user->clanName);
  m_TextChanel->SetText(Label("LBL_CHANNEL") + ": " + Decimal(context.m_Channel));
  m_PlayerAvatar->SetUser(*user, user->level);
  m_PlayerAvatar->SetVip(user->levelVip);
  ShowExperience();
  ShowWeapons();
  ShowEquipment(isPlayer);
}

void ProfileCard::SetLook(const UserModel& user) { m_PlayerAvatar->SetUser(user, -1); }

void ProfileCard::ShowExperience() {
  const auto needed = GameConfigModel::GetExpByLevel(_user->level);
  const auto part = static_cast<float>(_user->exp) / static_cast<float>(needed);
  // With 50 of 200 the bar stands at 0.25. If no experience is needed the quotient is meaningless,
  // and 0 is shown instead.
  m_SliderExp->SetValue(needed > 0 ? part : 0);
  m_TextExp->SetText(Utils::FormatA(_user->exp) + "/" + Utils::FormatA(needed));
}

void ProfileCard::ShowWeapons() {
  const auto& pairs = _user->weaponEquip;
  // Weapons come as pairs of id and level: {12, 3, 0, 0} puts weapon 12 at level 3 in the first
  // place and hides the second. The loop stops at whichever ends first, the places or the complete
  // pairs.
  for (int i = 0; i < Size(m_LstWepon) && 2 * i + 1 < Size(pairs); ++i) {
    const int id = pairs[2 * i];
    m_LstWepon[i]->SetActive(id > 0);
    if (id <= 0) continue;  // a free place
    const auto weapon = DbManager::GetInstance()->GetItemWeaponCopy(id);
    weapon->m_Level = pairs[2 * i + 1];
    weapon->m_IsHasItem = true;
    m_LstWepon[i]->SetItem(weapon);
  }
}

void ProfileCard::ShowEquipment(bool isPlayer) {
  Equipment worn;
  if (!isPlayer) {
    playerUIEff->SetData(_user, "attack", "idle", false);
    // If the hero in use is not found, the list stays empty and the slots are cleared.
    worn = WornBy(*_user);
  } else if (const auto hero = PlayerInventory::Instance().GetHeroModel(
                 GameContext::Instance().mUser->heroIdUsing)) {
    playerUIEff->SetDataMe(hero, "idle", "", false);
    worn = PlayerInventory::Instance().GetListItemEquipmentEquipedByHero(*hero);
  }
  for (const auto& slot : m_ListSlotItemEquip) slot->SetData(worn, false);
}

void ProfileCard::ButtonSaveIDClick() {
  // Before the first SetData there is no user and so nothing to copy.
  if (!_user) return;
  GuiUtil::CopyToClipboard(Decimal(_user->id));
  Toast::Tell("MSG_COPIED_ID");
}

DESCRIBE_CLASS(ProfileCard)
