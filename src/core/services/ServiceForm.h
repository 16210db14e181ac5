#pragma once

#include "core/ScreenOrder.h"
#include "engine/interface/Canvas.h"
#include "ui/popups/BasePopup.h"

// A dialog of one of this build's own services: over everything else, in whatever scene, and gone with its answer.
class ServiceForm : public BasePopup {
 public:
  template <class Form>
  static Form& Open() {
    Object& screen = Add<Canvas>("Form", {.order = ScreenOrder::Forms}).object();
    screen.KeepAcrossScenes();
    const Inside inside(screen);
    Form& form = Add<Form>("Dialog");
    form.Show();
    return form;
  }

 protected:
  void TurnedOff() override { object().Root().Destroy(); }
};
