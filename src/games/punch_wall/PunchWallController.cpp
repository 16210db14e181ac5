/*
 * Lets the player punch walls, pays him for hits and turns trained strength into damage. A punch
 * takes two steps: Punch picks a clip and keeps the target in m_aim, then the impact in the clip
 * calls OnPunchImpact, which uses up that aim and deals the damage. Damage is the sum of the
 * strengths in AscendDataManager times a bonus, so whatever changes either recomputes it. The row
 * lives in PunchWallManager as numbers, while the single m_wall is moved to the wall that is next.
 * Both managers must have set their Instance before Begin.
 */
#include "games/punch_wall/PunchWallController.h"

#include "characters/moving/SharedSpeed.h"
#include "characters/moving/TrainingState.h"
#include "core/sound/AudioManager.h"
#include "engine/animation/ClipEvents.h"
#include "engine/cameras/CameraRig.h"
#include "engine/input/Input.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/punch_wall/PunchModeStateInitializer.h"
#include "games/punch_wall/PunchWallManager.h"
#include "games/punch_wall/WallSpawner.h"
#include "ui/popups/BasePopup.h"

#include <numeric>

CALLED_BY_CLIPS(PunchImpactRelay, PunchImpact)

namespace {

const std::array<NameId, 2> kPunches{"punch left", "punch right"};
const NameId kFinishingPunch = "punch big", kRush = "rush";
constexpr double kPays = 0.1f;     // coins for a point of damage: a little more than a tenth, so that 5 pay one
constexpr float kThinnest = 0.1f;  // muscles

// Strength as a share of what the level requires, held between 0.1 and 1: 30 of 120 gives 0.25, 3
// of 120 gives 0.1, and anything beyond the requirement stays at 1.
float MuscleSize(int part) {
  const AscendDataManager& data = *AscendDataManager::Instance;
  return std::clamp(static_cast<float>(data.m_bodypartStrength.at(part) / data.Level().requirement), kThinnest, 1.0f);
}

}  // namespace

void PunchWallController::Wake() {
  m_motor = Get<CharacterMotor>();
  m_animator = object().FindBelow<Animator>();
}

void PunchWallController::Begin() {
  ResetWalls();
  RefreshBodyParts();
  RecomputeBaseDamage();
}

void PunchWallController::Frame() {
  const bool asked = m_keepsPunching || Input::Held(Key::F);
  if (asked && !Time::Paused() && !IsTraining() && !BasePopup::FindOpen()) Punch();
  // The time runs just while he isn't ready and starts from 0 after each punch. So a punch may be
  // asked for in every frame: what comes during the cooldown is dropped, not queued.
  if (m_ready || (m_cooldown += Time::Delta()) < m_punchCooldown) return;
  m_cooldown = 0;
  m_ready = true;
}

// --- How much a punch does ---

void PunchWallController::RecomputeBaseDamage() {
  const auto& strength = AscendDataManager::Instance->m_bodypartStrength;
  // The 0.0 keeps the sum in double; a plain 0 would cut each partial sum to an int.
  m_baseDamage = std::accumulate(strength.begin(), strength.end(), 0.0);
  RecomputeDamage();
}

void PunchWallController::RecomputeDamage() {
  m_currentDamage = m_baseDamage * m_damageMultiplier;
  m_gainedMoney = std::nearbyint(m_currentDamage * kPays * m_moneyMultiplier);
}

void PunchWallController::SetSpeedBonus(float bonus) {
  m_damageMultiplier = bonus > 0 ? bonus : 1;  // without any he does what his fists do
  RecomputeBaseDamage();
}

void PunchWallController::AddPetMultiplier(double value) {
  m_trainingMultiplier += value;
  if (m_trainingMultiplier < 0) m_trainingMultiplier = 1;
}

// --- A punch ---

FallingWall* PunchWallController::FallingWallInReach() const {
  // Takes the first in the list within reach, not the nearest; exactly 5 metres still counts.
  for (const auto& wall : WallSpawner::Instance->ActiveWalls)
    if (FlatDistance(wall->Position(), m_motor->Position()) <= kFallingWallReach) return wall.Get();
  return nullptr;
}

bool PunchWallController::ReachesTrack() const {
  // With all walls broken CurrentWall equals Count(), so this test also keeps Punch from reading
  // past the end of CurrentWallHps.
  return CurrentWallId() < PunchWallManager::Instance->Count() &&
         FlatDistance(m_wall->Position(), m_motor->Position()) <= PunchWallManager::MaxAutoAimDistance;
}

void PunchWallController::KeepPunching(bool on) {
  m_keepsPunching = on;
  if (on) Punch();
}

void PunchWallController::Face(Vec3 way) { m_motor->SetRotation(LookRotation(Flat(way))); }

