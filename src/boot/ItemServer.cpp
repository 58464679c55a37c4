/*
 * Fills one row of the server list and keeps the table that gives each known server state its dot,
 * text key and colour. SetServerInfo stores the server it shows, and OnClick hands that same one
 * to the callback. The table is static, so the pointers that Of returns stay valid.
 */
#include "boot/ItemServer.h"

#include "shell/Utils.h"
#include "ui/items/ItemPictures.h"

namespace Kaivern::Login {

Ptr<Sprite> ServerLook::Dot() const { return Utils::LoadSpriteFromAtlas("ImgCommon", dot); }

const ServerLook* ServerLook::Of(ServerStatus status) {
  static const std::map<ServerStatus, ServerLook> looks{
      {ServerStatus::EMPTY, {"icon_dot_grey", "LBL_SERVER_ABSENT", {0.5f, 0.5f, 0.5f, 1}}},
      {ServerStatus::OK, {"icon_dot_green", "LBL_SERVER_GOOD", {0, 1, 0, 1}}},
      {ServerStatus::BUSY,
       {"icon_dot_yellow", "LBL_SERVER_BUSY", {1, 0.92156863f, 0.015686275f, 1}}},
      {ServerStatus::FULL, {"icon_dot_red", "LBL_SERVER_FULL", {1, 0, 0, 1}}}};
  const auto look = looks.find(status);
  return look == looks.end() ? nullptr : &look->second;
}

void ItemServer::SetServerInfo(const Ptr<ServerModel>& server) {
  m_ServerInfo = server;
  m_GoNew->SetActive(server->newServer);
  mServerName->SetText(server->name);
  if (const auto* look = ServerLook::Of(server->status)) m_ImgStatus->SetSprite(look->Dot());
  m_GoBoxAvatar->SetActive(!server->screenName.empty());
  // Without a screen name there is no character to show, and the hidden box keeps its old
  // contents.
  if (server->screenName.empty()) return;
  mLevel->SetText(Decimal(server->level));
  mUserName->SetText(server->screenName);
  // The avatar has its kind at index 0 and its picture at 1; every kind but SPECIAL is drawn as
  // HERO.
  const bool isSpecial = AvatarType{Utils::GetListValue(server->avatar, 0)} == AvatarType::SPECIAL;
  m_ImgAvatar->SetSprite(AvatarPicture(isSpecial ? AvatarType::SPECIAL : AvatarType::HERO,
                                       Utils::GetListValue(server->avatar, 1)));
}

void ItemServer::OnClick() { CallCopy(m_ClickCallback, m_ServerInfo); }

DESCRIBE_CLASS(ItemServer)

}  // namespace Kaivern::Login
