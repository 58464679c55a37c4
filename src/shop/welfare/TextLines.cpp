/*
 * Fills a container with one copy of a prefab per string, dropping the former children first, so a
 * repeated call replaces the rows.
 */
#include "shop/welfare/TextLines.h"

#include "engine/Graphics.h"
#include "engine/Template.h"

namespace Kaivern::Welfare {

void ShowLines(const std::vector<std::string>& lines, GameObject& container, GameObject& prefab) {
  container.ClearChildren();
  for (const auto& text : lines) {
    GameObject* line = Instantiate(&prefab, &container);
    line->SetActive(true);
    Ref(line->Child(1)->GetComponent<Text>())->SetText(text);
  }
}

}  // namespace Kaivern::Welfare
