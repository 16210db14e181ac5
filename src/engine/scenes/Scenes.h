#pragma once

#include "engine/events/Event.h"
#include "engine/scenes/Scene.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// A scene is a function that builds it, registered by name:
//
//   SCENE(obby_course) {
//     Add<Platform>("Start", {.size = {8, 1, 8}});
//   }
#define SCENE(name)                                                              \
  static void BuildScene_##name();                                               \
  static const bool g_scene_##name = Scenes::Register(#name, BuildScene_##name); \
  static void BuildScene_##name()

// Follows one load. It stays valid for as long as somebody keeps it.
class SceneLoad {
 public:
  float Progress() const { return m_done ? 1.0f : m_built ? 0.9f : 0.0f; }
  void Allow() { m_allowed = true; }    // the switch happens at the end of a frame from now on
  bool Done() const { return m_done; }  // the new scene is awake
  bool Failed() const { return !m_error.empty(); }
  const std::string& Error() const { return m_error; }

 private:
  friend class Scenes;
  std::string m_name;
  std::string m_error;
  bool m_allowed = false;
  bool m_built = false;
  bool m_done = false;
};

class Scenes {
 public:
  static bool Register(std::string name, std::function<void()> build);
  static bool Exists(const std::string& name);
  static std::vector<std::string> Names();

  // Builds the scene while the current one goes on, and holds it back until the load is allowed. A scene that is
  // missing or can't be built fails, and the current one stays. A second load takes the place of the first.
  static std::shared_ptr<SceneLoad> LoadInBackground(const std::string& name);
  static std::shared_ptr<SceneLoad> Load(const std::string& name);  // allowed from the start

  // For what is kept across scenes: another one is awake.
  static inline Event<const Scene&> OnOpened;

 private:
  friend class Loop;
  static void Advance();
};
