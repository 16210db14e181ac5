#pragma once

#include "ui/UIElement.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Two buttons that take turns: one to begin with something, and then one to leave it.
class Interact_UIGame : public UIPanel {
 public:
  Ref<ButtonEffectLogic> buttonInteract, buttonLeave;

  void SetInteractVisible(bool visible) { buttonInteract->object().SetActive(visible); }
  void SetLeaveVisible(bool visible) { buttonLeave->object().SetActive(visible); }

 protected:
  void Begin() override {
    buttonInteract->OnClick.Add(*this, [this] {
      SetInteractVisible(false);
      SetLeaveVisible(true);
    });
  }
};
