/*
 * Puts together a whole house and wires its parts into a BaseManager: walls, upper floor, gate,
 * lock pad, sign and creature slots, plus extras for the player's own house. AddHouse leads and
 * the helpers add children to whatever Inside has made current, so positions are local to that
 * parent. The parts are handed over through the manager's lists, which makes the order of calls
 * matter: AddHouse copies the trims into m_upstairs before AddLooks adds trims that must stay
 * without an upper floor. GableRoof and DoorSign keep working each frame afterwards.
 */
#include "games/base_stealing/houses/House.h"

#include "characters/Layers.h"
#include "characters/player/PlayerView.h"
#include "characters/player/SeenThrough.h"
#include "engine/graphics/View.h"
#include "engine/interface/Group.h"
#include "engine/models/Figure.h"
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

// Shared measures: kUpstairs is the top of the upper floor, kParapet the top of the walls, kHalf
// the middle of a side wall. Slabs are 0.3 thick, hence their centres at kUpstairs - 0.15.
constexpr float kUpstairs = 4.2f, kParapet = 5.3f, kDepth = 20, kHalf = 6.2f, kGateHeight = 4.1f;
constexpr float kLit = 0.6f;  // the low sun leaves half of the fronts in the shade

constexpr Block kWalls[] = {
    {{-kHalf, kParapet / 2, kDepth / 2}, {0.4f, kParapet, kDepth}},
    {{kHalf, kParapet / 2, kDepth / 2}, {0.4f, kParapet, kDepth}},
    {{0, kParapet / 2, kDepth}, {12.8f, kParapet, 0.4f}},
};
// The side blocks end at x = -2 and 2, and the lintel begins at 4.1, which is kGateHeight. That
// leaves the 4 wide opening that the gate's collider fills, so change them together.
constexpr Block kFront[] = {
    {{-4.2f, kParapet / 2, 0}, {4.4f, kParapet, 0.5f}},
    {{4.2f, kParapet / 2, 0}, {4.4f, kParapet, 0.5f}},
    {{0, 5.05f, 0}, {4, 1.9f, 0.5f}},  // over the gate, and over the eye of who comes in
};
// The two sides and the bridge leave a hole in the middle, from x = -2.5 to 2.5 and up to z =
// 13.4. The last slab begins at x = -3.4, where the top of the stairs arrives.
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
// The right side has one spot fewer, because the foot of the stairs stands there, near x = 5 and z
// = 18.4.
constexpr Spot kForAds[] = {
    {{-4.7f, 0, 15.2f}, {2, 0, 0}}, {{-4.7f, 0, 18}, {2, 0, 0}}, {{4.7f, 0, 15.2f}, {-2, 0, 0}}};
constexpr Spot kOnTheBridge{{0, kUpstairs, 16.2f}, {0, 0, -1.75f}};

MeshRenderer& AddBlocks(const char* name, std::span<const Block> blocks, Colour colour) {
  auto& part = Add<MeshRenderer>(name);
  MeshData mesh;
  for (const Block& block : blocks) {
    mesh.Add(Shapes::Box(block.size, 0).WrapTexture(4).Move(block.at));
    // Drawn as one mesh, but with a collider for each block: a single box round them would also
    // shut the gateway and the hole in the gallery.
    auto& collider = part.With<BoxCollider>();
    collider.SetSize(block.size);
    collider.SetCentre(block.at);
  }
  return part.Show(std::move(mesh), colour).SetMaterial(Material::Tiled(Ground::Boards));
}

