#pragma once

#include "characters/moving/PlinthStat.h"
#include "gameplay/screen/CooldownButton.h"

// For an advertisement, a stat of the player is multiplied for as long as the button rests.
class VideoStatBonus : public Component {
 public:
  Ref<PlinthStat> m_videoStat;
  Ref<CooldownButton> m_btn;
  float m_add = 2;

 protected:
  void Wake() override {
    m_btn->OnStart.Add(*this, [this] { m_videoStat->Multiply(m_add); });
    m_btn->OnEnd.Add(*this, [this] { m_videoStat->Multiply(1 / static_cast<double>(m_add)); });
  }
};
