#pragma once

#include "collections/album/CollectibleManager.h"
#include "collections/album/CollectiblePickup.h"
#include "core/lessons/TutorialStep.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/using/EventInteract.h"

// Find this one for the album: a line leads there.
class Obby_CollectibleTutorialStep : public TutorialStep {
 public:
  Ref<CollectiblePickup> m_data;
  Ref<CharacterMotor> m_player;

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return CollectibleManager::Instance->IsUnlocked(m_data->m_id); }
};

// Use this: a line leads there, and then the hand points at its button.
class Obby_InteractTutorialStep : public TutorialStep {
 public:
  Ref<EventInteract> m_interactable;
  Ref<CharacterMotor> m_player;

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return false; }  // only when it is used
};
