#pragma once
#include "base/Singleton.h"
#include "net/INetEventHandler.h"

struct ItemsModel;

// The packs on sale. It tells the player how a purchase has ended: once for each answer, whichever
// screens hear it, and also when the one that asked has closed.
class PackSales : public Singleton<PackSales>, public INetEventHandler {
 public:
  static void Listen() { Instance(); }  // from each screen that sells packs
  static bool Owns(int pack);
  static Ptr<ItemsModel> PriceOf(int pack);  // none for an unknown one

  void Initialize() override;
  void ProcessKEvent(int service, const Bytes* data) override;
};
