#pragma once

#include "gameplay/screen/LentForAd.h"

// Tells others when the player has watched an advertisement for what they lend him, and when that is over.
class CooldownButton : public LentForAd {
 public:
  using Settings = Look;
  CooldownButton() { m_placement = where::rw_x2_tranining; }
  void Build(const Settings& settings);

  Ref<Image> m_fill;  // shows what is left of it
  Ref<Image> m_adIcon;
  Ref<Button> m_button;
  int m_time = 60;  // seconds
  Event<> OnStart, OnEnd;

 protected:
  float Seconds() const override { return static_cast<float>(m_time); }
  void Begins() override { OnStart.Raise(); }
  void Ends() override { OnEnd.Raise(); }
  void Watched() override;
  void Destroyed() override {}  // with it goes the game, and all that listen
};
