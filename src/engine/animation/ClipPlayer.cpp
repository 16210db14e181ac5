/*
 * Moves along one clip each frame and shows its pose at full weight; `m_at` outlasts a pause, and
 * a clip that doesn't loop stops itself at 1.
 */
#include "engine/animation/ClipPlayer.h"

ClipPlayer& ClipPlayer::Use(const std::string& clip, bool plays) {
  m_clip = Clip::Named(clip);
  m_at = 0;
  m_playing = plays;
  return *this;
}

void ClipPlayer::Play() {
  if (!m_playing && m_at >= 1) m_at = 0;
  m_playing = true;
}

void ClipPlayer::Restart() {
  m_puppet.RestHere();
  m_at = 0;
  m_playing = true;
}

void ClipPlayer::Stop() {
  m_at = 0;
  m_playing = false;
  m_puppet.Begin();
  m_puppet.Show(0);
}

void ClipPlayer::Advance(float seconds) {
  if (!m_clip || !m_playing) return;
  const float before = m_at;
  m_at += seconds / m_clip->Length();
  if (!m_clip->Loops()) m_at = std::min(m_at, 1.0f);
  m_playing = m_clip->Loops() || m_at < 1;
  // Before the wrap below: from 0.9 to 1.1 is a step forward across the lap's end, while 0.1 would
  // look like a step back.
  Pass(*m_clip, before, m_at);
  if (m_clip->Loops()) m_at -= std::floor(m_at);

  m_puppet.Bind(object());
  m_puppet.Begin();
  m_puppet.Add(*m_clip, m_at, 1);
  m_puppet.FinishLayer();
  m_puppet.Show(seconds);
}
