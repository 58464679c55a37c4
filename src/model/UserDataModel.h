#pragma once
#include "model/EnumType.h"

struct CommonVector;
struct PbUserData;

// How far the player has come.
struct UserDataModel : Record {
  std::int32_t lvGachaWepon = 1;
  std::int32_t lvGachaPet = 1;
  std::int32_t lvTraining = 0;
  std::int32_t maxLvTraining = 0;
  std::int32_t numPointLevel = 0;
  std::int32_t numStone = 0;
  std::int32_t numStoneVip = 0;
  std::int32_t vipExp = 0;
  std::int32_t currTutorialId = 0;
  std::int32_t currDameSkin = 0;
  std::int32_t currChatFrameId = 0;
  std::int32_t currTrailId = 0;
  List<std::int32_t> bossGod;
  List<std::int32_t> lstIdItemEquiped;

  UserDataModel() = default;
  // Fills the inventory, too.
  explicit UserDataModel(const PbUserData& pb);
  void SetBossGodData(const List<std::int64_t>& data);
  void ClearData();

  DESCRIBED

 private:
  void TakeHeroes(const PbUserData& pb);
  void TakeEquipment(const PbUserData& pb);
};

// Gameplay settings that the server keeps.
struct UserSettingsModel : Record {
  AutoMode autoMode = AutoMode::NORMAL;
  std::int32_t numAutoMode = 0;
  List<std::int64_t> slotItem;  // health: threshold, item key; mana: threshold, item key
  List<float> chatSetting;      // background opacity, window size

  UserSettingsModel() = default;
  explicit UserSettingsModel(const CommonVector& settings);
  AutoMode GetAutoMode() const { return autoMode; }

  DESCRIBED
};

// One stat of the upgrade screens.
struct StatEntity : Record {
  std::int32_t id = 0;
  StatusType status = StatusType::LOCK;
  std::int32_t level = 0;
  std::int32_t maxLevel = 0;
  float pointPer = 0;
  List<std::int32_t> conditions;
  List<float> formular;
};
