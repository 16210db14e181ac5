/*
 * Glides the view's distance and pitch to a given place while a state lasts, then back to the
 * values read in Wake.
 */
#include "gameplay/climbing/CamFOVSwapper.h"

#include "engine/time/Tween.h"

void CamFOVSwapper::While(IStateChangeSource& state, const From& from) {
  state.OnStateChanged().Add(*this, [this, from](bool lasts) { GlideTo(lasts ? from : m_usual); });
}

void CamFOVSwapper::GlideTo(const From& from) {
  if (from.yaw) m_cam->SwingTo(*from.yaw);
  // The old glide ends first, so that two tweens don't write the same fields; the new one starts
  // from where the view is now.
  m_motion.Stop();
  m_motion = Tween(*this, Vec3(m_cam->m_distance, m_cam->m_pitch, 0), Vec3(from.distance, from.pitch, 0),
                   [this](Vec3 at) {
                     m_cam->m_distance = at.x;
                     m_cam->m_pitch = at.y;
                   })
                 .For(1)
                 .Ease(Ease::InOutSine);
}
