#include "shell/BaseScene.h"

#include "shell/Game.h"

void BaseScene::OnCreate() {
  MonoEventHandler::OnCreate();
  Game& game = Game::Instance();
  game.popupActive.clear();
  game.m_CurrentScene = this;
}
