/*
 * Builds a list of vectors row by row and sends it as one command. Each edit of a row passes its
 * whole vector and its index through a callback to the panel, which stores the vector at that
 * place in the list; sending reads that list and not the rows. So a row's index has to match its
 * place among the rows, which holds because rows are added at the end and cleared all together.
 */
#include "dev/net/PanelListCm.h"

#include "base/DataUtils.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "ui/lists/DisplayObjectPool.h"

namespace {

// A list that is still being typed may not read yet: the last one stays.
template <class T>
void ReadTyped(const InputField& field, List<T>& list) try {
  // The brackets turn the typed text into an array: "1,2" is read as "[1,2]", and an empty field
  // as "[]".
  list = DataUtils::StringToList<T>("[" + field.GetText() + "]");
} catch (const ReadError&) {
}

}  // namespace

void ItemListCm::SetData(int place, Callback callback) {
  // Rows come from a pool, so an old callback may still be set. With it gone, a change event
  // raised by emptying the fields cannot write into the list under the row's former index.
  itemCb = nullptr;
  inputLong->SetText("");
  inputString->SetText("");
  index = place;
  cmm = {};
  itemCb = std::move(callback);
}

void ItemListCm::OnValueChanged() {
  ReadTyped(*inputLong, cmm.aLong);
  ReadTyped(*inputString, cmm.aString);
  if (itemCb) itemCb(index, cmm);
}

void PanelListCm::ButtonAddClick() {
  const Ref row = verPool->GetPooledObject()->GetComponent<ItemListCm>();
  // The size is taken before the row is added, so it is the new row's index: 2 when two rows
  // exist.
  row->SetData(Size(items), WhileAlive(this, &PanelListCm::SetVector));
  items.push_back(row);
}

void PanelListCm::ButtonSendClick() {
  const auto service = PanelSend::ReadService(*inputService);
  if (!service) return;
  for (const auto& vector : lscm.aVector) Log::Info(WriteJson(vector));
  Ref(gameObject().GetComponentInParents<PanelSend>())->Send(*service, lscm);
}

void PanelListCm::ClearData() {
  lscm = {};
  for (const auto& row : items) verPool->ReturnObjectToPool(&row->gameObject());
  items.clear();
}

DESCRIBE_CLASS(ItemListCm)
DESCRIBE_CLASS(PanelListCm)
