#pragma once

#include "characters/player/PlayerView.h"

// While he hides on a balcony, his view turns a little towards the bridge: there he sees the giant that he hides from,
// and when the way is free. What he steers stays along the bridge meanwhile, so that a resting thumb doesn't walk him
// out. Whoever turns the view himself has it as he likes.
class BalconyView : public Component {
 protected:
  void Begin() override;
  void Frame() override;

 private:
  float Side() const;
  void TurnTo(float wanted);

  Ref<PlayerView> m_view;
  Ref<Transform> m_steers;           // what his input is meant in
  float m_wanted = 0, m_turned = 0;  // degrees
  float m_before = 0;                // the view's yaw, without the turn
  bool m_isHis = false;              // he has turned it himself, until he is off the balcony
  TweenHandle m_turns;
};
