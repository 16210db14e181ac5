/*
 * Keeps the tutorial's checkpoint in memory for quick questions and writes each change through to
 * GamePrefs.
 */
#include "core/lessons/TutorialProgress.h"

#include "core/saves/GamePrefs.h"

void TutorialProgress::Wake() {
  // A second one removes itself, and the first keeps its checkpoint.
  if (Instance) return Remove();
  Instance = *this;
  m_checkpoint = GamePrefs::GetTutorialStep();
}

void TutorialProgress::SetCheckpoint(int checkpoint) {
  if (!Instance) return;
  Instance->m_checkpoint = checkpoint;
  GamePrefs::SetTutorialStep(checkpoint);
}
