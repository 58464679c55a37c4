/*
 * Declares the place mark and the cells for clan members and applicants. Each cell keeps what
 * SetData gave it for later taps, so a tap before SetData would find no person to act on.
 */
#pragma once
// Rows of the clan's lists of people.
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class PlayerAvatar;
struct ClanMemberInfo;
struct UserModel;

// A place in a list; the first two have medals.
class PlaceMark : public Component {
 public:
  void SetPlace(int place);  // from 1

  DESCRIBED_CLASS(PlaceMark, Component, m_ImgMedal, m_LstSpriteMedal, m_TextPlace)

 private:
  Ref<Image> m_ImgMedal;
  // In order of place: the sprite for place 1 is at index 0.
  List<Ptr<Sprite>> m_LstSpriteMedal;
  Ref<Text> m_TextPlace;
};

class CellClanMember : public Component {
 public:
  void SetData(const Ptr<ClanMemberInfo>& member);
  void OnClickKick();
  void OnClickPromote();

  DESCRIBED_CLASS(CellClanMember, Component, m_Avatar, m_Place, m_TextName, m_TextRole,
                  m_TextOnline, m_GoBtnKick, m_GoBtnPromote, OnClickKick, OnClickPromote)

 private:
  Ref<PlayerAvatar> m_Avatar;
  Ref<PlaceMark> m_Place;
  Ref<Text> m_TextName, m_TextRole, m_TextOnline;
  Ref<GameObject> m_GoBtnKick, m_GoBtnPromote;
  // Read by the kick and promote buttons, which take no argument.
  Ptr<ClanMemberInfo> m_Data;
};

// Somebody who would like to join.
struct ClanApplicationInfo : Record {
  explicit ClanApplicationInfo(const Ptr<UserModel>& user) : m_UserModel(user) {}
  Ptr<UserModel> m_UserModel;
};

class CellClanApplication : public Component {
 public:
  void SetData(const ClanApplicationInfo& applicant);
  void OnClickProfile();
  void OnClickAccept() { Answer(true); }
  void OnClickRefuse() { Answer(false); }

  DESCRIBED_CLASS(CellClanApplication, Component, m_Avatar, m_TextName, OnClickProfile,
                  OnClickAccept, OnClickRefuse)

 private:
  // Sends the decision for the applicant shown; both buttons end here.
  void Answer(bool approve) const;

  Ref<PlayerAvatar> m_Avatar;
  Ref<Text> m_TextName;
  Ptr<UserModel> m_User;
};
