#pragma once

#include "engine/objects/Object.h"

// Turns things from one kind into another at once: what is deadly into what can be touched, for instance.
class ObjectTagSwapper : public Component {
 public:
  std::vector<Ref<Object>> m_objects;
  Tag m_from, m_to;

  void Swap() const {
    for (const Ref<Object>& object : m_objects)
      if (object && object->HasTag(m_from)) object->SetTag(m_to);
  }
};
