/*
 * Moves the lava by one sequence, up to the drawn level and down again; with a floorSpeed of 8 it
 * takes 8 + 1 + 8 = 17 seconds. The sequence's end and a revival both finish through EndHazard.
 */
#include "games/floor_race/FloorLava_GameManager.h"

#include "core/sound/AudioManager.h"
#include "engine/cameras/CameraRig.h"
#include "engine/time/Sequence.h"
#include "games/floor_race/Track.h"

void FloorLava_GameManager::StartHazard() {
  AudioManager::SetFloorLavaLoop(true);
  CameraRig::Jolt(0.7f);
  lava->object().SetActive(true);
  const Vec3 top = kUp * (static_cast<float>(floorLevel) * track::kLevelHeight);
  m_motion = Sequence(*this)
                 .InSteps()
                 .Then(Tween(*lava).MoveLocalTo(top).From(kZero).For(floorSpeed).Ease(Ease::InOutSine))
                 .Wait(1)
                 .Then(Tween(*lava).MoveLocalTo(kZero).For(floorSpeed).Ease(Ease::InOutSine))
                 .OnDone([this] { EndHazard(); });
}

void FloorLava_GameManager::EndHazard() {
  m_motion.Stop();
  lava->object().SetActive(false);
  AudioManager::SetFloorLavaLoop(false);
  BaseFloorGameManager::EndHazard();
}

// Whoever comes back to life where he fell doesn't stand in it.
void FloorLava_GameManager::AbortHazard() {
  // Without this check, a revival during the warning would clear that warning although the lava is
  // still coming.
  if (HazardRuns()) EndHazard();
}

void FloorLava_GameManager::TurnedOff() {
  m_motion.Stop();
  AudioManager::SetFloorLavaLoop(false);
}
