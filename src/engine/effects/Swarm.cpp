/*
 * Simulates the particles of one effect and leaves the drawing to others. Start resets the clock;
 * Advance moves and ages what flies, drops what has expired and then emits for the layers that are
 * due; Show works out how a particle looks at its age. Particles live in world space, so moving
 * the emitter doesn't drag them along.
 */
#include "engine/effects/Swarm.h"

#include "engine/graphics/Mesh.h"

namespace {

constexpr float kGravity = 9.81f;
constexpr std::size_t kMostParticles = 1500;  // of one effect; more would only be a white-out

}  // namespace

void Swarm::SetEffect(const Effect& effect) {
  // Only the address is kept, so the effect must outlive its use here. The particles have to go
  // because they hold layer indices of the former effect.
  m_effect = &effect;
  m_particles.clear();
  m_colours.clear();
  m_running = false;
}

// An xorshift generator; its state must not be zero, or it would stay zero. The upper 24 bits give
// a share from 0 to just below 1, so it can pick an index without running past the end.
float Swarm::Share() {
  m_dice ^= m_dice << 13;
  m_dice ^= m_dice >> 17;
  m_dice ^= m_dice << 5;
  return static_cast<float>(m_dice >> 8) / 16777216.0f;
}

void Swarm::Start() {
  m_running = m_effect;
  m_time = 0;
  // Advance indexes this list by layer while running, so it must match the effect's layers.
  m_owed.assign(m_effect ? m_effect->layers.size() : 0, 0);
}

void Swarm::EmitOne(uint16_t index, const Mat4& place, const Source& source) {
  if (m_particles.size() >= kMostParticles) return;
  const Effect::Layer& layer = m_effect->layers[index];
  Vec3 at, forward;
  if (source) {
    const Vertex from = source(Share(), Share());
    at = from.at;
    forward = from.normal;
  } else {
    at = TransformPoint(place, (Vec3(Share(), Share(), Share()) * 2.0f - 1.0f) * layer.area);
    forward = Normalized(TransformDirection(place, layer.direction));
  }
  // Evenly over the cap of a ball around the direction.
  const float cosine = 1 - Share() * (1 - std::cos(std::min(layer.spread, 180.0f) * kRadians));
  const float round = Share() * 360, sine = std::sqrt(std::max(0.0f, 1 - cosine * cosine));
  const Vec3 side = AngleAxis(round, forward) * (LookRotation(forward) * kRight);
  const auto& colours = m_colours.empty() ? layer.colours : m_colours;
  const Colour colour = colours.empty()
                            ? Colours::White
                            : colours[static_cast<std::size_t>(Share() * static_cast<float>(colours.size()))];
  // The x axis alone gives the scale, so the object is taken to be scaled evenly.
  const float scale = Length(Vec3(place[0]));
  m_particles.push_back({at, (forward * cosine + side * sine) * (Roll(layer.speed) * scale), 0,
                         std::max(Roll(layer.life), 0.01f), Roll(layer.size) * scale,
                         layer.spin.most != 0 || layer.spin.least != 0 ? Share() * 360 : 0,
                         Roll(layer.spin) * (Share() < 0.5f ? -1.0f : 1.0f), colour, index});
}

void Swarm::Emit(int count, const Mat4& place, const Source& source) {
  if (!m_effect) return;
  for (std::size_t layer = 0; layer < m_effect->layers.size(); ++layer)
    for (int i = 0; i < count; ++i) EmitOne(static_cast<uint16_t>(layer), place, source);
}

void Swarm::Advance(float seconds, const Mat4& place, const Source& source) {
  if (!m_effect || seconds <= 0) return;
  const float scale = Length(Vec3(place[0]));
  for (Particle& particle : m_particles) {
    const Effect::Layer& layer = m_effect->layers[particle.layer];
    particle.age += seconds;
    // The exponential makes the drag independent of the frame rate: two half steps slow as much as
    // one whole.
    particle.velocity *= std::exp(-layer.drag * seconds);
    particle.velocity.y -= kGravity * scale * layer.weight * seconds;
    particle.at += particle.velocity * seconds;
    particle.turn += particle.spin * seconds;
  }
  // Done before emitting, so the expired free their room under the limit first.
  std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
  if (!m_running) return;

  const float before = m_time;
  m_time += seconds;
  for (std::size_t i = 0; i < m_effect->layers.size(); ++i) {
    const Effect::Layer& layer = m_effect->layers[i];
    if (m_time < layer.at) continue;
    // The equality lets a burst at 0 go off in the first step, when before is 0 as well.
    int count = before <= layer.at ? layer.burst : 0;
    // Time before the layer's start earns nothing. At a rate of 30 and steps of 0.05, 1.5 are
    // owed: one is emitted, and the half left over makes it two in the next step.
    m_owed[i] += layer.rate * std::min(seconds, m_time - layer.at);
    count += static_cast<int>(m_owed[i]);
    m_owed[i] -= std::floor(m_owed[i]);
    for (; count > 0; --count) EmitOne(static_cast<uint16_t>(i), place, source);
  }
  if (m_time < m_effect->seconds) return;
  m_running = m_effect->loops;
  m_time = 0;
}

Swarm::Shown Swarm::Show(const Particle& particle) const {
  const Effect::Layer& layer = m_effect->layers[particle.layer];
  const float age = particle.age / particle.life;
  Vec2 size(particle.size * Lerp(1, layer.grows, age));
  if (layer.tumbles) size.y *= std::cos(particle.turn * 2.3f * kRadians);
  size.y += Length(particle.velocity) * layer.stretch;
  // With fades at 0.25, a particle at 0.9 of its life has 0.1 / 0.25 = 0.4 of its alpha left.
  const float fade = layer.fades > 0 ? Clamp01((1 - age) / layer.fades) : 1;
  const Colour colour = particle.colour.WithAlpha(particle.colour.a * fade);
  return {size, particle.turn, layer.stretch > 0, colour.Ink(layer.glows)};
}
