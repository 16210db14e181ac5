#pragma once

#include "props/course/CourseTasks.h"
#include "props/course/FlagPost.h"
#include "props/course/Route.h"
#include "props/escape/EscapeStory.h"

class Door;

// Lays out a course on which one escapes: its flags, what has to be done between them, and the way that bots take. A
// game derives its own builder from it:
//
//   EscapeCourse course = BeginEscape("my_escape");
//   auto& story = course.Tell<MyStory>();
//   course.Via({0, 0, 2});
//   course.Flag({.at = {0, 0, 0}});
//   course.Task(door.object(), "Open the door!", [&door] { return door.GetDoor().isOpened; });
struct EscapeCourse : Route {
  Object& player;
  CheckpointManager& course;
  EscapeScreen& screen;
  CourseTasks& tasks;

  FlagPost& Flag(const FlagPost::Settings& settings);  // the next checkpoint. Bots go on from its place
  void Task(Object& at, std::string text, std::function<bool()> isDone = nullptr);  // from the last flag on
  void Trophy(Vec3 at);  // wins: the next run begins at the first flag

  // What he finds is in his bag, and the first thing in its list is a key. More can be added to its templates.
  InventoryManager& Bag(const std::string& items) const;
  KeyPickup& Key(Vec3 at, float reach) const;
  void ToyGun(Vec3 at, EscapeStory& story) const;  // whoever takes it begins the fight
  // Opens for the key in his hand. Who stands there with it in his bag is led to its slot.
  void Lock(Vec3 at, Vec3 size, Door& door);

  // Offers for advertisements that go along from flag to flag, beside each but those without room. After the last one.
  Object& Skins(const Place& aside, const std::vector<int>& without = {}) const;
  void Runners(const std::vector<CharacterSettings>& bots);  // run along from the first flag, in clothes by chance

  template <class Story>
  Story& Tell() const {
    auto& story = course.With<Story>();
    SetStage(story);
    return story;
  }

 private:
  void SetStage(EscapeStory& story) const;
};

// With a fugitive, his screen, and a saved place on the way.
EscapeCourse BeginEscape(const std::string& game);

// Something solid that stands about: never deeper than 1.2 m where somebody hunts, or nobody would be caught on it.
Figure& AddFurniture(const std::string& model, Vec3 at, float yaw, Vec3 size);

// Where the player has to be to use something.
TriggerRelay& AddReach(Vec3 at, Vec3 size);

// Deadly, whatever is drawn there: below gaps, and where nobody gets back from who has flown or fallen out of the
// course.
void AddAbyss(Vec3 from, Vec3 to);
