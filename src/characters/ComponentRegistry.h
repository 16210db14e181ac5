#pragma once

#include "characters/Slappable.h"
#include "engine/events/PerScene.h"

#include <vector>

// Knows everybody in the scene who can be slapped.
class ComponentRegistry : public Component {
 public:
  std::vector<Ref<Slappable>> m_initList;  // who doesn't register by himself

  static void Register(Slappable& slappable);  // the first one of a collider stays
  static void Unregister(const Slappable& slappable);
  static Slappable* FindSlappable(const Collider& collider);
  static const std::vector<Ref<Slappable>>& Slappables() { return *s_all; }  // the player first

 protected:
  void Wake() override;

 private:
  static inline PerScene<std::vector<Ref<Slappable>>> s_all;
};
