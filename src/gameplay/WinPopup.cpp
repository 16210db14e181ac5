/*
 * Lays out the popup for a finished course, and ties confetti and an advertisement to its opening.
 * Build makes the picture, the text and the two buttons; Show and Hide are a pair, so the
 * advertisement goes when the popup does.
 */
#include "gameplay/WinPopup.h"

#include "core/AdsManager.h"
#include "core/HomeUIController.h"
#include "core/ParticleManager.h"

void WinPopup::Build() {
  AddDialog({.title = "You made it!", .colour = Colours::Orange}, [this] {
    characterImage = Add<Image>({.size = {220, 220}, .sprite = "trophy"});
    Add<Text>({.at = At::Across(),
               .text = "What a run! Can you do it again?",
               .textSize = 36,
               .colour = Colours::Slate,
               .wrap = true});
    Add<Row>({.gap = 28}, [this] {
      m_homeButton = Add<ButtonEffectLogic>({.size = {230, 100},
                                             .text = "Home",
                                             .icon = "home",
                                             .colour = Colours::Blue,
                                             .click = HomeUIController::GoHome});
      // Goes through Hide, so that this button takes the advertisement away as well.
      m_againButton = Add<ButtonEffectLogic>(
          {.size = {230, 100}, .text = "Again", .icon = "play", .colour = Colours::Green, .click = [this] { Hide(); }});
    });
  });
}

void WinPopup::Show() {
  BasePopup::Show();
  // Without a particle manager the popup opens all the same, just without confetti.
  if (ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
  AdsManager::ShowMRec();
}

void WinPopup::Hide() {
  BasePopup::Hide();
  AdsManager::HideMRec(true);
}
