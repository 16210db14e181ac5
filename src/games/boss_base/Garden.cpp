/*
 * Builds one villain's plot: house, fence, plates with things to steal, laser gate, pad for buying
 * it open and the villain himself. AddVillain is the way in; it makes the SFB_BossBase first, and
 * the helpers hang their parts under it and enter them in its fields. The boss is made last and
 * outside the garden's object, and LetHimWatch then links him to the visitors in front of him.
 * Positions in the helpers are relative to the garden, with the plates at z 0, the gate before
 * them and the house behind.
 */
#include "games/boss_base/Garden.h"

#include "characters/ComponentRegistry.h"
#include "characters/Visitors.h"
#include "characters/player/OutOfTheWay.h"
#include "engine/effects/Particles.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "games/boss_base/Street.h"
#include "games/boss_base/StreetGoal.h"
#include "games/boss_base/VillainHouse.h"
#include "props/Labels.h"

namespace {

constexpr float kPlateGap = 2.6f;
constexpr float kBossAt = -8, kHouseAt = -12;
constexpr float kWide = street::kGarden, kGate = street::kPlatesAt;
constexpr float kFence = 1.7f, kTooHigh = 6;  // whoever is thrown at it stays outside

// --- What is always there ---

void AddFence(Vec3 at, Vec3 size, Colour colour) {
  // Lifted by half its height, so that at means a point on the ground.
  auto& fence = Add<MeshRenderer>("Fence", {.at = at + kUp * (size.y / 2)});
  fence.Show(Shapes::Box(size, 0.12f).Paint(colour.Darker(0.25f), colour));
  fence.object().SetLayer(street::kUnseenLayer);
  auto& body = fence.With<BoxCollider>();
  body.SetSize({size.x, kTooHigh, size.z});
  // The collider is taller than what is seen, yet starts at the ground too. The fence's centre is
  // at 0.85; moved up by (6 - 1.7) / 2 = 2.15 the collider's is at 3, half of its 6 metres.
  body.SetCentre(kUp * ((kTooHigh - size.y) / 2));
}

void AddHouse(const VillainHouse& villain, const Place& garden) {
  const Inside inside(AddObject(villain.boss + "'s house", garden));
  constexpr float kDeep = kGate - kHouseAt;
  auto& lawn = Add<MeshRenderer>("Lawn", {.at = {0, 0.015f, (kGate + kHouseAt) / 2}});
  lawn.Show(Shapes::Box({kWide, 0.05f, kDeep}, 0).WrapTexture(4), villain.colour.Lighter(0.25f))
      .SetMaterial(Material::Tiled(Ground::Grass))
      .SetCastsShadow(false);
  // With 0.5 of thickness the inner face lies 0.05 inside the lawn's edge, so no gap shows between
  // them.
  for (const float side : {-1.0f, 1.0f})
    AddFence({side * (kWide / 2 + 0.2f), 0, (kGate + kHouseAt) / 2}, {0.5f, kFence, kDeep}, villain.colour);
  // The side fences reach 0.45 beyond the lawn on both sides; the 0.9 added here closes the
  // corners flush with them.
  AddFence({0, 0, kHouseAt - 0.3f}, {kWide + 0.9f, kFence, 0.5f}, villain.colour);
  for (const float side : {-1.0f, 1.0f}) {
    // A scale of -1 mirrors the left ornament, so that the pair is symmetrical about the gate.
    auto& ornament = Add<Figure>("Ornament", {.model = "houses/" + villain.model + "-garden",
                                              .at = {side * (kWide / 2 - 1.4f), 0, kGate - 2},
                                              .scale = {side, 1, 1}});
    auto& body = ornament.With<BoxCollider>();
    body.SetSize({1.2f, 2, 1.2f});
    body.SetCentre(kUp);
  }
  auto& house = Add<Figure>("House", {.model = "houses/" + villain.model, .at = {0, 0, kHouseAt}});
  auto& body = house.With<BoxCollider>();
  body.SetSize({15, 9, 9});
  // Half the height puts the box on the ground. In depth it runs from -9.1 to -0.1, so its front
  // is just behind the figure's origin.
  body.SetCentre({0, 4.5f, -4.6f});
}

// --- What keeps the player out ---

void AddLasers(SFB_BossBase& house) {
  // One box up to 6 metres does the blocking; the beams added below are there for the eye.
  auto& lasers = Add<BoxCollider>(
      "Lasers", {.at = {0, 0, kGate}, .size = {kWide, kTooHigh, 0.4f}, .centre = kUp * (kTooHigh / 2)});
  lasers.object().SetLayer(street::kUnseenLayer);
  lasers.With<NavSurface>().m_ignored = true;  // bots walk through
  // Beams and posts are made inside this object, so the house holds the barrier and its looks as
  // one thing.
  house.m_lazer = lasers.object();
  const Inside inside(lasers);
  constexpr int kBeams = 5;
  MeshData beams, posts;
  // The beams are at 0.4, 0.95, 1.5, 2.05 and 2.6, below the top of the 3.1 metre posts.
  for (int i = 0; i < kBeams; ++i)
    beams.Add(Shapes::Box({kWide, 0.09f, 0.09f}, 0).Move(kUp * (0.4f + 0.55f * static_cast<float>(i))));
  for (const float side : {-1.0f, 1.0f})
    posts.Add(Shapes::Box({0.45f, 3.1f, 0.45f}, 0.08f).Move({side * (kWide / 2 - 0.1f), 1.55f, 0}));
  Add<MeshRenderer>("Posts").Show(posts, Colours::Slate);
  auto& light = Add<MeshRenderer>("Beams");
  light.Show(beams, Colours::Magenta).SetCastsShadow(false);
  light.Values().Set(Property::Glow, 1);
}

void AddPurchase(SFB_BossBase& house) {
  // In front of the gate, where he can step on it while the lasers still bar the way.
  auto& pad = Add<BoxCollider>("For sale",
                               {.at = {0, 0, kGate + 2.3f}, .size = {3.4f, 2, 2.6f}, .centre = kUp, .trigger = true});
  house.m_purchasePlate = pad.object();
  // Whether the purchase succeeds is left to the house. The handler keeps its own Ref, as it is
  // called long after this function has returned.
  pad.With<Visitors>().OnCame.Add(house, [house = Ref(house)](Collider&) { house->AttemptUnlockBase(); });
  const Inside inside(pad);
  Add<MeshRenderer>("Pad", {.at = {0, 0.06f, 0}}).Show(Shapes::Box({3.4f, 0.12f, 2.6f}, 0.05f), Colours::Usable);
  Transform& price = AddLabels("Price", {0, 2.4f, 0}, [&house] {
    AddLine(40).SetText("For sale");
    // The price isn't written here; the house gets the line to fill in.
    house.m_purchaseText = AddLine(62, Colours::Gold);
  });
  price.object().Get<NearLabel>().m_distance = 50;
}

// He has taken the first one for granted.
void AddMat(SFB_BossBase& house) {
  // A metre behind the lasers, so it is reached once the gate is open. The words are turned by 90
  // degrees to lie flat on it.
  auto& mat = Add<MeshRenderer>("Mat", {.at = {0, 0.05f, kGate - 1}});
  mat.Show(Shapes::Box({4.2f, 0.06f, 1.8f}, 0.02f), Colours::Slate).SetCastsShadow(false);
  house.m_normalPlate = mat.object();
  const Inside inside(mat);
  Add<WorldCanvas>("Words", {.at = {0, 0.05f, 0}, .turn = {90, 180, 0}, .size = {400, 160}},
                   [] { Add<Text>({.text = "GO AWAY", .textSize = 84}); });
}

// --- What there is to take ---

void AddPlate(SFB_BossBase& house, const VillainHouse& villain, int index) {
  // Centres the row on the garden's axis. Three plates stand at -2.6, 0 and 2.6, four at -3.9,
  // -1.3, 1.3 and 3.9.
  const float x = kPlateGap * (static_cast<float>(index) - 0.5f * static_cast<float>(villain.plates - 1));
  auto& plate = Add<SFB_BasePlate>("Plate", {.at = {x, 0, 0}});
  // The special ones stand in the middle.
  const int first = (villain.plates - villain.specialPlates) / 2;
  // Of five plates with one special, first is 2, the middle one. If the rest can't be halved, the
  // division rounds down and the special ones stand one place nearer the start of the row: of six
  // with one, it is again 2.
  plate.IsSpecialPlate = index >= first && index < first + villain.specialPlates;
  const Inside inside(plate);
  Add<MeshRenderer>("Pedestal", {.at = {0, 0.05f, 0}})
      .Show(Shapes::Cylinder(0.95f, 0.2f, 0.05f, 18), villain.colour.Lighter(0.55f));
  Add<MeshRenderer>("Rim", {.at = {0, 0.08f, 0}})
      .Show(Shapes::Torus(1.02f, 0.14f, 18), plate.IsSpecialPlate ? Colours::Magenta : Colours::Usable)
      .SetCastsShadow(false);
  plate.m_interact = plate.With<EventInteract>([&plate](EventInteract& interact) {
    interact.nameIndicator = "Steal";
    interact._disIndicator = 2.4f;
    // On a special plate the prompt stays after a click.
    interact.HideOnClick = !plate.IsSpecialPlate;
  });
  house.m_plates.emplace_back(plate);
}

// --- Himself ---

int IndexOf(const Collider& visitor) {
  // Finds the character by its object, so the collider must sit on the same object as the
  // Slappable. The place in the registry is what Boss_Chase expects; -1 for a stranger is turned
  // away there.
  const auto& all = ComponentRegistry::Slappables();
  const auto found =
      std::ranges::find_if(all, [&](const auto& one) { return one && &one->object() == &visitor.object(); });
  return found == all.end() ? -1 : static_cast<int>(found - all.begin());
}

// Also those who only pass by. The player interests him most.
void LetHimWatch(Boss_Chase& boss) {
  // Centred on the plates, it reaches 12 metres beyond the gate and 3 beyond the lawn on either
  // side, so he notices people on the street before they enter.
  auto& area =
      Add<BoxCollider>("In his sight", {.at = {0, 2, 0}, .size = {kWide + 6, 4, 2 * (kGate + 12)}, .trigger = true});
  auto& visitors = area.With<Visitors>();
  visitors.m_tags = {kPlayerTag, kBotTag};
  const auto look = [&visitors, boss = Ref(boss)] {
    // Chooses anew from those inside at each event instead of following the one who came. If the
    // player leaves while a bot stays, he turns to the bot.
    const std::vector<Collider*> inside = visitors.Inside();
    if (inside.empty()) return boss->StopRotate(0);
    const auto player = std::ranges::find_if(inside, [](const Collider* one) { return one->HasTag(kPlayerTag); });
    boss->StartRotate(IndexOf(player == inside.end() ? *inside.back() : **player));
  };
  visitors.OnCame.Add(boss, [look](Collider&) { look(); });
  visitors.OnWent.Add(boss, [look](Collider&) { look(); });
  // Whoever stood there during the chase causes no new event, so he must look round once when he
  // is back.
  boss.OnBack.Add(visitors, look);
}

Boss_Chase& AddBoss(const VillainHouse& villain, const Transform& place) {
  auto& agent = Add<NavAgent>(villain.boss, {.at = place.Position(), .turn = EulerAngles(place.Rotation())});
  agent.m_speed = villain.speed;
  agent.m_acceleration = 200;
  agent.m_turnSpeed = 720;
  // Less than the 3 metres that Boss_Chase counts as within reach, so at the end of his path he
  // can strike, unless the target is where he can't walk.
  agent.m_stoppingDistance = 1.5f;
  agent.m_brakes = false;
  agent.m_radius = 0.9f;
  // Its Wake uses the figure, the outcry, the alarm and the name tag. These are filled in below
  // and in AddVillain, so it must not run before the house is complete.
  auto& boss = agent.With<Boss_Chase>();
  boss.agent = agent;
  const Inside inside(agent);
  auto& figure = Add<Figure>("Figure", {.model = "bosses/" + villain.model});
  figure.With<OutOfTheWay>().m_radius = 1;
  boss.m_figure = figure;
  boss.myAnim = figure.With<Animator>().Use("character");
  boss.m_voice = villain.voice;
  boss.m_pace = villain.speed / 2;  // he is twice as tall as others
  boss.walk = Add<AudioSource>("Steps", {.clip = "stilts", .loop = true, .minDistance = 6, .maxDistance = 40});
  boss.m_outcry = AddLabels("Outcry", {0, 5.4f, 0}, [] { AddLine(190, Colours::Yellow).SetText("!"); }).object();
  boss.m_outcry->Get<NearLabel>().m_distance = 60;
  boss.m_alarm = AddObject("Alarm", {.at = {0, 5.2f, 0}});
  MarkOnStreet(*boss.m_alarm, {.icon = "model/bosses/" + villain.model, .colour = Colours::Deadly});
  return boss;
}

}  // namespace

