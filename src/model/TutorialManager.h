#pragma once
#include <map>

#include "base/Singleton.h"
#include "model/TutorialAction.h"

// The tutorial's scripts, and the one that runs. Main thread only.
class TutorialManager : public Singleton<TutorialManager> {
 public:
  using Steps = List<Ptr<TutorialAction>>;

  // 0 to 14 follow the main quest, from 101 on a feature opens, from 200 on the player is led.
  enum Key : std::int32_t {
    TUT_WELCOME = 0,
    TUT_CAMPAIGN = 1,
    TUT_UP_SKILL = 2,
    TUT_USE_HP = 3,
    TUT_CAMPAIGN_BOSS = 4,
    TUT_SUMMON = 5,
    TUT_UP_WEAPON = 6,
    TUT_CREATE_WEAPON = 7,
    TUT_EQUIP_WEAPON = 8,
    TUT_BOSS_GOD = 9,
    TUT_UPGRADE_ITEM_EQUIP = 10,
    TUT_EQUIP_ITEM_EQUIP = 11,
    TUT_END = 12,
    TUT_COMBINE_SHARD_MONSTER = 13,
    TUT_COLLECT_QUEST = 14,
    TUT_UNLOCK_GUILD = 101,
    TUT_UNLOCK_LUCKY_SPIN = 102,
    TUT_UNLOCK_FARM = 103,
    TUT_UNLOCK_TOWER = 104,
    TUT_UNLOCK_ARENA = 105,
    TUT_UNLOCK_SHOP = 106,
    TUT_UNLOCK_PET_HUNT = 107,
    TUT_QUEST_CAMPAIGN = 200,
    TUT_QUEST_FARM = 201,
    TUT_QUEST_FARM_ORDER = 202,
    TUT_QUEST_FARM_PET_MONSTER = 203,
    TUT_QUEST_TOWER = 204,
    TUT_QUEST_LUCKY_SPIN = 205,
    TUT_QUEST_ARENA = 206,
    TUT_QUEST_SHOP = 207,
    TUT_QUEST_GUILD = 208,
    TUT_QUEST_SUMMON = 209,
    TUT_QUEST_HUNT_PET = 210,
    TUT_QUEST_LOTTERY = 211,
    TUT_QUEST_BOSS_KIM = 212,
    TUT_QUEST_BOSS_HOA = 213,
    TUT_QUEST_BOSS_THO = 214,
    TUT_QUEST_BOSS_THUY = 215,
    TUT_QUEST_CAMP_USE_SWEEP_CARD = 216,
    TUT_QUEST_BULLETIN = 217,
    TUT_QUEST_SMITHY = 218,
    TUT_QUEST_CLAN_HALL = 219,
    TUT_QUEST_CLAN_SKILL = 220,
    TUT_QUEST_CLAN_MANAGER = 221,
    TUT_CAM_GOTO_TELEPORT = 222
  };
  static constexpr std::int32_t kNoScript = -1;

  void LoadTutorialData();  // speaks the present language
  void ClearTutData() { _mDicTutData.clear(); }

  // A script that is not there leaves the running one.
  void SetCurrentTutorial(std::int32_t key);
  const Ptr<Steps>& GetCurrentTutorial() const { return _mCurrentTutorial; }  // or none
  Ptr<TutorialAction> GetCurrentTutorialAction() const;                       // or none
  std::int32_t GetCurrentTutorialKey() const { return _mCurrentTutorialKey; }
  Ptr<TutorialAction> GetNextDeed() const;  // the step behind what is said, or none
  bool IsAt(std::int32_t actionId) const;   // whether this step is the present one
  bool IsNotTutRunning() const { return _mCurrentTutorialKey == kNoScript; }
  // A walk that the player has asked for. He may change his mind.
  bool IsGuide() const { return _mCurrentTutorialKey >= TUT_QUEST_CAMPAIGN; }
  // Other ways would leave the beginner without a hand.
  bool IsLesson() const { return GetCurrentTutorialAction() && !IsGuide(); }
  bool IsTutQuest() const {
    return _mCurrentTutorialKey >= TUT_QUEST_CAMPAIGN &&
           _mCurrentTutorialKey <= TUT_QUEST_BOSS_THUY;
  }
  bool IsLockTeleport() const;
  bool IsTutorialCompleted() const { return !_mCurrentTutorial; }
  // Whether the running script was started for another main quest than this one. Guides go on.
  bool IsForOtherQuest(std::int32_t questId) const;
  // Nobody goes on with the running script. As long as the main quest is the same one, the player
  // can take up its lesson, which begins anew then, unless it has done so by itself.
  void LetGo();
  void LetGoForWant();  // he lacks what it takes: it doesn't begin by itself
  bool HasLetGo() const;
  void TakeUp() { SetCurrentTutorial(std::exchange(letGoOf_, kNoScript)); }
  void Reset();
  void ResetCurTutorialKey() { _mCurrentTutorialKey = kNoScript; }

  void SetSkipMode() { _mIsSkipMode = true; }
  bool GetSkipMode() const { return _mIsSkipMode; }

  Ptr<TutorialData> GetCurrentTutorialData() const;  // the one of id 0, or none
  List<Ptr<TutorialData>> _mLstTutData;

  bool _mIsTutRunFromRelog = false;  // since the last login no weapon was upgraded

 private:
  std::map<std::int32_t, Steps> _mDicTutData;
  std::int32_t _mCurrentTutorialKey = kNoScript;
  Ptr<Steps> _mCurrentTutorial = Make<Steps>();  // what is left of the running script
  std::int32_t questId_ = -1;                    // the main quest when it was started
  std::int32_t letGoOf_ = kNoScript, letGoQuest_ = -1;
  bool isWanting_ = false;
  bool _mIsSkipMode = false;
};
