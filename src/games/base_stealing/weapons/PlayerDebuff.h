#pragma once

#include "games/base_stealing/weapons/BeeCameraFOV.h"
#include "games/base_stealing/weapons/CharacterDebuff.h"

// The player also sees the bees.
class PlayerDebuff : public CharacterDebuff {
 public:
  Ref<BeeCameraFOV> m_beeCam;
  Ref<Object> m_beeFilter;  // over the whole screen

 protected:
  void SetDebuffActive(bool on, DebuffType type) override {
    CharacterDebuff::SetDebuffActive(on, type);
    if (type != DebuffType::BEES) return;
    if (m_beeCam) m_beeCam->SetBeeView(on);
    if (m_beeFilter) m_beeFilter->SetActive(on);
  }
};
