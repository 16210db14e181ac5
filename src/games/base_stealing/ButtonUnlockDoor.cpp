/*
 * Offers a button that leads through an ad to opening the nearest door; Build has to come before
 * Wake, which uses the button.
 */
#include "games/base_stealing/ButtonUnlockDoor.h"

#include "core/AnalyticsLogger.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/WatchAd.h"

void ButtonUnlockDoor::Build() {
  Rect::Of(*this).Hang({}, {220, 100});
  buttonUnlockDoor = Add<ButtonEffectLogic>(
      "Open door", {.at = At::Fill(), .text = "OPEN", .icon = "film", .colour = Colours::Purple});
}

void ButtonUnlockDoor::Wake() {
  buttonUnlockDoor->OnClick.Add(*this, [] {
    AnalyticsLogger::LogEvent(GameConstants::RewardedUnlockBaseEnemyEventName());
    // UnlockNearestDoor is handed over, not called here; the event above is logged at the click.
    WatchAd(*Pilferix::Player::Instance, where::rw_brainrot_unlock_base_enemy, &Pilferix::Player::UnlockNearestDoor);
  });
}
