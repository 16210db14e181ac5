/*
 * Static events that link the classes talking to the networks with AdsManager, which turns them
 * into status changes and log entries. An action that comes along may be empty, so a receiver must
 * test it before running it.
 */
#pragma once

#include "core/ads/AdsManager.h"
#include "core/services/AdNetwork.h"
#include "engine/events/Event.h"

// What happens to advertisements. An action that comes along is the caller's, for the receiver to run.
class AdEvents {
 public:
  using Action = AdsManager::Action;

  static inline Event<> AppOpenShown;
  static inline Event<> MRecShown;
  static inline Event<> MRecUnavailable;
  static inline Event<> MRecHidden;

  static inline Event<AdError> InterLoadFailed;
  static inline Event<AdInfo> InterLoaded;
  // Raised also when no interstitial was ready and none was attempted.
  static inline Event<where, Action> InterShowFailed;
  static inline Event<where, Action> InterDisplayed;
  static inline Event<AdInfo> InterClicked;
  static inline Event<where, Action> InterHidden;

  static inline Event<AdError> RewardedLoadFailed;
  static inline Event<AdInfo> RewardedLoaded;
  static inline Event<where, Action, AdError, AdInfo> RewardedShowFailed;
  static inline Event<where, AdInfo> RewardedDisplayed;
  static inline Event<AdInfo> RewardedClicked;
  static inline Event<where, Action, AdInfo> RewardedCompleted;
};