template <class Kind>
Kind& AddSlot(const Spot& spot) {
  auto& slot = Add<Kind>("Slot", {.at = spot.at});
  // From here on, new objects become children of the slot, which is why the plate is given
  // relative to it.
  const Inside inside(slot);
  auto& pedestal = Add<Figure>("Pedestal", {.model = "base_stealing/creature-stand"});
  pedestal.SetCastsShadow(false);
  slot.onVisibleCallBack = pedestal.With<VisibilityNotifier>();
  slot.pedestal = AddObject("Place", {.at = {0, 0.15f, 0}}).transform();

  auto& plate = Add<SlotPlate>("Plate", {.at = spot.plate});
  // Slot and plate refer to each other, so both links have to be set.
  plate.m_slot = slot;
  slot.Plate = plate.transform();
  auto& touch = plate.With<BoxCollider>();
  touch.SetTrigger();
  touch.SetSize({1.6f, 1, 1.6f});
  touch.SetCentre(kUp * 0.5f);
  plate.With<Figure>().Show("base_stealing/cash-pad").SetCastsShadow(false);

  slot.statGroup = AddEarnings(spot.plate, [&] {
                     slot.offlineProfitText = AddLine(26);
                     slot.earnMoneyText = AddLine(44, Colours::Gold);
                   }).object();
  return slot;
}

Spot OnTheSide(float side, float row, float height) {
  // Upstairs the creature stands further out and its plate closer to it. The plate is then centred
  // on 3.45 and its 1.6 wide trigger ends at 2.65, still on the gallery, whose edge is at 2.5. The
  // offset of 2 from the ground floor would let it hang over.
  const float at = height > 0 ? 5 : 4.7f;
  return {{side * at, height, row}, {side * (height > 0 ? -1.55f : -2), 0, 0}};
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
    auto& cover = Add<Figure>("Cover", {.model = "base_stealing/slot-crate", .at = {0, 0.75f, 0}});
    const Inside insideCover(cover);
    auto& sign = AddLabels("Lock", {0, 0.95f, 0}, [] { Add<Image>({.size = Vec2(130), .sprite = "lock"}); });
    auto& label = sign.object().Get<NearLabel>();
    label.m_nearest = 3;  // else it is all that is seen by who stands on the pad with his back to it
    label.m_always = true;
    slot.lodLocked = cover.object();
    // AddSlot has made the earnings visible; a slot that is still locked has none to show, so its
    // cover is seen instead.
    slot.statGroup->SetActive(false);
    house.rewardSlot.emplace_back(slot);
  }
}

void AddSlots(BaseManager& house) {
  // Row by row from the gate, left before right, so the index is twice the row plus one for the
  // right side: the right slot at z = 9.6 is number 5. Reordering the loops would give the slots
  // other numbers.
  for (const float row : kRows)
    for (const float side : {-1.0f, 1.0f}) house.baseSlots.emplace_back(AddSlot<BaseSlot>(OnTheSide(side, row, 0)));
  for (const float row : kRows)
    for (const float side : {-1.0f, 1.0f})
      house._baseSlots2nd.emplace_back(AddSlot<BaseSlot>(OnTheSide(side, row, kUpstairs)));
  house._baseSlots2nd.emplace_back(AddSlot<BaseSlot>(kOnTheBridge));
}

// --- The door ---

MeshData Bars() {
  // Built around its own middle, since the gate object sits at half its height. Seven bars, 0.58
  // apart, run from -1.74 to 1.74.
  MeshData bars;
  for (int i = 0; i < 7; ++i)
    bars.Add(Shapes::Lathe({{0.09f, -kGateHeight / 2}, {0.09f, kGateHeight / 2}}, 8)
                 .Move({-1.74f + 0.58f * static_cast<float>(i), 0, 0}));
  for (const float y : {-1.5f, 1.5f}) bars.Add(Shapes::Box({4, 0.16f, 0.16f}, 0).Move({0, y, 0}));
  return bars;
}

void AddTimer(BaseManager& house, Vec3 at, float yaw) {
  Add<WorldCanvas>("Timer", {.at = at, .turn = {0, yaw, 0}, .size = {260, 130}}, [&] {
    Add<Row>({.gap = 8, .padding = 10, .colour = Colours::Ink, .box = {.round = 20}}, [&] {
      Add<Image>({.size = Vec2(70), .sprite = "lock"});
      house.lockedTimerText.emplace_back(Add<Text>({.text = "60", .textSize = 80}));
    }).With<Group>();
  });
}

// Else the view jumps onto the head of who leaves his house, or comes home.
void SeeThrough(Object& object) {
  object.SetLayer(kFenceLayer);
  object.With<SeenThrough>();
}

