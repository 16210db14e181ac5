/*
 * Runs a trainee's day as one endless routine, which awaits smaller ones: outings among waypoints
 * and machines, then bouts against a small wall of his own. Walking, turning and jumping are
 * tweens beside it, each with its own handle, so that a new one replaces the one before. Places
 * and machines come from the blackboard that the trainees share. Stop() ends the routine and the
 * motions and frees his machine, and RestartAI() goes through it before he starts anew.
 */
#include "games/punch_wall/TrainerAI.h"

#include "characters/Character.h"
#include "characters/player/OutOfTheWay.h"
#include "collections/pets/AIPetDisplay.h"
#include "engine/effects/Particles.h"
#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "games/punch_wall/PunchWallManager.h"
#include "props/Labels.h"

namespace {

constexpr float kWalks = 6, kRushes = 60;  // metres a second
constexpr int kFarForRush = 10;            // walls with one punch
constexpr float kJumpHeight = 1.8f, kJumpSeconds = 0.4f;
constexpr float kRepSeconds = 1.5f, kFastRepSeconds = 0.4f, kPunchSeconds = 2;
constexpr float kPracticeWall = 0.42f;  // its size

}  // namespace

// The figure hangs under "Skin", while pets and name hang under the body, so a jump lifts only the
// figure. The practice wall is added after those scopes have closed: it isn't part of him and
// stays put when he walks or turns.
TrainerAI& AddTrainee(TrainerBlackboard& blackboard, const TraineeSettings& settings) {
  Object& body = AddObject(settings.name, {.at = settings.at, .turn = {0, -90, 0}});
  body.SetTag(kBotTag);
  auto& trainee = body.With<TrainerAI>();
  trainee.m_blackboard = blackboard;
  {
    const Inside inside(body);
    const Inside skin(AddObject("Skin"));
    auto& figure = Add<Figure>("Figure", {.model = "hero"});
    trainee.m_anim = figure.With<Animator>().Use("character");
    figure.With<OutOfTheWay>();
    trainee.m_skin = figure.object().Parent()->transform();
  }
  {
    const Inside inside(body);
    Add<AIPetDisplay>("Pets");
    AddLabels("Name", {0, 2.1f, 0}, [&settings] { AddLine(30).SetText(settings.name); });
  }
  trainee.m_practiceWall = Add<Figure>("Practice wall", {.model = "punch_wall/wall", .scale = Vec3(kPracticeWall)});
  trainee.m_practiceWall->object().SetActive(false);
  return trainee;
}

// --- Life ---

void TrainerAI::Wake() {
  ClimberAIBase::Wake();
  // A copy of his own, because Train() swaps clips in it. In the common controller that would
  // change them for others too.
  m_overrideAnim = AnimatorController::Named("character")->Copy();
  m_anim->Use(m_overrideAnim);
}

void TrainerAI::StartAI() {
  // A jump that was cut short never reaches its last step, which sets this, so each start sets it
  // again.
  m_anim.Set("grounded", 1);
  m_strength = Random::Between(1, 4);
  m_moveSpeed = kWalks;
  m_life = Start(Live());
}

void TrainerAI::RestartAI() {
  Stop();
  m_anim.FadeTo("move");
  StartAI();
}

void TrainerAI::TurnedOff() { Stop(); }

void TrainerAI::Stop() {
  m_life.Stop();
  for (TweenHandle* motion : {&m_moving, &m_turning, &m_jumping}) motion->Stop();
  if (m_practiceWall) m_practiceWall->object().SetActive(false);
  // A jump stopped halfway would leave him hanging in the air.
  if (m_skin) m_skin->SetLocalPosition(kZero);
  LeaveMachine();
}

Routine TrainerAI::Live() {
  while (true) {
    // The strong train more and punch less. With strength 4 there are 8 to 20 outings and then 2
    // or 4 bouts; with strength 1 only 2 to 5 outings, but 5 or 10 bouts.
    for (int outings = m_strength * Random::Between(2, 5); outings > 0; --outings) co_await Outing();
    const Vec3 aside = Random::InBall() * Random::Between(0.0f, 2.0f);
    co_await MoveTo(m_blackboard->m_startPunchWaypoint->Position() + aside);
    for (int bouts = Random::Between(1, 2) * (6 - m_strength); bouts > 0; --bouts) co_await PunchBout();
  }
}

