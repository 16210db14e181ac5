/*
 * Lets the player take the cake into his hand and eat it until FinishCake is called. The trigger
 * box doubles as the mark that it is still to be had.
 */
#include "games/house_escape/G3_Cake.h"

#include "core/sound/AudioManager.h"

void G3_Cake::Interact() {
  if (!_triggerBox->object().Active()) return;  // he has it already
  InteractObj::Interact();
  _triggerBox->object().SetActive(false);
  // Parent first: the place and scale below are relative to the hand.
  cake->object().SetParent(&hand->object(), Keep::LocalPlace);
  cake->SetLocalPosition({0, -0.1f, 0.25f});
  cake->SetLocalScale(0.5f);
  SetEating(true);
  OnTaken.Raise();
}

void G3_Cake::FinishCake() {
  SetEating(false);
  cake->SetLocalScale(0);  // it is a part of what stands on the table
  _triggerBox->object().SetActive(false);
}

void G3_Cake::SetEating(bool eats) const {
  AudioManager::SetLoopPlaying("munches", eats);
  playerAnimator.FadeTo(eats ? "eat" : "none", 0.2f);
  if (eats)
    particle->Play();
  else
    particle->Stop();
}
