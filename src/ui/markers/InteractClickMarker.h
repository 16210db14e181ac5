#pragma once

#include "engine/events/Event.h"
#include "ui/buttons/ButtonClickIndicator.h"
#include "ui/markers/TargetIndicator.h"

// Carries the buttons of the IndicatorController. It follows the thing that they belong to without being a part of it:
// things may go at any time, and the buttons stay.
class InteractClickMarker : public TargetIndicator {
 public:
  Event<const std::vector<ButtonClickIndicator*>&> OnButtonsMade;  // the main one first

  void Follow(const Transform* thing);  // none: stays where it is
  const Transform* Followed() const { return m_thing.Get(); }
  void SetHidden(bool hidden) { objectPart.onScreen.hide = objectPart.offScreen.hide = hidden; }

 protected:
  void Begin() override { Track(); }  // the first thing may want the buttons before the first picture
  void LateFrame() override;
  void ObjectCreated(Object& buttons) override;

 private:
  Ref<const Transform> m_thing;
};
