/*
 * Runs an endless timed loop as a coroutine: it announces a hazard, then its level, hands over to
 * the derived class's StartHazard, and sleeps until EndHazard clears the flag it waits on. Other
 * objects follow the loop through the events raised on the way. Apart from this, the portal sends
 * a living player back and begins a new run.
 */
#include "games/floor_race/BaseFloorGameManager.h"

#include "engine/maths/Random.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Notify_Floor.h"
#include "games/floor_race/Track.h"

namespace {
constexpr float kUntilTheLevel = 4, kUntilItComes = 2;  // seconds
}

void BaseFloorGameManager::Wake() {
  Instance = *this;
  portalTrigger->OnCame.Add(*this, [this](Collider&) {
    const auto& player = BaseFloor_StateMachineInitializer::Instance;
    if (player->IsDead()) return;  // he will be asked where he wants to go on
    player->ReturnToStart();
    RunAgain();
  });
}

void BaseFloorGameManager::RunAgain() {
  _cupScript->EnableCollider(true);
  OnRunAgain.Raise();
}

Routine BaseFloorGameManager::Floor() {
  while (true) {
    co_await Seconds(floorTimeDuration);
    floorLevel = Random::Between(1, track::kHighestLevel);
    m_warned = true;
    Notify_Floor::Instance->ShowHazardNotice(true);
    OnWarned.Raise();
    co_await Seconds(kUntilTheLevel);
    Notify_Floor::Instance->ShowLevelNotice(floorLevel);
    OnCalled.Raise(m_called = floorLevel);
    co_await Seconds(kUntilItComes);
    // Set before StartHazard: a hazard that ended within that call would otherwise be marked as
    // running afterwards, and the loop would wait for ever.
    m_hazardRuns = true;
    StartHazard();
    co_await Until([this] { return !m_hazardRuns; });
  }
}

void BaseFloorGameManager::EndHazard() {
  m_hazardRuns = m_warned = false;
  m_called = 0;
  OnHazardOver.Raise();
}

void BaseFloorGameManager::ShowTrainingHintOnce() {
  if (!std::exchange(m_hintShown, true)) Floor_UIController::Instance->SetTrainingHintVisible(true);
}

void BaseFloorGameManager::HideTrainingHint() { Floor_UIController::Instance->SetTrainingHintVisible(false); }
