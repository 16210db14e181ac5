#pragma once

#include "characters/KillableFlag.h"
#include "core/PlayTest.h"
#include "core/home/SO_MiniGameData.h"
#include "core/lessons/TutorialProgress.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"

// A game about creatures, with somebody who plays it.
class CreatureVisit : public VisitTest {
 protected:
  explicit CreatureVisit(std::string scene) : m_scene(std::move(scene)) {
    GamePrefs::CurrentMinigame = kMiniGames->FindByScene(m_scene)->id;  // tests say what he has already
  }

  void Enter() { VisitTest::Enter(m_scene); }
  // Nobody else plays, and no lessons are taught.
  void EnterAlone() {
    GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
    Enter();
    for (Object* bot : FindAllTagged(kBotTag)) bot->SetActive(false);
  }

  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static std::size_t OnHead() { return Player().m_stackedCarrierGear->m_brainrots.size(); }
  static bool IsDead() { return Player().Get<KillableFlag>().IsDead; }
  static void Put(const Component& who, Vec3 at) { who.Get<CharacterMotor>().SetPosition(at); }
  static void Put(Vec3 at) { Put(Player(), at); }

 private:
  std::string m_scene;
};
