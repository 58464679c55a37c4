#pragma once
#include "engine/Template.h"
#include "engine/Use.h"

class DisplayObjectPool;

// An object that is told each time a pool hands it out.
class IPoolable {
 public:
  virtual ~IPoolable() = default;
  virtual void OnObjectSpawn(const Ptr<Record>& data, DisplayObjectPool& pool) = 0;
};

// Hands out copies of a template, and again those that have come back.
class DisplayObjectPool : public Component {
 public:
  void SetPrefabPool(const Ptr<Template>& prefab);  // and fills the pool up to its size
  GameObject* GetPooledObject(const Ptr<Record>& data = nullptr);  // grows when all are in use
  void ReturnObjectToPool(GameObject* object);

  DESCRIBED_CLASS(DisplayObjectPool, Component, m_ObjectPrefab, m_PoolSize)

 private:
  GameObject* Add();

  Ptr<Template> m_ObjectPrefab;
  std::int32_t m_PoolSize = 5;
  List<Ref<GameObject>> m_PooledObjects;
};
