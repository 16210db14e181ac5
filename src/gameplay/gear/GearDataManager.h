#pragma once

#include "engine/objects/Object.h"
#include "gameplay/gear/GearData.h"

#include <deque>

// Knows which gears of the current mini-game the player has unlocked, and keeps it. A mode calls Init when it starts,
// then Reload. What is unlocked once stays so.
class GearDataManager : public Component {
 public:
  Asset<GearDataManager_SO> gearDataManager;

  static void Init();                                 // nothing is known of the mini-game that starts now
  void Load(const Asset<GearDataManager_SO>& gears);  // adds those that aren't known yet
  void Reload() { Load(gearDataManager); }

  static void Unlock(const std::string& id);  // and keeps it
  static void Save();                         // all of them

  static GearEntry* GetEntry(const std::string& id);  // none if the mode has no such gear; valid until Init
  static const std::deque<GearEntry>& GetEntries();   // in the order of their data
};
