#include "engine/cameras/CameraRig.h"

#include "engine/cameras/Camera.h"
#include "engine/events/PerScene.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Surroundings.h"
#include "engine/graphics/View.h"
#include "engine/objects/Object.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <optional>
#include <vector>

namespace {

std::vector<CameraRig*> g_rigs;  // those that are on; the one raised last is the last

// How the picture still differs from what the showing rig wants. It is taken off the rig's own moving picture, so a
// glide follows whatever the new rig follows, and another change half-way is no jump.
struct Glide {
  Shot difference;
  float seconds = 0;
  float left = 0;
};

struct Now {
  Ref<CameraRig> rig;
  std::optional<Shot> shot;  // the last one, without its shaking
  Glide glide;
  float jolt = 0;
};
PerScene<Now> g_now;

constexpr float kJoltFades = 7;  // sharpness
constexpr float kStrongest = 3;  // many jolts together don't add up beyond this

// A screen taller than 16:9 shows as much from side to side as that, and more above and below.
float ForScreen(float fieldOfView) {
  constexpr float kWidest = 9.0f / 16;
  const float taller = std::max(kWidest / Screen::Aspect(), 1.0f);
  return 2 * std::atan(std::tan(fieldOfView / 2 * kRadians) * taller) * kDegrees;
}

// Smooth and never the same twice, yet the same in every run.
Vec3 Tremor() {
  const float t = static_cast<float>(std::fmod(Time::Now(), 1000.0)) * 2 * std::numbers::pi_v<float>;
  return {std::sin(t * 9.1f) + std::sin(t * 14.3f), std::sin(t * 8.3f + 1) + std::sin(t * 16.7f),
          std::sin(t * 7.7f + 2) + std::sin(t * 12.1f)};
}

}  // namespace

const bool CameraRig::s_joined = [] {
  Loop::Join(Turn::Cameras, Direct);
  return true;
}();

void CameraRig::TurnedOn() { g_rigs.push_back(this); }
void CameraRig::TurnedOff() { std::erase(g_rigs, this); }

CameraRig& CameraRig::SetPriority(int priority) {
  const bool raised = priority > std::exchange(m_priority, priority);
  if (raised && std::erase(g_rigs, this)) g_rigs.push_back(this);
  return *this;
}

bool CameraRig::Showing() const { return g_now->rig == this; }

void CameraRig::Cut() {
  g_now->shot.reset();
  g_now->glide = {};
}

void CameraRig::Jolt(float force) { g_now->jolt = std::min(g_now->jolt + force, kStrongest); }

void CameraRig::Direct() {
  Camera* camera = Camera::Main();
  if (!camera) return;
  CameraRig* top = nullptr;
  for (CameraRig* rig : g_rigs)
    if (!top || rig->m_priority >= top->m_priority) top = rig;
  if (top) top->Show(*camera, Time::Delta());
  View::SetCurrent(View({.position = camera->Position(),
                         .rotation = camera->transform().Rotation(),
                         .fieldOfView = camera->FieldOfView(),
                         .aspect = Screen::Aspect(),
                         .farthest = Surroundings::Current().farthest}));
}

void CameraRig::Show(Camera& camera, float seconds) {
  Now& now = *g_now;
  const bool changed = now.rig != this;
  now.rig = *this;
  if (changed) StartsShowing();
  Shot shot = Aim(seconds);
  shot.angles.z += m_roll;

  Glide& glide = now.glide;
  if (changed) {
    glide = {};
    if (now.shot && m_blendSeconds > 0) {
      const Shot& from = *now.shot;
      glide = {{from.at - shot.at, {}, from.fieldOfView - shot.fieldOfView}, m_blendSeconds, m_blendSeconds};
      for (int axis = 0; axis < 3; ++axis)
        glide.difference.angles[axis] = DeltaAngle(shot.angles[axis], from.angles[axis]);
    }
  }
  if (glide.left > 0) {
    const float t = glide.left / glide.seconds, share = t * t * (3 - 2 * t);
    shot.at += glide.difference.at * share;
    shot.angles += glide.difference.angles * share;
    shot.fieldOfView += glide.difference.fieldOfView * share;
    glide.left -= seconds;
  }
  now.shot = shot;

  if (const float shaking = m_tremble + now.jolt; shaking > 0.001f) {
    const Vec3 tremor = Tremor() * shaking;
    shot.at += Euler(shot.angles) * (tremor * 0.025f);
    shot.angles += tremor * 0.35f;
  }
  now.jolt *= std::exp(-kJoltFades * seconds);
  camera.transform().Place(shot.at, Euler(shot.angles));
  camera.SetFieldOfView(ForScreen(shot.fieldOfView));
}
