/*
 * Builds an upright bar with a cup on top, one face for the player and a template for the rivals,
 * then has the icons follow the runners by their x.
 */
#include "games/floor_race/Floor_ProgressBar.h"

#include "engine/scenes/Scene.h"
#include "gameplay/bots/ClimberAIBase.h"

namespace {

constexpr float kHeight = 400, kAside = 34;

Ref<Image> AddFace(const char* name, float size, Colour colour) {
  // Rounding by half the size makes a circle, and the picture, 8 smaller, leaves a rim of 4 around
  // it.
  return Add<Image>(name,
                    {.at = At::Bottom(0, kAside), .size = Vec2(size), .colour = colour, .box = {.round = size / 2}},
                    [size] { Add<Image>("Face", {.size = Vec2(size - 8)}); });
}

}  // namespace

void Floor_ProgressBar::Build() {
  Rect& bar = Rect::Of(*this);
  bar.Hang(At::Left(26, -20), {14, kHeight});
  With<Image>().Build(
      {.at = At::Left(26, -20), .size = {14, kHeight}, .colour = Colours::Ink.WithAlpha(0.6f), .box = {.round = 7}});
  Add<Image>("Cup", {.at = At::Top(-52), .size = Vec2(52), .sprite = "trophy"});
  m_icons = With<RaceIconBar>();
  m_icons->m_iconParent = bar;
  m_icons->m_playerIcon = AddFace("Player", 62, Colours::White);
  // The player's face is made before this scope, the rival's within it, so only the latter is a
  // template.
  const AsTemplate kept;
  m_icons->m_iconTemplate = AddFace("Rival", 44, Colours::Slate);
}

// With mapStart 20 and raceLength 100, a runner at x 70 is at 0.5; before the start the value is
// negative.
void Floor_ProgressBar::Wake() {
  // Who is on the terrace is below the bar.
  m_icons->Follow({m_bots.begin(), m_bots.end()}, m_player.Get(),
                  [this](Vec3 runner) { return (runner.x - mapStart) / raceLength; });
}
