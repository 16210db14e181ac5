#pragma once

#include "core/sound/AudioManager.h"
#include "games/prison_dig/Dig_Events.h"

// The day as it is heard: its music, the bell before and after lunch, and nightfall.
class Dig_AudioController : public Component {
 public:
  SoundClip bg = "cardboard_day", m_night = "cardboard_night";
  SoundClip bell = "noon-bell", m_nightfall = "night-falls";

 protected:
  void Wake() override {
    g_dig->OnMorning.Add(*this, [this] { AudioManager::PlayMusicClip(bg); });
    for (Event<>* rings : {&g_dig->OnLunch, &g_dig->OnAfternoon})
      rings->Add(*this, [this] {
        AudioManager::PlayMusicClip(bg);
        AudioManager::Play(bell);
      });
    g_dig->OnNight.Add(*this, [this] {
      AudioManager::PlayMusicClip(m_night);
      AudioManager::Play(m_nightfall);
    });
  }
};
