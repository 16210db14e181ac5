#pragma once

#include "gameplay/doors/Door.h"
#include "games/school_escape/SchoolEscape_Basketball.h"
#include "games/school_escape/SchoolEscape_BossAI.h"
#include "games/school_escape/SchoolEscape_BotChase.h"
#include "games/school_escape/SchoolEscape_Ladder.h"
#include "games/school_escape/SchoolEscape_PlayerHealth.h"
#include "games/school_escape/SchoolEscape_Rides.h"
#include "props/escape/EscapeStory.h"

class ProgressBar;

// The story of the school: what the player holds, who is after him, and how the fight with the cook stands.
class SchoolEscape_Manager : public EscapeStory {
 public:
  enum Leg { Detention, Gym, StaffRoom, Stairwell, Pool, Corridor, Yard, Road, BookLift, Library, Canteen, Gate };

  std::vector<std::pair<Leg, std::function<void()>>> m_solved;  // what stands open right behind a flag

  Ref<SchoolEscape_Ladder> ladder;
  Ref<SchoolEscape_LadderContainer> ladderSlot;
  Ref<SchoolEscape_Basketball> ball;
  Ref<ButtonEffectLogic> btnThrow;
  Ref<SchoolEscape_BotChaseAngry> caretaker;
  Ref<SchoolEscape_BotPatrol> secondCaretaker;
  Ref<SchoolEscape_CarBotReset> carBotAI;

  Ref<SchoolEscape_BossAI> boss;
  Ref<Door> gate;
  Ref<SchoolEscape_PlayerHealth> playerHealth;
  Ref<ProgressBar> m_playerBar, m_bossBar;

  void StartCombat() override;
  bool IsPlayingBall() const { return ball->IsHeld(); }

 protected:
  void Wake() override;
  void Begin() override { OnCheckpointChanged(); }
  void OnPlayerDied() override;
  void ShowCombat(bool shown) const override;
  void LeaveCombat() override;

 private:
  void OnCheckpointChanged();
  void OnReturning();
  void GuideToLadder();
  void StartBallMode() const;
  void EndBallMode() const;
  void EndCombat();
};

// Where the cook sees whoever comes in.
class SchoolEscape_BossTrigger : public SchoolEscape_Ambush {
 public:
  Ref<SchoolEscape_Manager> manager;

 protected:
  void Spring() override;
};
