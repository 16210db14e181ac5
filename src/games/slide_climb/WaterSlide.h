#pragma once

#include "engine/physics/BoxCollider.h"
#include "games/slide_climb/SlideWaypoints.h"

// Three lanes of water that runs down from a platform as high as a mountain. Its foot is at 0, and it rises towards -x.
class WaterSlide : public Component {
 public:
  static constexpr float kLength = 800, kSlope = 30;  // metres, degrees
  static constexpr float kHeight = kLength / 2;
  static constexpr float kLane = 8, kWidth = 3 * kLane + 0.8f;  // metres

  struct Settings {};
  void Build(const Settings& settings);

  BoxCollider& Ground() const { return *m_ground; }
  static Vec3 At(float height) { return {-height * std::sqrt(3.0f), height, 0}; }

 private:
  void AddLanes();
  void AddPillars() const;
  void AddArches() const;
  void AddTop() const;

  Ref<BoxCollider> m_ground;
};
