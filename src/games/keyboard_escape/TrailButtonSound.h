#pragma once

#include "collections/trails/TrailItemShopPopup.h"
#include "core/sound/AudioManager.h"

// Lets the player hear what keys sound like with a trail.
class TrailButtonSound : public Component {
 public:
  static constexpr int kKeys = 10;
  static constexpr float kBetween = 0.1f;  // seconds

 protected:
  void Wake() override {
    TrailButtonEvent->Clear();
    TrailButtonEvent->Add(*this, [this](const TrailItem& trail) {
      m_sounds.Stop();
      m_sounds = Start(Play(trail.m_soundData));
    });
  }

 private:
  Routine Play(SoundData sounds) {
    for (int i = 0; i < kKeys; ++i) {
      if (AudioManager::Instance) AudioManager::Instance->PlaySound(sounds.GetRandomClip());
      co_await Seconds(kBetween);
    }
  }
  RoutineHandle m_sounds;
};
