#pragma once

#include "core/sound/AudioManager.h"

// A sound that goes on for as long as its thing is there, heard from nearby.
class Hum : public Component {
 public:
  struct Settings {
    SoundClip clip;
    float reach = 14;  // metres
  };
  void Build(const Settings& settings) {
    m_settings = settings;
    Add<AudioSource>("Speaker", {});
  }

 protected:
  void TurnedOn() override {
    AudioManager::Play3DOnSource(*object().FindBelow<AudioSource>(), m_settings.clip, true, 1, 2, m_settings.reach);
  }

 private:
  Settings m_settings;
};
