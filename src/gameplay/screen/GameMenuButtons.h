#pragma once

#include "core/home/HomeMenuButtons.h"
#include "gameplay/screen/ShieldButton.h"

// Opens the skins, or the wings, of the home screen.
class SkinButtonGame : public Component {
 protected:
  void Wake() override;
};
class WingButtonGame : public Component {
 protected:
  void Wake() override;
};

// The column of buttons beside a mode's screen. Each may be missing. A mode says what its rebirth and its bag are.
class GameMenuButtons : public Component {
 public:
  Ref<ButtonEffectLogic> rebirthButton, inventoryButton;
  Ref<SkinButtonGame> skinButton;
  Ref<WingButtonGame> wingButton;
  Ref<ShieldButton> shieldButton;

  virtual void Init();

 protected:
  virtual void OnInventoryClicked() {}
  virtual void OnRebirthClicked() {}
  void Destroyed() override { ShieldComponent::isShield = false; }  // it never outlives its mode's screen
};

class DefaultGameMenuButtons : public GameMenuButtons {};
