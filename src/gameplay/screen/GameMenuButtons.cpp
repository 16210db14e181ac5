/*
 * Connects taps with what they open: popups of the home screen, or the methods that a mode
 * overrides for rebirth and inventory.
 */
#include "gameplay/screen/GameMenuButtons.h"

#include "core/home/HomeUIController.h"

namespace {

// Takes a pointer to the member, so home screen and popup are looked up at each tap. If either is
// missing, the tap does nothing.
void Opens(Component& button, Ref<BasePopup> HomeUIController::*popup) {
  button.Get<ButtonEffectLogic>().OnClick.Add(button, [popup] {
    const auto& home = HomeUIController::Instance;
    if (home && (*home).*popup) ((*home).*popup)->Show();
  });
}

}  // namespace

void SkinButtonGame::Wake() { Opens(*this, &HomeUIController::skinPopup); }
void WingButtonGame::Wake() { Opens(*this, &HomeUIController::wingPopup); }

void GameMenuButtons::Init() {
  if (rebirthButton) rebirthButton->OnClick.Add(*this, [this] { OnRebirthClicked(); });
  if (inventoryButton) inventoryButton->OnClick.Add(*this, [this] { OnInventoryClicked(); });
}
