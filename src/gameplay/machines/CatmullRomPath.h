#pragma once

#include "engine/time/Tween.h"

#include <vector>

// Moves things along a list of points: on straight lines at one speed, or smoothly with the same time for each part.
class CatmullRomPath {
 public:
  struct Way {
    float speed = 5;  // metres a second
    Ease ease = Ease::Linear;
    bool smooth = false;
    bool loop = false;  // there and back without end
    float facing = 0;   // above 0 it looks where it goes; on straight lines so many metres ahead
    std::function<void()> onComplete = nullptr;
  };
  // An empty handle when there is no way.
  static TweenHandle MoveAlongPath(Transform& mover, std::vector<Vec3> points, Way way);

  static float SplineLength(const std::vector<Vec3>& points, int samples);
  static std::vector<float> CumulativeLengths(const std::vector<Vec3>& points);  // up to each point
  static Vec3 PointAtDistance(const std::vector<Vec3>& points, const std::vector<float>& distances, float distance);
  static Vec3 PointOnSpline(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);

 private:
  static Vec3 PointInSegment(const std::vector<Vec3>& points, int segment, float t);
};
