#pragma once

#include "engine/objects/Component.h"

#include <deque>

// On the head of a worm: its links follow the way that it has gone.
class G3_WormBodyFollower : public Component {
 public:
  std::vector<Ref<Transform>> segments;  // the nearest first
  float segmentSpacing = 0.6f;
  float followSpeed = 8;
  float rotationSpeed = 6;
  Ref<Transform> headVisual;  // sways; may be missing
  float headSwaySpeed = 4;
  float headSwayAngle = 3;  // degrees
  float recordDistance = 0.05f;
  std::size_t maxPathPoints = 600;

 protected:
  void LateFrame() override;

 private:
  void LayStraight();
  Vec3 PointAtDistance(float distance) const;  // along the way, back from the head

  std::deque<Vec3> m_path;  // the newest first
};
