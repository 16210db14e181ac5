/*
 * Carries objects and components from their making through waking, switching and hooks to their
 * end. Each takes a slot in a table whose generation tells a live handle from a stale one.
 * Activation marks a whole tree and collects its components, then wakes and turns them on by
 * priority, which enters them in the lists of repeated hooks and queues their Begin. Destroying
 * only kills handles and fills the doomed lists; BuryDoomed later runs the last hooks and then
 * frees the memory. While a Building lasts, waking is put off until the outermost one ends.
 */
#include "engine/objects/Lifecycle.h"

#include "engine/objects/Object.h"
#include "engine/program/Log.h"
#include "engine/scenes/Scene.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <limits>

// --- The table of living things ---

namespace life {

namespace {

// The first slot is nothing's: an empty handle leads there and finds another generation.
constexpr uint32_t kFirstSlots = 1024;
std::vector<Slot> g_table(kFirstSlots);
std::vector<uint32_t> g_freeSlots;
uint32_t g_usedSlots = 1;

// Freed slots are used again first. Otherwise the next new one is taken, and the table doubles
// when it is full: slot 1024 makes it grow to 2048.
Handle TakeSlot(void* base) {
  uint32_t slot;
  if (!g_freeSlots.empty()) {
    slot = g_freeSlots.back();
    g_freeSlots.pop_back();
  } else {
    slot = g_usedSlots++;
    if (slot == g_table.size()) {
      g_table.resize(g_table.size() * 2);
      // Growing may move the table, so the shared pointer has to follow.
      slots = g_table.data();
    }
  }
  g_table[slot].base = base;
  return {slot, g_table[slot].generation};
}

// Raises the generation once a life at most: FreeSlot calls this again for a handle that died when
// its owner was doomed. Until FreeSlot the slot isn't given to anybody else.
void Forget(Handle handle) {
  if (Alive(handle)) ++g_table[handle.slot].generation;
}

void FreeSlot(Handle handle) {
  Forget(handle);
  g_freeSlots.push_back(handle.slot);
}

}  // namespace

// Has to stay below g_table, since globals of one file are initialized from top to bottom.
Slot* slots = g_table.data();
bool copying = false;

Handle HandleOf(const Component& component) { return component.m_handle; }
Handle HandleOf(const Object& object) { return object.m_handle; }
Handle HandleOf(const Transform& transform) { return HandleOf(transform.object()); }
Handle HandleBehind(const Component* component) { return component ? component->m_handle : Handle{}; }

}  // namespace life

namespace {

// What the constructor of a component asks for.
struct Birth {
  Object* object = nullptr;
  const ComponentType* type = nullptr;
  Handle handle;
} g_birth;

// Those whose hook runs again and again, in the order in which they were turned on, lower priorities first.
class HookList {
 public:
  // Returns the place, which the component keeps for Remove. After priorities 0 and 5, another 0
  // marks the list as unsorted; the next Tidy moves it before the 5.
  int32_t Add(Component& component) {
    m_unsorted |= component.Type().priority < m_lastPriority;
    m_lastPriority = std::max(m_lastPriority, component.Type().priority);
    m_components.push_back(&component);
    return static_cast<int32_t>(m_components.size() - 1);
  }
  // Leaves a hole instead of closing the gap, so that the places of the others stay right and a
  // running loop skips nobody.
  void Remove(int32_t place) {
    m_components[static_cast<std::size_t>(place)] = nullptr;
    m_holes = true;
  }
  template <class Placed>
  void Tidy(const Placed& placed) {
    if (!m_holes && !m_unsorted) return;
    std::erase(m_components, nullptr);
    if (m_unsorted)
      std::ranges::stable_sort(m_components, {}, [](const Component* component) { return component->Type().priority; });
    // Everybody may have moved, so each learns its new place; a later Remove would otherwise empty
    // somebody else's.
    for (std::size_t i = 0; i < m_components.size(); ++i) placed(*m_components[i], static_cast<int32_t>(i));
    m_holes = m_unsorted = false;
  }
  // Who joins while the hooks run has its turn the next time.
  template <class Call>
  void Run(const Call& call) {
    // Goes by index up to the old count, because a hook may add to the vector and so move its
    // elements.
    const std::size_t count = m_components.size();
    for (std::size_t i = 0; i < count; ++i)
      if (Component* component = m_components[i]) call(*component);
  }

