/*
 * Builds the scene of the kicking game and ties its parts together. The helpers add one part each,
 * such as the block in flight, the wave or the volcano, and the scene hands these to
 * KickBlock_BrainrotDataController, where they meet. Since the parts need one another, the order
 * counts: first the player, then the screen made for his gears, then the creatures, which are
 * given its wallet's coins, then his base and his carrier. The bots come last, because they take
 * the finished game.
 */
#include "characters/player/PlayerRig.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/creatures/CreatureLessons.h"
#include "gameplay/creatures/TB_BaseReviveManager.h"
#include "games/kick_a_block/KickBlockZone.h"
#include "games/kick_a_block/KickBlock_Bot.h"
#include "games/kick_a_block/KickBlock_PlayerStates.h"
#include "games/kick_a_block/KickLawn.h"
#include "games/kick_a_block/KickLessons.h"
#include "games/kick_a_block/KickScreen.h"
#include "props/Signboard.h"
#include "props/SpeedStand.h"
#include "props/Stall.h"
#include "props/creatures/Creatures.h"
#include "ui/markers/GoalMarker.h"

// A lawn in coloured fields that runs out into the sea. He who trains kicks his lucky block farther, finds better
// creatures in it, and has a longer way home before the wave.

namespace {

using lawn::kBasesAt;

// The player's home fills the gap in the row of neighbours, whose bases are at -30, -15, 15 and
// 30.
constexpr float kHomeX = 0;
constexpr struct {
  const char* model;
  float x;
  Colour colour;
} kNeighbours[] = {{"robot", -30, Colours::Violet},
                   {"cat", -15, Colours::Pink},
                   {"dino", 15, Colours::Mint},
                   {"penguin", 30, Colours::Sand}};
constexpr float kSpeed = 6;

struct Kicker {
  PlayerRig rig;
  GearController& gears;
  Training_Gear& barbell;
};

// The barbell is made below the gears and these below the character, so both go along with him.
// With yaw 180 he looks towards smaller z, where the fields lie.
Kicker AddKicker() {
  const PlayerRig player =
      AddPlayer<KickBlock_PlayerStates>({.at = {kHomeX, 0, kBasesAt - 2}, .yaw = 180, .speed = kSpeed});
  Object& character = player.character;
  auto& training = character.With<TrainingState>();
  character.With<G67_CharacterSpeed>();
  player.view.m_lowest = 5;
  const Inside inside(character);
  auto& gears = Add<GearController>("Gears");
  const Inside below(gears);
  auto& barbell = Add<Training_Gear>("Bar", {});
  barbell.m_trainingState = training;
  return {player, gears, barbell};
}

// --- What leads the game ---

OrbitRig& AddCamera(const char* name, int priority, const Vec3& offset, float yaw, float pitch, float distance,
                    float blend) {
  // The target is left to the caller, since some of what the cameras look at is made later. The
  // priorities climb with the course of a run, from 20 for the run-up to 60 for being caught.
  auto& rig = Add<OrbitRig>(name);
  rig.SetPriority(priority);
  rig.m_offset = offset;
  rig.m_yaw = yaw;
  rig.m_pitch = pitch;
  rig.m_distance = distance;
  rig.m_blendSeconds = blend;
  rig.m_obstacles = LayerMask();
  rig.m_yawAxis = rig.m_pitchAxis = "";
  return rig;
}

// The outer object carries the place and Spins the turning, so the flight can move the one without
// disturbing the other. Mesh, particles and trail are below Spins and turn with it.
RotatingBlock& AddBlock() {
  auto& block = Add<RotatingBlock>("Block");
  const Inside inside(block);
  auto& spin = Add<EulerAnglesTweenPlayer>("Spins", {.at = {0, 0.4f, 0}});
  // Whole turns at an even pace end just as they began, so the endless cycles join without a jerk.
  spin.m_setting = {
      .fromCurrent = false, .to = {360, 360, 0}, .duration = 0.7f, .ease = Ease::Linear, .cycles = kEndless};
  block.m_rotate = spin;
  block.m_rotateTransform = spin.transform();
  const Inside spinning(spin);
  block.m_block = Add<MeshRenderer>("Seen");
  block.m_particle = Add<Particles>("Changes", {.effect = "hit"});
  block.m_trail = Add<Trail>("Trail");
  block.m_trail->m_seconds = 0.17f;
  block.m_trail->m_width = 0.6f;
  return block;
}

KickBlock_Flight& AddFlight(KickBlock_ZoneProgressBar& progress) {
  RotatingBlock& block = AddBlock();
  auto& flight = block.With<KickBlock_Flight>();
  flight.m_kickBlockScript = block;
  flight.m_progressBar = progress;
  // The scopes of AddBlock have ended, so these particles aren't below the block and don't turn
  // with it.
  flight.m_blockHitParticle = Add<Particles>("Landing", {.effect = "lands"});
  // From here to the end of the function things are made as templates, so the particles above have
  // to come before it. m_looks keeps the order of the fields: a field's index finds its block.
  const AsTemplate looks;
  for (const KickBlockZone& field : KickBlockZone::All())
    flight.m_looks.emplace_back(Add<Figure>(field.name, {.model = field.block}));
  return flight;
}

KickBlock_Chase& AddChase(Object& runner) {
  lawn::AddWaves();
  auto& chase = Add<KickBlock_Chase>("Chase");
  chase.m_runner = runner.transform();
  chase.m_tsunamiCam = AddCamera("Wave camera", 50, {0, 4.2f, 0}, 192, 3, 25, 0);
  chase.m_tsunamiCam->m_target = AddObject("Where it rises").transform();
  chase.m_caughtCam = AddCamera("Caught camera", 60, {0, 2.6f, 0}, 194, 6, 11, 0);
  chase.m_caughtCam->m_target = chase.m_runner;
  // Begins switched off, as nobody has been caught yet.
  chase.m_caughtCam->object().SetActive(false);
  return chase;
}

KickBlock_VolcanicEvent& AddVolcano(PlinthBrainrot_DataController& creatures) {
  auto& event = Add<KickBlock_VolcanicEvent>("Volcano's clock");
  event.BaseDataController = creatures;
  event.m_normalSkybox = lawn::Day();
  event.m_volcanicSkybox = lawn::Eruption();
  using enum Brainrot_Mutation;
  // Read as weights, these add up to 1000: Lava has 35 percent of them, Default 30.
  event.m_volcanicPool = Mutation_DataPoolSO({{Default, 300}, {Lava, 350}, {Blood, 120}, {Gold, 100}, {Volcanic, 130}});
  event.m_volcanicParticle =
      Add<Particles>("Eruption", {.effect = "lava-fountain", .at = lawn::kCrater, .scale = 22, .plays = true}).object();
  // It was made playing, so it has to be switched off here, or the crater would spout from the
  // start.
  event.m_volcanicParticle->SetActive(false);

  // Declared outside the lambda because the AdBoard needs it further down. The lambda has to run
  // before AddSignboard returns, for it fills in skip as well as the event's texts.
  Ref<Object> skip;
  auto& board = AddSignboard("Volcano", {-17.5f, 0, 2.4f}, 205, {330, 250}, [&] {
    Add<Text>({.text = "Volcano", .textSize = 46, .colour = Colours::Coral});
    auto& time = Add<Text>({.text = "5:00", .textSize = 62});
    event.m_volcanicCountdown = time.With<CountdownText>();
    event.m_volcanicCountdown->m_display = time;
    event.m_boardText = time.object();
    skip = Add<Text>({.text = "<icon=film> -3:00", .textSize = 34, .colour = Colours::Cyan}).object();
  });
  event.m_boardEvent = board.object().Parent()->With<AdBoard>();
  event.m_boardEvent->display = skip;
  return event;
}

// The character must already have its death state, its motor and a Figure below it: they are
// looked up here, not made.
KickBlock_BrainrotWearer& AddWearer(Object& character, BrainrotCarrier& carrier) {
  auto& wearer = character.With<KickBlock_BrainrotWearer>();
  wearer.m_user = carrier;
  wearer.m_deathState = character.Get<DeadMovementState>();
  // Looked up before anything is worn, so that it is his own figure.
  wearer.m_skin = character.FindBelow<Figure>(Search::All)->object();
  const Inside inside(character);
  auto& steps = Add<KickBlock_CreatureSteps>("Worn");
  steps.m_motor = character.Get<CharacterMotor>();
  wearer.m_wearTransform = steps.transform();
  return wearer;
}

// Sets up where a kick may begin. The places inside are relative to the area: the kick spot is 1
// metre towards the sea, and the limit reaches from 0.7 to 2.3 metres, so around that spot. This
// has to run before AddLessons, which is given m_shootStart.
void AddKickArea(KickBlock_BrainrotDataController& game, KickBlock_KickButtonUI& button) {
  auto& area = Add<KickBlock_KickAreaTrigger>("Kick area", {.at = lawn::kKickSpot});
  area.m_player = button;
  auto& zone = area.With<BoxCollider>();
  zone.SetSize({6.6f, 4, 5.2f});
  zone.SetCentre(kUp * 2.0f);
  zone.SetTrigger();
  const Inside inside(area);
  game.m_shootStart = AddObject("Kick spot", {.at = {0, 0, -1}}).transform();
  auto& limit = Add<BoxCollider>("Kicks from here", {.at = {0, 1, -1.5f}, .size = {5, 2, 1.6f}, .trigger = true});
  game.m_shootLimit = limit;
}

TutorialRunner& AddLessons(const Kicker& player, const KickScreen& screen, BrainrotCarrier& carrier, Stall& stall,
                           Transform& kickArea) {
  auto& lessons = Add<TutorialRunner>("Lessons");
  // They don't begin by themselves; the game gets the runner as m_tutorial.
  lessons.RunOnStart = false;
  auto& bought = Add<HasBarbellCondition>("A first barbell");
  const Ref<Transform> character = player.rig.character.transform();
  lessons.Then<TB_GearShopStep>("Get a barbell. It's free!", [&](auto& step) {
    step.m_shop = screen.barbells;
    step.m_shopZone = stall.transform();
    step.m_player = character;
    step.m_condition = bought;
  });
  lessons.Then<TB_GearSlotStep>("Stand still, and lift up to <icon=muscle> 30", [&](auto& step) {
    step.m_gearShopPopup = screen.barbells;
    step.m_kickStrength = screen.strength;
    step.m_enough = 29;
  });
  // Kept by reference, because TeachToBringHome needs this step as well as the runner.
  auto& tap = lessons.Then<KickBlock_TapTutorialStep>("Kick a block!", [&](auto& step) {
    step.m_popup = screen.kickPopup;
    step.m_button = screen.kick;
    step.m_player = character;
    step.m_kickArea = kickArea;
  });
  TeachToBringHome(lessons, tap, carrier);
  return lessons;
}

}  // namespace

