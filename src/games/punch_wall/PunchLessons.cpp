/*
 * Teaches the game in steps that point at what to do next and wait until it is done. A step adds
 * its listeners in BeginStep, calls Complete from a listener or from OnUpdate, and takes the
 * listeners off again in Finish. The number given to Complete goes with the order of
 * NextTutorials: 0 leads on, 1 leads back. AddLessons makes all steps first and links them
 * afterwards, so that a chain may return to its own beginning.
 */
#include "games/punch_wall/PunchLessons.h"

#include "characters/moving/TrainingState.h"
#include "characters/player/TutorialSteps.h"
#include "core/lessons/TutorialRunner.h"
#include "games/punch_wall/PunchWallManager.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

bool HasAscended() { return AscendDataManager::Instance->GetAscendLevel() > 0; }

}  // namespace

bool BodyPartStrengthCondition::IsStrong(int bodypart) {
  // Strength 19.5 is too little and 20 is enough. After an ascend the strength is not looked at,
  // so a low one sends nobody back to the machines.
  return HasAscended() || AscendDataManager::Instance->m_bodypartStrength.at(bodypart) >= kStrongEnough;
}

// --- A choice ---

void PunchTutorial_ChoiceStep::BeginStep() {
  for (const auto& button : m_correctButtons) button->OnClick.Add(*this, [this] { Complete(true, 0); });
  for (const auto& button : m_wrongButtons) button->OnClick.Add(*this, [this] { Complete(false, 1); });
  // Points at the first of the correct buttons, so there has to be at least one.
  TutorialHandPointer::AttachPointGesture(m_correctButtons.front()->transform());
}

void PunchTutorial_ChoiceStep::OnUpdate(float /*dt*/) {
  // Also ends the step when the buttons went away without a press. The Leave button, for one, is
  // shown only while he trains. An empty list would count as gone too.
  if (std::ranges::none_of(m_correctButtons, [](const auto& button) { return button->object().Active(); }))
    Complete(true, 0);
}

void PunchTutorial_ChoiceStep::Finish() {
  // The buttons outlast the step; a listener left on them would call Complete for a step that is
  // over.
  for (const auto* buttons : {&m_correctButtons, &m_wrongButtons})
    for (const auto& button : *buttons) button->OnClick.Remove(*this);
  TutorialHandPointer::HidePointGesture();
}

// --- A machine ---

void PunchTutorial_MachineStep::BeginStep() {
  // The step can be begun several times, and each time it has to choose a machine afresh and draw
  // the line again.
  m_shown = nullptr;
  m_player->OnStateChanged().Add(*this, [this](bool trains) {
    if (trains) Complete(true, 0);
  });
}

// Somebody else may take it before he is there.
void PunchTutorial_MachineStep::OnUpdate(float /*dt*/) {
  if (HasAscended()) return Complete(true, 0);
  const auto& free = m_machinesManager->m_unOccupiedMachines;
  // The line stays on the chosen machine for as long as that is free. If it is taken and no other
  // is free, the old line remains and the next update looks again.
  if ((m_shown && !m_shown->Occupied) || free.empty()) return;
  m_shown = free.front();
  TutorialHandPointer::ShowGuideLine(m_player->transform(), m_shown->transform());
}

void PunchTutorial_MachineStep::Finish() {
  m_player->OnStateChanged().Remove(*this);
  TutorialHandPointer::HideGuideLine();
}

// --- Training ---

void PunchTutorial_TrainStep::BeginStep() {
  // The goal is a double of 20 and is shown as a whole number, as in 7/20.
  MaxAmount = static_cast<int>(BodyPartStrengthCondition::kStrongEnough);
  // Shows what he has from earlier before the first tap, and not the amount of the last time.
  ShowStrength();
  PunchWallManager& walls = *PunchWallManager::Instance;
  walls.OnTrain.Add(*this, [this] {
    ShowStrength();
    if (IsDone()) Complete(true, 0);
  });
  walls.OnBodypartReachedRequirement.Add(*this, [this](int bodypart, int) {
    // The event tells of any bodypart; only the one he trains now ends the step.
    if (bodypart == PunchWallManager::Instance->CurrentBodypartId) Complete(true, 0);
  });
  m_trainState->OnStateChanged().Add(*this, [this](bool trains) {
    // Stepping off before he is strong takes the second way, which LeadOnTo sets to the first step
    // of this machine.
    if (!trains) Complete(false, 1);
  });
}

void PunchTutorial_TrainStep::ShowStrength() {
  const double strength =
      AscendDataManager::Instance->m_bodypartStrength.at(PunchWallManager::Instance->CurrentBodypartId);
  // The cast drops the fraction and the cap keeps the count within the goal: 12.7 is shown as 12,
  // and 35 as 20.
  CurrentAmount = std::min(static_cast<int>(strength), MaxAmount);
  OnTextUpdate.Raise();
}

void PunchTutorial_TrainStep::Finish() {
  PunchWallManager::Instance->OnTrain.Remove(*this);
  PunchWallManager::Instance->OnBodypartReachedRequirement.Remove(*this);
  m_trainState->OnStateChanged().Remove(*this);
}

bool PunchTutorial_TrainStep::IsDone() {
  return BodyPartStrengthCondition::IsStrong(PunchWallManager::Instance->CurrentBodypartId);
}

// --- Walls ---

