#pragma once

#include "engine/program/Loop.h"

// A static value that belongs to the running scene: it starts anew when the scene is gone, before the next one
// wakes. For event hubs and whatever else points into a scene.
template <class T>
class PerScene {
 public:
  PerScene() {
    Loop::Join(Turn::SceneGone, [this] { m_value = T(); });
  }
  PerScene(const PerScene&) = delete;

  T& operator*() { return m_value; }
  T* operator->() { return &m_value; }

 private:
  T m_value{};
};
