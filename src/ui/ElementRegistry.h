#pragma once

#include "ui/UIElement.h"

#include <unordered_map>

// Finds the elements of a scene by their class: one of each.
class ElementRegistry {
 public:
  void Clear() { m_elements.clear(); }
  void Register(UIElement& element) { m_elements.emplace(&element.Type(), element); }

  // None if there is no element of exactly this class.
  template <class T>
  T* Get() const {
    const auto found = m_elements.find(&ComponentType::Of<T>());
    return found == m_elements.end() ? nullptr : static_cast<T*>(found->second.Get());
  }
  template <class T>
  void Show() const {
    if (T* element = Get<T>(); element && !element->isShow) element->Show();
  }
  template <class T>
  void Hide() const {
    if (T* element = Get<T>(); element && element->isShow) element->Hide();
  }

 private:
  std::unordered_map<const ComponentType*, Ref<UIElement>> m_elements;
};
