#pragma once

#include "engine/interface/Group.h"
#include "engine/scenes/Scene.h"
#include "ui/UIElement.h"
#include "ui/popups/Dialog.h"

// A shop whose business goes on while it isn't seen: its object stays active.
class ShopCanvasPanel : public UIElement {
 public:
  Ref<Dialog> dialog;
  Ref<Group> m_main;

  void Init() override;
  void Show() override;
  void Hide() override;

 protected:
  template <std::invocable Contents>
  void AddDialog(const Dialog::Settings& settings, const Contents& contents) {
    Rect::Of(*this).Hang(At::Fill(), {});
    m_main = With<Group>();
    dialog = Add<Dialog>(settings, contents);
  }
};