Routine TrainerAI::Outing() {
  for (int hops = Random::Between(1, 3); hops > 0; --hops) co_await Hop();
  TrainingMachine* machine = ChooseMachine();
  if (!machine) co_return;
  const Ref<TrainingMachine> chosen = machine;
  co_await MoveTo(chosen->m_pos->Position());
  const auto* group = chosen->object().FindInParents<TrainingMachineGroup>();
  // He looks again, since others may have taken it, or all but one of its group, during his walk.
  // Then this outing ends without training.
  if (chosen->Occupied || group->m_unOccupiedMachines.size() <= 1) co_return;
  co_await Train(*chosen);
}

Routine TrainerAI::Hop() {
  const auto& places = m_blackboard->m_midWaypoints;
  // The roll starts at 1 to leave out the first waypoint, so the list needs at least two.
  const Vec3 place = places.at(static_cast<std::size_t>(Random::Below(1, static_cast<int>(places.size()))))->Position();
  // One roll decides everything: 1 to 4 cheers or dances on arrival, 1 and 2 also stroll around
  // the place, 5 only walks, and 6 to 9 jump. So a hop has a jump or a gesture, but not both.
  const int roll = Random::Between(1, 9);
  // Not awaited yet, so that the jump happens on the way; the rest of the walk is awaited after
  // it.
  const TweenHandle moving = MoveTo(place);
  if (roll > 5) co_await Jump();
  co_await moving;
  co_await Seconds(1);
  if (roll <= 4) m_anim.FadeTo(roll % 2 == 0 ? "dance" : "cheer");
  if (roll <= 2) co_await Wander(place);
}

Routine TrainerAI::Wander(Vec3 around) {
  for (int i = 0; i < 2; ++i) {
    co_await MoveTo(around + Random::InBall());
    co_await Seconds(0.5f);
  }
}

// --- Machines ---

// One of each group stays free, for the player.
TrainingMachine* TrainerAI::ChooseMachine() const {
  std::vector<const TrainingMachineGroup*> groups;
  for (const auto& group : m_blackboard->m_machinesManager)
    if (group->m_unOccupiedMachines.size() >= 2) groups.push_back(group.Get());
  if (groups.empty()) return nullptr;
  // First a group, then a machine in it, so a group with many free machines isn't chosen more
  // often than one with two.
  return Random::Pick((*Random::Pick(groups))->m_unOccupiedMachines)->Get();
}

Routine TrainerAI::Train(TrainingMachine& machine) {
  // Noted before anything is awaited, so that Stop() can free the machine at whatever repetition
  // he is interrupted.
  m_machine = machine;
  machine.SetOccupied(true);
  transform().Place(machine.m_pos->Position(), machine.m_pos->Rotation());
  m_overrideAnim->ReplaceClip("train", machine.m_idle);
  m_overrideAnim->ReplaceClip("train-arms", machine.m_train);
  // More than 9 repetitions earn a fast finish. Strength 1 with a roll of 9 gets none; strength 2
  // with a roll of 5 makes 10, and 20 to 28 fast ones follow.
  const int repetitions = m_strength * Random::Between(5, 21),
            fast = repetitions > 9 ? m_strength * Random::Between(10, 14) : 0;
  for (int i = 0; i < repetitions + fast; ++i) {
    const float speed = i < repetitions ? 1.0f : 3.0f;
    // He and the machine get the same speed and start together, or his arms would part from its
    // handles.
    for (const AnimatorRef& animator : {m_anim, m_machine->m_animator}) {
      animator.Set("training speed", speed);
      animator.FadeTo("train action");
    }
    ++m_repetitions;
    co_await Seconds(i < repetitions ? kRepSeconds : kFastRepSeconds);
  }
  LeaveMachine();
  m_anim.FadeTo("move");
}

void TrainerAI::LeaveMachine() {
  // Cleared before the machine is told, so a second call finds nothing and returns. Both Train()
  // and Stop() end here.
  const Ref<TrainingMachine> left = std::exchange(m_machine, nullptr);
  if (!left) return;
  // The fast repetitions leave it at 3.
  left->m_animator.Set("training speed", 1);
  left->SetOccupied(false);
}

// --- Walls ---

