#pragma once
#include "engine/Assets.h"
#include "model/EnumType.h"

// A button of the bottom bar.
struct BotButtonData : Record {
  FunctionBotButton m_TypeFunc = FunctionBotButton::NONE;
  Ptr<Sprite> m_SpriteButton;
  std::string m_ButtonName;  // a translation key

  DESCRIBE(BotButtonData, void, m_TypeFunc, m_SpriteButton, m_ButtonName)
};

// The buttons that stand in the bottom bar together.
struct ListBotButtonData : Record {
  ModeBotButton m_ModeClick = ModeBotButton::BASIC;
  List<Ptr<BotButtonData>> m_ListButtonData;

  DESCRIBE(ListBotButtonData, void, m_ModeClick, m_ListButtonData)
};

// The stored object "BotButton".
class ListBotButton : public DataAsset {
 public:
  // None when no set is of that mode.
  Ptr<ListBotButtonData> GeListButtonData(ModeBotButton mode) const {
    return First(m_ListData, &ListBotButtonData::m_ModeClick, mode);
  }

  List<Ptr<ListBotButtonData>> m_ListData;

  DESCRIBE(ListBotButton, DataAsset, m_ListData)
};
