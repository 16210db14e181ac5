/*
 * Moves the handle, and with it the seat, evenly to the destination, and lets the rider go at the
 * end. However he leaves, OnLeft stops the movement and the sound, and has the handle back at its
 * start four seconds later.
 */
#include "gameplay/rides/Zipline.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Tween.h"

namespace {
constexpr float kHangsFor = 1;  // before it goes
constexpr float kBackAfter = 4;
}  // namespace

void Zipline::Wake() {
  m_start = transform().LocalPosition();
  OnLeft.Add(*this, [this](Object&) {
    m_ride.Stop();
    SetHeard(false);
    After(kBackAfter, &Zipline::ComeBack);
  });
}

void Zipline::Activate() {
  // With a rider on it, Take is skipped and the ride begins again with its full duration. If the
  // player can't be taken, the switch works again at once.
  if (!Rider() && !Take(*player)) return EnableSwitch();
  // A return still due from the last ride would pull the handle back under the new rider.
  CancelCalls(&Zipline::ComeBack);
  m_ride.Stop();
  SetHeard(true);
  m_ride = Tween(transform())
               .MoveTo(destination->Position())
               .For(duration)
               .Ease(Ease::Linear)
               .Delay(kHangsFor)
               .OnDone([this] { LetGo(); });
}

void Zipline::ComeBack() {
  transform().SetLocalPosition(m_start);
  EnableSwitch();
}

void Zipline::EnableSwitch() const {
  if (switchObj) switchObj->EnableTrigger();
}

void Zipline::SetHeard(bool heard) const {
  if (m_sound) AudioManager::SetLoopPlaying(m_sound, heard);
}
