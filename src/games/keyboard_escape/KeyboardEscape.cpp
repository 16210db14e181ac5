/*
 * Puts the scene together, connects its parts and adds the small components that only this scene
 * needs. Stats, player, screen and course are made first, because what follows is given references
 * to them. The level bar is the hub: its LevelReached drives the saving, the announcer, the offers
 * of points and the marker of the next cup. The triggers of the rooms tell NextCup and
 * LessonsAtTheBase where the player is. The respawn manager and the game are handed to
 * ModuleInitOrder at the very end, when their fields are filled.
 */
#include "characters/FaceCamera.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "collections/trails/TrailAuraBinder.h"
#include "collections/trails/TrailColorBinder.h"
#include "collections/trails/TrailKeySoundBinder.h"
#include "collections/widgets/MoneyLevelCondition.h"
#include "collections/widgets/SpeedByMoneyLevel.h"
#include "core/Utils_UIController.h"
#include "core/lessons/TutorialProgress.h"
#include "core/lessons/TutorialRunner.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scenes/Scenes.h"
#include "games/keyboard_escape/DeskBots.h"
#include "games/keyboard_escape/DeskRules.h"
#include "games/keyboard_escape/DeskScreen.h"
#include "games/keyboard_escape/KB_AudioController.h"
#include "games/keyboard_escape/KB_SpeedLevelAnnouncer.h"
#include "games/keyboard_escape/KB_TreadmillRider.h"
#include "games/keyboard_escape/ModuleInitOrder.h"
#include "games/keyboard_escape/MoneyAutoSave.h"
#include "games/keyboard_escape/TrailButtonSound.h"
#include "props/Stall.h"
#include "props/course/RunGame.h"
#include "ui/markers/GoalMarker.h"

// Small as a crumb, on the keyboard of an office at night. Whoever is fast enough gets past the vacuum cleaner to the
// cup; whoever isn't, trains.

namespace {

using namespace desk;

PlayerRig AddEscaper() {
  const PlayerRig player = AddRunner({.at = kSpawn, .yaw = kAlong});
  Object& character = player.character;
  character.With<ReturnNotifier>();  // before what moves him
  character.With<FaceMotorVelocity>();
  character.With<FaceCamera>().m_cam = player.view;
  // KB_RoomRespawnManager keeps his checkpoint in this one and hears of his death from the next.
  character.With<CheckpointProgress>();
  character.With<Parkour_DeathEvent>();
  return player;
}

// All begin at 1, which changes nothing in the product that KB_SpeedTraining makes of them. Stats
// is filled by position, so the order of the names has to stay that of its fields.
Stats AddStats() {
  const auto add = [](const char* name) {
    auto& stat = Add<PlinthStat>(name);
    stat.SetBase(1);
    return Ref(stat);
  };
  return {add("Treadmill"), add("Trail"), add("Boost"), add("Pets"), add("Rebirths")};
}

KB_SpeedTraining& AddTraining(const PlayerRig& player, const DeskScreen& screen, const Stats& stats,
                              StatWalkingPad& pads) {
  Object& character = player.character;
  auto& training = character.With<KB_SpeedTraining>();
  training.m_addValue = screen.points;
  training.m_effectEmitter = screen.gains;
  training.m_movement = character.Get<PlinthNormalMovementState>();
  training.Motor = character.Get<CharacterMotor>();
  training.m_trussClimb = character.Find<PlinthTrussClimbingState>();
  training.m_bonusStats = {{BonusStats::Treadmill, stats.treadmill},
                           {BonusStats::Trail, stats.trail},
                           {BonusStats::Boost, stats.boost},
                           {BonusStats::Pets, stats.pets},
                           {BonusStats::Rebirth, stats.rebirth}};
  // The same stat as the bonus for pets above: what SetPetPercent adds to it gets into the product
  // that way.
  training.m_percentStat = stats.pets;
  training.m_pad = pads;
  auto& rider = character.With<KB_TreadmillRider>();
  rider.m_anim = character.FindBelow<Animator>(Search::All);
  rider.m_plusMovement = training;
  // Shared with the training: the rider sets it to the treadmill's value, and the training
  // multiplies by it.
  rider.m_treadmillPlus = stats.treadmill;
  auto& speed = character.With<SpeedByMoneyLevel>();
  speed.m_fillMoney = screen.levels;
  speed.m_speedControl = character.Get<G67_CharacterSpeed>();
  speed.m_lastLevel = kDeskRules->FastestLevel();
  return training;
}

// Points do nothing for who is at top speed, and has the levels for a rebirth: no advertisement offers him any.
class PointOffers : public Component {
 public:
  Ref<MoneyLevelBar> m_levels;
  Ref<KB_RebirthTrainingRequirement> m_rebirth;
  Ref<KB_AdminKeyboardEvent> m_goldenKeyboard;  // is waited for because of its treadmill
  std::vector<Ref<KB_Treadmill>> m_treadmills;
  std::vector<Ref<Object>> m_others;

