#pragma once

#include "characters/Visitors.h"
#include "engine/effects/Outline.h"
#include "engine/physics/TriggerRelay.h"
#include "ui/markers/IndicatorController.h"
#include "ui/popups/BasePopup.h"

#include <string>
#include <vector>

// Something that the player uses with a button while he is inside its trigger: a door, a switch, a ladder. A press
// takes the button away until he has been outside, or has closed the popup that it opened.
class InteractObj : public Component, public ButtonUser {
 public:
  Ref<TriggerRelay> _triggerBox;
  std::vector<Ref<Outline>> _outlines;
  bool playerInside = false;
  std::string actionName = "Use";
  Ref<Transform> indicatorTransform;  // where the button is shown; none: on the object itself

  virtual void Interact();  // the press; a subclass acts, and calls this
  void SetOutlinesEnabled(bool enabled);

  bool WantsButton() const override { return !m_used || (m_opened && !m_opened->isShow); }
  float DistanceToPlayer() const override;
  void ShowButton() override;

 protected:
  void Wake() override;
  void TurnedOn() override;
  void Frame() override;
  void TurnedOff() override;
  virtual void OnPlayerEnter(Collider& other);
  virtual void OnPlayerExit(Collider& other);

 private:
  void PlayerCame(Collider& player);
  void PlayerWent(Collider& player);

  Ref<Visitors> m_visitors;
  Ref<Collider> m_player;
  bool m_used = false, m_justUsed = false;
  Ref<UIElement> m_opened;
};
