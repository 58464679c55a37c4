/*
 * Reformats each typed text that TypedLong accepts; other input leaves the last amount on show.
 */
#include "dev/motion/Test2Scene.h"

#include "dev/TypedNumber.h"

void Test2Scene::OnStart() {
  input->onValueChanged.Add([this](const std::string& typed) { Show(typed); });
}

void Test2Scene::Show(std::string_view typed) {
  if (const auto number = TypedLong(typed)) textNum->SetText(SharedUtils::FormatA(*number, false));
}

DESCRIBE_CLASS(Test2Scene)
