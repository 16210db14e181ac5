/*
 * Lays out an upright bar with a goal, the player's face and a template for those of the rivals,
 * and hands them to the RaceIconBar on the same object, which moves them. Build has to precede
 * Begin, where the rivals' faces are copied from that template.
 */
#include "gameplay/screen/RaceBar.h"

#include "engine/motion/CharacterMotor.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr float kHeight = 400, kAside = 34;

// The face is 8 smaller than its disc, 54 in 62 for the player, so the colour shows around it. It
// is the first child, where RaceIconBar looks for it.
Ref<Image> AddFace(const char* name, float size, Colour colour) {
  return Add<Image>(name,
                    {.at = At::Bottom(0, kAside), .size = Vec2(size), .colour = colour, .box = {.round = size / 2}},
                    [size] { Add<Image>("Face", {.size = Vec2(size - 8)}); });
}

}  // namespace

void RaceBar::Build(Sprite goal) {
  Rect& bar = Rect::Of(*this);
  bar.Hang(At::Left(26, -20), {14, kHeight});
  With<Image>().Build(
      {.at = At::Left(26, -20), .size = {14, kHeight}, .colour = Colours::Ink.WithAlpha(0.6f), .box = {.round = 7}});
  Add<Image>("Goal", {.at = At::Top(-52), .size = Vec2(52), .sprite = goal});
  auto& icons = With<RaceIconBar>();
  icons.m_iconParent = bar;
  icons.m_playerIcon = AddFace("Player", 62, Colours::White);
  // Comes after the player's face, as it holds to the end of the scope.
  const AsTemplate kept;
  icons.m_iconTemplate = AddFace("Rival", 44, Colours::Slate);
}

void RaceBar::Begin() {
  // If none is found, the player's face is hidden and Frame reports nothing.
  if (!m_player) m_player = FindInScene<CharacterMotor>();
  Get<RaceIconBar>().Follow(m_bots, m_player.Get(), [this](Vec3 position) { return ToProgress(position); });
}

void RaceBar::Frame() {
  if (m_player) UpdateProgress(ToProgress(m_player->Position()));
}
