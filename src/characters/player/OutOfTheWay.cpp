#include "characters/player/OutOfTheWay.h"

#include "characters/player/PlayerView.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/Group.h"
#include "engine/time/Time.h"

namespace {
constexpr float kLeast = 0.1f;   // five in a row are still no fog
constexpr float kShade = 0.35f;  // of what he runs into towards the camera: both are seen
constexpr float kSharpness = 14;
constexpr float kSoft = 0.4f;  // metres beside it in which others come back
}  // namespace

void OutOfTheWay::LateFrame() {
  const PlayerView* view = PlayerView::Instance.Get();
  const float goal = view && view->m_target && view->Showing() ? Seen(*view) : 1;
  float fade = m_fade + (goal - m_fade) * Smoothing(kSharpness, Time::Delta());
  if (std::abs(fade - goal) < 0.01f) fade = goal;
  if (std::exchange(m_fade, fade) == fade) return;
  for (MeshRenderer* part : object().FindAllBelow<MeshRenderer>()) part->SetFade(fade);  // with all that he wears
  for (Group* sign : object().FindAllBelow<Group>()) sign->SetAlpha(fade);
}

float OutOfTheWay::Seen(const PlayerView& view) const {
  if (object().IsUnder(view.m_target->object())) return InverseLerp(1, 2.5f, view.ShownDistance());
  const Camera* camera = Camera::Main();
  if (!camera) return 1;
  // Seen from above: who runs below the line of sight hides the way.
  const Transform& player = *view.m_target;
  const Vec3 eye = camera->Position(), sight = Flat(player.Position() - eye);
  const Vec3 there = transform().Position() - eye;
  const float distance = std::max(Length(sight), m_radius), ahead = dot(there, sight) / distance;
  if (ahead < 0 || ahead > distance + (m_isDodged ? 0 : m_radius)) return 1;
  // Near the eye a character hides as much as a house.
  const float beside = Length(Flat(there) - sight * (ahead / distance)), hides = m_radius * (1 + ahead / distance);
  const bool isFaced = m_isDodged && dot(transform().Position() - player.Position(), player.Forward()) > 0;
  return std::min(Lerp(isFaced ? kShade : kLeast, 1, InverseLerp(hides, hides + kSoft, beside)),
                  InverseLerp(1, 3, Length(there)));
}