 private:
  std::vector<Component*> m_components;
  int m_lastPriority = std::numeric_limits<int>::min();  // of all that ever joined
  bool m_holes = false;
  bool m_unsorted = false;
};

std::array<HookList, life::kListedHooks> g_lists;
std::vector<Ref<Component>> g_toBegin;
std::vector<Ref<Object>> g_builtObjects;
std::vector<Ref<Component>> g_builtComponents;
std::vector<Object*> g_doomedObjects;
std::vector<Component*> g_doomedComponents;
int g_liveObjects = 0;

int PriorityOf(const Ref<Component>& component) { return component ? component->Type().priority : 0; }

void* Allocate(const ComponentType& type) { return ::operator new(type.size, std::align_val_t(type.alignment)); }
void Release(void* memory, const ComponentType& type) {
  ::operator delete(memory, type.size, std::align_val_t(type.alignment));
}

// One hook that throws must not take the game down with it.
template <class Call>
void Guarded(const Component& component, const char* hook, const Call& call) {
  // The log line may still name a component that destroyed itself in the hook, as its memory lasts
  // until BuryDoomed.
  try {
    call();
  } catch (const std::exception& error) {
    Log::Error("{} of {} on '{}' failed: {}", hook, component.Type().name, component.object().Name(), error.what());
  }
}

}  // namespace

// --- Being made ---

Component::Component() : m_object(g_birth.object), m_type(g_birth.type), m_handle(g_birth.handle) {
  if (!m_object) {
    Log::Error("a component was made without an object; use With");
    std::abort();
  }
  std::ranges::fill(m_places, -1);
  // Used up at once: a component that is then made without a Making finds no object and aborts
  // above.
  g_birth = {};
}

// Only the switch is copied. The copy has its own object and handle, is in no list, and has yet to
// wake and begin.
Component::Component(const Component& other) : Component() { m_enabled = other.m_enabled; }

// Memory and handle come before the constructor runs, which picks them up from g_birth. Unless
// Done is called, the destructor gives both back.
Lifecycle::Making::Making(Object& object, const ComponentType& type) : m_memory(Allocate(type)), m_type(type) {
  g_birth = {&object, &type, life::TakeSlot(m_memory)};
  m_handle = g_birth.handle;
}

Lifecycle::Making::~Making() {
  if (m_done) return;  // else its constructor has thrown
  life::FreeSlot(m_handle);
  Release(m_memory, m_type);
}

void Lifecycle::Making::Done(Component& component) {
  component.m_object->m_components.push_back(&component);
  m_done = true;
}

Object& Lifecycle::MakeObject(std::string name, Object* parent, Scene& scene, bool active) {
  auto* object = new Object(std::move(name), scene);
  object->m_handle = life::TakeSlot(object);
  object->m_activeSelf = active;
  // The parent must be known before the activation below, since ShouldBeActive asks it.
  object->Attach(parent, scene);
  ++g_liveObjects;
  if (s_building > 0)
    g_builtObjects.emplace_back(*object);
  else
    ActiveChanged(*object);
  return *object;
}

Lifecycle::Building::~Building() {
  // Wakes while the count is still 1; WakeBuilt puts that back before it is lowered here.
  if (s_building == 1) WakeBuilt();
  --s_building;
}

void Lifecycle::WakeBuilt() {
  // With the count at 0, whatever the hooks make wakes at once instead of joining the lists that
  // are being emptied.
  const int building = std::exchange(s_building, 0);
  std::vector<Ref<Component>> toWake;
  // A child whose parent was collected a moment ago is already active and isn't collected twice.
  for (const Ref<Object>& object : std::exchange(g_builtObjects, {}))
    if (object && !object->m_active && ShouldBeActive(*object)) CollectActivated(*object, toWake);
  for (const Ref<Component>& component : std::exchange(g_builtComponents, {}))
    if (component && !component->m_awake) toWake.push_back(component);
  TurnOn(toWake);
  s_building = building;
}

