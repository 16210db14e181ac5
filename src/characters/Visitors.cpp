/*
 * Keeps a list of who is inside by comparing it with what touches now, and reports the differences
 * through Came and Went and their events. Look does this when the component is turned on or off
 * and when touches change. Inside and Has answer from the same list, but check it again first.
 */
#include "characters/Visitors.h"

#include "characters/KillableFlag.h"

namespace {

constexpr float kLeap = 2;  // metres; nobody walks as far in a physics step

bool IsDead(const Object& who) {
  const auto* flag = who.Find<KillableFlag>();
  return flag && flag->IsDead;
}

auto FindObject(const std::vector<Collider*>& colliders, const Object& object) {
  return std::ranges::find(colliders, &object, [](const Collider* collider) { return &collider->object(); });
}

}  // namespace

bool Visitors::Counts(const Collider& who) const {
  const bool invited = m_tags.empty() || std::ranges::find(m_tags, who.object().tag()) != m_tags.end();
  return invited && Ref(who) && !IsDead(who.object());
}

std::vector<Collider*> Visitors::FindTouching() const {
  std::vector<Collider*> touching;
  // An empty result makes Look send out everyone who was inside, so a dead or stopped owner needs
  // no path of its own.
  if (!Running() || IsDead(object())) return touching;
  for (const Collider* own : object().FindAll<Collider>())
    for (Collider* other : own->Touching())
      if ((own->IsTrigger() || other->IsTrigger()) && Counts(*other) &&
          FindObject(touching, other->object()) == touching.end())
        touching.push_back(other);
  return touching;
}

// One at a time: what is called may change everything.
void Visitors::Look() {
  std::vector<Collider*>& inside = *m_inside;
  // Each pass reports one change and then measures afresh. If one left and another came, the first
  // pass calls Went, the second Came, and the third finds no difference and ends.
  while (true) {
    const std::vector<Collider*> touching = FindTouching();
    const auto isNew = [&](const Collider* who) { return FindObject(inside, who->object()) == inside.end(); };
    const auto isGone = [&](const Collider* who) { return FindObject(touching, who->object()) == touching.end(); };
    if (const auto gone = std::ranges::find_if(inside, isGone); gone != inside.end()) {
      // Taken before the erase, which makes the iterator invalid.
      Collider& who = **gone;
      inside.erase(gone);
      Went(who);
      OnWent.Raise(who);
    } else if (const auto came = std::ranges::find_if(touching, isNew); came != touching.end()) {
      Collider& who = **came;
      // The list changes before the calls, so a Look started from within them doesn't report the
      // same visitor twice.
      inside.push_back(&who);
      Came(who);
      OnCame.Raise(who);
    } else {
      // Another of his colliders may be the one that still touches.
      for (Collider*& who : inside) who = *FindObject(touching, who->object());
      // Nobody in the list is gone at this point, so the lookup above has found a collider for
      // each.
      return;
    }
  }
}

std::vector<Collider*> Visitors::Inside() const {
  std::vector<Collider*> inside;
  if (!Running() || m_inside->empty() || IsDead(object())) return inside;
  const std::vector<Collider*> own = object().FindAll<Collider>();
  for (Collider* who : *m_inside) {
    Bounds bounds = who->WorldBounds();
    // The list can lag behind a teleport. Grown by 2 metres each way, a visitor from x 5 to 6
    // reaches from 3 to 7, and is left out if no collider of the owner meets that.
    bounds.min -= kLeap;
    bounds.max += kLeap;
    if (Counts(*who) && std::ranges::any_of(own, [&](auto* mine) { return mine->WorldBounds().Touches(bounds); }))
      inside.push_back(who);
  }
  return inside;
}

bool Visitors::Has(const Object& who) const {
  const std::vector<Collider*> inside = Inside();
  return FindObject(inside, who) != inside.end();
}

void Visitors::LifeChanged(const Collider& who) {
  // A death alone moves nothing, so both sides are told: his own object and those he touches.
  Lifecycle::TouchesChanged(who.object());
  for (const Collider* other : who.Touching()) Lifecycle::TouchesChanged(other->object());
}
