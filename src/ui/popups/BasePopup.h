#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/scenes/Scene.h"
#include "ui/UIElement.h"
#include "ui/popups/Dialog.h"

// A dialog that springs in and out. It waits in its scene, inactive, until it is shown.
class BasePopup : public UIElement {
 public:
  static inline Event<> OnAnyShown;
  static UIElement* FindOpen() { return s_last && s_last->isShow ? s_last.Get() : nullptr; }  // the one shown last
  // For whatever opens like a popup: it comes before all others.
  static void Announce(UIElement& shown);

  Ref<Dialog> dialog;  // none: the popup has a frame of its own
  Ref<Image> bg;  // the dimmed backdrop
  Ref<Group> main;  // the body that springs
  Ref<ButtonEffectLogic> btnClose;  // may be missing

  void Init() override {}
  void Show() override;
  void Hide() override;
  virtual void CloseImmediate();  // without the spring

 protected:
  // For Build: the usual frame with these contents, from top to bottom.
  template <std::invocable Contents>
  void AddDialog(const Dialog::Settings& settings, const Contents& contents) {
    Rect::Of(*this).Hang(At::Fill(), {});
    dialog = Add<Dialog>(settings, contents);
    bg = dialog->Backdrop();
    main = dialog->Body();
    btnClose = dialog->CloseButton();
  }

  void Wake() override;
  void Destroyed() override;

  virtual void PopCloseButton();
  virtual void OnPopupShown() {}
  virtual void OnPopupHidden() {}  // only after CloseImmediate

 private:
  void ScheduleCloseButtonPopIn();

  static inline Ref<UIElement> s_last;
};
