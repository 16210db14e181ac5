#pragma once

#include "engine/interface/Rect.h"
#include "engine/interface/Touch.h"

// Something that the player can use, unless it or a group above it is switched off. The base of buttons and the like.
class Control : public Component, public TouchReceiver {
 public:
  Rect& rect() const { return *object().rect(); }

  bool Interactable() const { return m_interactable; }  // its own flag
  void SetInteractable(bool interactable = true);
  bool CanBeUsed() const;  // with all groups above

 protected:
  Control();
  Control(const Control& other) : Component(other), m_interactable(other.m_interactable) {}
  virtual void InteractableChanged() {}

 private:
  bool m_interactable = true;
};
