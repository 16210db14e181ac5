#pragma once

#include "characters/Visitors.h"
#include "characters/moving/IStateChangeSource.h"
#include "characters/player/PlayerView.h"
#include "characters/player/PlinthPlayerBrain.h"

// Where the player stands while he hides. One looks in from outside then, and what he came in with would lead him out
// again as soon as the view has turned.
class HollowMouth : public Visitors, public IStateChangeSource {
 public:
  static constexpr float kLooksIn = 0;  // the view's yaw

 protected:
  void Came(Collider& who) override {
    constexpr float kSameWay = 30;  // degrees
    if (std::abs(DeltaAngle(PlayerView::Instance->m_yaw, kLooksIn)) > kSameWay) who.Get<PlinthPlayerBrain>().LetGo();
    m_onStateChanged.Raise(true);
  }
  void Went(Collider&) override { m_onStateChanged.Raise(false); }
};
