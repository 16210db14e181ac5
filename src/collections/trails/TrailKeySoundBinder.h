#pragma once

#include "collections/trails/TrailItemShopPopup.h"
#include "gameplay/keys/KeyboardKeyManager.h"

// Keys under the player sound like the trail that he has chosen.
class TrailKeySoundBinder : public Component {
 public:
  Ref<KeyboardKeyManager> m_manager;
  Ref<TrailItemShopPopup> m_shop;

 protected:
  void Wake() override {
    m_shop->OnTrailSelected.Add(*this, [this, usual = m_manager->m_keyboardSound](const TrailItem& trail) {
      m_manager->m_keyboardSound = trail.m_soundData.m_sounds.empty() ? usual : trail.m_soundData;
    });
  }
};
