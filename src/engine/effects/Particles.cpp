/*
 * Places a swarm of particles in the scene and draws it as quads that face the view. LateFrame
 * advances the swarm and rebuilds the bounds from it; Draw then only reads the particles. An
 * effect has to be set before anything is started or emitted, because the swarm does nothing
 * without one.
 */
#include "engine/effects/Particles.h"

#include "engine/effects/SpriteRenderer.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/time/Time.h"

void Particles::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  transform().SetLocalScale(settings.scale);
  m_plays = settings.plays;
  SetEffect(settings.effect);
}

void Particles::TurnedOn() {
  Renderer::TurnedOn();
  if (m_plays) Play();
}

void Particles::TurnedOff() {
  Renderer::TurnedOff();
  Stop(true);
}

void Particles::Play() { m_swarm.Start(); }

void Particles::PlayAt(Vec3 position) {
  transform().SetPosition(position);
  Play();
}

void Particles::PlayAt(Vec3 position, Quat rotation) {
  transform().Place(position, rotation);
  Play();
}

// Without clearing, only the emission ends: Playing() stays true while a particle is left, so
// LateFrame goes on moving them.
void Particles::Stop(bool clear) {
  m_swarm.Stop();
  if (clear) m_swarm.Clear();
}

void Particles::Emit(int count) { m_swarm.Emit(count, transform().Matrix(), Surface()); }

void Particles::SetEffect(const std::string& name) {
  m_swarm.SetEffect(Effect::Named(name));
  // The textures are kept by layer index, so those of the former effect would otherwise appear on
  // the new layers.
  m_textures.clear();
}

void Particles::EmitFrom(const MeshRenderer* renderer) { m_source = renderer; }

void Particles::PlayAll(const Object& object) {
  for (Particles* particles : object.FindAllBelow<Particles>()) particles->Play();
}

void Particles::StopAll(const Object& object, bool clear) {
  for (Particles* particles : object.FindAllBelow<Particles>()) particles->Stop(clear);
}

// Null without a living source that has a mesh; the swarm then falls back on the effect's own
// area. The function holds a plain pointer to the source, so use it at once and don't keep it.
Swarm::Source Particles::Surface() const {
  const MeshRenderer* source = m_source.Get();
  if (!source || !source->GetMesh()) return nullptr;
  return [source](float share, float other) {
    Vertex vertex = source->GetMesh()->OnSurface(share, other);
    const Mat4& matrix = source->transform().Matrix();
    const std::span<const Mat4> pose = source->Pose();
    const auto part = static_cast<std::size_t>(vertex.part);
    // A part within the pose is moved by its own matrix first, then by the object's. With an empty
    // pose the object's matrix alone counts.
    const Mat4 place = part < pose.size() ? matrix * pose[part] : matrix;
    vertex.at = TransformPoint(place, vertex.at);
    vertex.normal = Normalized(TransformDirection(place, vertex.normal));
    return vertex;
  };
}

void Particles::LateFrame() {
  if (!Playing()) return;
  m_swarm.Advance(Time::Delta(), transform().Matrix(), m_source ? Surface() : nullptr);
  m_bounds = {};
  for (const Swarm::Particle& particle : m_swarm.Particles())
    m_bounds.Add(Bounds::Around(particle.at, Vec3(particle.size * 2)));
}

void Particles::Draw(DrawList& list) const {
  const View& view = list.GetView();
  const Vec3 right = view.rotation * kRight, up = view.rotation * kUp;
  const auto& particles = m_swarm.Particles();
  if (particles.empty()) return;
  const auto& layers = m_swarm.GetEffect()->layers;
  // After SetEffect this fills the list with nulls, one for each layer, which the loop replaces as
  // layers are first drawn.
  m_textures.resize(layers.size());
  for (std::size_t layer = 0; layer < layers.size(); ++layer) {
    // AddQuads needs the number of quads beforehand, and each layer has its own texture, hence one
    // count and one call per layer.
    const auto count = std::ranges::count(particles, layer, &Swarm::Particle::layer);
    if (count == 0) continue;
    if (!m_textures[layer]) m_textures[layer] = TextureOf(layers[layer].picture);
    LooseVertex* corner = list.AddQuads(m_textures[layer].get(), static_cast<int>(count), m_bounds.Centre()).data();
    for (const Swarm::Particle& particle : particles) {
      if (particle.layer != layer) continue;
      const Swarm::Shown shown = m_swarm.Show(particle);
      // A turn of 0 gives (0, 1), up in the view; 90 gives (1, 0), to the right.
      Vec2 along(std::sin(shown.turn * kRadians), std::cos(shown.turn * kRadians));
      if (shown.stretched) {
        // Only the part of the velocity across the view counts. Flying straight at the eye leaves
        // nothing of it, and the turn above stays.
        const Vec2 way = Normalized(Vec2(dot(particle.velocity, right), dot(particle.velocity, up)));
        if (way != Vec2(0)) along = way;
      }
      const Vec3 high = (right * along.x + up * along.y) * (shown.size.y / 2);
      // A quarter turn from high: with along at (0, 1), high points up and wide points right.
      const Vec3 wide = (right * along.y - up * along.x) * (shown.size.x / 2);
      *corner++ = {particle.at - wide - high, {0, 1}, shown.ink};
      *corner++ = {particle.at - wide + high, {0, 0}, shown.ink};
      *corner++ = {particle.at + wide + high, {1, 0}, shown.ink};
      *corner++ = {particle.at + wide - high, {1, 1}, shown.ink};
    }
  }
}
