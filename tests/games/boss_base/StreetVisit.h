/*
 * Gives tests of the boss street short ways to its houses, plates and money, and moves the player
 * about there. PutAtPlate sets him down in one step, while RunTo makes him run by view and key.
 * RunTo does one step of the run for each call, so a test repeats it until it returns true.
 */
#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "characters/player/PlayerView.h"
#include "gameplay/creatures/CreatureVisit.h"
#include "games/boss_base/SFB_Bot.h"
#include "games/boss_base/VillainHouse.h"

// The street, with somebody who runs through it.
class StreetVisit : public CreatureVisit {
 protected:
  StreetVisit() : CreatureVisit("boss_base") {}
  // The speed that it takes to get home with one, two and three of a house.
  static constexpr int kNeeded[6][3] = {{20, 20, 25}, {23, 26, 30}, {29, 32, 36},
                                        {34, 38, 42}, {41, 46, 51}, {49, 53, 59}};

  static std::vector<CheckpointBotBrain*> Bots() { return FindAllInScene<CheckpointBotBrain>(Search::All); }
  static SFB_GameController& Game() { return *SFB_GameController::Instance; }
  static SFB_BossBase& House(int number) { return *Game().m_bases[static_cast<std::size_t>(number)]; }
  static SFB_BasePlate& Plate(int house, int plate) { return *House(house).m_plates[static_cast<std::size_t>(plate)]; }
  static MoneyController& Money() { return *House(0).m_moneyController; }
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
      // Corners within 0.7 are skipped: he is almost on them, and the direction to them would
      // swing about. With none left he heads straight for the place.
      const auto next = std::ranges::find_if(corners, [&](Vec3 corner) { return FlatDistance(corner, here) > 0.7f; });
      const Vec3 ahead = next == corners.end() ? place : *next;
      PlayerView::Instance->m_yaw = EulerAngles(LookRotation(Flat(ahead - here))).y;
    }
    // Arrival lets go of the key. Where no way was found he runs on with the old yaw.
    Hold(Key::W, !there);
    return there;
  }

 private:
  NavPath m_way;
};
