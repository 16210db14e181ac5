#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "ui/ButtonEffectLogic.h"
#include "ui/UIElement.h"

// A dialog that springs in and out. It waits in its scene, inactive, until it is shown.
class BasePopup : public UIElement {
 public:
  Ref<Image> bg;  // the dimmed backdrop
  Ref<Group> main;  // the body that springs
  Ref<ButtonEffectLogic> btnClose;  // may be missing

  void Init() override {}
  void Show() override;
  void Hide() override;
  virtual void CloseImmediate();  // without the spring

 protected:
  void Wake() override;
  void Destroyed() override;

  virtual void PopCloseButton();
  virtual void OnPopupShown() {}
  virtual void OnPopupHidden() {}  // only after CloseImmediate

 private:
  void ScheduleCloseButtonPopIn();
};
