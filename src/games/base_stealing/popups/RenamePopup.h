#pragma once

#include "engine/interface/TextField.h"
#include "ui/popups/BasePopup.h"

// Asks the player for his name, before his first steps.
class RenamePopup : public BasePopup {
 public:
  void Build();

  Ref<ButtonEffectLogic> buttonSubmit;
  Ref<TextField> tmpInputField;

  void Submit();
  void Hide() override;
};
