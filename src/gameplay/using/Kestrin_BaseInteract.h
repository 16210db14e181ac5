#pragma once

#include "engine/effects/Outline.h"
#include "engine/objects/Object.h"

// Something that the player uses where it stands: a treadmill, a door, a prisoner who trades. It glows while it is the
// one that a press would use.
class Kestrin_BaseInteract : public Component {
 public:
  Ref<Outline> outlineObj;  // may be missing
  bool canInteract = true;

  virtual void Highlight();
  virtual void Unhighlight();
  virtual void Interact();  // the press; where it isn't allowed, it only says so

  void Show() { object().SetActive(true); }
  void SetOutlineVisible(bool visible);
  bool CanInteract() const { return canInteract; }
  bool Highlighted() const { return m_highlighted; }
  void SetPosition(Vec3 position) { transform().SetPosition(position); }

 protected:
  virtual void OnInteract() = 0;

 private:
  bool m_highlighted = false;
};
