#pragma once

#include "engine/effects/Billboard.h"
#include "engine/objects/Object.h"

// Keeps labels and icons in the world turned towards the camera, for as long as they are there.
class BillboardManager {
 public:
  static void Register(Transform& transform) { Turn(transform, Billboard::Way::LikeThePicture); }
  static void RegisterYLimited(Transform& transform) { Turn(transform, Billboard::Way::ToTheEye); }
  static void Unregister(Transform& transform) {
    if (auto* billboard = transform.object().Find<Billboard>()) billboard->Enable(false);
  }

 private:
  static void Turn(Transform& transform, Billboard::Way way) {
    auto& billboard = transform.object().GetOrAdd<Billboard>();
    billboard.m_way = way;
    billboard.Enable();
  }
};
