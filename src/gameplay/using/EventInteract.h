#pragma once

#include "engine/events/Event.h"
#include "gameplay/using/BaseInteract.h"

#include <string>

// Something to use that others give a meaning: a shop, a plate, a lever.
//
//   stand.With<EventInteract>([](auto& interact) { interact.nameIndicator = "Shop"; }).InteractAction.Add(...);
class EventInteract : public BaseInteract {
 public:
  Event<> InteractAction;  // used
  Event<> OnCameNear;
  Event<> OnEnterAction;  // the player is near, and its button is about to be shown, or shown anew
  Event<> OnExitAction;
  std::string nameIndicator = "Use";
  Ref<Transform> posIndicator;          // where the button goes; none: to the object itself
  std::function<bool()> CheckCanEnter;  // a further condition for the button
  // Whether the button shows the name and nothing else. A listener of OnEnterAction that names the buttons itself
  // switches it off, for this time.
  bool UpdateText = true;
  float m_xOffset = 0;  // of the buttons

  bool m_hasAds = false;  // costs advertisements:
  int countAds = 0;       // so many,
  int curAds = 0;         // and so many have been watched

  void SetIndicatorName(const std::string& name);

  bool CanShowPrompt() const override { return BaseInteract::CanShowPrompt() && (!CheckCanEnter || CheckCanEnter()); }
  void OnEnterRange() override;  // also to show the button anew
  void OnExitRange() override;

 protected:
  void OnInteract() override { InteractAction.Raise(); }
  Transform& IndicatorPlace() const override { return posIndicator ? *posIndicator : transform(); }
};
