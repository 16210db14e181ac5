/*
 * Shows the toast for a failed video if there is a notifier, and draws bot names from a pool that
 * is filled again once it is empty.
 */
#include "core/GameConstants.h"

#include "core/UINotify.h"
#include "engine/maths/Random.h"

#include <vector>

void GameConstants::ShowWatchVideoFailedToast() {
  if (UINotify::Instance) UINotify::Instance->ShowNotify("Watch video failed! Try again!");
}

std::string GameConstants::DrawBotName() {
  static std::vector<std::string> left;
  if (left.empty()) left.assign(BotNames.begin(), BotNames.end());
  std::string* drawn = Random::Pick(left);
  const std::string name = std::move(*drawn);
  // The pointer leads into the list, so the name is moved out before its place is erased.
  left.erase(left.begin() + (drawn - left.data()));
  ++BotNamesDrawn;
  return name;
}
