#pragma once

#include "engine/scenes/Scene.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/BrainrotReturnToBase.h"
#include "gameplay/creatures/Brainrot_PlayerPlate.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"

// A game with creatures is a few lines of its scene, in this order:
//
//   auto& creatures = AddCreatures({.kinds = {.tiers = {0, 2, 4}}, .money = money});
//   auto& home = AddCreatureBase(creatures, {.at = {0, 0, 6}, .floors = 3, .forPlayer = true});
//   AddCarrier(player.character, home);  // user 0
//   AddCarrier(bot, AddCreatureBase(creatures, {.at = {14, 0, 6}}));
//
// Games that derive classes of their own from the creatures' name them: AddCreatures<MyCreature, MyController>(...).

struct CreatureSettings {
  Brainrot_DataSO::Choice kinds;    // who lives here
  Ref<MoneyController> money;       // what they earn
  Mutation_DataPoolSO mutations{};  // of new ones
  int slots = 10;                   // of the player, on his first visit
  int ahead = 80;                   // so many are made before the game begins
};

struct CreatureBaseSettings {
  Vec3 at{0};  // the middle of its front; it reaches 22 m along its own +z, and is 13 m wide
  float yaw = 0;
  int floors = 1;  // with ten slots each
  Colour colour = Colours::Sky;
  bool forPlayer = false;   // with plates; else with a name, and creatures to be had for advertisements
  bool autoAssign = false;  // its plates take what he wears as soon as he comes
};

// Adds a component of a class that a game may have derived.
template <class Base>
using Maker = Base& (*)(Object& object);
template <class T, class Base>
Base& Make(Object& object) {
  return object.With<T>();
}

void SetUpCreatures(PlinthBrainrot_DataController& controller, const CreatureSettings& settings,
                    Maker<PlinthBaseBrainrot> addUnit);
template <class Unit = PlinthBaseBrainrot, class Controller = PlinthBrainrot_DataController>
Controller& AddCreatures(const CreatureSettings& settings) {
  auto& controller = Add<Controller>("Creatures");
  SetUpCreatures(controller, settings, Make<Unit, PlinthBaseBrainrot>);
  return controller;
}

struct CreatureBaseMakers {
  Maker<Brainrot_BaseManager> base;
  Maker<Brainrot_BaseSlot> slot;
  Maker<Brainrot_PlayerPlate> plate;
  Maker<BrainrotReturnToBase> door;
};
Brainrot_BaseManager& BuildCreatureBase(PlinthBrainrot_DataController& controller, const CreatureBaseSettings& settings,
                                        const CreatureBaseMakers& makers);
template <class Base = Brainrot_BaseManager, class Slot = Brainrot_BaseSlot, class Plate = Brainrot_PlayerPlate,
          class Door = BrainrotReturnToBase>
Base& AddCreatureBase(PlinthBrainrot_DataController& controller, const CreatureBaseSettings& settings) {
  return static_cast<Base&>(BuildCreatureBase(controller, settings,
                                              {Make<Base, Brainrot_BaseManager>, Make<Slot, Brainrot_BaseSlot>,
                                               Make<Plate, Brainrot_PlayerPlate>, Make<Door, BrainrotReturnToBase>}));
}

// The first one is the player.
void SetUpCarrier(BrainrotCarrier& carrier, Object& character, Brainrot_BaseManager& home, int capacity);
template <class Carrier = BrainrotCarrier>
Carrier& AddCarrier(Object& character, Brainrot_BaseManager& home, int capacity = 3) {
  auto& carrier = character.With<Carrier>();
  SetUpCarrier(carrier, character, home, capacity);
  return carrier;
}
