/*
 * Builds a trigger with a ring drawn flat on it, and empties the ring frame by frame once a player
 * has come. Entering sets m_empties, Frame drains the fill, and at zero OnRingEmpty is called.
 * Build must have run before anybody enters, as it makes the ring.
 */
#include "gameplay/machines/RingPad.h"

#include "engine/interface/WorldCanvas.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "ui/popups/BasePopup.h"

void RingPad::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  auto& area = With<CapsuleCollider>();
  area.SetTrigger();
  area.SetCapsule(settings.radius, std::max(2.0f, 2 * settings.radius), {0, 1, 0});
  constexpr float kUnits = 100;  // a metre
  // The canvas counts in hundredths of a metre: a radius of 1.3 makes it 2 * 1.3 * 100 = 260 units
  // wide.
  Add<WorldCanvas>(
      "Ring", {.at = {0, 0.03f, 0}, .turn = {90, settings.yaw, 0}, .size = Vec2(2 * settings.radius * kUnits)}, [&] {
        const Box ring{.round = settings.radius * kUnits, .rim = 14, .rimColour = settings.colour};
        Add<Image>("Empty",
                   {.at = At::Fill(), .colour = settings.colour.WithAlpha(0.15f), .box = {.round = ring.round}});
        missionFill = Add<Image>("Fill", {.at = At::Fill(), .colour = settings.colour.WithAlpha(0.35f), .box = ring});
        missionFill->SetFilling(Filling::Clockwise);
        m_adIcon = Add<Rect>("Costs", {}, [this] {
                     Add<Image>("Ad", {.at = {0, 20}, .size = Vec2(80), .sprite = "film"});
                     m_adText = Add<Text>("Count", {.at = {0, -50}, .text = "0/1", .textSize = 44});
                   }).object();
      });
}

void RingPad::OnMotorEnter(CharacterMotor&) {
  if (!CanFill()) return;
  RefillRing();
  m_empties = true;
}

void RingPad::Frame() {
  // An open popup only halts the ring; what has drained stays drained.
  if (!m_empties || BasePopup::FindOpen()) return;
  // With m_duration 0.5, a frame of 0.1 seconds takes 0.2 off the full ring.
  missionFill->SetFill(std::max(missionFill->Fill() - Time::Delta() / m_duration, 0.0f));
  if (missionFill->Fill() > 0) return;
  // Cleared first, so one visit sets it off once.
  m_empties = false;
  OnRingEmpty();
}

void RingPad::OnMotorExit(CharacterMotor&) {
  // Without m_refills the ring goes on emptying after the player has left.
  if (m_refills) RefillRing();
}

void RingPad::TurnedOff() {
  MotorTriggerZone::TurnedOff();
  RefillRing();
}

void RingPad::RefillRing() {
  m_empties = false;
  // Empty until Build has run.
  if (missionFill) missionFill->SetFill(1);
}
