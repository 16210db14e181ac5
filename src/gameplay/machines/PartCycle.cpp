#include "gameplay/machines/PartCycle.h"

#include "core/sound/AudioManager.h"
#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

void PartCycle::Wake() {
  for (const Ref<Transform>& part : m_parts) m_rest.push_back({part->LocalPosition(), part->LocalRotation()});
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
  while (!m_parts.empty()) {
    for (std::size_t i = 0; i < m_parts.size(); ++i) {
      if (m_parts[i]) Go(*m_parts[i]);
      co_await Seconds(m_apart);
    }
    if (m_rests > 0) co_await Seconds(m_rests);
  }
}

void PartCycle::Go(Transform& part) {
  if (m_source && m_clip) {
    m_source->transform().SetPosition(part.Position());
    AudioManager::Play3DOnSource(*m_source, m_clip, false, 1, 1, 15);
  }
  if (m_appears) {
    part.object().SetActive(true);
    After(m_seconds, [part = Ref(part)] { part->object().SetActive(false); });
  }
  if (m_way != kZero) Tween(part).MoveLocalBy(m_way).For(m_seconds).Ease(m_ease).ThereAndBack();
  if (m_turn != kZero) Tween(part).TurnLocalBy(Euler(m_turn)).For(m_seconds).Ease(m_ease).ThereAndBack();
}