void PunchWallController::Punch() {
  if (!m_ready || !CanPunchExternal) return;
  NameId state = kPunches[m_nextAnim];
  double hp = kInfinity;
  if (FallingWall* wall = FallingWallInReach()) {
    Face(wall->Position() - m_motor->Position());
    m_aim = Aim::FallingWall;
    m_aimed = wall;
    hp = wall->m_hp;
  } else if (ReachesTrack()) {
    Face(-kRight);
    m_aim = Aim::Track;
    hp = PunchWallManager::Instance->CurrentWallHps[CurrentWallId()];
  }
  if (m_currentDamage >= hp) state = kFinishingPunch;
  m_animator.FadeTo(state);
  AudioManager::PlaySwingSound();
  m_ready = false;
  m_nextAnim = (m_nextAnim + 1) % kPunches.size();
}

void PunchWallController::OnPunchImpact() {
  // Taking the aim out makes one swing deal damage once, even if its clip should report a second
  // impact.
  const Aim aim = std::exchange(m_aim, Aim::None);
  if (aim == Aim::None) return;
  CameraRig::Jolt(0.5f);
  aim == Aim::FallingWall ? HitFallingWall() : HitWallTrack();
}

void PunchWallController::PayForHit() {
  if (m_gainedMoney <= 0) return;  // he is too weak yet
  m_coins->AddMoney(m_gainedMoney, false);
  m_moneyAnim->PlayReceive(m_coins->m_totalMoney, m_gainedMoney);
}

void PunchWallController::HitFallingWall() {
  const Ref<FallingWall> wall = std::exchange(m_aimed, nullptr);
  // Time passes between swing and impact, so the wall may be gone or switched off by now; then
  // there is neither damage nor pay.
  if (!wall || !wall->object().Active()) return;
  wall->m_hp -= m_currentDamage;
  wall->m_stats->SetHp(wall->m_hp, wall->m_maxHp);
  const Vec3 chest = m_motor->Position() + kUp;
  m_particle->PlayAt(wall->m_stats->ClosestPoint(chest), LookRotation(Flat(chest - wall->Position())));
  wall->m_stats->OnHit.Raise(-1);
  PayForHit();
  // The bool arrives as 0 or 1, so a falling wall sounds weak or strong but not mighty, which
  // takes 10.
  Sound(wall->m_hp <= 0);
  if (wall->m_hp > 0) return;
  m_brokenParticle->PlayAt(wall->Position() + kUp);
  m_smokeParticle->PlayAt(wall->Position() + kUp);
  wall->m_stats->OnBroken.Raise(-1);
  WallSpawner::Instance->ReturnWall(*wall);
}

// The damage is spent along the row; what is left of it stays on the wall that is reached.
void PunchWallController::HitWallTrack() {
  PunchWallManager& walls = *PunchWallManager::Instance;
  // Kept now, because PlaceWall moves m_wall on and the effects belong where the fist landed.
  const Vec3 at = m_wall->Position();
  double budget = m_currentDamage;
  int next = walls.CurrentWall;
  // Damage 25 against walls of 10, 10 and 20 breaks two and leaves 5, so the third is shown with
  // 15 of 20. Damage equal to what a wall has left breaks it too.
  while (next < walls.Count() && budget >= walls.CurrentWallHps[next]) {
    budget -= walls.CurrentWallHps[next];
    m_wall->OnBroken.Raise(next++);
  }
  const int broken = next - walls.CurrentWall;
  if (next == walls.Count()) {
    walls.CurrentWall = next;
    m_wall->object().SetActive(false);
  } else {
    // PlaceWall sets CurrentWall, so broken is counted before it. It also makes the wall whole, so
    // it must not run when none broke, or the damage of earlier punches would be healed.
    if (broken > 0) PlaceWall(next);
    // A fraction of a point is dropped. The loop ended with budget below the wall's hit points, so
    // something above 0 is left.
    walls.CurrentWallHps[next] -= std::trunc(budget);
    m_wall->SetHp(walls.CurrentWallHps[next], walls.TrueWallHps[next]);
    m_wall->OnHit.Raise(next);
  }
  PayForHit();
  m_particle->PlayAt(at + kUp + 0.5f * kRight);
  if (broken > 0) {
    m_brokenParticle->PlayAt(at + kUp - kRight);
    m_smokeParticle->PlayAt(at + kUp - kRight);
  }
  Sound(broken);
  if (broken >= kForRush) StartSpeedRush();
}

void PunchWallController::Sound(int broken) const {
  AudioManager::PlayWithPitch(broken >= kForRush ? "punch-mighty"
                              : broken > 0       ? "punch-strong"
                                                 : "punch-weak",
                              Random::Between(0.9f, 1.1f));
  if (broken > 0) AudioManager::Play("wall-breaks");
}

// --- The row ---

int PunchWallController::CurrentWallId() const { return PunchWallManager::Instance->CurrentWall; }

void PunchWallController::PlaceWall(int index) {
  PunchWallManager& walls = *PunchWallManager::Instance;
  walls.CurrentWallHps[index] = walls.TrueWallHps[index];
  walls.CurrentWall = index;
  m_wall->transform().SetLocalPosition(walls.PlaceOf(index));
  m_wall->SetWallId(index);
}

