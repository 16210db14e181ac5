/*
 * Sets the fog's colour once on waking and from then on changes only its density, from 0 by day to
 * 0.3 by night.
 */
#include "games/prison_dig/Dig_LightController.h"

#include "engine/graphics/Surroundings.h"
#include "games/prison_dig/Dig_Events.h"

void Dig_LightController::Wake() {
  constexpr float kNightFog = 0.3f;
  Surroundings& air = Surroundings::Current();
  air.fog = Colour::Hex(0x2A2F5C);
  air.fogDensity = 0;
  g_dig->OnMorning.Add(*this, [&air] { air.fogDensity = 0; });
  g_dig->OnNight.Add(*this, [&air] { air.fogDensity = kNightFog; });
}