// The scene must be marked awake before, or no root counts as active. Everything is collected
// before the first Wake, so priorities hold across all the roots.
void Lifecycle::WakeAll(const std::vector<Object*>& roots) {
  std::vector<Ref<Component>> toWake;
  for (Object* root : roots)
    if (ShouldBeActive(*root)) CollectActivated(*root, toWake);
  TurnOn(toWake);
}

void Lifecycle::Added(Component& component) {
  // On an inactive object it simply waits: activation collects all components of the object.
  if (!component.m_object->m_active) return;
  if (s_building > 0)
    g_builtComponents.emplace_back(component);
  else
    TurnOn(component);
}

// --- Copying ---

struct Lifecycle::Shell {
  const Component* original;
  void* memory;
  Object* object;
  Handle handle;
};

// Makes the objects of the tree with raw memory for their components, and notes in each original's
// slot which slot its copy has. The components are constructed later, in the order of the shells.
Object& Lifecycle::CopyShape(const Object& original, Object* parent, Scene& scene, std::vector<Shell>& shells) {
  auto* object = new Object(original.m_name, scene);
  object->m_handle = life::TakeSlot(object);
  ++g_liveObjects;
  life::slots[original.m_handle.slot].copy = object->m_handle.slot;
  object->m_tag = original.m_tag;
  object->m_layer = original.m_layer;
  object->m_activeSelf = original.m_activeSelf;
  object->m_transform.m_position = original.m_transform.m_position;
  object->m_transform.m_rotation = original.m_transform.m_rotation;
  object->m_transform.m_scale = original.m_transform.m_scale;
  object->m_parent = parent;
  object->m_transform.m_stale = true;
  object->m_components.reserve(original.m_components.size());
  for (const Component* component : original.m_components) {
    void* memory = Allocate(component->Type());
    shells.push_back({component, memory, object, life::TakeSlot(memory)});
    life::slots[component->m_handle.slot].copy = shells.back().handle.slot;
  }
  object->m_children.reserve(original.m_children.size());
  for (const Object* child : original.m_children)
    object->m_children.push_back(&CopyShape(*child, object, scene, shells));
  return *object;
}

Object& Lifecycle::CopyTree(const Object& original, Object* parent, Scene& scene, bool inactive) {
  // Checked before anything is made, so that this error leaves nothing to undo.
  original.ForEach(Search::All, [](const Object& object) {
    for (const Component* component : object.m_components)
      if (!component->Type().copy)
        throw std::logic_error(
            fmt::format("'{}' can't be copied: its {} can't", object.m_name, component->Type().name));
  });

  // Everything gets its place and handle first, so that each copied reference already finds where to point.
  static std::vector<Shell> shells;
  shells.clear();
  Object& copy = CopyShape(original, nullptr, parent ? *parent->m_scene : scene, shells);
  const auto done = [&original] {
    life::copying = false;
    // Slot 0 is nobody's, so 0 stands for "has no copy".
    for (const Shell& shell : shells) life::slots[shell.original->m_handle.slot].copy = 0;
    original.ForEach(Search::All, [](const Object& object) { life::slots[object.m_handle.slot].copy = 0; });
  };
  life::copying = true;
  std::size_t next = 0;
  try {
    for (; next < shells.size(); ++next) {
      const Shell& shell = shells[next];
      g_birth = {shell.object, &shell.original->Type(), shell.handle};
      shell.object->m_components.push_back(shell.original->Type().copy(shell.memory, *shell.original));
    }
  } catch (...) {
    // The shells before `next` hold finished components, which go with Free(copy). The rest, with
    // the one that threw, are bare memory and handles. If the second of three throws, `next` is 1
    // and shells 1 and 2 are released here.
    done();
    for (; next < shells.size(); ++next) {
      life::FreeSlot(shells[next].handle);
      Release(shells[next].memory, shells[next].original->Type());
    }
    Free(copy);
    throw;
  }
  done();

  // Switches off the root alone; its children keep the switches of their originals.
  if (inactive) copy.m_activeSelf = false;
  copy.Attach(parent, *copy.m_scene);
  return copy;
}

