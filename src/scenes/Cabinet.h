#pragma once

#include "engine/scenes/Scene.h"

// Shelves that show things, 6 m wide and seen from -z. They are filled from below, three things on each.
class Cabinet {
 public:
  static constexpr float kWidth = 6.2f;  // from one to the next

  explicit Cabinet(Vec3 at) : m_object(AddObject("Cabinet", {.at = at})), m_inside(m_object) {}
  Vec3 Next();  // where the next thing stands; what is added goes into the cabinet

 private:
  void AddShelf(int row);

  Object& m_object;
  Inside m_inside;
  int m_count = 0;
};
