/*
 * Takes the player's name and gives it to the saved settings, his house and the ranking. Closing
 * the popup then starts the first tutorial.
 */
#include "games/base_stealing/popups/RenamePopup.h"

#include "core/saves/GamePrefs.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Player.h"
#include "ui/buttons/TappedByKey.h"

void RenamePopup::Build() {
  AddDialog({.title = "Your name", .colour = Colours::Blue}, [this] {
    constexpr int kLongest = 12;
    tmpInputField = Add<TextField>("Name", {.size = {480, 96}, .hint = "Tap to write", .maxLength = kLongest});
    buttonSubmit = Add<ButtonEffectLogic>(
        "Play", {.size = {300, 110}, .text = "Play", .colour = Colours::Green, .click = [this] { Submit(); }});
    buttonSubmit->With<TappedByKey>().m_key = Key::Enter;
  });
}

void RenamePopup::Submit() {
  // Editing ends first, so that the settings and the house get the same finished text.
  tmpInputField->EndEditing();
  GamePrefs::SetPlayerName(tmpInputField->GetText());
  Pilferix::Player::Instance->m_base->SetBaseName(tmpInputField->GetText());
  // Comes after the name is stored, so that the ranking can pick up the new one.
  if (Pilferix_GameManager::Instance) Pilferix_GameManager::Instance->RefreshRanking();
  Hide();
}

// The tutorial hangs on closing and not on Submit, so it also starts if the popup is closed in
// another way.
void RenamePopup::Hide() {
  BasePopup::Hide();
  if (BrainrotTutorialManager::Instance) BrainrotTutorialManager::Instance->StartFirstTutorial();
}
