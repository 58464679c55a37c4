#pragma once
#include "engine/Graphics.h"
#include "ui/map/Place.h"

class TextCountdown;

// Somebody who stands in the world and has something to offer.
class NPCController : public Place {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void Arrive() override;
  void OnClickBody();
  void ButtonClickFarmServiceAfterBought();

  DESCRIBED_CLASS(NPCController, Place, m_NpcType, m_TextName, m_TextTimeRemain, OnClickBody,
                  ButtonClickFarmServiceAfterBought)

 private:
  void ShowHire();
  void OfferClan();

  NpcType m_NpcType = NpcType::CLAN_NPC_ACTION;
  Ref<Text> m_TextName;                 // the label
  Ref<TextCountdown> m_TextTimeRemain;  // below it: how long the farm hand stays hired
};

// What a character says.
class NpcChatObject : public Component {
 public:
  void On(std::string_view message);
  void Off() { SetActive(false); }

  DESCRIBED_CLASS(NpcChatObject, Component, chat)

 private:
  Ref<Text> chat;
};