Routine TrainerAI::PunchBout() {
  const PunchWallManager& walls = *PunchWallManager::Instance;
  const int last = walls.Count() - 1;
  int advance = 20, fewest = 0, most = 1;
  int wall = 0;
  for (int left = Random::Between(3, 11); left > 0 && wall < last; --left) {
    // The places are local to the row, hence the conversion. He stands 2 m to the side of the
    // wall's place, and up to 2 m to either side along the row.
    const Vec3 before = m_blackboard->m_wall->object().Parent()->transform().ToWorld(walls.PlaceOf(wall)) +
                        kForward * Random::Between(-2.0f, 2.0f) + kRight * 2.0f;
    co_await MoveTo(before);
    RaisePracticeWall();
    co_await Seconds(0.5f);
    // How many walls this punch is worth. From 20 the first roll gives at most 14, and from 14 the
    // next gives at most 9, so he slows down along the row.
    advance = Random::Below(1, static_cast<int>(0.75f * static_cast<float>(advance)));
    // Each result is the next lower bound while the upper one grows by one, so the number never
    // falls and the range is never empty. The first is Below(0, 1), which is 0: the big punch
    // alone.
    const int punches = fewest = Random::Below(fewest, most++);
    co_await PunchThrough(punches);
    // Holds for the next walk, and for the stroll below as well.
    m_moveSpeed = advance >= kFarForRush ? kRushes : kWalks;
    co_await Seconds(2);
    if (Random::Chance(1.0f / 3)) co_await Wander(before);
    wall = std::min(wall + advance, last);
  }
  // He is put back at once instead of walking the whole row.
  transform().SetPosition(m_blackboard->m_startPunchWaypoint->Position());
  co_await Seconds(5);
  m_moveSpeed = kWalks;
}

void TrainerAI::RaisePracticeWall() {
  transform().SetRotation(Yaw(-90));
  Transform& wall = m_practiceWall->transform();
  // Tweens of the wall before would go on moving and shrinking this one, and hide it when they
  // end.
  StopTweens(wall);
  wall.Place(Position() - kRight * 1.15f, Yaw(-90));
  m_practiceWall->Show("punch_wall/wall");
  m_practiceWall->object().SetActive(true);
  Tween(wall).ScaleTo(kPracticeWall).From(0.05f).For(0.3f).Ease(Ease::OutBack);
}

// Plain punches, left and right in turn, and then always a big one: 3 give left, right, left, big,
// and 0 just the big one. It returns while the pieces still fly; they take 0.5 s, and the 2 s that
// PunchBout() then waits cover that.
Routine TrainerAI::PunchThrough(int punches) {
  constexpr float kArrives = 0.2f, kMightyArrives = 0.28f;  // the fist, in its clip
  Transform& wall = m_practiceWall->transform();
  for (int i = 0; i < punches; ++i) {
    m_anim.FadeTo(i % 2 == 0 ? "punch left" : "punch right");
    ++m_punches;
    // The wall reacts when the fist lands, not when the clip starts. The remaining 1.8 s are
    // waited below, so that a punch takes 2 s in all.
    co_await Seconds(kArrives);
    Tween(wall).Shake(0.1f, 6).For(0.25f);
    m_practiceWall->Show("punch_wall/wall-cracked");
    co_await Seconds(kPunchSeconds - kArrives);
  }
  m_anim.FadeTo("punch big");
  ++m_punches;
  co_await Seconds(kMightyArrives);
  m_practiceWall->Show("punch_wall/wall-pieces");
  Tween(wall).MoveBy({-3, 1.6f, 0}).For(0.5f);
  Tween(wall).ScaleTo(0.02f).For(0.5f).Ease(Ease::InQuad).OwnedBy(*this).OnDone([this] {
    m_practiceWall->object().SetActive(false);
  });
}

// --- Moving ---

TweenHandle TrainerAI::MoveTo(Vec3 target) {
  // He keeps his own height, whatever that of the target. Time follows from distance: 30 m at 6
  // m/s take 5 s.
  const Vec3 to(target.x, Position().y, target.z);
  m_anim.FadeTo("move");
  m_anim.Set("speed", m_moveSpeed);
  TurnTo(to);
  m_moving.Stop();
  return m_moving = Tween(transform()).MoveTo(to).AtSpeed(m_moveSpeed).Ease(Ease::Linear).OnDone([this] {
    m_anim.Set("speed", 0);
  });
}

void TrainerAI::TurnTo(Vec3 target) {
  const Vec3 way = Flat(target - Position());
  // Within 0.1 m there is no clear direction to look in, so he keeps the one he has.
  if (SquaredLength(way) < 0.01f) return;
  m_turning.Stop();
  m_turning = Tween(transform()).TurnTo(LookRotation(way)).For(0.5f);
}

TweenHandle TrainerAI::Jump() {
  m_jumping.Stop();
  m_anim.Set("grounded", 0);
  // Only the skin moves, so that a jump and a walk, which moves the body, don't disturb each
  // other. Up and down take 0.8 s together.
  return m_jumping = Sequence(*this)
                         .Then(Tween(*m_skin).MoveLocalTo(Axis::Y, kJumpHeight).From(0).For(kJumpSeconds))
                         .Then(Tween(*m_skin).MoveLocalTo(Axis::Y, 0).For(kJumpSeconds).Ease(Ease::InQuad))
                         .Then([this] { m_anim.Set("grounded", 1); });
}
