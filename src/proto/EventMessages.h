#pragma once
// Event screens. Times are seconds left; rewards are lists in the preview form.
#include "proto/Envelopes.h"

struct PbCellEvent final : Message {
  std::int32_t id = 0;
  std::string image;
  List<std::int32_t> bonus;
  std::string nameCell;
  std::string textCell;  // lines between "*", like the next
  std::string textDesc;
  std::int32_t numBuy = 0;  // bought so far, of `limit`
  std::int32_t limit = 0;
  List<std::int64_t> price;
  std::int32_t buttonStatus = 0;  // StatusType
  List<std::int32_t> bonusDay;    // given every day
  std::int64_t timeRemain = 0;
  std::int64_t timeExpire = 0;  // how long it counts once bought
  CODED
};

struct PbBannerEvent final : Message {
  std::string pathBanner;
  std::string text;
  std::string bonusImage;
  std::int32_t boxStatus = 0;  // StatusType
  List<std::int32_t> bonusBox;
  std::string desc;
  std::string pathTitle;
  Ptr<ListCommonVector> info;  // online-time event: seconds online, status of each step
  CODED
};

struct PbCellPanelEventMonth final : Message {
  std::int32_t level = 0;
  std::int32_t exp = 0;
  std::int32_t status = 0;  // StatusType, like the next
  std::int32_t statusVip = 0;
  List<std::int64_t> bonus;
  List<std::int64_t> bonusVip;
  CODED
};

// Answers EVENT_GROUP_STATUS for a tab whose template is not 2.
struct PbEventBuyMonth final : Message {
  std::string eventName;
  std::string imageBanner;
  std::string textBanner;
  std::int32_t level = 0;
  std::int32_t curPoint = 0;  // of `maxPoint` to the next level
  std::int32_t maxPoint = 0;
  std::int32_t buttonAddGoto = 0;  // GoToFunction; 0: no button
  std::string keyHelp;             // empty: no help
  std::int64_t timeCD = 0;
  std::int32_t statusBuy = 0;
  List<std::int64_t> price;  // of the VIP rewards
  std::string normalName;
  std::string vipName;
  List<PbCellPanelEventMonth> cells;
  CODED
};

struct PbCellPanelEventTabCell final : Message {
  std::int32_t id = 0;
  std::string cellName;  // its {0} is the target
  List<std::int64_t> bonus;
  std::string per;                // "current/target"
  std::int32_t buttonStatus = 0;  // StatusType
  CODED
};

// Answers EVENT_GROUP_STATUS for a tab whose template is 2.
struct PbPanelEventTabCell final : Message {
  std::string eventName;
  std::string imageBanner;
  std::string textBanner;
  std::int64_t timeCD = 0;
  List<PbCellPanelEventTabCell> cells;
  CODED
};

struct PbCellEvent7Day final : Message {
  std::int32_t id = 0;
  std::string name;
  std::string desc;
  std::int32_t curValue = 0;
  std::int32_t maxValue = 0;
  List<std::int64_t> bonus;
  std::int32_t buttonStatus = 0;
  std::int32_t buttonGoto = 0;
  List<std::int64_t> oldPrice;
  List<std::int64_t> newPrice;
  std::int32_t xu = 0;
  CODED
};

struct PbTabEvent7Day final : Message {
  std::int32_t id = 0;
  std::string name;
  List<PbCellEvent7Day> cells;
  CODED
};

struct PbPanelEvent7Day final : Message {
  Ptr<PbTabEvent7Day> tab1;
  Ptr<PbTabEvent7Day> tab2;
  Ptr<PbTabEvent7Day> tab3;
  Ptr<PbTabEvent7Day> tab4;
  bool isLock = false;
  CODED
};

struct PbPosReward final : Message {
  std::int32_t id = 0;
  std::string name;
  std::int32_t point = 0;
  List<std::int64_t> bonus;
  std::int32_t status = 0;
  CODED
};

struct PbEvent7Day final : Message {
  List<PbPanelEvent7Day> days;
  std::int64_t timeRemain = 0;
  std::int32_t curValue = 0;
  std::int32_t maxValue = 0;
  List<PbPosReward> posReward;
  CODED
};

struct PbEventTimer final : Message {
  std::int32_t id = 0;
  std::int32_t status = 0;
  std::int64_t timeRemain = 0;
  List<std::int64_t> bonus;
  List<std::int64_t> price;
  List<std::int64_t> oldPrice;
  std::string name;
  std::string desc;
  std::string sale;
  std::string bgrPath;
  Ptr<CommonVector> info;
  CODED
};
