#pragma once

#include "ui/ComponentPool.h"

#include <unordered_map>

// Owns the pools of a mode. It makes their copies below itself, and knows where each has to go back to.
class PoolRegistry : public Component {
 public:
  template <class T>
  T& Spawn(ComponentPool<T>& pool) {
    T& item = pool.GetTracked(&object());
    if constexpr (std::is_same_v<T, Object>)
      m_poolOf[item.Id()] = &pool;
    else
      m_poolOf[item.object().Id()] = &pool;
    return item;
  }

  void Return(Object& object);  // nothing for one that wasn't spawned here
  void Return(const Component& component) { Return(component.object()); }
  virtual void ReturnAll() {}

 protected:
  // The pool must live as long as the registry. Its copies are made when that begins; later, it's yours to prewarm it.
  void Register(IPrewarmPool& pool) { m_pools.push_back(&pool); }
  void Begin() override;

 private:
  std::vector<IPrewarmPool*> m_pools;
  std::unordered_map<uint64_t, IPrewarmPool*> m_poolOf;  // by the id of the spawned object
};
