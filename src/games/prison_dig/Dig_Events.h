#pragma once

#include "engine/events/Event.h"
#include "engine/events/PerScene.h"

class Dig_BaseInteract;
class Dig_UIItemTool;
struct Dig_ItemTool_SO;

// What happens in the prison.
struct Dig_Events {
  Event<> OnTutorialCompleted;  // also in each later visit

  // The parts of the day. Whoever starts in one is told, too.
  Event<> OnMorning, OnLunch, OnAfternoon, OnNight;

  Event<Dig_UIItemTool*> OnToolbarSlotSelected;                     // none: nothing is in his hand any more
  Event<bool, const Dig_ItemTool_SO&> OnToolbarItemChanged;         // gained, or eaten
  Event<const Dig_ItemTool_SO*, Dig_BaseInteract*> OnFocusChanged;  // in his hand, and looked at; each may be none
  Event<int, int> OnEnergyChanged;                                  // and the most there can be
  Event<int, int> OnBagCountChanged;                                // finds, and places

  // First whoever keeps the level, then all who go by it.
  Event<> OnShovelUpgraded, OnShovelChanged;
  Event<> OnBagUpgraded, OnBagChanged;

  Event<> OnWatchZoneEnter, OnWatchZoneExit;    // the player, of where the guard may catch him
  Event<> OnCrouchLockEnter, OnCrouchLockExit;  // and of where he can't stand up
  Event<> OnPlayerDied;
  Event<> OnNewGame;
};

inline PerScene<Dig_Events> g_dig;
