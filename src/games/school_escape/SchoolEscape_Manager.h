#pragma once

#include "gameplay/CourseHub.h"
#include "gameplay/doors/Door.h"
#include "games/school_escape/SchoolEscape_Basketball.h"
#include "games/school_escape/SchoolEscape_BossAI.h"
#include "games/school_escape/SchoolEscape_BotChase.h"
#include "games/school_escape/SchoolEscape_Ladder.h"
#include "games/school_escape/SchoolEscape_PlayerHealth.h"
#include "games/school_escape/SchoolEscape_Rides.h"

class ProgressBar;

// The story of the school: what the player holds, who is after him, and how the fight with the cook stands.
class SchoolEscape_Manager : public CourseHub {
 public:
  enum Leg { Detention, Gym, StaffRoom, Stairwell, Pool, Corridor, Yard, Road, BookLift, Library, Canteen, Gate };

  Ref<EscapeScreen> screen;
  Ref<Object> player;
  std::vector<std::pair<Leg, std::function<void()>>> m_solved;  // what stands open right behind a flag

  Ref<SchoolEscape_Ladder> ladder;
  Ref<SchoolEscape_LadderContainer> ladderSlot;
  Ref<SchoolEscape_Basketball> ball;
  Ref<ButtonEffectLogic> btnThrow;
  Ref<SchoolEscape_BotChaseAngry> caretaker;
  Ref<SchoolEscape_BotPatrol> secondCaretaker;
  Ref<SchoolEscape_CarBotReset> carBotAI;
  Ref<Particles> carExplosion;

  Ref<Gun> gunObject;
  Ref<Object> gunPickup;  // lies there until the fight
  Ref<SchoolEscape_BossAI> boss;
  Ref<Door> gate;
  Ref<SchoolEscape_PlayerHealth> playerHealth;
  Ref<ProgressBar> m_playerBar, m_bossBar;
  Ref<Object> skinOffers;  // nobody tries on clothes in the fight

  void StartCombat();
  bool IsInCombat() const { return isInCombat; }
  bool IsPlayingBall() const { return ball->IsHeld(); }
  void Win();  // with the trophy: the next run begins in detention

 protected:
  void Wake() override;
  void Begin() override { OnCheckpointChanged(); }
  void OnPlayerDied() override;

 private:
  void OnCheckpointChanged();
  void OnReturning();
  void GuideToLadder();
  void LookThroughEyes(bool on) const;
  void StartBallMode() const;
  void EndBallMode() const;
  void ShowCombat(bool shown) const;
  void LeaveCombat();
  void EndCombat();

  bool isInCombat = false;
};

// Where the cook sees whoever comes in.
class SchoolEscape_BossTrigger : public SchoolEscape_Ambush {
 public:
  Ref<SchoolEscape_Manager> manager;

 protected:
  void Spring() override;
};