 protected:
  void Begin() override {
    m_levels->LevelReached.Add(*this, [this](int) { Show(); });
    m_goldenKeyboard->OnAdminKB.Add(*this, [this](bool) { Show(); });
    // The events only tell of changes, so the state at the start has to be shown once by hand.
    Show();
  }

 private:
  void Show() {
    // If the top speed is at level 50 and the next rebirth takes 60, points are still offered at
    // 55, but no longer at 60. After the last rebirth they end at 50.
    const bool count = m_levels->m_currentLevel < kDeskRules->FastestLevel() || m_rebirth->AsksForMore();
    const bool offered = count && Utils_UIController::on_off_reward_button();
    // Treadmills that are unlocked stay in sight all the same; Offer hides only locked ones.
    for (const auto& treadmill : m_treadmills) treadmill->Offer(offered);
    for (const auto& other : m_others) other->SetActive(offered);
    AdBoard& comesSooner = *m_goldenKeyboard->m_boardEvent;
    // While the golden keyboard is there, there is nothing to hasten, so its board goes as well.
    offered && !m_goldenKeyboard->IsRunning() ? comesSooner.Show() : comesSooner.Hide();
  }
};

void AddTrail(Object& character, TrailItemShopPopup& shop, KeyboardKeyManager& keys) {
  constexpr Vec3 kOnTheKeys{0, 0.42f, -0.8f};  // nearer or higher, it would cover his legs
  const Inside around(character);
  auto& trail = Add<Trail>("Trail", {.at = kOnTheKeys});
  auto& colour = trail.With<TrailColorBinder>();
  colour.m_trail = trail;
  colour.m_trailShopPopup = shop;
  Add<TrailAuraBinder>("Aura").m_trailShopPopup = shop;
  auto& sound = trail.With<TrailKeySoundBinder>();
  sound.m_manager = keys;
  sound.m_shop = shop;
  trail.With<TrailButtonSound>();
  shop.OnTrailSelected.Add(shop, [&shop](const TrailItem& chosen) {
    // A trail can also be selected while the shop is closed; only a choice made in the open shop
    // is passed on.
    if (shop.isShow) TrailButtonEvent->Raise(chosen);
  });
}

// Leads to the best cup that the player is fast enough for. Until he is in its room it marks the next door: straight
// ahead another cup would send him home. Who fails again and again is led to an easier one.
class NextCup : public Component {
 public:
  Ref<MoneyLevelBar> m_levels;
  Ref<Parkour_DeathEvent> m_player;
  std::vector<Ref<KB_RoomCupTrigger>> m_cups;

 protected:
  void Begin() override {
    m_levels->LevelReached.Add(*this, [this](int level) {
      // The bar is back at 0 only after a rebirth, and then what he got past or failed at before
      // says nothing about the new run.
      if (level == 0) m_easier = m_inARow = m_passed = 0;  // reborn, he has only easy ones
      Mark();
    });
    KB_RoomTrigger::OnTriggerEnterAction->Add(*this, [this](const KB_RoomTrigger& entered) {
      m_room = entered.m_roomId;
      // Entering room 4 means that 3 is behind him. Going back to the base gives -1, which the
      // maximum ignores.
      m_passed = std::max(m_passed, m_room - 1);
      Mark();
    });
    // Count doesn't move the marker. Its result is seen when Mark next runs with him at the base.
    m_player->OnDeath.Add(*this, [this](CheckpointProgress&) { Count(-1); });
    KB_RoomCupTrigger::OnTriggerEnterAction->Add(*this, [this](int) { Count(1); });
    Mark();
  }

