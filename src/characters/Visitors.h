#pragma once

#include "characters/Character.h"
#include "engine/events/Event.h"
#include "engine/physics/Collider.h"

// On a trigger: who is inside. Whoever came also goes: when he walks out, is teleported or dies, when he or the trigger
// is switched off, destroyed or given back to a pool. A zone derives from this:
//
//   class MudPit : public Visitors {
//     void Came(Collider& who) override { WalkingSpeed(who.object()).Multiply("mud", 0.5f); }
//     void Went(Collider& who) override { WalkingSpeed(who.object()).Remove("mud"); }
//   };
//
// and others listen to it. On a character, without tags, it says in which triggers he is.
class Visitors : public Component {
 public:
  std::vector<Tag> m_tags{kPlayerTag};  // who counts; none: everything, also floors
  Event<Collider&> OnCame, OnWent;      // with one of his colliders: an object comes and goes once

  std::vector<Collider*> Inside() const;  // in the order of coming
  bool Has(const Object& who) const;

  // Somebody died or came back, and may still be where he was.
  static void LifeChanged(const Collider& who);

 protected:
  virtual void Came(Collider& /*who*/) {}
  virtual void Went(Collider& /*who*/) {}

  void TurnedOn() override { Look(); }
  void TurnedOff() override { Look(); }
  void TouchesChanged() override { Look(); }

 private:
  void Look();
  bool Counts(const Collider& who) const;
  std::vector<Collider*> FindTouching() const;

  NotCopied<std::vector<Collider*>> m_inside;  // goes before its memory does
};
