/*
 * Builds an escape course step by step. BeginEscape makes the fugitive, the checkpoint manager,
 * the screen and the task list, and the builder's methods then fill these in the order in which
 * they are called. That order matters: a task belongs to the flag added last, while Skins and
 * Runners use the flags that are there already. The free functions at the end add plain pieces
 * that the methods and games share.
 */
#include "props/escape/EscapeCourse.h"

#include "characters/HitTag.h"
#include "characters/KillingTags.h"
#include "characters/Visitors.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "collections/clothes/ClimbProgressBar.h"
#include "core/home/MiniGameLauncher.h"
#include "engine/effects/Particles.h"
#include "engine/physics/TriggerRelay.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/doors/DoorOpeners.h"
#include "props/SkinOffers.h"
#include "props/course/RouteBot.h"
#include "props/course/Trophy.h"
#include "props/escape/EyeGun.h"
#include "props/escape/Keyhole.h"

FlagPost& EscapeCourse::Flag(const FlagPost::Settings& settings) {
  auto& flag = Add<FlagPost>("Flag", settings);
  // One entry goes into each list per flag, so an index means the same flag in both. The waypoint
  // is the route's last point so far, so the way to a flag has to be laid before it.
  course.Checkpoints.emplace_back(flag.object());
  course.Waypoints.push_back(last);
  // Thin as it is, no close-up goes round it.
  Figure& cloth = *flag.Get<FlagCheckpoint>().m_flag;
  player.Get<CameraSystem>().OnCloseUp.Add(cloth, [&cloth](bool begins) { cloth.object().SetActive(!begins); });
  return flag;
}

void EscapeCourse::Task(Object& at, std::string text, std::function<bool()> isDone) {
  // Counts from 0: after three flags the task belongs to number 2. At least one flag has to come
  // first.
  tasks.tasks.push_back({course.GetCheckpointCount() - 1, at.transform(), std::move(text), std::move(isDone)});
}

void EscapeCourse::SetStage(EscapeStory& story) const {
  story.screen = screen;
  story.player = player;
  story.carExplosion = Add<Particles>("Explosion", {.effect = "explosion"});
}

void EscapeCourse::Trophy(Vec3 at) {
  Figure& trophy = AddTrophy(at);
  // Its middle is 1.5 m up and its height 3 m, so it starts at the foot of the trophy.
  AddReach(at + kUp * 1.5f, {5, 3, 5})
      .With<Visitors>()
      .OnCame.Add(trophy, [run = Ref(course), popup = screen.winPopup](Collider&) {
        // The popup's button starts the same game again, which would otherwise go on from the last
        // flag saved.
        run->SaveCurrentCheckpoint(0);
        popup->Show();
      });
  Task(trophy.object(), "You are free!");
}

InventoryManager& EscapeCourse::Bag(const std::string& items) const {
  auto& bag = Add<InventoryManager>("Bag");
  bag.itemDatabase = Asset<ItemDatabase>(items);
  bag.ui = screen.bag;
  // From here to the end of the method things are made as templates to copy from, so the bag
  // itself has to come before.
  const AsTemplate kept;
  auto& key = Add<ItemKey>("Key");
  key.object().SetTag(kHitTag);
  key.m_inHand = {.at = {0, -0.1f, 0.15f}, .turn = {90, 0, 0}};
  key.With<Figure>().Show("shared/key");
  auto& tip = key.With<BoxCollider>();
  tip.SetSize(Vec3(0.8f));
  tip.SetTrigger();
  bag.m_templates["Key"] = key;
  return bag;
}

KeyPickup& EscapeCourse::Key(Vec3 at, float reach) const {
  auto& key = Add<Figure>("Key", {.model = "shared/key", .at = at, .scale = Vec3(1.3f)}).With<KeyPickup>();
  key._triggerBox = AddReach(at, {reach, 2, reach});
  key.actionName = "Take";
  return key;
}

void EscapeCourse::ToyGun(Vec3 at, EscapeStory& story) const {
  // There are two guns: this one before his eyes, switched off at first, and the one lying there,
  // which is only a figure with a switch. StartCombat hides the second and shows the first.
  story.gunObject = AddEyeGun(player, screen);
  auto& lying =
      Add<Figure>("Toy gun", {.model = "ray-gun", .at = at + kUp * 0.9f, .turn = {0, 60, 0}, .scale = Vec3(1.4f)});
  auto& gun = lying.With<Switch>();
  gun._triggerBox = AddReach(at + kUp, {4, 2, 3});
  gun.actionName = "Take";
  gun.OnUsed.Add(story, &EscapeStory::StartCombat);
  story.gunPickup = lying.object();
}

