/*
 * Moves a rival through an endless routine of racing, strolling and training. The routine sets a
 * target and m_walks, Frame walks him there and clears m_walks, and the waiting routine goes on. A
 * warning sets m_warned, which breaks off a walk so that Race can send him to a shelter. Triggers,
 * falling and getting stuck replace the whole routine through BeginLife.
 */
#include "games/floor_race/Floor_AICharacter.h"

#include "characters/CharacterBody.h"
#include "characters/Layers.h"
#include "collections/pets/AIPetDisplay.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "games/floor_race/BaseFloorGameManager.h"
#include "games/floor_race/Floor_RaceCourse.h"
#include "props/Labels.h"

namespace {

constexpr float kNear = 1;            // metres from a point, to have reached it
constexpr float kStrollSpeed = 3.5f;  // at most
constexpr float kShownPace = 7.5f;    // on the treadmill
constexpr float kTrains = 0.6f, kRaces = 0.6f, kNotices = 0.8f, kDances = 0.5f;  // how probable
constexpr float kStuckSeconds = 5, kMoves = 1, kFallen = -30;
constexpr float kAgainstWaves = 10;  // metres a second: who is faster runs right through one
constexpr float kGravity = -9.81f * 2, kTerminal = -53;

}  // namespace

Floor_AICharacter& AddRacer(const RacerSettings& settings) {
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  Object& body = AddBody(settings.name, {.at = settings.at, .yaw = 90});
  body.SetTag(kBotTag);
  body.SetLayer(kRunnerLayer);
  auto& racer = body.With<Floor_AICharacter>();
  racer.m_moveSpeed = settings.speed;
  racer.treadMill = Add<Floor_TreadMill>("Treadmill");
  racer.m_puff = Add<Particles>("Puff", {.effect = "dust", .scale = 1.6f});
  // The treadmill and the puff were added before this scope, so they aren't put inside the body;
  // pets and name are.
  const Inside inside(body);
  Add<AIPetDisplay>("Pets");
  AddLabels("Name", {0, 2.1f, 0}, [&settings] { AddLine(30).SetText(settings.name); });
  return racer;
}

void Floor_AICharacter::Wake() {
  ClimberAIBase::Wake();
  m_motor = Get<CharacterMotor>();
  m_motor->SetController(this);
  m_pets = object().FindBelow<AIPetDisplay>(Search::All);
}

void Floor_AICharacter::Begin() {
  BaseFloorGameManager::Instance->OnWarned.Add(*this, [this] {
    // Whether he still runs is asked again after the delay, so one who has finished meanwhile
    // isn't left with a warning.
    if (isRunning && Random::Chance(kNotices)) After(Random::Between(0.2f, 1.4f), [this] { m_warned = isRunning; });
  });
}

// --- His life ---

void Floor_AICharacter::BeginLife(bool races) {
  // The old routine must end before the flags are cleared, or it could go on with them.
  // StopTraining then gives him back his motor if he was on the treadmill.
  m_life.Stop();
  StopTraining();
  Stop();
  isRunning = m_hides = m_warned = false;
  m_life = Start(Live(races));
}

void Floor_AICharacter::Running() {
  // Touching the start again during a race changes nothing.
  if (!isRunning) BeginLife(true);
}

void Floor_AICharacter::ReturnToSafeZone() {
  // The puff belongs where he vanishes, so it comes before Appear moves him.
  m_puff->PlayAt(Position());
  Appear(Floor_RaceCourse::Instance->GetRandomSafePoint());
  BeginLife(false);
}

Routine Floor_AICharacter::Live(bool races) {
  while (true) {
    if (races) co_await Race();
    co_await Stroll();
    co_await Training();
    // If the chance fails or the floor isn't safe, he strolls and trains once more before he is
    // asked again.
    races = Random::Chance(kRaces) && BaseFloorGameManager::Instance->IsFloorSafe();
  }
}

Routine Floor_AICharacter::Stroll() {
  m_pets->SnapTo(false);
  do {
    for (int walks = Random::Between(1, 4); walks > 0; --walks) {
      m_target = Floor_RaceCourse::Instance->GetRandomSafePoint();
      m_walks = true;
      // Time ends a walk here, not arrival: at 3.5 metres a second he gets 10.5 metres at most in
      // 3 seconds.
      co_await Seconds(Random::Between(0.2f, 3.0f));
      Stop();
      co_await Seconds(Random::Between(0.5f, 2.0f));
    }
  } while (!Random::Chance(kTrains));
}

Routine Floor_AICharacter::Training() {
  treadMill->ApplyLevelLook(Random::Between(5, 13));
  // The treadmill is placed by where he stands now, so this must come before he is moved onto its
  // stand point.
  treadMill->PlaceAt(transform());
  treadMill->SetVisible(true);
  m_motor->Enable(false);
  transform().SetPosition(treadMill->StandPoint().Position());
  m_anim.Set("speed", kShownPace);
  isTraining = true;
  co_await Seconds(static_cast<float>(Random::Between(5, 9)));
  StopTraining();
}

void Floor_AICharacter::StopTraining() {
  // Does nothing unless he is training, so BeginLife can call it in any state.
  if (!std::exchange(isTraining, false)) return;
  treadMill->SetVisible(false);
  m_motor->Enable();
  m_anim.Set("speed", 0);
}

