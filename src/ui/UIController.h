#pragma once

#include "engine/events/Event.h"
#include "engine/scenes/Scene.h"
#include "ui/ElementRegistry.h"

#include <deque>
#include <vector>

// Knows the screens and popups of its scene, and shows queued popups one after another.
class UIController : public Component {
 public:
  static inline Ref<UIController> Instance;

  std::vector<Ref<UIElement>> uis;
  Event<> m_postInit;

  // For scene builders: the element belongs to this controller, and lies above all that its canvas shows yet. A popup
  // waits, hidden.
  template <class T>
  T& AddElement() {
    const Inside inside(Screen());
    T& element = Add<T>(ComponentType::Of<T>().name);
    uis.emplace_back(element);
    return element;
  }
  template <class T>
  T& AddPopup() {
    T& popup = AddElement<T>();
    popup.object().SetActive(false);
    return popup;
  }

  void Initialize();

  template <class T>
  static T* GetElement() {
    return s_elements.Get<T>();
  }
  template <class T>
  static void ShowElement() {
    s_elements.Show<T>();
  }
  template <class T>
  static void HideElement() {
    s_elements.Hide<T>();
  }

  // At once if no other popup of the queue is open, else when its turn comes. Forced: at once, above the open one.
  void ShowPopup(UIElement& popup, bool force = false);
  void HidePopup(UIElement& popup);

 protected:
  void Begin() override;
  void Frame() override;

 private:
  Object& Screen() const { return object().Parent() ? *object().Parent() : object(); }
  void ShowNext();

  static inline ElementRegistry s_elements;
  std::deque<Ref<UIElement>> popupQueue;
  Ref<UIElement> currentPopup;
  bool initialized = false;
};
