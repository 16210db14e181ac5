/*
 * Sets the fog each frame from the time of day and from how far the player is past the wall.
 */
#include "games/prison_dig/building/Dig_LightController.h"

#include "engine/graphics/Surroundings.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"

void Dig_LightController::Wake() {
  Surroundings::Current().fog = Colour::Hex(0x2A2F5C);
  g_dig->OnMorning.Add(*this, [this] { m_isNight = false; });
  g_dig->OnNight.Add(*this, [this] { m_isNight = true; });
}

void Dig_LightController::Frame() {
  constexpr float kNightFog = 0.3f, kThins = 4;  // metres behind the wall
  // Negative inside, where the clamp gives full fog; 2 metres out leaves half of it, 0.15, and 4
  // leave none.
  const float outside = Dig_Player::Instance->Position().z - prison::kWall;
  Surroundings::Current().fogDensity = m_isNight ? kNightFog * std::clamp(1 - outside / kThins, 0.0f, 1.0f) : 0;
}
