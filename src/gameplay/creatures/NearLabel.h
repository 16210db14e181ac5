#pragma once

#include "engine/graphics/View.h"
#include "engine/objects/Object.h"

// Shows what stands over a thing only from nearby: farther away such labels cover each other.
class NearLabel : public Component {
 public:
  Ref<Object> m_label;  // a child
  float m_distance = 14;

 protected:
  void LateFrame() override {
    const bool near = Distance(View::Current().position, Position()) < m_distance;
    if (m_label && near != m_label->ActiveSelf()) m_label->SetActive(near);
  }
};
