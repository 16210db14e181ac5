/*
 * Decides each frame whether a label is seen, from its distance and from the labels it would
 * cover. All active ones share a list, through which each reads the distance and picture area the
 * others last stored.
 */
#include "gameplay/creatures/NearLabel.h"

#include "engine/effects/Billboard.h"
#include "engine/graphics/View.h"
#include "engine/interface/Rect.h"

void NearLabel::LateFrame() {
  constexpr float kGrowsUntil = 10;
  if (!m_label) return;
  const float distance = Distance(View::Current().position, Position());
  bool shows = distance > m_nearest && distance < m_distance;
  if (shows) {
    // At 5.5 metres the scale is 0.55, from 10 on it is 1.
    transform().SetLocalScale(std::min(1.0f, distance / kGrowsUntil));
    Billboard::Face(transform(), Billboard::Way::LikeThePicture);
    // Must follow scaling and turning, which both move the corners.
    FindPlace();
    shows = m_always || HasRoom(distance);
  }
  m_seenFrom = shows ? distance : 0;
  if (shows != m_label->ActiveSelf()) m_label->SetActive(shows);
}

void NearLabel::FindPlace() {
  const Rect& contents = *m_label->Child(0).rect();
  const auto onPicture = [&contents](Vec2 corner) {
    const Vec4 at = View::Current().toClip * Vec4(contents.transform().ToWorld(Vec3(corner, 0)), 1);
    return Vec2(at) / at.w;
  };
  const Vec2 a = onPicture(contents.Min()), b = onPicture(contents.Max());
  m_min = glm::min(a, b);
  m_max = glm::max(a, b);
}

// One that is seen stays until another has clearly come nearer: two side by side would take turns.
bool NearLabel::HasRoom(float distance) const {
  constexpr float kClearly = 1.15f;
  if (m_min.x < -1 || m_max.x > 1) return false;
  return std::ranges::none_of(s_all, [&](const NearLabel* other) {
    // A hidden label at 10 metres gives way to an overlapping one seen from 11; once seen itself,
    // only to one nearer than 10.
    return other != this && other->m_seenFrom > 0 && other->m_seenFrom < distance * (m_seenFrom > 0 ? 1 : kClearly) &&
           glm::all(glm::lessThan(m_min, other->m_max)) && glm::all(glm::lessThan(other->m_min, m_max));
  });
}
