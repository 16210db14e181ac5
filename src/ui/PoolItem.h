#pragma once

#include "ui/ComponentPool.h"

// A small pool at the root of the scene that hands out its copies active: for bullets and the like.
template <class T>
class PoolItem {
 public:
  Ref<T> m_template;
  int startAmount = 10;

  void Prewarm() {
    m_pool.Configure(*m_template, startAmount);
    m_pool.Prewarm();
  }
  T& Get() {
    m_pool.m_template = m_template;
    T& item = m_pool.Get();
    item.object().SetActive(true);
    return item;
  }
  void Return(T& item) { m_pool.Return(item); }

 private:
  ComponentPool<T> m_pool;
};
