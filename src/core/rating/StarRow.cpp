/*
 * Lays out the stars in a row and turns a tap into a choice, which lights the stars up to it and
 * is passed on through OnChosen.
 */
#include "core/rating/StarRow.h"

#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/ButtonEffectLogic.h"

#include <fmt/format.h>

namespace {
constexpr float kSize = 100;
const Colour kUnlit = Colours::Ink.WithAlpha(0.25f);
}  // namespace

void StarRow::Build() {
  Rect::Of(*this).Hang({}, {kSize * kStars, kSize});
  Add<Row>("Stars", {.at = At::Fill(), .gap = 0}, [this] {
    for (int i = 0; i < kStars; ++i) {
      Image& star = Add<Image>(fmt::format("Star {}", i + 1),
                               {.size = Vec2(kSize), .sprite = "star", .colour = kUnlit, .catchesPointers = true});
      star.With<ButtonEffectLogic>().OnClick.Add(*this, [this, i] { Choose(i); });
      m_stars.emplace_back(star);
    }
  });
}

void StarRow::Choose(int star) {
  m_chosen = star;
  // Choosing 2 lights stars 0, 1 and 2 and dims 3 and 4, so a lower choice also takes back a
  // higher one.
  for (int i = 0; i < kStars; ++i) m_stars[static_cast<std::size_t>(i)]->SetColour(i <= star ? Colours::White : kUnlit);
  OnChosen.Raise(star);
}
