#pragma once

#include "characters/Visitors.h"
#include "gameplay/chases/ChaserBot.h"
#include "gameplay/doors/Door.h"
#include "games/school_escape/SchoolEscape_Ambush.h"
#include "props/escape/EscapeScreen.h"

// The caretaker who waits in his cupboard: he hunts the player along one leg, and then is gone until the next time.
class SchoolEscape_BotChaseAngry : public ChaserBot {
 public:
  SchoolEscape_BotChaseAngry() { m_homeCheckpoints = {5}; }

 protected:
  void ResetOnRespawn() override;
  bool IsSentHome() const;
};

// His brother walks to and fro between two points until somebody wakes him.
class SchoolEscape_BotPatrol : public SchoolEscape_BotChaseAngry {
 public:
  SchoolEscape_BotPatrol() { m_homeCheckpoints = {5, 9}; }

  Ref<Transform> patrolPointA, patrolPointB;
  bool IsPatrolling() const { return m_patrolling; }

  void Alert();

 protected:
  void ChaseTick() override;
  void ResetOnRespawn() override;

 private:
  void PatrolTick();
  Ref<Transform> m_target;
  bool m_patrolling = true;
};

// The caretaker bursts out of his cupboard.
class SchoolEscape_BotActive : public SchoolEscape_Ambush {
 public:
  Ref<Door> doorOpen;
  Ref<SchoolEscape_BotChaseAngry> botChase;
  float introDuration = 1;

 protected:
  void Spring() override { m_intro = Start(Intro()); }
  void Rearm() override;

 private:
  Routine Intro();
  RoutineHandle m_intro;
};

// A beam of light that wakes his brother.
class SchoolEscape_PatrolAlertTrigger : public SchoolEscape_Ambush {
 public:
  Ref<SchoolEscape_BotPatrol> bot;

 protected:
  void Spring() override;
};

// Behind it he is safe.
class SchoolEscape_WarningClearTrigger : public Visitors {
 public:
  Ref<EscapeScreen> screen;

 protected:
  void Came(Collider&) override { screen->SetWarning(false); }
};
