#include "engine/motion/CharacterMotor.h"
#include "engine/motion/Mover.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavFile.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavSurface.h"
#include "engine/navigation/NavWork.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/program/Folders.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"

namespace {

void AddCollider(const Collider& collider, NavArea area, NavGeometry& geometry) {
  const Transform& transform = collider.transform();
  const Mat4& place = transform.Matrix();
  const Vec3 scale = glm::abs(transform.Scale());
  if (const auto* box = dynamic_cast<const BoxCollider*>(&collider)) {
    geometry.AddBox(glm::translate(place, box->Centre()), box->Size(), area);
  } else if (const auto* sphere = dynamic_cast<const SphereCollider*>(&collider)) {
    const Vec3 centre = TransformPoint(place, sphere->Centre());
    geometry.AddCapsule(centre, centre, sphere->Radius() * std::max({scale.x, scale.y, scale.z}), area);
  } else if (const auto* capsule = dynamic_cast<const CapsuleCollider*>(&collider)) {
    const float radius = capsule->Radius() * std::max(scale.x, scale.z);
    const Vec3 centre = TransformPoint(place, capsule->Centre());
    const Vec3 toEnd = transform.Up() * std::max(0.0f, capsule->Height() * scale.y / 2 - radius);
    geometry.AddCapsule(centre - toEnd, centre + toEnd, radius, area);
  } else if (const auto* mesh = dynamic_cast<const MeshCollider*>(&collider); mesh && mesh->Mesh()) {
    std::vector<Vec3> points;
    for (const Vec3 point : mesh->Mesh()->Points()) points.push_back(TransformPoint(place, point));
    geometry.Add(points, mesh->Mesh()->Indices(), area);
  }
}

bool Moves(const Object& object) {
  return object.Find<Body>() || object.Find<Mover>() || object.Find<CharacterMotor>() || object.Find<NavAgent>();
}

// Reads the objects' own flags, so that it works before they are awake.
void AddObjects(const Object& object, NavArea area, NavGeometry& geometry) {
  if (!object.ActiveSelf() || Moves(object)) return;
  if (const auto* surface = object.Find<NavSurface>()) {
    if (surface->m_ignored) return;
    area = surface->m_area;
  }
  for (const Component* component : object.Components())
    if (const auto* collider = dynamic_cast<const Collider*>(component))
      if (collider->Enabled() && !collider->IsTrigger()) AddCollider(*collider, area, geometry);
  for (int i = 0; i < object.ChildCount(); ++i) AddObjects(object.Child(i), area, geometry);
}

// Makes the mesh of its scene. While that still waits for its turn the work goes on in the background.
class Navigation : public Component {
 public:
  static constexpr int kPriority = -1000;  // every other Begin finds the mesh

  NavSettings m_settings;

  void StartWork() {
    NavGeometry geometry;
    for (const Object* root : object().scene().Roots()) AddObjects(*root, NavArea{}, geometry);
    // Nothing may have changed since it was last begun.
    if (m_work && m_work->Input() == HashOf(geometry, m_settings)) return;
    m_work = std::make_unique<NavWork>(std::move(geometry), m_settings,
                                       Folders::Cache() / (object().scene().Name() + ".ground"));
  }

 protected:
  void Begin() override {
    StartWork();
    NavGround::SetCurrent(m_work->Take());
    m_work.reset();
  }

 private:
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
