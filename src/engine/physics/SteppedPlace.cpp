#include "engine/physics/SteppedPlace.h"

#include "engine/objects/Transform.h"
#include "engine/program/Loop.h"

#include <vector>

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
      const float share = Loop::SinceStep();
      for (SteppedPlace* place : all) {
        place->TakeOver();
        const Pose &from = place->m_from, &to = place->m_to;
        place->Show(from == to ? to
                               : Pose{Lerp(from.position, to.position, share), Slerp(from.rotation, to.rotation, share)});
      }
    });
    return true;
  }
  static inline const bool joined = Join();
};

void SteppedPlace::Start(Transform& transform) {
  m_transform = &transform;
  position = transform.Position();
  rotation = transform.Rotation();
  m_from = m_to = m_shown = {position, rotation};
  m_version = transform.Version();
  Turns::all.push_back(this);
}

void SteppedPlace::Stop() {
  if (!m_transform) return;
  m_transform = nullptr;
  std::erase(Turns::all, this);
}

void SteppedPlace::Stepped() {
  m_from = m_to;
  m_to = {position, rotation};
  Show(m_to);
}

void SteppedPlace::Jump() {
  m_from = m_to = {position, rotation};
  Show(m_to);
}

void SteppedPlace::Show(const Pose& pose) {
  if (pose == m_shown) return;
  m_shown = pose;
  m_transform->Place(pose.position, pose.rotation);
  m_transform->Matrix();
  m_version = m_transform->Version();
}

void SteppedPlace::TakeOver() {
  if (m_version == m_transform->Version()) return;
  const Pose pose{m_transform->Position(), m_transform->Rotation()};
  m_version = m_transform->Version();
  if (Distance(pose.position, m_shown.position) > 1e-4f)
    position = m_from.position = m_to.position = m_shown.position = pose.position;
  if (glm::length(pose.rotation - m_shown.rotation) > 1e-5f)
    rotation = m_from.rotation = m_to.rotation = m_shown.rotation = pose.rotation;
}
