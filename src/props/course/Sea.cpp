/*
 * Lays out deadly water and, while the player falls into it, shows him through a camera of its
 * own. Build makes the surface, a trigger some way below it and the view, switched off. Frame then
 * changes between two states, told apart by whether the view is active: IsFallingIn leads to
 * LookDownAt, which turns it on, and firm ground or enough height turns it off. m_edge carries the
 * height he last stood at from Frame to LookDownAt.
 */
#include "props/course/Sea.h"

#include "characters/Character.h"
#include "characters/KillingTags.h"
#include "characters/player/PlayerView.h"
#include "core/sound/AudioManager.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

namespace {
constexpr float kDepth = 6;
constexpr float kOverHead = 2.1f;  // who drowns is gone
constexpr float kAbove = 3;        // from there on nothing saves him
}  // namespace

void Sea::Build(const Settings& settings) {
  transform().SetLocalPosition(kUp * settings.height);
  object().SetTag(kKillingTags.back());
  auto& water = With<MeshRenderer>();
  water.Show(Shapes::Plane(Vec2(settings.width)));
  water.SetMaterial(Material::Make({.texture = Textures::Noise(settings.colour, settings.foam),
                                    .tiling = Vec2(settings.width / settings.wave),
                                    .scroll = {0.01f, 0.02f},
                                    .glow = 0.55f}));  // pale shadows
  water.SetCastsShadow(false);
  auto& depth = With<BoxCollider>();
  depth.SetSize({settings.width, kDepth, settings.width});
  // The centre lies at -6 / 2 - 2.1 = -5.1, so the box begins 2.1 m below the surface and ends at
  // 8.1 m.
  depth.SetCentre(kUp * (-kDepth / 2 - kOverHead));
  depth.SetTrigger();
  m_splash = Add<Particles>("Splash", {.effect = "splash", .scale = 1.6f});
  m_view = Add<FixedRig>("View");
  m_view->SetPriority(20).m_blendSeconds = 0.5f;
  m_view->object().SetActive(false);
}

void Sea::Frame() {
  const PlayerView* view = PlayerView::Instance.Get();
  const auto* motor = view && view->m_target ? view->m_target->object().Find<CharacterMotor>() : nullptr;
  if (!motor) return;
  if (motor->StableOnGround()) m_edge = motor->Position().y;
  if (!m_view->object().ActiveSelf()) {
    if (IsFallingIn(*motor)) LookDownAt(*motor);
  } else if (motor->StableOnGround() || motor->Position().y > Position().y + kAbove) {
    CameraRig::Cut();
    m_view->object().SetActive(false);
  }
}

// The ray starts a metre above his position and is a metre longer than his height over the water,
// so it ends at the surface: if it meets something on the default layer, he will land on that and
// no view is needed.
bool Sea::IsFallingIn(const CharacterMotor& player) const {
  constexpr float kFast = -6;
  const float above = player.Position().y - Position().y;
  return above < kAbove && above > -kDepth && player.BaseVelocity().y < kFast &&
         !Physics::Raycast(player.Position() + kUp, -kUp, above + 1, kDefaultLayer);
}

// As flat as what he has fallen from lets it: the way on is in the picture, too.
void Sea::LookDownAt(const CharacterMotor& player) {
  constexpr float kOverEdge = 4, kLeast = 8, kMost = 20;  // above the water: lower, he'd be seen through below the edge
  constexpr float kFlattest = 28, kSteepest = 80, kStep = 6, kEye = 0.4f, kAboveHim = 9;
  const Vec3 at = player.Position(), water(at.x, Position().y, at.z);
  const float height = std::clamp(m_edge + kOverEdge - water.y, kLeast, kMost);
  const float yaw = Camera::Main()->transform().EulerAngles().y;
  Vec3 angles(kFlattest, yaw, 0), way(0);
  // Tries 28, 34, 40 degrees and so on until nothing lies between the water and the eye; 76 is
  // taken unchecked, as the next step would pass 80. Dividing by the sine keeps the eye equally
  // high at each angle: for a height of 13 m, it is 27.7 m away at 28 degrees.
  for (;; angles.x += kStep) {
    way = Euler(angles) * -kForward * (height / std::sin(angles.x * kRadians));
    if (angles.x + kStep > kSteepest || !Physics::SphereCast(water, kEye, way, Length(way), kDefaultLayer)) break;
  }
  m_view->transform().Place(water + way, Euler(angles - Vec3(kAboveHim, 0, 0)));
  m_view->object().SetActive(true);
}

void Sea::TriggerEntered(Collider& other) {
  const Vec3 at = other.Position();
  m_splash->PlayAt({at.x, Position().y, at.z});
  if (other.HasTag(kPlayerTag)) AudioManager::Play("splash");
}
