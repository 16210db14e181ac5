/*
 * The first touch decides: a safe pane changes colour and stays, another one disappears with
 * particles, and ComeBack undoes both.
 */
#include "gameplay/traps/Bridge_BreakableTile.h"

#include "core/sound/AudioManager.h"

void Bridge_BreakableTile::Wake() {
  if (!m_meshRenderer) m_meshRenderer = Get<MeshRenderer>();
  // Read before Came can change it, since ComeBack restores this colour.
  m_usualColour = m_meshRenderer->OwnMaterial(m_slot).GetColour();
}

void Bridge_BreakableTile::Came(Collider&) {
  if (IsUsed()) return;
  AudioManager::Play(m_isSafe ? m_holdSound : m_breakSound);
  if (m_isSafe) {
    m_meshRenderer->OwnMaterial(m_slot).SetColour(m_safeColor);
    // Keeps its colliders on, so that the player can still stand on it.
    UseUp(Leaves::Itself);
    return;
  }
  UseUp();
  if (m_breakParticle) m_breakParticle->PlayAt(Position());
}

void Bridge_BreakableTile::ComeBack() {
  ComesBack::ComeBack();
  m_meshRenderer->OwnMaterial(m_slot).SetColour(m_usualColour);
}
