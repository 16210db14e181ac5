#pragma once

#include "ui/buttons/ButtonEffectLogic.h"

// Opens the door that it stands over, for an advertisement.
class ButtonUnlockDoor : public Component {
 public:
  void Build();

  Ref<ButtonEffectLogic> buttonUnlockDoor;

 protected:
  void Wake() override;
  void Frame() override;
};
