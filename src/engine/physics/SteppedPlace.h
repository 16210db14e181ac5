#pragma once

#include "engine/maths/IsNumber.h"
#include "engine/objects/Ref.h"

#include <cstdint>

// The place of an object that moves in the physics step. Between two steps its transform is drawn on the way from one
// to the other; a step begins with the transform at the real place. Whoever else writes the transform moves the
// object there at once; small steps, as of a tween or a shake, are added to its own.
class SteppedPlace {
 public:
  SteppedPlace() = default;
  SteppedPlace(const SteppedPlace&) {}
  SteppedPlace& operator=(const SteppedPlace&) = delete;
  ~SteppedPlace() { Stop(); }

  void Start(Transform& transform);  // from where that is
  void Stop();                       // the transform stays where it is drawn
  bool Started() const { return m_transform != nullptr; }

  Vec3 position{0};
  Quat rotation = kNoRotation;

  void TakeOver();  // what others have written; first thing in the object's step
  // The object has made its step: shows it there. What rides on a carrier is drawn at rest on it, even if that moves
  // in the frame.
  void Stepped(Transform* carrier = nullptr);
  void Jump();  // the same, but nothing is drawn on the way

 private:
  struct Pose {
    Vec3 position{0};
    Quat rotation = kNoRotation;
    bool operator==(const Pose&) const = default;
    bool IsNumber() const { return ::IsNumber(position) && std::isfinite(glm::dot(rotation, rotation)); }
  };
  struct Turns;
  void Draw(float share);
  void Show(const Pose& pose);
  void StayIfLost();

  Transform* m_transform = nullptr;
  Pose m_from, m_to, m_shown;
  Ref<Transform> m_carrier;
  Vec3 m_fromOnCarrier{0}, m_toOnCarrier{0};
  uint32_t m_version = 0;
};
