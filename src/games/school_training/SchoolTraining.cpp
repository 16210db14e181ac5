/*
 * Puts the whole school together: screen, player, course, maps, other pupils, lessons and guides.
 * The scene at the end makes the screen and the course first and passes both to the helpers above
 * it, which connect the two sides by setting references. Parts that need each other are joined
 * late, such as the map popup, which gets its controller once the course exists.
 * School_GameController comes last and takes the goal, the hall, the start and the lessons;
 * BreathGuide asks it in each frame whether a lesson runs.
 */
#include "characters/Layers.h"
#include "characters/bots/Bot.h"
#include "characters/player/PlayerRig.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/AIPetDisplay.h"
#include "collections/pets/PetFollowers.h"
#include "core/GameConstants.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/lessons/QuestManager.h"
#include "games/school_training/Course.h"
#include "games/school_training/SchoolScreen.h"
#include "games/school_training/School_BotAI.h"
#include "games/school_training/School_CharacterTraining.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_StateMachineInitializer.h"
#include "games/school_training/School_TutorialController.h"
#include "props/Labels.h"
#include "props/MapGate.h"
#include "props/course/RunGoal.h"
#include "ui/markers/GuideLine.h"

// Six rooms of giant stationery. Who trains on posts and treadmills gets through them, one after another.

