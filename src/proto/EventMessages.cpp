/*
 * Binds the fields of the event screens to their wire numbers. The messages nest: a panel holds a
 * list of cells, and PbEvent7Day holds days with up to four tabs of cells each. The numbers
 * travel, not the names, so changing one breaks the exchange with the server.
 */
#include "proto/EventMessages.h"

#include "proto/Codec.h"

// PbPanelEventTabCell jumps from 3 to 9 and 14, the numbers that timeCD and cells have in
// PbEventBuyMonth too. The cells under 14 differ in class, so each panel must be decoded as its
// own class.
MESSAGE(PbCellEvent, (1, id), (2, image), (3, bonus), (4, nameCell), (5, textCell), (6, textDesc),
        (7, numBuy), (8, limit), (9, price), (10, buttonStatus), (11, bonusDay), (12, timeRemain),
        (13, timeExpire))
MESSAGE(PbBannerEvent, (1, pathBanner), (2, text), (3, bonusImage), (4, boxStatus), (5, bonusBox),
        (6, desc), (7, pathTitle), (8, info))
MESSAGE(PbCellPanelEventMonth, (1, level), (2, exp), (3, status), (4, statusVip), (5, bonus),
        (6, bonusVip))
MESSAGE(PbEventBuyMonth, (1, eventName), (2, imageBanner), (3, textBanner), (4, level),
        (5, curPoint), (6, maxPoint), (7, buttonAddGoto), (8, keyHelp), (9, timeCD),
        (10, statusBuy), (11, price), (12, normalName), (13, vipName), (14, cells))
MESSAGE(PbCellPanelEventTabCell, (1, id), (2, cellName), (3, bonus), (4, per), (5, buttonStatus))
MESSAGE(PbPanelEventTabCell, (1, eventName), (2, imageBanner), (3, textBanner), (9, timeCD),
        (14, cells))
MESSAGE(PbCellEvent7Day, (1, id), (2, name), (3, desc), (4, curValue), (5, maxValue), (6, bonus),
        (7, buttonStatus), (8, buttonGoto), (9, oldPrice), (10, newPrice), (11, xu))
MESSAGE(PbTabEvent7Day, (1, id), (2, name), (3, cells))
MESSAGE(PbPanelEvent7Day, (1, tab1), (2, tab2), (3, tab3), (4, tab4), (5, isLock))
MESSAGE(PbPosReward, (1, id), (2, name), (3, point), (4, bonus), (5, status))
MESSAGE(PbEvent7Day, (1, days), (2, timeRemain), (3, curValue), (4, maxValue), (5, posReward))
MESSAGE(PbEventTimer, (1, id), (2, status), (3, timeRemain), (4, bonus), (5, price), (6, oldPrice),
        (7, name), (8, desc), (9, sale), (10, bgrPath), (11, info))