void EscapeCourse::Lock(Vec3 at, Vec3 size, Door& door) {
  auto& lock = AddReach(at, size).With<Keyhole>();
  lock.With<DoorLock>().door = door;
  lock.m_bag = screen.bag;
  lock.m_hand = Add<HandGesture>("Hand");
  Task(lock.object(), "Tap the key!", [&lock] { return !lock.IsKeyForgotten(); });
  // The last entry is the one that Task has just pushed, so no other task may be added in between.
  tasks.tasks.back().at = nullptr;  // it is on the screen
}

Object& EscapeCourse::Skins(const Place& aside, const std::vector<int>& without) const {
  std::vector<Ref<Transform>> flags;
  for (const Ref<Object>& flag : course.Checkpoints) flags.emplace_back(flag->transform());
  // Set to null instead of erased, so that the others keep their checkpoint numbers: with three
  // flags, {1} leaves the first, null and the third. Numbers count from 0 and have to be below the
  // count of flags, as nothing checks them here.
  for (const int flag : without) flags[static_cast<std::size_t>(flag)] = nullptr;
  auto& placer = AddSkinOffers(*screen.shared.popups, flags, aside);
  course.OnCheckpointChanged.Add(
      placer, [&placer, at = Ref(course)] { placer.OnCheckpointChanged(at->GetPlayerCheckpoint()); });
  return placer.object();
}

void EscapeCourse::Runners(const std::vector<CharacterSettings>& bots) {
  Object& dresser = AddObject("Dresser");
  auto& clothes = dresser.With<ClimbProgressBar>();
  dresser.With<CollectionShopStateBinder>();
  for (const CharacterSettings& settings : bots) {
    // Needs a flag on the course already, as front() of an empty list is undefined.
    auto& bot = AddRouteBot(settings, *course.Waypoints.front());
    course.m_bots.emplace_back(bot);
    clothes.m_ais.emplace_back(bot.object());
  }
}

EscapeCourse BeginEscape(const std::string& game) {
  const PlayerRig player = AddFugitive();
  player.view.m_distance = 5;
  auto& course = Add<CheckpointManager>("Course");
  course.m_player = player.character.Get<CheckpointProgress>();
  course.saveCheckpoint = true;
  course.mapName = game;
  EscapeScreen& screen = AddEscapeScreen(player, course);
  // Takes the name by value, as the button is clicked long after the caller's string may be gone.
  screen.winPopup->m_againButton->OnClick.Add(
      screen, [game] { MiniGameLauncher::StartMiniGame(game, MiniGameLauncher::CurrentMiniGameId); });
  auto& tasks = Add<CourseTasks>("Tasks");
  tasks.course = course;
  tasks.screen = screen;
  // The empty braces stand for the Route base; the rest follows the order of the members in the
  // struct.
  return {{}, player.character, course, screen, tasks};
}

Figure& AddFurniture(const std::string& model, Vec3 at, float yaw, Vec3 size) {
  auto& figure = Add<Figure>(model, {.model = model, .at = at, .turn = {0, yaw, 0}});
  auto& solid = figure.With<BoxCollider>();
  solid.SetSize(size);
  // Half the height up, so that it stands on the place given: 1 m high, it fills 0 to 1.
  solid.SetCentre({0, size.y / 2, 0});
  return figure;
}

TriggerRelay& AddReach(Vec3 at, Vec3 size) {
  auto& reach = Add<BoxCollider>("Reach", {.at = at, .size = size, .trigger = true});
  return reach.With<TriggerRelay>();
}

void AddAbyss(Vec3 from, Vec3 to) {
  // From {-5, -3, 0} to {5, -1, 20} the middle is {0, -2, 10} and the size {10, 2, 20}. So from
  // has to hold the smaller number on each axis, or the size turns negative.
  auto& below = Add<BoxCollider>("Below", {.at = (from + to) / 2.0f, .size = to - from, .trigger = true});
  below.object().SetTag(kKillingTags[2]);
}
