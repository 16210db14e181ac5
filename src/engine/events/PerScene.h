#pragma once

#include "engine/program/Loop.h"

// A static value that belongs to the running scene: it starts anew when the scene is gone, before the next one
// wakes. For event hubs and whatever else points into a scene. An event keeps the listeners that were kept across
// scenes.
template <class T>
class PerScene {
 public:
  PerScene() {
    Loop::Join(Turn::SceneGone, [this] {
      if constexpr (requires(T & event) { event.DropScene(); })
        m_value.DropScene();
      else
        m_value = T();
    });
  }
  PerScene(const PerScene&) = delete;

  T& operator*() { return m_value; }
  T* operator->() { return &m_value; }

 private:
  T m_value{};
};
