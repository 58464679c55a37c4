/*
 * Maps the shop, welfare, lottery and farm messages to their wire numbers. PbWelfare holds a
 * PbBannerEvent and tabs whose cells are PbCellEvent; the numbers of those two classes stand in
 * EventMessages.cpp, so a change there alters welfare answers as well.
 */
#include "proto/ShopMessages.h"

#include "proto/Codec.h"

// PbTab and PbTabWelfare are not interchangeable, though both begin with tabId: number 3 is an
// image path in one and the cells in the other, and notify is 5 against 4.
MESSAGE(PbTab, (1, tabId), (2, eventTemplate), (3, image), (4, name), (5, notify))
MESSAGE(PbListTab, (1, tabs))
MESSAGE(PbTabWelfare, (1, tabId), (2, tabName), (3, cells), (4, notify))
MESSAGE(PbWelfare, (1, eventId), (2, notify), (3, banner), (4, tabEvent), (5, keyHelp),
        (6, countdown))
MESSAGE(PpIAP, (1, id), (2, productIdAndroid), (3, productIdIos), (4, name), (5, price), (6, bonus),
        (7, addBonus), (8, addTitle), (9, vipExp), (10, priceQr))
MESSAGE(PbListIAP, (1, iap))
MESSAGE(PbItemShop, (1, id), (2, tab), (3, name), (4, desc), (5, item), (6, price), (7, image),
        (8, status), (9, descStatus), (10, timeRemain))
MESSAGE(PbShop, (1, tabSet), (2, tabDeal), (3, tabMisc))
MESSAGE(PbLand, (1, landId), (2, treeId), (3, timePlant), (4, timeHarvest), (5, hasWater),
        (6, fertilize), (7, ferTime), (8, bonus))
MESSAGE(PbListLand, (1, aLand), (2, aBonus), (3, treeStatus), (4, deco), (5, bonusTime),
        (6, bonusItem), (7, bonusExp))
MESSAGE(PbLotteryHistory, (1, eventId), (2, type), (3, luckyNum), (4, number), (5, time),
        (6, bonus), (7, status), (8, listBonus), (9, listResult))
MESSAGE(PbListLotteryHistory, (1, aLottery))
MESSAGE(PbMiniLotte, (1, numChoose), (2, prizeIndex), (3, bonus))
MESSAGE(PbListMiniLotte, (1, allBonus), (2, luckyNum), (3, aLotte))
