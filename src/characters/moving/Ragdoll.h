#pragma once

#include "engine/objects/Layer.h"
#include "engine/physics/Body.h"

#include <vector>

inline constexpr Layer kLimbLayer{11};  // of who is limp: only the ground and walls are in its way

// Lets a character go limp: the parts of its figure fall and tumble, and the character goes where its hips do. So it
// gets up where it lies. Movement states and tools only switch it.
class Ragdoll : public Component {
 public:
  bool Limp() const { return !m_limbs.empty(); }
  void GoLimp(Vec3 velocity = kZero);  // thrown like this, also if it lies already
  void GetUp();                        // in mid-air it flies on
  Body* Hips() const { return Limp() ? m_limbs.front().body.Get() : nullptr; }  // what all of it hangs on

 protected:
  void Wake() override;
  void TurnedOff() override;
  void Frame() override;
  void LateFrame() override;

 private:
  struct Limb {
    Ref<Body> body;
    Ref<Transform> part;  // of the figure, which follows
  };
  struct Lay {
    Ref<Transform> part;
    Vec3 at;
    Quat turned;
  };
  void Follow();
  void TakeAlong();
  void LoseLimbs();

  std::vector<Limb> m_limbs;  // while it is limp; the hips are the first
  std::vector<Lay> m_pose;    // while it gets up: how it lay
  float m_risen = 0;          // how far it has got up, to 1
  Vec3 m_shownAt{0};
  float m_hipHeight = 0;
  uint32_t m_version = 0;  // of all limbs' places
};
