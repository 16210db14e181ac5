/*
 * Registers and initialises the elements of the scene once, then gives its popups their turns.
 * currentPopup holds the turn, and each frame passes it on when that popup has been closed or is
 * gone.
 */
#include "ui/UIController.h"

void UIController::Begin() {
  Initialize();
  m_postInit.Raise();
}

void UIController::Initialize() {
  // The flag is set before the work, so that Begin does nothing more if a caller has initialised
  // this earlier.
  if (std::exchange(initialized, true)) return;
  Instance = *this;
  s_elements.Clear();
  for (const Ref<UIElement>& element : uis) {
    if (!element) continue;
    s_elements.Register(*element);
    element->Init();
  }
}

void UIController::ShowPopup(UIElement& popup, bool force) {
  // The current popup may have closed since the last frame; those already waiting go before the
  // new one.
  if (currentPopup && !currentPopup->isShow) ShowNext();
  if (!currentPopup) {
    currentPopup = popup;
    popup.Show();
  } else if (force) {
    popup.Show();
  } else if (std::ranges::find(popupQueue, Ref<UIElement>(popup)) == popupQueue.end()) {
    popupQueue.emplace_back(popup);
  }
}

void UIController::HidePopup(UIElement& popup) {
  popup.Hide();
  if (currentPopup == &popup) ShowNext();
}

// A popup may also be closed by its own button, or go with its object.
void UIController::Frame() {
  if (currentPopup ? !currentPopup->isShow : !popupQueue.empty()) ShowNext();
}

void UIController::ShowNext() {
  currentPopup = nullptr;
  // Entries whose popup is gone by now are skipped.
  while (!currentPopup && !popupQueue.empty()) {
    currentPopup = popupQueue.front();
    popupQueue.pop_front();
  }
  if (currentPopup) currentPopup->Show();
}
