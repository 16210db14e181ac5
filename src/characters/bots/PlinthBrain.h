#pragma once

#include "characters/player/PlinthInputHolder.h"
#include "engine/objects/Component.h"

#include <memory>

// Owns a character's input. This one leaves the moving to others: bots write it themselves.
class PlinthBrain : public Component {
 public:
  std::shared_ptr<PlinthInputHolder> m_inputHolder;  // made when it wakes
  Ref<Transform> m_externalRotationReference;        // whose view the input is meant in, as a rule the camera's

  virtual void UpdateInput();

 protected:
  void Wake() override;
};
