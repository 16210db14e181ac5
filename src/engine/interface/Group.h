#pragma once

#include "engine/interface/Rect.h"

// Rules over an element and all below it.
class Group : public Component {
 public:
  Group();
  Group(const Group& other);
  ~Group() override;
  Rect& rect() const { return *object().rect(); }

  float Alpha() const { return m_alpha; }
  void SetAlpha(float alpha) { m_alpha = alpha; }
  bool Interactable() const { return m_interactable; }
  void SetInteractable(bool interactable) { m_interactable = interactable; }
  bool BlocksPointers() const { return m_blocksPointers; }
  // Without it, touches pass through to what is behind.
  void BlockPointers(bool blocks = true) { m_blocksPointers = blocks; }

  static bool LetsUse(const Object& element);  // false if a group above it isn't interactable

 private:
  float m_alpha = 1;
  bool m_interactable = true;
  bool m_blocksPointers = true;
};
