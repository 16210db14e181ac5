/*
 * Crosses long bars at one point and turns them together, with a single endless tween on their
 * parent.
 */
#include "ui/popups/Rays.h"

#include "engine/interface/Image.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

void Rays::Build(const Settings& settings) {
  constexpr int kBeams = 7;
  constexpr Vec2 kBeam{3000, 84};
  Rect::Of(*this).Hang(settings.at, {0, 0});
  // A bar reaches out to both sides, so half a turn is enough to share out: 180 / 7, about 25.7
  // degrees apart.
  for (int i = 0; i < kBeams; ++i)
    Add<Image>("Beam", {.size = kBeam, .colour = Colours::White.WithAlpha(0.12f)})
        .transform()
        .SetLocalEulerAngles({0, 0, 180.0f * static_cast<float>(i) / kBeams});
  Tween(transform()).EulerLocalTo({0, 0, 360}).From(0).For(60).Ease(Ease::Linear).Repeat(kEndless);
}