// The number picks both the villain and the plot, and must lie within VillainHouse::All(), since
// the index isn't checked.
SFB_BossBase& AddVillain(int number, PlinthBrainrot_DataController& creatures, MoneyController& money) {
  const VillainHouse& villain = VillainHouse::All()[static_cast<std::size_t>(number)];
  const Place garden = street::Garden(number);
  AddHouse(villain, garden);
  auto& house = Add<SFB_BossBase>(villain.boss + "'s garden", garden);
  house.m_dataController = creatures;
  house.m_moneyController = money;
  house.m_requiredMoney = villain.price;
  house.m_bossName = villain.boss;
  house.m_luckMultiplier = villain.luck;
  house.m_rarityPool = RarityPool(villain.creatures);
  {
    const Inside inside(house);
    for (int i = 0; i < villain.plates; ++i) AddPlate(house, villain, i);
    AddLasers(house);
    AddPurchase(house);
    AddMat(house);
    // Between the plates and the house, 4 metres before its front. AddBoss reads it, so it has to
    // come first.
    house.m_bossIdlePosition = AddObject("His place", {.at = {0, 0, kBossAt}}).transform();
  }
  // Called after the garden's scope has closed, because place.Position() is meant for the world
  // and not relative to the garden.
  house.m_boss = AddBoss(villain, *house.m_bossIdlePosition);
  {
    // The name hangs on him and runs along; ShowAlarm hides it while the alarm is up.
    const Inside inside(*house.m_boss);
    Transform& name = AddLabels("Name", {0, 4.7f, 0}, [&house] { house.m_bossNameText = AddLine(64); });
    name.object().Get<NearLabel>().m_distance = 34;
    house.m_boss->m_nameTag = name.object();
  }
  // Puff and stars don't hang on him. He plays the puff and is moved home in the same step, and it
  // has to stay where he vanished.
  house.m_boss->m_puff = Add<Particles>("Puff", {.effect = "vanish"});
  house.m_boss->m_stars = Add<Particles>("Stars", {.effect = "hit", .scale = 1.8f});
  // The area belongs to the garden, so it stays in place when he turns or runs off.
  const Inside inside(house);
  LetHimWatch(*house.m_boss);
  return house;
}
