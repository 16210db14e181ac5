/*
 * Marks a checkpoint as reached, by the player's touch or by a direct call to Activate, which
 * shows the same effects without the sound.
 */
#include "characters/checkpoints/FlagCheckpoint.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/Collider.h"
#include "engine/time/Tween.h"

void FlagCheckpoint::TriggerEntered(Collider& other) {
  if (reached || !other.HasTag(kPlayerTag)) return;
  Activate();
  if (m_sound) AudioManager::Play(m_sound);
}

void FlagCheckpoint::Activate() {
  reached = true;
  // Read before the green goes on, as Reset puts this colour back.
  m_colour = Cloth().GetColour();
  Cloth().SetColour(Colours::Green);
  if (particle) particle->Play();
  const TransformTweens flag = Tween(m_flag->transform());
  flag.Spin(kUp, 360).For(1);
  flag.MoveLocalBy(kUp * 0.8f).For(0.5f).ThereAndBack();
  flag.ScaleTo(1.3f).For(0.5f).ThereAndBack();
  OnReached.Raise();
}

void FlagCheckpoint::Reset() {
  // m_colour is only filled by Activate, so an unreached flag is left alone.
  if (std::exchange(reached, false)) Cloth().SetColour(m_colour);
}

Material& FlagCheckpoint::Cloth() const { return m_flag->OwnMaterial(m_flag->GetModel()->MaterialSlot("cloth")); }
