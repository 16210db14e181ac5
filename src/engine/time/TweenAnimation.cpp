/*
 * Plays a motion on its object, and keeps the place from before the first play for Rewind to
 * restore.
 */
#include "engine/time/TweenAnimation.h"

void TweenAnimation::TurnedOn() {
  if (m_automatic) Play();
}

void TweenAnimation::Play() {
  m_paused = false;
  // A paused tween still counts as running, so it is resumed here instead of a second one being
  // started.
  if (m_handle.Running()) return m_handle.Resume();
  if (!*m_start)
    *m_start = Place{transform().LocalPosition(), transform().LocalEulerAngles(), transform().LocalScale()};
  if (m_motion) m_handle = m_motion(transform());
}

void TweenAnimation::Rewind() {
  Stop();
  if (!*m_start) return;
  const Place& start = **m_start;
  transform().SetLocalPosition(start.at);
  transform().SetLocalEulerAngles(start.turn);
  transform().SetLocalScale(start.scale);
}

void TweenAnimation::Restart() {
  Rewind();
  Play();
}

void TweenAnimation::Pause() {
  m_paused = true;
  m_handle.Pause();
}

void TweenAnimation::Stop() { m_handle.Stop(); }
