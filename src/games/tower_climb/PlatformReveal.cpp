/*
 * Fades the platform in, waits for DoorFadeOutDelay, then fades the doors out side by side; a
 * door's object is switched off only when its fade has ended.
 */
#include "games/tower_climb/PlatformReveal.h"

#include "engine/time/Tween.h"

void PlatformReveal::Show() {
  // A second call starts the sequence anew instead of running two at once.
  StopRoutines();
  Start(Reveal());
}

Routine PlatformReveal::Reveal() {
  PlatformRenderer->object().SetActive(true);
  if (wpStart && wpRoad) Join(*wpStart, *wpRoad);
  co_await Fade(PlatformRenderer, 0, 1, FadeInDuration);
  co_await Seconds(DoorFadeOutDelay);
  for (const Ref<MeshRenderer>& door : DoorRenderers)
    if (door) Start(Open(door));
}

Routine PlatformReveal::Open(Ref<MeshRenderer> door) {
  co_await Fade(door, 1, 0, DoorFadeOutDuration);
  if (door) door->object().SetActive(false);
}

Until PlatformReveal::Fade(const Ref<MeshRenderer>& renderer, float from, float to, float seconds) {
  renderer->SetFade(from);
  return Tween(*this, from, to,
               [renderer](float fade) {
                 if (renderer) renderer->SetFade(fade);
               })
      .For(seconds)
      .Ease(Ease::Linear);
}
