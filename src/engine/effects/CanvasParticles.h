#pragma once

#include "engine/effects/Swarm.h"
#include "engine/interface/Graphic.h"

// The same effects on the interface, at its element's place: confetti over a popup. Goes on while the game is paused.
class CanvasParticles : public Graphic {
 public:
  struct Settings {
    At at;
    std::string effect;
    float scale = 100;   // units a metre
    bool plays = false;  // whenever it is switched on
  };
  void Build(const Settings& settings);

  void Play();
  void Stop(bool clear = false);
  bool Playing() const { return m_swarm.Running() || !m_swarm.Empty(); }
  void SetEffect(const std::string& name) { m_swarm.SetEffect(Effect::Named(name)); }
  void SetParticleColour(Colour colour) { m_swarm.SetColour(colour); }

  void Paint(Painter& painter) override;
  bool Restless() const override { return Playing(); }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void LateFrame() override;

 private:
  Swarm m_swarm;
  float m_scale = 100;
  bool m_plays = false;
};
