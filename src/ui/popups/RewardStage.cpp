/*
 * Stacks ground, rays, shadow and prize in this order, so that the prize comes out on top, and
 * then fills in picture and colour. One colour serves both ground and shadow.
 */
#include "ui/popups/RewardStage.h"

#include "engine/scenes/Scene.h"
#include "ui/popups/Rays.h"

void RewardStage::Build(const Settings& settings) {
  // A height of 250 gives a prize of 230 and a shadow 96.6 below the middle.
  const float prize = settings.size.y * 0.92f, foot = -prize * 0.42f;
  Rect::Of(*this).Hang(settings.at, settings.size);
  m_ground = With<Image>();
  m_ground->SetBox({.round = 32});
  // The beams are far longer than the stage and would run across the popup.
  rect().ClipContents();
  Add<Rays>({.at = {0, settings.size.y * 0.08f}});
  m_shadow = Add<Image>("Shadow", {.at = {0, foot}, .size = {prize * 0.82f, prize * 0.11f}, .box = {.round = prize}});
  m_prize = Add<Image>("Prize", {.size = Vec2(prize)});
  Show(settings.prize, settings.colour);
}

void RewardStage::Show(Sprite prize, Colour colour) {
  SetPrize(prize);
  SetColour(colour);
}

void RewardStage::SetPrize(Sprite prize) {
  m_prize->SetSprite(prize);
  // Without a sprite the image is switched off, but the shadow stays for whatever stands there
  // instead.
  m_prize->object().SetActive(static_cast<bool>(prize));
}

void RewardStage::SetColour(Colour colour) {
  m_ground->SetColour(colour.Lighter(0.25f));
  m_shadow->SetColour(colour.Darker(0.35f).WithAlpha(0.55f));
}