void AddGate(BaseManager& house, Colour colour, bool forPlayer) {
  auto& gate = Add<HouseGate>("Gate", {.at = {0, kGateHeight / 2, 0}});
  gate.m_base = house;
  gate.object().SetTag(kGateTag);
  SeeThrough(gate.object());
  gate.With<BoxCollider>().SetSize({4, kGateHeight, 0.4f});
  gate.With<NavSurface>().m_ignored = true;
  gate.With<MeshRenderer>().Show(Bars(), colour.Lighter(0.4f));
  // The house starts open. Timers and door are children of the gate, so they appear and vanish
  // with it.
  gate.object().SetActive(false);
  house.lockedCollider.emplace_back(gate.object());
  const Inside inside(gate);
  AddTimer(house, {0, -0.1f, -0.3f}, 0);
  AddTimer(house, {0, -0.1f, 0.3f}, 180);
  // The owner walks through his own gate, so his house gets no door to open by hand.
  if (forPlayer) return;
  auto& door = Add<DoorInteract>("Door", {.at = {0, 1 - kGateHeight / 2, 0}});
  door.baseManager = house;
  door.object().SetTag(kDoorTag);
  auto& touch = door.With<BoxCollider>();
  touch.SetTrigger();
  // Deeper than the gate's 0.4, so the trigger sticks out by 0.1 on both sides and can be touched
  // by somebody whom the solid gate stops. Its centre is at height 1 in the house, so it covers 0
  // to 2.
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

// Read from afar: at the door it would be wider than the screen.
class DoorSign : public Component {
  void LateFrame() override {
    // Hidden up to 13.2 from the camera and full from 14; at 13.6 it is half seen. The short range
    // makes it fade instead of pop.
    Get<Group>().SetAlpha(InverseLerp(13.2f, 14, Distance(View::Current().position, Position())));
  }
};

void AddSign(BaseManager& house) {
  Add<WorldCanvas>("Sign", {.at = {0, 4.95f, -0.44f}, .size = {800, 190}}, [&] {
    auto& lines = Add<Column>({.gap = 0}, [&] {
      house.baseNameText = Add<Text>({.size = {780, 0}, .text = "YOUR HOUSE", .textSize = 58});
      house.bonusText = Add<Text>({.textSize = 36, .colour = Colours::Yellow});
    });
    lines.With<Group>();
    lines.With<DoorSign>();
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
  // The action below uses the popup without a check, so entering is refused while there is none.
  interact.CheckCanEnter = [] { return bool(Pilferix_UIController::Instance->rebirthPopup); };
  interact.InteractAction.Add([] { Pilferix_UIController::Instance->rebirthPopup->Show(); });
  house.rebirthInteract = altar.object();

  // The same space as the "Inside" area in AddHouse, but a trigger of its own, because it serves
  // another component.
  auto& inside = Add<BoxCollider>("At home", {.at = {0, 4, kDepth / 2}, .size = {12, 8, kDepth}, .trigger = true});
  inside.With<BaseUIInteractTrigger>();
}

// --- What is only seen ---

// Over the front, where nobody gets. Who is upstairs is seen through it.
class GableRoof : public Component {
 public:
  std::vector<Ref<Object>> m_parts;

 protected:
  void LateFrame() override {
    const PlayerView* view = PlayerView::Instance.Get();
    if (!view || !view->m_target) return;
    // Compared in the house's own space, so the test holds however the house is turned.
    const Vec3 who = transform().ToLocal(view->m_target->Position());
    // Three conditions together: the followed one is above 3.2, so already near the top of the
    // stairs, he is behind the front, and the camera is before it. From inside, the roof isn't in
    // the way and stays.
    const bool hides = who.y > kUpstairs - 1 && who.z > 0 && transform().ToLocal(View::Current().position).z < 0;
    for (const auto& part : m_parts) part->SetActive(!hides);
  }
};

void AddLooks(BaseManager& house, Colour wall, Colour trim) {
  auto& gable = Add<MeshRenderer>("Gable");
  gable.Show(Shapes::Extrude({{-kHalf, 0}, {kHalf, 0}, {0, 3.4f}}, 0.5f, 0).WrapTexture(4).Move({0, kParapet, 0}),
             wall);
  gable.SetMaterial(Material::Tiled(Ground::Boards));
  house.m_walls.emplace_back(gable);
  const auto add = [](const char* model, Colour colour = Colours::White) -> Figure& {
    constexpr float kNearer = 0.02f;  // to the eye above than walls and floor: drawn first, it hides them for nothing
    auto& part = Add<Figure>(model, {.model = fmt::format("base_stealing/{}", model), .at = {0, kNearer, 0}});
    part.SetColour(colour);
    part.SetCastsShadow(false);
    return part;
  };
  Figure& roof = add("house-roof", trim);
  house.With<GableRoof>().m_parts = {gable.object(), roof.object(), add("house-gable").object()};
  house.m_trims.emplace_back(roof);  // there without an upper floor, too
  house.m_trims.emplace_back(add("house-trim", trim));
  house.m_walls.emplace_back(add("house-runner", wall));
  add("house-inside");

  auto& front = AddBlocks("Front", kFront, wall);
  SeeThrough(front.object());
  house.m_walls.emplace_back(front);
  // The front's object sits at the house's origin, so shutters and front model can be its children
  // and still use house coordinates.
  const Inside inside(front);
  house.m_trims.emplace_back(add("house-shutters", trim));
  add("house-front");
  // Reaches the renderers that exist by now. Floor, gate, pad and slots are added after this call
  // and don't get the glow.
  for (MeshRenderer* part : house.object().FindAllBelow<MeshRenderer>()) part->Values().Set(Property::Glow, kLit);
}

}  // namespace

BaseManager& AddHouse(const HouseSettings& settings) {
  auto& house = Add<BaseManager>("House", {.at = settings.at, .turn = {0, settings.yaw, 0}});
  const Inside inside(house);
  const Colour wall = settings.colour.Lighter(0.62f), trim = settings.colour.Lighter(0.15f);
  house.m_walls.emplace_back(AddBlocks("Walls", kWalls, wall));
  house.m_trims.emplace_back(AddBlocks("Gallery", kGallery, trim));
  // Tilted by 26.57 degrees, a rise of one in two: 9.4 of length covers about 8.4 across and 4.2
  // up. It climbs from x = 5 on the floor to x = -3.4 at kUpstairs, so length, angle and centre
  // must change together.
  house.m_trims.emplace_back(Add<Platform>("Stairs", {.at = {0.8f, 2.1f, 18.4f},
                                                      .size = {9.4f, 0.3f, 2.4f},
                                                      .colour = trim,
                                                      .turn = {0, 0, -26.57f},
                                                      .ground = Ground::Boards})
                                 .Get<MeshRenderer>());
  // Gallery and stairs are the trims so far, and they alone make up the upper floor. After
  // AddLooks this loop would take in the roof and shutters too.
  for (const auto& part : house.m_trims) {
    house.m_upstairs.emplace_back(part->object());
    part->SetCastsShadow(false);  // the creatures below are to be seen
  }
  AddLooks(house, wall, trim);
  auto& floor = Add<MeshRenderer>("Floor", {.at = {0, -0.008f, 0}});
  floor.Show(Shapes::Box({12.4f, 0.04f, kDepth}, 0).WrapTexture(4).Move({0, 0, kDepth / 2}), Colour::Hex(0xF0C896));
  floor.SetMaterial(Material::Tiled(Ground::Boards)).SetCastsShadow(false);

  house.baseCollectPos = AddObject("Arrivals", {.at = {0, 0.1f, 1}}).transform();
  house.confettiParticles.emplace_back(Add<Particles>("Confetti", {.effect = "confetti", .at = {0, 3, 3}}));
  AddGate(house, settings.colour, settings.forPlayer);
  AddLockPad(house);
  AddSign(house);
  AddSlots(house);
  if (settings.forPlayer) AddForPlayer(house);

  // Eight high, so whoever is on the upper floor still counts as inside.
  auto& area = Add<BoxCollider>("Inside", {.at = {0, 4, kDepth / 2}, .size = {12, 8, kDepth}, .trigger = true});
  area.With<BaseFloorTrigger>().m_owningBase = house;
  return house;
}
