/*
 * Builds the timing bar and opens it only when no block is being kicked and the player's stack
 * still has room.
 */
#include "games/kick_a_block/KickPopup.h"

#include "core/home/HomeUIController.h"
#include "games/kick_a_block/KickBlock_BrainrotDataController.h"

void KickPopup::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  main = Add<Rect>("Body", {.at = At::Fill()}).With<Group>();
  const Inside inside(*main);
  m_tapUI = Add<KickBlock_TimingTapBar>("Bar", {});
}

void KickPopup::Show() {
  // Refused without a word, unlike the full stack below, which tells him what to do first.
  if (KickBlock_BrainrotDataController::IsBlockKicking) return;
  if (m_component->m_carrier->m_stackedCarrierGear->IsFull()) {
    HomeUIController::ShowNotify("Bring home what you carry first!");
    return;
  }
  BasePopup::Show();
  m_tapUI->Open();
  m_component->SetVisible(false);
  m_component->HoldStill(true);
}
