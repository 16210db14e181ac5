/*
 * Switches between the course and the fight: StartCombat and LeaveCombat change the flag, the view
 * and what is shown together.
 */
#include "props/escape/EscapeStory.h"

#include "characters/moving/CarMovementState.h"
#include "characters/moving/FirstPersonState.h"
#include "gameplay/chases/CameraSystem.h"

void EscapeStory::Wake() {
  CourseHub::Wake();
  // Uses the gun, the screen and the skin offers, so all three have to be set before the story
  // wakes.
  ShowCombat(false);
}

void EscapeStory::StartCombat() {
  isInCombat = true;
  gunPickup->SetActive(false);
  LookThroughEyes(true);
  ShowCombat(true);
}

void EscapeStory::ShowCombat(bool shown) const {
  gunObject->object().SetActive(shown);
  screen->SetCombatUI(shown);
  skinOffers->SetActive(!shown);
}

void EscapeStory::LeaveCombat() {
  isInCombat = false;
  ShowCombat(false);
  LookThroughEyes(false);
}

// He may have skipped the place where one gets out of the car.
void EscapeStory::LookThroughEyes(bool on) const {
  player->Get<FirstPersonState>().IsWanted = on;
  if (on) player->Get<CarMovementState>().IsOnCar = false;
  CameraSystem::Instance->ShowPlayer();
}

void EscapeStory::OnPlayerDied() {
  CourseHub::OnPlayerDied();
  // Only the display goes; isInCombat stays true, so a subclass can still tell that a fight was
  // interrupted.
  if (isInCombat) ShowCombat(false);
  if (player->Get<CarMovementState>().IsOnCar) carExplosion->PlayAt(player->Position() + kUp);
}
