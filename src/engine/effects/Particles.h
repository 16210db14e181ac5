#pragma once

#include "engine/effects/Swarm.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "engine/scenes/Scene.h"

class MeshRenderer;

// An effect in the world:
//
//   m_puff = Add<Particles>("Puff", {.effect = "dust"});
//   m_puff->PlayAt(feet);
//
// Played again while it runs, it starts anew in the new place and what already flies flies on. An object that is
// deactivated ends its particles at once.
class Particles : public Renderer {
 public:
  struct Settings {
    std::string effect;
    Vec3 at{0};
    Vec3 turn{0};
    float scale = 1;
    bool plays = false;  // whenever it is switched on
  };
  void Build(const Settings& settings);

  void Play();
  void PlayAt(Vec3 position);  // keeps its rotation
  void PlayAt(Vec3 position, Quat rotation);
  void Stop(bool clear = false);  // without clearing, what flies flies on
  bool Playing() const { return m_swarm.Running() || !m_swarm.Empty(); }
  void Emit(int count);  // now, whether it plays or not

  void SetEffect(const std::string& name);
  void SetColour(Colour colour) { m_swarm.SetColour(colour); }  // of those to come
  // They come off the surface of whatever this renderer shows, for as long as it lives.
  void EmitFrom(const MeshRenderer* renderer);

  // The same for all effects on an object and below it.
  static void PlayAll(const Object& object);
  static void StopAll(const Object& object, bool clear = false);

  Bounds WorldBounds() const override { return m_bounds; }
  void Draw(DrawList& list) const override;

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void LateFrame() override;

 private:
  Swarm::Source Surface() const;

  Swarm m_swarm;
  Ref<const MeshRenderer> m_source;
  Bounds m_bounds;
  mutable std::vector<TextureRef> m_textures;  // of each layer, made when first drawn
  bool m_plays = false;
};
