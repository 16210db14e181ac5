#pragma once

#include "engine/objects/Object.h"

// Anything on the screen that is initialised once, shown and hidden.
class UIElement : public Component {
 public:
  bool isShow = false;

  virtual void Init() = 0;
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

// A screen that is switched on and off with its object.
class UIPanel : public UIElement {
 public:
  void Init() override {}
  void Show() override {
    isShow = true;
    object().SetActive(true);
    OnShown();
  }
  void Hide() override {
    isShow = false;
    object().SetActive(false);
    OnHidden();
  }

 protected:
  virtual void OnShown() {}
  virtual void OnHidden() {}
};
