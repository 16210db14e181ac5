#pragma once

#include "engine/effects/Billboard.h"
#include "engine/graphics/View.h"
#include "engine/objects/Object.h"

// Turns what stands over a thing to the eye, and shows it only from nearby: farther away such labels cover each other,
// and right before the eye they cover everything.
class NearLabel : public Component {
 public:
  static constexpr float kInTheWay = 5.5f;

  Ref<Object> m_label;  // a child
  float m_nearest = kInTheWay, m_distance = 14;

 protected:
  void LateFrame() override {
    const float distance = Distance(View::Current().position, Position());
    const bool near = distance > m_nearest && distance < m_distance;
    if (m_label && near != m_label->ActiveSelf()) m_label->SetActive(near);
    if (near) Billboard::Face(transform(), Billboard::Way::LikeThePicture);
  }
};