 private:
  // So many deaths in a row, and the goal is one room nearer, or at once one that he has got past. So many cups, and it
  // is one farther again.
  void Count(int run) {
    constexpr int kDeaths = 3, kCups = 4;
    // The product is above 0 only if the run goes on in the same direction: -2 and another death
    // make -3, but -2 and a cup make 1. From 0 it begins with run.
    m_inARow = m_inARow * run > 0 ? m_inARow + run : run;
    if (m_inARow > -kDeaths && m_inARow < kCups) return;
    int easier = m_easier - run;
    // Say the best room is 6, he got past 2, and m_easier is 0. The third death gives 1, but 6 - 2
    // = 4 is more, so the goal becomes room 2. Four cups in a row then make it 3, and room 3 is
    // the goal.
    if (run < 0 && m_passed > 0) easier = std::max(easier, BestRoom() - m_passed);
    // At most one less than the best room, so that the goal never falls below room 1.
    m_easier = std::clamp(easier, 0, BestRoom() - 1);
    m_inARow = 0;
  }
  void Mark() {
    constexpr float kAboveCup = 5.6f, kAboveDoor = 6.8f, kBehindDoor = 3;  // so that he runs through it
    // Chosen only at the base, and kept until he is there again, even if he gains a level on the
    // way.
    if (m_room == 0) m_goal = std::max(1, BestRoom() - m_easier);  // whoever is on his way there isn't sent farther
    // Short of the goal it is the door out of where he is, otherwise the cup of his own room. As
    // m_goal is at least 1, the base always takes the first way, and m_room - 1 can't fall below
    // 0.
    transform().SetPosition(m_room < m_goal
                                ? Vec3(RoomAt(m_room) + kBehindDoor, kAboveDoor, DoorAt(m_room))
                                : m_cups[static_cast<std::size_t>(m_room) - 1]->Position() + kUp * kAboveCup);
  }
  int BestRoom() const {
    const auto& rooms = kDeskRules->rooms;
    // The search begins at the second entry, so the first room counts as possible at any level.
    // With levels 0, 5, 12 and 30 and the player at 12, it stops at index 3, and the best room is
    // 3. An easier room behind one that is too hard isn't found. The list must have at least one
    // entry.
    const auto tooHard = std::find_if(rooms.begin() + 1, rooms.end(),
                                      [this](const DeskRoom& room) { return room.Level() > m_levels->m_currentLevel; });
    return static_cast<int>(tooHard - rooms.begin());
  }

  int m_room = 0, m_goal = 1;  // as their triggers count: 0 is the base
  int m_inARow = 0;            // cups, or below 0 deaths
  int m_passed = 0;            // the farthest room that he has got past
  int m_easier = 0;            // rooms less
};

// Who runs for another cup has better things to do than to train.
class LessonsAtTheBase : public Component {
 public:
  Ref<TutorialRunner> m_lessons;

 protected:
  // Outside the base the lessons rest, except while the checkpoint is still 0: the first lesson
  // itself sends him to a cup.
  void Wake() override {
    KB_RoomTrigger::OnTriggerEnterAction->Add(*this, [this](const KB_RoomTrigger& entered) {
      if (entered.m_roomId == 0)
        m_lessons->Resume();
      else if (TutorialProgress::Checkpoint() > 0)
        m_lessons->Rest();
    });
  }
};

// Adds three lessons in the order in which they are to be learnt: get a cup, go to the treadmill,
// train to level 3. game.m_currentTreadmill must be set already, because the second takes its
// target from it.
void AddLessons(const PlayerRig& player, const DeskScreen& screen, KeyboardEscape_GameManager& game) {
  auto& lessons = Add<TutorialRunner>("Lessons");
  lessons.Then<CustomConditionTutorialStep>("Run to the cup!", [&](auto& step) {
    auto& cup = step.template With<MoneyAmountCondition>();
    cup.m_moneyController = screen.wallet->cups;
    cup.m_targetValue = 1;
    step.m_customCondition = cup;
  });
  lessons.Then<GoToPlaceTutorialStep>("Get faster on the treadmill", [&](auto& step) {
    auto& near = step.template With<ReachTargetCondition>();
    near.m_player = player.character.transform();
    near.m_target = game.m_currentTreadmill->transform();
    near.m_pollSeconds = 0.2f;
    step.m_condition = near;
    step.m_place = game.m_currentTreadmill->transform();
    // The game gets the condition and the step as well, since both hold the treadmill as target
    // and would have to change together.
    game.m_distance = near;
    game.m_tutor = step;
  });
  lessons.Then<CustomConditionTutorialStep>("Train up to level 3", [&](auto& step) {
    auto& level = step.template With<MoneyLevelCondition>();
    level.m_moneyAddon = screen.levels;
    level.m_targetValue = 3;
    step.m_customCondition = level;
  });
  Add<LessonsAtTheBase>("Lessons at the base").m_lessons = lessons;
}

}  // namespace