Routine Floor_AICharacter::Race() {
  isRunning = true;
  m_pets->SnapTo(true);
  const auto& way = Floor_RaceCourse::Instance->runningPart;
  // Chosen once for the race, so he keeps to his own lane from point to point.
  const Vec3 aside(0, 0, Random::Between(-1.4f, 1.4f));
  for (std::size_t next = 0; next + 1 < way.size();) {
    co_await GoTo(way[next]->Position() + aside);
    // GoTo ends on arrival or on a warning, and this tells which. It also clears the warning,
    // without which the walks in Hide would end at once.
    if (!std::exchange(m_warned, false)) {
      ++next;
      continue;
    }
    co_await Hide();
    // The shelter may lie ahead or behind, so the next point is looked up anew: from x 50 with
    // points at 20, 45, 70 and 90 he goes on to 70.
    next = 0;
    while (next + 1 < way.size() && way[next]->Position().x < Position().x) ++next;
  }
  isRunning = false;
  OnFinished.Raise();
  Stop();
  Appear(Floor_RaceCourse::Instance->GetRandomSafePoint());
}

// Up the nearest ramp, and down again on the other side of the furniture.
Routine Floor_AICharacter::Hide() {
  const Floor_RaceCourse::Shelter shelter = Floor_RaceCourse::Instance->NearestShelter(Position());
  // First he runs along the track until level with the ramp's foot, then across to it.
  const Vec3 beside(shelter.foot.x, 0, Position().z);
  co_await GoTo(beside);
  co_await GoTo(shelter.foot);
  co_await GoTo(shelter.top + Vec3(Random::Between(-2.5f, 2.5f), 0, Random::Between(-1.5f, 1.5f)));
  // While he hides, CheckStuck doesn't take his standing still for being stuck.
  m_hides = true;
  if (Random::Chance(kDances)) m_anim.FadeTo("dance");
  co_await Until([] { return BaseFloorGameManager::Instance->IsFloorSafe(); });
  co_await Seconds(Random::Between(0.1f, 1.2f));
  // A further warning may have come while he hid; left standing, it would break off the walk down.
  m_hides = m_warned = false;
  // He always comes down towards +x: with the top at x 16, a foot at 10 or at 22 both lead to 22.
  const float down = std::abs(shelter.foot.x - shelter.top.x);
  co_await GoTo({shelter.top.x + down, 0, shelter.top.z});
}

Routine Floor_AICharacter::GoTo(Vec3 point) {
  m_target = point;
  m_walks = true;
  co_await Until([this] { return !m_walks || m_warned; });
}

// --- Moving ---

void Floor_AICharacter::Frame() {
  if (m_walks) {
    const Vec3 way = Flat(m_target - Position());
    const float speed = isRunning ? m_moveSpeed : std::min(m_moveSpeed, kStrollSpeed);
    // Only the flat distance counts, so a target's height can't keep him from arriving.
    if (Length(way) < kNear) {
      Stop();
    } else {
      Move(way, speed);
      m_anim.Set("speed", speed);
    }
  }
  if (!isTraining) m_anim.Set("grounded", m_motor->StableOnGround());
  CheckStuck();
}

void Floor_AICharacter::Stop() {
  m_walks = false;
  Move(kZero, 0);
}

void Floor_AICharacter::Appear(Vec3 point) {
  m_motor->SetBaseVelocity(kZero);
  m_motor->SetPosition(point);
}

void Floor_AICharacter::CheckStuck() {
  // Positions are compared five seconds apart. A runner who got less than a metre in that time is
  // taken back, and a fall is noticed at the next such check.
  if ((m_stuckTimer += Time::Delta()) < kStuckSeconds) return;
  m_stuckTimer = 0;
  const bool stuck = isRunning && !m_hides && FlatDistance(Position(), m_lastPosition) < kMoves;
  m_lastPosition = Position();
  if (stuck || Position().y <= kFallen) ReturnToSafeZone();
}

void Floor_AICharacter::UpdateRotation(Quat& rotation, float dt) {
  // Almost standing, he has no direction to look along and keeps his rotation. The limit of 1
  // keeps a long step from turning him too far: 0.2 seconds times 10 would give 2.
  if (SquaredLength(m_velocity) > 0.001f)
    rotation = Slerp(rotation, LookRotation(Flat(m_velocity)), std::min(1.0f, dt * m_turnSpeed));
}

void Floor_AICharacter::UpdateVelocity(Vec3& velocity, float dt) {
  // On a slope he keeps his full speed along the surface. In the air he still steers sideways,
  // while his fall grows by 19.62 a second down to -53, reached after about 2.7 seconds.
  if (m_motor->StableOnGround())
    velocity = m_motor->AlongSurface(m_velocity, m_motor->Ground().normal) * Length(m_velocity);
  else
    velocity = {m_velocity.x, std::max(velocity.y + kGravity * dt, kTerminal), m_velocity.z};
}

// --- What he meets ---

void Floor_AICharacter::TriggerEntered(Collider& other) {
  if (other.HasTag(kRaceStartTag)) return Running();
  // At exactly 10 metres a second a wave still takes him; lava takes him at any speed.
  if (other.HasTag(kLavaTag) || (other.HasTag(kWaveTag) && m_moveSpeed <= kAgainstWaves)) ReturnToSafeZone();
}
