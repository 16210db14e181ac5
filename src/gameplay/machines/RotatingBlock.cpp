/*
 * Passes spin, hit pulse and look on to the block's parts.
 */
#include "gameplay/machines/RotatingBlock.h"

void RotatingBlock::StopRotate() {
  m_rotate->Stop();
  m_rotateTransform->SetLocalRotation(kNoRotation);
}

void RotatingBlock::PlayHitPulse() {
  // Starts from normal size, even if a hit comes during the last pulse.
  Tween(*m_rotateTransform).ScaleTo(1.5f).From(1).For(0.2f).Ease(Ease::Linear).ThereAndBack();
  m_particle->Play();
}

void RotatingBlock::ApplyZoneLook(const MeshRenderer& look, Colour trail) {
  m_block->CopyLook(look);
  m_trail->SetColours(trail, trail.WithAlpha(0));
}
