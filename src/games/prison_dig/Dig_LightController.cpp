#include "games/prison_dig/Dig_LightController.h"

#include "core/AudioManager.h"
#include "engine/graphics/Surroundings.h"
#include "games/prison_dig/Dig_Events.h"

void Dig_LightController::Wake() {
  constexpr float kNightFog = 0.3f;
  Surroundings::Current().fog = Colour::Hex(0x2A2F5C);  // by day there is none
  const auto change = [](float fog, const char* music) {
    return [fog, music] {
      Surroundings::Current().fogDensity = fog;
      AudioManager::PlayMusicClip(music);
    };
  };
  g_dig->OnMorning.Add(*this, change(0, "cardboard_day"));
  g_dig->OnNight.Add(*this, change(kNightFog, "cardboard_night"));
  g_dig->OnNight.Add(*this, [] { AudioManager::Play("night-falls"); });
}
