#pragma once

#include "engine/objects/Ref.h"
#include "engine/physics/Shape.h"

#include <functional>
#include <optional>
#include <vector>

class Collider;
struct Placed;

// The solid colliders around something that moves, looked up once for many sweeps and probes.
class Obstacles {
 public:
  struct Hit {
    Placed* placed = nullptr;
    Vec3 normal = kUp;
    Vec3 point{0};
    float share = 1;  // of the motion, made until then
  };
  using Filter = std::function<bool(Placed&)>;

  // For somebody else, or after some time. The filter is asked once for each collider nearby.
  void Begin(Filter counts);

  // What stops the probe first. Of several at once: the one that is most in the way.
  std::optional<Hit> Sweep(const Probe& probe, Vec3 motion, const Placed* without = nullptr);
  // The way out of what reaches into the probe, and who that is.
  Vec3 WayOut(const Probe& probe, std::vector<Ref<Collider>>* who = nullptr);

 private:
  void LookAround(const Bounds& bounds);

  Filter m_counts;
  std::vector<Placed*> m_near;
  Bounds m_known;  // all that is in there
  uint32_t m_departures = 0;
};
