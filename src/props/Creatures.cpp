/*
 * Builds the creatures of a game, the bases where they stand and the characters' means to carry
 * them. SetUpCreatures fills the controller and makes the pool with its template,
 * BuildCreatureBase makes one base and reports it to that controller, and SetUpCarrier joins a
 * character to a base. SetUpCreatures has to come first, since SetUpCarrier looks in the scene for
 * the list of carriers made there. Units, slots, plates, bases and doors come from makers passed
 * in by the caller, so a game can put its own classes on the same layout.
 */
#include "props/Creatures.h"

#include "characters/Character.h"
#include "engine/effects/Particles.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/creatures/BaseSlotSpinAnimator.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/BrainrotSlotInteract.h"
#include "gameplay/creatures/BrainrotVisual.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/DropBrainrotsOnDeath.h"
#include "gameplay/creatures/RagdollCarrierLink.h"
#include "gameplay/creatures/Wobble.h"
#include "props/Labels.h"
#include "props/Platform.h"
#include "props/Truss.h"

namespace {

constexpr const char* kHolder = "hat";  // creatures are carried on the head,
constexpr int kCarryingLayer = 3;       // with raised arms

// --- A creature ---

BrainrotVisual& AddCreatureTemplate(Maker<PlinthBaseBrainrot> addUnit) {
  const AsTemplate asTemplate;
  Object& object = AddObject("Creature");
  const Inside inside(object);
  auto& visual = object.With<BrainrotVisual>();
  PlinthBaseBrainrot& unit = addUnit(object);
  auto& interact = object.With<BrainrotInteract>();
  auto& button = object.With<EventInteract>();
  auto& model = Add<Figure>("Model", {.model = "creatures/soggy-sock"});
  model.With<ClipPlayer>().Use("wobble");
  model.With<Wobble>();

  visual.m_brainrot = unit;
  visual.m_renderer = model;
  unit.m_interactComponent = interact;
  unit.m_statInfos = AddLabels("Stats", {0, 1.7f, 0}, [&unit] {
    unit.m_timeRemaining = AddLine(26, Colours::Coral);
    unit.m_mutationText = AddLine(30);
    unit.m_nameText = AddLine(32);
    unit.m_rarityText = AddLine(25);
    unit.m_profitText = AddLine(29, Colours::Lime);
  });
  interact.m_brainrot = unit;
  interact.m_interact = button;
  interact.m_equipGraphic = object.transform();
  interact.m_equipBodypart = kHolder;
  interact.UseLocalPos = true;
  interact.HasOverrideAnim = true;
  interact.m_overrideMaskIndex = kCarryingLayer;
  button.nameIndicator = "Take";
  button._disIndicator = 2.4f;
  return visual;
}

// --- A base ---

constexpr int kPerSide = Brainrot_BaseManager::kSlotsPerFloor / 2;
constexpr float kSlotGap = 4, kFloorHeight = 6;
constexpr Vec2 kFloorSize{13, 22};
constexpr float kPedestalAt = 4.3f, kPlateAt = 2.1f;  // from the middle of the aisle

// Five on either side of an aisle, from the front on.
Brainrot_BaseSlot& AddSlot(int index, const CreatureBaseSettings& settings, const CreatureBaseMakers& makers) {
  // Even numbers stand on the left, odd ones on the right, two to a row. Number 5 gives side 1 and
  // row 2: x 4.3, z 3 + 4 * 2 = 11, turned by -90 degrees so that its front is to the aisle.
  const float side = index % 2 ? 1.0f : -1.0f;
  const Vec3 at{side * kPedestalAt, 0, 3 + kSlotGap * static_cast<float>(index / 2)};
  Object& object = AddObject("Slot", {.at = at, .turn = {0, -90 * side, 0}});
  const Inside inside(object);
  Brainrot_BaseSlot& slot = makers.slot(object);
  auto& pedestal = Add<MeshRenderer>("Pedestal");
  pedestal.Show(Shapes::Cylinder(0.85f, 0.3f, 0.05f, 14), settings.colour.Lighter(0.5f));
  slot.onVisibleCallBack = pedestal.With<VisibilityNotifier>();
  // Half of the pedestal's height of 0.3, which is its top, as the cylinder is centred.
  slot.pedestal = AddObject("Place", {.at = {0, 0.15f, 0}}).transform();
  return slot;
}

void AddPlate(Brainrot_BaseSlot& slot, bool autoAssign, const CreatureBaseMakers& makers) {
  const Inside inside(slot);
  // In front of the slot, which faces the aisle: 4.3 - 2.1 = 2.2 metres forward leaves the plate
  // 2.1 from the middle, on either side.
  Object& object = AddObject("Plate", {.at = {0, 0, kPedestalAt - kPlateAt}});
  const Inside insidePlate(object);
  Add<MeshRenderer>("Look", {.at = {0, 0.03f, 0}}).Show(Shapes::Box({1.7f, 0.06f, 1.7f}, 0.02f), Colours::Pays);
  auto& trigger = object.With<BoxCollider>();
  // One metre high from the ground up, and a trigger, so it doesn't stand in the way of who steps
  // on it.
  trigger.SetSize({1.7f, 1, 1.7f});
  trigger.SetCentre(kUp * 0.5f);
  trigger.SetTrigger();
  Brainrot_PlayerPlate& plate = makers.plate(object);
  auto& interact = object.With<EventInteract>();
  interact.HideOnClick = false;
  interact._disIndicator = 1.5f;
  interact.posIndicator = AddObject("Buttons", {.at = {0, 1, 0}}).transform();  // above that for jumps
  plate.m_slot = slot;
  plate.autoAssign = autoAssign;
  plate.m_interact = interact;
  AddLabels("Sold", {0, 1, 0}, [&plate] {
    plate.m_sellText = AddLine(44, Colours::Lime);
    plate.m_sellText->object().SetActive(false);
  });
  slot.Plate = object.transform();
  slot.statGroup = AddEarnings(kZero, [&slot] { slot.earnMoneyText = AddLine(40, Colours::Gold); }).object();
  slot.statGroup->SetActive(false);
}

// Takes the place of AddPlate at a neighbour's: the slot itself carries the prompt.
void AddStealing(Brainrot_BaseSlot& slot) {
  auto& steal = slot.object().With<BrainrotSlotInteract>();
  auto& interact = slot.object().With<EventInteract>();
  interact.nameIndicator = "Steal";
  interact.HideOnClick = false;
  interact._disIndicator = 2.6f;
  steal.m_slot = slot;
  steal.m_interact = interact;
}

Object& AddFloor(int floor, const CreatureBaseSettings& settings) {
  Object& object = AddObject("Floor", {.at = {0, kFloorHeight * static_cast<float>(floor), 0}});
  const Inside inside(object);
  const float thickness = floor ? 0.4f : 0.1f;
  Add<Platform>("Ground", {.at = {0, floor ? 0.0f : 0.02f, kFloorSize.y / 2},
                           .size = {kFloorSize.x, thickness, kFloorSize.y},
                           .colour = floor % 2 ? settings.colour : settings.colour.Lighter(0.25f)});
  // The ground floor has no pillars or ladder and stays active; those above start hidden, together
  // with what is added to them.
  if (!floor) return object;
  // One at each corner. In the floor's space -3 is halfway down, so a pillar 6 high fills the
  // storey beneath.
  for (const float side : {-1.0f, 1.0f})
    for (const float z : {0.5f, kFloorSize.y - 0.5f})
      Add<MeshRenderer>("Pillar", {.at = {side * (kFloorSize.x / 2 - 0.4f), -kFloorHeight / 2, z}})
          .Show(Shapes::Cylinder(0.25f, kFloorHeight, 0.05f, 10), Colours::Cloud);
  // Its own ladder from the ground, so that nobody has to look for the next one.
  const float height = kFloorHeight * static_cast<float>(floor);
  // Odd floors have it on the left, even ones on the right: floor 1 at x -5 and 6 high, floor 2 at
  // x 5 and 12 high. It begins that far below its floor, which is at the ground.
  Add<Truss>("Ladder", {.at = {(floor % 2 ? -1.0f : 1.0f) * (kFloorSize.x / 2 - 1.5f), -height, -0.25f},
                        .height = static_cast<int>(height)});
  object.SetActive(false);
  return object;
}

}  // namespace

