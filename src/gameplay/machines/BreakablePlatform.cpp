/*
 * Makes tagged tiles shrink away after a touch and come back later. Each notifier passes its
 * ground and wall contacts to Touch, which raises Touched once for a tile. BreakablePlatform
 * answers with a sequence that ends in Forget, and only then does the tile react again. The list
 * of touched tiles is shared by all notifiers.
 */
#include "gameplay/machines/BreakablePlatform.h"

#include "characters/moving/PlinthMovementState.h"
#include "engine/effects/Outline.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Sequence.h"

void TaggedCollisionNotifier::Wake() {
  for (PlinthMovementState* state : object().FindAll<PlinthMovementState>())
    state->OnWallHitEvent.Add(*this, [](const MotorHit& hit) { Touch(hit.collider); });
}

void TaggedCollisionNotifier::PhysicsStep() {
  const GroundReport& ground = Get<CharacterMotor>().Ground();
  if (ground.any && ground.collider) Touch(*ground.collider);
}

void TaggedCollisionNotifier::Touch(const Collider& collider) {
  Object& tile = collider.object();
  if (!tile.HasTag(kBreakableTag) || std::ranges::find(m_touched, Ref<Object>(tile)) != m_touched.end()) return;
  // Listed first, as PhysicsStep reports the same ground again while somebody stands on it.
  m_touched.emplace_back(tile);
  Touched.Raise(tile);
}

void TaggedCollisionNotifier::Forget(const Object& tile) {
  // Also clears out entries whose tile is gone.
  std::erase_if(m_touched, [&tile](const Ref<Object>& entry) { return !entry || entry == &tile; });
}

void BreakablePlatform::TurnedOn() {
  TaggedCollisionNotifier::Touched.Add(*this, &BreakablePlatform::OnPlatformTouched);
}

// Its time runs on the tile, so that it comes back whatever becomes of this component.
void BreakablePlatform::OnPlatformTouched(Object& tile) {
  const auto glow = [tile = Ref(tile)](bool on) {
    if (auto* outline = tile->Find<Outline>()) outline->Enable(on);
  };
  const auto hold = [tile = Ref(tile)](bool on) {
    if (auto* collider = tile->Find<Collider>()) collider->Enable(on);
  };
  glow(true);
  // With the default times the tile begins to shrink after 1 s, is gone at 2.5 s and back at 7.5
  // s.
  Sequence(tile)
      .Wait(delayBeforeBreak)
      .Then(Tween(tile.transform()).ScaleTo(0).For(timeBreak))
      .Then([hold] { hold(false); })  // even a point would bear whoever stands right above it
      .Wait(timeRevive)
      .Then([tile = Ref(tile), glow, hold, scale = tile.transform().LocalScale()] {
        // Read when the sequence was put together, before any shrinking, so the tile gets back its
        // own size and not simply 1.
        tile->transform().SetLocalScale(scale);
        hold(true);
        glow(false);
        TaggedCollisionNotifier::Forget(*tile);
      });
}
