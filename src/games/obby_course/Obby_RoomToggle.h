#pragma once

#include "games/obby_course/IObbyActivatable.h"
#include "games/obby_course/Obby_CourseManager.h"

// A room that is there once somebody has opened it, until the player is back at the start.
class Obby_RoomToggle : public Component {
 public:
  Ref<Object> m_room;

 protected:
  void Wake() override {
    m_room->SetActive(false);
    TriggerActionOf(*this).Add(*this, [this] { m_room->SetActive(true); });
    Obby_CourseManager::OnPlayerTeleportToSpawn->Add(*this, [this] { m_room->SetActive(false); });
  }
};
