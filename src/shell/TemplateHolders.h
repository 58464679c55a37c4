#pragma once
// What a template hands to code by index or by name.
#include "engine/Assets.h"
#include "engine/Use.h"

// Assets and objects by index; none outside the list.
class ResourceHolder : public Component {
 public:
  Ptr<Sprite> GetSprite(int index) const { return At(m_ListSprite, index); }
  Ptr<AudioClip> GetAudioClip(int index) const { return At(m_ListAudioClip, index); }
  Ref<GameObject> GetGameObject(int index) const { return At(m_ListGameObject, index); }

  DESCRIBED_CLASS(ResourceHolder, Component, m_ListSprite, m_ListAudioClip, m_ListGameObject,
                  GetSprite, GetAudioClip, GetGameObject)

 private:
  template <class T>
  static T At(const List<T>& list, int index) {
    return index >= 0 && index < Size(list) ? list[index] : T();
  }

  List<Ptr<Sprite>> m_ListSprite;
  List<Ptr<AudioClip>> m_ListAudioClip;
  List<Ref<GameObject>> m_ListGameObject;
};

// Objects by name. Several may share one: lookups of one object answer the first.
class ComponentHolder : public Component {
 public:
  struct GameObjectItem {
    std::string name;
    Ref<GameObject> m_GameObject;
  };

  void OnCreate() override;

  Ref<GameObject> GetGameObject(std::string_view name) const;
  List<Ref<GameObject>> GetGameObjects(std::string_view name) const;  // none for those missing
  List<Ref<GameObject>> GetAllGameObject() const;
  // Of the first object of that name; none when it has no such component.
  Component* GetItemComponent(std::string_view name, std::string_view className) const;
  Component* GetItemComponent(std::string_view name, const Type& type) const {
    return GetItemComponent(name, type.name);
  }
  template <class T>
  T* GetItemComponent(std::string_view name) const {
    return static_cast<T*>(GetItemComponent(name, T::StaticType()));
  }
  List<Ref<Component>> GetItemsComponent(std::string_view name, std::string_view className) const;
  void PrintOut() const;

  List<GameObjectItem> m_ListHolder;

  DESCRIBED_CLASS(ComponentHolder, Component, names, objects, GetGameObject, GetGameObjects,
                  GetAllGameObject, GetItemsComponent, PrintOut)

 private:
  // As a template writes the registry: names="Title Icon", and the objects bound in that order.
  List<std::string> names;
  List<Ref<GameObject>> objects;
};
