/*
 * Draws transforms smoothly between physics steps. At StepBegins each started place takes over
 * what others wrote to its transform, then shows its real pose; Stepped() or Jump() records the
 * next one, and Draw() shows a mix of the last two. The transform's version, noted after each
 * write made here, tells those writes from other people's.
 */
#include "engine/physics/SteppedPlace.h"

#include "engine/objects/Object.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"

#include <vector>

namespace {

Vec3 ToCarrier(const Transform& carrier, Vec3 p) {
  return glm::conjugate(carrier.Rotation()) * (p - carrier.Position());
}
Vec3 FromCarrier(const Transform& carrier, Vec3 p) { return carrier.Position() + carrier.Rotation() * p; }

}  // namespace

struct SteppedPlace::Turns {
  static inline std::vector<SteppedPlace*> all;

  static bool Join() {
    Loop::Join(Turn::StepBegins, [] {
      for (SteppedPlace* place : all) {
        place->TakeOver();
        place->Show({place->position, place->rotation});
      }
    });
    Loop::Join(Turn::Interpolation, [] {
      // Riders are drawn last, since their carrier may itself be a stepped place that moves in
      // this loop.
      for (SteppedPlace* place : all)
        if (!place->m_carrier) place->Draw(Loop::SinceStep());
      DrawRiders();
    });
    Loop::Join(Turn::Animation, DrawRiders);  // tweens may have moved what they ride on
    return true;
  }
  static void DrawRiders() {
    for (SteppedPlace* place : all)
      if (place->m_carrier) place->Draw(Loop::SinceStep());
  }
  static inline const bool joined = Join();
};

void SteppedPlace::Start(Transform& transform) {
  m_transform = &transform;
  // StayIfLost() falls back on m_to, so a start at a place that is no number ends at the origin
  // and not at a pose from before a Stop().
  m_to = {};
  position = transform.Position();
  rotation = transform.Rotation();
  StayIfLost();
  m_from = m_to = m_shown = {position, rotation};
  m_version = transform.Version();
  Turns::all.push_back(this);
}

void SteppedPlace::Stop() {
  if (!m_transform) return;
  m_transform = nullptr;
  std::erase(Turns::all, this);
}

// Who is put to a place that is no number, or turned like that, stays where it was.
void SteppedPlace::StayIfLost() {
  if (Pose{position, rotation}.IsNumber()) return;
  Log::Error("'{}' was given a place that is no number", m_transform->object().Name());
  position = m_to.position;
  rotation = m_to.rotation;
}

void SteppedPlace::Stepped(Transform* carrier) {
  StayIfLost();
  m_from = m_to;
  // The carrier may have moved since the last step, so the way begins where the rider stands on it
  // now.
  if (m_carrier) m_from.position = FromCarrier(*m_carrier, m_toOnCarrier);
  m_to = {position, rotation};
  m_carrier = carrier;
  if (carrier) {
    m_fromOnCarrier = ToCarrier(*carrier, m_from.position);
    m_toOnCarrier = ToCarrier(*carrier, position);
  }
  Show(m_to);
}

void SteppedPlace::Jump() {
  StayIfLost();
  m_from = m_to = {position, rotation};
  m_carrier = nullptr;
  Show(m_to);
}

void SteppedPlace::Draw(float share) {
  TakeOver();
  Pose pose = m_to;
  // On a carrier the mix is made in its space: from 2 to 4 at share 0.25 is 2.5 there, wherever
  // the carrier has gone.
  if (m_carrier)
    pose.position = FromCarrier(*m_carrier, Lerp(m_fromOnCarrier, m_toOnCarrier, share));
  else if (m_from.position != m_to.position)
    pose.position = Lerp(m_from.position, m_to.position, share);
  if (m_from.rotation != m_to.rotation) pose.rotation = Slerp(m_from.rotation, m_to.rotation, share);
  Show(pose);
}

void SteppedPlace::Show(const Pose& pose) {
  if (pose == m_shown) return;
  m_shown = pose;
  m_transform->Place(pose.position, pose.rotation);
  m_transform->Matrix();
  // Read after the write, else TakeOver() would take this for somebody else's.
  m_version = m_transform->Version();
}

void SteppedPlace::TakeOver() {
  StayIfLost();
  if (m_version == m_transform->Version()) return;
  const Pose pose{m_transform->Position(), m_transform->Rotation()};
  m_version = m_transform->Version();
  if (!pose.IsNumber()) {
    position = pose.position;
    StayIfLost();
    // Otherwise Show() could find m_to already shown and leave the bad place in the transform.
    m_shown = pose;
    return Show(m_to);
  }
  constexpr float kLeap = 0.5f;
  const Vec3 way = pose.position - m_shown.position;
  if (Length(way) > kLeap) {
    position = m_from.position = m_to.position = pose.position;
    m_carrier = nullptr;
  } else if (Length(way) > 1e-4f) {
    // The whole way is shifted, so the drawing goes on evenly: shown at 1.0 with the real place at
    // 1.2, a write of 1.1 makes that 1.3.
    for (Vec3* place : {&position, &m_from.position, &m_to.position}) *place += way;
    if (m_carrier)
      for (Vec3* place : {&m_fromOnCarrier, &m_toOnCarrier}) *place += glm::conjugate(m_carrier->Rotation()) * way;
  }
  m_shown.position = pose.position;
  // A turn is not added but replaces all three, so nothing is left to blend until the next step.
  if (glm::length(pose.rotation - m_shown.rotation) > 1e-5f)
    rotation = m_from.rotation = m_to.rotation = m_shown.rotation = pose.rotation;
}