namespace {

using namespace school_training;

// Makes the player and connects him to the screen: training reports its gains to the two counters
// and knows the two boost buttons, and the bag gets the object that hands out his pets. The screen
// has to be complete by then.
PlayerRig AddPupil(const SchoolScreen& screen) {
  const PlayerRig player = AddPlayer<School_StateMachineInitializer>({.at = kStart, .yaw = kAlong, .speed = 2});
  auto& training = player.character.With<School_CharacterTraining>();
  training.speedReceiveEffect = screen.speed;
  training.energyReceiveEffect = screen.stamina;
  training.m_boostSpeed = screen.boostSpeed;
  training.m_boostEnergy = screen.boostEnergy;
  screen.bag->m_petAssigner = AddPets(player.character);
  // The same number goes to both arguments, speed and stamina, so pets help both alike.
  screen.bag->OnMultiplier.Add(training, [&training](double times) { training.AddBonuses(times, times); });
  auto& states = player.character.Get<School_StateMachineInitializer>();
  states.revivalPopup = screen.popups->AddPopup<Kestrin_RevivePopup>();
  // Makes the trail a child of the player, so that it follows him at the given offset.
  const Inside inside(player.character);
  states.trail = Add<Trail>("Trail", {.at = {0, 0.7f, -0.2f}});
  states.trail->SetColours(Colours::White.WithAlpha(0.8f), Colours::White.WithAlpha(0));
  return player;
}

// --- Who else goes to school ---

WaypointNode& AddWaypoint(Vec3 at, WaypointNode* before) {
  auto& node = Add<WaypointNode>("Waypoint", {.at = at});
  node.CanMove = true;
  node.m_overrideRandomOffset = 0.3f;
  // The link leads one way, from the earlier node to the new one. Pass null for a node that begins
  // a way.
  if (before) before->AddNextWaypoint(node);
  return node;
}

// On one side of the hall: to a machine and back, or through all rooms to the cup. Those of the lessons are left to the
// player.
WaypointNode& AddWays(const Course& course, float side) {
  constexpr float kFirm[] = {3, 58};  // metres from a door: there is ground by day and at night
  constexpr std::size_t kLessons = 2;
  WaypointNode& hall = AddWaypoint({-15, 0, side * 5.5f}, nullptr);
  hall.m_overrideRandomOffset = 1.5f;
  // Machines 0 and 1 are those that AddLessons points to, so the order in m_machines matters. The
  // list is read once: a machine added later would get no waypoint.
  for (std::size_t i = kLessons; i < course.maps->m_machines.size(); ++i) {
    const School_BaseTraining& machine = *course.maps->m_machines[i];
    // The product is negative when the machine stands on the other side: z = 4 with side -1 gives
    // -4 and is skipped. One at z = 0 would belong to both sides.
    if (machine.Position().z * side < 0) continue;
    auto& place = Add<School_WaypointAI>("Machine", {.at = Flat(machine.trainingPos->Position())});
    place.CanMove = true;
    place.m_overrideMargins = 1.5f;
    place.m_overrideRandomOffset = 0;
    place.machine = course.maps->m_machines[i];
    hall.AddNextWaypoint(place);
    // Linked in both directions, so a bot comes back to the hall, from where the other machines
    // and the rooms can be reached again.
    place.AddNextWaypoint(hall);
  }
  // From here on it is a chain: each new node is linked to the last one, with two nodes to a room,
  // 3 and 58 metres behind its door. For a door at x = 100 they would lie at 103 and 158.
  WaypointNode* last = &AddWaypoint({-2, 0, side * kLane}, &hall);
  for (int room = 0; room < kRooms; ++room)
    for (const float x : kFirm) last = &AddWaypoint({RoomAt(room) + x, 0, side * kLane}, last);
  // Nothing is linked after this node, so the way ends 5 metres before the cup.
  AddWaypoint({kCup.x - 5, 0, side * kLane}, last);
  return hall;
}

void AddPupils(const Course& course, const SchoolScreen& screen) {
  // The pupils are put on kRunnerLayer below. They pass through one another and through whatever
  // is on kCharacterLayer, so nobody is pushed off his way.
  Physics::NeverTouch(kRunnerLayer, kRunnerLayer);
  Physics::NeverTouch(kRunnerLayer, kCharacterLayer);
  WaypointNode* const ways[] = {&AddWays(course, 1), &AddWays(course, -1)};
  course.maps->m_bots = Add<AIPetRandomizer>("Pupils");
  course.maps->m_raceBar = screen.progress->Get<RaceIconBar>();
  const Inside inside(*course.maps->m_bots);
  constexpr struct {
    const char* model;
    float runs;
  } kPupils[] = {{"cat", 12}, {"frog", 13}, {"penguin", 13.5f}, {"owl", 14}, {"dino", 14.5f}};
  int number = 0;
  for (const auto& pupil : kPupils) {
    // Takes the two sides in turn: cat, penguin and dino get the first, frog and owl the second.
    WaypointNode& first = *ways[number++ % 2];
    auto& follows = AddBot<School_FollowWaypointsAI>({.model = pupil.model, .at = first.Position(), .yaw = kAlong});
    Object& bot = follows.object();
    bot.SetLayer(kRunnerLayer);
    // School_BotAI::Wake remembers this node as the place to begin anew, so it has to be set
    // before that runs.
    follows.m_currentWaypoint = first;
    follows.m_minWaitTime = 0;
    follows.m_maxWaitTime = 0.05f;
    follows.m_runs = pupil.runs;
    auto& life = bot.With<School_BotAI>();
    life.followWaypoints = follows;
    screen.progress->m_bots.emplace_back(life);
    life.stateMachine = bot.Get<PlinthPlayerStateSetup>();
    const Inside body(bot);
    Add<AIPetDisplay>("Pets");
    AddLabels("Name", {0, 2.1f, 0}, [] { AddLine(30).SetText(GameConstants::DrawBotName()); });
  }
}

// --- Maps and lessons ---

Surroundings SkyOf(bool night) {
  Surroundings sky;
  sky.sky = night
                ? Sky{.top = Colour::Hex(0x141A5C),
                      .horizon = Colour::Hex(0x8C6FD0),
                      .bottom = Colour::Hex(0x4A3F9C),
                      .clouds = 0.3f}
                : Sky{.top = Colour::Hex(0xEF7F95), .horizon = Colour::Hex(0xFFF0E8), .bottom = Colour::Hex(0xFFD9CC)};
  // Fog in the colour of the horizon lets distant things fade into the sky instead of standing out
  // against it.
  sky.fog = sky.sky.horizon;
  sky.fogDensity = 0.004f;
  return sky;
}

// Builds the rooms of all maps in advance and leaves just the first active. m_maps and m_skies
// grow together, so one index fits both.
void AddSchools(const Course& course, const SchoolScreen& screen, CupPickup& cup) {
  School_MapController& maps = *course.maps;
  maps.m_cup = cup;
  maps.m_zones = Add<MapZones>(
      "Zones", {.wings = 0, .hatching = screen.hatching, .petOffer = screen.petOffer, .skinOffer = screen.skinOffer});
  // What the last checkpoint of a map asks; each map needs at least one. The climb multiplier is
  // this value divided by that of the first map: 1000 against 200 gives 5, and the first map
  // itself gets 1.
  const auto hardest = [](const SchoolMapDataItem& map) { return map.rwCheckpoints.back().asked; };
  for (const SchoolMapDataItem& map : *kSchoolMaps) {
    // Nothing has been added yet for the first map, so it has day and the later ones have night.
    // Read it before the push_back below.
    const bool night = !maps.m_maps.empty();
    Object& rooms = AddRooms(course, map, night);
    rooms.SetActive(!night);
    // Each map needs a layout of its own, as its pets and skins differ. Written into the shared
    // one, the ids of the last map would replace those of the others.
    auto& layout = Copy(*course.layout);
    layout.m_petIds = map.petIds;
    layout.m_skinIds = map.skinIds;
    maps.m_maps.push_back({.m_locationName = map.mapName,
                           .m_cupsRequired = map.cupsRequired,
                           .m_locationGameObject = rooms,
                           .m_climbMultiplier = hardest(map) / hardest(kSchoolMaps->front()),
                           .m_cupMultiplier = map.cupMultiplier,
                           .m_eggsData = map.eggData,
                           .m_posHolder = layout,
                           .m_teleportSprite = map.mapIcon});
    maps.m_skies.push_back(SkyOf(night));
  }
}

School_TutorialController& AddLessons(const Course& course, const SchoolScreen& screen, Transform& player,
                                      Object& goal) {
  auto& way = Add<School_Direction>("Way");
  way.AddArrows(player);
  // Depends on the first two machines being the boxing post and the treadmill, in this order.
  // AddWays keeps the bots away from both.
  way.boxingTutor = course.maps->m_machines[0]->trainingPos;
  way.treadmillTutor = course.maps->m_machines[1]->trainingPos;
  // Past the room that he has to finish: arrows to its door would lead him back.
  way.cpTutor = AddObject("Second door", {.at = {RoomAt(1) + 2, 0, kLane}}).transform();

  auto& lessons = Add<School_TutorialController>("Lessons");
  lessons.direction = way;
  lessons.m_tutorText = screen.lesson;
  lessons.m_panel = screen.lesson->object().Parent();
  lessons.m_later = {goal, screen.buttons, screen.progress->object(), screen.wallet->cups->object()};
  lessons.rectQuest = screen.quest;
  // One parent for the three arrows, so that a single reference is enough to reach them all.
  Object& arrows = AddObject("To the rooms");
  const Inside inside(arrows);
  for (const float x : {-9.0f, -6.5f, -4.0f})
    Add<MeshRenderer>("Arrow", {.at = {x, 0.02f, 0}, .turn = {0, kAlong, 0}})
        .Show(Shapes::Arrow(1.7f, 1.9f, 0.02f), Colours::White)
        .SetCastsShadow(false);
  lessons.line = arrows;
  return lessons;
}

// Leads whoever gets out of breath at once to a treadmill, unless an egg waits for him.
class BreathGuide : public Component {
 public:
  Ref<GuideLine> m_line;
  Ref<Visitors> m_hall;
  Ref<FirstEggGuide> m_eggs;  // gone once he has hatched one

