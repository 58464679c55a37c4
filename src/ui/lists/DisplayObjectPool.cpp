/*
 * A copy's active state is the record of whether it is free: GetPooledObject takes the first
 * inactive copy, or adds one when there is none, and switches it on; ReturnObjectToPool switches
 * it off again.
 */
#include "ui/lists/DisplayObjectPool.h"

#include <algorithm>

void DisplayObjectPool::SetPrefabPool(const Ptr<Template>& prefab) {
  m_ObjectPrefab = prefab;
  while (Size(m_PooledObjects) < m_PoolSize) Add()->SetActive(false);
}

GameObject* DisplayObjectPool::Add() {
  GameObject* object = Instantiate(m_ObjectPrefab, &gameObject());
  m_PooledObjects.push_back(object);
  return object;
}

GameObject* DisplayObjectPool::GetPooledObject(const Ptr<Record>& data) {
  const auto free = std::ranges::find_if(
      m_PooledObjects, [](const auto& object) { return object && !object->IsActive(); });
  GameObject* object = free == m_PooledObjects.end() ? Add() : free->Get();
  // The data arrives while the copy is still inactive, so it is set up before it shows.
  if (auto* poolable = object->GetComponent<IPoolable>()) poolable->OnObjectSpawn(data, *this);
  object->SetActive(true);
  return object;
}

void DisplayObjectPool::ReturnObjectToPool(GameObject* object) {
  object->SetPosition({0, 0});
  object->SetActive(false);
}

DESCRIBE_CLASS(DisplayObjectPool)
