/*
 * Holds the row, the cell and the panel of the contribution ranking. The panel builds rows from
 * the server's users, and the list hands them to cells that copy the values into their widgets.
 */
#pragma once
#include "engine/Graphics.h"
#include "model/EnumType.h"
#include "shell/MonoEventHandler.h"

class PlaceMark;
class PlayerAvatar;
struct PbUser;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// Somebody who has contributed.
struct DataCellClanContributeTop : Record {
  DataCellClanContributeTop(int place, const PbUser& user);

  std::int32_t top;  // from 1
  std::int32_t level;
  std::string name;
  List<std::int32_t> avatars;  // kind, picture
  // NONE when the user's message carries no clan position.
  ClanRole role;
  std::int64_t numContribute;
};

class CellClanContributeTop : public Component {
 public:
  // The cell keeps no link to the row, so a changed row shows only after another call.
  void SetData(const DataCellClanContributeTop& member);
  DESCRIBED_CLASS(CellClanContributeTop, Component, m_Place, m_Avatar, m_TextName, m_TextRole,
                  m_TextContribute)

 private:
  Ref<PlaceMark> m_Place;
  Ref<PlayerAvatar> m_Avatar;
  Ref<Text> m_TextName, m_TextRole, m_TextContribute;
};

// Who has contributed most.
class PanelClanContributeTop : public MonoEventHandler {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  DESCRIBED_CLASS(PanelClanContributeTop, MonoEventHandler, m_ListTop)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListTop;
};
