/*
 * Sets off one part after another by a timer, each with its own tweens, sound or time of being
 * visible. Wake notes how the parts stand, and TurnedOff puts them back there, so a new start
 * doesn't build on a half-finished move.
 */
#include "gameplay/machines/PartCycle.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

void PartCycle::Wake() {
  const Inside inside(*this);
  for (const Ref<Transform>& part : m_parts) {
    // One entry for each part in the order of m_parts, since Go and TurnedOff use the same index
    // for both.
    m_rest.push_back({part->LocalPosition(), part->LocalRotation()});
    if (!m_clip) continue;
    // Not on the part: that may be gone before its sound is over.
    auto& voice =
        m_voices.emplace_back(Add<AudioSource>("Voice", {.clip = m_clip, .minDistance = 4, .maxDistance = 20}));
    voice->transform().SetPosition(part->Position());
  }
}

void PartCycle::TurnedOn() {
  if (m_appears)
    for (const Ref<Transform>& part : m_parts) part->object().SetActive(false);
  Start(Run());
}

void PartCycle::TurnedOff() {
  CancelCalls();
  for (std::size_t i = 0; i < m_parts.size(); ++i) {
    if (!m_parts[i]) continue;
    StopTweens(*m_parts[i]);
    m_parts[i]->SetLocalPosition(m_rest[i].at);
    m_parts[i]->SetLocalRotation(m_rest[i].rotation);
  }
}

Routine PartCycle::Run() {
  // Without parts and rest the loop would spin without ever waiting.
  while (!m_parts.empty()) {
    for (std::size_t i = 0; i < m_parts.size(); ++i) {
      if (m_parts[i]) Go(i);
      // Waits for a missing part too, so the others keep their rhythm.
      co_await Seconds(m_apart);
    }
    if (m_rests > 0) co_await Seconds(m_rests);
  }
}

void PartCycle::Go(std::size_t index) {
  Transform& part = *m_parts[index];
  if (m_clip) m_voices[index]->Play();
  if (m_appears) {
    part.object().SetActive(true);
    After(m_seconds, [part = Ref(part)] { part->object().SetActive(false); });
  }
  // With the defaults, there and back takes 2 seconds and the next part starts after 1.5, so two
  // overlap for half a second.
  if (m_way != kZero) Tween(part).MoveLocalBy(m_way).For(m_seconds).Ease(m_ease).ThereAndBack();
  if (m_turn != kZero) Tween(part).TurnLocalBy(Euler(m_turn)).For(m_seconds).Ease(m_ease).ThereAndBack();
}
