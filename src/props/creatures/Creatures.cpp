/*
 * Puts together what a game needs in which creatures are carried home: the controller with its
 * pool, the bases with their slots, and those who carry. SetUpCreatures has to come before
 * SetUpCarrier, which looks up the BrainrotInteractUsers added there and uses it at once;
 * BuildCreatureBase has to come between them, or at least before the carrier whose home it
 * returns. The makers passed in supply the game's own classes, and the code here fills in their
 * fields. Inside guards decide the parents: what is added goes below the innermost guard still in
 * scope.
 */
#include "props/creatures/Creatures.h"

#include "characters/Character.h"
#include "characters/Layers.h"
#include "characters/moving/PlinthTrussClimbingState.h"
#include "characters/player/PlayerView.h"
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
#include "props/climb/Truss.h"
#include "props/course/Platform.h"

namespace {

constexpr const char* kHolder = "hat";  // creatures are carried on the head,
constexpr int kCarryingLayer = 3;       // with raised arms

// --- A creature ---

BrainrotVisual& AddCreatureTemplate(Maker<PlinthBaseBrainrot> addUnit) {
  // The unit is whatever addUnit puts on this object. Afterwards the parts are tied to each other:
  // the visual to the unit, the unit to its interact, and that one back to the unit and on to the
  // button.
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
constexpr Colour kTrim = Colour::Hex(0xFFF6E6), kBoards = Colour::Hex(0xF0C896), kLight = Colour::Hex(0xFFE48A);

// Five on either side of an aisle, from the front on.
Brainrot_BaseSlot& AddSlot(int index, const CreatureBaseSettings& settings, const CreatureBaseMakers& makers) {
  // Even slots are on the left, odd ones on the right, and each pair lies 4 m behind the last:
  // slot 5 is on the right at z = 3 + 4 * 2 = 11. The turn makes the local +z of either side point
  // to the aisle, which AddPlate relies on.
  const float side = index % 2 ? 1.0f : -1.0f;
  const Vec3 at{side * kPedestalAt, 0, 3 + kSlotGap * static_cast<float>(index / 2)};
  Object& object = AddObject("Slot", {.at = at, .turn = {0, -90 * side, 0}});
  const Inside inside(object);
  Brainrot_BaseSlot& slot = makers.slot(object);
  auto& pedestal = Add<MeshRenderer>("Pedestal");
  pedestal.Show(Shapes::Cylinder(0.85f, 0.3f, 0.05f, 14), settings.colour.Lighter(0.5f));
  slot.onVisibleCallBack = pedestal.With<VisibilityNotifier>();
  slot.pedestal = AddObject("Place", {.at = {0, 0.15f, 0}}).transform();
  return slot;
}

MeshData PadShape() {
  // The pad ends at 0.08 m, and each layer on it lies 5 mm above the one before, at 0.085, 0.09
  // and 0.095. At equal heights they would flicker through each other.
  MeshData pad = Shapes::Cylinder(0.95f, 0.08f, 0.03f, 20).Paint(kTrim).Move(kUp * 0.04f);
  pad.Add(Shapes::Disc(0.82f).Paint(Colours::Pays).Move(kUp * 0.085f));
  pad.Add(Shapes::Disc(0.6f).Paint(Colour::Hex(0xFFDE6B)).Move(kUp * 0.09f));
  return pad.Add(Shapes::Star(0.48f, 0.02f).Paint(Colours::Orange).Turn({90, 0, 0}).Move(kUp * 0.095f));
}

void AddPlate(Brainrot_BaseSlot& slot, bool autoAssign, const CreatureBaseMakers& makers) {
  const Inside inside(slot);
  // Measured from the pedestal towards the aisle: 4.3 - 2.1 = 2.2 m along the slot's z leaves the
  // plate 2.1 m from the middle of the aisle.
  Object& object = AddObject("Plate", {.at = {0, 0, kPedestalAt - kPlateAt}});
  const Inside insidePlate(object);
  Add<MeshRenderer>("Look").Show(PadShape());
  auto& trigger = object.With<BoxCollider>();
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

// What a neighbour's slot gets in place of a plate. The button sits on the slot's own object, so
// it goes on and off together with the slot.
void AddStealing(Brainrot_BaseSlot& slot) {
  auto& steal = slot.object().With<BrainrotSlotInteract>();
  auto& interact = slot.object().With<EventInteract>();
  interact.nameIndicator = "Steal";
  interact.HideOnClick = false;
  interact._disIndicator = 2.6f;
  steal.m_slot = slot;
  steal.m_interact = interact;
}

// Paints parts of a home, all into one mesh.
struct Parts {
  MeshData all;
  void Add(MeshData part, Vec3 at, Colour colour, float roll = 0) {
    // The roll has to come before the move: this way a part turns about its own middle, the other
    // way round it would swing about the origin of the house.
    all.Add(part.Paint(colour).Turn({0, 0, roll}).Move(at));
  }
};

// The gable that one sees from afar. Its back is open: the camera looks through it at whoever stands before it.
MeshData HouseFront(Colour colour) {
  constexpr float kWide = kFloorSize.x + 0.6f, kHigh = 4.4f, kGable = 4.2f, kDeep = 0.8f;
  const Colour wall = colour.Lighter(0.62f);
  Parts front;
  front.Add(Shapes::Box({kWide, kHigh, kDeep}), {0, kHigh / 2, kDeep / 2}, wall);
  front.Add(Shapes::Extrude({{-kWide / 2, 0}, {kWide / 2, 0}, {0, kGable}}, kDeep), {0, kHigh, kDeep / 2}, wall);
  // Half the width is 6.8 m and the gable 4.2 m high, which gives a slope of about 31.7 degrees
  // and a side of 8 m; the metre on top makes the roof stick out.
  const float slope = std::atan2(kGable, kWide / 2) * kDegrees, roof = std::hypot(kGable, kWide / 2) + 1;
  for (const float side : {-1.0f, 1.0f}) {
    front.Add(Shapes::Box({roof, 0.5f, 1.4f}, 0.12f), {side * (kWide / 4 + 0.2f), kHigh + kGable / 2 + 0.15f, 0.6f},
              colour, -side * slope);
    front.Add(Shapes::Box({2.1f, 1.7f, 0.2f}), {side * 4.1f, 2.4f, 0}, kTrim);
    front.Add(Shapes::Box({1.7f, 1.3f, 0.2f}), {side * 4.1f, 2.4f, -0.06f}, kLight);
  }
  front.Add(Shapes::Box({2.6f, 3, 0.2f}), {0, 1.5f, 0}, kTrim);
  front.Add(Shapes::Box({2.1f, 2.8f, 0.2f}), {0, 1.4f, -0.06f}, colour.Darker(0.2f));

  // Keeps only triangles whose normal points to -z by more than 0.3, which is some 17 degrees out
  // of the plane: fronts stay, while backs and the sides at right angles to them go. Only the
  // indices are thinned out. The vertices keep their places, since the remaining indices count on
  // them.
  std::vector<uint32_t> seen;
  const auto& vertices = front.all.vertices;
  for (std::size_t i = 0; i + 2 < front.all.indices.size(); i += 3) {
    const uint32_t* corner = &front.all.indices[i];
    const Vec3 a = vertices[corner[0]].at;
    if (Normalized(cross(vertices[corner[1]].at - a, vertices[corner[2]].at - a)).z < -0.3f)
      seen.insert(seen.end(), corner, corner + 3);
  }
  front.all.indices = std::move(seen);
  return front.all;
}

// A runner along the aisle, and walls that one looks over.
MeshData HomeShape(Colour colour) {
  constexpr float kWall = 0.8f, kDeep = kFloorSize.y;
  Parts home;
  home.Add(Shapes::Box({2.3f, 0.03f, kDeep - 1.2f}, 0.01f), {0, 0.035f, kDeep / 2}, colour.Lighter(0.62f));
  // 1 cm higher and half a metre narrower than the one below, which is left to show as a border of
  // 0.25 m on either side.
  home.Add(Shapes::Box({1.8f, 0.03f, kDeep - 1.8f}, 0.01f), {0, 0.045f, kDeep / 2}, colour);
  for (const float x : {-kFloorSize.x / 2 - 0.15f, kFloorSize.x / 2 + 0.15f}) {
    home.Add(Shapes::Box({0.35f, kWall, kDeep}), {x, kWall / 2, kDeep / 2}, colour);
    home.Add(Shapes::Box({0.55f, 0.14f, kDeep + 0.2f}, 0.05f), {x, kWall + 0.06f, kDeep / 2}, kTrim);
    home.Add(Shapes::Box({0.75f, 1.6f, 0.75f}, 0.1f), {x, 0.8f, 0.1f}, kTrim);
    home.Add(Shapes::Sphere(0.42f, 10), {x, 1.9f, 0.1f}, colour);
  }
  return home.all.Add(HouseFront(colour).Move({0, 0, kDeep}));
}

// From behind one sees no wall: HouseFront has no back. Who runs against it there gets in.
class OpenBack : public Component {
 protected:
  // Reckoned in the trigger's own space, so it holds however the base is turned. The trigger lies
  // at z = 22.9, right behind the wall that takes up 22 to 22.8; 2 m back from there is 20.9,
  // inside the house. His height and his place across the house stay the same.
  void TriggerStays(Collider& other) override {
    if (!other.HasTag(kPlayerTag)) return;
    Vec3 at = transform().ToLocal(other.Position());
    at.z = -2;
    other.Get<CharacterMotor>().SetPosition(transform().ToWorld(at), Drawn::Smoothly);
  }
};

// The mesh is for the eye, the boxes do the stopping. They end at 0.85 m along the sides and at
// 4.4 m at the house front, so the gable above that holds nobody up.
void AddWalls(Colour colour) {
  Add<MeshRenderer>("House").Show(HomeShape(colour));
  const auto wall = [](Vec3 at, Vec3 size) {
    auto& body = Add<BoxCollider>("Wall", {.at = at});
    body.SetSize(size);
    body.object().SetLayer(kFenceLayer);
  };
  for (const float side : {-1.0f, 1.0f})
    wall({side * (kFloorSize.x / 2 + 0.15f), 0.4f, kFloorSize.y / 2}, {0.4f, 0.9f, kFloorSize.y});
  wall({0, 2.2f, kFloorSize.y + 0.4f}, {kFloorSize.x + 0.6f, 4.4f, 0.8f});
  Add<BoxCollider>("Open back",
                   {.at = {0, 0.5f, kFloorSize.y + 0.9f}, .size = {kFloorSize.x - 1, 1, 0.2f}, .trigger = true})
      .With<OpenBack>();
}

// On the inner side of a ladder, below a floor: who climbs from in there would hang under it for as long as he pushes.
// He gets through, and looks into the house: straight on, he would step off again.
class Hatch : public Component {
 protected:
  // Only for those who are climbing and not on their way down: without the check of the velocity,
  // whoever climbs down past a floor would be lifted back onto it. The new place is 5 cm above the
  // floor and 0.7 m further in than the hatch.
  void TriggerStays(Collider& other) override {
    const auto* climbing = other.Find<PlinthTrussClimbingState>();
    if (!climbing || !climbing->StateActive() || other.Get<CharacterMotor>().BaseVelocity().y < 0) return;
    other.Get<CharacterMotor>().SetPosition(transform().ToWorld({0, 0.05f, 0.7f}), Drawn::Smoothly);
    if (other.HasTag(kPlayerTag) && PlayerView::Instance) PlayerView::Instance->SwingTo(transform().EulerAngles().y);
  }
};

Object& AddFloor(int floor, const CreatureBaseSettings& settings) {
  Object& object = AddObject("Floor", {.at = {0, kFloorHeight * static_cast<float>(floor), 0}});
  const Inside inside(object);
  const float thickness = floor ? 0.4f : 0.1f;
  Add<Platform>("Ground", {.at = {0, floor ? 0.0f : 0.02f, kFloorSize.y / 2},
                           .size = {kFloorSize.x, thickness, kFloorSize.y},
                           .colour = floor ? settings.colour.Lighter(0.25f) : kBoards,
                           .ground = floor ? Ground::Tiles : Ground::Boards});
  if (!floor) {
    AddWalls(settings.colour);
    return object;
  }
  for (const float side : {-1.0f, 1.0f})
    for (const float z : {0.5f, kFloorSize.y - 0.5f})
      Add<MeshRenderer>("Pillar", {.at = {side * (kFloorSize.x / 2 - 0.4f), -kFloorHeight / 2, z}})
          .Show(Shapes::Cylinder(0.25f, kFloorHeight, 0.05f, 10), Colours::Cloud);
  // Its own ladder from the ground, so that nobody has to look for the next one.
  const float height = kFloorHeight * static_cast<float>(floor);
  // The sides take turns, so that the ladders of neighbouring floors don't share a place: the
  // first floor has its own at x = -5, the second at 5.
  const float ladder = (floor % 2 ? -1.0f : 1.0f) * (kFloorSize.x / 2 - 1.5f);
  Add<Truss>("Ladder", {.at = {ladder, -height, -0.25f}, .height = static_cast<int>(height)});
  // This ladder passes the floors below, too, and needs a hatch at each. For floor 2 they are at 0
  // and -6 from here, which is 12 m and 6 m above the ground; the box of each reaches from 1.4 m
  // to 0.4 m below its floor.
  for (int below = 0; below < floor; ++below)
    Add<BoxCollider>("Hatch", {.at = {ladder, -kFloorHeight * static_cast<float>(below), 0.5f},
                               .size = {1.6f, 1, 1},
                               .centre = {0, -0.9f, 0},
                               .trigger = true})
        .With<Hatch>();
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
  // Kinds with a negative RarityOrder are left out of this.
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
  // Slots are listed floor by floor, from the front on, with the two sides taking turns. With ten
  // to a floor, number 13 is the fourth of floor 1: on the right, second from the front. All of
  // them start switched off, even on the ground floor, which is itself active.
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
  // The object stands at z = 0.8, but its box is shifted by 22 / 2 - 0.8 = 10.2 and so covers the
  // whole depth from 0 to 22. With three floors it is 2 + 6 * 2 = 14 m high, up to 2 m above the
  // topmost.
  auto& door = Add<BoxCollider>("Door", {.at = {0, doorHeight / 2, 0.8f},
                                         .size = {kFloorSize.x, doorHeight, kFloorSize.y},
                                         .centre = {0, 0, kFloorSize.y / 2 - 0.8f},
                                         .trigger = true});
  makers.door(door.object());

  Transform& sign = AddLabels("Sign", {0, 4.4f, kFloorSize.y - 1.3f}, [&] {
    base.m_yourBaseText = Add<Text>({.text = settings.forPlayer ? "Your base" : "", .textSize = 70});
  });
  sign.object().Get<NearLabel>().m_distance = 45;
  // The player's base goes to m_playerBase alone, not to m_allBases. For neighbours both lists
  // grow together, so a base and its sign, which starts out blank, have the same place in them.
  if (settings.forPlayer)
    controller.m_playerBase = base;
  else {
    controller.m_allBases.emplace_back(base);
    controller.m_botBases.push_back(base.m_yourBaseText);
  }
  return base;
}

void SetUpCarrier(BrainrotCarrier& carrier, Object& character, Brainrot_BaseManager& home, int capacity) {
  const Inside inside(character);
  // A character may bring its own GearController; only without one is a new one added below it.
  auto* gears = character.FindBelow<GearController>(Search::All);
  carrier.m_gearController = gears ? *gears : Add<GearController>("Gears");
  Object& stack = AddObject("Stack");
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
  // Dying and falling over are optional: a character without the one state or the other can still
  // carry, and just lacks the link to it.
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
  // Call this once for each carrier: a second time would give him another stack and enter him
  // twice.
  FindInScene<BrainrotInteractUsers>(Search::All)->m_carriers.emplace_back(carrier);
}
