#include "model/PointModel.h"

DESCRIBE_RECORD(PointModel, void, idRes, point, value)
DESCRIBE_RECORD(PointData, void, m_Faction, m_Class, m_LstPoint)
DESCRIBE_RECORD(PointInfoModel, void, id, name, value, donvi, desc, iconId)
DESCRIBE_RECORD(GoldStatModel, void, id, pointId, pointPerLevel)
DESCRIBE_RECORD(LevelStatModel, void, id, pointId, pointPerLevel)
