/*
 * Hands its checkpoint to the course manager when activated, and each activation fills the lives
 * up to three again.
 */
#pragma once

#include "games/obby_course/IObbyActivatable.h"
#include "games/obby_course/Obby_CourseManager.h"

// Characters come back here from now on.
class Obby_CheckpointLink : public Component, public IObbyActivatable {
 public:
  static constexpr int kLives = 3;

  Ref<Transform> m_checkpoint;
  Ref<Obby_CourseManager> m_checkpointManager;

  void Activate() override { m_checkpointManager->SetRespawnPoint(*m_checkpoint, kLives); }
};
