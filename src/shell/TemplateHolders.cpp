#include "shell/TemplateHolders.h"

#include "engine/Log.h"

void ComponentHolder::OnCreate() {
  for (int i = 0; i < Size(names); ++i)
    m_ListHolder.push_back({names[i], i < Size(objects) ? objects[i] : nullptr});
}

Ref<GameObject> ComponentHolder::GetGameObject(std::string_view name) const {
  for (const auto& item : m_ListHolder)
    if (item.name == name) return item.m_GameObject;
  return nullptr;
}

List<Ref<GameObject>> ComponentHolder::GetGameObjects(std::string_view name) const {
  List<Ref<GameObject>> found;
  for (const auto& item : m_ListHolder)
    if (item.name == name) found.push_back(item.m_GameObject);
  return found;
}

List<Ref<GameObject>> ComponentHolder::GetAllGameObject() const {
  List<Ref<GameObject>> found;
  for (const auto& item : m_ListHolder)
    if (item.m_GameObject) found.push_back(item.m_GameObject);
  return found;
}

Component* ComponentHolder::GetItemComponent(std::string_view name,
                                             std::string_view className) const {
  const auto object = GetGameObject(name);
  return object ? object->GetComponent(className) : nullptr;
}

List<Ref<Component>> ComponentHolder::GetItemsComponent(std::string_view name,
                                                        std::string_view className) const {
  List<Ref<Component>> found;
  for (const auto& object : GetGameObjects(name))
    found.push_back(object ? object->GetComponent(className) : nullptr);
  return found;
}

void ComponentHolder::PrintOut() const {
  std::string text = "------ All components: " + Decimal(Size(m_ListHolder));
  for (const auto& item : m_ListHolder)
    text += "\n" + item.name + " : " + (item.m_GameObject ? item.m_GameObject->Name() : "(NULL)");
  Log::Info(text);
}

DESCRIBE_CLASS(ResourceHolder)
DESCRIBE_CLASS(ComponentHolder)
