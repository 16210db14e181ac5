/*
 * Draws a drifting lava surface with a computed texture, and adapts it to whoever looks. Build
 * makes the two-sided mesh and the embers. LateFrame then keeps the embers ahead of the eye, fades
 * the surface while the player is under it, and calls Dive, which swaps the surroundings when the
 * eye crosses the level.
 */
#include "props/course/Lava.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/View.h"
#include "engine/time/Time.h"

namespace {

constexpr float kHead = 1.2f;  // metres above his feet
constexpr float kSeenThrough = 0.6f;
constexpr Colour kCrust = Colour::Hex(0xC4241F), kHot = Colour::Hex(0xFF6A1F), kFire = Colour::Hex(0xFFE14D);

// Plates around points that are strewn over a grid, with fire where two of them meet.
TextureRef MakePlates() {
  constexpr int kSize = 256, kGrid = 5;
  const auto point = [](int x, int y) {
    // Wraps the cell number, so that column -1 gets the same offset as column 4 and the picture
    // repeats without a visible joint.
    const auto cell = static_cast<uint32_t>((y + kGrid) % kGrid * kGrid + (x + kGrid) % kGrid);
    const uint32_t chance = (cell + 7) * 2654435761u;
    return Vec2(x, y) + Vec2(0.15f) +
           0.7f * Vec2(static_cast<float>(chance >> 24), static_cast<float>(chance >> 16 & 255)) / 255.0f;
  };
  Picture picture(kSize, kSize);
  for (int y = 0; y < kSize; ++y)
    for (int x = 0; x < kSize; ++x) {
      const Vec2 at = Vec2(x, y) * (static_cast<float>(kGrid) / kSize);
      float nearest = kInfinity, second = kInfinity;
      for (int i = -1; i <= 1; ++i)
        for (int k = -1; k <= 1; ++k) {
          const float distance = glm::length(point(static_cast<int>(at.x) + i, static_cast<int>(at.y) + k) - at);
          // Must come before nearest is lowered: with 0.3 and 0.5 so far, a distance of 0.2 first
          // moves 0.3 into second, then becomes nearest.
          second = std::min(second, std::max(nearest, distance));
          nearest = std::min(nearest, distance);
        }
      const float seam = second - nearest;
      const Colour edge = Lerp(kFire, kHot, Clamp01(seam / 0.12f)),
                   plate = Lerp(kHot, kCrust, Clamp01(seam / 0.3f - 0.4f));
      // The seam is 0 where two plates meet. Up to 0.09 the edge colour stands alone, from 0.19 on
      // the plate colour does, and in between they mix.
      picture.At(x, y) = Colour(Lerp(edge, plate, Clamp01(seam / 0.1f - 0.9f))).Packed();
    }
  return std::make_shared<const Texture>(std::move(picture));
}

}  // namespace

MaterialRef Lava::Look(Vec2 drift) {
  // Computed at the first call and shared by whatever asks for this look later.
  static const TextureRef plates = MakePlates();
  return Material::Make({.texture = plates, .scroll = drift, .glow = 0.95f});
}

void Lava::Build(const Settings& settings) {
  m_size = settings.size;
  const MeshData top = Shapes::Plane(m_size).WrapTexture(kPlates);
  auto& surface = With<MeshRenderer>();
  surface.Show(MeshData(top).Add(MeshData(top).Turn(Vec3{180, 0, 0})));  // also from below
  surface.SetMaterial(Look({0.03f, 0.05f}));
  surface.SetCastsShadow(false);
  m_embers = Add<Particles>("Embers", {.effect = "lava-embers", .plays = true});
}

// Embers fly where they are seen.
void Lava::LateFrame() {
  constexpr float kAhead = 14;
  const View& view = View::Current();
  const Vec3 ahead = transform().ToLocal(view.position + Normalized(Flat(view.rotation * kForward)) * kAhead);
  const Vec2 edge = m_size / 2.0f;
  m_embers->transform().SetLocalPosition(
      {std::clamp(ahead.x, -edge.x, edge.x), 0, std::clamp(ahead.z, -edge.y, edge.y)});
  const bool covered = m_player && m_player->Position().y + kHead < Position().y;
  // Changes by 1 per second, so going from opaque to 0.6 takes 0.4 seconds.
  m_fade = MoveTowards(m_fade, covered ? kSeenThrough : 1, Time::Delta());
  Get<MeshRenderer>().SetFade(m_fade);
  Dive(view.position.y < Position().y);
}

void Lava::Dive(bool under) {
  // Acts on a change alone. Otherwise a second call while under would save the red fog as m_above,
  // and TurnedOff would put back surroundings that were not replaced.
  if (std::exchange(m_under, under) == under) return;
  Surroundings& now = Surroundings::Current();
  if (!under) {
    now = m_above;
    return;
  }
  m_above = now;
  now.fog = now.sky.top = now.sky.horizon = now.sky.bottom = kCrust;
  now.fogDensity = 0.09f;
}
