#pragma once

#include "engine/objects/Object.h"

#include <concepts>
#include <string>
#include <vector>

// The objects that are there together. One scene is current; what survives scene changes lives in another.
class Scene {
 public:
  explicit Scene(std::string name);
  ~Scene();
  Scene(const Scene&) = delete;

  static Scene& Current();  // while a scene is being built: that one
  static Scene& Lasting();  // what KeepAcrossScenes has moved out of its scene

  const std::string& Name() const { return m_name; }
  const std::vector<Object*>& Roots() const { return m_roots; }
  Object& Templates() const { return *m_templates; }
  void Clear();  // ends every object now; only between two frames

  // For the loading of scenes (see Scenes).
  static void Build(Scene& scene, const std::function<void()>& build);
  static void Replace(std::unique_ptr<Scene> next);

 private:
  friend class Lifecycle;
  friend class Object;
  void Keep(Object& root);
  void Adopt(Object& root);

  std::string m_name;
  std::vector<Object*> m_roots;
  std::vector<Ref<Object>> m_kept;  // across scenes, once it is awake
  Object* m_templates;              // an inactive object that no search sees
  bool m_awake = false;
};

// --- Building ---

// A component that builds its object from settings: its model, its colliders, its other components.
template <class T>
concept Prop = requires(T& prop, const typename T::Settings& settings) {
  prop.Build(settings);
};

// Until one ends, what is made sleeps; then all of it wakes together. Scene builders run inside one.
using Building = Lifecycle::Building;

// These add below the object that is being built (see Inside), else at the root of the scene. What has an operation
// Build makes the rest of its object with it, before anything wakes.
Object& AddObject(std::string name, const Place& place = {});
template <std::derived_from<Component> T>
requires(!Prop<T>) T& Add(std::string name, const Place& place = {});
template <Prop T, std::convertible_to<std::string> Name>  // a template, so that no braces are taken for a name
T& Add(const Name& name, const typename T::Settings& settings = {});
// With what it contains, and named after its class if nobody asks for it by name:
//
//   Add<Row>({.gap = 20}, [&] {
//     Add<Button>({.text = "Yes"});
//     Add<Button>({.text = "No"});
//   });
template <Prop T, std::convertible_to<std::string> Name, std::invocable Contents>
T& Add(const Name& name, const typename T::Settings& settings, const Contents& contents);
template <Prop T, std::invocable Contents>
T& Add(const typename T::Settings& settings, const Contents& contents);
template <Prop T>
T& Add(const typename T::Settings& settings);

// What Add makes while one lives is made below this object.
class Inside {
 public:
  explicit Inside(Object& parent);
  explicit Inside(const Component& parent) : Inside(parent.object()) {}
  ~Inside();
  Inside(const Inside&) = delete;

 private:
  Object* m_before;
};

// What Add makes directly while one lives is a template: no part of the scene, found by nothing, never awake.
// It is there to be copied, and ends with its scene.
class AsTemplate : public Inside {
 public:
  AsTemplate() : Inside(Scene::Current().Templates()) {}
};

// Copies an object with all below it, at the root of the scene or below a parent, with the original's local place
// except for what is given. The copy has the original's own active flag and, if active, wakes before the call returns.
// Named by a component, it returns the copy's same component.
struct CopyTo {
  Object* parent = nullptr;
  std::optional<Vec3> at = {};      // leaves the original's turn and scale
  std::optional<Place> place = {};  // takes the place of all three
  bool inactive = false;            // whatever the original is
};
Object& Copy(const Object& original, const CopyTo& to = {});
Object& Copy(const Object& original, Vec3 position, std::optional<Quat> rotation = {});  // in the world
template <std::derived_from<Component> T, class... To>
T& Copy(const T& original, const To&... to);
template <std::derived_from<Component> T>
T& Copy(const T& original, const CopyTo& to);

// --- Searching the scene and what survives scene changes; not for every frame ---

template <class T>
T* FindInScene(Search search = Search::Active);
template <class T>
std::vector<T*> FindAllInScene(Search search = Search::Active);
Object* FindTagged(Tag tag);
std::vector<Object*> FindAllTagged(Tag tag);

#include "engine/scenes/Scene.inl"
