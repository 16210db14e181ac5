#pragma once

#include "engine/objects/Object.h"

#include <array>
#include <vector>

// Where the racers stroll, run and hide.
class Floor_RaceCourse : public Component {
 public:
  static inline Ref<Floor_RaceCourse> Instance;

  std::array<Ref<Transform>, 2> safeZone;   // opposite corners of their part of the terrace
  std::vector<Ref<Transform>> runningPart;  // the way; nobody walks to its last point

  struct Shelter {
    Vec3 foot{0}, top{0};  // of the nearer ramp
  };
  Shelter NearestShelter(Vec3 from) const;
  Vec3 GetRandomSafePoint() const;

 protected:
  void Wake() override { Instance = *this; }
};
