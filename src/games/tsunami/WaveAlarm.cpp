/*
 * Warns the player of the wave that matters most to him. LateFrame asks FindNext for it and sets
 * the tremble of the view and the marker from it, while ShowWater goes through the active waves on
 * its own, measured from the camera. TellWhatToDo runs only until the lessons are finished, and
 * keeps in m_toldOf the wave it last spoke of.
 */
#include "games/tsunami/WaveAlarm.h"

#include "core/lessons/TutorialProgress.h"
#include "engine/cameras/Camera.h"
#include "engine/time/Time.h"

namespace {

constexpr float kHeard = 45, kTremble = 1.3f;  // metres; strength
constexpr float kWarned = 90;
constexpr float kTold = 4;   // seconds before
constexpr float kShore = 0;  // he is out beyond this z
constexpr float kInside = 2.4f, kDim = 0.75f;

}  // namespace

const GTS_Tsunami* WaveAlarm::FindNext() const {
  const GTS_Tsunami* next = nullptr;
  for (const auto& wave : GTS_TsunamiPool::Instance->m_activeTsunamis) {
    const float ahead = Position().z - wave->Position().z;
    // One counts from 90 metres off until it is 3 past him. The greatest z wins, so a wave just
    // passing goes before the next one.
    if (ahead > -3 && ahead < kWarned && (!next || wave->Position().z > next->Position().z)) next = wave.Get();
  }
  return next;
}

void WaveAlarm::LateFrame() {
  const GTS_Tsunami* next = FindNext();
  const float ahead = next ? std::abs(Position().z - next->Position().z) : kWarned;
  // At 22.5 metres it is half the strength, 0.65. Without a wave the 90 metres give -1, clamped to
  // 0.
  m_view->m_tremble = kTremble * Clamp01(1 - ahead / kHeard);
  const Camera* camera = Camera::Main();
  const bool behind = next && camera && dot(camera->transform().Forward(), next->Position() - Position()) < 0;
  m_marker->SetActive(behind);
  if (behind) m_marker->transform().SetPosition({Position().x, next->Position().y + m_halfHeight, next->Position().z});
  if (m_water) ShowWater();
  if (next && !TutorialProgress::IsFinished()) TellWhatToDo(*next);
}

// Once for each that comes while he is out there.
void WaveAlarm::TellWhatToDo(const GTS_Tsunami& wave) {
  const float seconds = (Position().z - wave.Position().z) / wave._speed;
  if (seconds > kTold && m_toldOf == &wave) m_toldOf = nullptr;  // the pool has sent it again
  if (Position().z > kShore || seconds > kTold || m_toldOf == &wave) return;
  m_toldOf = wave;
  // Measured in the strips' space, so that neither the height of the bed nor its slope changes
  // what counts as down.
  const bool isDown = m_strips->transform().ToLocal(Position()).y < -0.8f * Strips::kDepth;
  m_notices->ShowCenterNotice(isDown ? "Stay down!" : "Down into a ditch!", Colours::Cyan, 1.5f);
}

void WaveAlarm::ShowWater() {
  const Camera* camera = Camera::Main();
  const bool inside = camera && std::ranges::any_of(GTS_TsunamiPool::Instance->m_activeTsunamis, [&](const auto& wave) {
                        return std::abs(camera->Position().z - wave->Position().z) < kInside;
                      });
  const float alpha = m_water->GetColour().a;
  const float goal = inside ? kDim : 0;
  // Twelve a second: from clear to 0.75 in a sixteenth of a second.
  if (alpha != goal) m_water->SetColour(m_water->GetColour().WithAlpha(MoveTowards(alpha, goal, Time::Delta() * 12)));
}
