#pragma once

#include "collections/shops/DisplayItemButton.h"
#include "ui/popups/BasePopup.h"

// A list of pictures, and beside it the one that was chosen.
class ListDisplayPopup : public BasePopup {
 public:
  Ref<Image> m_previewImage;
  Ref<Object> m_contentTransform;  // holds the cards

  void Init() override {
    BindButtons();
    Setup();
  }

 protected:
  virtual void Setup() = 0;  // fills the list
  virtual void BindButtons() = 0;
  virtual void ShowItem(const DisplayItem* item);  // none: no preview
};
