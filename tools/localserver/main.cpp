// localserver <folder of bundles> <folder of assets>: plays the game server until it is ended.
#include <cerrno>
#include <csignal>
#include <iostream>
#include <system_error>

#include "localserver/Realm.h"

int main(int count, char** arguments) try {
  if (count != 3) {
    std::cerr << "usage: localserver <folder of bundles> <folder of assets>\n";
    return 2;
  }
  constexpr int kGamePort = 7001, kWebPort = 7102;
  sigset_t ends;
  sigemptyset(&ends);
  for (const int signal : {SIGINT, SIGTERM}) sigaddset(&ends, signal);
  sigprocmask(SIG_BLOCK, &ends, nullptr);  // for the server's thread, too

  Realm realm({arguments[1], arguments[2]}, kGamePort, kWebPort);
  std::cout << "The local server listens: " << realm.server.WebAddress() << std::endl;
  int signal = 0;
  sigwait(&ends, &signal);
  return 0;
} catch (const std::exception& error) {
  const auto* failure = dynamic_cast<const std::system_error*>(&error);
  if (failure && failure->code().value() == EADDRINUSE) {
    std::cout << "Another local server listens already; clients play there\n";
    return 0;
  }
  std::cerr << error.what() << "\n";
  return 1;
}