 protected:
  void Frame() override {
    const auto& player = School_StateMachineInitializer::Instance;
    const bool learns = School_GameController::Instance->tutorialController->Runs();
    // The line is shown while he is short of breath, in the hall, not training and not in a
    // lesson, unless he can pay for an egg. m_eggs is tested before it is asked, because the guide
    // disappears; an empty reference counts as no egg waiting.
    m_line->object().SetActive(School_DataController::Instance->IsShortOfBreath() && !learns && !player->IsTraining() &&
                               m_hall->Has(player->object()) && !(m_eggs && m_eggs->CanPay()));
  }
};

FirstEggGuide& AddEggGuide(const SchoolScreen& screen, Transform& player, const Course& course) {
  auto& guide = Add<FirstEggGuide>("First egg");
  // Eggs cost cups here, so the cups go into the field for coins.
  guide.m_coins = screen.wallet->cups;
  guide.m_hatching = screen.hatching;
  guide.m_target1 = player;
  // The line to the eggs ends at the first place in the layout, which therefore needs at least
  // one.
  guide.m_target2 = course.layout->m_eggPos.front();
  guide.m_guideLine = Add<GuideLine>("To the eggs");
  return guide;
}

}  // namespace

SCENE(school_training) {
  // Comes first, as the player, the maps, the bots and the lessons are all given parts of it.
  const SchoolScreen screen = AddScreen();
  Add<School_DataController>("Progress");
  Add<SceneMusicStarter>("Music").m_music = "stationery";
  Add<QuestManager>("Quests");
  const PlayerRig player = AddPupil(screen);
  const Course course = AddCourse();
  AddNavigation({.agentRadius = 0.8f, .highestStep = 0.2f});
  const RunGoal goal = AddRunGoal({.cup = kCup, .portal = kPortal, .width = 2 * kHalfWidth, .freeAtTop = 445});
  goal.cup.m_cupAnimator = screen.wallet->cupGain;
  AddSchools(course, screen, goal.cup);
  AddCaretakers(course);
  AddPupils(course, screen);
  // The popup was made with the screen, before there were any maps, so it learns of them here.
  screen.schools->mapController = course.maps;
  screen.progress->m_player = player.character.Get<CharacterMotor>();
  AddMapGate({.at = {-17, 0, kHallHalf + 0.7f},
              .yaw = 180,
              .sign = "Schools",
              .model = "school_training/night-portal",
              .scale = 1.4f,
              .maps = screen.schools});
  auto& breath = Add<BreathGuide>("Out of breath");
  breath.m_eggs = AddEggGuide(screen, player.character.transform(), course);
  breath.m_hall = course.hall;
  breath.m_line = Add<GuideLine>("To the treadmill");
  // Machine 1 is the treadmill of the lessons, so he is led to one that he knows and that no bot
  // is sent to.
  breath.m_line->SetEnds(player.character.transform(), *course.maps->m_machines[1]->trainingPos);

  auto& game = Add<School_GameController>("School");
  // Not for the player alone: School_BotAI::ResetBot takes its place and direction from here, so
  // moving or turning it moves the bots' start, too.
  game.respawnPos = AddObject("Start", {.at = kStart, .turn = {0, kAlong, 0}}).transform();
  game.portalTrigger = goal.portal;
  game.m_hall = course.hall;
  game.m_cup = goal.cup;
  game.m_gems = screen.wallet->gemGain;
  // BreathGuide reads tutorialController without a check, so it has to be set before the first
  // frame.
  game.tutorialController = AddLessons(course, screen, player.character.transform(), goal.marker);
}
