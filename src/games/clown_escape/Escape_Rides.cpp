/*
 * Runs a ride as a loop: take somebody, move, let him go, wait, put the vehicle back, and take the
 * next one who stands in the station. The derived rides change the movement in Go and what follows
 * in Arrive, and add their own listeners after the base Wake. Whether m_arrived is set tells a
 * leaving at the end from one on the way.
 */
#include "games/clown_escape/Escape_Rides.h"

#include "core/Utils_UIController.h"
#include "core/sound/AudioManager.h"
#include "engine/effects/Particles.h"
#include "engine/time/Sequence.h"
#include "ui/popups/BasePopup.h"

void Escape_Ride::Wake() {
  m_startPosition = m_vehicle->LocalPosition();
  m_startRotation = m_vehicle->LocalRotation();
  m_station->OnCame.Add(*this, [this](Collider& who) {
    // Who comes during a run isn't taken now; the loop looks for him in the station at its end.
    if (!m_run.Running()) m_run = Start(Run(who.object()));
  });
  OnLeft.Add(*this, [this](Object&) {
    SetHeard(false);
    if (m_arrived) return;
    m_run.Stop();
    PutBack();
  });
}

Routine Escape_Ride::Run(Ref<Object> who) {
  constexpr float kWaits = 1.5f;
  while (who && Take(*who)) {
    const TweenHandle way = Go();
    co_await way;
    // Set before LetGo, since the OnLeft listener would otherwise stop this very routine and skip
    // Arrive.
    m_arrived = true;
    LetGo();
    Arrive();
    co_await Seconds(kWaits);
    PutBack();
    m_arrived = false;
    const std::vector<Collider*> waiting = m_station->Inside();
    who = waiting.empty() ? nullptr : &waiting.front()->object();
  }
}

TweenHandle Escape_Ride::Go() {
  constexpr float kLooksAhead = 3;
  SetHeard(true);
  return Tween(*m_vehicle).Along(m_way, kLooksAhead).For(m_seconds).Ease(Ease::InOutSine);
}

void Escape_Ride::PutBack() {
  StopTweens(*m_vehicle);
  m_vehicle->SetLocalPosition(m_startPosition);
  m_vehicle->SetLocalRotation(m_startRotation);
}

void Escape_Ride::SetHeard(bool heard) const { AudioManager::SetLoopPlaying(m_sound, heard); }

// --- Where they lead ---

void Escape_Elevator::Wake() {
  Escape_Ride::Wake();
  OnLeft.Add(*this, [this](Object&) {
    StopTweens(*_elevator);
    _elevator->SetLocalRotation(kNoRotation);
    if (Effect) Effect->Stop();
  });
}

TweenHandle Escape_Elevator::Go() {
  constexpr float kTips = 1, kEffectAfter = 3;
  constexpr Vec3 kTipped{45, 0, 0};
  AudioManager::Play(m_tipsSound);
  // The tip takes 1 s, then the fall begins along with its sound; the effect follows at 1 + 3 = 4
  // s. The fall goes straight to the last point of m_way, which therefore mustn't be empty.
  return Sequence(*m_vehicle)
      .Then(Tween(*_elevator).TurnLocalTo(Euler(kTipped)).For(kTips).Ease(Ease::InSine))
      .Then(Tween(*m_vehicle).MoveTo(m_way.back()).For(m_seconds).Ease(Ease::InSine))
      .At(kTips, [this] { SetHeard(true); })
      .At(kTips + kEffectAfter, [effect = Effect] {
        if (effect) effect->Play();
      });
}

void Escape_Elevator::Arrive() { m_checkPointManager->SetPlayerCheckpoint(m_checkpoint); }

void Escape_CarryRide::Arrive() {
  if (m_checkPointManager->GetNextCheckpointInfo() && Utils_UIController::on_off_reward_button()) m_offer->Show();
}

void Escape_WinRide::Wake() {
  Escape_Ride::Wake();
  OnTaken.Add(*this, [this](Object&) { m_trophy->SetActive(true); });
  // Stays after an arrival, and goes if he got off early.
  OnLeft.Add(*this, [this](Object&) { m_trophy->SetActive(HasArrived()); });
}

void Escape_WinRide::Arrive() {
  m_checkPointManager->SetPlayerCheckpoint(0);
  m_winPopup->Show();
}
