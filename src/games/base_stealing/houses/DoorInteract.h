#pragma once

#include "games/base_stealing/houses/BaseManager.h"

// The closed door of somebody else's house: the player can open it before its time.
class DoorInteract : public NoInteract {
 public:
  Ref<BaseManager> baseManager;

  using NoInteract::Interact;
  void Interact() override { baseManager->Unlock(); }
};
