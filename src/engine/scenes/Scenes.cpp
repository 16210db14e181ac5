#include "engine/scenes/Scenes.h"

#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"

#include <map>

namespace {

std::map<std::string, std::function<void()>>& Builders() {
  static std::map<std::string, std::function<void()>> builders;
  return builders;
}

std::shared_ptr<SceneLoad> g_load;
// Never destroyed: a program may end while it loads, and what scenes rely on ends before this would.
std::unique_ptr<Scene>& g_next = *new std::unique_ptr<Scene>;

}  // namespace

bool Scenes::Register(std::string name, std::function<void()> build) {
  return Builders().emplace(std::move(name), std::move(build)).second;
}

bool Scenes::Exists(const std::string& name) { return Builders().contains(name); }

std::vector<std::string> Scenes::Names() {
  std::vector<std::string> names;
  for (const auto& [name, build] : Builders()) names.push_back(name);
  return names;
}

std::shared_ptr<SceneLoad> Scenes::LoadInBackground(const std::string& name) {
  if (g_load) g_load->m_error = "another scene was asked for";
  g_load = std::make_shared<SceneLoad>();
  g_load->m_name = name;
  return g_load;
}

std::shared_ptr<SceneLoad> Scenes::Load(const std::string& name) {
  // Who asks again and again, frame after frame, must not begin anew each time.
  if (g_load && g_load->m_allowed && g_load->m_name == name) return g_load;
  const auto load = LoadInBackground(name);
  load->Allow();
  return load;
}

void Scenes::Advance() {
  if (!g_load) return;
  const auto load = g_load;
  if (!load->m_built) {
    const auto build = Builders().find(load->m_name);
    try {
      g_next.reset();  // of a load that this one has replaced
      if (build == Builders().end()) throw std::runtime_error("there is no such scene");
      g_next = std::make_unique<Scene>(load->m_name);
      Scene::Build(*g_next, build->second);
      Loop::Take(Turn::SceneBuilt);
      load->m_built = true;
    } catch (const std::exception& error) {
      Log::Error("scene '{}' can't be loaded: {}", load->m_name, error.what());
      load->m_error = error.what();
      g_next.reset();
      if (g_load == load) g_load.reset();
    }
    return;
  }
  if (!load->m_allowed) return;
  g_load.reset();  // a scene that wakes may ask for another
  Scene::Replace(std::move(g_next));
  load->m_done = true;
}
