/*
 * Keeps the latest type, price and advertisement need of the interact button and passes them to
 * the button if there is one.
 */
#include "games/base_stealing/Pilferix_UIController.h"

#include "games/base_stealing/houses/ButtonInteract.h"

void Pilferix_UIController::SetInteract(ButtonInteractType type, int64_t price, bool needsAd) {
  m_interactType = type;
  m_interactPrice = price;
  m_interactNeedsAd = needsAd;
  if (m_interactButton) m_interactButton->Init(type, price, needsAd);
}

void Pilferix_UIController::ShowInteractButton(bool shown) {
  if (m_interactButton) m_interactButton->object().SetActive(shown);
}

void Pilferix_UIController::RegisterInteractButton(ButtonInteract& button) {
  m_interactButton = button;
  // Brings a button that registers late up to date with the last SetInteract, or with the
  // defaults.
  button.Init(m_interactType, m_interactPrice, m_interactNeedsAd);
}
