#pragma once

#include "characters/Character.h"
#include "games/base_stealing/bots/BotTasks.h"

// A bot of the yard. Every quarter second it goes down the table of its wishes, and follows the first one that holds.
// It goes on with that until it is done, or until something urgent stands above it.
class HeistBot : public BotTasks {
 public:
  struct Wish {
    const char* name;
    bool urgent;
    bool (HeistBot::*holds)();
    Routine (HeistBot::*follow)();
  };
  static std::span<const Wish> Wishes();
  const char* Busy() const { return m_acting.Running() ? Wishes()[m_now].name : ""; }

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void Decide();

  bool CarriesLoot() { return m_stolenState; }
  bool SeesThief();
  bool FindsDoorOpen();
  bool HasNoRoom();
  bool WantsToSteal();
  bool WantsToBuy();
  bool Always() { return true; }

  Routine BringLootHome();
  Routine StopThief();
  Routine LockDoor();
  Routine SellWeakest();
  Routine Steal();
  Routine Buy();
  Routine Stroll();

  RoutineHandle m_acting;
  std::size_t m_now = 0;
  float m_wait = 0;
  bool m_chases = false;  // the thief in its own house
  double m_locksFrom = 0;  // it leaves its door open for a while
};

// A bot that lives in this house, with its weapons, the best one last.
Object& AddHeistBot(const CharacterSettings& settings, BaseManager& house,
                    const std::vector<WeaponTemplate>& weapons = {"slap_hand"});
