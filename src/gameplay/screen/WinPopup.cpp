/*
 * Builds a dialog with the player's picture, a line of text and two buttons, and adds confetti
 * whenever it opens. The picture gets no sprite here, because PlayerAvatar gives it the current
 * one and follows later changes.
 */
#include "gameplay/screen/WinPopup.h"

#include "core/ParticleManager.h"
#include "core/home/HomeUIController.h"
#include "gameplay/screen/PlayerAvatar.h"

void WinPopup::Build() {
  AddDialog({.title = "You made it!", .colour = Colours::Orange}, [this] {
    characterImage = Add<Image>("Winner", {.size = {180, 180}});
    characterImage->With<PlayerAvatar>();
    m_about = Add<Text>("About", {.at = At::Across(),
                                  .text = "What a run! Can you do it again?",
                                  .textSize = 36,
                                  .colour = Colours::Slate,
                                  .wrap = true});
    Add<Row>({.gap = 28}, [this] {
      Add<ButtonEffectLogic>("Home",
                             {.size = {230, 100}, .text = "Home", .icon = "home", .click = HomeUIController::GoHome});
      // Hide also takes down the advertisement above the dialog; as ClosesWithAd is false, no
      // other one follows.
      m_againButton = Add<ButtonEffectLogic>(
          "Again",
          {.size = {230, 100}, .text = "Again", .icon = "play", .colour = Colours::Green, .click = [this] { Hide(); }});
    });
  });
  // Has to come after AddDialog, which sets a height of its own for popups with an advertisement.
  main->rect().Hang(At::Bottom(130), {620, 0});  // the winner and what he has won are above it
}

void WinPopup::Show() {
  MRecPopup::Show();
  ParticleManager::PlayConfetti();
}
