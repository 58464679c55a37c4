#pragma once
#include "model/EnumType.h"

// The main quest as the server tells of it.
struct QuestTutorialData : Record {
  static constexpr std::int32_t kNoneLeft = 999999;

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
