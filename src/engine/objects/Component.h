#pragma once

#include "engine/objects/ComponentType.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Tag.h"
#include "engine/objects/Transform.h"
#include "engine/objects/WakeOrder.h"
#include "engine/time/Routine.h"
#include "engine/time/TweenHandle.h"

#include <cstdint>
#include <functional>

class Collider;
class Object;

// A behaviour of an object. Override only the hooks that you need: the others cost nothing.
//
// The life of a component: constructed, Wake, TurnedOn, Begin, then Frame after Frame; TurnedOff and TurnedOn
// whenever it or its object is switched; TurnedOff and Destroyed at the end. A subclass that overrides a hook
// of a game class calls that class's own first.
class Component {
 public:
  // Who has to wake and begin before others hides this with an earlier step.
  static constexpr int kPriority = WakeOrder::Everybody;

  virtual ~Component();

  Object& object() const { return *m_object; }
  Transform& transform() const;
  Vec3 Position() const { return transform().Position(); }
  bool HasTag(Tag tag) const;

  // The component of this class or interface on the same object: the first, or none.
  template <class T>
  T* Find() const;
  // The same where there must be one: throws with both names if there is none.
  template <class T>
  T& Get() const;
  // Adds a component to the same object, which wakes after `setup`.
  template <class T>
  T& With(const std::function<void(T&)>& setup = nullptr) const;

  // Disabled: no Frame, LateFrame and PhysicsStep; its operations, callbacks, contacts and routines go on.
  void Enable(bool enabled = true);
  bool Enabled() const { return m_enabled; }
  bool Running() const { return m_on; }  // enabled, and its object is active
  void Remove();                         // destroys this component alone

  // Runs the routine's first part at once. Ends with this component, or when its object is deactivated.
  RoutineHandle Start(Routine routine);
  void StopRoutines();

  // Calls an operation later, or again and again, also while the object is inactive. Ends with this component. What is
  // begun in TurnedOn is begun again at the next activation: begin it in Wake, or end it in TurnedOff.
  //   After(0.5f, &Door::Close);
  //   Every(1, [this] { Count(); });  // the first time after a second, or after `first`
  template <class Call>
  TweenHandle After(float seconds, Call call);
  template <class Call>
  TweenHandle Every(float seconds, Call call, float first = -1);
  void CancelCalls();
  template <class Call>
  void CancelCalls(Call operation);  // those of one operation

  const ComponentType& Type() const { return *m_type; }

 protected:
  Component();
  Component(const Component& other);
  Component& operator=(const Component&) { return *this; }

  virtual void Wake() {}       // once, inside the call that first makes the object active
  virtual void TurnedOn() {}   // at every activation, after Wake
  virtual void Begin() {}      // once, before the first frame, after every Wake of the scene
  virtual void Frame() {}      // see Time for the length of the frame
  virtual void LateFrame() {}  // after every Frame, routine and tween
  virtual void PhysicsStep() {}
  virtual void TurnedOff() {}
  virtual void Destroyed() {}

  virtual void TriggerEntered(Collider& /*other*/) {}
  virtual void TriggerStays(Collider& /*other*/) {}  // every physics step between the two
  virtual void TriggerLeft(Collider& /*other*/) {}
  virtual void ContactBegan(Collider& /*other*/) {}
  virtual void ContactStays(Collider& /*other*/) {}
  virtual void ContactEnded(Collider& /*other*/) {}
  // Something else is inside a trigger now, whatever the reason: also where the hooks above say nothing. Most want
  // Visitors instead.
  virtual void TouchesChanged() {}

  virtual void BecameVisible() {}  // to any camera; on an object with a renderer
  virtual void BecameInvisible() {}

  virtual void ApplicationPaused(bool /*paused*/) {}
  virtual void ApplicationFocused(bool /*focused*/) {}
  virtual void ApplicationQuits() {}

 private:
  friend class Lifecycle;
  friend class Object;
  friend Handle life::HandleOf(const Component&);
  friend Handle life::HandleBehind(const Component*);

  Object* m_object;
  const ComponentType* m_type;
  Handle m_handle;
  RoutineOwner m_routines;
  int32_t m_places[life::kListedHooks];  // in the lists of hooks that run again and again; -1 = in none
  bool m_enabled = true;
  bool m_awake = false;
  bool m_on = false;
  bool m_begun = false;
};

#include "engine/time/Delay.h"
