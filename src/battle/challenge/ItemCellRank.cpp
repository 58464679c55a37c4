/*
 * Turns a player or clan message into a row of a ranking and draws it. Both kinds become an
 * ItemRank, and whether it has a user model decides which of the two layouts is shown.
 */
#include "battle/challenge/ItemCellRank.h"

#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/items/ClanFlag.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/lists/StoredLists.h"

ItemRank::ItemRank(const PbUser& user)
    : m_Rank(user.rank),
      m_TextName(user.name),
      m_TextPointRank(Utils::FormatA(user.pointRank)),
      m_TextDesc(user.desc),
      m_UserModel(Make<UserModel>(user)) {}

// Leaves m_UserModel null, which is how SetData knows a clan.
ItemRank::ItemRank(const PbClan& clan)
    : m_Rank(clan.rank),
      m_TextName(clan.name),
      m_TextPointRank(Utils::FormatA(clan.pointRank)),
      m_ClanAvatar(clan.avatar) {}

void ItemCellRank::SetData(const Ptr<ItemRank>& row, const RankingData& tab, bool isOwn) {
  data = row;
  // A rank of 0 or less hides just the player's own row; in the list such a row is still shown,
  // without a badge.
  const bool isShown = row && (!isOwn || row->m_Rank > 0);
  Activate(goPanelMyRank, isShown);
  Activate(textNone, !isShown);
  Activate(boxRankNormal, isShown && row->m_UserModel);
  Activate(boxRankClan, isShown && !row->m_UserModel);
  if (!isShown) return;
  ShowBadge(isOwn);
  textName->SetText(row->m_TextName);
  textPower->SetText(row->m_TextPointRank);
  iconAttribute->SetSprite(isOwn ? tab.m_ImgIconAttributeMe : tab.m_ImgIconAttribute);
  iconAttribute->SetNativeSize();
  if (row->m_UserModel) {
    textDesc->SetText(row->m_TextDesc);
    playerAvatar->SetUser(*row->m_UserModel, row->m_UserModel->level);
  } else {
    avatarClan->SetData(row->m_ClanAvatar);
  }
}

void ItemCellRank::ShowBadge(bool isOwn) {
  constexpr int kBest = 3;
  const int rank = data->m_Rank;
  imgRank->SetActive(rank > 0);
  textIndexRank->SetText(rank > kBest ? Decimal(rank) : "");
  if (rank <= 0) return;
  // Rank 2 takes sprite 1 and no number. Rank 7 shows its number on sprite 3, or on sprite 4 in
  // the player's own row.
  imgRank->SetSprite(rankIcon->GetSprite(rank <= kBest ? rank - 1 : isOwn ? kBest + 1 : kBest));
  imgRank->SetNativeSize();
}

DESCRIBE_CLASS(ItemCellRank)
