/*
 * Moves the wave in one even tween from x 800 to x -80, with the water and the sound loop on
 * meanwhile. The tween's end calls EndHazard, which puts all that away.
 */
#include "games/floor_race/FloorTsunami_GameManager.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Tween.h"
#include "games/floor_race/Track.h"

namespace {
constexpr float kFrom = 800, kTo = -80;  // metres along the track
}

void FloorTsunami_GameManager::StartHazard() {
  AudioManager::SetTsunamiLoop(true);
  waterRender->SetActive(true);
  tsunami->object().SetActive(true);
  // Both ends of the path get this height, so the wave neither climbs nor sinks on its way.
  const float height = static_cast<float>(floorLevel) * track::kLevelHeight;
  m_motion = Tween(*tsunami)
                 .MoveLocalTo({kTo, height, 0})
                 .From(Vec3(kFrom, height, 0))
                 .For(floorSpeed)
                 .Ease(Ease::Linear)
                 .InSteps()  // so fast that it would leap over somebody between two pictures
                 .OwnedBy(*this)
                 .OnDone([this] { EndHazard(); });
}

void FloorTsunami_GameManager::EndHazard() {
  waterRender->SetActive(false);
  tsunami->object().SetActive(false);
  AudioManager::SetTsunamiLoop(false);
  BaseFloorGameManager::EndHazard();
}

void FloorTsunami_GameManager::TurnedOff() {
  m_motion.Stop();
  // The loop ends here too, so its silence doesn't depend on the tween reaching its end.
  AudioManager::SetTsunamiLoop(false);
}
