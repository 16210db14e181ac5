#include "engine/motion/Mover.h"
#include "engine/navigation/NavCrowd.h"
#include "engine/navigation/NavFile.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavSurface.h"
#include "engine/navigation/NavWork.h"
#include "engine/physics/Collider.h"
#include "engine/physics/MovesAsOne.h"
#include "engine/program/Folders.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"

namespace {

bool Moves(const Object& object) { return object.Find<MovesAsOne>() || object.Find<Mover>(); }

// Reads the objects' own flags, so that it works before they are awake.
void AddObjects(const Object& object, NavArea area, NavGeometry& geometry) {
  if (!object.ActiveSelf() || Moves(object)) return;
  if (const auto* surface = object.Find<NavSurface>()) {
    if (surface->m_ignored) return;
    area = surface->m_area;
  }
  for (const Component* component : object.Components())
    if (const auto* collider = dynamic_cast<const Collider*>(component))
      if (collider->Enabled() && !collider->IsTrigger()) geometry.Add(collider->MakeShape(), area);
  for (int i = 0; i < object.ChildCount(); ++i) AddObjects(object.Child(i), area, geometry);
}

// Makes the mesh of its scene. While that still waits for its turn the work goes on in the background.
class Navigation : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Place;  // every other Begin finds the mesh

  NavSettings m_settings;

  void StartWork() {
    NavGeometry geometry;
    for (const Object* root : object().scene().Roots()) AddObjects(*root, NavArea{}, geometry);
    // Nothing may have changed since it was last begun.
    if (m_work && m_work->Input() == HashOf(geometry, m_settings)) return;
    m_work = std::make_unique<NavWork>(std::move(geometry), m_settings, File());
  }

 protected:
  void Begin() override {
    StartWork();
    NavCrowd::LoseMesh();  // of an earlier one
    NavGround::SetCurrent(m_work->Take());
    m_work.reset();
  }

 private:
  std::filesystem::path File() const {
    try {
      return Folders::Cache() / (object().scene().Name() + ".ground");
    } catch (const std::exception& error) {
      Log::Warning("there is no folder for the walkable ground: {}", error.what());
      return {};
    }
  }

  std::unique_ptr<NavWork> m_work;
};

Ref<Navigation> g_newest;

const bool g_joined = [] {
  Loop::Join(Turn::SceneBuilt, [] {
    if (g_newest && !g_newest->Running()) g_newest->StartWork();
  });
  return true;
}();

}  // namespace

void AddNavigation(const NavSettings& settings) {
  const Building building;
  g_newest = Add<Navigation>("Navigation");
  g_newest->m_settings = settings;
}
