#pragma once

#include "engine/objects/Object.h"

// How far the player is in the tutorial of the current mini-game.
class TutorialProgress : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr int kFinished = -1;

  static inline Ref<TutorialProgress> Instance;

  static int Checkpoint() { return Instance ? Instance->m_checkpoint : kFinished; }
  static void SetCheckpoint(int checkpoint);  // is kept at once
  static bool IsFinished() { return Checkpoint() == kFinished; }

 protected:
  void Wake() override;

 private:
  int m_checkpoint = kFinished;
};
