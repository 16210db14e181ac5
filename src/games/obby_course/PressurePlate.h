#pragma once

#include "characters/Visitors.h"
#include "engine/graphics/MeshRenderer.h"

// Stays down for as long as somebody stands on it.
class PressurePlate : public Visitors {
 public:
  PressurePlate() { m_tags.push_back(kBotTag); }

  Event<PressurePlate&> PlateOnAction, PlateOffAction;
  MaterialRef m_onMaterial, m_offMaterial;
  Ref<MeshRenderer> m_renderer;  // none: the one on its object
  bool IsOn = false;
  bool IsPlayerOn = false;  // it was he who pressed it

  void SetOn(bool on);

 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;
};
