#pragma once

#include "characters/Character.h"
#include "characters/bots/WaypointNode.h"
#include "engine/graphics/MeshRenderer.h"

// A switch to step on: for a few seconds something is there that isn't there else. Who steps on it meanwhile doesn't
// make that last longer.
class SwitchTrigger : public Component {
 public:
  Ref<Object> targetObject;
  float activeTime = 4;  // seconds
  std::vector<Tag> tagsToTrigger{kPlayerTag, kBotTag};
  Ref<MeshRenderer> m_renderer;
  Colour onMaterial = Colours::Green, offMaterial = Colours::Usable;
  Ref<WaypointNode> waypointWait;  // bots go on to it while the switch is on; may be missing

  bool IsOn() const { return m_isOn; }

 protected:
  void Begin() override { Show(false); }
  void TurnedOff() override { Show(false); }
  void TriggerEntered(Collider& other) override;

 private:
  void Show(bool on);

  bool m_isOn = false;
  TweenHandle m_end;
};
