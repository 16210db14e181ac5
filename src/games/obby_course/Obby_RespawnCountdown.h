#pragma once

#include "engine/interface/Text.h"
#include "games/obby_course/Obby_CourseManager.h"

// While it counts down, the player comes back at a place of its own; after that at the start of the course. Its object
// is there only for so long, with all below it.
class Obby_RespawnCountdown : public Component {
 public:
  Ref<Text> m_countdownText;
  Ref<Object> m_countdownTextParent;
  int m_duration = 45;  // seconds
  Ref<Obby_CourseManager> m_checkpointManager;
  Ref<Transform> m_respawnPos;

  void StartCountdown();

 protected:
  void TurnedOff() override { m_countdownTextParent->SetActive(false); }

 private:
  Routine CountDown();

  RoutineHandle m_countdown;
};
