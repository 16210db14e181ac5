/*
 * Wanders within bounds that are read once, in Wake, so a box that moves later doesn't take the
 * bot's range with it.
 */
#pragma once

#include "characters/bots/BotBlackboardTimer.h"
#include "characters/bots/BotState.h"
#include "engine/physics/BoxCollider.h"

#include <functional>

// Wanders from place to place inside a box.
class BotWanderZoneState : public BotState {
 public:
  Ref<BoxCollider> m_zone;
  std::function<void(bool)> OnActiveChanged;

  void SetFastMode(bool fast);
  // Counts targets picked since the state was entered, also those given up.
  bool HasMovedTimes(int times) const { return m_moveTimes >= times; }

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 protected:
  // m_zone has to be set before this runs.
  void Wake() override { ZoneBounds = m_zone->WorldBounds(); }

 private:
  void PickNewTarget();

  Vec3 Target{0};
  Bounds ZoneBounds;
  BotBlackboardTimer m_waitComponent;
  BotBlackboardTimer m_timer;  // until it gives a target up
  int m_moveTimes = 0;
  // Without a call to SetFastMode both stay 0, and the bot has hardly a pause.
  float MinWait = 0, MaxWait = 0;
};
