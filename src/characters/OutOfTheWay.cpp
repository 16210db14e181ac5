#include "characters/OutOfTheWay.h"

#include "characters/PlayerView.h"
#include "engine/cameras/Camera.h"
#include "engine/time/Time.h"

namespace {
constexpr float kLeast = 0.1f;  // five in a row are still no fog
constexpr float kSharpness = 14;
constexpr Vec3 kMiddle{0, 0.9f, 0};
constexpr float kRadius = 0.5f;
constexpr float kSoft = 0.4f;  // metres beside it in which others come back
}  // namespace

void OutOfTheWay::LateFrame() {
  const PlayerView* view = PlayerView::Instance.Get();
  const float goal = view && view->m_target ? Seen(*view) : 1;
  float fade = m_fade + (goal - m_fade) * Smoothing(kSharpness, Time::Delta());
  if (std::abs(fade - goal) < 0.01f) fade = goal;
  if (std::exchange(m_fade, fade) != fade) Get<Figure>().SetFade(fade);
}

float OutOfTheWay::Seen(const PlayerView& view) const {
  if (object().IsUnder(view.m_target->object())) return InverseLerp(1, 2.5f, view.ShownDistance());
  const Camera* camera = Camera::Main();
  if (!camera) return 1;
  const Vec3 eye = camera->Position(), sight = view.m_target->Position() + kMiddle - eye;
  const Vec3 there = transform().Position() + kMiddle - eye;
  const float distance = Length(sight), ahead = dot(there, sight) / distance;
  if (ahead < 0 || ahead > distance + kRadius) return 1;
  // Near the eye a character hides as much as a house.
  const float beside = Length(there - sight * (ahead / distance)), hides = kRadius * (1 + ahead / distance);
  return std::min(Lerp(kLeast, 1, InverseLerp(hides, hides + kSoft, beside)), InverseLerp(1, 3, Length(there)));
}
