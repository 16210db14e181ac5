/*
 * Turns the player's view, either by itself toward a goal or by his drags. LookAtPoint() sets the
 * goal and empties the view's axis names, which takes the drags away; Turn() goes toward it frame
 * by frame, and LetGo() gives the axes back once it is reached. While there is no goal,
 * NoticeDrags() watches what he does himself. Wake() uses virtualCam, so that has to be set
 * before.
 */
#include "games/prison_dig/Dig_CamController.h"

#include "core/saves/GamePrefs.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/LookInput.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"

namespace {
constexpr float kMiddle = 0.93f, kStanding = 0.32f, kCrouching = -0.35f;  // metres up, and from there
constexpr float kOutside = 1;                                             // metres from him, once he is caught
constexpr float kTurnSpeed = 90, kExactly = 0.1f, kSteepest = 70;         // degrees
constexpr float kTurnsAtARun = 180;  // slower, he would run in circles round whom he is led to
}  // namespace

void Dig_CamController::Wake() {
  Instance = *this;
  PlayerView& view = *virtualCam;
  view.m_distance = 0;
  view.m_lowest = -80;
  view.m_highest = 80;
  view.m_pitch = 0;
  view.m_pitchSpeed = 1;
  view.m_obstacles = LayerMask(kDefaultLayer) | prison::kEarthLayer;
  SetEyes(false);
  m_hasLookedAbout = GamePrefs::HasDigLookedAbout();
}

Transform& Dig_CamController::MainCam() const { return Camera::Main()->transform(); }

void Dig_CamController::SetEyes(bool crouching) {
  // Standing, the eyes are at 0.93 + 0.32 = 1.25 metres; crouching, at 0.93 - 0.35 = 0.58.
  virtualCam->m_offset = kUp * (kMiddle + (crouching ? kCrouching : kStanding));
}

void Dig_CamController::SetDeathView(bool on) {
  // Else a view still moving out would go on setting the distance after he is back in his own
  // eyes.
  m_distance.Stop();
  if (!on) {
    LetGo();
    virtualCam->m_distance = virtualCam->m_pitch = 0;
    return;
  }
  LookAtTarget(Dig_Player::Instance->transform());
  m_distance = Tween(*this, 0, kOutside, [this](float metres) {
                 virtualCam->m_distance = metres;
               }).For(Dig_DataController::TimePlayerDie / 2);
}

bool Dig_CamController::LookAtPoint(Vec3 point) {
  constexpr float kThere = 1;  // degrees
  PlayerView& view = *virtualCam;
  const Vec3 way = point - (view.m_target->Position() + view.m_offset);
  const float level = Length(Flat(way));
  // Up is negative: a point one metre away and one metre above the eyes gives -45, one straight
  // above is cut from -90 to -70.
  m_goal.x = std::clamp(-std::atan2(way.y, level) * kDegrees, -kSteepest, kSteepest);
  // Straight above or below there is no direction on the ground, so the yaw stays.
  m_goal.y = level > 0.01f ? std::atan2(way.x, way.z) * kDegrees : view.m_yaw;
  m_turns = true;
  // IsHis() is false from here until he drags again.
  m_turnedAt = -kInfinity;
  view.m_yawAxis = view.m_pitchAxis = "";
  // Even if this is false, the goal is set, and drags stay off until Turn() has reached it.
  return std::max(std::abs(DeltaAngle(view.m_yaw, m_goal.y)), std::abs(m_goal.x - view.m_pitch)) > kThere;
}

void Dig_CamController::LookAlong(Vec3 way) {
  // A goal left from before would turn him away again in the next frame.
  LetGo();
  virtualCam->m_yaw = std::atan2(way.x, way.z) * kDegrees;
  virtualCam->m_pitch = 0;
}

bool Dig_CamController::IsHis() const {
  constexpr double kLooksAbout = 5;  // seconds
  return Time::Now() < m_turnedAt + kLooksAbout;
}

void Dig_CamController::Frame() { m_turns ? Turn() : NoticeDrags(); }

// A finger that taps slips a little, too.
void Dig_CamController::NoticeDrags() {
  constexpr double kAnother = 0.5;  // seconds
  constexpr float kMeant = 1.5f;    // about 12 degrees
  const Vec2 drag(LookInput::Axis(virtualCam->m_yawAxis), LookInput::Axis(virtualCam->m_pitchAxis));
  if (drag == Vec2(0)) return;
  const double before = std::exchange(m_turnedAt, Time::Now());
  // Drags less than half a second apart add up: three of 0.6 make 1.8, which is meant. After a
  // longer pause the sum starts again.
  m_dragged = glm::length(drag) + (m_turnedAt < before + kAnother ? m_dragged : 0);
  if (m_dragged > kMeant && !std::exchange(m_hasLookedAbout, true)) GamePrefs::SetDigLookedAbout(true);
}

void Dig_CamController::Turn() {
  PlayerView& view = *virtualCam;
  const bool runs = Length(Flat(Dig_Player::Instance->Get<CharacterMotor>().BaseVelocity())) > 1;
  const float step = (runs ? kTurnsAtARun : kTurnSpeed) * Time::Delta();
  const float yaw = DeltaAngle(view.m_yaw, m_goal.y), pitch = m_goal.x - view.m_pitch;
  view.m_yaw += std::clamp(yaw, -step, step);
  view.m_pitch += std::clamp(pitch, -step, step);
  // Both angles are from before this step, so what was within a step has just been reached. At 90
  // degrees a second, a frame of 0.02 seconds turns 1.8 degrees.
  if (std::max(std::abs(yaw), std::abs(pitch)) <= std::max(step, kExactly)) LetGo();
}

void Dig_CamController::LetGo() {
  m_turns = false;
  // TurnedOff() comes here, too, when the view may be gone already.
  if (!virtualCam) return;
  virtualCam->m_yawAxis = "look x";
  virtualCam->m_pitchAxis = "look y";
}
