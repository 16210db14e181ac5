#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/interface/ProgressBar.h"
#include "gameplay/doors/Door.h"
#include "games/house_escape/G3_BotSpawner.h"
#include "games/house_escape/G3_Cake.h"
#include "games/house_escape/G3_ElevatorChaserBot.h"
#include "props/escape/EscapeStory.h"

// The story of the house: a cake is eaten, an aunt wakes, he flees, and at last fights her toys. It knows how far that
// is.
class G3_Manager : public EscapeStory {
 public:
  static constexpr int kUpstairs = 2, kFight = 9;  // checkpoints

  Ref<G3_ElevatorChaserBot> bot;
  Ref<G3_Cake> cake;
  Ref<ClipPlayer> larder;  // out of which she comes
  std::vector<Ref<Door>> doorOpenStart;  // out of the kitchen
  std::vector<Ref<Door>> doorsToStairs;  // which he opens himself
  Ref<Object> key;                       // lies there until he has it

  Ref<G3_BotSpawner> spawner;
  Ref<Object> lastTruss;   // the way out, and
  Ref<Object> wallCombat;  // what bars it until he has won
  Ref<ProgressBar> combatBotRateImage;

  void StartIntro();
  bool HasBegun() const { return m_kitchenOpen && !m_intro.Running(); }  // he knows who is after him
  void StartCombat() override;
  bool HasWonCombat() const { return lastTruss->ActiveSelf(); }

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void OnPlayerDied() override;
  void OnPlayerRespawned() override { ShowCombat(IsInCombat()); }
  void ShowCombat(bool shown) const override;

 private:
  Routine IntroRoutine();
  void TurnFirstFlag() const;
  void OpenKitchen();
  void OnCheckpointChanged();
  void OnBotDestroyed();
  void EndCombat(bool won);
  void OpenWayOut(bool open) const;
  void UseTapped() const;

  RoutineHandle m_intro;
  bool m_introStarted = false, m_kitchenOpen = false;
  bool m_warns = false;
  int botDestroyed = 0;  // a death keeps them
  bool m_hunted = false;
  float m_calmFor = 0;  // seconds
};
