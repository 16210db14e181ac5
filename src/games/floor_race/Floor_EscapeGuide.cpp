/*
 * Decides each frame whether the player needs guiding, moves the goal to a ramp or the portal, and
 * switches the arrows and the warning together. The goal is set before the arrows appear, so they
 * don't show an old one.
 */
#include "games/floor_race/Floor_EscapeGuide.h"

#include "engine/scenes/Scene.h"
#include "games/floor_race/BaseFloorGameManager.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floor_RaceCourse.h"
#include "games/floor_race/Track.h"
#include "ui/popups/WarningFlash.h"

void Floor_EscapeGuide::Build() {
  m_goal = AddObject("Shelter").transform();
  m_line = Add<GuideLine>("Way");
  m_line->object().SetActive(false);
}

void Floor_EscapeGuide::Frame() {
  constexpr float kUp = 0.4f;      // metres: he is on his way up
  constexpr float kNearHome = 16;  // who has the cup is through the portal sooner than on a roof
  const BaseFloorGameManager& floor = *BaseFloorGameManager::Instance;
  const Vec3 at = m_player->Position(), portal(track::kPortal, 0, 0);
  const bool needed = !floor.IsFloorSafe() && at.y < kUp && !BaseFloor_StateMachineInitializer::Instance->IsDead();
  if (needed) {
    // The portal is the goal only once the cup is gone from its place and he is within 16 metres;
    // otherwise it is the nearest ramp's foot.
    const bool home = !floor._cupScript->IsThere() && FlatDistance(at, portal) < kNearHome;
    m_goal->SetPosition(home ? portal : Floor_RaceCourse::Instance->NearestShelter(at).foot);
    m_line->SetEnds(*m_player, *m_goal);
  }
  // Warn runs only on a change, so the flash isn't started anew in every frame.
  if (needed != m_line->object().ActiveSelf()) Warn(needed);
}

void Floor_EscapeGuide::Warn(bool on) {
  m_line->object().SetActive(on);
  if (WarningFlash::Instance) on ? WarningFlash::Instance->StartWarning() : WarningFlash::Instance->Stop();
}
