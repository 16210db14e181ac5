#include "props/escape/EscapeCourse.h"

#include "characters/KillingTags.h"
#include "characters/Visitors.h"
#include "collections/clothes/ClimbProgressBar.h"
#include "engine/effects/Particles.h"
#include "engine/physics/TriggerRelay.h"
#include "gameplay/doors/DoorOpeners.h"
#include "props/SkinOffers.h"
#include "props/course/RouteBot.h"
#include "props/course/Trophy.h"
#include "props/escape/Keyhole.h"

FlagPost& EscapeCourse::Flag(const FlagPost::Settings& settings) {
  auto& flag = Add<FlagPost>("Flag", settings);
  course.Checkpoints.emplace_back(flag.object());
  course.Waypoints.push_back(last);
  return flag;
}

void EscapeCourse::Task(Object& at, std::string text, std::function<bool()> isDone) {
  tasks.tasks.push_back({course.GetCheckpointCount() - 1, at.transform(), std::move(text), std::move(isDone)});
}

void EscapeCourse::Trophy(Vec3 at, const std::function<void()>& win) {
  Figure& trophy = AddTrophy(at);
  AddReach(at + kUp * 1.5f, {5, 3, 5}).With<Visitors>().OnCame.Add(trophy, [win](Collider&) { win(); });
  Task(trophy.object(), "You are free!");
}

void EscapeCourse::Lock(Vec3 at, Vec3 size, Door& door) {
  auto& lock = AddReach(at, size).With<Keyhole>();
  lock.With<DoorLock>().door = door;
  lock.m_bag = screen.bag;
  lock.m_hand = Add<HandGesture>("Hand");
  Task(lock.object(), "Tap the key!", [&lock] { return !lock.IsKeyForgotten(); });
  tasks.tasks.back().at = nullptr;  // it is on the screen
}

Object& EscapeCourse::Skins(const Place& aside, const std::vector<int>& without) const {
  std::vector<Ref<Transform>> flags;
  for (const Ref<Object>& flag : course.Checkpoints) flags.emplace_back(flag->transform());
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
  auto& tasks = Add<CourseTasks>("Tasks");
  tasks.course = course;
  tasks.screen = screen;
  return {{}, player.character, course, screen, tasks};
}

Figure& AddFurniture(const std::string& model, Vec3 at, float yaw, Vec3 size) {
  auto& figure = Add<Figure>(model, {.model = model, .at = at, .turn = {0, yaw, 0}});
  auto& solid = figure.With<BoxCollider>();
  solid.SetSize(size);
  solid.SetCentre({0, size.y / 2, 0});
  return figure;
}

TriggerRelay& AddReach(Vec3 at, Vec3 size) {
  auto& reach = Add<BoxCollider>("Reach", {.at = at});
  reach.SetSize(size);
  reach.SetTrigger();
  return reach.With<TriggerRelay>();
}

void AddAbyss(Vec3 from, Vec3 to) {
  auto& below = Add<BoxCollider>("Below", {.at = (from + to) / 2.0f});
  below.SetSize(to - from);
  below.SetTrigger();
  below.object().SetTag(kKillingTags[2]);
}
