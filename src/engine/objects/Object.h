#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Layer.h"

#include <concepts>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class Rect;
class Scene;

enum class Keep { WorldPlace, LocalPlace };
enum class Search { Active, All };  // All also finds what is inactive

// Where something stands when it is made: below its parent, or in the world when it has none.
struct Place {
  Vec3 at{0};
  Vec3 turn{0};  // Euler angles
  Vec3 scale{1};
};

// A thing in a scene: a place in the tree, a name, and the components that make it what it is.
// Objects are made by Add and Copy, and end with Destroy or with their scene.
class Object {
 public:
  Object(const Object&) = delete;

  const std::string& Name() const { return m_name; }
  void SetName(std::string name) { m_name = std::move(name); }
  uint64_t Id() const { return uint64_t{m_handle.generation} << 32 | m_handle.slot; }  // never used again
  Tag tag() const { return m_tag; }
  bool HasTag(Tag tag) const { return m_tag == tag; }
  void SetTag(Tag tag) { m_tag = tag; }
  Layer layer() const { return m_layer; }
  void SetLayer(Layer layer, bool withChildren = false);

  Transform& transform() { return m_transform; }
  const Transform& transform() const { return m_transform; }
  Vec3 Position() const { return m_transform.Position(); }
  Rect* rect() const { return m_rect; }  // of an element of the interface; none for what stands in the world

  // Switches the whole subtree before the call returns; hooks run in tree order.
  void SetActive(bool active);
  bool ActiveSelf() const { return m_activeSelf; }  // the own flag
  bool Active() const { return m_active; }          // with all parents
  void Destroy();  // at the end of the frame; every reference to it reads as none at once
  // Ends the routines, tweens and delayed calls of all components here and below. What goes back to a pool keeps them
  // otherwise, and its next user has them too.
  void StopAll();

  Object* Parent() const { return m_parent; }
  // None: to the root of the scene.
  void SetParent(Object* parent, Keep keep = Keep::WorldPlace);
  int ChildCount() const { return static_cast<int>(m_children.size()); }
  Object& Child(int index) const { return *m_children[static_cast<std::size_t>(index)]; }
  Object* FindChild(std::string_view name) const;  // a direct child
  bool IsUnder(const Object& other) const;         // or is it
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void MoveFirst() { SetSiblingIndex(0); }
  void MoveLast() { SetSiblingIndex(std::numeric_limits<int>::max()); }
  Object& Root();
  Scene& scene() const { return *m_scene; }
  // Lives on when another scene is loaded, with all below it. For objects at the root.
  void KeepAcrossScenes();

  // Adds a component. On an active object it wakes before the call returns, after `setup` has set its fields.
  template <class T>
  T& With(const std::function<void(T&)>& setup = nullptr);
  template <class T>
  T& GetOrAdd();

  // Components of a class or interface: on this object in the order they were added, below it depth first.
  template <class T>
  T* Find() const;
  template <class T>
  T& Get() const;
  template <class T>
  std::vector<T*> FindAll() const;
  template <class T>
  T* FindInParents() const;  // itself first
  template <class T>
  T* FindBelow(Search search = Search::Active) const;  // itself first
  template <class T>
  std::vector<T*> FindAllBelow(Search search = Search::Active) const;

  // Visits this object and all below it, depth first.
  template <class Visit>
  void ForEach(Search search, const Visit& visit) const;
  const std::vector<Component*>& Components() const { return m_components; }

  // For those who keep what they have found: how often this was switched on, and how often anything came or went below.
  int Activations() const { return m_activations; }
  int ChangesBelow() const { return m_changesBelow; }

 private:
  friend class Lifecycle;
  friend class Rect;
  friend class Scene;
  friend class Transform;
  friend Handle life::HandleOf(const Object&);

  Object(std::string name, Scene& scene);
  ~Object() = default;

  std::vector<Object*>& Siblings();
  void Detach();
  void Attach(Object* parent, Scene& scene);
  void EnterScene(Scene& scene);
  void TellLayout() const;
  void CountChange();
  [[noreturn]] void Missing(const std::type_info& type) const;

  std::string m_name;
  Handle m_handle;
  Scene* m_scene;
  Object* m_parent = nullptr;
  std::vector<Object*> m_children;
  std::vector<Component*> m_components;
  Transform m_transform{*this};
  Rect* m_rect = nullptr;
  Tag m_tag;
  Layer m_layer;
  int m_activations = 0;
  int m_changesBelow = 0;
  bool m_activeSelf = true;
  bool m_active = false;
  bool m_destroyed = false;
};

#include "engine/objects/Object.inl"
