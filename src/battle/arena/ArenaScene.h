#pragma once
#include "engine/Graphics.h"
#include "shell/BaseScene.h"

struct PbBattleArenaHero;

// Where two teams of players fight. The room's script shows the fight.
class ArenaScene : public BaseScene {
 public:
  void OnStart() override;
  void ButtonBackClick();  // gives the fight up

  DESCRIBED_CLASS(ArenaScene, BaseScene, m_Background, ButtonBackClick)

 private:
  Ref<SpriteRenderer> m_Background;
};

// A card with the pet or the monster of a team; a tap tells what it brings.
class ArenaMonster : public Component {
 public:
  void OnCreate() override { m_PanelDesc->SetActive(false); }
  void SetData(const PbBattleArenaHero& creature);
  void ButtonMonsterClick();
  // A line for each pair of a stat and its value.
  static std::string ToDesc(const List<std::int64_t>& info);

  DESCRIBED_CLASS(ArenaMonster, Component, m_ImgHead, m_TextDesc, m_PanelDesc, SetData,
                  ButtonMonsterClick)

 private:
  Ref<Image> m_ImgHead;
  Ref<Text> m_TextDesc;
  Ref<GameObject> m_PanelDesc;
  bool hasData = false;
};