void PunchWallController::ResetWalls() {
  PunchWallManager& walls = *PunchWallManager::Instance;
  walls.CurrentWallHps = walls.TrueWallHps;
  EndRush();
  // A swing begun against the old row must not hit the first wall of the new one.
  if (m_aim == Aim::Track) m_aim = Aim::None;
  m_wall->object().SetActive(true);
  PlaceWall(0);
  m_wall->SetHp(walls.CurrentWallHps.front(), walls.TrueWallHps.front());
  m_cup->EnableCollider(true);
}

void PunchWallController::BeginMap(const TeleportLocation& map) {
  Get<PunchModeStateInitializer>().StopTraining();
  PunchWallManager::Instance->WallMultiplier = map.m_climbMultiplier;
  // Has to come before ResetWalls, which copies the TrueWallHps written here.
  PunchWallManager::Instance->ApplyWallMultiplier();
  SetInPunchZone(false);
  // Needed for itself, as SetInPunchZone resets the row only if he was inside and CanReturn is
  // set.
  ResetWalls();
}

void PunchWallController::SetInPunchZone(bool inside) {
  // The trigger and LeavePunching can both report the same exit; the second changes nothing.
  if (std::exchange(m_inZone, inside) == inside) return;
  m_returnButton->SetActive(inside);
  if (inside) return;
  if (PunchWallManager::Instance->CanReturn) ResetWalls();
  EndRush();
}

void PunchWallController::LeavePunching() {
  if (!CanPunchExternal) return;  // he flies home already
  m_mapController->ResetPlayer();
  SetInPunchZone(false);
}

// --- Training ---

bool PunchWallController::IsTraining() const { return Get<TrainingState>().StateActive(); }

void PunchWallController::TrainBodyPart(int part) {
  AscendDataManager& data = *AscendDataManager::Instance;
  PunchWallManager& walls = *PunchWallManager::Instance;
  double& strength = data.m_bodypartStrength.at(part);
  const double gain = m_baseTrainAmount * m_trainingMultiplier * data.GetAscendMultiplier();
  strength += gain;
  data.SaveStrength();
  RecomputeBaseDamage();
  GrowMuscles(part);
  m_bodyPartPowerDisplay.at(part)->PlayReceive(strength, gain, data.Level().requirement);
  walls.OnTrain.Raise();
  walls.CheckRequirement(part);
}

void PunchWallController::GrowMuscles(int part) {
  constexpr float kSeen = 4;  // steps that one notices
  const float before = m_muscleSetter->Scale(part), now = MuscleSize(part);
  m_muscleSetter->SetScale(now, part);
  // Sounds when a quarter is crossed: from 0.48 to 0.51 the floors go from 1 to 2, from 0.51 to
  // 0.6 both are 2.
  if (std::floor(now * kSeen) > std::floor(before * kSeen)) AudioManager::Play("muscle-grows");
}

void PunchWallController::RefreshBodyParts() {
  const AscendDataManager& data = *AscendDataManager::Instance;
  for (int part = 0; part < AscendDataManager::kBodyparts; ++part) {
    m_bodyPartPowerDisplay[part]->SetValueAndFill(data.m_bodypartStrength[part], data.Level().requirement);
    m_muscleSetter->TweenScale(m_muscleSetter->Scale(part), MuscleSize(part), part);
  }
}

void PunchWallController::PlayAscendEffect() { m_ascendEffect->PlayAt(m_motor->Position()); }

void PunchWallController::HighlightCurrentPart() {
  m_muscleSetter->Highlight(PunchWallManager::Instance->CurrentBodypartId);
}

// --- Like a rocket ---

void PunchWallController::StartSpeedRush() {
  // Ends a rush still under way, so that its routine can't slow the new one down halfway.
  EndRush();
  AudioManager::Play("launches");
  m_rush = Start(SpeedRushRoutine());
}

Routine PunchWallController::SpeedRushRoutine() {
  Rush(60, 600);
  co_await Seconds(10);
  Rush(30, 300);
  co_await Seconds(5);
  Rush(0, 0);
}

// Others may have made him faster or slower meanwhile: only the difference is his, and goes again.
void PunchWallController::Rush(float speed, float sharpness) {
  // Gives back the earlier loan before a new one is measured. With a sharpness of 15 of his own,
  // 600 lends 585; the later call with 300 first returns to 15 and then lends 285.
  m_movement->StableMovementSharpness -= std::exchange(m_rushSharpness, 0.0f);
  SharedSpeed& walking = WalkingSpeed(object());
  walking.Remove(kRush);
  if (speed <= 0) return;
  walking.Add(kRush, std::max(speed - m_movement->MaxStableMoveSpeed, 0.0f));
  m_rushSharpness = std::max(sharpness - m_movement->StableMovementSharpness, 0.0f);
  m_movement->StableMovementSharpness += m_rushSharpness;
}

void PunchWallController::EndRush() {
  m_rush.Stop();
  if (m_rushSharpness > 0) Rush(0, 0);
}
