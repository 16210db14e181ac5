#pragma once

#include "engine/effects/Effect.h"

#include <functional>
#include <vector>

struct Vertex;

// The flying particles of one effect, wherever they are drawn. They roll dice of their own: what the player sees
// never changes how the game goes.
class Swarm {
 public:
  struct Particle {
    Vec3 at, velocity;
    float age, life;
    float size, turn, spin;
    Colour colour;
    uint16_t layer;
  };
  // How one looks now: a rectangle around its place.
  struct Shown {
    Vec2 size;
    float turn;  // degrees; those that stretch point along their way instead
    bool stretched;
    uint32_t ink;
  };

  void SetEffect(const Effect& effect);
  void SetColour(Colour colour) { m_colours.assign(1, colour); }  // in place of the effect's own
  void Start();                                                   // anew; what flies flies on
  void Stop() { m_running = false; }
  void Clear() { m_particles.clear(); }
  bool Running() const { return m_running; }
  bool Empty() const { return m_particles.empty(); }

  // Where new ones come from, if not from the effect's own area: points and directions in the world.
  using Source = std::function<Vertex(float, float)>;

  void Emit(int count, const Mat4& place, const Source& source);  // of each layer
  void Advance(float seconds, const Mat4& place, const Source& source);

  const Effect* GetEffect() const { return m_effect; }
  const std::vector<Particle>& Particles() const { return m_particles; }
  Shown Show(const Particle& particle) const;

 private:
  float Share();
  float Roll(Effect::Range range) { return range.least + (range.most - range.least) * Share(); }
  void EmitOne(uint16_t layer, const Mat4& place, const Source& source);

  const Effect* m_effect = nullptr;
  std::vector<Colour> m_colours;
  std::vector<Particle> m_particles;
  std::vector<float> m_owed;  // of each layer: the part of a particle that its rate has earned
  float m_time = 0;
  bool m_running = false;
  uint32_t m_dice = 0x9E3779B9;
};
