#pragma once

#include "engine/objects/Object.h"

// Shows one of its children at a time; the arrow keys go on and back.
class ChildCycler : public Component {
 protected:
  void Begin() override;
  void Frame() override;

 private:
  void Show(int index);

  Ref<Object> m_shown;
};
