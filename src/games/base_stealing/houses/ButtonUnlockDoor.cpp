/*
 * Builds the button that opens a door for an advertisement: a click logs an event and hands
 * UnlockNearestDoor to WatchAd. The button doesn't keep the door itself but leaves the choice to
 * the player object.
 */
#include "games/base_stealing/houses/ButtonUnlockDoor.h"

#include "core/AnalyticsLogger.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/buttons/TapsOnlyButton.h"

void ButtonUnlockDoor::Build() {
  constexpr Vec2 kSize{220, 100};
  Rect::Of(*this).Hang({}, kSize);
  Add<Rect>({.size = kSize}, [&] {
    buttonUnlockDoor =
        Add<TapsOnlyButton>("Open door", {.size = kSize, .text = "OPEN", .icon = "film", .colour = Colours::Purple});
    buttonUnlockDoor->With<TappedByKey>().m_key = Key::E;
  });
}

void ButtonUnlockDoor::Wake() {
  buttonUnlockDoor->OnClick.Add(*this, [] {
    AnalyticsLogger::LogEvent(GameConstants::RewardedUnlockBaseEnemyEventName());
    WatchAd(*Pilferix::Player::Instance, where::rw_brainrot_unlock_base_enemy, &Pilferix::Player::UnlockNearestDoor);
  });
}

// Who wants a creature at the door wants no advertisement.
void ButtonUnlockDoor::Frame() {
  // Asked every frame, as E is also ButtonInteract's key and one press could otherwise set off
  // both.
  buttonUnlockDoor->Get<TappedByKey>().Enable(!Pilferix::Player::Instance->NearestBrainrot());
}
