#pragma once
#include "base/Singleton.h"
#include "net/INetEventHandler.h"

// Tells the player how the purchase of a pack has ended: once for each answer, whichever screens
// hear it, and also when the one that asked has closed.
class PackSales : public Singleton<PackSales>, public INetEventHandler {
 public:
  static void Listen() { Instance(); }  // from each screen that sells packs
  void Initialize() override;
  void ProcessKEvent(int service, const Bytes* data) override;
};
