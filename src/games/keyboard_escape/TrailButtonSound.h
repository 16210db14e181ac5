/*
 * Plays a short run of random key sounds when a trail is chosen, cutting off the run before it.
 */
#pragma once

#include "collections/trails/TrailItemShopPopup.h"
#include "gameplay/keys/KeyboardKeyManager.h"

// Lets the player hear what keys sound like with a trail.
class TrailButtonSound : public Component {
 public:
  static constexpr int kKeys = 10;
  static constexpr float kBetween = 0.1f;  // seconds

 protected:
  void Wake() override {
    TrailButtonEvent->Clear();
    TrailButtonEvent->Add(*this, [this, usual = KeyboardKeyManager::Instance->m_keyboardSound](const TrailItem& trail) {
      m_sounds.Stop();
      m_sounds = Start(Play(trail.m_soundData.m_sounds.empty() ? usual : trail.m_soundData));
    });
  }

 private:
  // Takes the sounds by value, so the routine keeps its own copy across the waits: 10 clips, 0.1
  // seconds apart.
  Routine Play(SoundData sounds) {
    for (int i = 0; i < kKeys; ++i) {
      AudioManager::Play(sounds.GetRandomClip());
      co_await Seconds(kBetween);
    }
  }
  RoutineHandle m_sounds;
};
