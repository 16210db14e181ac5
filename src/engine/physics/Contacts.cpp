/*
 * Finds out once a step which colliders touch, and tells the hooks of their objects. Step first
 * tests what is marked untested against its neighbours in Space, then tells farewells, ended,
 * staying and new pairs, in that order. What touched before is remembered in Placed::touching, on
 * both sides of a pair, and g_round marks what was seen or tested in this step. Between steps,
 * colliders that are switched off or change their kind cut their links at once, and what is to be
 * heard of it waits in g_farewells and g_changed.
 */
#include "engine/physics/Contacts.h"

#include "engine/objects/Lifecycle.h"
#include "engine/physics/MovesAsOne.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Space.h"
#include "engine/program/Loop.h"

namespace {

// Solid things that rest on each other keep a little apart.
constexpr float kSolidContact = 0.03f;

enum class Change { Began, Stays, Ended };

struct Pair {
  Ref<Collider> a, b;
  Change change;
};

// A solid collider was switched off while it touched this one.
struct Farewell {
  Ref<Collider> to;
  // A bare pointer: Contacts::Destroyed tells and removes the farewells that hold it before its
  // memory goes.
  Collider* gone;
  life::Hook hook;
};

std::vector<Pair> g_ended, g_stays, g_began;
std::vector<Farewell> g_farewells;
std::vector<Object*> g_changed;  // told before anything is freed
uint32_t g_round = 0;

life::Hook HookFor(Change change, bool trigger) {
  // The rows follow the order of Change, the columns are solid and trigger: Ended with a trigger
  // gives kTriggerLeft.
  constexpr life::Hook kHooks[][2] = {{life::kContactBegan, life::kTriggerEntered},
                                      {life::kContactStays, life::kTriggerStays},
                                      {life::kContactEnded, life::kTriggerLeft}};
  return kHooks[static_cast<int>(change)][trigger];
}

// The object of the body that this is a solid part of, unless it is its own.
Object* Whole(const Placed& placed) {
  Object* whole = placed.trigger ? nullptr : placed.whole.Get();
  return whole == placed.object ? nullptr : whole;
}

bool Overrides(const Placed& placed, life::Hook hook) {
  const Object* whole = Whole(placed);
  return Lifecycle::AnyOverrides(*placed.object, hook) || (whole && Lifecycle::AnyOverrides(*whole, hook));
}

// Asked for everything that is near anything that moves, so it looks only once.
bool HearsOfSolids(const Object& object) {
  constexpr uint32_t kHooks = 1u << life::kContactBegan | 1u << life::kContactStays | 1u << life::kContactEnded;
  return std::ranges::any_of(object.Components(),
                             [](const Component* component) { return (component->Type().hooks & kHooks) != 0; });
}

bool HearsOfSolids(const Placed& placed) {
  const Object* whole = Whole(placed);
  return HearsOfSolids(*placed.object) || (whole && HearsOfSolids(*whole));
}

// The parts of one character or body don't touch each other.
bool AreOne(Object& a, Object& b) {
  if (&a == &b) return true;
  // Without a common root there can be no common parent, which spares the search.
  if (&a.Root() != &b.Root()) return false;
  const auto* whole = a.FindInParents<MovesAsOne>();
  return whole && whole == b.FindInParents<MovesAsOne>();
}

auto FindTouch(Placed& placed, const Placed& other) {
  return std::ranges::find(placed.touching, &other, &Placed::Touch::other);
}

// Both sides are linked and unlinked together, so either list can be walked to find the other.
void Link(Placed& a, Placed& b) {
  a.touching.push_back({&b, g_round});
  b.touching.push_back({&a, g_round});
}

void Unlink(Placed& a, Placed& b) {
  if (const auto touch = FindTouch(a, b); touch != a.touching.end()) a.touching.erase(touch);
  if (const auto touch = FindTouch(b, a); touch != b.touching.end()) b.touching.erase(touch);
}

// The cheap questions come before the shapes. Solids touch when up to 0.03 apart, a trigger has no
// such margin. A pair that is known already is not asked again whether it is one.
bool Touch(Placed& a, Placed& b, bool known) {
  const bool trigger = a.trigger || b.trigger;
  if (!trigger && !a.mobile && !b.mobile) return false;
  if (!a.noticed || !b.noticed) return false;
  if (!Physics::CanTouch(a.layer, b.layer)) return false;
  if (!a.shape.Touches(b.shape, trigger ? 0 : kSolidContact)) return false;
  return known || !AreOne(*a.object, *b.object);
}

void Test(Placed& placed) {
  placed.untested = false;
  if (!placed.noticed) return;
  const bool hears = placed.trigger || HearsOfSolids(placed);
  const auto first = static_cast<std::ptrdiff_t>(g_began.size());
  // Widened by the margin that Touch allows, or solids resting just apart would be missed here.
  Bounds bounds = placed.bounds;
  bounds.min -= kSolidContact;
  bounds.max += kSolidContact;
  Space::ForEachNear(bounds, Space::kBoth, [&](Placed& other) {
    // Another that was tested in this round has dealt with the pair already.
    if (&other == &placed || other.tested == g_round || !bounds.Touches(other.bounds)) return;
    // Between two solids of which nobody hears, the costly test of the shapes is spared.
    if (!hears && !other.trigger && !HearsOfSolids(other)) return;
    const auto touch = FindTouch(placed, other);
    const bool known = touch != placed.touching.end();
    if (!Touch(placed, other, known)) return;
    if (known)
      touch->seen = g_round;
    else if (Ref(*placed.collider) && Ref(*other.collider))  // destroyed in this frame: too late to begin
      g_began.push_back({*placed.collider, *other.collider, Change::Began});
  });
  // Sorts just what this call added, so the order of the hooks doesn't hang on the order in which
  // Space finds the neighbours.
  std::sort(g_began.begin() + first, g_began.end(),
            [](const Pair& a, const Pair& b) { return a.b->placed()->order < b.b->placed()->order; });
  // A link that the search didn't renew has ended, unless the other side was tested in this round
  // and has judged it.
  for (const Placed::Touch& touch : placed.touching)
    if (touch.seen != g_round && touch.other->tested != g_round)
      g_ended.push_back({*placed.collider, *touch.other->collider, Change::Ended});
  placed.tested = g_round;
}

void CollectStaying(Placed& placed) {
  for (const Placed::Touch& touch : placed.touching) {
    // The pair is in both lists, so it is collected from the lower order: 3 and 7 meet at 3.
    if (placed.order > touch.other->order) continue;  // its turn comes with the other
    const life::Hook hook = HookFor(Change::Stays, placed.trigger || touch.other->trigger);
    if (Overrides(placed, hook) || Overrides(*touch.other, hook))
      g_stays.push_back({*placed.collider, *touch.other->collider, Change::Stays});
  }
}

// A hook may have switched off or destroyed either side since the pair was found.
void Tell(const Pair& pair) {
  Collider *a = pair.a.Get(), *b = pair.b.Get();
  if (!a || !b || !a->placed() || !b->placed()) return;
  // Linked here and not in Test, so a pair that is switched off before its turn leaves no link and
  // no farewell. For the other changes, a missing link means that an earlier hook has cut it.
  if (pair.change == Change::Began)
    Link(*a->placed(), *b->placed());
  else if (FindTouch(*a->placed(), *b->placed()) == a->placed()->touching.end())
    return;
  if (pair.change == Change::Ended) Unlink(*a->placed(), *b->placed());
  const bool trigger = a->IsTrigger() || b->IsTrigger();
  const life::Hook hook = HookFor(pair.change, trigger);
  Object &objectA = a->object(), &objectB = b->object();
  // Whole() is null for an object that is its own whole, so it isn't told twice.
  Object *wholeA = Whole(*a->placed()), *wholeB = Whole(*b->placed());
  for (Object* object : {&objectA, wholeA})
    if (object) Lifecycle::Contact(*object, hook, *b);
  for (Object* object : {&objectB, wholeB})
    if (object) Lifecycle::Contact(*object, hook, *a);
  if (!trigger || pair.change == Change::Stays) return;
  Lifecycle::TouchesChanged(objectA);
  Lifecycle::TouchesChanged(objectB);
}

void Tell(const Farewell& farewell) {
  const Placed* to = farewell.to ? farewell.to->placed() : nullptr;
  if (!to) return;
  for (Object* object : {to->object, Whole(*to)})
    if (object) Lifecycle::Contact(*object, farewell.hook, *farewell.gone);
}

void Step() {
  Space::Look();
  ++g_round;
  g_ended.clear(), g_stays.clear(), g_began.clear();
  for (Placed* placed : Space::All())
    if (placed->untested) Test(*placed);

  const std::size_t farewells = g_farewells.size();  // what the hooks add is for the next step
  // Copied, as a hook may add farewells and so move the vector's memory.
  for (std::size_t i = 0; i < farewells; ++i) Tell(Farewell(g_farewells[i]));
  g_farewells.erase(g_farewells.begin(), g_farewells.begin() + static_cast<std::ptrdiff_t>(farewells));
  for (std::size_t i = 0; i < g_ended.size(); ++i) Tell(g_ended[i]);
  // After the ended pairs are unlinked and before the new ones are linked, so neither is told that
  // it stays.
  for (Placed* placed : Space::All())
    if (!placed->touching.empty()) CollectStaying(*placed);
  for (std::size_t i = 0; i < g_stays.size(); ++i) Tell(g_stays[i]);
  for (std::size_t i = 0; i < g_began.size(); ++i) Tell(g_began[i]);
}

// Starting the program runs this, which enters Step into the loop.
const bool g_joined = (Loop::Join(Turn::Contacts, Step), true);

}  // namespace

