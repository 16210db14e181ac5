#pragma once

#include "engine/input/Input.h"
#include "engine/objects/Object.h"

// On a button: at a desk a key taps it, too, wherever a finger could.
class TappedByKey : public Component {
 public:
  Key m_key = Key::Escape;

 protected:
  void Frame() override;
};
