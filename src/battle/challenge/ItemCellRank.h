#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class ClanFlag;
class ListSprite;
class PlayerAvatar;
struct PbClan;
struct PbUser;
struct RankingData;
struct UserModel;

// Somebody's place in a ranking: a player's, or a clan's.
struct ItemRank : Record {
  explicit ItemRank(const PbUser& user);
  explicit ItemRank(const PbClan& clan);

  std::int32_t m_Rank = 0;  // 0 or less: none
  std::string m_TextName, m_TextPointRank, m_TextDesc;
  Ptr<UserModel> m_UserModel;  // none for a clan
  std::int32_t m_ClanAvatar = -1;
};

// A row of a ranking.
class ItemCellRank : public Component {
 public:
  // None, or no rank: the player is not in the ranking.
  void SetData(const Ptr<ItemRank>& row, const RankingData& tab, bool isOwn);
  void OnClick() { CallCopy(itemClickCb, data); }

  std::function<void(const Ptr<ItemRank>&)> itemClickCb;

  DESCRIBED_CLASS(ItemCellRank, Component, boxRankNormal, boxRankClan, rankIcon, imgRank,
                  textIndexRank, textName, textPower, iconAttribute, goPanelMyRank, textNone,
                  textDesc, playerAvatar, avatarClan, OnClick)

 private:
  void ShowBadge(bool isOwn);

  Ref<GameObject> boxRankNormal, boxRankClan;
  Ref<GameObject> goPanelMyRank;  // all that is said of somebody ranked
  Ref<GameObject> textNone;       // only in the player's own row
  Ptr<ListSprite> rankIcon;       // for the first three; others; the player
  Ref<Image> imgRank, iconAttribute;
  Ref<Text> textIndexRank, textName, textPower, textDesc;
  Ref<PlayerAvatar> playerAvatar;
  Ref<ClanFlag> avatarClan;
  Ptr<ItemRank> data;
};