// Whoever is still there hears that a solid collider is gone; a trigger goes without a word.
void Contacts::SwitchedOff(Placed& placed) {
  // Unlink shortens the list by at least one each time, which ends the loop.
  while (!placed.touching.empty()) {
    Placed& other = *placed.touching.back().other;
    Unlink(placed, other);
    if (placed.trigger || other.trigger) g_changed.insert(g_changed.end(), {placed.object, other.object});
    if (!placed.trigger)
      g_farewells.push_back({*other.collider, placed.collider, HookFor(Change::Ended, other.trigger)});
  }
}

// Two of which one is a trigger all the while go on touching.
void Contacts::TriggerChanged(Placed& placed) {
  // A copy, since Unlink erases from the list itself.
  const std::vector<Placed::Touch> touching = placed.touching;
  for (const Placed::Touch& touch : touching) {
    if (touch.other->trigger) continue;
    Unlink(placed, *touch.other);
    // The entry has its new kind by now. Solid means that it was a trigger, so no solid contact
    // ends; else both sides hear that theirs did.
    if (!placed.trigger) {
      g_changed.insert(g_changed.end(), {placed.object, touch.other->object});
      continue;
    }
    g_farewells.push_back({*touch.other->collider, placed.collider, life::kContactEnded});
    g_farewells.push_back({*placed.collider, touch.other->collider, life::kContactEnded});
  }
}

void Contacts::TellChanges() {
  // The list is emptied first, so what the calls add goes to a new one and not to the one being
  // walked.
  for (Object* object : std::exchange(g_changed, {})) Lifecycle::TouchesChanged(*object);
}

// Its memory ends with the frame, so the others hear of it now.
void Contacts::Destroyed(Collider& collider) {
  for (std::size_t i = 0; i < g_farewells.size();) {
    if (g_farewells[i].gone != &collider) {
      ++i;
      continue;
    }
    // Copied and erased before the hooks run, so it isn't told again. The next one moves into its
    // place, so i stays.
    const Farewell farewell = g_farewells[i];
    g_farewells.erase(g_farewells.begin() + static_cast<std::ptrdiff_t>(i));
    Tell(farewell);
  }
}
