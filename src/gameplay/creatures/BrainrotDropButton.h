#pragma once

#include "ui/UIElement.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Takes the place of the toolbar while the player has creatures on his head: a press lays them down.
class BrainrotDropButton : public UIElement {
 public:
  Ref<ButtonEffectLogic> m_button;
  Ref<Object> m_toolbar;

  void Build();
  void Init() override;
  void Show() override {}
  void Hide() override {}
};
