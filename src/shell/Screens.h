#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"

class BasePopup;
struct ItemEquipmentModel;
struct ItemWeapon;
struct ListCommonVector;
struct MapModel;
struct MarketTypeData;
struct PbEndGame;
struct PetInfo;
struct UserModel;
namespace Kaivern::BulletInBoard {
struct BulletinTab;
}
namespace Kaivern::Lottery {
struct ResultTicketData;
}

// What all ways to screens have in common.
class AnyRoute {
 public:
  explicit AnyRoute(std::string_view screen) : screen_(screen) {}
  bool IsOpen() const;  // and not closing

 protected:
  void LogMissing() const;

 private:
  std::string_view screen_;  // its class
};

// The way to a screen with these arguments.
template <class... A>
class Route : public AnyRoute {
 public:
  using Opener = std::function<Ref<BasePopup>(const A&...)>;
  using AnyRoute::AnyRoute;

  bool LeadsTo(Opener opener) {
    opener_ = std::move(opener);
    return true;
  }
  // None, after a log line, while there is no such screen.
  Ref<BasePopup> operator()(const A&... arguments) const {
    if (opener_) return opener_(arguments...);
    LogMissing();
    return nullptr;
  }

 private:
  Opener opener_;
};

// The screens that are opened by code below them or by other features. At the end of its source
// each tells how; the constant bears its name, as sources are compiled in groups:
//   const bool isPopupMailKnown = Screens::PopupMail.LeadsTo(&PopupMail::ShowUp);
namespace Screens {

// ---- world
inline Route<> PopupDungeon{"PopupDungeon"};
inline Route<> PopupMinimap{"PopupMinimap"};
inline Route<> PopupWorldCampaign{"PopupWorldCampaign"};

// ---- heroes
inline Route<> PopupBag{"PopupBag"};
inline Route<> PopupCreateEquipment{"PopupCreateEquipment"};
inline Route<> PopupDecayEquipment{"PopupDecayEquipment"};
inline Route<> PopupStats{"PopupStats"};
inline Route<> PopupSummon{"PopupSummon"};
inline Route<> PopupUpgradeEquipment{"PopupUpgradeEquipment"};
inline Route<> PopupWeapon{"PopupWeapon"};
inline Route<> PopupWeaponCompose{"PopupWeaponCompose"};
inline Route<> PopupWeaponPractice{"PopupWeaponPractice"};
inline Route<> PopupWeaponUpgrade{"PopupWeaponUpgrade"};
inline Route<Ptr<ItemWeapon>, PopupWeaponUpgradeMode> PopupUpgradeWeapon{"PopupUpgradeWeapon"};
// The callback gets the upgraded piece.
inline Route<Ptr<ItemEquipmentModel>, std::function<void(const Ptr<ItemEquipmentModel>&)>>
    PopupUpgradeAccessory{"PopupUpgradeAccessory"};
// None: the player. Then what hears of a new name, and of a new look.
inline Route<Ptr<UserModel>, std::function<void(std::string)>, std::function<void()>> PopupProfile{
    "PopupProfile"};
inline Route<Ptr<UserModel>, ProfileMode> PopupProfileUser{"PopupProfileUser"};
inline Route<std::int64_t, ProfileMode> PopupProfileUserById{"PopupProfileUser"};

// ---- battle
inline Route<> PopupDead{"PopupDead"};
inline Route<> PopupTower{"PopupTower"};
inline Route<PbEndGame> PopupEndArena{"PopupEndArena"};
inline Route<PbEndGame> PopupEndGame{"PopupEndGame"};
inline Route<PbEndGame> PopupEndTower{"PopupEndTower"};
inline Route<List<RankingTab>> PopupRank{"PopupRank"};
inline Route<bool> PopupWorldArena{"PopupWorldArena"};  // whether it opens with its animation
inline Route<Ptr<MapModel>> PopupWorldBossInfo{"PopupWorldBossInfo"};

// ---- farm
inline Route<> PopupFarmQuest{"PopupFarmQuest"};
inline Route<> PopupFarmServiceAction{"PopupFarmServiceAction"};
inline Route<> PopupListMonsterAndPet{"PopupListMonsterAndPet"};
inline Route<> PopupPetHunt{"PopupPetHunt"};
inline Route<ItemFarmType> PopupFarmSellItems{"PopupFarmSellItems"};
inline Route<Ptr<PetInfo>, TypeShowPopupAnimalInfo> PopupMonsterAndPetInfo{
    "PopupMonsterAndPetInfo"};

// ---- social
inline Route<> PopupClanDynamic{"PopupClanDynamic"};
inline Route<> PopupClanHall{"PopupClanHall"};
inline Route<> PopupClanMember{"PopupClanMember"};
inline Route<> PopupClanQuest{"PopupClanQuest"};
inline Route<> PopupClanSkill{"PopupClanSkill"};
inline Route<> PopupCreateClan{"PopupCreateClan"};
inline Route<> PopupFriend{"PopupFriend"};
inline Route<> PopupMail{"PopupMail"};
inline Route<> PopupSearchListClan{"PopupSearchListClan"};
inline Route<List<Ptr<Kaivern::BulletInBoard::BulletinTab>>> PopupBulletinBoard{
    "PopupBulletinBoard"};
// Whether a friend has written, and the friends whose messages came while it was closed.
inline Route<bool, List<std::int32_t>> PopupChat{"PopupChat"};

// ---- shop
inline Route<> PopupAchievementMain{"PopupAchievementMain"};
inline Route<> PopupBuyGold{"PopupBuyGold"};
inline Route<> PopupEvent14Days{"PopupEvent14Days"};
inline Route<> PopupEventAFK{"PopupEventAFK"};
inline Route<> PopupHomeQuest{"PopupHomeQuest"};
inline Route<> PopupIAPProduct{"PopupIAPProduct"};
inline Route<> PopupLotteryNormalAndSpecialResult{"PopupLotteryNormalAndSpecialResult"};
inline Route<> PopupLuckySpin{"PopupLuckySpin"};
inline Route<ListCommonVector> PopupEventFirstPurchase{"PopupEventFirstPurchase"};
inline Route<PanelEventType> PopupEventPanel{"PopupEventPanel"};
// Mode, number of tickets, what runs when the holdings have changed.
inline Route<int, int, std::function<void()>> PopupLotteryTicket{"PopupLotteryTicket"};
// Mode and held tickets.
inline Route<int, List<Ptr<Kaivern::Lottery::ResultTicketData>>> PopupLotteryViewInventory{
    "PopupLotteryViewInventory"};
inline Route<Ptr<MarketTypeData>> PopupMarketBase{"PopupMarketBase"};
inline Route<int> PopupQuestB{"PopupQuestB"};             // key of the item
inline Route<int, int> PopupTabMarket{"PopupTabMarket"};  // entry point; tab, -1 for the first
inline Route<WelfareEventType> PopupWelfare{"PopupWelfare"};

}  // namespace Screens
