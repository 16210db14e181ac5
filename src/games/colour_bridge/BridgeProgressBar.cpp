/*
 * Lays out a bar with a flag past its right end and a round icon for the player. Each frame it
 * turns his z into a share of the way and sets both the fill and the icon from it.
 */
#include "games/colour_bridge/BridgeProgressBar.h"

#include "engine/scenes/Scene.h"
#include "gameplay/screen/PlayerAvatar.h"

namespace {
constexpr float kWidth = 210, kIcon = 50;
}

void BridgeProgressBar::Build() {
  Rect::Of(*this).Hang(At::Top(44, -70), {kWidth, 20});
  m_fillBar = Add<ProgressBar>({.size = {kWidth, 20}, .colour = Colours::Violet});
  Add<Image>("Flag", {.at = At::Right(-30), .size = Vec2(38), .sprite = "flag"});
  m_playerIcon = Add<Image>("Player", {.at = At::Left(-kIcon / 2), .size = Vec2(kIcon), .box = {.round = kIcon / 2}},
                            [] { Add<Image>("Face", {.size = Vec2(kIcon - 8)}).With<PlayerAvatar>(); });
}

void BridgeProgressBar::Frame() {
  const float share = Clamp01(InverseLerp(m_startZ, m_endZ, m_player->LocalPosition().z));
  m_fillBar->SetValue(share);
  // Share 0 puts the icon at -25, where Build hung it, and share 1 at 185: its middle is on the
  // end of the fill.
  m_playerIcon->rect().SetAnchoredX(share * kWidth - kIcon / 2);
}
