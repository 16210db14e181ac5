/*
 * Keeps the tree of objects in order and tells those concerned when it changes. A change of parent
 * runs Detach, then Attach, then informs physics and Lifecycle. Detach needs m_parent as it was,
 * because Siblings, CountChange and TellLayout all go by it. Switching on or off and destroying
 * are passed on to Lifecycle.
 */
#include "engine/objects/Object.h"

#include "engine/interface/Rect.h"
#include "engine/physics/Bodies.h"
#include "engine/program/Log.h"
#include "engine/scenes/Scene.h"
#include "engine/time/TweenRun.h"

#include <stdexcept>

Object::Object(std::string name, Scene& scene) : m_name(std::move(name)), m_scene(&scene) {}

void Object::Missing(const std::type_info& type) const {
  throw std::logic_error(fmt::format("'{}' has no {}", m_name, life::ReadableName(type)));
}

void Object::SetLayer(Layer layer, bool withChildren) {
  m_layer = layer;
  if (withChildren)
    for (Object* child : m_children) child->SetLayer(layer, true);
}

void Object::SetActive(bool active) {
  if (m_activeSelf == active) return;
  m_activeSelf = active;
  TellLayout();
  Lifecycle::ActiveChanged(*this);
}

void Object::Destroy() { Lifecycle::Doom(*this); }

void Object::StopAll() {
  ForEach(Search::All, [](const Object& object) {
    for (Component* component : object.m_components) component->StopRoutines();
  });
  tweens::StopAllBelow(*this);
}

std::vector<Object*>& Object::Siblings() { return m_parent ? m_parent->m_children : m_scene->m_roots; }

// A list of the interface makes room for what it holds as soon as that changes.
void Object::TellLayout() const {
  if (m_parent && m_parent->m_rect) m_parent->m_rect->ContentsChanged();
}

// Counts at every ancestor but not here, so a holder at any level above can compare ChangesBelow
// with an earlier reading.
void Object::CountChange() {
  for (Object* above = m_parent; above; above = above->m_parent) ++above->m_changesBelow;
}

void Object::Detach() {
  std::erase(Siblings(), this);
  CountChange();
  TellLayout();
}

void Object::Attach(Object* parent, Scene& scene) {
  m_parent = parent;
  // The parent's scene wins over the argument. This comes before Siblings(), which finds the list
  // of a root through m_scene.
  EnterScene(parent ? *parent->m_scene : scene);
  Siblings().push_back(this);
  CountChange();
  m_transform.Changed();
  if (m_rect) m_rect->ParentChanged();
  TellLayout();
}

void Object::EnterScene(Scene& scene) {
  // Stopping here relies on a subtree sharing one scene: whoever is already there has its children
  // there too.
  if (m_scene == &scene) return;
  m_scene = &scene;
  for (Object* child : m_children) child->EnterScene(scene);
}

void Object::SetParent(Object* parent, Keep keep) {
  if (parent == m_parent || m_destroyed) return;
  if (parent && parent->m_destroyed) return Destroy();  // it ends with its parent
  // IsUnder counts the object itself, so it can't become its own parent either. Thrown before
  // Detach, this leaves the tree as it was.
  if (parent && parent->IsUnder(*this)) throw std::logic_error("'" + m_name + "' can't stand below itself");
  // Read before Detach and Attach, since they follow from the old parents.
  const Vec3 position = m_transform.Position(), scale = m_transform.Scale();
  const Quat rotation = m_transform.Rotation();
  Detach();
  Attach(parent, *m_scene);
  if (keep == Keep::WorldPlace) {
    m_transform.Place(position, rotation);
    Vec3 own = m_transform.LocalScale();
    // With an own scale of 1 the world scale shows what the new parents contribute. To stay 6 wide
    // where that is 2, the own scale becomes 6 / 2 = 3. An axis that the parents flatten to 0
    // keeps its old own scale.
    m_transform.SetLocalScale(kOne);
    const Vec3 stretched = m_transform.Scale();
    for (int axis = 0; axis < 3; ++axis)
      if (stretched[axis] != 0) own[axis] = scale[axis] / stretched[axis];
    m_transform.SetLocalScale(own);
    TellLayout();  // in a list, the list says where it stands
  }
  // The colliders below may have another body above them now.
  if (m_active) Bodies::PartsChanged(*this);
  Lifecycle::ActiveChanged(*this);
}

Object* Object::FindChild(std::string_view name) const {
  const auto found = std::ranges::find(m_children, name, [](const Object* child) { return child->Name(); });
  return found == m_children.end() ? nullptr : *found;
}

bool Object::IsUnder(const Object& other) const {
  for (const Object* object = this; object; object = object->m_parent)
    if (object == &other) return true;
  return false;
}

int Object::SiblingIndex() const {
  const auto& siblings = const_cast<Object*>(this)->Siblings();
  return static_cast<int>(std::ranges::find(siblings, this) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
  if (m_destroyed || (m_parent && m_parent->m_destroyed)) return;  // its last hooks are called in this order
  auto& siblings = Siblings();
  const auto from = std::ranges::find(siblings, this);
  if (from == siblings.end()) return;
  siblings.erase(from);
  // Counted after the erase: of four siblings three remain, so MoveLast is clamped to 3, the end.
  const int last = static_cast<int>(siblings.size());
  siblings.insert(siblings.begin() + std::clamp(index, 0, last), this);
  m_transform.Changed();
  TellLayout();
}

Object& Object::Root() { return m_parent ? m_parent->Root() : *this; }

void Object::KeepAcrossScenes() { m_scene->Keep(*this); }