void PunchTutorial_WallStep::BeginStep() {
  m_pointerShown = false;
  MaxAmount = kWalls;
  // Walls are counted from zero, so the number of the current one is also how many he has behind
  // him.
  CurrentAmount = PunchWallManager::Instance->CurrentWall;
  TutorialHandPointer::ShowGuideLine(*m_player, m_wall->transform());
  m_wall->OnBroken.Add(*this, [this](int wall) {
    // Breaking wall 0 makes the count 1, and breaking wall 4 makes it 5, which completes the step.
    CurrentAmount = std::min(wall + 1, MaxAmount);
    OnTextUpdate.Raise();
    if (CurrentAmount == MaxAmount) Complete(true, 0);
  });
}

void PunchTutorial_WallStep::OnUpdate(float /*dt*/) {
  constexpr float kNear = 3;  // metres
  // The walls stand along x, so how far to the side he walks does not matter.
  const bool near = std::abs(m_player->Position().x - m_wall->Position().x) < kNear;
  // Goes on only when he has just come near or just gone away; otherwise the gesture would be
  // attached or hidden anew in each update.
  if (std::exchange(m_pointerShown, near) == near) return;
  near ? TutorialHandPointer::AttachPointGesture(*m_punchButton) : TutorialHandPointer::HidePointGesture();
}

void PunchTutorial_WallStep::Finish() {
  m_wall->OnBroken.Remove(*this);
  // Both the line to the wall and the gesture on the button may be showing at this point.
  TutorialHandPointer::HideAll();
}

bool PunchTutorial_WallStep::IsDone() { return HasAscended() || PunchWallManager::Instance->CurrentWall >= kWalls; }

// --- The first ascend ---

void PunchTutorial_AscendStep::BeginStep() {
  m_ascendPopupButton->OnClick.Add(*this, [this] { Complete(true, 0); });
  TutorialHandPointer::AttachPointGesture(m_ascendPopupButton->transform());
}

void PunchTutorial_AscendStep::Finish() {
  m_ascendPopupButton->OnClick.Remove(*this);
  TutorialHandPointer::HidePointGesture();
}

bool PunchTutorial_AscendStep::IsDone() { return HasAscended(); }

// --- All of them ---

namespace {

// The lessons of one machine. Who is strong there already passes over them; who steps off too early, or trains
// something else, begins them again.
struct MachineLessons {
  // References to steps that the runner made. They are linked through this struct, which may be
  // dropped afterwards.
  TutorialConditionStep& known;
  PunchTutorial_MachineStep& machine;
  PunchTutorial_TrainStep& train;
  PunchTutorial_ChoiceStep& leave;

  void LeadOnTo(TutorialStep& next) const {
    // The order counts: the first is for a condition that is met, the second for one that is not.
    known.NextTutorials = {next, machine};
    machine.NextTutorials = {train};
    train.NextTutorials = {leave, known};
    // Back to the question, not straight on. If he is strong now it leads to the next lesson; if
    // he trained another bodypart it leads to a machine again.
    leave.NextTutorials = {known};
  }
};

MachineLessons AddMachineLessons(TutorialRunner& runner, const PunchLessons& lessons, int bodypart) {
  constexpr std::array kGo{"Step on a machine", "Now your chest!", "Now your legs!"};
  auto& strong = runner.With<BodyPartStrengthCondition>();
  strong.m_bodypartId = bodypart;
  auto& state = lessons.player.Get<TrainingState>();
  // Only the first step of each machine keeps its checkpoint, since the other three make sense
  // only after it.
  const auto follows = [](TutorialStep& step) { step.IsCheckpoint = false; };
  // Braces evaluate their entries from left to right, so the runner gets the four steps in this
  // order.
  const MachineLessons steps{
      runner.Then<TutorialConditionStep>(kGo.at(bodypart), [](TutorialStep& step) { step.HasText = false; }),
      runner.Then<PunchTutorial_MachineStep>(kGo.at(bodypart), follows),
      runner.Then<PunchTutorial_TrainStep>("Tap to train! {0}/{1}", follows),
      runner.Then<PunchTutorial_ChoiceStep>("Strong! Step off", follows)};
  steps.known.m_condition = strong;
  steps.machine.m_machinesManager = lessons.machines.at(bodypart);
  steps.machine.m_player = state;
  steps.train.m_trainState = state;
  steps.leave.m_correctButtons = {lessons.leave};
  return steps;
}

}  // namespace

void AddLessons(const PunchLessons& lessons) {
  auto& runner = Add<TutorialRunner>("Lessons");
  const MachineLessons arms = AddMachineLessons(runner, lessons, 0);
  auto& walls = runner.Then<PunchTutorial_WallStep>("Break the walls! {0}/{1}");
  walls.m_wall = lessons.wall;
  walls.m_player = lessons.player.transform();
  walls.m_punchButton = lessons.punch.transform();
  const MachineLessons chest = AddMachineLessons(runner, lessons, 1), legs = AddMachineLessons(runner, lessons, 2);
  auto& ascend = runner.Then<PunchTutorial_AscendStep>("You may ascend!");
  ascend.m_ascendPopupButton = lessons.ascend;
  // Each link needs a reference to the step it leads to, so all of them have to exist before the
  // first is made.
  arms.LeadOnTo(walls);
  walls.NextTutorials = {chest.known};
  chest.LeadOnTo(legs.known);
  legs.LeadOnTo(ascend);
}