// --- Switching on and off ---

// What is added below something that was destroyed sleeps until it ends with that: who builds it may rely on it.
bool Lifecycle::ShouldBeActive(const Object& object) {
  if (!object.m_activeSelf || object.m_destroyed) return false;
  return object.m_parent ? object.m_parent->m_active && !object.m_parent->m_destroyed : object.m_scene->m_awake;
}

// Marks the tree from the top down and runs no hook, so the first Wake already sees all of it
// active. A child that is switched off itself stays out with everything below it.
void Lifecycle::CollectActivated(Object& object, std::vector<Ref<Component>>& components) {
  if (!object.m_activeSelf) return;
  object.m_active = true;
  ++object.m_activations;
  for (Component* component : object.m_components) components.emplace_back(*component);
  for (Object* child : object.m_children) CollectActivated(*child, components);
}

void Lifecycle::CollectDeactivated(Object& object, std::vector<Ref<Component>>& components) {
  // Nothing below an inactive object is active, so the walk can end here.
  if (!object.m_active) return;
  object.m_active = false;
  for (Component* component : object.m_components) components.emplace_back(*component);
  for (Object* child : object.m_children) CollectDeactivated(*child, components);
}

void Lifecycle::ActiveChanged(Object& object) {
  const bool active = ShouldBeActive(object);
  if (active == object.m_active) return;
  // Only waking waits for the end of the building; switching off happens at once.
  if (active && s_building > 0) {
    g_builtObjects.emplace_back(object);
    return;
  }
  std::vector<Ref<Component>> components;
  if (active) {
    CollectActivated(object, components);
    TurnOn(components);
  } else {
    CollectDeactivated(object, components);
    for (const Ref<Component>& component : components)
      if (component && !component->m_object->m_active) {
        // An earlier hook may have switched the object on again, hence the check above. This hook
        // may in turn remove the component, so the reference is asked once more before its
        // routines stop.
        TurnOff(*component);
        if (component) component->m_routines.StopAll();
      }
  }
}

// Routines go on here, unlike when the object is deactivated. One that hasn't woken yet is left to
// the pass that wakes it, which looks at the switch itself.
void Lifecycle::EnabledChanged(Component& component) {
  if (!component.m_enabled)
    TurnOff(component);
  else if (component.m_object->m_active && component.m_awake)
    TurnOn(component);
}

void Lifecycle::TurnOn(std::vector<Ref<Component>>& components) {
  // Sorting is skipped when all priorities are 0. It is stable, so among equals parents stay
  // before their children.
  if (std::ranges::any_of(components, [](const auto& component) { return PriorityOf(component) != 0; }))
    std::ranges::stable_sort(components, {}, PriorityOf);
  for (const Ref<Component>& component : components)
    if (component) TurnOn(*component);
}

void Lifecycle::TurnOn(Component& component) {
  const Ref<Component> alive(component);
  // What last hooks add to something that ends, or switch on in it, must not come to life again.
  if (!alive || !component.m_object->m_active || component.m_object->m_destroyed) return;
  if (!component.m_awake) {
    // Set before the hook, so that switching the component from inside Wake can't wake it again.
    component.m_awake = true;
    Guarded(component, "Wake", [&] { component.Wake(); });
  }
  if (!alive || component.m_on || !component.m_enabled || !component.m_object->m_active) return;
  // Wake may have removed, disabled or already turned on the component, so all that was checked
  // again above. A disabled one has woken but gets no further.
  component.m_on = true;
  for (uint32_t hook = 0; hook < life::kListedHooks; ++hook)
    if (component.Type().Overrides(static_cast<life::Hook>(hook)))
      component.m_places[hook] = g_lists[hook].Add(component);
  // May be queued twice if it is switched off and on before its Begin; RunBegins skips the second.
  if (!component.m_begun) g_toBegin.push_back(alive);
  Guarded(component, "TurnedOn", [&] { component.TurnedOn(); });
}

// Harmless when repeated: the places are -1 after the first time. Forget leaves the lists, and
// TurnOff does it again at burial.
void Lifecycle::LeaveLists(Component& component) {
  for (uint32_t hook = 0; hook < life::kListedHooks; ++hook)
    if (component.m_places[hook] >= 0) g_lists[hook].Remove(std::exchange(component.m_places[hook], -1));
}

