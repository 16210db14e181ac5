#pragma once

#include "engine/effects/Outline.h"
#include "engine/effects/Particles.h"
#include "engine/time/Routine.h"
#include "games/base_stealing/weapons/SlapGloveItem.h"
#include "games/base_stealing/weapons/SlapLauncher.h"

// Slaps with a glove, whatever weapon its character holds.
class SlapAction : public Component {
 public:
  std::vector<Ref<SlapLauncher>> m_hitBox;
  Ref<MeshRenderer> m_gloveRenderer;      // on the hand; may be missing
  std::vector<Ref<Outline>> outlinables;  // of the wearer: they take the glove's colour

  void Slap();  // nothing until the last one is over
  bool CanSlap() const;
  void EquipGlove(SlapGloveItem& glove);  // in place of the one that he wears, which is gone
  bool IsGloveEquipped(const SlapGloveItem& glove) const;
  SlapGloveItem* Glove() const { return m_currentGA.Get(); }
  float GetCycleTime() const { return m_cooldowm + m_hitDuration; }

 protected:
  virtual void Reached(bool /*anybody*/) {}
  void TurnedOff() override { OpenHitboxes(false); }

 private:
  Routine SlapRoutine();
  void OpenHitboxes(bool open);

  Ref<SlapGloveItem> m_currentGA;
  Ref<Particles> m_rightGloveParticle;
  float m_cooldowm = 0.6f, m_hitDuration = 0.2f;  // seconds
  double m_canHitFrom = 0;
};

// The player slaps with F, and uses his glove's ability with G.
class PlayerSlapAction : public SlapAction {
 protected:
  void Frame() override;
  void Reached(bool anybody) override;
};

// Gives a character a glove on his left hand, and what it reaches.
PlayerSlapAction& AddSlapping(Object& character);