SCENE(keyboard_escape) {
  const Stats stats = AddStats();
  const PlayerRig player = AddEscaper();
  const DeskScreen screen = AddScreen(player.character, stats);
  AddNavigation({.agentRadius = 0.9f});
  const Course course = AddCourse();
  KeyboardEscape_GameManager& game = *course.game;
  auto& death = player.character.Get<Parkour_DeathEvent>();

  auto& respawn = Add<KB_RoomRespawnManager>("Returns");
  respawn.m_player = death;
  respawn.m_spawnPoint = AddObject("Base", {.at = kSpawn}).transform();
  respawn.m_wpScript = course.firstWaypoint;
  respawn.m_revivePopup = screen.revival;
  respawn.m_triggers = course.starts;
  respawn.m_wpScripts = course.waypoints;
  respawn.m_deaths = AddBots(course, *screen.levels);
  player.returns.m_bringBack = [&respawn] {
    // ReturnToBase doesn't reset the room. If it stayed, OnRoomReached would ignore all rooms up
    // to the old one on his next run.
    KB_RoomRespawnManager::m_currentId = -1;
    respawn.ReturnToBase();
  };
  screen.rooms->m_respawn = respawn;
  game.m_respawn = respawn;
  game.m_cups = screen.wallet->cups;
  game.m_cupGain = screen.wallet->cupGain;

  // Chasers and rooms go together by index, so there must be a room for each chaser. Only where
  // the room waits does the chaser get the head start from the screen.
  for (std::size_t i = 0; i < course.chasers.size(); ++i) {
    course.chasers[i]->m_player = death;
    if (kDeskRules->rooms[i].waits) course.chasers[i]->m_cnt = screen.headStart;
  }
  course.pads->m_money = screen.wallet->cups;
  course.speedZone->m_speed = screen.points;
  {
    // What is added within this block belongs to the character and so goes along with him.
    const Inside character(player.character);
    screen.coil->m_gearController = Add<GearController>("Gears");
  }
  course.gearZone->object().With<GearBonusZone>().m_gearBonus = screen.coil;
  Add<Stall>("Boosts",
             {.at = {-8.5f, 0, -12}, .yaw = -55, .offers = "Pets", .shown = {"pets/base", "speed-coil"}, .use = [] {
                UIController::ShowElement<StockItemShopPopup>();
              }});

  AddTraining(player, screen, stats, *course.pads);
  auto& offers = Add<PointOffers>("Offers of points");
  offers.m_levels = screen.levels;
  offers.m_rebirth = screen.rebirthNeeds;
  offers.m_goldenKeyboard = game.m_adminEvent;
  offers.m_others = {screen.twice->object(), course.speedZone->object()};
  // The course must be complete here: a treadmill added later would be missing from the list and
  // keep its own first offer.
  for (KB_Treadmill* treadmill : FindAllInScene<KB_Treadmill>(Search::All))
    offers.m_treadmills.emplace_back(*treadmill);
  AddTrail(player.character, *screen.trails, *FindInScene<KeyboardKeyManager>(Search::All));
  auto& saves = Add<MoneyAutoSave>("Saves");
  saves.m_moneyController = screen.points;
  saves.m_secondsPerSave = 1;
  // Saved at each new level, and below also after a rebirth. OnSpent is raised after the reset, so
  // the emptied points are what gets saved.
  screen.levels->LevelReached.Add(saves, [&saves](int) { saves.Save(); });
  screen.rebirthNeeds->OnSpent.Add(saves, [&saves] { saves.Save(); });

  Add<SceneMusicStarter>("Music").m_music = "night_desk";
  auto& sounds = Add<KB_AudioController>("Sounds");
  screen.levels->LevelUpReached.Add(sounds, &KB_AudioController::PlayLevelUp);
  auto& announcer = Add<KB_SpeedLevelAnnouncer>("Announcer");
  announcer.m_fillMoney = screen.levels;
  announcer.m_rebirthScript = screen.rebirth;
  {
    const Inside character(player.character);
    announcer.m_particle = Add<Particles>("Faster", {.effect = "starburst", .at = {0, 1, 0}});
  }

  auto& next = Add<NextCup>("Next cup");
  next.m_levels = screen.levels;
  next.m_player = death;
  next.m_cups = {};
  // NextCup takes the cup of room n from index n - 1, so they have to be found in the order of the
  // rooms.
  for (KB_RoomCupTrigger* cup : game.object().FindAllBelow<KB_RoomCupTrigger>(Search::All))
    next.m_cups.emplace_back(*cup);
  // The lesson stands where its metres would be.
  MarkGoal(next.object(), {.icon = "trophy", .colour = Colours::Gold}).label.onScreen.offset = {-104, 66};
  AddLessons(player, screen, game);

  // KB_RoomRespawnManager::Init goes through m_deaths and m_triggers and uses m_player and
  // m_revivePopup, so all of them must be filled before it runs.
  Add<ModuleInitOrder>("Order").m_awakeInit = {respawn, game};
}
