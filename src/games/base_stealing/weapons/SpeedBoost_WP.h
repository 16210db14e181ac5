/*
 * Adds to its holder's speed and acceleration while it is in his hand, and takes the same away
 * afterwards. Show and Hide must therefore come in pairs.
 */
#pragma once

#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/weapons/BaseWeapon.h"

// Makes its holder faster.
class SpeedBoost_WP : public BaseWeapon {
 public:
  // Must not change between Show and Hide, or some of it stays with him.
  float m_speedDelta = 0.35f;  // of his usual speed
  float m_accelerationDelta = 0.5f;

  void Show() override {
    BaseWeapon::Show();
    Add(1);
    if (Owner().IsPlayer()) Pilferix_AudioManager::PlaySpeedCoil();
  }
  void Hide() override {
    BaseWeapon::Hide();
    Add(-1);
  }

 private:
  void Add(float times) {
    Owner().AddSpeedMultiplier(times * m_speedDelta);
    Owner().AddAccelerationMultiplier(times * m_accelerationDelta);
  }
};
