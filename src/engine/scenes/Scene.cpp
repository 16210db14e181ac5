#include "engine/scenes/Scene.h"

#include "engine/program/Loop.h"
#include "engine/scenes/Scenes.h"

namespace {

Scene* g_beingBuilt = nullptr;
Object* g_inside = nullptr;

// Never destroyed: the program leaves an empty one behind, and what scenes rely on may be gone before it.
std::unique_ptr<Scene>& TheScene() {
  static auto& scene = *new std::unique_ptr<Scene>;
  return scene;
}

}  // namespace

Scene::Scene(std::string name) : m_name(std::move(name)) {
  m_templates = &Lifecycle::MakeObject("Templates", nullptr, *this, false);
  m_roots.clear();
}

Scene::~Scene() {
  Clear();
  m_roots.push_back(m_templates);
  Clear();
}

Scene& Scene::Current() {
  if (g_beingBuilt) return *g_beingBuilt;
  auto& scene = TheScene();
  if (!scene) {
    scene = std::make_unique<Scene>("");
    scene->m_awake = true;
  }
  return *scene;
}

Scene& Scene::Lasting() {
  static Scene& scene = *[] {
    auto* lasting = new Scene("lasting");  // its objects end with the program, by Clear
    lasting->m_awake = true;
    return lasting;
  }();
  return scene;
}

// Everything is switched off while it still knows each other: that is when games store what they leave behind.
// Nothing wakes meanwhile, so what the last hooks make ends without ever having lived.
void Scene::Clear() {
  const bool awake = std::exchange(m_awake, false);
  const std::vector<Ref<Object>> roots(m_roots.begin(), m_roots.end());
  for (const Ref<Object>& root : roots)
    if (root) Lifecycle::ActiveChanged(*root);
  while (!m_roots.empty()) {
    while (!m_roots.empty()) m_roots.back()->Destroy();
    Lifecycle::BuryDoomed();
  }
  m_awake = awake;
}

// What isn't awake yet wakes with its scene, and leaves it then.
void Scene::Keep(Object& root) {
  if (m_awake)
    Lasting().Adopt(root);
  else
    m_kept.emplace_back(root);
}

void Scene::Adopt(Object& root) {
  if (root.m_scene == this || root.m_destroyed) return;
  const bool isTemplate = root.m_parent == root.m_scene->m_templates;
  root.Detach();
  root.Attach(isTemplate ? m_templates : nullptr, *this);
}

void Scene::Build(Scene& scene, const std::function<void()>& build) {
  const Building building;
  g_beingBuilt = &scene;
  Object* inside = std::exchange(g_inside, nullptr);
  const auto done = [&] {
    g_beingBuilt = nullptr;
    g_inside = inside;
  };
  try {
    build();
  } catch (...) {
    done();
    throw;
  }
  done();
}

void Scene::Replace(std::unique_ptr<Scene> next) {
  auto& current = TheScene();
  if (current) current->Clear();
  current = std::move(next);  // who takes the turn, may ask which one it is
  Loop::Take(Turn::SceneGone);
  current->m_awake = true;
  Lifecycle::WakeAll(current->m_roots);
  for (const Ref<Object>& kept : std::exchange(current->m_kept, {}))
    if (kept) Lasting().Adopt(*kept);
  Scenes::OnOpened.Raise(*current);
}

Object& AddObject(std::string name, const Place& place) {
  Object& object = Lifecycle::MakeObject(std::move(name), g_inside, Scene::Current());
  object.transform().SetLocalPosition(place.at);
  object.transform().SetLocalEulerAngles(place.turn);
  object.transform().SetLocalScale(place.scale);
  return object;
}

Inside::Inside(Object& parent) : m_before(std::exchange(g_inside, &parent)) {}
Inside::~Inside() { g_inside = m_before; }

Object& Copy(const Object& original, const CopyTo& to) {
  Object& copy = Lifecycle::CopyTree(original, to.parent, Scene::Current(), to.inactive);
  if (to.place) {
    copy.transform().SetLocalPosition(to.place->at);
    copy.transform().SetLocalEulerAngles(to.place->turn);
    copy.transform().SetLocalScale(to.place->scale);
  }
  if (to.at) copy.transform().SetLocalPosition(*to.at);
  Lifecycle::ActiveChanged(copy);
  return copy;
}

Object& Copy(const Object& original, Vec3 position, std::optional<Quat> rotation) {
  Object& copy = Lifecycle::CopyTree(original, nullptr, Scene::Current(), false);
  copy.transform().Place(position, rotation.value_or(copy.transform().Rotation()));
  Lifecycle::ActiveChanged(copy);
  return copy;
}

Object* FindTagged(Tag tag) {
  const auto found = FindAllTagged(tag);
  return found.empty() ? nullptr : found.front();
}

std::vector<Object*> FindAllTagged(Tag tag) {
  std::vector<Object*> found;
  for (const Scene* scene : {&Scene::Current(), &Scene::Lasting()})
    for (const Object* root : scene->Roots())
      root->ForEach(Search::Active, [&](Object& object) {
        if (object.HasTag(tag)) found.push_back(&object);
      });
  return found;
}
