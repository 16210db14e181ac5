#pragma once

#include "engine/time/Tween.h"
#include "games/keyboard_tower/KeyboardTower_AudioManager.h"

// Chimes when the player lands on it.
class KeyboardTower_PlaySoundOnTrigger : public Component {
 public:
  int soundId = 0;            // of the sweets' sounds
  Ref<Transform> m_squashed;  // gives way under him; may be missing

 protected:
  void TriggerEntered(Collider& other) override {
    if (!other.HasTag(kPlayerTag)) return;
    const auto& sounds = KeyboardTower_AudioManager::Instance->candySound;
    AudioManager::Play(sounds.at(static_cast<std::size_t>(soundId)));
    if (m_squashed) Tween(*m_squashed).ScaleTo({1.12f, 0.6f, 1.12f}).From(Vec3(1)).For(0.12f).ThereAndBack();
  }
};
