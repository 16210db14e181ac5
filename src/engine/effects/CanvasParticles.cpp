/*
 * Runs a swarm of particles in the interface and paints each one as a turned rectangle. LateFrame
 * moves the swarm on while anything is left of it, and Paint only reads it.
 */
#include "engine/effects/CanvasParticles.h"

#include "engine/interface/drawing/Painter.h"
#include "engine/time/Time.h"

void CanvasParticles::Build(const Settings& settings) {
  rect().Hang(settings.at, Vec2(0));
  m_scale = settings.scale;
  m_plays = settings.plays;
  SetEffect(settings.effect);
}

void CanvasParticles::TurnedOn() {
  if (m_plays) Play();
}

void CanvasParticles::TurnedOff() { Stop(true); }

void CanvasParticles::Play() {
  m_swarm.Start();
  Changed();
}

void CanvasParticles::Stop(bool clear) {
  m_swarm.Stop();
  // Without clearing, Playing stays true while particles are left, so LateFrame still moves those
  // on.
  if (clear) m_swarm.Clear();
  Changed();
}

void CanvasParticles::LateFrame() {
  if (!Playing()) return;
  m_swarm.Advance(Time::RealDelta(), Placement(kZero, kNoRotation, Vec3(m_scale)), nullptr);
  Changed();
}

void CanvasParticles::Paint(Painter& painter) {
  if (m_swarm.Empty()) return;
  constexpr int kPixels = 64;
  const auto& layers = m_swarm.GetEffect()->layers;
  for (const Swarm::Particle& particle : m_swarm.Particles()) {
    const Swarm::Shown shown = m_swarm.Show(particle);
    Vec2 along(std::sin(shown.turn * kRadians), std::cos(shown.turn * kRadians));
    // One that stands still has no way to point along and keeps its own turn.
    if (shown.stretched && Normalized(Vec2(particle.velocity)) != Vec2(0)) along = Normalized(Vec2(particle.velocity));
    // Half the height along its axis and half the width across it; a turn of 0 points along +y, 90
    // along +x.
    const Vec2 high = along * (shown.size.y / 2), wide = Vec2(along.y, -along.x) * (shown.size.x / 2);
    const Vec2 at(particle.at);
    const Region& region = Sheet::Icon(layers[particle.layer].picture, kPixels, kPixels);
    painter.Corners(region, at - wide - high, at + wide - high, at + wide + high, at - wide + high,
                    Faded(shown.ink, Alpha()));
  }
}
