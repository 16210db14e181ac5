#pragma once

#include "engine/objects/Object.h"

// Shows one of two things.
class OnOffToggle : public Component {
 public:
  Ref<Object> m_offObj, m_onObj;

  void SetOn(bool on) const {
    m_offObj->SetActive(!on);
    m_onObj->SetActive(on);
  }
};
