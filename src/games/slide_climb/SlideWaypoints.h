#pragma once

#include "engine/objects/Component.h"

#include <vector>

// Where the slide is, and where others go meanwhile. One climbs where one slides.
class SlideWaypoints : public Component {
 public:
  Vec3 m_slideStart{0}, m_slideEnd{0};  // its top and its foot
  Vec3 m_slideLandPoint{0};
  std::vector<Vec3> m_waypoints, m_shopWaypoints;  // at least two of each

  Vec3 SlideDirection() const { return Normalized(m_slideEnd - m_slideStart); }
  Vec3 ClimbDirection() const { return -SlideDirection(); }
  // The nearest point on it, straight up or down the slope: everybody stays in his lane.
  Vec3 ClosestOnSlide(Vec3 point) const {
    const Vec3 on = ClosestOnSegment(point, m_slideStart, m_slideEnd);
    return on + ProjectOn(point - on, cross(kUp, SlideDirection()));
  }
};
