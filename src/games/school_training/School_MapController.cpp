/*
 * Keeps the number of the current map in School_DataController and, when a map is shown, sets the
 * caretakers' speeds by the rooms they guard.
 */
#include "games/school_training/School_MapController.h"

#include "games/school_training/School_DataController.h"

void School_MapController::Wake() {
  Instance = *this;
  MapController::Wake();
}

int School_MapController::CurrentMap() const { return School_DataController::Instance->CurrentMap(); }
void School_MapController::KeepMap(int map) { School_DataController::Instance->SetCurrentMap(map); }

// Who is as fast as his door asks gets away from a caretaker.
void School_MapController::ShowMap() {
  // A room that asks for 10 gets a caretaker who runs 8. The asked speeds belong to the map, so
  // they are read again whenever one is shown.
  constexpr float kOfAsked = 0.8f;
  MapController::ShowMap();
  const auto& rooms = School_DataController::Instance->GetCurrentMapData().rwCheckpoints;
  for (const Caretaker& caretaker : m_caretakers)
    caretaker.guard->m_speed = rooms.at(static_cast<std::size_t>(caretaker.room)).asked * kOfAsked;
}

void School_MapController::TeleportToCheckpoint(int index) const {
  m_checkpoints.at(static_cast<std::size_t>(index))->TeleportHere();
}
