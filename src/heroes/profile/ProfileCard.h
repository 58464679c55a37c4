/*
 * Declares a component that shows one player, with his texts, experience slider, weapons and
 * equipment. SetName and SetIntro write straight to their labels, while the last shown player
 * stays in _user.
 */
#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Forward declarations are enough here because the members hold these types only through Ref, Ptr
// and List; code that reaches into them needs their own headers.
class ItemWeaponUI;
class PlayerAvatar;
class PlayerUIEff;
class SlotItemUI;
struct UserModel;

// Who a player is, and what he wears.
class ProfileCard : public Component {
 public:
  void OnCreate() override;
  void SetData(const Ptr<UserModel>& user);
  // Changes the label only, so a name stored in _user stays as it was.
  void SetName(std::string_view name) { m_TextName->SetText(name); }
  void SetIntro(std::string_view text) { m_TextDesc->SetText(text); }
  void SetLook(const UserModel& user);  // without his level
  void ButtonSaveIDClick();

  DESCRIBED_CLASS(ProfileCard, Component, m_TextLevel, m_TextID, m_TextName, m_TextDesc, m_TextRank,
                  m_TextRankClan, m_TextHonor, m_TextChanel, m_TextClan, m_TextExp, m_SliderExp,
                  m_LstWepon, m_PlayerAvatar, m_ListSlotItemEquip, playerUIEff, ButtonSaveIDClick)

 private:
  void ShowExperience();
  void ShowWeapons();
  void ShowEquipment(bool isPlayer);

  Ref<Text> m_TextLevel, m_TextID, m_TextName, m_TextDesc, m_TextRank, m_TextRankClan, m_TextHonor,
      m_TextChanel, m_TextClan, m_TextExp;
  Ref<Slider> m_SliderExp;
  List<Ref<ItemWeaponUI>> m_LstWepon;
  Ref<PlayerAvatar> m_PlayerAvatar;
  List<Ref<SlotItemUI>> m_ListSlotItemEquip;
  Ref<PlayerUIEff> playerUIEff;
  Ptr<UserModel> _user;  // none until it is known
};
