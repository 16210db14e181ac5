/*
 * Moves the leaves between their shut pose, noted in Wake, and the open one, and tells the
 * waypoint and the listeners. Opening an open door or closing a shut one does nothing, so events
 * come only on a real change.
 */
#include "gameplay/doors/Door.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Tween.h"

void Door::Wake() {
  // Move finds each leaf's pose by the same number, so the leaves have to be complete by now.
  for (const Leaf& leaf : leaves) m_shut.push_back({leaf.part->LocalPosition(), leaf.part->LocalRotation()});
  if (waypointWait) waypointWait->SetCanMove(isOpened);
}

void Door::Open(SoundClip sound) {
  if (std::exchange(isOpened, true)) return;
  Move(sound);
  if (waypointWait) waypointWait->SetCanMove(true);
  OnOpened.Raise();
}

void Door::CloseDoor() {
  if (!std::exchange(isOpened, false)) return;
  Move(m_shutSound);
  OnClosed.Raise();
}

// Reads isOpened for the direction, so the callers set it first. Targets are reckoned from the
// shut pose, not from where a leaf is now; opening and closing many times adds up no error.
void Door::Move(SoundClip sound) {
  if (sound) AudioManager::Play(sound);
  for (std::size_t i = 0; i < leaves.size(); ++i) {
    const Leaf& leaf = leaves[i];
    if (!leaf.part) continue;
    // A door that turns back halfway would otherwise be pulled by two tweens at once.
    StopTweens(*leaf.part);
    const auto& [at, rotation] = m_shut[i];
    const TransformTweens part = Tween(*leaf.part);
    if (leaf.turn != kZero)
      part.TurnLocalTo(isOpened ? rotation * Euler(leaf.turn) : rotation).For(m_seconds).Ease(m_ease);
    if (leaf.slide != kZero) part.MoveLocalTo(isOpened ? at + leaf.slide : at).For(m_seconds).Ease(m_ease);
  }
}
