#pragma once

#include "engine/maths/Bounds.h"
#include "engine/maths/Ray.h"
#include "engine/objects/NotCopied.h"
#include "engine/objects/Object.h"
#include "engine/physics/HitPoint.h"

#include <vector>

struct Placed;
struct Shape;

// A shape that others touch: a solid one stops them, a trigger only notices them. An object may have several; each
// counts for itself. Switch one off with Enable(false). It follows its object, whatever moves that; contacts and
// searches see the new place from the next physics step on.
class Collider : public Component {
 public:
  bool IsTrigger() const { return m_trigger; }
  void SetTrigger(bool trigger = true);

  std::vector<Collider*> Touching() const;  // since the last physics step; triggers touch what is inside them

  // These know the present place.
  Bounds WorldBounds() const;
  Vec3 Closest(Vec3 point) const;  // the point itself if it lies inside
  bool Contains(Vec3 point) const { return Closest(point) == point; }
  // Where the ray meets this collider, whatever else is in the way.
  std::optional<HitPoint> Raycast(const Ray& ray, float length = kInfinity) const;

  virtual Shape MakeShape() const = 0;          // in the world, at the present place
  Placed* placed() const { return *m_placed; }  // none while it is off

 protected:
  void Reshape();  // after its settings have changed

  void TurnedOn() override;
  void TurnedOff() override;
  void Destroyed() override;

 private:
  NotCopied<Placed*> m_placed;
  bool m_trigger = false;
};
