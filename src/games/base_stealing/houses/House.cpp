#include "games/base_stealing/houses/House.h"

#include "engine/effects/Billboard.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/CapsuleCollider.h"
#include "gameplay/using/EventInteract.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/houses/BaseFloorTrigger.h"
#include "games/base_stealing/houses/BaseUIInteractTrigger.h"
#include "games/base_stealing/houses/DoorInteract.h"
#include "games/base_stealing/houses/HouseGate.h"
#include "games/base_stealing/houses/LockPad.h"
#include "games/base_stealing/houses/Reward_BaseSlot.h"
#include "games/base_stealing/houses/Reward_LockedBase.h"
#include "games/base_stealing/houses/SlotPlate.h"
#include "props/Labels.h"
#include "props/course/Platform.h"

// In the house's own space: the gate is at the origin, and the aisle leads along z to the stairs at the back.

namespace {

struct Block {
  Vec3 at, size;
};

constexpr float kUpstairs = 4.2f, kParapet = 5.3f, kDepth = 20, kHalf = 6.2f, kGateHeight = 4.1f;

constexpr Block kWalls[] = {
    {{-kHalf, kParapet / 2, kDepth / 2}, {0.4f, kParapet, kDepth}},
    {{kHalf, kParapet / 2, kDepth / 2}, {0.4f, kParapet, kDepth}},
    {{0, kParapet / 2, kDepth}, {12.8f, kParapet, 0.4f}},
    {{-4.2f, kParapet / 2, 0}, {4.4f, kParapet, 0.5f}},
    {{4.2f, kParapet / 2, 0}, {4.4f, kParapet, 0.5f}},
    {{0, 5.05f, 0}, {4, 1.9f, 0.5f}},  // over the gate, and over the eye of who comes in
};
constexpr Block kGallery[] = {
    {{-4.25f, kUpstairs - 0.15f, 8.6f}, {3.5f, 0.3f, 16.8f}},
    {{4.25f, kUpstairs - 0.15f, 8.6f}, {3.5f, 0.3f, 16.8f}},
    {{0, kUpstairs - 0.15f, 15.2f}, {5, 0.3f, 3.6f}},
    {{-4.7f, kUpstairs - 0.15f, 18.4f}, {2.6f, 0.3f, 2.8f}},  // where the stairs end
};

struct Spot {
  Vec3 at, plate;  // its plate, from there
};
constexpr float kRows[] = {4, 6.8f, 9.6f, 12.4f};
constexpr Spot kForAds[] = {
    {{-4.7f, 0, 15.2f}, {2, 0, 0}}, {{-4.7f, 0, 18}, {2, 0, 0}}, {{4.7f, 0, 15.2f}, {-2, 0, 0}}};
constexpr Spot kOnTheBridge{{0, kUpstairs, 16.2f}, {0, 0, -1.9f}};

MeshRenderer& AddBlocks(const char* name, std::span<const Block> blocks, Colour colour) {
  auto& part = Add<MeshRenderer>(name);
  MeshData mesh;
  for (const Block& block : blocks) {
    mesh.Add(Shapes::Box(block.size).WrapTexture(4).Move(block.at));
    auto& collider = part.With<BoxCollider>();
    collider.SetSize(block.size);
    collider.SetCentre(block.at);
  }
  return part.Show(std::move(mesh), colour).SetMaterial(Material::Tiled(Ground::Boards));
}

template <class Kind>
Kind& AddSlot(const Spot& spot) {
  auto& slot = Add<Kind>("Slot", {.at = spot.at});
  const Inside inside(slot);
  auto& pedestal = Add<MeshRenderer>("Pedestal");
  pedestal.Show(Shapes::Cylinder(0.75f, 0.3f, 0.05f, 14), Colours::Cloud);
  slot.onVisibleCallBack = pedestal.With<VisibilityNotifier>();
  slot.pedestal = AddObject("Place", {.at = {0, 0.15f, 0}}).transform();

  auto& plate = Add<SlotPlate>("Plate", {.at = spot.plate});
  plate.m_slot = slot;
  slot.Plate = plate.transform();
  auto& touch = plate.With<BoxCollider>();
  touch.SetTrigger();
  touch.SetSize({1.6f, 1, 1.6f});
  touch.SetCentre(kUp * 0.5f);
  plate.With<MeshRenderer>().Show(Shapes::Box({1.6f, 0.08f, 1.6f}, 0.03f), Colours::Pays);

  slot.statGroup = AddEarnings(spot.plate, [&] {
                     slot.offlineProfitText = AddLine(26);
                     slot.earnMoneyText = AddLine(44, Colours::Gold);
                   }).object();
  return slot;
}

Spot OnTheSide(float side, float row, float height) {
  const float at = height > 0 ? 5 : 4.7f;
  return {{side * at, height, row}, {side * (height > 0 ? -1.7f : -2), 0, 0}};
}

void AddRewardSlots(BaseManager& house) {
  for (const Spot& spot : kForAds) {
    auto& slot = AddSlot<Reward_BaseSlot>(spot);
    const Inside inside(slot);
    slot.m_base = house;
    auto& pad = Add<RingPad>("One more slot", {.at = spot.plate, .radius = 0.9f});
    pad.m_adText->SetText("+1 slot");
    pad.m_adText->SetTextSize(32);
    slot.m_pad = pad;
    auto& cover = Add<MeshRenderer>("Cover", {.at = {0, 0.75f, 0}});
    cover.Show(Shapes::Box({1.2f, 1.2f, 1.2f}, 0.1f), Colours::Silver);
    const Inside insideCover(cover);
    Add<WorldCanvas>("Lock", {.at = {0, 1.1f, 0}, .size = {80, 80}}, [] {
      Add<Image>({.size = Vec2(80), .sprite = "lock"});
    }).With<Billboard>();
    slot.lodLocked = cover.object();
    slot.statGroup->SetActive(false);
    house.rewardSlot.emplace_back(slot);
  }
}

void AddSlots(BaseManager& house) {
  for (const float row : kRows)
    for (const float side : {-1.0f, 1.0f}) house.baseSlots.emplace_back(AddSlot<BaseSlot>(OnTheSide(side, row, 0)));
  for (const float row : kRows)
    for (const float side : {-1.0f, 1.0f})
      house._baseSlots2nd.emplace_back(AddSlot<BaseSlot>(OnTheSide(side, row, kUpstairs)));
  house._baseSlots2nd.emplace_back(AddSlot<BaseSlot>(kOnTheBridge));
}

// --- The door ---

MeshData Bars() {
  MeshData bars;
  for (int i = 0; i < 7; ++i)
    bars.Add(Shapes::Cylinder(0.09f, kGateHeight, 0.02f, 8).Move({-1.74f + 0.58f * static_cast<float>(i), 0, 0}));
  for (const float y : {-1.5f, 1.5f}) bars.Add(Shapes::Box({4, 0.16f, 0.16f}).Move({0, y, 0}));
  return bars;
}

void AddTimer(BaseManager& house, Vec3 at, float yaw) {
  Add<WorldCanvas>("Timer", {.at = at, .turn = {0, yaw, 0}, .size = {260, 130}}, [&] {
    Add<Row>({.gap = 8, .padding = 10, .colour = Colours::Ink, .box = {.round = 20}}, [&] {
      Add<Image>({.size = Vec2(70), .sprite = "lock"});
      house.lockedTimerText.emplace_back(Add<Text>({.text = "60", .textSize = 80}));
    });
  });
}

void AddGate(BaseManager& house, Colour colour, bool forPlayer) {
  auto& gate = Add<HouseGate>("Gate", {.at = {0, kGateHeight / 2, 0}});
  gate.m_base = house;
  gate.object().SetTag(kGateTag);
  gate.With<BoxCollider>().SetSize({4, kGateHeight, 0.4f});
  gate.With<NavSurface>().m_ignored = true;
  gate.With<MeshRenderer>().Show(Bars(), colour.Lighter(0.4f));
  gate.object().SetActive(false);
  house.lockedCollider.emplace_back(gate.object());
  const Inside inside(gate);
  AddTimer(house, {0, -0.1f, -0.3f}, 0);
  AddTimer(house, {0, -0.1f, 0.3f}, 180);
  if (forPlayer) return;
  auto& door = Add<DoorInteract>("Door", {.at = {0, 1 - kGateHeight / 2, 0}});
  door.baseManager = house;
  door.object().SetTag(kDoorTag);
  auto& touch = door.With<BoxCollider>();
  touch.SetTrigger();
  touch.SetSize({3, 2, 0.6f});
}

void AddLockPad(BaseManager& house) {
  auto& pad = Add<LockPad>("Lock pad", {.at = {-3.9f, 0.04f, 1.9f}});
  pad.m_base = house;
  auto& touch = pad.With<CapsuleCollider>();
  touch.SetTrigger();
  touch.SetCapsule(0.8f, 2, kUp);
  pad.With<MeshRenderer>().Show(Shapes::Cylinder(0.95f, 0.1f, 0.03f, 20), Colours::Usable);
  house.m_computer = pad.transform();
  const Inside inside(pad);
  Add<WorldCanvas>("Sign", {.at = {0, 0.07f, 0}, .turn = {90, 0, 0}, .size = {130, 130}},
                   [] { Add<Image>({.size = Vec2(110), .sprite = "lock"}); });
}

void AddSign(BaseManager& house) {
  Add<WorldCanvas>("Sign", {.at = {0, 5.05f, -0.28f}, .size = {800, 190}}, [&] {
    Add<Column>({.gap = 0}, [&] {
      house.baseNameText = Add<Text>({.size = {780, 0}, .text = "YOUR HOUSE", .textSize = 64});
      house.bonusText = Add<Text>({.textSize = 40, .colour = Colours::Yellow});
    });
  });
}

// --- What only the player has ---

void AddForPlayer(BaseManager& house) {
  AddRewardSlots(house);
  auto& longer = Add<Reward_LockedBase>("Ten minutes", {.at = {3.9f, 0, 1.9f}, .radius = 0.9f});
  longer.m_base = house;
  longer.m_adText->SetText("10 min");
  longer.m_adText->SetTextSize(32);

  auto& altar = Add<MeshRenderer>("Altar", {.at = {5, 1.1f, -1.6f}});
  altar.Show(Shapes::Star(0.7f, 0.3f), Colours::Pink);
  auto& interact = altar.With<EventInteract>();
  interact.nameIndicator = "Rebirth";
  interact._disIndicator = 2;
  interact.HideOnClick = false;
  interact.CheckCanEnter = [] { return bool(Pilferix_UIController::Instance->rebirthPopup); };
  interact.InteractAction.Add([] { Pilferix_UIController::Instance->rebirthPopup->Show(); });
  house.rebirthInteract = altar.object();

  auto& inside = Add<BoxCollider>("At home", {.at = {0, 4, kDepth / 2}, .size = {12, 8, kDepth}, .trigger = true});
  inside.With<BaseUIInteractTrigger>();
}

}  // namespace

