#pragma once

#include "gameplay/creatures/BrainrotCarrier.h"

// Beside a trigger at a base: who comes home with creatures has them on his toolbar from then on.
class BrainrotReturnToBase : public Component {
 public:
  Event<> OnReturnToBase;  // the player brings some

  virtual void ReturnToBase(BrainrotCarrier& carrier, bool isPlayer);

 protected:
  void TriggerEntered(Collider& other) override;
  void TriggerLeft(Collider& other) override;
};
