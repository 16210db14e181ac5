#pragma once

#include "engine/effects/Outline.h"
#include "ui/markers/IndicatorController.h"

// Something that the player uses with a button, which a subclass shows while he is near.
class BaseInteract : public Component, public ProximityInteractable, public ButtonUser {
 public:
  Ref<Outline> outlineObj;  // may be missing
  bool canInteract = true;  // false: a press only tells that it can't be used now
  float _disIndicator = 5;  // how near is near
  bool HideOnClick = true;  // the button goes when it is pressed, until he has been away

  void Interact();  // the press
  void SetOutlineVisible(bool visible);

  // Whether it is offered to the player at all: from the moment that it is turned on, if nobody says otherwise.
  void RegisterSelf() { InteractProximityRegistry::Register(*this); }
  void UnregisterSelf() { InteractProximityRegistry::Unregister(*this); }

  bool IsInRange() const override { return m_inRange; }
  float GetInteractDistance() const override { return _disIndicator; }
  Vec3 GetPosition() const override { return Position(); }
  bool CanShowPrompt() const override;
  void OnEnterRange() override;
  void OnExitRange() override;

  bool WantsButton() const override { return m_wantsButton; }
  float DistanceToPlayer() const override { return InteractProximityRegistry::DistanceTo(*this); }
  void ShowButton() override { OnEnterRange(); }

 protected:
  virtual void OnInteract() = 0;
  virtual Transform& IndicatorPlace() const { return transform(); }  // where its button is shown
  void TurnedOn() override { RegisterSelf(); }
  void TurnedOff() override;

 private:
  bool m_inRange = false;
  bool m_wantsButton = false;
};
