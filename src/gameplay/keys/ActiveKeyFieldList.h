#pragma once

#include "gameplay/keys/PressableKeyField.h"

// Moves the keys of those fields in which something happens. Comes with the KeyboardKeyManager.
class ActiveKeyFieldList : public Component {
 public:
  std::vector<Ref<PressableKeyField>> m_activeBoxes;

 protected:
  void Wake() override;
  void Frame() override;
};
