#include "model/PetModel.h"

DESCRIBE_RECORD(PetModel, ItemsModel, m_PetFaction, m_PetType, m_PetRank, m_LstPointModel,
                m_NumStar, speed, m_LstBonusStar, m_HP, m_MaxHP, m_Power, m_ItemSeedUseToTakeCare,
                m_Selected, m_IsSetToTeamDefend, m_SkillInfo, m_LstValue, m_LstTime, m_TimeActive,
                m_LstBonusFaction, m_ShowSummon)
