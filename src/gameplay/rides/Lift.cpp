/*
 * Runs a lift's whole trip as one routine: open, wait, close, travel, let out, travel back.
 * Barriers and bot waypoints are switched along the way, so that bots move on only while the lift
 * stands open for them. A switch starts the routine through Activate; on a ferry, bots can do so
 * as well.
 */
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
  if (m_isFerry) m_inside->OnCame.Add(*this, &Lift::BotCame);
}

void Lift::Activate() {
  // A call during a trip is dropped, not kept for later.
  if (!m_run.Running()) m_run = Start(Run());
}

void Lift::BotCame(Collider& who) {
  // Bots count only after a first full trip, and not while one is under way.
  if (!m_hasRun || m_run.Running() || !who.HasTag(kBotTag)) return;
  if (switcher) switcher->_triggerBox->object().SetActive(false);  // nobody else can send it now
  Activate();
}

// Whom it has brought back.
void Lift::TakeBotsAlong() {
  for (Collider* who : m_inside->Inside()) BotCame(*who);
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
    co_await Until([this] { return IsLeft(); });
    // The lift must be empty before and after this pause; if somebody is in it again, the waiting
    // starts over. For a ferry only the player counts.
    co_await Seconds(m_backAfter);
  } while (!IsLeft());
  co_await Open(false);
}

Routine Lift::Run() {
  constexpr float kForHim = 4;  // seconds to get on
  Free(waypointWaitOn, true);
  co_await Open(true);
  if (m_isFerry)
    co_await Seconds(1);
  else
    co_await Until([this] { return HasPlayer(); });
  co_await Open(false);
  Free(waypointWaitOn, false);
  Bar(limit, true);
  // The way is relative, so the trip back must undo it.
  co_await Travel(m_way);
  Bar(limitThere, false);
  co_await Open(true);
  Free(waypointWaitBefore, true);
  co_await LetOut();
  Free(waypointWaitBefore, false);
  Bar(limitThere, true);
  co_await Travel(-m_way);
  Bar(limit, false);
  if (m_isFerry) {
    Free(waypointWaitOn, true);
  } else if (!IsLeft()) {  // somebody jumped in at the last moment
    // Lets him out where the lift began; LetOut closes the door again.
    co_await Open(true);
    co_await LetOut();
  }
  m_hasRun = true;
  if (switcher) switcher->EnableTrigger();
  // Bots that rode back don't enter anew, so they are looked up. By then this routine is over;
  // called directly, BotCame would find it still running and do nothing.
  if (m_isFerry) After(kForHim, &Lift::TakeBotsAlong);
}
