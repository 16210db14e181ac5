/*
 * Draws one field for each zone in a row and moves a block over them. Build() keeps the fields'
 * rects in the order of the zones, so that SetProgress() can find one by its index; it has to run
 * first. There must be at least one zone, as the block takes its sprite from the first.
 */
#include "games/kick_a_block/KickBlock_ZoneProgressBar.h"

#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"
#include "games/kick_a_block/KickBlockZone.h"

namespace {
constexpr float kField = 70, kGap = 4, kHeight = 46, kBlock = 62;
}

void KickBlock_ZoneProgressBar::Build() {
  const auto& zones = KickBlockZone::All();
  // No gap follows the last field: five zones take 5 * 74 - 4 = 366.
  const float width = static_cast<float>(zones.size()) * (kField + kGap) - kGap;
  Rect::Of(*this).Hang(At::Top(256), {width, kHeight});
  Add<Image>("Frame", {.at = At::Fill(-8), .colour = Colours::Ink.WithAlpha(0.7f), .box = {.round = 20}});
  for (std::size_t i = 0; i < zones.size(); ++i) {
    const float left = static_cast<float>(i) * (kField + kGap);
    auto& field = Add<Image>(
        "Field", {.at = At::Left(left), .size = {kField, kHeight}, .colour = zones[i].ground, .box = {.round = 12}});
    m_rectList.emplace_back(field.rect());
    const Inside inside(field);
    Add<Text>("Metres", {.text = fmt::format("{:.0f}", -zones[i].m_zPos), .textSize = 24});
  }
  m_playerImage = Add<Image>("Block", {.at = At::Left(0, 44),
                                       .size = Vec2(kBlock),
                                       .sprite = zones[0].block.empty() ? "star" : "model/" + zones[0].block});
  // With the pivot in the middle, the block's centre lands on the position set, and Pulse() swells
  // it evenly.
  m_playerImage->rect().SetPivot({0.5f, 0.5f});
}

void KickBlock_ZoneProgressBar::SetProgress(float share, int zone) {
  // The zone has to be a valid index. A share of 0.5 puts the block 35 beyond the field's own x,
  // as a field is 70 wide.
  const Rect& field = *m_rectList[static_cast<std::size_t>(zone)];
  m_playerImage->rect().SetAnchoredX(field.Width() * share + field.AnchoredX());
}

void KickBlock_ZoneProgressBar::Pulse() {
  Tween(m_playerImage->transform()).ScaleTo(1.2f).From(1).For(0.2f).ThereAndBack();
}
