/*
 * Lists the values of GoToFunction as buttons, each of which opens its feature. OnCreate prepares
 * the sorted entries and tells the list how to fill a cell; OnGoto switches the panel and hands
 * the entries to the list. A click ends in GoTo, which hides the panel again.
 */
#include "dev/town/TestGoto.h"

#include <algorithm>

#include "shell/Utils.h"

void TestGoto::OnCreate() {
  m_GoPanel->SetActive(false);
  for (const EnumName& each : EnumNames<GoToFunction>::All())
    dropTypeList.push_back(Make<DropType>(GoToFunction{each.value}));
  // Sorted by the enum's value, not by its name.
  std::ranges::sort(dropTypeList, {}, [](const auto& entry) { return entry->m_DropType; });
  m_List->howToUseCellData(
      [this](GameObject& cell, const Ptr<Record>& item) { ShowCell(cell, *item.As<DropType>()); });
}

void TestGoto::OnGoto() {
  m_GoPanel->SetActive(isShowGoToPanel);
  isShowGoToPanel = !isShowGoToPanel;
  m_List->setAdapter(Utils::GenListObject(dropTypeList));
}

void TestGoto::ShowCell(GameObject& cell, const DropType& entry) {
  const GoToFunction id = entry.m_DropType;
  Ref(cell.Child(0)->GetComponent<Text>())->SetText(NameOf(id));
  auto& click = Ref(cell.GetComponent<Button>())->onClick;
  // A cell may have shown another entry before. Without clearing, one click would open that
  // feature as well.
  click.Clear();
  click.Add(WhileAlive(this, [this, id] { GoTo(id); }));
}

void TestGoto::GoTo(GoToFunction id) {
  Utils::GoTo(id);
  m_GoPanel->SetActive(false);
  // The panel was closed without OnGoto, so the flag is reset here; otherwise the next press would
  // hide a panel that is already hidden.
  isShowGoToPanel = true;
}

DESCRIBE_CLASS(TestGoto)