void Lifecycle::TurnOff(Component& component) {
  if (!component.m_on) return;
  component.m_on = false;
  LeaveLists(component);
  Guarded(component, "TurnedOff", [&] { component.TurnedOff(); });
}

// --- Running ---

void Lifecycle::RunBegins() {
  // A Begin may turn on others, which begin in another round of the same call. One that is off by
  // now is dropped, and queued again when it is next turned on.
  while (!g_toBegin.empty()) {
    std::vector<Ref<Component>> components = std::exchange(g_toBegin, {});
    std::ranges::stable_sort(components, {}, PriorityOf);
    for (const Ref<Component>& component : components) {
      if (!component || !component->m_on || component->m_begun) continue;
      component->m_begun = true;
      Guarded(*component, "Begin", [&] { component->Begin(); });
    }
  }
}

template <class Call>
void Lifecycle::Run(life::Hook hook, const char* name, const Call& call) {
  // Tidied only before the hooks run, never between them, as moving entries would upset the loop.
  g_lists[hook].Tidy([hook](Component& component, int32_t place) { component.m_places[hook] = place; });
  g_lists[hook].Run([&](Component& component) { Guarded(component, name, [&] { call(component); }); });
}

void Lifecycle::RunFrames() {
  Run(life::kFrame, "Frame", [](Component& component) {
    // What a Frame hook turns on is listed at once but has its first Frame only after its Begin.
    if (component.m_begun) component.Frame();
  });
}
void Lifecycle::RunLateFrames() {
  Run(life::kLateFrame, "LateFrame", [](Component& component) {
    if (component.m_begun) component.LateFrame();
  });
}
void Lifecycle::RunPhysicsSteps() {
  Run(life::kPhysicsStep, "PhysicsStep", [](Component& component) {
    if (component.m_begun) component.PhysicsStep();
  });
}
void Lifecycle::ApplicationPaused(bool paused) {
  Run(life::kApplicationPaused, "ApplicationPaused",
      [=](Component& component) { component.ApplicationPaused(paused); });
}
void Lifecycle::ApplicationFocused(bool focused) {
  Run(life::kApplicationFocused, "ApplicationFocused",
      [=](Component& component) { component.ApplicationFocused(focused); });
}
void Lifecycle::ApplicationQuits() {
  Run(life::kApplicationQuits, "ApplicationQuits", [](Component& component) { component.ApplicationQuits(); });
}

template <class Call>
void Lifecycle::Tell(Object& object, life::Hook hook, const char* name, const Call& call) {
  if (!object.m_active || object.m_destroyed) return;
  // A hook may destroy the object: its handle then dies and ends the loop, while its memory can
  // still be read.
  const Ref<Object> alive(object);
  for (std::size_t i = 0; alive && object.m_active && i < object.m_components.size();) {
    Component& component = *object.m_components[i];
    // Asks whether it is awake, not whether it is on, so disabled components are told too. If the
    // second of three removes itself, the third moves to index 1 and is next.
    if (component.m_awake && component.Type().Overrides(hook)) Guarded(component, name, [&] { call(component); });
    // A hook may remove its own component: then the next one has moved up.
    if (i < object.m_components.size() && object.m_components[i] == &component) ++i;
  }
}

void Lifecycle::Contact(Object& object, life::Hook hook, Collider& other) {
  Tell(object, hook, "a contact", [&](Component& component) {
    switch (hook) {
      case life::kTriggerEntered: return component.TriggerEntered(other);
      case life::kTriggerStays: return component.TriggerStays(other);
      case life::kTriggerLeft: return component.TriggerLeft(other);
      case life::kContactBegan: return component.ContactBegan(other);
      case life::kContactStays: return component.ContactStays(other);
      case life::kContactEnded: return component.ContactEnded(other);
      default: return;
    }
  });
}

void Lifecycle::TouchesChanged(Object& object) {
  Tell(object, life::kTouchesChanged, "TouchesChanged", [](Component& component) { component.TouchesChanged(); });
}

