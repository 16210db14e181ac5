#pragma once

#include "characters/bots/BotState.h"
#include "games/money_run/bridge/G67_HidePlace.h"
#include "games/money_run/giants/G67_EnemyDetector.h"

// Runs to a place where giants don't come, and waits there for a while.
class G67_BotHideState : public BotState {
 public:
  std::vector<Ref<G67_HidePlace>> _placesCanHide;
  Ref<G67_EnemyDetector> _CheckEnemy;  // it runs away from where this is
  Ref<G67_HidePlace> currentHide;
  float timeHide = 4;   // seconds
  float m_givesUp = 8;  // if something is in its way: what it fled from has passed
  float maxHideDistance = 50, margins = 1, yMargins = 1;
  bool continueMove = false;
  bool isWaiting = false;

  void Forget();  // it has been brought elsewhere, or the danger is over

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 private:
  Vec3 NextStep() const;

  Vec3 m_hidePoint{0};
  TweenHandle m_wait;
};
