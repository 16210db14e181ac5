#include "gameplay/rides/Lift.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Tween.h"

namespace {

void Bar(const Ref<Object>& place, bool barred) {
  if (place) place->SetActive(barred);
}

void Free(const Ref<WaypointNode>& waypoint, bool free) {
  if (waypoint) waypoint->SetCanMove(free);
}

}  // namespace

void Lift::Wake() {
  Bar(limit, false);
  Free(waypointWaitOn, false);
  Free(waypointWaitBefore, false);
}

void Lift::Activate() {
  if (!m_run.Running()) m_run = Start(Run());
}

Routine Lift::Open(bool open) {
  if (!m_door) co_return;
  open ? m_door->OpenDoor() : m_door->CloseDoor();
  co_await Seconds(m_door->m_seconds);
}

void Lift::PlaySound(SoundClip clip) const {
  if (clip && AudioManager::HearsFrom(Position())) AudioManager::Play(clip);
}

Routine Lift::Travel(Vec3 way) {
  PlaySound(m_sound);
  co_await Tween(transform()).MoveLocalBy(way).For(moveDuration).Ease(Ease::Linear).InSteps();
  PlaySound(m_arrivedSound);
}

// Bots are quicker than he is, and would leave him behind.
bool Lift::HasPlayer() const {
  return std::ranges::any_of(m_inside->Inside(), [](const Collider* who) { return who->HasTag(kPlayerTag); });
}

Routine Lift::LetOut() {
  do {
    co_await Until([this] { return IsEmpty(); });
    co_await Seconds(m_backAfter);
  } while (!IsEmpty());
  co_await Open(false);
}

Routine Lift::Run() {
  co_await Open(true);
  Free(waypointWaitOn, true);
  if (m_waitsForRider)
    co_await Until([this] { return HasPlayer(); });
  else
    co_await Seconds(1);
  co_await Open(false);
  Free(waypointWaitOn, false);
  Bar(limit, true);
  co_await Travel(m_way);
  Bar(limitThere, false);
  co_await Open(true);
  Free(waypointWaitBefore, true);
  co_await LetOut();
  Free(waypointWaitBefore, false);
  Bar(limitThere, true);
  co_await Travel(-m_way);
  Bar(limit, false);
  if (!IsEmpty()) {  // somebody jumped in at the last moment
    co_await Open(true);
    co_await LetOut();
  }
  if (switcher) switcher->EnableTrigger();
}
