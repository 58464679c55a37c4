/*
 * Turns a component on or off, telling the stage only of a real change; activity belongs to the
 * owning object, so those calls pass to it.
 */
#include "engine/Component.h"

#include "engine/Stage.h"

namespace engine {

DESCRIBE_CLASS(Component)

void Component::SetEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  enabled_ = enabled;
  owner_->MarkChanged();
  auto& stage = World::Stage::Get();
  if (enabled)
    stage.Wake(this);
  else
    stage.Hide(this);
}

void Component::SetActive(bool active) { owner_->SetActive(active); }
bool Component::IsActive() const { return owner_->IsActive(); }

}  // namespace engine
