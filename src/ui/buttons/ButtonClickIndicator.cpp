/*
 * Builds the round button from layered pictures, with its name and a further text outside the
 * face. The group starts transparent until the base class fades it in, and a click ends in
 * Complete, which ignores it while the button isn't usable.
 */
#include "ui/buttons/ButtonClickIndicator.h"

#include "engine/scenes/Scene.h"
#include "ui/buttons/ButtonEffectLogic.h"

namespace {
constexpr float kSize = 112, kRing = 8;
}

void ButtonClickIndicator::Build(const Settings& settings) {
  canvasGroupDisplay = With<Group>();
  canvasGroupDisplay->SetAlpha(0);
  canvasGroupDisplay->rect().Hang(settings.at, Vec2(kSize));

  auto& face = Add<Image>("Face", {.size = Vec2(kSize), .colour = Colours::White, .box = {.round = kSize / 2}});
  face.CatchPointers();
  {
    const Inside inside(face);
    // 112 - 2 * 8 = 96: the disc leaves a ring 8 wide in which the fill behind it can be seen.
    const float round = kSize - 2 * kRing;
    fill = Add<Image>("Fill", {.size = Vec2(kSize), .colour = Colours::Pays, .box = {.round = kSize / 2}});
    fill->SetFilling(Filling::Clockwise);
    fill->SetFill(0);
    Add<Image>(
        "Disc",
        {.size = Vec2(round), .colour = settings.colour, .box = {.round = round / 2, .depth = 8, .shine = 0.8f}});
    Add<Image>("Icon", {.at = {.y = 4}, .size = Vec2(round * 0.68f), .sprite = settings.icon});
    adsIcon = Add<Image>("Advertisement", {.at = At::TopRight(-14, -10), .size = {52, 52}, .sprite = "film"}).object();
  }
  nameText = Add<Text>("Name", {.at = {.y = kSize * -0.4f, .pivot = {0.5f, 1}}, .textSize = 36});
  rectText = nameText->rect();
  // The further text goes below the name, so it slides along when the base class moves rectText.
  const Inside inside(*nameText);
  m_subNames.emplace_back(Add<Text>("More", {.at = At::Bottom(-32), .textSize = 32, .colour = Colours::Pays}));

  auto& button = With<ButtonEffectLogic>();
  // Only the face and what is in it grow; the name keeps its size.
  button.renderTransform = face.transform();
  button.OnClick.Add(*this, &ButtonClickIndicator::Complete);
}
