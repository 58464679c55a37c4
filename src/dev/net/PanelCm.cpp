/*
 * Gathers numbers and texts from pooled rows and sends them as one CommonVector. Each row reports
 * a change together with its index, and SetLong or SetString stores the value there, so sending
 * reads the stored lists and not the rows.
 */
#include "dev/net/PanelCm.h"

#include "dev/TypedNumber.h"
#include "dev/net/PanelSend.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "ui/lists/DisplayObjectPool.h"

// The row may have had another place: what it still shows goes unheard.
void ItemCmm::SetData(int place, std::function<void(ItemCB)> callback) {
  changeCb = nullptr;
  input->SetText("");
  index = place;
  changeCb = std::move(callback);
}

void PanelCm::ButtonAddClick(int kind) {
  if (kind == 0)
    AddRow(*mPoolLeft, itemAlong, &PanelCm::SetLong);
  else
    AddRow(*mPoolRight, itemAString, &PanelCm::SetString);
}

void PanelCm::AddRow(DisplayObjectPool& pool, Rows& rows, void (PanelCm::*change)(ItemCB)) {
  const Ref row = pool.GetPooledObject()->GetComponent<ItemCmm>();
  // The size before the push is the new row's index: the third row gets 2.
  row->SetData(Size(rows), WhileAlive(this, change));
  rows.push_back(row);
}

void PanelCm::SetLong(ItemCB change) {
  // Text that TypedLong refuses leaves the number stored before in place.
  if (const auto number = TypedLong(change.data)) PanelSend::Put(aLong, change.index, *number);
}
void PanelCm::SetString(ItemCB change) { PanelSend::Put(aString, change.index, change.data); }

void PanelCm::ButtonSendClick() {
  Log::Info("Send proto");
  const CommonVector cmm = GetCommonVector();
  const auto service = PanelSend::ReadService(*inputService);
  if (!service) return;
  Log::Info(WriteJson(cmm));
  Ref(gameObject().GetComponentInParents<PanelSend>())->Send(*service, cmm);
}

void PanelCm::ClearData() {
  // Rows must go back to the pool they came from, and before the lists that name them are cleared.
  for (const auto& row : itemAlong) mPoolLeft->ReturnObjectToPool(&row->gameObject());
  for (const auto& row : itemAString) mPoolRight->ReturnObjectToPool(&row->gameObject());
  itemAlong.clear();
  itemAString.clear();
  aLong.clear();
  aString.clear();
}

DESCRIBE_CLASS(ItemCmm)
DESCRIBE_CLASS(PanelCm)
