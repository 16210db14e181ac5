/*
 * Builds a dialog with a flag and a line of text, and opens it only if both references are set and
 * the checkpoint reached isn't the last.
 */
#include "gameplay/screen/ReachCheckpointPopup.h"

void ReachCheckpointPopup::Build() {
  AddDialog({.title = "Checkpoint!", .colour = Colours::Green}, [] {
    Add<Image>({.size = {160, 160}, .sprite = "flag"});
    Add<Text>({.at = At::Across(),
               .text = "From now on you come back here.",
               .textSize = 36,
               .colour = Colours::Slate,
               .wrap = true});
  });
}

void ReachCheckpointPopup::Show() {
  if (!checkpointData || !checkpointManager) return;
  // The ids count from 0: of 5 checkpoints the last has 4, and 4 + 1 equals the count.
  const bool atLast = checkpointData->CurrentCheckpointId + 1 == checkpointManager->GetCheckpointCount();
  if (!atLast) MRecPopup::Show();
}
