/*
 * Waits switched off until it is shown, then looks for the smallest turn around the person from
 * which the whole distance is free, and failing that takes the longest free one.
 */
#include "gameplay/chases/CloseUpRig.h"

#include "engine/objects/Object.h"
#include "engine/physics/Physics.h"

void CloseUpRig::Build(Transform& lookAt) {
  m_lookAt = lookAt;
  m_place = transform().LocalPosition();
  m_blendSeconds = 0.25f;
  object().SetActive(false);
}

// Only where there is a wall all round does it come nearer.
void CloseUpRig::TurnedOn() {
  constexpr float kStep = 15, kFarthest = 90, kRoom = 0.25f;
  FixedRig::TurnedOn();
  if (!m_lookAt) return;
  // An earlier showing may have moved it, and the usual distance has to be measured from the
  // original place.
  transform().SetLocalPosition(m_place);
  const Vec3 him = m_lookAt->Position(), usual = Position() - him;
  const float length = Length(usual);
  float farthest = 0, turn = 0;
  for (float angle = 0; angle <= kFarthest && farthest < length; angle += kStep)
    for (const float side : {angle, -angle}) {
      const auto wall = Physics::SphereCast(him, kRoom, Yaw(side) * usual, length, kDefaultLayer);
      const float free = wall ? wall->distance : length;
      // Ties keep the smaller turn. With a length of 4, free 2 ahead and 3 at best elsewhere, it
      // stands at 3/4 of the usual distance.
      if (free <= farthest) continue;
      farthest = free;
      turn = side;
    }
  transform().SetPosition(him + Yaw(turn) * usual * (farthest / length));
  transform().SetLocalEulerAngles({0, turn, 0});  // with what is before it
}
