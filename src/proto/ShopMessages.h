#pragma once
// Welfare events, offers, lotteries and farm plots.
#include "proto/EventMessages.h"

struct PbTab final : Message {
  std::int32_t tabId = 0;          // the event it opens
  std::int32_t eventTemplate = 0;  // the panel that shows it
  std::string image;
  std::string name;
  bool notify = false;  // red dot
  CODED
};

// Answers WELFARE_ACTIVE and EVENT_GROUP_ACTIVE.
struct PbListTab final : Message {
  List<PbTab> tabs;
  CODED
};

struct PbTabWelfare final : Message {
  std::int32_t tabId = 0;
  std::string tabName;
  List<PbCellEvent> cells;
  bool notify = false;
  CODED
};

// Answers WELFARE_STATUS, but for the check-in event.
struct PbWelfare final : Message {
  std::int32_t eventId = 0;
  bool notify = false;
  Ptr<PbBannerEvent> banner;
  List<PbTabWelfare> tabEvent;
  std::string keyHelp;  // translation key
  std::int64_t countdown = 0;
  CODED
};

struct PpIAP final : Message {
  std::int32_t id = 0;
  std::string productIdAndroid;
  std::string productIdIos;
  std::string name;
  std::string price;         // as shown
  List<std::int64_t> bonus;  // preview form, like the next
  List<std::int64_t> addBonus;
  std::string addTitle;
  std::int32_t vipExp = 0;
  std::string priceQr;
  CODED
};

// Answers IAP_STATUS.
struct PbListIAP final : Message {
  List<PpIAP> iap;
  CODED
};

struct PbItemShop final : Message {
  std::int32_t id = 0;
  std::int32_t tab = 0;
  std::string name;
  std::string desc;
  List<std::int64_t> item;
  List<std::int64_t> price;
  std::string image;
  std::int32_t status = 0;
  std::string descStatus;
  std::int64_t timeRemain = 0;
  CODED
};

struct PbShop final : Message {
  List<PbItemShop> tabSet;
  List<PbItemShop> tabDeal;
  List<PbItemShop> tabMisc;
  CODED
};

// A farm plot; answers FARM_BUY_LAND and FARM_CARE.
struct PbLand final : Message {
  std::int32_t landId = 0;
  std::int32_t treeId = 0;     // the seed's id; 0: empty plot
  std::int64_t timePlant = 0;  // Unix seconds, like the next
  std::int64_t timeHarvest = 0;
  std::int32_t hasWater = 0;
  std::int32_t fertilize = 0;
  std::int32_t ferTime = 0;
  List<std::int64_t> bonus;  // preview form
  CODED
};

// Answers FARM_STATUS and FARM_QUICK_CARE.
struct PbListLand final : Message {
  List<PbLand> aLand;
  List<std::int64_t> aBonus;  // received form
  List<std::int64_t> treeStatus;
  List<std::int32_t> deco;
  std::int32_t bonusTime = 0;  // hundredths of a per cent, like the next two
  std::int32_t bonusItem = 0;
  std::int32_t bonusExp = 0;
  CODED
};

struct PbLotteryHistory final : Message {
  std::int32_t eventId = 0;
  std::int32_t type = 0;
  std::int32_t luckyNum = 0;
  List<std::int32_t> number;  // the player's tickets
  std::int64_t time = 0;      // Unix milliseconds
  List<std::int64_t> bonus;   // preview form, one for each winning ticket
  std::int32_t status = 0;    // StatusType
  List<std::int64_t> listBonus;
  List<std::int32_t> listResult;  // for each ticket; above 0: won
  CODED
};

// Answers LOTTERY_HISTORY.
struct PbListLotteryHistory final : Message {
  List<PbLotteryHistory> aLottery;
  CODED
};

struct PbMiniLotte final : Message {
  List<std::int32_t> numChoose;
  std::int32_t prizeIndex = 0;  // 0: none
  List<std::int32_t> bonus;     // preview form
  CODED
};

// Answers LOTTERY_MINI_USE.
struct PbListMiniLotte final : Message {
  List<std::int64_t> allBonus;  // received form
  List<std::int32_t> luckyNum;
  List<PbMiniLotte> aLotte;
  CODED
};
