/*
 * Builds the training machines and keeps account of which are taken. A change goes through
 * SetOccupied(), whose event lets the group update its list of free ones, from which the trainees
 * choose. Whoever steps on a free machine starts at once; on a taken one he is remembered, and
 * starts when it is freed if he still stands there.
 */
#include "games/punch_wall/TrainingMachine.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/program/Log.h"
#include "games/punch_wall/PunchModeStateInitializer.h"
#include "games/punch_wall/PunchWallManager.h"

namespace {

constexpr float kMat = 0.14f;  // its height

// What he trains against, which he can't walk through.
struct Body {
  Vec3 size, middle;
};
// In the order of kNames. The one for the legs hangs overhead: its lower edge is at 2.8 - 0.45 =
// 2.35 m.
constexpr std::array kBodies{Body{{1.3f, 2.4f, 0.8f}, {0, 1.2f, 1.2f}}, Body{{1.7f, 2, 1.6f}, {0, 1, 2}},
                             Body{{2.2f, 0.9f, 0.9f}, {0, 2.8f, 0}}};

std::shared_ptr<AnimatorController> ControllerFor(const std::string& clip) {
  // A copy for each machine, as each puts in its own clip.
  auto own = AnimatorController::Named("training-machine")->Copy();
  own->ReplaceClip("machine-arms", clip);
  return own;
}

}  // namespace

void TrainingMachine::Build(const Settings& settings) {
  const std::string name = kNames.at(settings.bodypart);
  m_bodypartId = settings.bodypart;
  m_train = "train-" + name;
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  auto& figure = Add<Figure>("Machine", {.model = "punch_wall/machine-" + name});
  m_animator = figure.With<Animator>().Use(ControllerFor("machine-" + name));
  const bool looksBack = settings.bodypart == 2;
  m_pos = AddObject("He stands here", {.at = {0, kMat, 0}, .turn = {0, looksBack ? 180.0f : 0, 0}}).transform();
  const Body& body = kBodies.at(settings.bodypart);
  Add<BoxCollider>("Body", {.at = body.middle, .size = body.size});
  Add<BoxCollider>("Mat", {.at = {0, kMat / 2, 0.1f}, .size = {1.7f, kMat, 1.9f}});
  auto& mat = With<BoxCollider>();
  // Smaller than the mat, so that he has to be well on it, and not just touch its edge, to begin.
  mat.SetSize({1.3f, 1.6f, 1.1f});
  mat.SetCentre({0, 0.9f, 0});
  mat.SetTrigger();
}

void TrainingMachine::SetOccupied(bool occupied) {
  // Setting what it is already raises no event, so the group isn't told twice.
  if (std::exchange(Occupied, occupied) == occupied) return;
  // Before the waiting one starts, so that the group already lists the machine as free when it may
  // be taken again.
  OnOccupyChanged.Raise(occupied, *this);
  if (!occupied && std::exchange(m_awaited, false)) m_punchWallInit->StartTraining(*this);
}

void TrainingMachine::Came(Collider&) {
  m_awaited = Occupied;
  if (!Occupied) m_punchWallInit->StartTraining(*this);
}

void TrainingMachine::Went(Collider&) { m_awaited = false; }

// --- Those for one part of the body ---

void TrainingMachineGroup::Wake() {
  for (TrainingMachine* machine : object().FindAllBelow<TrainingMachine>()) {
    m_machines.emplace_back(*machine);
    machine->OnOccupyChanged.Add(*this, &TrainingMachineGroup::OccupyChanged);
  }
  // Needs at least one machine below the group.
  TraningId = m_machines.front()->m_bodypartId;
  m_unOccupiedMachines = m_machines;
}

void TrainingMachineGroup::OccupyChanged(bool occupied, TrainingMachine& machine) {
  const auto known = std::ranges::find(m_unOccupiedMachines, &machine);
  // Taken but not in the list, or freed but still in it: the list is left as it is.
  if (occupied == (known == m_unOccupiedMachines.end()))
    return Log::Error("'{}' was {} already", machine.object().Name(), occupied ? "taken" : "free");
  if (occupied)
    m_unOccupiedMachines.erase(known);
  else
    m_unOccupiedMachines.emplace_back(machine);
}

void TrainingMachineGroup::ResetState() {
  // Written directly, without events, because the list is refilled as a whole below.
  for (const auto& machine : m_machines) machine->Occupied = false;
  m_unOccupiedMachines = m_machines;
}