void SetUpCreatures(PlinthBrainrot_DataController& controller, const CreatureSettings& settings,
                    Maker<PlinthBaseBrainrot> addUnit) {
  controller.BrainrotDataSO = &Brainrot_DataSO::Of(settings.kinds);
  controller.MutationPoolSO = settings.mutations;
  controller.m_cashMoney = settings.money;
  controller.m_defaultSlots = settings.slots;
  // Reads the list set above. Kinds with a negative RarityOrder are not loaded here.
  for (const TsunamiBrainrot_Data& kind : controller.BrainrotDataSO->DataList)
    if (kind.Data.RarityOrder >= 0) Model::Named(kind.m_model);  // now, not in the middle of the game

  const Inside inside(controller);
  controller.m_plateParticle = Add<Particles>("Collected", {.effect = "coins"});
  controller.m_upgradeParticle = Add<Particles>("Improved", {.effect = "magic"});
  auto& pool = Add<Brainrot_Pool>("Pool");
  pool.m_dataTemplate = AddCreatureTemplate(addUnit);
  pool.countInit = settings.ahead;
  Add<BrainrotInteractUsers>("Carriers");
}

Brainrot_BaseManager& BuildCreatureBase(PlinthBrainrot_DataController& controller, const CreatureBaseSettings& settings,
                                        const CreatureBaseMakers& makers) {
  Object& object =
      AddObject(settings.forPlayer ? "Home" : "Neighbour", {.at = settings.at, .turn = {0, settings.yaw, 0}});
  const Inside inside(object);
  Brainrot_BaseManager& base = makers.base(object);
  object.With<BaseSlotSpinAnimator>();
  // Slots join the base floor by floor, the lowest first and from the front on. Each starts
  // inactive, as the floors above the first do.
  for (int floor = 0; floor < settings.floors; ++floor) {
    Object& level = AddFloor(floor, settings);
    base.m_floors.emplace_back(level);
    const Inside insideLevel(level);
    for (int i = 0; i < 2 * kPerSide; ++i) {
      Brainrot_BaseSlot& slot = AddSlot(i, settings, makers);
      settings.forPlayer ? AddPlate(slot, settings.autoAssign, makers) : AddStealing(slot);
      slot.object().SetActive(false);
      base.m_owningSlots.emplace_back(slot);
    }
  }
  base.m_maxSlots = static_cast<int>(base.m_owningSlots.size());

  // On all floors, and all of them: there are ladders, and ways round the corner.
  const float doorHeight = 2 + kFloorHeight * static_cast<float>(settings.floors - 1);
  auto& door = Add<BoxCollider>("Door", {.at = {0, doorHeight / 2, 0.8f}});
  door.SetSize({kFloorSize.x, doorHeight, kFloorSize.y});
  // The object stands 0.8 in from the front; moving the box on by 11 - 0.8 lays it over the whole
  // floor, from z 0 to 22.
  door.SetCentre({0, 0, kFloorSize.y / 2 - 0.8f});
  door.SetTrigger();
  makers.door(door.object());

  Transform& sign = AddLabels("Sign", {0, 4, kFloorSize.y}, [&] {
    base.m_yourBaseText = Add<Text>({.text = settings.forPlayer ? "Your base" : "", .textSize = 70});
  });
  sign.object().Get<NearLabel>().m_distance = 45;
  if (settings.forPlayer)
    controller.m_playerBase = base;
  else {
    // Both lists grow together, so the same index finds a neighbour's base and the text of its
    // sign. The player's base joins neither here.
    controller.m_allBases.emplace_back(base);
    controller.m_botBases.push_back(base.m_yourBaseText);
  }
  return base;
}