SCENE(kick_a_block) {
  PersistentAppRoot::Ensure();
  lawn::AddGround();
  lawn::AddScenery();
  const Kicker player = AddKicker();
  Object& character = player.rig.character;
  const KickScreen screen = AddKickScreen(player.gears, player.barbell);

  // Tiers 0 to 8 serve nine fields, as a field's index is its tier; a tenth field would ask for
  // one that isn't listed.
  auto& creatures =
      AddCreatures({.kinds = {.tiers = {0, 1, 2, 3, 4, 5, 6, 7, 8}}, .money = screen.wallet->coins, .ahead = 40});
  auto& home =
      AddCreatureBase(creatures, {.at = {kHomeX, 0, kBasesAt}, .floors = 2, .forPlayer = true, .autoAssign = true});
  auto& carrier = AddCarrier(character, home);
  // The screen had to be made before the carrier and the base, since the creatures need its
  // wallet, so these are filled in afterwards.
  screen.kick->m_carrier = carrier;
  // The stick's parent, so the group that holds it and not the stick alone.
  screen.kick->m_controls = *player.rig.stick.object().Parent();
  screen.rebirthMoney->m_base = home;

  auto& barbells = Add<Stall>("Barbell stall", {.at = {-9.8f, 0, 14.5f},
                                                .yaw = 75,
                                                .offers = "Barbells",
                                                .shown = {"barbells/apples", "barbells/iron", "barbells/golden"},
                                                .shownSize = 0.6f,
                                                .shownYaw = 90,
                                                .use = [] { UIController::ShowElement<UpgradableGear_ShopPopup>(); }});
  Add<SpeedStand>("Speed stall", {.at = {9.8f, 0, 13}, .yaw = 285, .shop = screen.speed});
  Add<Stall>("Base stall", {.at = {8.6f, 0, 17.8f}, .yaw = 275, .offers = "Bigger base", .shown = {"crate"}, .use = [] {
                              UIController::ShowElement<UpgradeSlotUI>();
                            }});

  auto& game = Add<KickBlock_BrainrotDataController>("Game");
  game.Controller = creatures;
  game.m_flight = AddFlight(*screen.progress);
  game.m_chase = AddChase(character);
  game.m_volcano = AddVolcano(creatures);
  game.m_rebirth = screen.rebirth;
  game.m_playerUser = carrier;
  game.m_playerWear = AddWearer(character, carrier);
  game.m_playerKickController = screen.kick;
  game.m_speedControl = character.Get<G67_CharacterSpeed>();
  game.m_strength = screen.strength;
  game.m_kickPopup = screen.kickPopup;
  game.m_speedLimit = screen.limiter;
  game.m_toolbar = screen.toolbar->object();
  game.m_disableUIs = screen.awayDuringRuns;
  game.m_prepareCam = AddCamera("Run-up camera", 20, {0, 0.15f, 0}, 20, 9, 7, 0.5f);
  game.m_prepareCam->With<KickBlock_KickCamera>();
  game.m_kickCam = AddCamera("Kick camera", 30, {0, 0.8f, 0}, 180, 8, 11, 0.35f);
  game.m_brainrotCam = AddCamera("Creature camera", 40, {0, 0.9f, 0}, 188, 7, 5.7f, 0.5f);
  game.m_smokeParticle = Add<Particles>("Puff", {.effect = "dust"});
  game.m_finishParticle = Add<Particles>("Hit", {.effect = "hit", .scale = 1.8f});
  game.m_home = AddObject("Before the base", {.at = {kHomeX, 0, kBasesAt + 1}}).transform();
  AddKickArea(game, *screen.kick);
  auto& stage = Add<ClipPlayer>("Run-up");
  {
    // Only the ball goes below the stage. The braces end this before the camera's target is made,
    // which would otherwise hang on the stage too.
    const Inside inside(stage);
    AddObject("ball");
  }
  game.m_ballAnim = stage;
  game.m_prepareCam->m_target = AddObject("Between him and the block").transform();
  game.m_kickCam->m_target = game.m_flight->transform();
  game.m_tutorial = AddLessons(player, screen, carrier, barbells, *game.m_shootStart);

  auto& revival = Add<TB_BaseReviveManager>("Revival");
  revival.ShowPopup = false;
  revival.Add(carrier);

  // Reaches from 6.5 to 13.5 across and from 5 to 12 in z, so the line at 3.5 is outside it and
  // the bots have to walk out to kick.
  auto& strolls = Add<BoxCollider>("Bots stroll here", {.at = {10, 0.5f, 8.5f}, .size = {7, 1, 7}, .trigger = true});
  auto& line = AddObject("Bots kick here", {.at = {10, 0, 3.5f}}).transform();
  for (const auto& neighbour : kNeighbours) {
    auto& base =
        AddCreatureBase(creatures, {.at = {neighbour.x, 0, kBasesAt}, .floors = 2, .colour = neighbour.colour});
    // The place in the table gives the place in the row: dino is number 2, so 6.5 + 4 = 10.5. This
    // needs neighbour to be a reference, for the address of a copy lies outside the table.
    const float x = 6.5f + 2 * static_cast<float>(&neighbour - kNeighbours);
    AddKickBot({.character = {.model = neighbour.model, .at = {x, 0, 9}, .yaw = 180, .speed = kSpeed},
                .home = base,
                .strollsIn = strolls,
                .waitingLine = line,
                .game = game});
  }
}
