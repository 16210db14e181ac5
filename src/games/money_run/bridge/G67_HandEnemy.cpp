/*
 * Moves the glove from one end to the other without end, and slaps audibly when it touches the
 * player.
 */
#include "games/money_run/bridge/G67_HandEnemy.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioSource.h"
#include "engine/time/Tween.h"

Routine G67_HandEnemy::Swing() {
  co_await Seconds(m_beginsAfter);
  // The first swing starts in the middle, so it covers half the way in the same time.
  for (bool goesDown = down;; goesDown = !goesDown) {
    if (auto* voice = Find<AudioSource>()) voice->PlayOnce("glove-swings");
    Tween(transform())
        .MoveLocalTo(Axis::Z, m_middle + (goesDown ? -distance : distance))
        .Ease(Ease::Linear)
        .For(moveTime);
    // The tween runs alongside, so its time is waited for, too.
    co_await Seconds(moveTime + waitTime);
  }
}

void G67_HandEnemy::ContactBegan(Collider& other) {
  if (other.HasTag(kPlayerTag)) AudioManager::Play("glove-slaps");
}
