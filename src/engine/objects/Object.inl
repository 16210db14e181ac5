#pragma once

#include "engine/objects/Lifecycle.h"

// The templates of Object.h and Component.h.

template <class T>
T& Object::With(const std::function<void(T&)>& setup) {
  Lifecycle::Making making(*this, ComponentType::Of<T>());
  T& component = *new (making.Memory()) T();
  making.Done(component);
  if (setup) setup(component);
  Lifecycle::Added(component);
  return component;
}

template <class T>
T& Object::GetOrAdd() {
  T* found = Find<T>();
  return found ? *found : With<T>();
}

template <class T>
T* Object::Find() const {
  for (Component* component : m_components)
    if (T* found = dynamic_cast<T*>(component)) return found;
  return nullptr;
}

template <class T>
T& Object::Get() const {
  if (T* found = Find<T>()) return *found;
  Missing(typeid(T));
}

template <class T>
std::vector<T*> Object::FindAll() const {
  std::vector<T*> found;
  for (Component* component : m_components)
    if (T* match = dynamic_cast<T*>(component)) found.push_back(match);
  return found;
}

template <class T>
T* Object::FindInParents() const {
  for (const Object* object = this; object; object = object->m_parent)
    if (T* found = object->Find<T>()) return found;
  return nullptr;
}

template <class T>
T* Object::FindBelow(Search search) const {
  if (search == Search::Active && !m_activeSelf) return nullptr;
  if (T* found = Find<T>()) return found;
  for (const Object* child : m_children)
    if (T* found = child->FindBelow<T>(search)) return found;
  return nullptr;
}

template <class T>
std::vector<T*> Object::FindAllBelow(Search search) const {
  std::vector<T*> found;
  ForEach(search, [&found](const Object& object) {
    for (Component* component : object.m_components)
      if (T* match = dynamic_cast<T*>(component)) found.push_back(match);
  });
  return found;
}

template <class Visit>
void Object::ForEach(Search search, const Visit& visit) const {
  if (search == Search::Active && !m_activeSelf) return;
  visit(const_cast<Object&>(*this));
  for (const Object* child : m_children) child->ForEach(search, visit);
}

template <class T>
T* Component::Find() const {
  return m_object->Find<T>();
}

template <class T>
T& Component::Get() const {
  return m_object->Get<T>();
}

template <class T>
T& Component::With(const std::function<void(T&)>& setup) const {
  return m_object->With<T>(setup);
}
