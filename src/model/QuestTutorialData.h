#pragma once
#include "model/EnumType.h"

// The main quest as the server tells of it.
struct QuestTutorialData : Record {
  static constexpr std::int32_t kNoneLeft = 999999;
  // Types of quests that belong to a feature.
  static constexpr int TYPE_FARM = 12, TYPE_TOWER = 17, TYPE_LUCKY_SPIN = 18, TYPE_ARENA = 19,
                       TYPE_SHOP = 24, TYPE_CLAN = 29, TYPE_COMBINE_MONSTER = 33,
                       TYPE_PET_HUNT = 36;
  // Up to this one the quests teach the game.
  static constexpr int kLastTutorialQuest = 12;

  std::int32_t m_Id = -1;
  std::int32_t m_QuestType = -1;
  std::int32_t m_CurNum = -1;
  std::int32_t m_MaxNum = -1;
  List<std::int32_t> m_ListBonus;  // as a preview
  std::int32_t m_GotoId = -1;      // a GoToFunction
  std::string m_Title;
  StatusType m_Status = StatusType::NONE;

  // While the first quests lead by the hand, screens offer no other ways and praise no level.
  bool IsGuided() const { return m_Id <= 11; }

  // Stands for a player who has done all quests.
  static Ptr<QuestTutorialData> GenQuestMax() {
    auto quest = Make<QuestTutorialData>();
    quest->m_Id = kNoneLeft;
    return quest;
  }
};
