#pragma once

#include "engine/objects/ComponentType.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

class Collider;
class Component;
class Object;
class Scene;

// Makes, wakes, runs and ends components. Game code uses Object, Component and Scene; the loop and the other
// parts of the engine call this.
class Lifecycle {
 public:
  // The making of one component: its constructor learns from here what it belongs to.
  class Making {
   public:
    Making(Object& object, const ComponentType& type);
    ~Making();
    void* Memory() const { return m_memory; }
    void Done(Component& component);

   private:
    void* m_memory;
    const ComponentType& m_type;
    Handle m_handle;
    bool m_done = false;
  };

  // While one lives, what is made stays asleep; it all wakes together, in tree order, when the outermost ends.
  class Building {
   public:
    Building() { ++s_building; }
    ~Building();
    Building(const Building&) = delete;
  };
  static bool IsBuilding() { return s_building > 0; }
  static void WakeBuilt();                                 // what was built so far
  static void WakeAll(const std::vector<Object*>& roots);  // of a scene that becomes the current one

  static void Added(Component& component);
  static void ActiveChanged(Object& object);  // to match its own flag and its parents'
  static void EnabledChanged(Component& component);
  static void Doom(Object& object);
  static void Doom(Component& component);

  static void RunBegins();
  static void RunFrames();
  static void RunLateFrames();
  static void RunPhysicsSteps();
  static void ApplicationPaused(bool paused);
  static void ApplicationFocused(bool focused);
  static void ApplicationQuits();
  static void BuryDoomed();  // the end of the frame for what was destroyed in it

  // Calls a hook of the object's components that override it; nothing for an inactive or destroyed object.
  static void Contact(Object& object, life::Hook hook, Collider& other);
  static void TouchesChanged(Object& object);
  static void Visibility(Object& object, bool visible);
  static bool AnyOverrides(const Object& object, life::Hook hook);

  // Without a parent, at the root of the scene.
  static Object& MakeObject(std::string name, Object* parent, Scene& scene, bool active = true);
  // The copy sleeps until ActiveChanged is called for it.
  static Object& CopyTree(const Object& original, Object* parent, Scene& scene, bool inactive);
  static int LiveObjects();
  static bool IsLasting(const Component& component);  // kept across scenes

 private:
  struct Shell;  // a copied component before it is constructed
  static Object& CopyShape(const Object& original, Object* parent, Scene& scene, std::vector<Shell>& shells);

  static bool ShouldBeActive(const Object& object);
  static void CollectActivated(Object& object, std::vector<Ref<Component>>& components);
  static void CollectDeactivated(Object& object, std::vector<Ref<Component>>& components);
  static void TurnOn(std::vector<Ref<Component>>& components);
  static void TurnOn(Component& component);
  static void TurnOff(Component& component);
  static void LeaveLists(Component& component);

  template <class Call>
  static void Run(life::Hook hook, const char* name, const Call& call);
  template <class Call>
  static void Tell(Object& object, life::Hook hook, const char* name, const Call& call);

  static void Forget(Object& object);
  static void Forget(Component& component);
  static void RunLastHooks(Object& object);
  static void RunLastHooks(Component& component);
  static void Free(Object& object);
  static void Free(Component& component);

  static inline int s_building = 0;
};