void Lifecycle::Visibility(Object& object, bool visible) {
  Tell(object, visible ? life::kBecameVisible : life::kBecameInvisible, "visibility",
       [=](Component& component) { visible ? component.BecameVisible() : component.BecameInvisible(); });
}

// Goes by the classes alone: sleeping and disabled components count as well.
bool Lifecycle::AnyOverrides(const Object& object, life::Hook hook) {
  return std::ranges::any_of(object.m_components,
                             [hook](const Component* component) { return component->Type().Overrides(hook); });
}

// --- Ending ---

void Lifecycle::Forget(Object& object) {
  // Marks the whole tree, so that neither a child nor a component of it can be doomed a second
  // time. Repeating it does no harm.
  object.m_destroyed = true;
  life::Forget(object.m_handle);
  for (Component* component : object.m_components) Forget(*component);
  for (Object* child : object.m_children) Forget(*child);
}

void Lifecycle::Forget(Component& component) {
  life::Forget(component.m_handle);
  LeaveLists(component);
  component.m_routines.StopAll();
}

// It leaves the tree at once, so that no search finds it, but still knows its parent: its last hooks may ask.
void Lifecycle::Doom(Object& object) {
  if (object.m_destroyed) return;
  object.Detach();
  Forget(object);
  g_doomedObjects.push_back(&object);
}

void Lifecycle::Doom(Component& component) {
  // One that belongs to a destroyed object is forgotten already and is freed with that object.
  if (!life::Alive(component.m_handle)) return;
  // Out of the object's list, so that freeing the object doesn't free it again.
  std::erase(component.m_object->m_components, &component);
  Forget(component);
  g_doomedComponents.push_back(&component);
}

// What never woke gets no Destroyed, and what was off gets no second TurnedOff.
void Lifecycle::RunLastHooks(Component& component) {
  TurnOff(component);
  if (component.m_awake) Guarded(component, "Destroyed", [&] { component.Destroyed(); });
}

void Lifecycle::RunLastHooks(Object& object) {
  // By index, because a last hook may still add components or children. Those never wake but are
  // freed with the tree.
  for (std::size_t i = 0; i < object.m_components.size(); ++i) RunLastHooks(*object.m_components[i]);
  for (std::size_t i = 0; i < object.m_children.size(); ++i) RunLastHooks(*object.m_children[i]);
}

// Type, handle and memory are fetched first, since the destructor ends the component. The slot
// knows where the memory starts, which needn't be the address of the Component part.
void Lifecycle::Free(Component& component) {
  const ComponentType& type = component.Type();
  const Handle handle = component.m_handle;
  void* memory = life::slots[handle.slot].base;
  component.~Component();
  life::FreeSlot(handle);
  Release(memory, type);
}

void Lifecycle::Free(Object& object) {
  for (Object* child : object.m_children) Free(*child);
  // Components go in the reverse order of their adding, after those of the children.
  for (auto component = object.m_components.rbegin(); component != object.m_components.rend(); ++component)
    Free(**component);
  life::FreeSlot(object.m_handle);
  delete &object;
  --g_liveObjects;
}

void Lifecycle::BuryDoomed() {
  // Last hooks may destroy more, and may still look at what ends with them: memory goes when all have run.
  std::vector<Object*> objects;
  std::vector<Component*> components;
  while (!g_doomedObjects.empty() || !g_doomedComponents.empty()) {
    for (Component* component : std::exchange(g_doomedComponents, {})) {
      RunLastHooks(*component);
      components.push_back(component);
    }
    for (Object* object : std::exchange(g_doomedObjects, {})) {
      // Doing this again reaches what joined the tree after it was doomed.
      Forget(*object);  // also what was added since
      RunLastHooks(*object);
      objects.push_back(object);
    }
  }
  // Single components go before the objects, as the object that they point to may be among those.
  // What a destructor dooms now waits for the next call.
  for (Component* component : components) Free(*component);
  for (Object* object : objects) Free(*object);
}

int Lifecycle::LiveObjects() { return g_liveObjects; }

bool Lifecycle::IsLasting(const Component& component) { return &component.object().scene() == &Scene::Lasting(); }
