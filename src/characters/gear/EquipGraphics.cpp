/*
 * Finds a character's figure and animator, and swaps animation clips for its gears.
 */
#include "characters/gear/EquipGraphics.h"

void EquipGraphics::Init(Object& character) {
  if (!m_figure) m_figure = character.FindBelow<Figure>(Search::All);
  if (m_figure && !m_animator) m_animator = m_figure->Find<Animator>();
}

void EquipGraphics::ApplyOverrideAnims(const std::vector<OverrideAnimInfo>& clips, int layer) {
  // The weight goes up even without clips, since a gear may show a layer as it is.
  m_animator.SetLayerWeight(layer, 1);
  if (clips.empty() || !m_animator) return;
  if (m_animator->Controller() != m_ownClips) {
    // Clips are replaced in this copy, not in the controller it came from. They stay replaced
    // after the layer is cleared, which only sets its weight to 0.
    m_ownClips = m_animator->Controller()->Copy();
    m_animator->Use(m_ownClips);
  }
  for (const OverrideAnimInfo& clip : clips) m_ownClips->ReplaceClip(clip.ClipName, clip.OverrideClip);
}
