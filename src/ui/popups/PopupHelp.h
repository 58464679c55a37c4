#pragma once
#include "shell/BasePopup.h"

// What the server has a help text for; it is asked by the name.
enum class HelpKey : std::int32_t {
  HELP_DAILY_CHECKIN = 0,
  HELP_CLAN_INFO = 1,
  HELP_CLAN_SKILL = 2,
  HELP_CREATE_ITEM_EQUIP = 3,
  HELP_DECAY_ITEM_EQUIP = 4,
  HELP_UPGRADE_ITEM_EQUIP = 5,
  HELP_WEAPON_COMPOSE = 6,
  HELP_WEAPON_PRACTICE = 7,
  HELP_WEAPON_UPGRADE = 8,
  HELP_WEAPON_SHARD_PRACTICE = 9,
  HELP_LOTTERY_NORMAL = 10,
  HELP_LOTTERY_SPECIAL = 11,
  HELP_LOTTERY_MINI = 12,
  HELP_TOWER = 13,
  HELP_ARENA = 14,
  HELP_FARM_QUEST_RATE = 15,
  HELP_FARM_QUEST = 16,
  HELP_STAT_LEVEL = 17,
  HELP_STAT_ITEM = 18,
  HELP_UPGRADE_ACCESSORY = 19,
  HELP_PET = 20,
  HELP_MONSTER = 21,
  HELP_CLAN_DYNAMIC = 22
};

// Explains a feature.
class PopupHelp : public BasePopup {
 public:
  // Without a title it is "Help".
  static Ref<PopupHelp> ShowUp(HelpKey key, std::string_view title = "");
  static Ref<PopupHelp> ShowUp(std::string_view key, std::string_view title = "");
  static Ref<PopupHelp> ShowUpWithMess(std::string_view message, std::string_view title = "");
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupHelp, BasePopup, m_TextTitle, m_TextContent)

 private:
  void SetTitle(std::string_view title);

  Ref<Text> m_TextTitle, m_TextContent;
  std::string m_TxtTitle;
};

// Opens the help text of its key when the button on the same object is clicked.
class ButtonHelp : public Component {
 public:
  void OnCreate() override;
  HelpKey key = HelpKey::HELP_DAILY_CHECKIN;

  DESCRIBED_CLASS(ButtonHelp, Component, key)
};

ENUM_NAMES(HelpKey, HELP_DAILY_CHECKIN, HELP_CLAN_INFO, HELP_CLAN_SKILL, HELP_CREATE_ITEM_EQUIP,
           HELP_DECAY_ITEM_EQUIP, HELP_UPGRADE_ITEM_EQUIP, HELP_WEAPON_COMPOSE,
           HELP_WEAPON_PRACTICE, HELP_WEAPON_UPGRADE, HELP_WEAPON_SHARD_PRACTICE,
           HELP_LOTTERY_NORMAL, HELP_LOTTERY_SPECIAL, HELP_LOTTERY_MINI, HELP_TOWER, HELP_ARENA,
           HELP_FARM_QUEST_RATE, HELP_FARM_QUEST, HELP_STAT_LEVEL, HELP_STAT_ITEM,
           HELP_UPGRADE_ACCESSORY, HELP_PET, HELP_MONSTER, HELP_CLAN_DYNAMIC)
