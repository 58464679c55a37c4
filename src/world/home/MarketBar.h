#pragma once
#include "config/TableRecords.h"

class UIController;

// The buttons of the town's market and of its lottery; the bar has been cleared for them. They
// answer the markets among them.
List<Ptr<MarketTypeData>> ShowMarketButtons(UIController& bar);
List<Ptr<MarketTypeData>> ShowLotteryButtons(UIController& bar);