BaseManager& AddHouse(const HouseSettings& settings) {
  auto& house = Add<BaseManager>("House", {.at = settings.at, .turn = {0, settings.yaw, 0}});
  const Inside inside(house);
  const Colour wall = settings.colour.Lighter(0.45f), trim = settings.colour.Lighter(0.15f);
  house.m_walls.emplace_back(AddBlocks("Walls", kWalls, wall));
  house.m_trims.emplace_back(AddBlocks("Gallery", kGallery, trim));
  house.m_trims.emplace_back(Add<Platform>("Stairs", {.at = {0.8f, 2.1f, 18.4f},
                                                      .size = {9.4f, 0.3f, 2.4f},
                                                      .colour = trim,
                                                      .turn = {0, 0, -26.57f},
                                                      .ground = Ground::Boards})
                                 .Get<MeshRenderer>());
  for (const auto& part : house.m_trims) {
    house.m_upstairs.emplace_back(part->object());
    part->SetCastsShadow(false);  // the creatures below are to be seen
  }
  auto& floor = Add<MeshRenderer>("Floor", {.at = {0, -0.008f, kDepth / 2}});
  floor.Show(Shapes::Box({12.4f, 0.04f, kDepth}, 0).WrapTexture(4), settings.colour.Lighter(0.78f));
  floor.SetMaterial(Material::Tiled(Ground::Boards));

  house.baseCollectPos = AddObject("Arrivals", {.at = {0, 0.1f, 1}}).transform();
  house.confettiParticles.emplace_back(Add<Particles>("Confetti", {.effect = "confetti", .at = {0, 3, 3}}));
  AddGate(house, settings.colour, settings.forPlayer);
  AddLockPad(house);
  AddSign(house);
  AddSlots(house);
  if (settings.forPlayer) AddForPlayer(house);

  auto& area = Add<BoxCollider>("Inside", {.at = {0, 4, kDepth / 2}, .size = {12, 8, kDepth}, .trigger = true});
  area.With<BaseFloorTrigger>().m_owningBase = house;
  return house;
}
