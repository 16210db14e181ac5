/*
 * Builds the dialog that offers a carpet, and gives the faller his movement back when it goes.
 * Both Hide and OnPopupHidden lead to LetGo, so RestoreMovement may run twice for one closing and
 * has to bear that.
 */
#include "games/keyboard_tower/CarpetPopup.h"

#include "games/keyboard_tower/KeyboardTower_FallCheck.h"
#include "ui/buttons/TappedByKey.h"

void CarpetPopup::Build() {
  // Without a close button the choice is left to the two buttons below.
  AddDialog({.title = "Whoa!", .colour = Colours::Purple, .closes = false}, [this] {
    Add<Image>("Carpet", {.size = {200, 150}, .sprite = "model/flying-carpet"});
    Add<Text>({.at = At::Across(),
               .text = "That's a long way down. Catch a carpet?",
               .textSize = 36,
               .colour = Colours::Slate,
               .wrap = true});
    Add<Row>({.gap = 28}, [this] {
      Add<ButtonEffectLogic>(
          "Fall", {.size = {230, 100}, .text = "Fall", .colour = Colours::Slate, .click = [this] { Hide(); }})
          .With<TappedByKey>();
      m_carpetButton = Add<ButtonEffectLogic>(
          "Carpet", {.size = {230, 100}, .text = "Fly", .icon = "film", .colour = Colours::Green});
    });
  });
}

void CarpetPopup::Hide() {
  LetGo();
  MRecPopup::Hide();
}

void CarpetPopup::LetGo() const {
  if (fallCheck) fallCheck->RestoreMovement();
}
