#pragma once

// The templates of Scene.h.

template <std::derived_from<Component> T>
  requires(!Prop<T>)
T& Add(std::string name, const Place& place) {
  return AddObject(std::move(name), place).With<T>();
}

template <Prop T>
T& Add(std::string name, const typename T::Settings& settings) {
  const Building building;
  T& prop = AddObject(std::move(name)).With<T>();
  const Inside inside(prop);
  prop.Build(settings);
  return prop;
}

template <std::derived_from<Component> T, class... To>
T& Copy(const T& original, const To&... to) {
  const auto& components = original.object().Components();
  const auto place = std::ranges::find(components, static_cast<const Component*>(&original)) - components.begin();
  Object& copy = Copy(original.object(), to...);
  return static_cast<T&>(*copy.Components()[static_cast<std::size_t>(place)]);
}

template <std::derived_from<Component> T>
T& Copy(const T& original, const CopyTo& to) {
  return Copy<T, CopyTo>(original, to);
}

template <class T>
T* FindInScene(Search search) {
  for (const Scene* scene : {&Scene::Current(), &Scene::Lasting()})
    for (const Object* root : scene->Roots())
      if (T* found = root->FindBelow<T>(search)) return found;
  return nullptr;
}

template <class T>
std::vector<T*> FindAllInScene(Search search) {
  std::vector<T*> found;
  for (const Scene* scene : {&Scene::Current(), &Scene::Lasting()})
    for (const Object* root : scene->Roots())
      for (T* match : root->FindAllBelow<T>(search)) found.push_back(match);
  return found;
}
