#pragma once

#include "characters/Visitors.h"
#include "engine/effects/Outline.h"
#include "engine/physics/TriggerRelay.h"

#include <string>
#include <vector>

// Something that the player uses with a button while he is inside its trigger: a door, a switch, a ladder.
class InteractObj : public Component {
 public:
  Ref<TriggerRelay> _triggerBox;
  std::vector<Ref<Outline>> _outlines;
  bool playerInside = false;
  std::string actionName = "Use";
  Ref<Transform> indicatorTransform;  // where the button is shown; none: on the object itself

  virtual void Interact();  // the press; a subclass acts, and calls this
  void SetOutlinesEnabled(bool enabled);

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;
  virtual void OnPlayerEnter(Collider& other);
  virtual void OnPlayerExit(Collider& other);

 private:
  void PlayerCame(Collider& player);
  void PlayerWent(Collider& player);

  Ref<Visitors> m_visitors;
  Ref<Collider> m_player;
};
