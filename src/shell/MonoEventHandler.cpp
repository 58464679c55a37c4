/*
 * Enters a component in the game's list of receivers and gives it the shared session and HTTP
 * sender, which it holds until it is gone.
 */
#include "shell/MonoEventHandler.h"

#include "base/Game.h"
#include "net/HttpSender.h"

// For a class whose own OnDestroy forgets the base.
MonoEventHandler::~MonoEventHandler() { Game::Instance().handler.Remove(this); }

void MonoEventHandler::OnCreate() {
  Game& game = Game::Instance();
  game.handler.Add(this);
  m_DataSender = game.session;
  m_HttpSender = game.http;
}

void MonoEventHandler::OnDestroy() { Game::Instance().handler.Remove(this); }

void MonoEventHandler::OnQuit() {
  // m_DataSender is still null if OnCreate has not run.
  if (m_DataSender && m_DataSender->IsSocketConnected()) m_DataSender->DisconnectSocket();
}

void MonoEventHandler::ProcessKEvent(int, const Bytes*) {}

DESCRIBE_CLASS(MonoEventHandler)
