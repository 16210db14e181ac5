#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "characters/player/PlayerView.h"
#include "core/PlayTest.h"
#include "core/TutorialProgress.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "games/boss_base/SFB_Bot.h"
#include "games/boss_base/VillainHouse.h"

// The street, with somebody who runs through it.
class StreetVisit : public VisitTest {
 protected:
  static constexpr int kMiniGame = 5;
  // The speed that it takes to get home with one, two and three of a house.
  static constexpr int kNeeded[6][3] = {{20, 20, 25}, {23, 26, 30}, {29, 32, 36},
                                        {34, 38, 42}, {41, 46, 51}, {49, 53, 59}};

  void Enter() {
    GamePrefs::CurrentMinigame = kMiniGame;
    VisitTest::Enter("boss_base");
  }
  // Nobody else plays, and no lessons are taught.
  void EnterAlone() {
    GamePrefs::CurrentMinigame = kMiniGame;
    GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
    Enter();
    for (const CheckpointBotBrain* bot : Bots()) bot->object().SetActive(false);
  }

  static std::vector<CheckpointBotBrain*> Bots() { return FindAllInScene<CheckpointBotBrain>(Search::All); }
  static SFB_GameController& Game() { return *SFB_GameController::Instance; }
  static SFB_BossBase& House(int number) { return *Game().m_bases[static_cast<std::size_t>(number)]; }
  static SFB_BasePlate& Plate(int house, int plate) { return *House(house).m_plates[static_cast<std::size_t>(plate)]; }
  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static MoneyController& Money() { return *House(0).m_moneyController; }
  static std::size_t OnHead() { return Player().m_stackedCarrierGear->m_brainrots.size(); }
  static void Put(const Component& who, Vec3 at) { who.Get<CharacterMotor>().SetPosition(at); }
  static void PutAtPlate(int house, int plate) {
    const Transform& place = Plate(house, plate).transform();
    Put(Player(), place.Position() + place.Forward() * 1.2f);
  }

  // Looks where the way goes on, and runs.
  bool RunTo(Vec3 place, float near = 1) {
    const Vec3 here = Player().Position();
    const bool there = FlatDistance(here, place) <= near;
    if (!there && m_way.Find(here, place, {}, 5)) {
      const auto corners = m_way.Corners();
      const auto next = std::ranges::find_if(corners, [&](Vec3 corner) { return FlatDistance(corner, here) > 0.7f; });
      const Vec3 ahead = next == corners.end() ? place : *next;
      PlayerView::Instance->m_yaw = EulerAngles(LookRotation(Flat(ahead - here))).y;
    }
    Hold(Key::W, !there);
    return there;
  }

 private:
  NavPath m_way;
};
