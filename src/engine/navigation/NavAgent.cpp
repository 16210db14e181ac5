#include "engine/navigation/NavAgent.h"

#include "engine/navigation/NavCrowd.h"
#include "engine/navigation/NavMesh.h"
#include "engine/time/Time.h"

namespace {

constexpr float kReach = 2;      // to the mesh, from where the object was put
constexpr float kFarthest = 16;  // to the mesh, for who was thrown off it
constexpr float kGravity = 10;
constexpr float kSwerve = 720;            // degrees a second that its course can change by
constexpr float kInsideStopping = 0.05f;  // it comes to rest a little nearer than where it has arrived

}  // namespace

void NavAgent::TurnedOn() {
  NavCrowd::Join(*this);
  FindMesh();
}

void NavAgent::TurnedOff() {
  NavCrowd::Leave(*this);
  m_walk.Leave();
  m_velocity = m_wanted = kZero;
  m_stopped = false;
}

// Its object may also have been moved by somebody else.
bool NavAgent::FindMesh() {
  if (!Running()) return false;
  const Vec3 at = Position();
  if (m_walk.OnMesh() && at == m_put) return true;
  const bool hadGoal = m_walk.HasGoal();
  const Vec3 goal = m_walk.Asked();
  const bool comesBack = !m_walk.OnMesh() && m_velocity != kZero;
  if (!m_walk.Enter(at, comesBack ? 0.1f : kReach)) {
    m_walk.Leave();
    if (!comesBack) m_velocity = m_wanted = kZero;
    return false;
  }
  if (comesBack) m_velocity = kZero;
  if (hadGoal) m_walk.SetGoal(goal);
  PutObject();
  return true;
}

// Faster and faster, as if it fell.
void NavAgent::ComeBack() {
  const auto ground = Running() ? NavMesh::Nearest(Position(), kFarthest) : std::nullopt;
  if (!ground) return;
  const float speed = Length(m_velocity) + kGravity * Time::Delta();
  m_velocity = Normalized(ground->at - Position()) * speed;
  transform().SetPosition(MoveTowards(Position(), ground->at, speed * Time::Delta()));
}

bool NavAgent::SetDestination(Vec3 point) { return FindMesh() && m_walk.SetGoal(point); }

void NavAgent::ClearPath() { m_walk.ClearGoal(); }

bool NavAgent::Place(Vec3 point) {
  if (!Running() || !m_walk.Enter(point, kFarthest)) return false;
  m_velocity = m_wanted = kZero;
  PutObject();
  return true;
}

void NavAgent::PutObject() {
  transform().SetPosition(m_walk.At());
  m_put = Position();
}

// The way it would go if it were alone.
void NavAgent::Choose() {
  m_wanted = kZero;
  if (!HasToGo()) return;
  const float left = m_walk.Remaining() - std::max(0.0f, m_stoppingDistance - kInsideStopping);
  const float speed = m_brakes ? std::min(m_speed, std::sqrt(2 * m_acceleration * left)) : m_speed;
  m_wanted = Normalized(Flat(m_walk.Next() - m_walk.At())) * speed;
}

// Two who meet in a narrow passage would stand there for ever; so whoever is held up for a second walks through the
// others for as long.
bool NavAgent::LosesPatience() {
  m_blocked = std::max(0.0f, m_blocked + (IsHeld() ? Time::Delta() : -Time::Delta()));
  if (m_blocked > 1) m_squeezes = true;
  if (m_blocked == 0) m_squeezes = false;
  return m_squeezes;
}

void NavAgent::Walk(Vec3 push) {
  const float dt = Time::Delta();
  Vec3 course = Normalized(m_velocity == kZero ? m_wanted : m_velocity);
  float speed = Length(m_wanted);
  if (speed > 0) {
    const float off = SignedAngle(course, m_wanted, kUp);
    const float turned = std::clamp(off, -kSwerve * dt, kSwerve * dt);
    course = Yaw(turned) * course;
    speed *= std::max(0.0f, std::cos((off - turned) * kRadians));  // slower round sharp corners
  }
  m_velocity = course * MoveTowards(Length(m_velocity), speed, m_acceleration * dt);

  if (!m_brakes && !HasToGo()) m_velocity = kZero;

  const bool endsHere = m_walk.Remaining() <= Length(m_velocity) * dt;
  if (endsHere && m_brakes) m_velocity = kZero;
  const Vec3 to = endsHere ? m_walk.Goal() : m_walk.At() + m_velocity * dt + push;
  if (to == m_walk.At()) return;
  m_walk.MoveTo(to);
  PutObject();
  if (m_turns && speed > 0)
    transform().SetRotation(RotateTowards(transform().Rotation(), LookRotation(course), m_turnSpeed * dt));
}