void SetUpCarrier(BrainrotCarrier& carrier, Object& character, Brainrot_BaseManager& home, int capacity) {
  const Inside inside(character);
  // A gear controller that the character already has is used again; only without one is a new one
  // made, inside the character.
  auto* gears = character.FindBelow<GearController>(Search::All);
  carrier.m_gearController = gears ? *gears : Add<GearController>("Gears");
  Object& stack = AddObject("Stack");
  // The stack is worn on the head with the same arm layer as a single creature, so both are held
  // alike.
  auto& gear = stack.With<BrainrotCarrierGear>();
  gear.m_equipGraphic = stack.transform();
  gear.m_equipBodypart = kHolder;
  gear.UseLocalPos = true;
  gear.HasOverrideAnim = true;
  gear.m_overrideMaskIndex = kCarryingLayer;
  gear.m_capacity = capacity;
  gear.usingRaycastDrop = true;
  carrier.m_stackedCarrierGear = gear;
  carrier.m_owningBase = home;
  // A character without this state gets no link for it, and the same goes for the ragdoll below.
  if (auto* death = character.FindBelow<DeadMovementState>()) {
    auto& drops = character.With<DropBrainrotsOnDeath>();
    drops.m_death = *death;
    drops.m_interactUser = carrier;
  }
  if (auto* ragdoll = character.FindBelow<RagdollState>()) {
    auto& link = character.With<RagdollCarrierLink>();
    link.m_ragdoll = *ragdoll;
    link.m_interactUser = carrier;
  }
  // Comes last, so that the carrier has its base and its gear before it is in the list.
  FindInScene<BrainrotInteractUsers>(Search::All)->m_carriers.emplace_back(carrier);
}
