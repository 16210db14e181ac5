/*
 * Sets a line from the player to the egg, unless the guide is done, and removes itself for good
 * after the first hatching.
 */
#include "collections/eggs/FirstEggGuide.h"

#include "core/saves/MiniGamePrefs.h"

void FirstEggGuide::Begin() {
  m_guideLine->object().SetActive(false);
  if (MiniGamePrefs::IsFirstEggGuideDone()) return object().Destroy();
  // Only the ends are set here; Frame decides each time whether the line shows.
  m_guideLine->SetEnds(*m_target1, *m_target2);
  m_hatching->OnHatched.Add(*this, [this](int) {
    m_guideLine->object().SetActive(false);
    MiniGamePrefs::SetFirstEggGuideDone(true);
    object().Destroy();
  });
}
