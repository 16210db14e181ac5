#include "games/floor_race/Floor_EscapeGuide.h"

#include "engine/scenes/Scene.h"
#include "games/floor_race/BaseFloorGameManager.h"
#include "games/floor_race/Floor_RaceCourse.h"
#include "ui/WarningFlash.h"

void Floor_EscapeGuide::Build() {
  m_goal = AddObject("Shelter").transform();
  m_line = Add<GuideLine>("Way");
  m_line->object().SetActive(false);
}

void Floor_EscapeGuide::Frame() {
  constexpr float kUp = 0.4f;  // metres: he is on his way up
  const bool needed = !BaseFloorGameManager::Instance->IsFloorSafe() && m_player->Position().y < kUp;
  if (needed) {
    m_goal->SetPosition(Floor_RaceCourse::Instance->NearestShelter(m_player->Position()).foot);
    m_line->SetEnds(*m_player, *m_goal);
  }
  if (needed != m_line->object().ActiveSelf()) Warn(needed);
}

void Floor_EscapeGuide::Warn(bool on) {
  m_line->object().SetActive(on);
  if (WarningFlash::Instance) on ? WarningFlash::Instance->StartWarning() : WarningFlash::Instance->Stop();
}
